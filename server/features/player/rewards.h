#pragma once

#include "server/Request.h"

namespace game::server {

// What has been given, and what the player has of it now, as replies tell it: each item once.
struct Given {
  std::vector<Ptr<Equip>> items, totals;
};
Given GiveAll(Request& request, const Map<std::string, int>& items);

}  // namespace game::server
