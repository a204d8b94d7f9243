#include "quests/NewMainQuest.h"

#include "boot/PreStart.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/fish/GameReelUICtrl.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "net/session/Ask.h"
#include "net/transport/records/QuestRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/AchieveInfo.h"
#include "quests/MainQuestSystem.h"
#include "ui/popup/ViewQueue.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(NewMainQuest, Component)

namespace {

Ptr<zq_QuestData> Present() { return zq_GameData::GetMainQuestByID(zq_UserInfo::UserData()->CurrQuestID); }

void Tell(int state) { GoUtilS::MainQuestEvent(zq_UserInfo::UserData()->CurrQuestID, state); }

void Apply(const Ptr<MQuestInfo>& quest, bool reward, bool isRead) {
  if (quest) MainQuestSystem::RefreshMainQuest(quest->Quest, quest->Prog, quest->NextID, reward, isRead, isRead);
}

void ApplyOthers(const Ptr<ResADMInfo>& progress) {
  if (!progress) return;
  AchieveInfo::ChangeAchvInfo(progress->A);
  MainQuestSystem::RefreshDailyQuest(progress->D);
}

// The player may cast again, and the next popup may come.
void GoOn(int = 0) {
  PreStart::Instance->isPlot = false;
  PreStart::isReward = false;
  ViewQueue::End_ChangeExecute();
}

// --- Accepting a quest

void OnRead(const ResQuestRewardCtrl& reply) {
  constexpr int accepted = 1;
  ApplyOthers(reply.ResADM);
  GoOn();
  Apply(reply.Q, false, true);
  Tell(accepted);
}

void Read() { Ask<proto::ReqMainQuestRead, ResQuestRewardCtrl>({}, &OnRead, &GoOn); }

// --- Its reward

void Grant(const ResQuestRewardCtrl& reply) {
  ViewQueue::End_ChangeExecute();
  const std::string quest = zq_UserInfo::UserData()->CurrQuestID;
  for (const Ptr<Equip>& item : reply.ArrEquips) {
    zq_UserInfo::Instance().AddItem_Enhance(item, true, "MainQuest", quest);
  }
  // No cast until the next one has been accepted.
  PreStart::Instance->isPlot = reply.Q && !reply.Q->NextID.empty();
  Apply(reply.Q, true, false);
}

void OnReward(const ResQuestRewardCtrl& reply) {
  const Ptr<zq_QuestData> quest = Present();
  if (reply.state != 1 || !quest) {
    GoOn();
    return Apply(reply.Q, false, false);
  }
  PreStart::isReward = true;
  ApplyOthers(reply.ResADM);
  std::vector<Ptr<zq_QuestItem>> items;
  for (const zq_QuestItem& item : quest->m_arrQuestItem) items.push_back(Ptr<zq_QuestItem>::New(item));
  ViewTiny_MainQuestReward::Instance()->Show(items, 0, true, false, false, [reply] { Grant(reply); });
}

void GetReward() { Ask<proto::ReqRewardMainQuest, ResQuestRewardCtrl>({}, &OnReward, &GoOn); }

}  // namespace

void NewMainQuest::RefreshQuestInfo(bool) {
  const Ref<ViewInner_InGame> screen = ViewInner_InGame::Instance;
  if (screen) screen->ShowQuest();
  const Ptr<zq_QuestData> quest = Present();
  if (!quest) return;
  if (quest->m_strNextQuestID == "Empty") {
    PreStart::Instance->DestroyMainQuest();
    if (UISceneManager::IsInGame() && screen) screen->ActiveOnReady(true);
    if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->canCast = true;
    return GoOn();
  }
  if (MainQuestSystem::MainQuestDontRead()) {
    ViewQueue::Begin_Add(QueueType::MainQuestRead, &Read);
  } else if (IsOpen && MainQuestSystem::MainQuestIsComplete()) {
    GetRewardCtrl();
  }
}

void NewMainQuest::GetRewardCtrl() { ViewQueue::Begin_Add(QueueType::MainQuestReward, &GetReward); }

void NewMainQuest::MainQuestUICtr(MainQuest command, bool EndQueue) {
  IsOpen = command == MainQuest::BtnOpen || command == MainQuest::ConditionOpen;
  if (!IsOpen) return;
  if (MainQuestSystem::MainQuestIsComplete()) GetRewardCtrl();
  if (EndQueue) ViewQueue::End_ChangeExecute();
}

bool NewMainQuest::IsReceiveReward() {
  if (!MainQuestSystem::MainQuestIsComplete()) return false;
  GetRewardCtrl();
  return true;
}

void NewMainQuest::PanelAlphaCtrl(bool) {
  node()->active(true);
  Tween::Alpha(mPanel, 1, 0.5F);
}

std::string NewMainQuest::GetFishID() const {
  const Ptr<zq_QuestData> quest = Present();
  return quest ? quest->m_strPerformCondition : "";
}

}  // namespace game
