/*
 * Puts the fishing scene together, runs the way in, then serves the round with fish and sounds.
 * OnCreated builds water, gear, warm fish and sound in one go; OnStarted begins the coroutines,
 * where LoadAnimScene starts MainFishingCtrl and brings in the story scenes beside it.
 * MainFishingCtrl ends in HandOver, which sets the camera and then the round to their ready
 * states. From then on TryFish fills m_goFish, by way of the pool or as a boss, and TryClearFish
 * gives it back the way it came. Sound calls go on to m_SoundObject, which exists once LoadSound
 * has run.
 */
#include "fishing/round/scene/InGameCoreCtrlV2.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "boot/View_GameStartLoading.h"
#include "core/Debugger.h"
#include "core/pool/GameObjectPool.h"
#include "core/util/objects.h"
#include "data/Equip.h"
#include "data/tables/WorldTables.h"
#include "data/zq_PropCommon.h"
#include "debug/AutoRobotCtrl.h"
#include "engine/device.h"
#include "engine/material.h"
#include "engine/model.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/texture.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "events/competitive/zq_EquipChallenge.h"
#include "events/framework/activities.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fish/GameActHeroFishCtrl.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/fish/boss/ActFishState.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/lessons.h"
#include "fishing/round/main/RoundCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/scene/CreateFishing.h"
#include "fishing/round/scene/IAnimPlay.h"
#include "fishing/round/scene/ParticleEffManagerS.h"
#include "fishing/round/scene/TwinkleObject.h"
#include "handbook/HandBookSInfo.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/upgrades.h"
#include "payment/GiftSave.h"
#include "payment/gifts.h"
#include "payment/places/ViewTiny_MapGift.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "scene/SceneObject.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"
#include "scene/place/places.h"
#include "scene/sound/VoiceCtrl_EtcS.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "scene/water/WaterAWaterS.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/Lesson.h"
#include "tutorial/features/naming.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UISceneManager.h"
#include "web/EVT.h"

