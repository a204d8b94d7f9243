/*
 * Reads the animator's curves in the late tick to move and turn the node, and runs the action
 * under CurrState when a listed state ends.
 */
#include "fishing/fish/FishAnimY.h"

#include <algorithm>

#include "engine/time.h"

namespace game {

REGISTER(FishAnimY, Component)
REGISTER(FishAnimYSeep, FishAnimY)

void FishAnimY::OnCreated() {
  animator = Get<StateAnimator>();
  if (animator) animator->onStateEnd += {this, &FishAnimY::OnStateEnd};
}

bool FishAnimY::Carries(std::string_view state) const { return std::ranges::find(states, state) != states.end(); }

void FishAnimY::OnStateEnd(std::string state) {
  if (!Carries(state)) return;
  isPlaying = false;
  const ActionDefault action = OnExitDic.value(CurrState);
  action();
}

void FishAnimY::LateTick() {
  if (!animator || !Carries(animator->state())) return;
  if (!isPlaying && animator->normalTime() >= 1) return;  // it is over
  // Taken once for each run of a state, since the base Move adds the whole offset to this start.
  if (!std::exchange(isPlaying, true)) _fishPos = node()->position();
  const float size = node()->localScale().x;
  const Vec3 up = Vec3(0, 1, 0) * animator->GetFloat("Y"), ahead = node()->forward() * animator->GetFloat("Z");
  Move((up + ahead) * size);
  // A curve value of 2 turns it by 120 a second at any frame rate.
  node()->Rotate({0, animator->GetFloat("RotY") * Time::delta() * 60, 0});
}

void FishAnimYSeep::Move(Vec3 offset) { node()->position(node()->position() + offset * Time::delta()); }

}  // namespace game
