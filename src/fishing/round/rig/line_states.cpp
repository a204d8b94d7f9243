// How the line lies from the rod's tip to what hangs on it.
#include <algorithm>

#include "core/util/zq_MathUtil.h"
#include "engine/physics.h"
#include "engine/time.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/round/rig/GameLineCtrl.h"

namespace game {

using enum FSMRule;

namespace {

using LineState = StateOf<GameLineCtrl>;
constexpr int kPoints = GameLineCtrl::kPoints;

// While isActHero is set, the effect is left as it is.
void QuietWater(GameLineCtrl& line) {
  if (!zq_ActHeroFishing::isActHero) line.EnableEffect(false);
}
// Lays the chain out straight and lets it go.
void LayOut(GameLineCtrl& line) {
  // Each point is turned upright and put on its place along the way before it is loosened, so the
  // curve starts from a straight line whatever the points did before. Activating them matters
  // after LineLandingState, which switches them all off.
  for (int k = 0; k < kPoints; ++k) {
    const Ref<Node>& point = line.tmLinePoint[static_cast<std::size_t>(k)];
    point->rotation(Quat(1, 0, 0, 0));
    point->position(line.OnTheWay(k));
    line.Loosen(k, true);
    point->active(true);
  }
}
// Can be null, so both callers test the result before they touch the joint.
Ref<Spring> JointOfEnd(const GameLineCtrl& line) { return line.tmEndPoint->Get<Spring>(); }

struct LineReadyState : LineState {
  void Entering() override {
    // In a fish rank round the line keeps what it had; otherwise coming back here resets it.
    if (!InGameUICtrlS::IsFishRank()) ctrl->Reset();
  }
  void Change_Rule() override { GoOn(LineStraight_R); }
};

struct LineStraightState : LineState {
  void Execute_Event() override { ctrl->Straighten(); }
};

// Passed through in one run: it prepares the chain and hands over to LineCurveCalcState, which
// does the lasting work.
struct LineCurveState : LineState {
  void Execute_Event() override {
    LayOut(*ctrl);
    // LineBreakingState takes this body off the joint, so it has to be tied on again for each new
    // curve.
    if (const Ref<Spring> joint = JointOfEnd(*ctrl)) joint->other = ctrl->tmLinePoint.back()->Get<Body>();
    QuietWater(*ctrl);
    ctrl->ChangeRule(LineCurveCalc_R);
  }
};

struct LineCurveCalcState : LineState {
  void Execute_Event() override { ctrl->UpdateCurveCalc(); }
};

// Takes back the loosening done by LayOut, so that LineLerpStraightState can move the points
// itself.
struct LineCurveStraightState : LineState {
  void Execute_Event() override {
    for (int k = 0; k < kPoints; ++k) ctrl->Loosen(k, false);
    ctrl->ChangeRule(LineLerpStraight_R);
  }
};

struct LineLerpStraightState : LineState {
  // A place far from any point. Without it, the value left by an earlier stay could match the
  // middle point at once and end the state before a single step.
  void Entering() override { last = Vec3(1e6F); }
  void Execute_Event() override {
    constexpr std::size_t middle = 6;
    // Compares where the middle point is now with where the run before wanted it. Only this one
    // point is tested; the others are taken to be about as far along.
    if (zq_MathUtil::IsVector3ValueEqual(ctrl->tmLinePoint[middle]->position(), last, 0.01F)) {
      return ctrl->ChangeRule(LineStraight_R);
    }
    for (int k = 0; k < kPoints; ++k) {
      const Ref<Node>& point = ctrl->tmLinePoint[static_cast<std::size_t>(k)];
      point->position(zq_MathUtil::VectorNearTo(point->position(), ctrl->OnTheWay(k), 5, Time::delta()));
    }
    // Keeps the target, not the place reached, so the state goes on until the point has caught up
    // to within 0.01.
    last = ctrl->OnTheWay(middle);
    ctrl->UpdateCurveCalc();
  }
  Vec3 last{1e6F};  // where the middle was to lie
};

struct LineBreakingState : LineState {
  void Execute_Event() override {
    LayOut(*ctrl);
    // Every point of the chain must carry a Spring here, as it is used without a test.
    for (const Ref<Node>& point : ctrl->tmLinePoint) point->Get<Spring>()->longest = 0.1F;
    // Takes the chain's last body off the joint before that body is pushed.
    if (const Ref<Spring> joint = JointOfEnd(*ctrl)) joint->other = nullptr;
    // The loose end flies up over the rod.
    const Ref<Body> end = ctrl->tmLinePoint.back()->Get<Body>();
    end->mass = 1;
    // The push grows with the distance to a spot 3.5 above the rod's tip. With the end 10 straight
    // below the tip, it is 13.5 * 390 = 5265 upwards.
    end->Push((ctrl->tmStartPoint->position() + Vec3(0, 3.5F, 0) - ctrl->tmEndPoint->position()) * 390.0F);
    QuietWater(*ctrl);
    ctrl->ChangeRule(LinePostLineBreaking_R);
  }
};

struct LinePostLineBreakingState : LineState {
  void Execute_Event() override { ctrl->UpdateBroken(); }
};

struct LineLandingState : LineState {
  void Execute_Event() override {
    // The points stay off until LayOut activates them for the next curve or break.
    for (const Ref<Node>& point : ctrl->tmLinePoint) point->active(false);
    ctrl->ChangeRule(LineStraight_R);
  }
};

struct LineRetryState : LineState {
  void Change_Rule() override { GoOn(LineReady_R); }
};

}  // namespace

void GameLineCtrl::MakeFSM() {
  using enum FSMEvent;
  // Each Add ties a state to its event and lists the rules it may go on to. A rule that a state
  // asks for itself has to be in its own list, so change both together.
  Add<LineReadyState>(LineReady_E, {LineReady_R, LineStraight_R, LineCurveStraight_R});
  Add<LineStraightState>(LineStraight_E, {LineStraight_R, LineLanding_R, LineBreaking_R, LineCurve_R, LineReady_R});
  Add<LineCurveState>(LineCurve_E, {LineLanding_R, LineStraight_R, LineBreaking_R, LineCurveCalc_R, LineReady_R});
  Add<LineCurveCalcState>(LineCurveCalc_E,
                          {LineLanding_R, LineStraight_R, LineBreaking_R, LineCurveStraight_R, LineReady_R});
  Add<LineCurveStraightState>(LineCurveStraight_E,
                              {LineLanding_R, LineStraight_R, LineBreaking_R, LineLerpStraight_R, LineReady_R});
  Add<LineLerpStraightState>(LineLerpStraight_E,
                             {LineLanding_R, LineStraight_R, LineBreaking_R, LineCurve_R, LineReady_R});
  // A break has one way on, LinePostLineBreaking_R; from there only LineReady_R and LineRetry_R
  // lead back.
  Add<LineBreakingState>(LineBreaking_E, {LinePostLineBreaking_R});
  Add<LinePostLineBreakingState>(LinePostLineBreaking_E, {LineReady_R, LineRetry_R});
  Add<LineLandingState>(LineLanding_E, {LineStraight_R, LineReady_R});
  Add<LineRetryState>(LineRetry_E, {LineReady_R});
}

}  // namespace game
