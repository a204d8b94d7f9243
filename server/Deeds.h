// What players do, as quests, achievements and activity points count it. A feature that counts says so itself:
//
//   const AtDeed counting(Count);
#pragma once

#include <string_view>

#include "quests/QuestType.h"
#include "server/Request.h"

namespace game::server {

struct Deed {
  QuestType what;
  std::string_view of;  // the species, item or water
  float value;          // the length, rarity, grade, level or place
  int amount;
};

// What a quest's row asks for.
struct Goal {
  int kind;
  std::string_view of;
  float least, amount;

  // How much of it is done after the deed.
  float After(float done, const Deed& deed) const;
};

class AtDeed {
 public:
  explicit AtDeed(void (*count)(Request&, const Deed&));
  static void Run(Request& request, const Deed& deed);
};

// Called with the jewels that a player has spent, on whatever it was.
class AtSpending {
 public:
  explicit AtSpending(void (*count)(Request&, int jewels));
  static void Run(Request& request, int jewels);
};

// Where a feature notes what has changed, for the reply.
ResADMInfo& News(Request& request);

}  // namespace game::server
