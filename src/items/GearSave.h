// Looks of gear, boxes and the worn set in the player's save.
#pragma once

#include <string>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct EquipSkins {
  std::string Skin, EndT;
  int IsNew = 0;
  FIELDS(EquipSkins, Skin, EndT, IsNew)
};

struct EquipEffects {
  std::string Effect, EndT;
  int IsNew = 0;
  FIELDS(EquipEffects, Effect, EndT, IsNew)
};

struct BoxInfo {
  int Number = 0;
  std::string Date;
  FIELDS(BoxInfo, Number, Date)
};

namespace Go::Save {
// The worn set with the numbers that the server gives its items. The game itself goes by the four ids.
struct EquipOn {
  std::string RodID, ReelID, LureID, LineID;
  std::int64_t RodEID = 0, ReelEID = 0, LureEID = 0, LineEID = 0, Sugar1EID = 0, Sugar2EID = 0, Sugar3EID = 0;
  FIELDS(EquipOn, RodID, ReelID, LureID, LineID, RodEID, ReelEID, LureEID, LineEID, Sugar1EID, Sugar2EID, Sugar3EID)
};
}  // namespace Go::Save

}  // namespace game
