/*
 * Fills the card of a pack from its product: title and picture by type and group, background by
 * type, then the count and what is added. For jewels ShowJewels has to follow Show, because both
 * write the added count and the later one stays.
 */
#include "shop/cells/PackCard.h"

#include "engine/widgets.h"
#include "payment/jewels.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(PackCard, Component)

void PackCard::Show(const zq_Product& product) {
  // Type 2 and group 3 give "StoreItem_2_3" for the title and "Icon_2_3" for the picture.
  const std::string key = std::to_string(product.shopType) + "_" + std::to_string(product.groupID);
  lbl_Name->text(LocalizationFishS::Get("StoreItem_" + key));
  lbl_Count->text(std::to_string(product.count));
  spr_icon->spriteName("Icon_" + key);
  // A reference, so assigning to it changes the sprite itself; a type not named below keeps the
  // picture it has.
  std::string& background = Get<Sprite>()->sprite;
  if (product.shopType == +StorePack::Gold) background = "Goldbg";
  if (product.shopType == +StorePack::Energy) background = "EnergyBg";
  if (product.shopType == +StorePack::Jewel) background = "Jewelbg";
  ShowExtra(product.ext_Count);
}

void PackCard::ShowExtra(int count) {
  go_ExtItem->active(count > 0);
  lbl_ExtItem_Count->text(std::to_string(count));
}

void PackCard::ShowJewels(const PayMallItemRes& entry) {
  // Places in a pack: after what is bought comes what the first purchase adds, then what each one adds.
  constexpr std::size_t firstTime = 2, always = 3;
  // The third place has index 2. A pack with two places gives 0, which hides the addition.
  ShowExtra(entry.m0.size() >= always ? entry.m0[always - 1]->r3 : 0);
  if (ZqUtil::TimesBought(entry.m4) <= 0 && entry.m0.size() >= firstTime) spr_ExtItem_Double->active(true);
}

std::string NameOfPurchase(const zq_Product& product) {
  if (product.shopType == +StorePack::Gold) return "BuyGold_NotEnughJewel";
  return product.shopType == +StorePack::Energy ? "BuyEnergy_NotEnughJewel" : "";
}

}  // namespace game
