// A player at a fishing place who casts and fights with the finger.
#pragma once

#include <functional>

#include "debug/Beginner.h"
#include "fishing/FishingScene.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/TargetFishing.h"

namespace game {

inline constexpr Vec2 kReel{0, -390};

inline FSMRule Round() { return GameMainCtrl::Instance->GetCtrl_R(); }

class Angler : public FishingScene {
 protected:
  // From the flick to the hook.
  static bool Cast() {
    DeclineThePack();
    drive::Drag(kReel, kReel + Vec2(0, 300));
    return drive::Until([] { return Round() == FSMRule::GameHook_R; });
  }

  // Taps away what somebody says. Then an able player fights; the other one does nothing.
  void Fight(bool isAble) {
    FightUntil([] { return Round() != FSMRule::GameHook_R && Round() != FSMRule::GameFighting_R; }, isAble);
  }
  // False when it hasn't come to that within two minutes.
  bool FightUntil(const std::function<bool()>& condition, bool isAble = true) {
    for (int frame = 0; frame < 60 * 120 && !condition(); ++frame) {
      const bool isFighting = isAble && m_player.StepFight();
      if (!isFighting && Time::scale() == 0 && frame % 30 == 0) drive::Tap({0, 0});
      drive::Frames();
      if (frame % 120 == 0) drive::Picture("fight " + std::to_string(1000 + frame));
    }
    m_player.Hold(false);
    return condition();
  }

 private:
  Beginner m_player;
};

}  // namespace game
