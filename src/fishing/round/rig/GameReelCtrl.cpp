#include "fishing/round/rig/GameReelCtrl.h"

#include <algorithm>

#include "engine/animator.h"

namespace game {

REGISTER(GameReelCtrl, Component)

namespace {

constexpr const char* kTurning = "run";

}  // namespace

void GameReelCtrl::OnCreated() { animReel = Get<ClipPlayer>(); }

void GameReelCtrl::PlayReelForward(float speed) {
  if (!animReel || !animReel->Has(kTurning)) return;
  (*animReel)[kTurning].speed = std::clamp(speed, 0.3F, 1.0F);
  if (!animReel->isPlaying(kTurning)) animReel->CrossFade(kTurning);
}

void GameReelCtrl::PlayReelBackward() {
  if (!animReel || !animReel->isPlaying(kTurning)) return;
  ClipPlayer::Play& turning = (*animReel)[kTurning];
  const float there = turning.normalTime();
  animReel->Stop();
  turning.normalTime(there);
}

}  // namespace game
