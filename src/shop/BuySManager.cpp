/*
 * Sends a shortage of energy, gold or jewels to the matching part of the store.
 */
#include "shop/BuySManager.h"
#include "shop/store.h"

namespace game {

void BuySManager::ShowChargeUI(BuyType eType, std::string_view) {
  if (eType == BuyType::Energy) ZqUtil::Zarn_EnergyMark();
  if (eType == BuyType::Gold) ZqUtil::Zarn_GoldMark();
  if (eType == BuyType::Jewel) ZqUtil::Zarn_JewelMark();
}

}  // namespace game
