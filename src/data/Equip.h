// What the player owns or is given: items, the worn set, trial periods.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

// A period in which a rod or reel may be used at a fixed upgrade level.
struct Trial {
  static constexpr int Over = -1, Seen = -1;
  std::string Id;
  int State = 0;  // or Over
  int Upglv = 0;
  std::string EndT;
  int Index = 0;
  int New = 0;  // or Seen, by the player
  FIELDS(Trial, Id, State, Upglv, EndT, Index, New)
};

// One owned or granted item. What it is follows from its id alone. In lists of rewards `Count` is the amount, for
// equipment that wears out the durability left, for upgradable equipment the debris held.
struct Equip {
  std::string ID;
  Map<std::string, std::string> Attr;  // options of a rod or reel; of a coupon its end time
  Map<std::string, std::string> Skill;
  int UpgLv = 0;  // 0: only debris is held
  int Count = 0;
  int Lock = 0;
  int Skin = 0;
  int Effect = 0;
  int Trial = 0;  // the one in use, counted from 1
  std::vector<Ptr<::game::Trial>> Trials;
  FIELDS(Equip, ID, Attr, Skill, UpgLv, Count, Lock, Skin, Effect, Trial, Trials)
};

// The worn set.
struct EquipOn {
  std::string LineID, LureID, ReelID, RodID;
  void EquipSelf(const EquipOn& other) { *this = other; }
  FIELDS(EquipOn, LineID, LureID, ReelID, RodID)
};

// The argument of synthesis and upgrade requests.
struct SyntheticType {
  std::string Type;   // "1" rod, "2" reel
  std::string IDEqp;  // what is made or upgraded
  std::string ID;     // the debris that pays
  int State = 0;      // 1: as far as it goes
  FIELDS(SyntheticType, Type, IDEqp, ID, State)
};

// An entry of a reward or price list in the tables.
struct zq_QuestItem {
  std::string ID;
  int Cont = 0;
  int Time = 0;
  FIELDS(zq_QuestItem, ID, Cont, Time)
};

}  // namespace game
