/*
 * Fills a small window with the main quest's goal and rewards, and sets up one button according to
 * the way that QuestKind names for its category. The button's action goes through QuestWay, which
 * gets Leave to close this window once the trip is accepted. A refused trip leaves the window
 * open.
 */
#include "quests/ViewTiny_QuestLure.h"

#include "core/Debugger.h"
#include "data/tables/EventTables.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "items/cells/ItemPrefab.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/QuestKind.h"
#include "quests/QuestWay.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/places.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_QuestLure, IView_Tiny)

namespace {

using Words = LocalizationFishS;

// More cells need a start further left to stay centred: one reward starts at 0, three at -90, five
// at -225.
constexpr float kRowsLeft[] = {0, -45, -90, -155, -225};  // the first cell, by how many there are
constexpr float kRowHeight = -114;

}  // namespace

void ViewTiny_QuestLure::OnCreated() {
  IView_Tiny::OnCreated();
  for (const Ref<ItemPrefab>& cell : arrMainQuestItem) {
    cell->node()->FindDeep("spr_Item")->Get<IconItem>()->_bNeedEquipInfo = true;
    // Cells start hidden; MainQuestRewardCtrl turns on those that it fills.
    cell->node()->active(false);
  }
}

void ViewTiny_QuestLure::Show(const Ptr<zq_QuestData>& mainQuestData, bool isShowLureWarn) {
  Open();
  RefreshItem(*mainQuestData);
  m_goLureWarn->active(isShowLureWarn);
  BtnGoToCtrl(*mainQuestData);
}

void ViewTiny_QuestLure::RefreshItem(const zq_QuestData& quest) {
  m_lblTitle->text(Words::Get(quest.m_strID + "_Title"));
  // Below zero a progress can have a meaning of its own, as UserTargetDesc::Unknown has, so it is
  // raised to 0 and told as a count.
  const float progress = std::max(0.0F, zq_UserInfo::UserData()->CurrQuestProgress);
  const QuestContent content =
      MainQuestSystem::UserTargetDescCtrl(MainQuestSystem::TargetOf(quest, progress), false, false);
  m_lblQuest->text(Text::Replace(content.target, "[u]", ""));
  MainQuestRewardCtrl(quest);
}

void ViewTiny_QuestLure::MainQuestRewardCtrl(const zq_QuestData& quest) {
  const std::vector<zq_QuestItem>& rewards = quest.m_arrQuestItem;
  // The table has five starts, so no reward or more than five is logged and the row starts at 0.
  const bool isShown = !rewards.empty() && rewards.size() <= std::size(kRowsLeft);
  if (!isShown) Debugger::LogError("该任务没配置奖励");
  // Bounded by the cells as well as the rewards; what has no cell isn't shown.
  for (std::size_t i = 0; i < std::min(rewards.size(), arrMainQuestItem.size()); ++i) {
    arrMainQuestItem[i]->node()->active(true);
    arrMainQuestItem[i]->Init(rewards[i], false, true);
  }
  // The check above also guards this index: with no rewards, size() - 1 would wrap round to a huge
  // number.
  rewardParent->localPosition({isShown ? kRowsLeft[rewards.size() - 1] : 0, kRowHeight, 0});
}

// --- The way there

void ViewTiny_QuestLure::BtnGoToCtrl(const zq_QuestData& quest) {
  using enum QuestKind::Way;
  // Gold and Energy get a caption without an action. Ways not listed, such as Store or Boss, end
  // in the log and an empty button.
  switch (QuestKind::Of(quest.m_iCategory).way) {
    case Gold:
      return Offer("获取金币", "", {});
    case Energy:
      return Offer("体力", "", {});
    case Bag:
      return Offer(Words::Get("_MenuBtn_Bag"), "Fun_Bag",
                   {this, [this] { QuestWay::ToBag({this, &ViewTiny_QuestLure::Leave}); }});
    case Aquarium:
      return Offer(Words::Get("_MenuAquarium"), "Fun_Aqua",
                   {this, [this] { QuestWay::ToAquarium({this, &ViewTiny_QuestLure::Leave}); }});
    case ItsPlace:
      return OfferPlace(quest.m_iMap);
    case FurthestPlace:
      return OfferPlace(MapSInfo::GetCurrMaxPlaceIndex());
    case TargetPlace:
      // For this way the quest's target is itself the number of a place, not an amount.
      return OfferPlace(static_cast<int>(quest.m_iPerformTarget));
    default:
      Debugger::LogError("未知的任务类型");
      return Offer("", "", {});
  }
}

void ViewTiny_QuestLure::Offer(const std::string& caption, const std::string& picture, ActionDefault go) {
  lblGoToName->text(caption);
  BtnGoTo->GetSprite()->sprite = picture;
  // The button serves whichever quest is shown, so the former action goes first; an empty `go`
  // then leaves it without one.
  BtnGoTo->onClick = nullptr;
  if (go) BtnGoTo->onClick = {this, [go = std::move(go)] { go(); }};
}

void ViewTiny_QuestLure::OfferPlace(int place) {
  // The 0 belongs to the name and isn't padding: place 3 gives Map03, place 12 gives Map012.
  Offer(Words::Get(ZqUtil::IdxGetCurrName(place)), "places/SelectLevel_Map0" + std::to_string(place),
        {this, [this, place] { QuestWay::ToPlace(place, {this, &ViewTiny_QuestLure::Leave}); }});
}

void ViewTiny_QuestLure::Leave(const ActionDefault& go) {
  // The step runs first, while this window is still open.
  go();
  Close();
}

}  // namespace game
