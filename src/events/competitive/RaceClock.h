// What races need as long as the game runs: their clock, and the lines about them that run over the screen.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

struct RaceInfoA;

class RaceClock : public Component {
 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void RefreshRollingBulletin();
  void Announce(const char* key, const RaceInfoA& race);
  Routine AddRollingBulletin(std::string line);
};

}  // namespace game
