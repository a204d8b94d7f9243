/*
 * Drives the panel that follows the fish and shows its hit points, its state and the damage dealt,
 * or the boss bars and the player's own pips in a boss fight. In resets and places the panel, Tick
 * moves it and eases the bars on each frame, and Out hides it, after a pause if the defeat has
 * something to show. The value and the drawing are separate: HPValueTo works out the share of hit
 * points left, and Recore_HpUpdate draws it. Damage gathers in FightingProcData until UpdateDamage
 * finds the interval over and JudgeDamage turns it into a floating number.
 */
#include "fishing/fight/SubCtrl_HpSDamage.h"

#include <cmath>

#include "boot/PreStart.h"
#include "engine/camera.h"
#include "engine/resources.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/FightingProcData.h"
#include "fishing/fight/Sub_DamageFloat.h"
#include "fishing/fight/Sub_PosPoin.h"
#include "fishing/fight/clips.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "fishing/round/zq_FishDefData.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/FightLesson.h"
#include "tutorial/Tut_Switch.h"
#include "ui/animator/FlipBooks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/FitMode.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(SubCtrl_HpSDamage, Component)

namespace {

using Fish = TargetFishing;
using Layers = std::vector<Ref<Sprite>>;

// The fill of the ring at full hit points; at half of them it is 0.3.
constexpr float kWholeRing = 0.6F;
constexpr double kPointsShown = 240;  // for each hit point
constexpr Color kGreen{0, 1, 0, 1}, kYellow{1, 0.922F, 0.016F, 1}, kRed{1, 0, 0, 1};
constexpr Vec3 kParked{0, 0, 9999};

// The fish's sign in each cycle: the flip-book of its icon, and the pictures of its state.
struct FishSign {
  const char *prefix, *state;
};
// An unlisted cycle has no prefix, so the icon keeps its last flip-book while the state pictures
// turn grey.
FishSign SignOf(FSMRule cycle) {
  switch (cycle) {
    case FSMRule::Fighting1StepCycle_R:
      return {"greenfish_", "FishGreenState"};
    case FSMRule::Fighting2StepCycle_R:
      return {"yellowfish_", "FishYellowState"};
    case FSMRule::DizzyCycle_R:
    case FSMRule::StunCycle_R:
      return {"grayfish_", "FishGrayState"};
    case FSMRule::Fighting3StepCycle_R:
    case FSMRule::JerkingFail1Cycle_R:
    case FSMRule::JerkingFail2Cycle_R:
    case FSMRule::RunAwayCycle_R:
      return {"redfish_", "FishRedState"};
    case FSMRule::DirectionalJumpCycle_R:
      return {"purplefish_", "FishPurpleState"};
    default:
      return {nullptr, "FishGrayState"};
  }
}

// Takes only the first two layers; the third, which trails behind, keeps its own colour.
void Colour(const Layers& layers, Color color) {
  for (std::size_t i = 0; i < 2; ++i) layers.at(i)->color(color);
}

// Layer 0 holds the true value and the others chase it. At 60 frames a second layer 1 closes a
// third of the gap in each frame and layer 2 about a twenty-fourth, so a hit leaves a strip that
// shrinks slowly.
void FollowValue(const Layers& layers) {
  const auto follow = [&](std::size_t layer, float speed) {
    layers.at(layer)->fill(Math::Lerp(layers[layer]->fill(), layers[0]->fill(), Time::delta() * speed));
  };
  follow(1, 20);
  follow(2, 2.5F);
}

void CloseSkillEffects() {
  if (const auto effects = InGameUICtrlS::GetCtrl_SomeEffect()) effects->Action_SkillLose();
}

// The second test relies on the lesson's drag states standing together in FSMRule; a state put
// between these two counts as fighting.
bool IsFighting(FSMRule round) {
  return round == FSMRule::GameFighting_R || (round >= FSMRule::TutDragPause_R && round <= FSMRule::TutDragPreLand_R);
}

// A pip that has just been lost swells and pales, then stays behind in grey.
void LosePip(const Ref<Sprite>& pip) {
  // The fade and the growth run side by side for the same time, so the picture changes to grey
  // just when the pip is invisible. It then shrinks as it fades in again.
  constexpr float time = 0.8F;
  Sequence().Append(Tween::Alpha(pip, 0, time)).Append(Tween::Alpha(pip, 1, time));
  Tween::Scale(pip->node(), 3, time).OnEnd({pip, [pip] {
                                              Tween::Scale(pip->node(), 1, time);
                                              pip->sprite = "Boat_HPGray";
                                              pip->color(White);
                                            }});
}

// Ends on white whatever the colour was before. A null widget is let through, since the caller
// passes the result of a lookup.
void Flash(const Ref<Widget>& widget, Color color) {
  if (!widget) return;
  Sequence().Append(Tween::Colored(widget, color, 0.2F)).Append(Tween::Colored(widget, White, 0.2F));
}

}  // namespace

