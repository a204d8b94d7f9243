#include "fishing/results/reports.h"

#include "data/constants/zq_CommonValue.h"
#include "events/competitive/Race.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/reports.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "items/StanTrade.h"
#include "net/session/Ask.h"
#include "net/transport/records/ProgressRecords.h"
#include "payment/gifts.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/place/ScenePlace.h"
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

void GiveEnergy(int points) {
  zq_UserInfo::Instance().Give(zq_CommonValue::ENERGY_ID, points, "FishingVitReward");
  CommUIRem::ShowCommonMark("_GetEnergyNum", "", {}, 1.3F, {points});
}

void OnReported(const ResCommon& reply) {
  if (reply.State != 1) return;
  SaveData_User& player = *zq_UserInfo::UserData();
  ++player.m_nCatchCnt;
  if (ScenePlace::LastEnterStageIdx == 2) ++player.m_nCatchCntSTwo;
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
  StanTrade::EnergyConsume(reply.Energy, reply.EnergyTime, "normalwin");
  if (reply.VitReward != 0) GiveEnergy(reply.VitReward);
  ZqUtil::OddGiftQueueShowCtrl(reply.OddsType == 0, reply.OddsTime);
  GoUtilS::TutEvent_Operate("fish", 20, true);
  if (GameMainCtrl::Instance) GameMainCtrl::Instance->FightingResult(true, false, "");
}

}  // namespace

void IViewInGame_Success::FishingRaceAndNormalResultCtrl() {
  const Ref<UISceneManager>& scenes = UISceneManager::Instance;
  const bool isChallenge = scenes && scenes->sceneType == InGameSceneType::EquipChallenge;
  if (zq_ActHeroFishing::isActHero || isChallenge) return;  // they report when their result opens
  if (Race::Type != RaceType::Null) {
    _SendFishingRaceResult();
  } else {
    _SendFishingResult();
  }
}

void IViewInGame_Success::_SendFishingResult() { Ask<proto::ReqFishingResult, ResCommon>(FightReport(), &OnReported); }

}  // namespace game
