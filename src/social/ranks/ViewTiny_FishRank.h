// The rankings of a species, in the world, the player's nation, his province and his city.
#pragma once

#include <string>
#include <vector>

#include "social/ranks/Rank.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class RankHead;

class ViewTiny_FishRank : public IView_Tiny {
 public:
  void Open(bool isMain);  // from the harbour, else from the book
  void Init(const std::string& fishID, const Ptr<FishRkInfo>& arr, bool isInBook, RankIn type);
  void In() override;
  void Out() override;
  ActionDefault outAct;  // when it closes

 protected:
  void OnCreated() override;

 private:
  void ShowList(RankIn type);
  void ShowTabs() const;
  Routine WaitToSpringPanel(int place);
  void GoFishBook();

  std::string FishID;
  Ptr<FishRkInfo> arrFishRankInfo;
  bool firstIn = true, _bFromMian = false;

  std::vector<Ref<ClickDad>> m_tabs;  // by region
  Ref<ClickDad> btn_GoFishBook;
  Ref<RankHead> m_head;
  Ref<Node> m_goItem;  // a template
  Ref<ScrollView> ScrollView;
  Ref<Grid> grid;
  FIELDS(ViewTiny_FishRank, m_tabs, btn_GoFishBook, m_head, m_goItem, ScrollView, grid)
};

}  // namespace game
