// Which state leads to which, and what several of them do.
#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "fishing/fish/states/states.h"
#include "fishing/round/rig/GameLineCtrl.h"

namespace game {

// Each row gives a state, its event and the rules that lead out of it. A rule that a state asks
// for belongs in its row: FishLineBreakState asks for FishIdle_R and FishRetryState for
// FishReady_R, and both stand there. Every row holds FishReady_R and FishRetry_R, so the round can
// be begun anew from anywhere; a new state needs them too.
void GameFishCtrl::MakeFSM() {
  using enum FSMEvent;
  using enum FSMRule;
  Add<FishReadyState>(FishReady_E, {FishReady_R, FishRetry_R, FishHook_R, FishIdle_R, FishLanding_R});
  Add<FishIdleState>(FishIdle_E, {FishReady_R, FishRetry_R, FishRunAway_R, FishHook_R, FishLanding_R});
  Add<FishHookState>(FishHook_E, {FishReady_R, FishRetry_R, FishIdle_R, FishRunAway_R});
  // Of the states before the fight, this one alone leads into it: a bite has to pass through
  // FishRunAway_R first.
  Add<FishRunAwayState>(FishRunAway_E, {FishReady_R, FishRetry_R, FishFighting_R, FishLineBreak_R});
  Add<FishFightingState>(FishFighting_E,
                         {FishReady_R, FishRetry_R, FishPreLand_R, FishPreJump_R, FishBossPreJump_R, FishLineBreak_R});
  // A boss's jump runs through its three states in order. The fight comes back only after the
  // last, and the line cannot break on the way.
  Add<FishBossPreJumpState>(FishBossPreJump_E, {FishBossJumping_R, FishReady_R, FishRetry_R});
  Add<FishBossJumpingState>(FishBossJumping_E, {FishBossPostJump_R, FishReady_R, FishRetry_R});
  Add<FishBossPostJumpState>(FishBossPostJump_E, {FishFighting_R, FishReady_R, FishRetry_R});
  // An ordinary jump can be cut short at each stage, by the fight or by a broken line.
  Add<FishPreJumpState>(FishPreJump_E, {FishJumping_R, FishFighting_R, FishLineBreak_R, FishReady_R, FishRetry_R});
  Add<FishJumpingState>(FishJumping_E, {FishPostJump_R, FishFighting_R, FishLineBreak_R, FishReady_R, FishRetry_R});
  Add<FishPostJumpState>(FishPostJump_E, {FishFighting_R, FishLineBreak_R, FishReady_R, FishRetry_R});
  Add<FishPreLandState>(FishPreLand_E, {FishStru_R, FishFighting_R, FishLineBreak_R, FishReady_R, FishRetry_R});
  Add<FishStruState>(FishStru_E, {FishFighting_R, FishLanding_R, FishLineBreak_R, FishReady_R, FishRetry_R});
  // From here to the white-out there is no way to a broken line; it is possible again once the
  // fish hangs.
  Add<FishLandingState>(FishLanding_E, {FishLifting_R, FishFighting_R, FishReady_R, FishRetry_R});
  Add<FishLiftingState>(FishLifting_E, {FishReady_R, FishRetry_R, FishWhiteOut_R, FishFighting_R});
  Add<FishWhiteOutState>(FishWhiteOut_E, {FishReady_R, FishRetry_R, FishHanging_R, FishFighting_R});
  Add<FishHangingState>(FishHanging_E, {FishReady_R, FishRetry_R, FishPostHang_R, FishFighting_R, FishLineBreak_R});
  Add<FishPostHangState>(FishPostHang_E, {FishRetry_R, FishReady_R, FishFighting_R, FishLineBreak_R});
  Add<FishLineBreakState>(FishLineBreak_E, {FishReady_R, FishRetry_R, FishFighting_R, FishIdle_R});
  Add<FishRetryState>(FishRetry_E, {FishReady_R, FishRetry_R, FishIdle_R});
}

// No deeper than it swims: after a dive the point where the line meets the water would run to the boat and leap back.
void HookedFish::LineFollows() const {
  Vec3 mouth = ctrl->GetLureDummyPosition();
  // Only the height is held, and only from below: were the limit -2, a mouth at -5 would give -2
  // and one at -1 would stay.
  mouth.y = std::max(mouth.y, zq_InGameData::fUnderWaterDepth);
  GameLineCtrl::Instance->SetEndPointPosition(mouth);
}

void HookedFish::ToOrigin() const {
  if (ctrl->tmFish) ctrl->tmFish->position(Vec3(0));
}

}  // namespace game
