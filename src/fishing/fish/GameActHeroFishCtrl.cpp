/*
 * Readies an event's boss for the fight and then runs what happens around it. Initialize starts
 * _init, which waits for the behaviour to register, finds the mouth, fills the shared
 * TargetFishing values and only then sets isKnown. From then on Tick fades the flash of a hit and
 * splashes where the mouth crosses the surface, while LateTick turns the player after the camera.
 * The splashes and the turning belong to the challenge and are left out for the world boss.
 */
#include "fishing/fish/GameActHeroFishCtrl.h"

#include <algorithm>
#include <cmath>

#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/time.h"
#include "engine/world.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fish/boss/ActFishState.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/round/SceneEnvCon.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/zq_FishDefData.h"
#include "player/zq_UserInfo.h"
#include "scene/CameraEffects.h"
#include "tutorial/Tut_Switch.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(GameActHeroFishCtrl, CtrlManager)

using Fish = TargetFishing;
using Values = zq_FishDefData;

namespace {

bool IsChallenge() { return zq_ActHeroFishing::isActHero && !zq_ActHeroFishing::isWorldBoss; }

}  // namespace

// --- A new boss

void GameActHeroFishCtrl::Initialize() {
  tmFish = FSMManager::GetGameCoreCtrl()->m_goFish;
  isKnown = false;
  // A routine that still runs for an earlier boss must not fill the values beside the new one.
  Stop("_init");
  start(_init(), "_init");
}

// Its behaviour registers itself in the meantime.
Routine GameActHeroFishCtrl::_init() {
  const Vec3 lure = GameLureCtrl::Instance->node()->position();
  // Below the lure, at the scene's default depth. GetLureDummyPosition falls back on this spot
  // while there is no mouth.
  vFishPos = {lure.x, SceneEnvCon::vFishDefaultPos.y, lure.z};
  co_await NextFrame();
  tmLureDummy = tmFish->FindDeep("yachi01");
  if (!tmLureDummy) tmLureDummy = tmFish->FindDeep("Dummy_mouth");
  if (!tmLureDummy) {
    Log::Error("The boss " + tmFish->name() + " has no mouth for the line");
    // The line needs something to hold on to, so the boss itself stands in for the mouth.
    tmLureDummy = tmFish;
  }
  tmLureDummy->tag("LureDummy");
  const std::string name = m_ActFishState ? m_ActFishState->Name : "";
  const bool isDragon = name == "HaiLong", isCrab = name == "JiJuXie";
  // Only these two bosses have a neck and a tail looked up. For others both are null, and users
  // have to check, as SplashAtMouth does.
  tmNeck = isDragon ? tmFish->FindDeep("bone_18") : isCrab ? tmFish->FindDeep("d01") : nullptr;
  tmTail = isDragon ? tmFish->FindDeep("bone_05") : isCrab ? tmFish->FindDeep("d02") : nullptr;
  co_await NextFrame();
  SetFightingFishInfo();
  // Set last, so that whoever sees it finds the mouth and the fight values in place.
  isKnown = true;
}