// The screen scale must be set first, because the factor 0.8 is applied to whatever it leaves.
void SubCtrl_HpSDamage::Created() {
  SprhpLigntCtrl(false);
  ZqUtil::SetScreenScale(m_shakeTran);
  m_shakeTran->localScale(m_shakeTran->localScale() * 0.8F);
  if (FitMode::m_fPhoneType) goActMainHp->localPosition({-10.1F, -50, 0});
}

// Fills the trailing layers too, so that none of them has to catch up from the last fight.
void SubCtrl_HpSDamage::OnShown() {
  for (const Ref<Sprite>& layer : m_sprHpHpHp) layer->fill(kWholeRing);
  for (const Ref<Sprite>& pip : listBoatHP) pip->alpha(1);
}

// --- In and out

void SubCtrl_HpSDamage::SetFishingInfoState(FISHINFO_STATE state) {
  // Init runs before the state is stored. In lasts only until the next Tick, which turns it into
  // Nil.
  if (state == FISHINFO_STATE::In) Init();
  m_eFishInfoState = state;
}

// Resets the damage timer to an interval of half a second. Setting the known cycle to FishNull_R
// makes UpdateFishState redraw the sign as soon as the fish is in another one. Without a camera
// the panel does not follow the fish.
void SubCtrl_HpSDamage::Init() {
  enabled(false);
  m_3dCamera = GameCameraCtrl::Instance ? GameCameraCtrl::Instance->MainCamera : nullptr;
  m_iDamageTime = 0;
  RateDmg = RateDmgOriginal = 0;
  m_iRateDmgTime = m_iRateDmgTimeOriginal = 0.5F;
  _eCurrState = FSMRule::FishNull_R;
  enabled(true);

  boatBan->enabled(false);
  boat->color(White);
  boat->sprite = "5";
  fxEffect->active(false);
}

// Also undoes by itself what TypeDefeat_Out changes, because stopping that routine in its pause
// skips the clean-up at its end.
void SubCtrl_HpSDamage::In() {
  // Otherwise a routine still waiting from the last defeat would park the panel in the middle of
  // this fight.
  m_leaving.Stop();
  m_goLineDefeat->active(false);
  enabled(true);
  node()->localPosition(Vec3(0));
  // A share of 1 goes the whole way at once, so the panel does not glide in from the centre.
  // Against a boss the call returns early and the panel stays at the centre.
  UpdateFishPoint_RunAway(1);
  node()->localScale(1);
  tmFishState->active(true);
  tmFishState->localScale(1);
  isMoveRight = false;
  Colour(m_sprHpHpHp, kGreen);
  CloseSkillEffects();
  if (Sub_DamageFloat::Instance) Sub_DamageFloat::Instance->RiseBelow(false);  // until a lesson needs the room

  const bool isBoss = zq_ActHeroFishing::isActHero;
  goMainHP->active(!isBoss);
  goMainState->active(!isBoss);
  sprMainPoint->enabled(!isBoss);
  goActMainHp->active(isBoss);
  if (m_sprFishStateAnim_Tension) m_sprFishStateAnim_Tension->node()->active(!isBoss);
  if (m_tension && zq_UserInfo::UserData()->m_nCatchCnt > 1) m_tension->active(true);
  if (zq_UserInfo::UserData()->CatchCnt_EqualCtrl(1) && !GoUtilS::IsSkipTut()) ShowLesson();
  if (isBoss) {
    HPValueTo();
    // HPValueTo has to come first. Filling all layers alike lets the boss bar start without a
    // trail.
    for (const Ref<Sprite>& layer : sprActHeroHP) layer->fill(static_cast<float>(m_hpValue));
    PersionHPValueTo();
  }
  if (const auto fight = InGameUICtrlS::InGameFighting()) {
    // A fade still running would overwrite the alpha set next.
    Tween::KillAll(fight->panel_HP);
    fight->panel_HP->alpha(0);  // where the fish is shows in the next frame
    fight->HPPanelCtrl(false, 0.5F);
    fight->TensionPanelCtrl(false, 0.5F);
    fight->Damage->node()->active(zq_ActHeroFishing::isWorldBoss);
  }
}

