#pragma once

#include "server/Request.h"

namespace game::server {

// The worn set, as replies tell it.
Ptr<EquipOn> Worn(const Request& request);

// Nobody is ever without the starting gear. Gives what the player lacked of it and has again.
std::vector<Ptr<Equip>> HaveStartingGear(Request& request);

// Ends the use of what is lent, since another item takes its place. None for the player's own.
Ptr<Equip> EndTrial(const Request& request, std::string_view id);

// What the player wore before he tried out lent gear. It comes back when that is over.
struct BeforeTrial {
  std::string RodID, ReelID;
  FIELDS(BeforeTrial, RodID, ReelID)
};

}  // namespace game::server
