// Rounds without their fights: at a real place and with the real server, but the fish gives up or gets away at once.
#pragma once

#include "fishing/FishingScene.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/round/TargetFishing.h"
#include "net/transport/records/FishingRecords.h"

namespace game {

class QuickRound : public FishingScene {
 protected:
  static FSMRule Round() { return GameMainCtrl::Instance->GetCtrl_R(); }

  // Whatever bites, `fish` takes its place.
  static bool Land(const char* fish = nullptr, int grade = 0) {
    if (!Cast()) return false;
    if (fish) {
      zq_UserInfo::m_latestFishRes->ID = fish;
      zq_UserInfo::m_latestFishRes->Grade = grade;
      TargetFishing::SetFishData(fish);
      TargetFishing::m_nFishGrade = grade;
      FSMManager::GetGameCoreCtrl()->TryFish(fish);
    }
    return EndsIn(FSMRule::GameLanding_R, [] { TargetFishing::m_fCurHP = 0, TargetFishing::m_fVirDist = 4; });
  }
  static bool Lose() { return Cast() && GetsAway(); }
  static bool GetsAway() {
    return EndsIn(FSMRule::GameDefeat_R, [] { TargetFishing::m_fVirDist = TargetFishing::m_fMaxDist + 1; });
  }

 private:
  static bool Cast() {
    zq_UserInfo::m_latestFishRes = nullptr;
    drive::Run(1);
    drive::Drag({0, -390}, {0, -90});
    return drive::Until([] { return Round() == FSMRule::GameWait_R && zq_UserInfo::m_latestFishRes; });
  }
  static bool EndsIn(FSMRule end, void (*help)()) {
    for (int i = 0; i < 3000 && Round() != end; ++i) {
      if (Time::scale() == 0 && i % 30 == 0) drive::Tap({0, 0});  // somebody explains something
      if (Round() == FSMRule::GameFighting_R) help();
      drive::Frames();
    }
    return Round() == end;
  }
};

}  // namespace game
