#include "fishing/results/reports.h"

#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "events/competitive/zq_EquipChallenge.h"
#include "events/festival/ViewTiny_DoubleGolds.h"
#include "fishing/fight/reports.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "hub/topbar/flyingRewards.h"
#include "items/StanTrade.h"
#include "net/session/AskSurely.h"
#include "net/session/NetLogin.h"
#include "net/transport/records/FishingRecords.h"
#include "payment/gifts.h"
#include "player/levels.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/FishQuestParam.h"
#include "quests/MainQuestSystem.h"
#include "quests/liveness.h"
#include "quests/quests.h"
#include "scene/place/ScenePlace.h"
#include "social/ranks/Rank.h"
#include "tutorial/Tut_Switch.h"
#include "ui/mask/View_Masks.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

Arguments FightReport(const Arguments::Values& more) {
  Arguments::Values all;
  for (const auto& [name, text] : ZqUtil::DicFishing()) all.Set(name, text);
  for (const auto& [name, value] : more) all.Set(name, value);
  return all;
}

namespace {

bool IsEquipChallenge() {
  const Ref<UISceneManager>& scenes = UISceneManager::Instance;
  return scenes && scenes->sceneType == InGameSceneType::EquipChallenge;
}

// Against a hero, the world boss or for gear: what is won there comes with the answer to the report.
bool IsChallenge() { return zq_ActHeroFishing::isActHero || IsEquipChallenge(); }

void CountCatch() {
  SaveData_User& player = *zq_UserInfo::UserData();
  ++player.m_nCatchCnt;
  if (ScenePlace::LastEnterStageIdx == 2) ++player.m_nCatchCntSTwo;
}

void SetJewels(int jewels, std::string_view reason) {
  const auto total = Ptr<Equip>::New();
  total->ID = zq_CommonValue::JEWEL_ID;
  total->Count = jewels;
  zq_UserInfo::Instance().AddItem_Enhance(total, true, reason, "");
}

void TakeHeroState(const ResCommon& reply) {
  SaveData_User& player = *zq_UserInfo::UserData();
  player.m_nAHTimeFree = reply.FreeTime;
  player.m_nAHLockLevel = reply.AHLockLevel;
  ZqUtil::ChangeUserLive(reply.Live, reply.LiveWeek);
  SetJewels(reply.Jewel, "ActHero");
}

void TakeChallengeState(const ResCommon& reply) {
  if (reply.EqpCha) zq_UserInfo::Instance().RefreshEqpChallenge(*reply.EqpCha);
  ZqUtil::ChangeUserLive(reply.Live, reply.LiveWeek);
  SetJewels(reply.Jewel, "EquipChallenge");
}

void GiveEnergy(int points) {
  zq_UserInfo::Instance().Give(zq_CommonValue::ENERGY_ID, points, "FishingVitReward");
  CommUIRem::ShowCommonMark("_GetEnergyNum", "", {}, 1.3F, {points});
}

// The first daily quest of a new player begins with a lesson.
void TellDailyLesson() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  const auto& tasks = player.m_listQuestDailyParam;
  constexpr int lastStep = 5;
  Tut_Switch::isDailyDue = zq_GameData::CanOpenFun("daily") && player.CatchCntSTwo_EqualCtrl(1) &&
                           player.m_nTutIndex <= lastStep && !tasks.empty() &&
                           tasks.front()->m_strQuestID == "EvdQ0021" &&
                           tasks.front()->m_iParam != MainQuestSystem::USERTARGETISREAD;
}

// What the player gets he gets without the screen too.
void Apply(const ResCommon& reply) {
  CountCatch();
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
  if (!IsEquipChallenge()) StanTrade::EnergyConsume(reply.Energy, reply.EnergyTime, "normalwin");
  if (zq_ActHeroFishing::isActHero) {
    TakeHeroState(reply);
  } else if (IsEquipChallenge()) {
    TakeChallengeState(reply);
  } else {
    zq_UserInfo::FishRankData->Restore();
  }
  if (reply.VitReward != 0) GiveEnergy(reply.VitReward);
  ZqUtil::OddGiftQueueShowCtrl(reply.OddsType == 0, reply.OddsTime);
  TellDailyLesson();
  GoUtilS::TutEvent_Operate("fish", 20, true);
  const bool isLesson = Tut_Switch::sm_bTutorialDrag;
  if (GameMainCtrl::Instance) GameMainCtrl::Instance->FightingResult(true, isLesson, isLesson ? "TutDrag" : "");
}

}  // namespace

