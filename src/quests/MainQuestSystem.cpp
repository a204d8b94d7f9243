/*
 * Writes the main quest's state into the player's record, then has the start-up object refresh
 * what is shown. The record's progress doubles as a state: -1 means complete and -2 not yet
 * accepted, so it must be tested for these before it is used as a count.
 */
#include "quests/MainQuestSystem.h"

#include "boot/PreStart.h"
#include "engine/log.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/RenwuSItem.h"

namespace game {

bool MainQuestSystem::MainQuestIsComplete() {
  return zq_UserInfo::UserData()->CurrQuestProgress == USERTARGETCOMPLETE;
}
bool MainQuestSystem::MainQuestDontRead() { return zq_UserInfo::UserData()->CurrQuestProgress == USERTARGETISREAD; }

// `isRead` goes before `reward`, and plain progress comes last. A reward with NextID "Q02001"
// stores that quest with progress -2, so MainQuestDontRead holds until an accepting reply
// overwrites it.
void MainQuestSystem::RefreshMainQuest(bool quest, float prog, std::string_view NextID, bool reward, bool isRead,
                                       bool isNew) {
  SaveData_User& player = *zq_UserInfo::UserData();
  // At the end of the chain the record stays untouched, but the refresh below still runs, with
  // false.
  const bool isEnd = NextID.empty() || NextID == "Empty";
  if (!isEnd && isRead) {
    player.CurrQuest = quest;
    player.CurrQuestProgress = prog;
  } else if (!isEnd && reward) {
    player.CurrQuest = quest;
    player.CurrQuestID = NextID;
    player.CurrQuestProgress = USERTARGETISREAD;
  } else if (!isEnd) {
    // A progress of 0 changes nothing and skips the refresh too.
    if (prog == 0) return;
    player.CurrQuestProgress = prog;
  }
  PreStart::Instance->MainQuestRefreshCtrl(!isEnd && (isRead ? isNew : reward));
}

void MainQuestSystem::MianQuestIsReadCtrl() { NOT_BUILT(); }
void MainQuestSystem::ResetQuestCasting(bool) { NOT_BUILT(); }
std::string MainQuestSystem::IsCanCast() { return NOT_BUILT(); }
void MainQuestSystem::RefreshDailyQuest(const std::vector<Ptr<DQuestInfo>>& list) {
  if (!list.empty()) NOT_BUILT();
}
void MainQuestSystem::RefreshSeasonTheoryQuest(const std::vector<Ptr<STQuestInfo>>& list) {
  if (!list.empty()) NOT_BUILT();
}
std::vector<Ptr<RenwuSItem>> MainQuestSystem::GetQuestList_CurrDaily() { return NOT_BUILT(); }

}  // namespace game
