// Answers about the tanks.
#pragma once

#include "net/transport/records/ProgressRecords.h"

namespace game {

// A tank bought or widened, or fish sold.
struct BuyAquaRes {
  int t1 = 0;          // 1 done, 0 too few jewels, -2 too little gold
  std::string t2;      // the tank; of a sale the moments at which its fish came, with commas between
  int t3 = 0, t4 = 0;  // gold and jewels that the player has now
  int t5 = 0;          // sales while all tanks were full
  int M = 0;           // how many times its worth a sale has paid
  Ptr<ResADMInfo> ResADM;
  FIELDS(BuyAquaRes, t1, t2, t3, t4, t5, M, ResADM)
};

struct AquaActivityRes {
  int t1 = 0, t2 = 0;  // t2: the event's coins that the player has now
  Ptr<ResADMInfo> ResADM;
  FIELDS(AquaActivityRes, t1, t2, ResADM)
};

}  // namespace game
