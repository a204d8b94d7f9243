/*
 * Runs the crank's looping clip while line is wound in and halts it in mid-turn afterwards.
 * Without a ClipPlayer on the node, both methods do nothing.
 */
#include "fishing/round/rig/GameReelCtrl.h"

#include <algorithm>

#include "engine/animator.h"
#include "engine/layout.h"

namespace game {

REGISTER(GameReelCtrl, Component)

namespace {

// Must match the name of the clip in the layout below.
constexpr const char* kTurning = "run";

// What all models of reels share: <reel shape="reel 3"/>.
const bool reel = Layouts::AddFrame("reel", R"(
  <node component="ClipPlayer">
    <model shape="reel 0" scale="0.05"><inside/></model>
    <model name="crank" shape="crank" at="0 -0.015 0" scale="0.05"/>
    <clip name="run" wrap="Loop" length="0.6">
      <key path="crank" at="0" rotation="0 0 0"/>
      <key path="crank" at="0.6" rotation="360 0 0"/>
    </clip>
  </node>)");

}  // namespace

void GameReelCtrl::OnCreated() { animReel = Get<ClipPlayer>(); }

void GameReelCtrl::PlayReelForward(float speed) {
  if (!animReel || !animReel->Has(kTurning)) return;
  (*animReel)[kTurning].speed = std::clamp(speed, 0.3F, 1.0F);
  // A repeated call while it turns changes only the speed and doesn't start the fade again.
  if (!animReel->isPlaying(kTurning)) animReel->CrossFade(kTurning);
}

void GameReelCtrl::PlayReelBackward() {
  if (!animReel || !animReel->isPlaying(kTurning)) return;
  ClipPlayer::Play& turning = (*animReel)[kTurning];
  // Taken before Stop and written back after it, so that the crank keeps its place in the turn.
  const float there = turning.normalTime();
  animReel->Stop();
  turning.normalTime(there);
}

}  // namespace game