// Builds the lesson at most once while m_lesson is held, and does nothing if its prefab is absent.
// The two line numbers hidden here come back in Out.
void SubCtrl_HpSDamage::ShowLesson() {
  constexpr const char* path = "View/NewTut/NewTut_Hp";
  if (m_lesson || !Resources::Exists(path)) return;
  m_lineNum->active(false);
  m_lineMaxNum->active(false);
  Tut_Switch::sm_bTutHP = true;
  const bool isBeside = zq_UserInfo::BoolAOrBTeach();
  m_lesson = Resources::Make(path, isBeside ? goMainState : InGameUICtrlS::InGameFighting()->panel_HP->node());
  m_lesson->active(true);
  m_lesson->localScale(1.2F);
  m_lesson->localPosition({0, isBeside ? 126 : 0, 0});
  m_subPosPointer->tran_TipContent = m_lesson->Get<FightLesson>()->text->node()->parent();
}

void SubCtrl_HpSDamage::Nooperation(std::string_view) {
  GameReelUICtrl& reel = *GameReelUICtrl::Instance;
  reel.HandPos->enabled(true);
  reel.m_goLineWidget->active(true);
  reel.m_hintTextBg->active(false);
  reel.m_lblLineDesc->node()->active(false);
  reel.m_ready->node()->active(false);
}

// In fast mode the panel is parked at once; otherwise a routine decides how long it stays.
void SubCtrl_HpSDamage::Out() {
  if (!zq_ActHeroFishing::isActHero) {
    m_lineNum->active(true);
    m_lineMaxNum->active(true);
  }
  SprhpLigntCtrl(false);
  m_colliderHint->active(false);
  if (ViewInner_InGame::FishingFastMode) {
    Park();
    CloseSkillEffects();
  } else {
    m_leaving.Stop();
    // Run through PreStart rather than by this component, which is disabled a few lines below
    // while the routine may still be waiting.
    m_leaving = PreStart::GoCoroutine(TypeDefeat_Out());
    // One last update by hand, since the frames stop once the component is disabled.
    Tick();
  }
  enabled(false);
}

// Only two defeats hold the panel back: a line run out shows its message for 1.5 seconds, and a
// boss fight lost on hit points leaves the panel for one second. With m_bAllowFishJump off the
// reason counts as None, and the panel is parked without a pause.
Routine SubCtrl_HpSDamage::TypeDefeat_Out() {
  CloseSkillEffects();
  const Fish::LineBreak why = Fish::m_bAllowFishJump ? Fish::m_lastLineBreakWhy : Fish::LineBreak::None;
  if (why == Fish::LineBreak::BeyondLineLen) {
    node()->localScale(1);
    node()->localPosition({0, 124, 0});
    node()->localEuler(Vec3(0));
    tmFishState->active(false);
    m_goLineDefeat->active(true);
    With(InGameUICtrlS::InGameFighting(), [](ViewTiny_InGameFighting& bars) { bars.HPPanelCtrl(false, 1); });
    co_await Seconds(1.5F);
  } else if (why == Fish::LineBreak::ActHeroHPZero) {
    co_await Seconds(1);
  }
  Park();
  m_goLineDefeat->active(false);
  tmFishState->active(true);
}