void IViewInGame_Success::FishingRaceAndNormalResultCtrl() {
  if (IsChallenge()) return;  // they report when their result opens
  m_card->goldTimes = ViewTiny_DoubleGolds::Times();
  SendReport();
}

void IViewInGame_Success::SendReport() {
  if (TargetFishing::m_bIsDropItem) m_toCome.emplace();  // the server gives it at once
  if (Race::Type != RaceType::Null) {
    _SendFishingRaceResult();
  } else {
    _SendFishingResult();
  }
}

// The server knows nothing of a fish whose report got lost, and would not take it. Without an answer the player chooses
// again. The save may have been told since, without what came up with the fish.
Routine IViewInGame_Success::WhenReported(ActionDefault act) {
  if (m_report == Report::Lost) {
    NetLogin::Doubt();
    SendReport();
  }
  if (m_report == Report::Sent) {
    const WaitCircle circle;
    while (m_report == Report::Sent) co_await NextFrame();
  }
  if (m_report != Report::Lost) co_return act();
  m_shield.reset();
  CommUIRem::ShowCommonMark("_Network_Lost");
}

void IViewInGame_Success::_SendFishingResult() {
  isLevelUp = false;
  m_report = Report::Sent;
  Arguments::Values more;
  if (IsEquipChallenge()) {
    more = {{"chatype", std::to_string(+zq_EquipChallenge::m_ChallengeType)},
            {"chadiffi", std::to_string(+zq_EquipChallenge::m_ChallengeDif)}};
  }
  const Ref<IViewInGame_Success> screen = this;
  const auto answered = [screen](const ResCommon& reply) {
    if (screen) screen->m_report = Report::Answered;
    if (reply.State != 1) return;
    Apply(reply);
    if (screen) screen->OnReported(reply);
  };
  const ActionGeneric<int> failed{this, &IViewInGame_Success::OnUnreported};
  AskSurely<proto::ReqFishingResult, ResCommon>(FightReport(more), answered, failed);
}

// What the server refuses it knows already, or it doesn't count. The save then tells what a challenge has brought.
void IViewInGame_Success::OnUnreported(int state) {
  m_report = state == 0 ? Report::Lost : Report::Refused;
  if (state != 0 && IsChallenge()) NetLogin::Doubt();
}

// It may come before the card or after it.
void IViewInGame_Success::OnReported(const ResCommon& reply) {
  if (IsChallenge()) m_won.emplace(Won(), LateGoods::Told::Amounts);
  isLevelUp = ZqUtil::IsCanLevelUp(zq_UserInfo::m_latestFishRes->RewardExp);
  if (m_fish) ChooseWays();
  if (reply.VitReward != 0) ZqUtil::PlayCurrencyAnim(m_card->m_lblFishWeight->node(), 6, zq_CommonValue::ENERGY_ID);
}

// Whatever it says of the catch, the energy has been spent.
void IViewInGame_Success::_SendFishingRaceResult() {
  isLevelUp = false;
  m_report = Report::Sent;
  const Ref<IViewInGame_Success> screen = this;
  const auto answered = [screen](const ResCommon& reply) {
    if (screen) screen->m_report = Report::Answered;
    CountCatch();
    StanTrade::EnergyConsume(reply.Energy, reply.EnergyTime, "racewin");
    ZqUtil::RefreshADMCtrl(reply.ResADM, true);
  };
  AskSurely<proto::ReqFishingRaceResult, ResCommon>(FightReport(), answered,
                                                    {this, &IViewInGame_Success::OnUnreported});
}

}  // namespace game
