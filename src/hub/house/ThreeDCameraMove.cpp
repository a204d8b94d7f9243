/*
 * Slides three separate nodes as if they were one harbour, by giving each the same tween. An
 * arrival starts the water and brings the nodes to depth zero; a departure pushes them back,
 * swings them to a fixed pose, runs the caller's action and later resets them.
 */
#include "hub/house/ThreeDCameraMove.h"

#include "boot/files/OtherBundle.h"
#include "engine/tween.h"
#include "hub/house/UI_HouseMenu.h"
#include "scene/water/WaterAWaterS.h"

namespace game {

Ref<ThreeDCameraMove> ThreeDCameraMove::Instance;
REGISTER(ThreeDCameraMove, Component)

void ThreeDCameraMove::MainSceneShow() {
  SetWater();
  start(Arrive());
}

void ThreeDCameraMove::SetWater() {
  constexpr int sea = 1;
  // The hooks wait until the component is disabled and its fields are set, so that it does not
  // start on unset values.
  m_tmWaterSurface->HoldHooks();
  const Ref<WaterAWaterS> water = m_tmWaterSurface->Add<WaterAWaterS>();
  water->enabled(false);
  water->m_iTexNum = 3;
  water->m_iAniFramePerSec = 40;
  water->m_fTotTexSize = 2048;
  water->m_fUnitTexSize = 512;
  m_tmWaterSurface->ReleaseHooks();
  OtherBundle::TryWater(sea, {water, [water](const OtherBundle::Textures& frames) {
                                // Without frames the water stays disabled.
                                if (frames.empty()) return;
                                water->LoadOn(frames);
                                water->enabled(true);
                              }});
}

Routine ThreeDCameraMove::Arrive() {
  co_await Seconds(0.2F);
  for (const Ref<Node>& part : Parts()) Tween::MoveZ(part, 0, 1.2F);
}

void ThreeDCameraMove::GoScene(zq_GoSceneType Type, const ActionDefault& actGo) {
  if (Type == zq_GoSceneType::GoFishing) start(Leave({0, 40, 0}, {-21, 0, 373}, actGo));
  if (Type == zq_GoSceneType::GoAquarium) start(Leave({0, -38, 0}, {-22, 0, 454}, actGo));
}

Routine ThreeDCameraMove::Leave(Vec3 turn, Vec3 place, ActionDefault actGo) {
  constexpr float pushed = -10, push = 0.5F, move = 1, untilReset = 2.2F;
  // This delay counts from the start of the departure. The push and the move end at 1.5 seconds
  // and the action runs then; the reset follows at 2.2, after the view has been left.
  After(untilReset, {this, [this] {
                       for (const Ref<Node>& part : Parts()) {
                         part->localPosition(Vec3(0));
                         part->localRotation({1, 0, 0, 0});
                       }
                     }});
  for (const Ref<Node>& part : Parts()) Tween::MoveZ(part, pushed, push);
  co_await Seconds(push);
  for (const Ref<Node>& part : Parts()) {
    Tween::Rotate(part, turn, move);
    Tween::Move(part, place, move);
  }
  co_await Seconds(move);
  actGo();
}

}  // namespace game