void SubCtrl_HpSDamage::Park() {
  node()->localPosition(kParked);
  node()->localScale(1);
}

// Shrinks the panel by 5 a second, so from full size it takes 0.2 seconds. The state becomes Out
// one frame after the scale has reached 0; depth is left as it is.
void SubCtrl_HpSDamage::UpdateInfo_Down() {
  Vec3 scale = node()->localScale();
  if (scale.x > 0) {
    scale.x = std::max(scale.x - Time::delta() * 5, 0.0F);
  } else {
    scale.x = 0;
    m_eFishInfoState = FISHINFO_STATE::Out;
  }
  node()->localScale({scale.x, scale.x, scale.z});
}

// --- Each frame

void SubCtrl_HpSDamage::Tick() {
  if (Fish::m_fCurHP == 0) Recore_HpUpdate();
  FollowValue(m_sprHpHpHp);
  if (m_eFishInfoState == FISHINFO_STATE::Down) {
    UpdateInfo_Down();
  } else if (m_eFishInfoState == FISHINFO_STATE::In) {
    m_eFishInfoState = FISHINFO_STATE::Nil;
  }
  // A boss has no panel that follows it, so the sign, the direction and the pointer are skipped.
  if (zq_ActHeroFishing::isActHero) return MainActHeroCtrl();
  UpdateMain();
  FishStateDirCtrl();
  m_subPosPointer->PointerUpdate();
}

// Outside the fighting states the panel stands still and the damage timer does not run.
void SubCtrl_HpSDamage::UpdateMain() {
  if (m_eFishInfoState == FISHINFO_STATE::Out) return;
  if (!GameMainCtrl::Instance || !IsFighting(GameMainCtrl::Instance->GetCtrl_R())) return;
  UpdateFishState();
  constexpr float speed = 12;
  // At 60 frames a second the share is 0.2, a fifth of the remaining way.
  UpdateFishPoint_RunAway(speed * Time::delta());
  UpdateDamage();
}

// Touches the sprites only when the cycle has changed. The icon on the tension bar may be missing.
void SubCtrl_HpSDamage::UpdateFishState() {
  if (Fish::FishState == _eCurrState) return;
  _eCurrState = Fish::FishState;
  const FishSign sign = SignOf(_eCurrState);
  for (const Ref<FlipBook>& icon : {m_sprFishStateAnim, m_sprFishStateAnim_Tension}) {
    if (icon && sign.prefix) icon->prefix = sign.prefix;
  }
  for (const Ref<Sprite>& sprite : m_arrSprStateChange) sprite->sprite = sign.state;
}

// It glides, because a leaping fish and the point where the line meets the water lie apart.
void SubCtrl_HpSDamage::UpdateFishPoint_RunAway(float share) {
  if (zq_ActHeroFishing::isActHero || !UISceneManager::IsInGame() || !m_3dCamera) return;
  // Near enough or in the air, the fish itself is followed; otherwise the point where the line
  // meets the water. A zero point counts as no such point, and the fish is followed again.
  const bool isSeen = Fish::m_fVirDist <= zq_FishDefData::fFishDizzyDist || Fish::m_bJump;
  const Vec3 line = GameLineCtrl::Instance->GetIntersectPt();
  const Vec3 followed = isSeen || line == Vec3(0) ? GameFishCtrl::Instance->GetPosition() : line;
  const Vec2 place = Screen::ToUnits(Vec2(m_3dCamera->WorldToScreen(followed)));
  constexpr float highest = 115;  // leaves the tension bar free
  // Beside a fish in the air, and on an arm above one in the water.
  const Vec2 offset = Vec2(Screen::width(), Screen::height()) * (Fish::m_bJump ? Vec2(0.1F, -0.1F) : Vec2(0, -0.05F));
  // Sideways the panel stays within -280 and 185: a fish at 250 in the water puts it at 185.
  // Upwards it stops at 115, and downwards there is no limit.
  const Vec3 to{Math::Clamp(place.x + offset.x, -280.0F, 185.0F), std::min(place.y + offset.y, highest), 0};
  node()->localPosition(Math::Lerp(node()->localPosition(), to, share));
}