namespace game {

REGISTER(InGameCoreCtrlV2, Component)

namespace {

// The place's number in the last letters of the quest's id, or nothing.
std::optional<std::int64_t> QuestNumber() {
  const std::string& quest = zq_UserInfo::UserData()->CurrQuestID;
  // Ids shorter than four characters count as having no number; without that check the unsigned
  // subtraction would wrap round. An id that ends in "1013" gives 1013.
  return quest.size() < 4 ? std::nullopt : Text::ToInt(std::string_view(quest).substr(quest.size() - 4));
}

// The fish of an equipment challenge look as its kind and difficulty say.
void WearChallengeLook(const Node& fish) {
  using Challenge = zq_EquipChallenge;
  if (UISceneManager::Instance->sceneType != InGameSceneType::EquipChallenge) return;
  // Kind 1 and difficulty 2 give "ScaleTexture/Fish/Challenge_01_02". The zeros are fixed text, so
  // a value of 10 would give "010".
  const std::string look =
      Text::Format("ScaleTexture/Fish/Challenge_0{0}_0{1}", {+Challenge::m_ChallengeType, +Challenge::m_ChallengeDif});
  const Ref<SkinnedRenderer> body = fish.Below<SkinnedRenderer>(Node::Inactive);
  // Where no such texture exists the fish keeps its own look.
  if (body && Resources::Exists(look)) body->material()->texture(Resources::Load<Texture>(look));
}

}  // namespace

// --- The place is put together

void InGameCoreCtrlV2::OnCreated() {
  FSMManager::Instance->ingameCoreCtrl = this;
  EquipUtilInfo::SetEquipInfo();
  Screen::on(true);
  ZqUtil::TutSuccessToCtrl();
  LoadWater();
  // In a boss round the open sea and the boat stay as the scene has them.
  if (!IsBossRound()) {
    if (oceanCtrl) oceanCtrl->node()->active(ZqUtil::IsShowFightingStyle());
    if (m_tmBoatInGame && ZqUtil::IsShowFightingStyle()) {
      // The drop is relative: a boat at height 0 ends at -1.78. A second run would lower it again.
      m_tmBoatInGame->localPosition(m_tmBoatInGame->localPosition() - Vec3(0, 1.78F, 0));
    }
  }
  m_TwinkleObject->Init();
  // The rod comes before the reel, because LoadReel hangs the reel on the gameRodCtrl that LoadRod
  // sets.
  LoadRod();
  LoadReel();
  LoadLure();
  LoadLine();
  WarmUpFish();
  LoadSound();
  HandBookSInfo::Instance().SetCurrMapFishLengthInfo();
}

void InGameCoreCtrlV2::LoadWater() {
  if (ZqUtil::IsShowFightingStyle()) {
    if (m_tmWaterSurface) m_tmWaterSurface->active(false);
    return;
  }
  // A water that is already assigned wins; the search is for scenes where the place brings its
  // own. With neither, nothing is filled.
  if (!waterCtrl) waterCtrl = Node::FindType<WaterAWaterS>();  // of the place
  if (waterCtrl) waterCtrl->Fill(ZqUtil::GetWaterIndex(ScenePlace::LastEnterStageIdx));
}

// So that the round's fish is there without a wait.
void InGameCoreCtrlV2::WarmUpFish() {
  // Bosses do not come through LoadFish, so there is nothing to warm up for them.
  if (IsBossRound() || !CreateFishing::Instance) return;
  for (const Ptr<zq_MapFishData>& fish : MapSInfo::CurPlace()->m_fishes) {
    // The loads run side by side and nobody waits for them here. Each finished model goes straight
    // into the pool that TryClearFish also uses; a failed one is skipped.
    start(CreateFishing::Instance->LoadFish(fish->m_strFishID, FishShaderMode::normal, [](const Ref<Node>& model) {
      if (model) GameObjectPool::instance()->MyDestory(model);
    }));
  }
}

void InGameCoreCtrlV2::LoadSound() {
  // The music is stopped through PreStart and not with this component's own start.
  if (VoiceCtrl_UIS::Instance) PreStart::GoCoroutine(VoiceCtrl_UIS::Instance->AudioBGMStop());
  const Ref<Node> sound = Node::New("SoundForInGame");
  m_SoundObject = sound->Add<VoiceCtrl_EtcS>();
  m_SoundObject->Init(zq_SCENE_PROC::InGame, sound);
  // The player's settings are applied before the first sound can play.
  ChangeSoundVolume();
}

// Slow motion and halts of a fight end with it, however the scene is left.
void InGameCoreCtrlV2::OnDestroyed() {
  Time::scale(1);
  Lesson::EndAtWater();
}

// --- The way in

void InGameCoreCtrlV2::OnStarted() {
  start(LoadAnimScene());
  if (View_GameStartLoading::Instance) Destroy(View_GameStartLoading::Instance->node());
}

// The first visits begin with a little story.
Routine InGameCoreCtrlV2::LoadAnimScene() {
  // The reference is kept because MainFishingCtrl holds the round back until this story is gone
  // and m_opening has turned empty.
  if (Tut_Switch::sm_bFirstInGame) m_opening = Resources::Make("AnimSence/AnimSence_StratGame2", AnimScene);
  // Started on its own, so the way in does not wait for the scenes loaded below.
  start(MainFishingCtrl());
  const std::optional<std::int64_t> quest = QuestNumber();
  if (!quest) co_return;
  const bool isFirstPlace = ScenePlace::LastEnterStageIdx == 1, isLater = *quest >= 1013 && *quest <= 1017;
  // In place 1, quest 1005 brings both scenes and quest 1010 only AnimSence2. Quests 1013 to 1017
  // count in whatever place: 1016 brings both, 1015 only AnimSence2. Quest 1010 in place 2 brings
  // none.
  if (!(isFirstPlace && *quest <= 1012) && !isLater) co_return;
  co_await BringScene("AnimSence/AnimSence2");
  if ((isFirstPlace && *quest < 1007) || (isLater && *quest != 1015)) co_await BringScene("AnimSence/AnimSence1");
}

// Loads one beside the game, which waits until somebody plays it.
Routine InGameCoreCtrlV2::BringScene(std::string name) {
  // The name is taken by value, since it is needed again after the wait, when a caller's string
  // could be gone.
  const Ptr<LoadOperation> file = Resources::LoadLater<Template>(name);
  co_await file->ending();
  // Without a scene or a player in it there is nothing to wait for. Otherwise this ends only when
  // the player reports IsLoadCompleted, so LoadAnimScene does not begin the second scene before
  // the first is ready.
  const Ref<Node> scene = Resources::Make(name, AnimScene);
  const Ref<IAnimPlay> player = scene ? scene->Below<IAnimPlay>() : nullptr;
  while (player && !player->IsLoadCompleted) co_await NextFrame();
}

// Only starts the three tweens and returns at once; a caller that needs the camera in place has to
// wait the same 2.5 seconds. The close style ends low and nearly level (height 1.24, tilt 8), the
// other high and looking down (height 4, tilt 30).
void InGameCoreCtrlV2::Glide() {
  const float seconds = 2.5F;
  const bool isClose = GameCameraCtrl::IsClose();
  const Ref<Node>& camera = gameCtrlCamera->tmThis;
  Tween::MoveZ(camera, isClose ? -0.19F : 0, seconds);
  Tween::MoveY(camera, isClose ? 1.24F : 4, seconds);
  Tween::Rotate(camera, isClose ? Vec3(8, 0, 0) : Vec3(30, 0, 0), seconds);
}

// Both ways through MainFishingCtrl come here. The camera gets its ready rule before the round
// does.
void InGameCoreCtrlV2::HandOver() {
  QuestTryShow = true;
  gameCtrlCamera->bReadyOK = true;
  gameCtrlCamera->ChangeRule(FSMRule::CameraReady_R);
  ReadyCtrl();
}

// Two ways in: a short one for the return from the aquarium, which leaves early, and the long one
// with the glide, the opening story, the lesson promises and the gift windows. The screen parts
// may be missing and are checked one by one.
Routine InGameCoreCtrlV2::MainFishingCtrl() {
  const Ref<UI_InGame> screen = UI_InGame::Instance();
  if (screen) screen->In();
  const Ref<ViewInner_CommTops> top = ViewInner_CommTops::Instance();
  if (top) top->In();
  const Ref<ViewInner_InGame> panel = screen ? screen->m_actionCtrl : nullptr;
  if (panel) panel->In();
  FSMManager& scene = *FSMManager::Instance;
  scene.gameReelUICtrl = GameReelUICtrl::Instance;
  const Ref<GameReelUICtrl> reel = scene.gameReelUICtrl;
  if (reel) {
    reel->canCast = true;
    reel->AOrBTeachHandCtrl();
    reel->ReelListenerCtrl();
  }

  // The flag is static and outlives the scene, so it is cleared at once; otherwise the next visit
  // would take the short way too.
  if (m_AquaOut_AnimClose) {
    m_AquaOut_AnimClose = false;
    if (GameCameraCtrl::IsClose()) Glide();
    scene.SceneFishingEquipRefresh();
    if (reel) reel->ReelShowNow();
    HandOver();
    PlayEnvirSound();
    if (panel) panel->PanelAlphaCtrl(true);
    if (top) top->PanelAlphaCtrl(true);
    co_await NextFrame();
    m_bLoadingEnd = true;
    PreStart::Instance->MainQuestRefreshCtrl(false);
    MainQuestSystem::MianQuestIsReadCtrl();
    co_return;
  }

  {
    // The lock lasts until the closing brace, over the glide and the story, and is released before
    // HandOver.
    const InputLock lock;
    if (panel) panel->EqpChallengeTipCtr();
    Glide();
    PlayEnvirSound();
    scene.SceneFishingEquipRefresh();
    PreStart::Instance->MainQuestRefreshCtrl(false);
    // As long as the tweens in Glide, so the round is not handed over while the camera still
    // moves.
    co_await Seconds(2.5F);
    if (m_opening) {  // what opens windows waits until they can be seen
      while (m_opening) co_await NextFrame();
      co_await Seconds(1);
    }
    EVT::TutEvent_GoScene();
    if (reel) reel->ReelAlphaCtrl(true);
  }
  HandOver();
  if (AutoRobotCtrl::Switch_ConFight && reel) reel->Once = false;
  m_bLoadingEnd = true;
  MainQuestSystem::MianQuestIsReadCtrl();
  if (ScenePlace::LastEnterStageIdx == 1) NamingLesson::KeepPromise();
  PreStart::Instance->FreeGiftRefreshInGame();
  // A stored value from 1 to 4 holds the map gift back, as does a due daily tutorial.
  const int guide = Preferences::Int("Index_GuideChange");
  if (!Tut_Switch::isDailyDue && (guide < 1 || guide > 4)) MapGiftCtrl();
  // Only who has lent gear has to wait for this answer before he casts.
  const bool hasLentGear = std::ranges::any_of(zq_UserInfo::UserData()->m_listProp,
                                               [](const Ptr<Equip>& item) { return !item->Trials.empty(); });
  if (!hasLentGear) co_return;
  zq_PropCommon::IsTrialExoiredFromNet([] { ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquip); }, false);
}

