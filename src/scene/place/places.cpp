/*
 * Takes the player to a fishing place and records the choice. GoFishing and GoToContest both end
 * in Travel, which sets the marks of the round, chooses the place through _SetGLPlaceIdx and then
 * loads a scene. The choice is spread over ScenePlace, zq_AllPlaceSubData, zq_UserInfo and
 * MapSInfo, which have to agree. The server is told as well, and its answer reaches OnPlaceKnown
 * later.
 */
#include "scene/place/places.h"

#include "boot/GlobeBundle.h"
#include "boot/files/OtherBundle.h"
#include "core/U.h"
#include "core/zq_EventManager.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "engine/resources.h"
#include "events/competitive/Contests.h"
#include "events/competitive/Race.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "hub/notices/BulletScreen.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "hub/topbar/screens.h"
#include "net/session/Ask.h"
#include "net/transport/records/FishingRecords.h"
#include "payment/gifts.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

constexpr int kLessonScene = 3;    // in the order of the build
constexpr int kEventPlaces = 100;  // what the server counts on for places of the hero challenge and the world boss

// Takes the server's answer to _SetGLPlaceIdx. A gift is kept only in an ordinary scene and only
// for a place that m_dicMapSpaGift already lists.
void OnPlaceKnown(const ResUpdatePlace& res) {
  if (res.State != 1) return;
  ZqUtil::RefreshADMCtrl(res.ResADM, true);
  if (!res.MapGift || UISceneManager::Instance->sceneType != InGameSceneType::Ordinary) return;
  const std::string place = std::to_string(ScenePlace::LastEnterStageIdx);
  if (!zq_UserInfo::m_dicMapSpaGift.contains(place)) return;
  zq_UserInfo::m_dicMapSpaGift.Set(place, res.MapGift);
  // The player may be there already.
  if (const Ptr<zq_RewardsData> pack = ZqUtil::MapGiftByMapIdx()) ZqUtil::MapGiftCtrl(pack->m_ID, res.MapGift);
}

void Travel(int place, bool isActHero, bool isLoadingScene, std::string_view sceneName) {
  OpenScreen::CloseAll(true);  // the player may have opened another one on the way here
  // Set before anything below: RoundScene and the choice of the place both read this mark.
  zq_ActHeroFishing::isActHero = isActHero;
  GlobeBundle::ETargetScene = ZqUtil::RoundScene();
  // An ordinary trip leaves sceneType as it is.
  if (isActHero) {
    const bool isBoss = zq_ActHeroFishing::isWorldBoss;
    UISceneManager::Instance->sceneType = isBoss ? InGameSceneType::WorldBoss : InGameSceneType::ActHero;
  }
  ScenePlace::SceneName = sceneName;
  // Places count from 1 here and from 0 there.
  ZqUtil::_SetGLPlaceIdx(place - 1);
  zq_EventManager::Notify("Evt_LessonEnterOver");
  if (const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance()) {
    bar->INCtrlBySceneType(CurrUIView::InGame);
    ViewInner_CommTops::SetCurrUI(CurrUIView::InGame);
  }
  VoiceCtrl_UIS::Play(zq_UI_SOUND::GoFishingScene);
  UISceneManager::Instance->CurrSceneTypeCtrlNew(SCENEType::UI_InGame);
  // The loading scene comes between when asked for, with ETargetScene already naming where to go;
  // otherwise the scene is loaded directly.
  if (isLoadingScene) {
    Scene::Load(GlobeBundle::LOADING);
  } else {
    Scene::Load(kLessonScene);
  }
  OtherBundle::ClearOnLeaveScene();
  const Ref<IView> house = UISceneManager::IsInMain() ? UI_ViewPool::Find("UI_House") : nullptr;
  if (house) house->Out();
}

}  // namespace