// Jumps half a screen to the left in one step; the gliding of UpdateMain then brings the panel
// back to the fish.
void SubCtrl_HpSDamage::JumpAfterCtrl() {
  const Vec3 place = node()->localPosition();
  node()->localPosition({place.x - Screen::width() / 2, place.y, place.z});
}

// Mirrors the sign by a negative width. In sets both the flag and the scale to facing left, so
// that the two agree when this first compares.
void SubCtrl_HpSDamage::FishStateDirCtrl() {
  if (Fish::m_bMoveRight == isMoveRight) return;
  isMoveRight = Fish::m_bMoveRight;
  tmFishState->localScale({isMoveRight ? -1 : 1, 1, 1});
}

// Shows a share for an ordinary boss, such as 0.4567 as 45.67%, and points left out of the total
// for the world boss.
void SubCtrl_HpSDamage::MainActHeroCtrl() {
  FollowValue(sprActHeroHP);
  if (!zq_ActHeroFishing::isWorldBoss) {
    lblActHeroHPPercent->text(FormatNumber(m_hpValue * 100, "###,##0.00") + "%");
  } else if (const auto& activity = WorldBossActivity::CurrActivity) {
    const std::int64_t total = activity->BossTotalHP;
    // A full bar takes the total as it is, because a very large one could lose digits on its way
    // through double. Below that the points are cut to a whole number.
    const auto left = m_hpValue < 1 ? static_cast<std::int64_t>(m_hpValue * static_cast<double>(total)) : total;
    lblActHeroHPPercent->text(Text::Of(left) + "/" + Text::Of(total));
  }
  UpdateDamage();
}

// --- The fish's hit points

void SubCtrl_HpSDamage::HPValueTo() { m_hpValue = Fish::m_fHP > 0 ? Fish::m_fCurHP / Fish::m_fHP : 0; }

// Draws m_hpValue without working it out again, so HPValueTo must run before it. Half the hit
// points give a ring of 0.3 in yellow; exactly 0.7 is already yellow and exactly 0.35 already red.
// The world boss shows the damage total instead and leaves the ring alone.
void SubCtrl_HpSDamage::Recore_HpUpdate() {
  const auto value = static_cast<float>(m_hpValue);
  sprActHeroHP.at(0)->fill(value);
  if (zq_ActHeroFishing::isWorldBoss) {
    const auto fight = InGameUICtrlS::InGameFighting();
    const auto& activity = WorldBossActivity::CurrActivity;
    if (fight && fight->Damage && activity) fight->Damage->text(Text::Of(activity->CurrDamage));
    return;
  }
  m_sprHpHpHp.at(0)->fill(value * kWholeRing);
  Colour(m_sprHpHpHp, value > 0.7F ? kGreen : value > 0.35F ? kYellow : kRed);
}

// Goes back to the basic interval, scaled for the fish's present cycle: a factor of 2 makes the
// 0.5 seconds of Init into 1.
void SubCtrl_HpSDamage::RestoreRateDmgAndTime() {
  ChangeRateDmgAndTime(RateDmgOriginal, m_iRateDmgTimeOriginal * zq_FishDefData::fFishHPSpeed(Fish::FishState));
}

void SubCtrl_HpSDamage::ChangeRateDmgAndTime(float rateDmg, float rateDmgTime) {
  RateDmg = rateDmg;
  m_iRateDmgTime = rateDmgTime;
}

// While the fish is dizzy the timer stands still, and damage dealt meanwhile stays in
// FightingProcData for the next number.
void SubCtrl_HpSDamage::UpdateDamage() {
  if (Fish::FishState == FSMRule::DizzyCycle_R) return;
  m_iDamageTime += Time::delta();
  if (m_iDamageTime < m_iRateDmgTime) return;
  m_iDamageTime = 0;
  JudgeDamage();
}

