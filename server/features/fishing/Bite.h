// Which fish takes the lure at a place, what it is worth, and what comes up with it.
#pragma once

#include <optional>

#include "data/tables/WorldTables.h"
#include "net/transport/records/FishingRecords.h"
#include "server/Request.h"

namespace game::server {

inline constexpr int Ordinary = 1, Bottles = 10;  // groups of species

// A fish that is to bite for sure, if it lives there; none: by chance.
struct WantedFish {
  std::string id;
  int grade = 0;
};

// All of the reply that depends on the fish. Refuses when nothing bites there. The fish of events take the lure in
// plain casts only, not in races.
ResFishing DrawBite(Request& request, const zq_MapData& place, const WantedFish& wanted = {}, bool isPlainCast = true);

// A fish as it is, whoever hooks it.
struct Specimen {
  std::string id;
  int grade = 0;
  float length = 0, weight = 0, hitPoints = 0;
};

// What swims at a place, for who has no lure, quest or lesson: the others in a race, and the fish of a challenge. Made
// once, it draws as many as one likes; the same chance gives the same fish.
class Shoal {
 public:
  Shoal(const Tables& tables, const zq_MapData& place);
  // By their shares among the bites there; nothing that only floats.
  Specimen Draw(Chance& chance) const;
  // One of this species; none where it doesn't live.
  std::optional<Specimen> Draw(Chance& chance, std::string_view species, int grade) const;

  // A species at that place.
  struct Kind {
    std::string id;
    float longest = 0, heaviest = 0;
    int hitPoints = 0;  // of the smallest one
    Specimen Grown(int grade, Chance& chance) const;
  };

 private:
  std::vector<Kind> m_kinds;
  std::vector<float> m_chances;
};

}  // namespace game::server
