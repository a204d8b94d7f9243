// Replies of the market, which takes gear for fish coins and makes gear for them.
#pragma once

#include "net/transport/records/ProgressRecords.h"
#include "player/save/SaveData.h"

namespace game {

// To an order. `state` 1: placed; 0: refused; else something is still being made.
struct StructBuyEquip {
  int fishcoin = 0;  // what the player has then
  Ptr<DecompositionEquipSave> equipsave;
  int state = 0;
  Ptr<ResADMInfo> ResADM;
  FIELDS(StructBuyEquip, fishcoin, equipsave, state, ResADM)
};

// To taking a rod or reel apart. `state` 1: done.
struct StructSellEquip {
  Ptr<Equip> equip;  // what is left of it
  int fishcoin = 0;
  int state = 0;
  FIELDS(StructSellEquip, equip, fishcoin, state)
};

// To fetching what has been made, or having it at once. `state` 0: not enough jewels; 2: something is wrong with its
// time.
struct StructGetReward {
  int jewelcount = 0;
  Ptr<Equip> equip;
  int state = 0;
  FIELDS(StructGetReward, jewelcount, equip, state)
};

}  // namespace game
