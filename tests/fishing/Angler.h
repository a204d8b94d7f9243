// A player at a fishing place who casts and fights with the finger.
#pragma once

#include <functional>

#include "fishing/FishingScene.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fish/GameReelUICtrl.h"
#include "fishing/round/TargetFishing.h"

namespace game {

inline constexpr Vec2 kReel{0, -390};

inline FSMRule Round() { return GameMainCtrl::Instance->GetCtrl_R(); }

class Angler : public FishingScene {
 protected:
  // From the flick to the hook.
  static bool Cast() {
    drive::Drag(kReel, kReel + Vec2(0, 300));
    return drive::Until([] { return Round() == FSMRule::GameHook_R; });
  }

  // Taps away what somebody says. Then an able player holds the reel while the line bears it or the fish is done for,
  // and swipes the way it jumps; the other one does nothing.
  void Fight(bool isAble) {
    FightUntil([] { return Round() != FSMRule::GameHook_R && Round() != FSMRule::GameFighting_R; }, isAble);
  }
  // False when it hasn't come to that within two minutes.
  bool FightUntil(const std::function<bool()>& condition, bool isAble = true) {
    int frame = 0;
    for (; frame < 60 * 120 && !condition(); ++frame) {
      if (Time::scale() == 0 && !GameReelUICtrl::Instance->bReelJerkLROpen) {
        Hold(false);
        if (frame % 30 == 0) drive::Tap({0, 0});
      } else if (isAble) {
        Play();
      }
      drive::Frames();
      if (m_isHeld && !GameReelUICtrl::Instance->bReelOnPress) Hold(false);  // something was in the way
      if (frame % 120 == 0) drive::Picture("fight " + std::to_string(1000 + frame));
    }
    Hold(false);
    return condition();
  }

 private:
  void Play() {
    const GameReelUICtrl& reel = *GameReelUICtrl::Instance;
    if (reel.bReelJerkLROpen) {
      Hold(false);
      drive::Drag(kReel, kReel + Vec2(reel.ReelDragType == GameReelUICtrl::DragType::Left ? -200 : 200, 0));
    } else {
      const bool isDone = TargetFishing::FishState == FSMRule::DizzyCycle_R;
      Hold(reel.IsFight() && (isDone || zq_EquipInfo::m_fCurTensRate < (m_isHeld ? 0.7F : 0.51F)));
    }
  }
  void Hold(bool isHeld) {
    if (std::exchange(m_isHeld, isHeld) == isHeld) return;
    isHeld ? drive::Press(kReel) : drive::Release();
  }
  bool m_isHeld = false;
};

}  // namespace game
