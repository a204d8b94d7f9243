// The tanks, their fish and the psionic fish in the player's save.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct AquaInfo {
  // The meaning of its members is the aquarium's.
  struct AquaFish {
    std::string t1;
    float t2 = 0;
    std::string t3, t4;
    int t5 = 0;
    std::string t6, t7;
    int t8 = 0;
    std::int64_t t9 = 0;
    int t10 = 0, t11 = 0;
    FIELDS(AquaFish, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11)
  };
  std::string id;                                  // the main tank
  Map<std::string, std::vector<Ptr<AquaFish>>> p;  // by tank
  std::vector<std::string> a;                      // owned tanks
  FIELDS(AquaInfo, id, p, a)
};

struct PsionicFishInfo {
  std::string FId, AquaId;
  int Star = 0, Exp = 0, StolenNum = 0;
  std::vector<std::string> Stealeruid;
  std::string PutInTime;
  int Mood = 0, Growth = 0, Debris = 0, Matured = 0;
  FIELDS(PsionicFishInfo, FId, AquaId, Star, Exp, StolenNum, Stealeruid, PutInTime, Mood, Growth, Debris, Matured)
};

using PsionicFishMap = Map<std::string, Ptr<PsionicFishInfo>>;

// The psionic fish of one tank.
struct PsionicFish {
  PsionicFishMap _PsionicFishInfo;
};

struct Psionic {
  std::optional<Map<std::string, PsionicFishMap>> PsionicAqua{std::in_place};  // by tank
  FIELDS(Psionic, PsionicAqua)
};

}  // namespace game