namespace {

// The world boss has what all players have left of it, and never nothing.
void SetHitPoints() {
  constexpr std::int64_t shown = 240;  // of one hit point
  const Ptr<WorldBossActivity>& event = WorldBossActivity::CurrActivity;
  if (zq_ActHeroFishing::isWorldBoss && event) {
    // With 1,200,000 left the boss has 5000 hit points here. With 100 left the division gives less
    // than one, and the lower bound makes it 1, so it does not enter the fight dead.
    Fish::m_fCurHP = std::max(static_cast<double>(event->HPBoss / shown), 1.0);
    Fish::m_fHP = std::max(static_cast<double>(event->BossTotalHP / shown), 1.0);
  } else {
    Fish::m_fHP = Fish::m_fCurHP = Fish::m_fFishLenRelateHP;
  }
}

void SetStrength() {
  constexpr double pi = 3.141593;
  const double share = Fish::m_fCurHP / (zq_ActHeroFishing::isWorldBoss ? 5000 : 1) / Values::fMaxHP;
  // A quarter of a sine wave: full power at a share of 1, about 0.71 of it at a half. Beyond 1 the
  // power would fall again, down to nothing at 2.
  Fish::m_fPower = Values::fMaxPower * std::sin(static_cast<float>(share * pi * 0.5));
  const float flight = static_cast<float>(Fish::m_fCurHP - Values::fMinHP) / Values::fMaxHP;
  // A flight of 0.1 gives a distance of 118 and below a speed of 29, before the limits are
  // applied.
  Fish::m_fRunAwayDist = Math::Clamp(flight * 980 + 20, Values::fRunAwayMinDist, Values::fRunAwayMaxDist);
  // The distance mirrored within its limits: with limits of 20 and 120, a distance of 50 leaves
  // 90. A stronger boss thus has less left.
  Fish::m_fLeftRunAwayDist = Values::fRunAwayMaxDist - (Fish::m_fRunAwayDist - Values::fRunAwayMinDist);
  Fish::m_fRunAwaySpeed = Math::Clamp(flight * 190 + 10, Values::fRunAwayMinSpeed, Values::fRunAwayMaxSpeed);
}

// It leaps by itself, so the round waits for no opening jump.
void SetJumps(const zq_FishData& fish) {
  Fish::m_bAllowFishJump = fish.m_iLandingType == 1;
  Fish::m_fJumpPercent = fish.m_fJumpPercent;
  Fish::m_bJump = Fish::m_bPump = Fish::m_bBeginJump = Fish::m_bBossBeginJump = false;
  Fish::m_nJumpOddsUp = Tut_Switch::sm_bTutorialDrag ? 100 : fish.m_iZoomInJumpChanceUp;
  Fish::m_fMinJumpTime = fish.m_fMinJumpTime;
  Fish::m_fMaxJumpTime = fish.m_fMaxJumpTime;
  Fish::m_nJumpOdds = static_cast<float>(fish.m_iZoomInJumpChance);
  Fish::m_fHookTotalTime = 0;
}

}  // namespace

void GameActHeroFishCtrl::SetFightingFishInfo() {
  isShowReelCast = false;
  Fish::m_fCurrPersionHP = Fish::m_fPersionHP = 100;
  Fish::IsCriticalStrike = false;
  const zq_FishData& fish = *Fish::CurFishData();
  if (tmFish) Fish::m_fAfterJumpScale = 3;
  // Has to come before SetStrength, which works out power, distance and speed from the present hit
  // points.
  SetHitPoints();
  SetStrength();
  Fish::m_fEnergy = static_cast<float>(fish.m_fStamina);
  SetJumps(fish);
  Fish::m_bBoss = fish.m_strID == zq_GameData::GetGPlaceBossID(zq_AllPlaceSubData::GetPlaceName());
  Fish::m_bBig = Fish::m_nFishGrade > 2;
  Fish::m_bSpecial = fish.m_iRareRate > 3;
  Fish::m_bSpecialCamera = Fish::m_bSpecial || Fish::m_bBig;
  Fish::m_bNew = zq_UserInfo::Instance().IsNewFish(fish.m_strID);
  Fish::m_bMoveRight = false;
}

void GameActHeroFishCtrl::SetRunAwayCurrDist() { Fish::m_fCurRunAwayDist = Fish::m_fRunAwayDist + Fish::m_fVirDist; }

Vec3 GameActHeroFishCtrl::GetLureDummyPosition() const { return tmLureDummy ? tmLureDummy->position() : vFishPos; }

// --- The player is hit

void GameActHeroFishCtrl::BossAttackPersion_HP(float dmg) {
  if (m_CarmeraEffect) m_CarmeraEffect->colorRange = 0.68F;
  Fish::m_fCurrPersionHP -= dmg;
  With(InGameUICtrlS::GetCtrl_HP(), [](SubCtrl_HpSDamage& bar) { bar.PersionHPValueTo(); });
  const Ref<GameCameraCtrl>& camera = GameCameraCtrl::Instance;
  // The camera's flag is set by the first hit. Until it is cleared, further hits still cost health
  // and light the flash, but the screen and the sound do not start again.
  if (!camera || std::exchange(camera->isCameraMove, true)) return;
  With(SingleView<UI_InGame>::Living(), [](UI_InGame& screen) { screen.PlayerBeat(); });
  Play(INGAME_EFFECT_SOUND::Y_PlayerBeat);
}

void GameActHeroFishCtrl::GoFailView() { ViewInGame_FailV2::ActHeroShit(); }

// --- The water around it

void GameActHeroFishCtrl::ShowWater(WaterFx effect, bool shown) {
  // The list needs an entry for each WaterFx in the order of the enum; at() throws when one is
  // missing.
  waterFxFoll.at(static_cast<std::size_t>(+effect))->active(shown);
}

