/*
 * Runs each one-time stage once by moving a stored state forward, so that explicit calls and
 * engine hooks can overlap without repeating a stage.
 */
#include "core/pool/BaseBehavior.h"

namespace game {

void BaseBehavior::InitFirst() {
  if (m_initState != zq_InitState::NothingInited) return;
  OnInitFirst();
  m_initState = zq_InitState::FirstInited;
}

void BaseBehavior::InitSecond() {
  if (m_initState != zq_InitState::FirstInited) return;
  OnInitSecond();
  m_initState = zq_InitState::SecondInited;
}

// Compares by enum order: hiding before the start (3) runs both one-time stages, then
// OnInitDisable.
void BaseBehavior::DoInit(zq_InitState target) {
  if (target >= zq_InitState::EnableInited) InitFirst();
  if (target >= zq_InitState::DisableInited) InitSecond();
  if (target == zq_InitState::DisableInited) OnInitDisable();
  if (target == zq_InitState::EnableInited) OnInitEnable();
}

void BaseBehavior::OnShown() {
  InitFirst();
  OnInitEnable();
}

void BaseBehavior::Tick() {
  if (m_initState == zq_InitState::SecondInited) OnUpdate();
}

}  // namespace game
