// From the edge of the landing zone to the flash of the camera.
#include "boot/PreStart.h"
#include "core/util/zq_MathUtil.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "engine/time.h"
#include "events/competitive/Race.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fish/GameFishStateCtrl.h"
#include "fishing/fish/states/states.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/RoundCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/scene/ShakeCtrl.h"
#include "fishing/round/zq_FishDefData.h"
#include "net/transport/records/FishingRecords.h"
#include "player/zq_UserInfo.h"
#include "scene/CameraEffects.h"
#include "ui/window/UISceneManager.h"

namespace game {

using enum FSMRule;
using Fish = TargetFishing;

namespace {

const char* const kSwim = zq_FishAni::TryAnimName(zq_FISH_ANI_TYPE::Swim);
const char* const kStruggle = zq_FishAni::TryAnimName(zq_FISH_ANI_TYPE::Struggling);

void ShowDown() {
  HpBar(FISHINFO_STATE::Down);
  With(InGameUICtrlS::GetCtrl_Tension(), [](ISubCtrl_Tension& bar) { bar.SetInfoDownCtrl(true); });
  ShowPause(false);
}

void Report() {
  With(IViewInGame_Success::Current(), [](IViewInGame_Success& result) { result.FishingRaceAndNormalResultCtrl(); });
}

bool IsForTheShark() { return ShakeCtrl::isShakeShow() && Fish::CurFishData()->m_strID == "Fish_01_01_09"; }

Routine ShowShark(Ref<Node> fish) {
  // The node is taken by value, as this goes on after the caller has returned; a reference might
  // point to nothing after the wait.
  co_await Seconds(0.45F);
  With(ShakeCtrl::ShowShark(), [&fish](ShakeCtrl& shark) { shark.m_fish = fish; });
}

// The handbook keeps photos of the fish of the first nine places.
bool IsForHandbook() {
  constexpr int ordinary = 1, places = 9;
  constexpr std::size_t place = 5, digits = 2;
  if (UISceneManager::Instance->sceneType == InGameSceneType::EquipChallenge || Race::Type != RaceType::Null) {
    return false;
  }
  const Ptr<ResFishing>& reply = zq_UserInfo::m_latestFishRes;
  // The length is checked before the digits are cut out, as substr() throws when it starts beyond
  // the end. The ID comes from the server's reply, so without one there is no photo.
  if (Fish::CurFishData()->m_iTypeGroup != ordinary || !reply || reply->ID.size() < place + digits) return false;
  // The two digits from the sixth character on are the place: "Fish_01_01_09" gives 1 and counts,
  // "Fish_12_01_01" gives 12 and doesn't. Other characters there give no number and so no photo.
  const auto number = Text::ToInt(std::string_view(reply->ID).substr(place, digits));
  return number && *number <= places;
}

}  // namespace

// --- The fish gives up

void FishPreLandState::Change_Rule() {
  // Asked first, so a fish that has run off again goes back to the fight before any of the landing
  // is set up.
  if (ctrl->CheckVirtualZone()) return;
  if (Fish::FishState == DizzyCycle_R && Fish::m_fCurHP <= 0) ShowDown();
  ctrl->eAniType = zq_FISH_ANI_TYPE::Struggling;
  ctrl->AnimationFish_Play(kStruggle);
  // The struggle lasts as long as the player needs to reel, so the clip has to repeat.
  ctrl->AnimationFish_WrapMode(kStruggle, Wrap::Loop);
  zq_FishAni::PlayAnimatorClip(ctrl->animatorFish_New, zq_FishAnim::Fight2);
  // It faces the middle: from the left side it looks right.
  Fish::m_bMoveRight = ctrl->vFishPos.x < 0;
  ctrl->bAniStart = ctrl->bAniEnd = true;
  GameLineCtrl::Instance->ChangeRule(LineStraight_R);
  ctrl->ChangeRule(FishStru_R);
  With(InGameUICtrlS::GetCtrl_SomeEffect(), [](UI_InGame_SomeEffectCtrl& effects) { effects.Action_SkillLose(); });
}

void FishStruState::Change_Rule() {
  if (ctrl->CheckVirtualZone()) return;
  // Three zones meet here. With marks of 15 and 8, a distance of 20 sends it back to the fight, 10
  // lets it struggle on, and 7 ends the struggle.
  if (Fish::m_fVirDist >= zq_FishDefData::fFishLandingDist) {
    ctrl->UpdateStrugglingMovement();
    const Vec3 shaken{GameCameraCtrl::Instance->tmThis->localPosition().x, 0, 0};  // with the player
    const Vec3 tip = GameRodCtrl::Instance->GetGuideToEnd()->position() - shaken;
    // It looks at the rod's tip, as if drawn by the line. The camera's sideways shift is taken off
    // first, or the fish would sway with it.
    ctrl->TurnTo(Math::LookRotation(tip - ctrl->vFishPos));
    return LineFollows();
  }
  ctrl->StopAnimation();
  HpBar(FISHINFO_STATE::Out);
  // The round's rule is changed, not the fish's, so the fish stays in this state until it is told
  // to land.
  RoundCtrl::Running()->ChangeRule(GameLanding_R);
  Ask(GameFishStateCtrl::Instance, FishNull_R);
  WithScene([](InGameCoreCtrlV2& core) { core.SafeStopEffectSound(INGAME_EFFECT_SOUND::Reeling); });
}

// --- It is lifted out

void FishLandingState::Entering() {
  With(GameCameraCtrl::Instance, [](GameCameraCtrl& camera) {
    camera.RestoreFieldOfView();
    camera.ResetWobbleValue();
  });
  const Vec3 caughtAt = ctrl->tmFish->position();
  ctrl->SetLandingFishScale();
  // The lag keeps the model where it gave up although its path starts at vPosOffsetA: caught at z
  // 12 with the start at 3 it is 9, and 3 + 9 draws it at 12 again. In fast mode it begins at the
  // start of the path.
  ctrl->vBehind = ViewInner_InGame::FishingFastMode ? Vec3(0) : caughtAt - ctrl->vPosOffsetA;
  ctrl->tmFish->position(ctrl->vPosOffsetA + ctrl->vBehind);
  Fish::m_fHookTotalTime = static_cast<float>(Time::game()) - Fish::m_fHookBeginTime;
  ctrl->bAniStart = ctrl->bAniEnd = false;
  // Time and clip start at full speed and fade in Lift(); fLiftTimeSpeed is the rate at which time
  // does.
  ctrl->fTimeScale = zq_FishDefData::fLiftTimeSpeed = ctrl->fLiftCurrAniSpeed = 1;
  ctrl->fAccumTime = ctrl->fAccumRotTime = 0;
  ctrl->eAniType = zq_FISH_ANI_TYPE::Struggling;
  ctrl->AnimationFish_WrapMode(kSwim, Wrap::Loop);
  ctrl->AnimationFish_WrapMode(kStruggle, Wrap::Loop);
  ctrl->AnimationFish_CrossFade(kStruggle);
  // The lure is hidden below, so the line has to end at the fish's mouth from here on.
  GameLineCtrl::Instance->SetEndPoint(ctrl->tmLureDummy);
  GameLineCtrl::Instance->ChangeRule(LineLanding_R);
  GameLureCtrl::Instance->RenderEnable(false);
  ctrl->fBeginLiftingTime = static_cast<float>(Time::real());
  ctrl->ChangeRule(FishLifting_R);
}

void FishLiftingState::Entering() {
  // The answer is kept for the whole lift, so the catch is reported on one way: here for an
  // ordinary fish, by the shark when it takes over, or at the end if the shark didn't come.
  isForShark = IsForTheShark();
  isTaken = false;
  if (isForShark) {
    PreStart::GoCoroutine(ShowShark(ctrl->tmFish));
  } else {
    Report();
  }
  GameLineCtrl::Instance->PlaySuccessTX();
  WithEffects([this](ParticleEffManagerS& effects) {
    const Vec3 place = ctrl->tmFish->position();
    effects.TryShowEffect(ParticleEffType::Jump, {place.x, 0, place.z});
  });
}

// In ever slower motion, so that game time alone would never end it.
void FishLiftingState::Change_Rule() {
  if (isTaken) return;
  constexpr float longest = 5;
  ctrl->fAccumTime += Time::delta();
  // fAccumTime is slowed game time, the other limit is real time. At a tenth of the speed five
  // real seconds add just 0.5 to the first, so the second ends the lift.
  if (ctrl->fAccumTime <= ctrl->fLiftTime && Time::real() - ctrl->fBeginLiftingTime <= longest) return Lift();
  ctrl->SetAniSpeed(1);
  Time::scale(1);
  // Wanting the shark isn't enough, it must exist by now. Once taken, the return at the top keeps
  // this from running again.
  isTaken = isForShark && ShakeCtrl::obj;
  if (isTaken) {  // the shark reports the catch and ends the round
    PreStart::GoCoroutine(ShakeCtrl::ShakeFishingResult());
    return;
  }
  // Entering() left the report to the shark; without it the result would lack the catch.
  if (isForShark) Report();
  With(InGameUICtrlS::GetCtrl_SomeEffect(),
       [](UI_InGame_SomeEffectCtrl& effects) { effects.Action_E_TwinkleWhiteScreen(); });
  ctrl->ChangeRule(FishWhiteOut_R);
  With(GameCameraCtrl::Instance->imageEffectBlurBox, [](ImageEff_BoxBlur& blur) {
    blur.enabled(true);
    blur.BlurSize = 0.2F;
  });
}

void FishLiftingState::Lift() const {
  // Read once, before the scale changes, so that all parts of this frame's lift use the same step.
  const float seconds = Time::delta();
  const auto fade = [seconds](float& value, float speed) {
    value = zq_MathUtil::FloatNearTo(value, 0, speed, seconds);
  };
  fade(ctrl->fTimeScale, zq_FishDefData::fLiftTimeSpeed);
  Time::scale(ctrl->fTimeScale);
  if (ctrl->tmFish) {
    constexpr float dash = 12;  // from where it gave up to the boat
    // The lag is taken off to find the point on the path, which moves at its own speed. With the
    // model at z 12 and a lag of 9 that is 3. Then the lag shrinks by itself and is added again;
    // moving the sum would mix the two speeds.
    Vec3 place = ctrl->tmFish->position() - ctrl->vBehind;
    place = zq_MathUtil::VectorNearTo(place, ctrl->vLiftingTarget, ctrl->fLiftSpeed, seconds);
    ctrl->vBehind = zq_MathUtil::VectorNearTo(ctrl->vBehind, Vec3(0), dash, seconds);
    ctrl->tmFish->position(place + ctrl->vBehind + Vec3(0, 0, seconds * ctrl->fLiftAddZ));
  }
  fade(ctrl->fLiftCurrAniSpeed, ctrl->fLiftAniSpeed);
  ctrl->SetAniSpeed(ctrl->fLiftCurrAniSpeed);
  TryPhoto();
}

void FishLiftingState::TryPhoto() const {
  if (Fish::m_bCameraShootOnce || ctrl->fAccumTime <= ctrl->fCameraShootTime || !zq_GameData::CanOpenFun("book"))
    return;
  // Set even when the fish isn't for the handbook, so the question is settled once and not asked
  // again in each frame.
  Fish::m_bCameraShootOnce = true;
  if (IsForHandbook()) GameCameraCtrl::Instance->ScreenShotCtrl();
}

void FishLiftingState::Leaving() {
  // The lift may be left before it has come to its end, and the game would otherwise stay in slow
  // motion.
  Time::scale(1);
  GameLineCtrl::Instance->HideSuccessTX();
}

void FishWhiteOutState::Entering() {
  seconds = 0;
  // Place and size change at the start of the flash, which covers the jump.
  ctrl->SetFishLandingPosAndScale();
}

// The end of the flash asks for the next state, or the window with the photo does. Without either it comes by itself.
void FishWhiteOutState::Change_Rule() {
  constexpr float longest = 3;
  seconds += Time::unscaledDelta();
  // The count runs in unscaled time and goes on behind the photo's window. If that closes after
  // the three seconds, the next call moves on at once; before them the rest is still waited for.
  if (seconds > longest && !UI_ViewPool::IsLifeOn("ViewTiny_FishPhotoLanding", true)) ctrl->ChangeRule(FishHanging_R);
}

}  // namespace game
