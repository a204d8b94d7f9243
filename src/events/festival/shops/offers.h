// What game and server both know of the offers of an event's shop.
#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "data/Equip.h"
#include "data/tables/ShopTables.h"
#include "items/GearSave.h"

namespace game {

// Everything that it brings is a look that the player has for ever. `looks`: his, by equipment.
inline bool HasNothingNew(const ActShopData& offer, const Map<std::string, std::vector<Ptr<EquipSkins>>>& looks) {
  return std::ranges::all_of(offer.m_arrRewardItem, [&looks](const zq_QuestItem& item) {
    return std::ranges::any_of(looks, [&item](const auto& gear) {
      return std::ranges::any_of(
          gear.second, [&item](const Ptr<EquipSkins>& look) { return look->Skin == item.ID && look->EndT == "0"; });
    });
  });
}

}  // namespace game
