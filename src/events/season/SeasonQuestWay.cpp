/*
 * Leads from a quest in the season's window to where it can be done. Go gets the way from the
 * quest's category through QuestKind and either calls the goal directly or hands over to a helper.
 * Helpers that need a feature ask IsOpen before they call Leave, so a refusal shows a message and
 * leaves the season's window as it is.
 */
#include "events/season/SeasonQuestWay.h"

#include "core/Debugger.h"
#include "data/zq_GameData.h"
#include "events/competitive/Contests.h"
#include "fishing/hud/UI_InGame.h"
#include "hub/topbar/leaving.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/QuestKind.h"
#include "quests/QuestTarget.h"
#include "quests/QuestWay.h"
#include "scene/place/MapSInfo.h"
#include "shop/store.h"
#include "social/FriendList.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

using enum QuestKind::Way;

// QuestWay and Contests receive this as a function, so it is up to them when the window gives way.
void Leave(const ActionDefault& go) { ZqUtil::LeaveFor("ViewTiny_SeasonTheory", go); }

bool IsOpen(const char* feature) {
  const bool isOpen = zq_GameData::CanOpenFun(feature);
  // A closed feature must have an unlock level, since the result is dereferenced for the message.
  if (!isOpen) CommUIRem::ShowCommonMark("_Level_Open", "", {}, 1.3F, {*zq_GameData::UnlockLevel(feature)});
  return isOpen;
}

void Visit(const char* feature, const char* window) {
  // The lambda keeps only the pointer, so `window` must outlive the step; the callers here pass
  // string literals.
  if (IsOpen(feature)) Leave([window] { OpenWindows::Visit(window); });
}

// The day's quests begin with the first catch at the second place.
void ToDailyQuests() {
  // After that catch Visit still checks the feature "daily" itself.
  if (zq_UserInfo::UserData()->m_nCatchCntSTwo > 0) return Visit("daily", "ViewTiny_QuestStatus");
  CommUIRem::ShowCommonMark("_Level_Open", "", {}, 1.3F, {zq_GameData::DailyOpenLv});
}

void ToFriends() {
  if (!IsOpen("friend") || !FriendList::IsOpen) return;
  FriendList::IsMaintain ? CommUIRem::ShowCommonMark("_FriendMainten") : Visit("friend", "ViewTiny_Friends");
}

void ToMarket() {
  // Visit asks IsOpen on its own. In the fishing scene the market is entered through UI_InGame
  // instead, so the check has to be made separately.
  if (!UISceneManager::IsInGame()) return Visit("Market", "ViewTiny_DecompositionEquip");
  if (IsOpen("Market")) Leave([] { UI_InGame::Instance()->JudgeInGameAction(InGameActionEntry::EntryDecomposition); });
}

void ToContest(Contest contest) { Contests::Visit(contest, &Leave); }

}  // namespace

void SeasonQuestWay::Go(const UserTargetDesc& quest) {
  switch (QuestKind::Of(quest.Category).seasonWay) {
    case ItsPlace:
      return QuestWay::ToPlace(quest.Scene, &Leave);
    case FurthestPlace:
      return QuestWay::ToPlace(MapSInfo::GetCurrMaxPlaceIndex(), &Leave);
    case Energy:
      return ZqUtil::Zarn_EnergyMark();
    case Chests:
      return ZqUtil::Zarn_BoxMark();
    case Store:
      return OpenWindows::Visit("ViewTiny_RandomStore");
    case Bag:
      return QuestWay::ToBag(&Leave);
    case Aquarium:
      // IsOpen has already told the player why not; void() is there because both branches need the
      // same type.
      return IsOpen("aqua") ? QuestWay::ToAquarium(&Leave) : void();
    case Market:
      return ToMarket();
    case Friends:
      return ToFriends();
    case Activity:
      return Visit("liveness", "ViewTiny_Liveness");
    case Daily:
      return ToDailyQuests();
    case Heroes:
      return ToContest(Contest::Hero);
    case Races:
      return ToContest(Contest::Race);
    case GearChallenge:
      return ToContest(Contest::Gear);
    case Boss:
      return ToContest(Contest::Boss);
    default:
      // A way without a case above is only logged, and the player stays where he is.
      return Debugger::LogError("未知的任务类型");
  }
}

}  // namespace game
