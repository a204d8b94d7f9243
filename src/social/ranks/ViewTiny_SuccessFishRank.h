// After a catch: the ranking as it was, in which the player's row climbs to its new place.
#pragma once

#include <vector>

#include "social/ranks/Rank.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class FishRankItem;
class RankHead;

class ViewTiny_SuccessFishRank : public IView_Tiny {
 public:
  void Open(RankIn type);
  void In() override;
  void Out() override;
  ActionDefault outAct;  // when it closes

 protected:
  void OnCreated() override;

 private:
  void Init(RankIn type);
  void ShowBefore();
  void ShowAfter();
  Routine WaitFishRankRefresh();
  Routine Stamp();
  void GoHandBook();
  void _SendSR() const;

  RankIn currType = RankIn::World;
  int tempRanK = 0, tempOldRanK = 0;  // places after and before the catch
  FishRanks tempRankData, tempOldRankData;
  // Rows stand in slots from 0 on.
  int m_first = 0, m_count = 0;  // the entries before the catch that they show
  int m_from = 0, m_to = 0;      // the slots between which the player's row climbs
  bool m_wasAmongFirst = false;

  Ref<RankHead> m_head;
  Ref<Label> areaTitle, BookWarn;
  std::vector<Ref<FishRankItem>> arrRankItem;
  Ref<FishRankItem> UserRankItem;
  Ref<ScrollView> ScrollView;
  Ref<Widget> m_wLight;
  Ref<Node> m_goEffect;
  Ref<ClickDad> m_btnGoHandBook, btn_Coutinue;
  FIELDS(ViewTiny_SuccessFishRank, m_head, areaTitle, BookWarn, arrRankItem, UserRankItem, ScrollView, m_wLight,
         m_goEffect, m_btnGoHandBook, btn_Coutinue)
};

}  // namespace game
