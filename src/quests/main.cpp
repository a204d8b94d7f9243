/*
 * Keeps the player's main quest in step with the server and reports the finished ones.
 * RefreshMainQuest takes the news by its kind: accepted, rewarded or mere progress. It stores what
 * has changed before it calls MainQuestRefreshCtrl. The progress also serves as a state, as two
 * special values stand for done and not yet read.
 */
#include "boot/PreStart.h"
#include "debug/AutoRobotCtrl.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/talk/ViewTiny_MainQuestTalk.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/window/UI_ViewPool.h"
#include "web/EVT.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// Both kinds of reports follow new players through their first quests.
void Report(int step, bool ofPresentCatch) {
  EVT::TutEvent_Operate("fish", step, ofPresentCatch);
  GoUtilS::TutEvent_Operate("fish", step, ofPresentCatch);
}

void ReportCompletion(std::string_view quest, bool whenRead) {
  // Q01004 shows what whenRead does: found complete on being accepted it gives step 16, and
  // completed later it gives step 76. Q01007 and Q01015 give 76 either way.
  if (quest == "Q01006") return Report(16, true);
  const bool isLesson = quest == "Q01007" || quest == "Q01015";
  const bool isMilestone = quest == "Q01004" || quest == "Q01016";
  if (isLesson || (isMilestone && !whenRead)) return Report(76, true);
  Report(16, false);
}

}  // namespace

bool MainQuestSystem::MainQuestIsComplete() { return zq_UserInfo::UserData()->CurrQuestProgress == USERTARGETCOMPLETE; }
bool MainQuestSystem::MainQuestDontRead() { return zq_UserInfo::UserData()->CurrQuestProgress == USERTARGETISREAD; }

void MainQuestSystem::RefreshMainQuest(bool quest, float prog, std::string_view NextID, News news) {
  SaveData_User& player = *zq_UserInfo::UserData();
  PreStart& game = *PreStart::Instance;
  // Without a next quest nothing is stored, whatever the kind of news.
  if (NextID.empty() || NextID == "Empty") return game.MainQuestRefreshCtrl(false);
  if (news == News::Accepted) {
    player.CurrQuest = quest;
    player.CurrQuestProgress = prog;
    // A quest can be done the moment it is accepted, so the check comes after the new progress is
    // in.
    if (MainQuestIsComplete()) ReportCompletion(player.CurrQuestID, true);
    return game.MainQuestRefreshCtrl(true);
  }
  if (news == News::Rewarded) {
    player.CurrQuest = quest;
    // The one kind of news that moves on to another quest, which then waits to be read.
    player.CurrQuestID = NextID;
    player.CurrQuestProgress = USERTARGETISREAD;
    return game.MainQuestRefreshCtrl(true);
  }
  // A progress of 0 is passed over, so it can't wipe out the mark of an unread quest.
  if (prog == 0) return;
  // Reported by the reply after the one that completes it.
  const bool wasComplete = MainQuestIsComplete();
  player.CurrQuestProgress = prog;
  if (wasComplete) {
    ReportCompletion(player.CurrQuestID, false);
    if (AutoRobotCtrl::Switch_QuestStop) AutoRobotCtrl::Switch_ConFight = false;
  }
  game.MainQuestRefreshCtrl(false);
}

bool MainQuestSystem::IsQuestTalkMode() {
  return SingleView<ViewTiny_MainQuestTalk>::IsLifeOn(true) || SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true);
}

}  // namespace game
