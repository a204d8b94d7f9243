/*
 * Shows the marks for the fish's skills; the two GbMode marks replace each other.
 */
#include "fishing/buffs/Sub_FishSkill.h"

#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/round/FSMManager.h"

namespace game {

REGISTER(Sub_FishSkill, Component)

namespace {

Routine Blind() {
  co_await Seconds(2);
  if (const auto fight = InGameUICtrlS::InGameFighting()) fight->BlindnessCtrl(true);
}

}  // namespace

void Sub_FishSkill::Restart(const Ref<Node>& mark) {
  // Off first, so that a mark still showing is switched on anew.
  mark->active(false);
  mark->active(true);
}

void Sub_FishSkill::GbMode_B() {
  FishSkill_GbMode_E->active(false);
  Restart(FishSkill_GbMode_B);
}

void Sub_FishSkill::GbMode_E() {
  FishSkill_GbMode_B->active(false);
  Restart(FishSkill_GbMode_E);
}

void Sub_FishSkill::Blindness_B() {
  Restart(FishSkill_Blindness);
  // Runs on FSMManager and looks for the fight view only after the two seconds.
  if (FSMManager::Instance) FSMManager::Instance->GoCoroutine(Blind());
}

}  // namespace game