void InGameCoreCtrlV2::ReadyCtrl() { RoundCtrl::Running()->ChangeRule(FSMRule::GameReady_R); }

void InGameCoreCtrlV2::ActiveEquipment(bool bActive) {
  if (const Ref<GameLineCtrl>& line = FSMManager::Instance->gameLineCtrl) {
    line->RenderLine(bActive);
    line->RenderGuideLine(bActive);
  }
}

void InGameCoreCtrlV2::ChangeFishLine() {
  if (const Ref<GameLineCtrl>& line = FSMManager::Instance->gameLineCtrl) line->ChangeFishLine();
}

// --- A gift on the first visit

void InGameCoreCtrlV2::MapGiftCtrl() {
  // In a race the clock runs: it waits for the first visit without one.
  if (ScenePlace::LessSceneNum(1) && Race::Type == RaceType::Null && !ZqUtil::IsCurEquipTrail()) MapGiftShow();
}

void InGameCoreCtrlV2::MapGiftShow() {
  if (!ZqUtil::IsMapGiftOffered()) return;
  const Ptr<zq_RewardsData> gift = ZqUtil::MapGiftByMapIdx();
  // The entry may run much later, so it owns its copy of the gift pointer and checks again. Each
  // path has to release the queue: End_ChangeExecute when nothing is shown, EndsWith when the
  // window is.
  ViewQueue::Begin_Add(QueueType::MapGiftOpen, [gift] {
    // Meanwhile it may have been bought or be over, and the player may have gone.
    if (!UISceneManager::IsInGame() || !ZqUtil::IsMapGiftOffered()) return ViewQueue::End_ChangeExecute();
    ZqUtil::RewardEvtEnterName = "GetIntoFishScene";
    const Ref<ViewTiny_MapGift> window = SingleView<ViewTiny_MapGift>::Instance();
    window->Show(gift);
    ViewQueue::EndsWith(window);
  });
}