void GameActHeroFishCtrl::ShowWater(WaterFx effect, Vec3 place) {
  const Ref<Node>& water = waterFxFoll.at(static_cast<std::size_t>(+effect));
  water->position(place);
  // Switched off first, because an effect that is still shown would not begin anew by being
  // switched on. The two splashes also get their second from the start again.
  water->active(false);
  water->active(true);
  if (effect == WaterFx::ComesUp) waterTime = 0;
  if (effect == WaterFx::GoesUnder) waterTime1 = 0;
}

void GameActHeroFishCtrl::Tick() {
  FadeFlash();
  // The surface lies at height 0. This is settled before SplashAtMouth, which compares it with the
  // last known side.
  if (tmLureDummy) inTop = tmLureDummy->position().y >= 0;
  if (IsChallenge()) SplashAtMouth();
}

void GameActHeroFishCtrl::FadeFlash() {
  if (!m_CarmeraEffect) return;
  float& flash = m_CarmeraEffect->colorRange;
  // At 60 frames a second a flash of 0.68 falls to about 0.669 in the first frame and passes 0.05
  // after some 2.6 seconds. The steps shrink with the value and would not reach zero by
  // themselves, hence the cut.
  flash = std::abs(flash) < 0.05F ? 0 : Math::Lerp(flash, 0, Time::delta());
}

void GameActHeroFishCtrl::SplashAtMouth() {
  constexpr float shown = 1;
  // Only a crossing starts a splash, not each frame above or below. It is put at height 0, on the
  // surface and not at the mouth.
  if (inTop != curInTop) {
    curInTop = inTop;
    const Vec3 mouth = tmLureDummy->position();
    ShowWater(inTop ? WaterFx::ComesUp : WaterFx::GoesUnder, Vec3(mouth.x, 0, mouth.z));
  }
  waterTime += Time::delta();
  waterTime1 += Time::delta();
  if (waterTime > shown) ShowWater(WaterFx::ComesUp, false);
  if (waterTime1 > shown) ShowWater(WaterFx::GoesUnder, false);
  const Ref<Node>& trail = waterFxFoll.at(static_cast<std::size_t>(+WaterFx::Trail));
  trail->active(tmLureDummy && inTop);
  if (inTop) trail->position(tmTail ? tmTail->position() : Vec3(0));
}

// --- The player turns after it, and his rod with him

void GameActHeroFishCtrl::LateTick() {
  const Ref<GameCameraCtrl>& camera = GameCameraCtrl::Instance;
  const Ref<InGameCoreCtrlV2> core = FSMManager::GetGameCoreCtrl();
  const Ref<GameLureCtrl>& lure = GameLureCtrl::Instance;
  if (!IsChallenge() || !core || !camera || !lure || camera->isBossDead) return;
  // Only the turn about the upright axis is taken over, so the player does not tilt when the
  // camera looks up or down.
  const Quat turn = Math::FromEuler({0, camera->tmThis->euler().y, 0});
  const Vec3 eye{SceneEnvCon::vMainCamFightPos.x, 0, SceneEnvCon::vMainCamFightPos.z};
  // Kept before the parent moves, since the lure may be carried along with it. A fixed lure is put
  // back below; a free one is left to its body.
  const Vec3 place = lure->node()->position();
  core->m_tmParentForInGame->rotation(turn);
  // Makes the parent turn about the eye and not about its own origin. With the eye at (0, 0, 2)
  // and a half turn, the parent goes to (0, 0, 4), and the eye is still at (0, 0, 2).
  core->m_tmParentForInGame->position(eye - turn * eye);
  if (lure->Get<Body>()->fixed) lure->node()->position(place);  // in the water or at the boss's mouth
}

// --- For whoever wants to move it by hand

void GameActHeroFishCtrl::RestoreMoveSpeed() {
  const zq_FishData& fish = *Fish::CurFishData();
  fMoveSpeed = Random::Range(fish.m_fMoveSpeedMin, fish.m_fMoveSpeedMax);
  fTargetSpeed = Random::Range(fish.m_fCenterSpeedMin, fish.m_fCenterSpeedMax);
}

void GameActHeroFishCtrl::FishPosCtrl() {
  if (tmFish) tmFish->position(vFishPos);
}

Quat GameActHeroFishCtrl::GetLookAtEuler(bool isFront) const {
  const Vec3 way = vFishPos - GameCameraCtrl::Instance->tmThis->position();
  // The way leads from the camera to the boss, so true lets it look away from the camera and false
  // towards it.
  return Math::LookRotation(isFront ? way : -way);
}

void GameActHeroFishCtrl::SetDefaultFishPos() {
  vFishPos = {0, -2, 18};
  FishPosCtrl();
  if (tmFish) tmFish->localEuler({0, 180, 0});
}

}  // namespace game
