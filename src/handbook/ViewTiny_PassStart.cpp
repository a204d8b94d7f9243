/*
 * Shows how many of a chapter's fish are caught, together with the boss of the present place, and
 * leads to the book. FirstShow stores the place's name, under which the collection's reward is
 * later written and looked up, so it has to run before those two methods. GetNewItem stands apart
 * and builds a reward from an item's id alone.
 */
#include "handbook/ViewTiny_PassStart.h"

#include <algorithm>

#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/showcase.h"
#include "engine/text.h"
#include "handbook/HandBookSInfo.h"
#include "handbook/book/ViewTiny_FishBook.h"
#include "handbook/fishModel.h"
#include "net/transport/records/ProgressRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_PassStart, IView_Tiny)

void ViewTiny_PassStart::OnCreated() {
  IView_Tiny::OnCreated();
  m_goBookHand->onClick = {this, &ViewTiny_PassStart::_RegisterHandBook};
}

void ViewTiny_PassStart::FirstShow(int iPlaceID) {
  // The number picks only the chapter, while name and boss come from the present place, so both
  // must mean the same place. A number outside the list throws.
  const zq_HandBookMainData& chapter = *zq_GameData::ListHandBook.at(static_cast<std::size_t>(iPlaceID));
  _placeName = zq_AllPlaceSubData::GetPlaceName();
  const std::string boss = zq_GameData::GetGPlaceBossID(_placeName);
  m_uPassLable->text(LocalizationFishS::Get(_placeName + "_Name"));
  m_lblFishName->text(LocalizationFishS::Get(boss));
  m_lblDailyProgress->text(Text::Format(
      "{0} / {1}", {HandBookSInfo::Instance().GetPlaceDGradeComplete(chapter.m_strHandBookID), chapter.m_iFishCount}));
  // The boss is shown as a caught fish, whether or not the player has a record of it.
  ShowFish(m_tFishPar, boss, true);
  Open();
}

void ViewTiny_PassStart::_RegisterHandBook() {
  // Copied before closing, so the callbacks need nothing of this window. The page is turned in the
  // inner one, once the book is open.
  const int place = zq_UserInfo::Instance().m_iMapIdx;
  Close([place] {
    SingleView<ViewTiny_FishBook>::Instance()->Show(
        [place] { SingleView<ViewTiny_FishBook>::Instance()->OnViewToSub(place); });
  });
}

// --- The reward for a collection

int ViewTiny_PassStart::StepFor(int collectNum) { return collectNum < 10 ? 1 : collectNum <= 13 ? 2 : 3; }

void ViewTiny_PassStart::ParseData_CollectRewardRecord(int collectNum) {
  // The full name is needed because the method BookCollectReward hides the type of the same name
  // inside this class.
  const auto reward = Ptr<::game::BookCollectReward>::New();
  reward->m_strMapID = _placeName;
  // 9 fish give step 1, 10 to 13 give step 2, and 14 or more give step 3.
  reward->m_iCollectionNum = StepFor(collectNum);
  zq_UserInfo::Instance().BookCollectReward(reward);
  zq_UserInfo::SaveNow("StageBookReward");
}

int ViewTiny_PassStart::BookCollectReward() const {
  const auto& rewards = zq_UserInfo::UserData()->m_listCollectReward;
  const auto kept = std::ranges::find(rewards, _placeName, [](const auto& one) { return one->m_strMapID; });
  // Steps start at 1, so 0 can only mean that StepFor's result was never kept here.
  return kept == rewards.end() ? 0 : (*kept)->m_iCollectionNum;
}

RewardItem ViewTiny_PassStart::GetNewItem(const std::string& ItemId, int iCount) {
  using V = zq_CommonValue;
  using enum zq_PropType;
  RewardItem item;
  const zq_PropType kind = zq_PropCommon::TryType(ItemId);
  // Rods and reels carry an upgrade instead of a number; iCount is ignored for them.
  if (kind == PT_Rod || kind == PT_Reel) {
    const bool isBest = ItemId.ends_with("_0017_01") || ItemId.ends_with("_0018_01");
    // A rod ending in "_0017_01" gets 3, a reel with that ending 6, and other endings 0.
    item.m_iUpgrade = !isBest ? 0 : kind == PT_Rod ? 3 : 6;
  } else if (kind == PT_Line || kind == PT_Lure || ItemId == V::EXP_ID || ItemId == V::GOLD_ID ||
             ItemId == V::JEWEL_ID) {
    item.m_iCount = iCount;
  } else {
    Debugger::LogError("No reward for a collection: " + ItemId);
    // Returned before the id is set, so the item comes back without one.
    return item;
  }
  item.m_strItemId = ItemId;
  // Rods, reels, lines and lures all end up as EtcItem.
  item.m_eRewardType = ItemId == V::EXP_ID     ? RewardType::exp
                       : ItemId == V::GOLD_ID  ? RewardType::gold
                       : ItemId == V::JEWEL_ID ? RewardType::jewel
                                               : RewardType::EtcItem;
  return item;
}

}  // namespace game
