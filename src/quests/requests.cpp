// From one main quest to the next. Each step of the popup queue ends whatever the server says, or says not.
#include "boot/PreStart.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/TargetFishing.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/session/Ask.h"
#include "net/transport/records/QuestRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/state/LateGoods.h"
#include "player/zq_UserInfo.h"
#include "quests/AchieveInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/NewMainQuest.h"
#include "quests/quests.h"
#include "quests/talk/ViewTiny_MainQuestTalk.h"
#include "ui/popup/ViewQueue.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UISceneManager.h"
#include "web/EVT.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

constexpr int kDone = 1;
// What a quest's row says of its story.
enum Story { AtItsEnd = 1, AtItsStart = 10, Both = 11 };

Ptr<zq_QuestData> Present() { return zq_GameData::GetMainQuestByID(zq_UserInfo::UserData()->CurrQuestID); }

// How the server sees it. A lost answer can leave the game at the quest before.
void Apply(const Ptr<MQuestInfo>& quest, MainQuestSystem::News news) {
  if (!quest) return;
  if (!quest->ID.empty()) zq_UserInfo::UserData()->CurrQuestID = quest->ID;
  MainQuestSystem::RefreshMainQuest(quest->Quest, quest->Prog, quest->NextID, news);
}

void ApplyOthers(const Ptr<ResADMInfo>& progress) {
  if (!progress) return;
  AchieveInfo::ChangeAchvInfo(progress->A);
  MainQuestSystem::RefreshDailyQuest(progress->D);
}

Ref<ViewTiny_MainQuestTalk> Tell(const Ptr<zq_QuestData>& quest, bool isComplete) {
  const auto talk = SingleView<ViewTiny_MainQuestTalk>::Instance();
  if (talk) talk->RefreshTalkSContent(quest, isComplete);
  return talk;
}

// The player may cast again, and the next popup may come.
void GoOn(int = 0) {
  PreStart::Instance->isPlot = false;
  PreStart::isReward = false;
  ViewQueue::End_ChangeExecute();
}

// --- Accepting a quest

void Begin(const Ptr<MQuestInfo>& quest) {
  GoOn();
  Apply(quest, MainQuestSystem::News::Accepted);
  MainQuestSystem::MianQuestIsReadCtrl();
  TargetFishing::Index_QuestCatchFish = 0;
  MainQuestSystem::ResetQuestCasting(false);
}

void OnRead(const ResQuestRewardCtrl& reply) {
  constexpr int accepted = 1;
  ApplyOthers(reply.ResADM);
  const Ptr<zq_QuestData> quest = reply.Q ? Present() : nullptr;
  if (!quest) return GoOn();
  GoUtilS::MainQuestEvent(quest->m_strID, accepted);
  const bool hasStory = quest->m_iStory == AtItsStart || quest->m_iStory == Both;
  const auto talk = hasStory ? Tell(quest, false) : nullptr;
  if (!talk) return Begin(reply.Q);
  talk->act = [next = reply.Q] { Begin(next); };
}

// --- Its reward

void Grant(const ResQuestRewardCtrl& reply, const LateGoods& totals) {
  ViewQueue::End_ChangeExecute();
  totals.Take("MainQuest", zq_UserInfo::UserData()->CurrQuestID);
  if (!reply.Q) return;
  // No cast until the next one has been accepted.
  PreStart::Instance->isPlot = !reply.Q->NextID.empty();
  MainQuestSystem::RefreshMainQuest(reply.Q->Quest, reply.Q->Prog, reply.Q->NextID, MainQuestSystem::News::Rewarded);
}

void ShowReward(const Ptr<zq_QuestData>& quest, const ResQuestRewardCtrl& reply, const LateGoods& totals) {
  std::vector<Ptr<zq_QuestItem>> items;
  for (const zq_QuestItem& item : quest->m_arrQuestItem) items.push_back(Ptr<zq_QuestItem>::New(item));
  ViewTiny_MainQuestReward::Instance()->Show(items, 0, true, false, false, [=] { Grant(reply, totals); });
}

void Report(const std::string& quest) {
  const int step = quest == "Q01007" || quest == "Q01015" ? 99 : 60;
  EVT::TutEvent_Operate("fish", step, true);
  GoUtilS::TutEvent_Operate("fish", step, true);
}

void OnReward(const ResQuestRewardCtrl& reply) {
  const Ptr<zq_QuestData> quest = Present();
  if (reply.state != kDone || !quest) {
    GoOn();
    // What the server had forgotten is to be done again.
    if (reply.Q) zq_UserInfo::UserData()->CurrQuestProgress = reply.Q->Prog;
    return Apply(reply.Q, MainQuestSystem::News::Progress);
  }
  PreStart::isReward = true;
  const LateGoods totals(reply.ArrEquips);
  ApplyOthers(reply.ResADM);
  const bool hasStory = quest->m_iStory == AtItsEnd || quest->m_iStory == Both;
  if (const auto talk = hasStory ? Tell(quest, true) : nullptr) {
    talk->act = [=] { ShowReward(quest, reply, totals); };
  } else {
    ShowReward(quest, reply, totals);
  }
  if (UISceneManager::IsInGame()) {
    ViewInner_InGame::CloseIngameUI(false);
    PreStart::Instance->CommonMarkDestroy(false);
  }
  Report(quest->m_strID);
}

}  // namespace

void NewMainQuest::MainQuestRead() { Ask<proto::ReqMainQuestRead, ResQuestRewardCtrl>({}, &OnRead, &GoOn); }

void NewMainQuest::GetReward() { Ask<proto::ReqRewardMainQuest, ResQuestRewardCtrl>({}, &OnReward, &GoOn); }

void NewMainQuest::GetRewardCtrl() {
  ViewQueue::Begin_Add(QueueType::MainQuestReward, {this, &NewMainQuest::GetReward});
}

// At a cast: the reward comes first. When it is on its way, nothing has to be said.
bool NewMainQuest::IsReceiveReward() {
  if (!MainQuestSystem::MainQuestIsComplete()) return false;
  const bool comes = isClaiming || ViewQueue::IsHaveQueue(QueueType::MainQuestAnim) ||
                     ViewQueue::IsHaveQueue(QueueType::MainQuestReward);
  if (!comes) {
    CommUIRem::ShowCommonMark_Pos("ReceiveMainReward", {0, -110, 0});  // below the popup that follows
    GetRewardCtrl();
  }
  return true;
}

}  // namespace game