// --- The fish

void InGameCoreCtrlV2::TryFish(std::string_view fishId) {
  // Clearing comes before the checks, so a refused request also leaves no old fish behind.
  TryClearFish();
  if (!InGameInfoS::IsNormalModeNew()) return Debugger::LogError("非正常模式禁止出鱼");
  // For bosses the id is used as the name of the model.
  if (IsBossRound()) return TakeBossFish(fishId);
  // The id is copied into a string because loading may go on after the caller's text is gone.
  start(CreateFishing::Instance->LoadFish(std::string(fishId), FishShaderMode::normal,
                                          {this, [this](const Ref<Node>& fish) { TakeFish(fish); }}));
}

void InGameCoreCtrlV2::TakeFish(const Ref<Node>& fish) {
  // A failed load leaves m_goFish empty and the fish controller untouched.
  if (!fish) return;
  WearChallengeLook(*fish);
  m_goFish = fish;
  FSMManager::Instance->gameFishCtrl->Initialize();
}

void InGameCoreCtrlV2::TakeBossFish(std::string_view model) {
  const bool isWorldBoss = zq_ActHeroFishing::isWorldBoss;
  // The world boss already stands in the scene and is found by its tag, whatever the name says;
  // others are made from their name.
  m_goFish = isWorldBoss ? Node::FindTagged("Fish") : Resources::Make("ActFishModle/" + std::string(model));
  if (!m_goFish) return;
  if (const Ref<ActFishState> boss = m_goFish->Get<ActFishState>()) boss->enabled(true);
  if (model == "JiJuXie") {  // until it wakes
    // Only the drawing is switched off. The node stays active, so its components can go on
    // working.
    for (const Ref<Renderer>& part : m_goFish->AllBelow<Renderer>()) part->enabled(false);
  }
  FSMManager::Instance->gameActHeroFishCtrl->Initialize();
}

