/*
 * Gives a set of items to the player and lists each gift beside its total for the reply.
 * Everything is given before the first total is read, so the totals describe the state after the
 * whole set.
 */
#include "server/features/player/rewards.h"

#include "server/players/Rules.h"

namespace game::server {

Given GiveAll(Request& request, const Map<std::string, int>& items) {
  RefillEnergy(request.save.Base, request.now);
  for (const auto& [id, count] : items) request.Give(id, count);
  Given given;
  for (const auto& [id, count] : items) {
    const auto item = given.items.emplace_back(Ptr<Equip>::New());
    const Ptr<Equip>& total = given.totals.emplace_back(request.Told(id, count));
    item->ID = id;
    item->Count = id.starts_with("S_") ? total->Count : count;  // of a look it says how long it lasts
  }
  return given;
}

}  // namespace game::server
