/*
 * Holds the fixed table of buffs and looks them up by name. A skill names its buff by Id,
 * BuffMonitor keeps the row that it gets, and BuffProcessor carries out the factors in it.
 */
#include "fishing/buffs/BuffData.h"

#include <algorithm>

namespace game {

// The match is exact, with upper and lower case: "cut" is found, "Cut" is not. The pointer stays
// valid until the program ends, because the table is built on the first call and never changed;
// callers may keep it for a whole fight.
const tempBuff* BuffData::Find(std::string_view id) {
  using enum EBuffProcessor;
  // Factors are applied in the order of the row. DGMTension, for one, adds 500 to the damage and 1
  // to the tension speed in the same frame.
  static const std::vector<tempBuff> buffs{
      {"RecoverAnger", {{Recover, "0.5"}}},
      {"Skill", {{AngerSpeed, "3"}}},
      {"DefenseAdd", {{Defense, "500"}}},
      {"PersonCRLUP", {{CRLUP, "0.3"}}},
      {"FishCRLAdd", {{ByCRL, "0.2"}}},
      {"PersonDGMUP", {{DGMUP, "1000"}}},
      {"DGMTension", {{DGMUP, "500"}, {TensionUp, "1"}}},
      {"Disturbed", {{Defense, "-10"}}},
      {"Tough", {{ByCRL, "10"}}},
      {"Guard", {{Defense, "100"}}},
      {"GuardLose", {{FishGuard, "false"}}},
      {"BreakePersonCombo", {{DelPersonCombo, "true"}}},
      {"AllDMGDown", {{AngerDamage, "-100"}, {DGMUP, "-300"}}},
      {"Blindness", {{Blindness, "true"}}},
      {"Falldown", {{TakeUpSpeed, "-0.2"}, {DGMUP, "-3"}}},
      {"cut", {{CRLUP, "1"}, {CRLMultiple, "2"}}},
      {"eyeing", {{AngerDamage, "50000"}}},
      {"hide", {{CantCounter, "false"}}},
      {"Leisure", {{DGMUP, "500"}}},
      {"ko", {{ROfI, "50"}}},
      {"Stabilize", {{TensionCantDown, "true"}}},
      {"EscapeSpeed", {{EscapeSpeed, "1"}}},
      {"CounterAnger", {{AngerDown, "-15"}}},
      {"HighDropBlood", {{HighDropBlood, "true"}}},
      {"DoubleAnger", {{DoubleAnger, "true"}}},
      {"SuperFishBegin", {{FishIsSuper, "true"}}},
      {"SuperRecover", {{Recover, "0.5"}}},
      {"MinRecover", {{Recover, "0.2"}}},
      {"EscapeSpeedThree", {{EscapeSpeed, "100"}}},
      {"CRLAndMUL", {{CRLDouble, "true"}, {CRLMulDouble, "true"}}},
      {"ROFIGOGO", {{ROfIDouble, "true"}}},
      {"FishStunTen", {{ChangeFishState, "StunCycle_R"}}},
      {"AngerSpeedUP", {{AngerSpeed, "100"}}},
  };
  const auto found = std::ranges::find(buffs, id, &tempBuff::Id);
  return found == buffs.end() ? nullptr : &*found;
}

}  // namespace game
