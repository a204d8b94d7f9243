// Asks something of the fishing scene's controllers and of parts of its screen. Any of them may be missing; the round
// goes on without it.
#pragma once

#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"

namespace game {

template <class T>
void Ask(const Ref<T>& controller, FSMRule rule) {
  if (controller) controller->ChangeRule(rule);
}
template <class T, class Act>
void With(const Ref<T>& part, Act act) {
  if (part) act(*part);
}
template <class Act>
void WithScene(Act act) {
  With(FSMManager::GetGameCoreCtrl(), act);
}
template <class Act>
void WithEffects(Act act) {
  WithScene([&act](const InGameCoreCtrlV2& core) { With(core.m_ParticleCtrl, act); });
}

bool IsBossRound();  // against a hero or the world boss
bool IsBossGone();   // the round was lost because the world boss left, not by its blows
bool IsRoundLost();  // and the player hasn't gone on
void Play(INGAME_EFFECT_SOUND sound);
void HpBar(FISHINFO_STATE state);
void ShowPause(bool show);  // the button

}  // namespace game
