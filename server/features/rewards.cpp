/*
 * Hands a set of items to the player and returns the amounts given next to the totals that result.
 * The totals are read only after the last item has been given.
 */
#include "server/features/rewards.h"

#include "server/players/Rules.h"

namespace game::server {

Given GiveAll(Request& request, const Map<std::string, int>& items) {
  RefillEnergy(request.save.Base, request.now);
  for (const auto& [id, count] : items) request.Give(id, count);
  Given given;
  for (const auto& [id, count] : items) {
    const auto item = given.items.emplace_back(Ptr<Equip>::New());
    item->ID = id;
    item->Count = count;
    given.totals.push_back(request.Told(id, count));
  }
  return given;
}

}  // namespace game::server
