// What the reel's button does in each phase of a round.
#include <cmath>
#include <numbers>

#include "core/util/zq_MathUtil.h"
#include "engine/time.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/rig/GameReelCtrl.h"

namespace game {

using enum FSMRule;

namespace {

using ReelState = StateOf<GameReelUICtrl>;

constexpr float kPulse = 1.5F;  // the button's growth a second

// The state of rest: it changes nothing, so the button keeps the look the last state gave it.
struct ReelUINullState : ReelState {};

// --- Before the bite

struct ReelUIReadyState : ReelState {
  // Everything is set in one step rather than eased, and the state then hands over to
  // ReelUIReadyToCast_R.
  void Change_Rule() override {
    ctrl->SetReelScale(ctrl->fReelScaleOrg);
    ctrl->ResetReelPosition();
    ctrl->ReelAlphaUp();
    ctrl->ReelSprAnimChange(true, false);
    ctrl->ChangeRule(ReelUIReadyToCast_R);
  }
};

struct ReelUIReadyToCastState : ReelState {
  void Entering() override { ctrl->ReelHandReset(); }
  void Execute_Event() override { ctrl->ReelHandCtrl(); }
  void Change_Rule() override {
    // Puts the ready picture back if something else has hidden it in the meantime.
    if (!ctrl->sprReady->activeSelf()) ctrl->ReelSprAnimChange(true, false);
  }
  void Leaving() override {
    // The casting hints must not stay up after the wait, and the fight's own hint starts with a
    // full timer.
    ctrl->ClosePlayHint();
    ctrl->RestartReelHint();
  }
};

struct ReelUICastingState : ReelState {
  void Change_Rule() override {
    ctrl->ReelAlphaDown();
    // At 1500 degrees a second a frame of 0.02 seconds turns the handles by 30.
    ctrl->TurnHandles(1500 * Time::delta());
  }
};

struct ReelUIHitWaterState : ReelState {
  void Entering() override {
    if (const auto& model = FSMManager::Instance->gameReelCtrl) model->PlayReelBackward();
  }
  void Change_Rule() override {
    ctrl->fAccumInactiveTime += Time::delta();
    // The icon begins to dim after a second in the water. The time goes back to 0 only when the
    // dimming has finished, so ReelAlphaDown gets its call on each frame until then.
    if (ctrl->fAccumInactiveTime > 1 && ctrl->ReelAlphaDown()) ctrl->fAccumInactiveTime = 0;
    ctrl->TurnHandles(-15 * Time::delta());
  }
};

struct ReelUIRetryState : ReelState {
  void Change_Rule() override {
    ctrl->Ready();
    ctrl->ResetReelPosition();
    // The second argument hides both pictures, whatever the first one says.
    ctrl->ReelSprAnimChange(false, true);
    ctrl->ChangeRule(ReelUIHitWater_R);
  }
};

// --- A press makes the button swell

struct ReelUIActiveState : ReelState {
  void Change_Rule() override {
    ctrl->SetReelScale(ctrl->fReelScaleOrg);
    ctrl->ReelAlphaUp();
    ctrl->ResetReelPosition();
    ctrl->ChangeRule(ReelUINull_R);
  }
};

struct ReelUIPressActiveState : ReelState {
  void Change_Rule() override {
    // Takes the first step of the swelling at once; ReelUIActiveScaleUp_R carries on from there.
    ctrl->ReelScaleUp(ctrl->fReelScaleMax, kPulse);
    ctrl->ReelAlphaUp();
    ctrl->ResetReelPosition();
    ctrl->ChangeRule(ReelUIActiveScaleUp_R);
  }
};

struct ReelUIActiveScaleUpState : ReelState {
  void Change_Rule() override {
    // Growing and shrinking use the same pace: from 1 to 1.15 would take 0.1 seconds each way.
    if (ctrl->ReelScaleUp(ctrl->fReelScaleMax, kPulse)) ctrl->ChangeRule(ReelUIActiveScaleDown_R);
  }
};

struct ReelUIActiveScaleDownState : ReelState {
  void Change_Rule() override {
    if (!ctrl->ReelScaleDown(ctrl->fReelScaleOrg, kPulse)) return;
    // Read before the next line overwrites it. ReelUICasting_R is listed as a follower of
    // ReelUINull_R but not of this state, so the throw is taken up again by way of null.
    const bool isThrown = ctrl->GetCtrl_R() == ReelUICasting_R;  // the rod is often faster than the swelling
    ctrl->ChangeRule(ReelUINull_R);
    if (isThrown) ctrl->ChangeRule(ReelUICasting_R);
  }
};

// --- An answered jerk throws the button to the fish's side, the anger skill throws it up: it slides by frames, swings
// back past its middle and shakes itself to rest.

struct SwingState : ReelState {
  // One set of states serves both moves: isUp chooses the y axis instead of x, and the power rules
  // instead of the dragging ones.
  explicit SwingState(bool isUp) : isUp(isUp) {}
  const bool isUp;

