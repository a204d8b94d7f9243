/*
 * Waits at step 0 with goYing hidden until time has grown past 90, lays a new curve into
 * coordinates, then moves goYing along it by one point a frame. The remainder of index by
 * nodeCount tells waiting from moving, so index must rise only once the new curve is ready.
 */
#include "scene/decor/FourSenceAnim.h"

#include <algorithm>

#include "engine/numbers.h"
#include "engine/time.h"

namespace game {

REGISTER(FourSenceAnim, Component)

void FourSenceAnim::OnCreated() {
  // At least one, as Tick divides by it.
  nodeCount = std::max(nodeCount, 1);
  coordinates.assign(static_cast<std::size_t>(nodeCount), Vec3(0));
}

void FourSenceAnim::Tick() {
  constexpr float longestWait = 90;
  if (goYing2Anim && goYing2Anim->normalTime() >= 1) goYing2Anim->node()->active(false);
  const int step = index % nodeCount;
  goYing->position(coordinates.at(static_cast<std::size_t>(step)));
  goYing->active(step != 0);
  if (step != 0) {
    ++index;
    return;
  }
  time += Time::delta() * static_cast<float>(Random::Range(1, 4));
  if (time <= longestWait) return;
  GenerateCurvePoint();
  ++index;
  time = 0;
}

void FourSenceAnim::GenerateCurvePoint() {
  constexpr float stray = 6;
  const Vec3 begin = beginTF->position() + PointInSphere(stray);
  const Vec3 control = controlTF01->position() + PointInSphere(stray);
  for (int i = 0; i < nodeCount; ++i) {
    // Four points give 0, 1/3, 2/3 and 1; a single one would divide 0 by 0 without the test.
    const float t = i == 0 ? 0 : static_cast<float>(i) / static_cast<float>(nodeCount - 1);
    coordinates.at(static_cast<std::size_t>(i)) =
        CreatePoint(begin, control, controlTF02->position(), endTF->position(), t);
  }
}

Vec3 FourSenceAnim::CreatePoint(Vec3 begin, Vec3 control01, Vec3 control02, Vec3 end, float t) {
  const float left = 1 - t;
  return begin * (left * left * left) + control01 * (3 * t * left * left) + control02 * (3 * t * t * left) +
         end * (t * t * t);
}

}  // namespace game