void InGameCoreCtrlV2::TryHideFish() {
  // m_goFish stays set, so TryClearFish can still give the fish back.
  if (m_goFish) ZqUtil::LayerToFish(m_goFish);
}

// Of the bosses, the scene's own stays, and the others come anew.
void InGameCoreCtrlV2::TryClearFish() {
  // The slot is emptied first, so a second call finds nothing and cannot return the same fish
  // twice. For the world boss only the reference is dropped.
  const Ref<Node> fish = std::exchange(m_goFish, nullptr);
  if (!fish || zq_ActHeroFishing::isWorldBoss) return;
  if (IsBossRound()) {
    Destroy(fish);
  } else {
    GameObjectPool::instance()->MyDestory(fish);
  }
}

// --- Sounds

void InGameCoreCtrlV2::PlayEnvirSound() { m_SoundObject->PlayEnvirSound(Sound_Type::Ingame_Enviro); }
void InGameCoreCtrlV2::StopEnvirSound() { m_SoundObject->StopEnvirSound(Sound_Type::Ingame_Enviro); }
void InGameCoreCtrlV2::PlayEffectSound(INGAME_EFFECT_SOUND eSound, float volume, bool isShort) {
  m_SoundObject->PlayEffectSound(eSound, volume, isShort);
}
void InGameCoreCtrlV2::StopEffectSound(INGAME_EFFECT_SOUND ies) {
  // Unlike the play calls this one checks m_SoundObject, so a stop is harmless when there is no
  // sound object; SafeStopAllEffectSound relies on it.
  if (m_SoundObject) m_SoundObject->StopEffectSound(ies);
}
void InGameCoreCtrlV2::PlayFightingSound() { m_SoundObject->PlayFightingSound(); }
void InGameCoreCtrlV2::StopFightingSound() { m_SoundObject->StopFightingSound(); }
void InGameCoreCtrlV2::PauseFightingSound() { m_SoundObject->PauseFightingSound(); }
void InGameCoreCtrlV2::SafeStopAllEffectSound() {
  // Counts through the ids below EFFECT_SOUND_MAX, so a new sound has to stand before that value
  // in the enum.
  for (int id = 0; id < +INGAME_EFFECT_SOUND::EFFECT_SOUND_MAX; ++id) {
    StopEffectSound(static_cast<INGAME_EFFECT_SOUND>(id));
  }
}
void InGameCoreCtrlV2::ChangeSoundVolume() { m_SoundObject->FollowSettings(); }

}  // namespace game