void ZqUtil::GoFishing(int questMap, bool isActHero, bool isLoadingScene, std::string_view sceneName) {
  if (isActHero) return Travel(questMap, isActHero, isLoadingScene, sceneName);
  // The name is copied into a string because the action may run after the caller's text is gone.
  Contests::LeaveRaceFor([=, scene = std::string(sceneName)] {
    Contests::End();
    Travel(questMap, isActHero, isLoadingScene, scene);
  });
}

// A boss scene's name makes the trip an event; an empty one makes it an ordinary round.
void ZqUtil::GoToContest(int place, std::string_view bossScene) { Travel(place, !bossScene.empty(), true, bossScene); }

ESceneType ZqUtil::RoundScene() {
  if (!zq_ActHeroFishing::isActHero) return ESceneType::Fishing;
  return zq_ActHeroFishing::isWorldBoss ? ESceneType::WorldBoss : ESceneType::ActHero;
}

// Splits the number into page and slot: 7 gives page 2 and slot 1, so the id is "Map_0003_02" and
// LastEnterStageIdx becomes 8. The event mark must be set before, as it decides which name is
// looked up.
void ZqUtil::SetGLPlaceIdx(int iCurPlaceId) {
  const int page = iCurPlaceId / EACH_PALCES, slot = iCurPlaceId % EACH_PALCES;
  ScenePlace::nSelMapPage = zq_AllPlaceSubData::nSelGPlaceIdx = page;
  ScenePlace::nSelLocIndex = zq_AllPlaceSubData::nSelLPlaceIdx = slot;
  zq_UserInfo::Instance().m_iMapIdx = iCurPlaceId + 1;
  const bool isEvent = zq_ActHeroFishing::isActHero;
  MapSInfo::SetPlaceDataByID(isEvent ? zq_AllPlaceSubData::ActHeroGetPlaceName() : zq_AllPlaceSubData::GetPlaceName());
  if (BulletScreen::Instance) BulletScreen::Instance->AddSceneTips();
  ScenePlace::LastEnterStageIdx = ScenePlace::Index() + 1;
  // Rounds of a race don't count as visits.
  if (Race::Type == RaceType::Null) ScenePlace::AddSceneNum();
  // Challenges lead to places that the player hasn't reached yet.
  SaveData_User& player = *zq_UserInfo::UserData();
  // An event has no row here, so it never raises MaxPlaceIdx. For other places the level must
  // suffice, and the number only grows.
  const Ptr<zq_MapData> row = isEvent ? nullptr : GetMapDataByIndex(ScenePlace::LastEnterStageIdx);
  if (row && row->m_iRequireLv <= player.m_nLevel()) {
    player.MaxPlaceIdx = std::max(player.MaxPlaceIdx, ScenePlace::LastEnterStageIdx);
  }
}

void ZqUtil::_SetGLPlaceIdx(int _iCurPlaceId) {
  SetGLPlaceIdx(_iCurPlaceId);
  // Added only after SetGLPlaceIdx, which needs the plain number for the visit count. Place 4 of
  // an event is then reported as 104.
  if (zq_ActHeroFishing::isActHero) ScenePlace::LastEnterStageIdx += kEventPlaces;
  Ask<proto::ReqCurrMapIdx, ResUpdatePlace>({{"mapidx", std::to_string(ScenePlace::LastEnterStageIdx)}}, &OnPlaceKnown);
}

// Counts from 1, hence the subtraction: 5 becomes page 1 and slot 1, the id "Map_0002_02".
Ptr<zq_MapData> ZqUtil::GetMapDataByIndex(int mapIndex) {
  return zq_GameData::GetPlace(ScenePlace::GetMapName((mapIndex - 1) / EACH_PALCES, (mapIndex - 1) % EACH_PALCES));
}

std::string ZqUtil::IdxGetCurrName(int i) {
  return zq_AllPlaceSubData::GetMapName2((i - 1) / EACH_PALCES, (i - 1) % EACH_PALCES);
}

int ZqUtil::GetWaterIndex(int stageIdx) { return stageIdx == 3 || stageIdx == 6 ? 4 : 1; }

}  // namespace game