// Turns the gathered damage into whole points: 0.01 gives 2.4 and shows as 2, while 0.002 gives
// 0.48, rounds to 0 and is kept for the next interval. The critical flag is kept along with it, so
// one critical hit marks the whole number. Once a number is shown, the sum starts from 0 and the
// rounding is not carried over.
void SubCtrl_HpSDamage::JudgeDamage() {
  const int damage = Math::Round(static_cast<float>(FightingProcData::fDamage) * kPointsShown);
  SprhpLigntCtrl(damage >= 1);
  if (damage < 1) return;  // it gathers on
  if (FightingProcData::isCRL) {
    HpProgressAnimCtrl();
    Sub_DamageFloat::Instance->DamageCRLRunning(damage);
    if (const auto scene = FSMManager::GetGameCoreCtrl(); scene && !zq_UserInfo::BoolAorBDragAnger()) {
      scene->PlayEffectSound(INGAME_EFFECT_SOUND::SndCrit, 1, true);
    }
  } else {
    Sub_DamageFloat::Instance->DamageNormalRunning(damage);
  }
  FightingProcData::isCRL = false;
  FightingProcData::fDamage_TOSKILL = static_cast<float>(damage);
  FightingProcData::fDamage = 0;
}

void SubCtrl_HpSDamage::SprhpLigntCtrl(bool isShow) { m_sprhpLignt->active(isShow); }

// Shakes the sign on a critical hit only in the cycles where the fish resists, towards the side it
// faces. In the calm ones a shake still playing is put back to its start.
void SubCtrl_HpSDamage::HpProgressAnimCtrl() {
  switch (Fish::FishState) {
    case FSMRule::Fighting2StepCycle_R:
    case FSMRule::Fighting3StepCycle_R:
    case FSMRule::JerkingFail1Cycle_R:
    case FSMRule::JerkingFail2Cycle_R:
    case FSMRule::RunAwayCycle_R:
      return PlayWhenIdle(*animFishState, isMoveRight ? "RightFishState" : "LeftFishState");
    case FSMRule::Fighting1StepCycle_R:
    case FSMRule::DizzyCycle_R:
    case FSMRule::StunCycle_R:
    case FSMRule::DirectionalJumpCycle_R:
      if (animFishState->isPlaying()) BackToStart(*animFishState);
      return;
    default:
      return;
  }
}

// --- The player's own, against a boss

void SubCtrl_HpSDamage::PersionHPValueTo() {
  // A boss fight without hit points for the player counts as 0, and a value below 0 is raised to
  // it.
  m_persionHPValue = Fish::m_fPersionHP > 0 ? std::max(Fish::m_fCurrPersionHP / Fish::m_fPersionHP, 0.0F) : 0;
  const float pips = m_persionHPValue * 5;
  // Rounded up, so a started pip still counts: a share of 0.5 gives 2.5 pips, three of them lit
  // and the third blinking. A share of 1 gives five and none blinks.
  const int lit = static_cast<int>(std::ceil(pips));  // the last one blinks while it is lit in part
  // Once shown, this mark and the effect below stay until Init hides them.
  if (lit <= 2) boatBan->enabled(true);
  if (lit == 0) fxEffect->active(true);
  // With no pip left the picture of the last one stays, as the lowest number used is 1.
  boat->sprite = std::to_string(std::max(lit, 1));
  Flash(boat, {0.6F, 0, 0, 0.6F});
  Flash(boat->node()->parent()->Get<Sprite>(), kRed);

  for (int i = 0; i < static_cast<int>(listBoatHP.size()); ++i) {
    const Ref<Sprite>& pip = listBoatHP[static_cast<std::size_t>(i)];
    const Ref<TweenAlpha> blink = pip->Get<TweenAlpha>();
    // Stopped on every pip first, so that a blink does not work against the fade in LosePip and
    // only the last lit pip gets it back.
    blink->enabled(false);
    if (i < lit) {
      pip->sprite = "Boat_HPLight";
    } else if (pip->sprite != "Boat_HPGray") {
      // Reached only by a pip that is not yet grey, so those lost earlier do not swell again with
      // each hit.
      LosePip(pip);
    }
    if (i == lit - 1 && pips < static_cast<float>(lit)) blink->enabled(true);
  }
}

}  // namespace game