  // Multiplying a place by this makes the way out positive on either side, so the limits below
  // need one comparison.
  float Side() const { return isUp || TargetFishing::m_bMoveRight ? 1 : -1; }
  float Place() const {
    const Vec3 place = ctrl->tmReelButton2->localPosition();
    return isUp ? place.y : place.x;
  }
  void Place(float to) const {
    Vec3 place = ctrl->tmReelButton2->localPosition();
    (isUp ? place.y : place.x) = to;
    ctrl->tmReelButton2->localPosition(place);
  }
  void ToRest() const { ctrl->ReelScaleDown(ctrl->fReelScaleOrg, kPulse); }
};

struct GoState : SwingState {
  using SwingState::SwingState;
  void Change_Rule() override {
    const float side = Side(), end = ctrl->fShakeMax;
    // Each call moves a quarter of fShakeMax, whatever the frame's length. With 40 and a fish
    // going left the places are -10, -20, -30 and -40; the fifth call reaches 50, is held at -40
    // and starts the way back.
    const float way = Place() * side + end / 4;
    Place(std::min(way, end) * side);
    if (way > end) {
      ctrl->fShakeBackSpeedRate = 40;
      ctrl->SetReelScale(ctrl->fReelScaleOrg);
      // Set on entering ReelUIDraggingGo_R and cleared once the button has reached its end.
      if (!isUp) ctrl->usedrag = false;
      ctrl->ChangeRule(isUp ? ReelUIPowerBack_R : ReelUIDraggingBack_R);
    }
    ToRest();
  }
};

struct BackState : SwingState {
  using SwingState::SwingState;
  void Change_Rule() override {
    const float side = Side();
    // Aims at the far end on the other side but stops once past fShakeMin, so the button does not
    // creep to a halt there. Unscaled time keeps the swing at full pace when the game runs slowly.
    const float next =
        zq_MathUtil::FloatNearTo(Place(), -ctrl->fShakeMax * side, Time::unscaledDelta(), ctrl->fShakeBackSpeedRate);
    if (next * side >= -ctrl->fShakeMin) return Place(next);
    // The shaking starts on the side where the swing ended: the sine of 270 degrees is -1, that of
    // 90 is 1. The first call adds 45 before using it, so with a width of 20 the button starts at
    // about -14.1.
    ctrl->ShakingValue_Arg2(side > 0 ? 270.0F : 90.0F, 45);
    ctrl->fShakeArg1_Begin = ctrl->fShakeBegin;
    ctrl->fShakeArg1_Decrement = ctrl->fShakeDecrement;
    // ShakState measures its intervals with this, so it must start from 0.
    ctrl->fAccumTime = 0;
    if (isUp) ctrl->ResetReelPosition();
    ctrl->ChangeRule(isUp ? ReelUIPowerShak_R : ReelUIDraggingShak_R);
  }
};

struct ShakState : SwingState {
  using SwingState::SwingState;
  void Change_Rule() override {
    // The angle advances by calls, while the width shrinks by time, one decrement after more than
    // 0.15 seconds.
    ctrl->fShakeArg2_Begin += ctrl->fShakeArg2_Increment;
    ctrl->fAccumTime += Time::unscaledDelta();
    if (ctrl->fAccumTime > 0.15F) {
      ctrl->fAccumTime = 0;
      ctrl->fShakeArg1_Begin -= ctrl->fShakeArg1_Decrement;
      // A width of exactly 0 does not end it; the button then rests in the middle for one more
      // interval before the state changes.
      if (ctrl->fShakeArg1_Begin < 0) {
        ctrl->ResetReelPosition();
        return ctrl->ChangeRule(ReelUINull_R);
      }
    }
    constexpr float radians = std::numbers::pi_v<float> / 180;
    // Clears both axes first, as Place writes only the one that swings.
    ctrl->ResetReelPosition();
    Place(std::sin(ctrl->fShakeArg2_Begin * radians) * ctrl->fShakeArg1_Begin);
    ToRest();
  }
};

struct ReelUIDraggingGoState : GoState {
  ReelUIDraggingGoState() : GoState(false) {}
  void Entering() override { ctrl->usedrag = true; }
};
struct ReelUIDraggingBackState : BackState {
  ReelUIDraggingBackState() : BackState(false) {}
};
struct ReelUIDraggingShakState : ShakState {
  ReelUIDraggingShakState() : ShakState(false) {}
};
struct ReelUIPowerGoState : GoState {
  ReelUIPowerGoState() : GoState(true) {}
};
struct ReelUIPowerBackState : BackState {
  ReelUIPowerBackState() : BackState(true) {}
};
struct ReelUIPowerShakState : ShakState {
  ReelUIPowerShakState() : ShakState(true) {}
};

struct ReelUIPowerEndState : ReelState {
  void Change_Rule() override {
    // A reel that is still held keeps its turning angle through the end of the skill.
    if (!ctrl->bReelOnPress) ctrl->ResetRotAngle();
    ctrl->ResetReelPosition();
    ctrl->ChangeRule(ReelUINull_R);
  }
};

struct ReelUIHookingState : ReelState {
  void Change_Rule() override {
    // Borrows the shaking of an answered jerk without the throw and the swing back, so it has to
    // fill in the values that BackState would otherwise set.
    ctrl->fAccumTime = 0;
    ctrl->bJerkOK = false;
    // The width falls from 35 over 28, 21, 14, 7 and 0 to -7, so the shaking lasts six intervals,
    // a little over 0.9 seconds.
    ctrl->fShakeArg1_Begin = 35;
    ctrl->fShakeArg1_Decrement = 7;
    // The first call shakes at 200 degrees, which puts the button at about -12.
    ctrl->ShakingValue_Arg2(120, 80);
    ctrl->ReelAlphaUp();
    ctrl->ChangeRule(ReelUIDraggingShak_R);
  }
};

}  // namespace

// Both values are in degrees: the angle the sine starts from and what each call of ShakState adds.
// The Arg1 pair holds the width and its decrement.
void GameReelUICtrl::ShakingValue_Arg2(float beginX, float increment) {
  fShakeArg2_Begin = beginX;
  fShakeArg2_Increment = increment;
}

void GameReelUICtrl::MakeFSM() {
  using enum FSMEvent;
  using Rules = std::vector<FSMRule>;
  // Kept in one list because a jerk or the anger skill may break into several states.
  const Rules swings = {ReelUIDraggingGo_R, ReelUIDraggingBack_R, ReelUIDraggingShak_R, ReelUIPowerGo_R,
                        ReelUIPowerBack_R,  ReelUIPowerShak_R,    ReelUIPowerEnd_R};
  // The list is taken by value, so swings itself stays unchanged for the next use. One extra rule
  // gives a list of eight.
  const auto swingsAnd = [&swings](Rules more) {
    more.insert(more.begin(), swings.begin(), swings.end());
    return more;
  };
  // The rules in braces are those that may follow the state, as ReelUIHooking_R names
  // ReelUIDraggingShak_R. A new ChangeRule target has to be considered here too.
  Add<ReelUINullState>(ReelUINull_E, swingsAnd({ReelUIReady_R, ReelUIReadyToCast_R, ReelUICasting_R, ReelUIHitWater_R,
                                                ReelUIHooking_R, ReelUIActive_R, ReelUIPressActive_R,
                                                ReelUIActiveScaleUp_R, ReelUIActiveScaleDown_R, ReelUIRetry_R}));
  Add<ReelUIReadyState>(ReelUIReady_E, {ReelUINull_R, ReelUIReadyToCast_R, ReelUIHitWater_R});
  Add<ReelUIReadyToCastState>(ReelUIReadyToCast_E, {ReelUINull_R, ReelUIReady_R, ReelUIPressActive_R});
  Add<ReelUICastingState>(ReelUICasting_E, {ReelUINull_R, ReelUIHitWater_R});
  Add<ReelUIHitWaterState>(ReelUIHitWater_E, {ReelUINull_R, ReelUIHitWater_R, ReelUIHooking_R, ReelUIReady_R});
  Add<ReelUIHookingState>(ReelUIHooking_E, {ReelUINull_R, ReelUIDraggingShak_R});
  Add<ReelUIActiveState>(ReelUIActive_E, swingsAnd({ReelUINull_R}));
  Add<ReelUIPressActiveState>(ReelUIPressActive_E, swingsAnd({ReelUINull_R, ReelUIActiveScaleUp_R, ReelUIActive_R}));
  Add<ReelUIActiveScaleUpState>(ReelUIActiveScaleUp_E, swingsAnd({ReelUINull_R, ReelUIActiveScaleDown_R,
                                                                  ReelUIPressActive_R, ReelUIActive_R, ReelUIReady_R}));
  Add<ReelUIActiveScaleDownState>(ReelUIActiveScaleDown_E, swingsAnd({ReelUINull_R, ReelUIPressActive_R, ReelUIActive_R,
                                                                      ReelUIHitWater_R, ReelUIReady_R}));
  // A jerk and the anger skill can cut each other short: the dragging states list ReelUIPowerGo_R,
  // and the power states ReelUIDraggingGo_R.
  Add<ReelUIDraggingGoState>(ReelUIDraggingGo_E, {ReelUINull_R, ReelUIDraggingBack_R, ReelUIPowerGo_R});
  Add<ReelUIDraggingBackState>(ReelUIDraggingBack_E, {ReelUINull_R, ReelUIDraggingShak_R, ReelUIPowerGo_R});
  Add<ReelUIDraggingShakState>(ReelUIDraggingShak_E,
                               {ReelUINull_R, ReelUIPressActive_R, ReelUIPowerGo_R, ReelUIPowerEnd_R});
  Add<ReelUIPowerGoState>(ReelUIPowerGo_E, {ReelUINull_R, ReelUIPowerBack_R, ReelUIPowerEnd_R, ReelUIDraggingGo_R});
  Add<ReelUIPowerBackState>(ReelUIPowerBack_E, {ReelUINull_R, ReelUIPowerShak_R, ReelUIDraggingGo_R});
  Add<ReelUIPowerShakState>(ReelUIPowerShak_E, {ReelUINull_R, ReelUIPowerEnd_R, ReelUIDraggingGo_R});
  Add<ReelUIPowerEndState>(ReelUIPowerEnd_E, {ReelUINull_R, ReelUIPressActive_R, ReelUIDraggingGo_R});
  Add<ReelUIRetryState>(ReelUIRetry_E, {ReelUINull_R, ReelUIReady_R});
}

}  // namespace game
