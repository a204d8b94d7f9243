/*
 * Fades a layer between two picture slots: "_Blend" at 0 shows the main one, at 1 "_Texture2".
 * Behavior puts the new picture into the slot that isn't seen, and ChangeDay runs "_Blend" to that
 * end, so the slots take turns. The derived layers add a second fade, a steady drift or a lamp
 * around this.
 */
#include "scene/day/sky/SceneObserver.h"

#include "engine/time.h"
#include "events/framework/activities.h"

namespace game {

REGISTER(SceneObserver, SkyLayer)
REGISTER(SceneObserverCloudMove, SceneObserver)
REGISTER(SceneObserverSkyMoveCtr, SceneObserver)
REGISTER(SceneObserverTrain, SceneObserver)

void SceneObserver::OnCreated() {
  SkyLayer::OnCreated();
  // Begins at the second slot, so the first picture goes into the main one.
  m_Material->number("_Blend", 1);
}

void SceneObserver::Behavior(DayState targetDayState) {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  SortIntoStyle();
  // Told again, it would turn back half-way.
  if (m_rising == targetDayState) return;
  // The clock may tell two states before the first picture has settled.
  m_Material->number("_Blend", Math::Clamp01(m_Material->number("_Blend")));
  Prepare(m_SpriteMeshInstance->Painted(IndexOf(targetDayState)));
  if (!node()->active()) return Stop("ChangeDay");
  // Only a fade that starts at 0 can be turned back by the same state: at 0.5 the step would be
  // negative. One on its way down just goes on.
  m_rising = m_Material->number("_Blend") == 0 ? targetDayState : DayState::dayNull;
  start(ChangeDay(), "ChangeDay");
}

Routine SceneObserver::ChangeDay() {
  constexpr float step = 0.02F;
  // At first 0.02 / 0.01 = 2, which crosses the range in a single step; later 0.02 / 2 = 0.01,
  // about a hundred steps.
  co_await Run("_Blend", (m_Material->number("_Blend") == 0 ? step : -step) / changeTime);
  changeTime = 2;
  m_rising = DayState::dayNull;
}

void SceneObserverCloudMove::OnCreated() {
  SceneObserver::OnCreated();
  // For "_Blend2" 1 is hidden and 0 is seen. The base has to come first, as it fetches the
  // material.
  m_Material->number("_Blend2", 1);
}

void SceneObserverCloudMove::Behavior(DayState targetDayState) {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  // What hasn't been seen yet, nor is now, needs no picture.
  if (!IsNeeded(targetDayState) && m_Material->number("_Blend2") == 1) return node()->active(false);
  node()->active(true);
  SceneObserver::Behavior(targetDayState);
  start(Change(targetDayState));
}

Routine SceneObserverCloudMove::Change(DayState state) {
  const bool isNeeded = IsNeeded(state), isHidden = m_Material->number("_Blend2") != 0;
  // Runs only if something has to change: needed but hidden goes down, seen but not needed goes
  // up.
  if (isNeeded == isHidden) co_await Run("_Blend2", Time::delta() * (isHidden ? -0.5F : 0.5F));
  node()->active(isNeeded);
}

void SceneObserverSkyMoveCtr::Behavior(DayState targetDayState) {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  if (ZqUtil::IsShowFightingStyle()) return node()->active(false);
  // Once the close style has turned it off, only the next day brings it back.
  if (targetDayState == DayState::baitian) node()->active(true);
  SceneObserver::Behavior(targetDayState);
  // Without this each state would add another series of calls and the sky would run faster.
  CancelCalls("SkyMove");
  Every(0.02F, [this] { SkyMove(); }, "SkyMove", 0);
}

void SceneObserverSkyMoveCtr::SkyMove() {
  m_OffsetTine = RunOn(m_OffsetTine, Time::delta() * static_cast<float>(m_moveDir));
  _TexOffset.x = m_OffsetTine;
  m_Material->offset(_TexOffset);
  // Both slots move together, or the pictures would slide apart during a fade.
  m_Material->offset(_TexOffset, "_Texture2");
}

void SceneObserverTrain::Behavior(DayState targetDayState) {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  SceneObserver::Behavior(targetDayState);
  // max and dayNull also light it.
  TrainLight->active(targetDayState >= DayState::wanshang);
}

}  // namespace game
