// What the main quest asks for, what it brings, and a button that leads to where it can be done.
#pragma once

#include <array>

#include "ui/window/IView.h"

namespace game {

class ItemPrefab;
class OnclickEnhance;
struct zq_QuestData;

class ViewTiny_QuestLure : public IView_Tiny {
 public:
  void Show(const Ptr<zq_QuestData>& mainQuestData, bool isShowLureWarn);

 protected:
  void OnCreated() override;

 private:
  void RefreshItem(const zq_QuestData& quest);
  void MainQuestRewardCtrl(const zq_QuestData& quest);
  void BtnGoToCtrl(const zq_QuestData& quest);
  void Offer(const std::string& caption, const std::string& picture, ActionDefault go);
  void OfferPlace(int place);
  void Leave(const ActionDefault& go);

  Ref<Label> m_lblTitle, m_lblQuest, lblGoToName;
  Ref<Node> rewardParent, m_goLureWarn;
  std::vector<Ref<ItemPrefab>> arrMainQuestItem;
  Ref<OnclickEnhance> BtnGoTo;
  FIELDS(ViewTiny_QuestLure, m_lblTitle, m_lblQuest, lblGoToName, rewardParent, m_goLureWarn, arrMainQuestItem, BtnGoTo)
};

}  // namespace game
