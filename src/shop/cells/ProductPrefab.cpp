/*
 * Fills the cell of a hot product: item, discount, price, progress of the gear and the button that
 * leads to the popup for buying. Percent feeds both the badge and Cost, so the two agree. HaveBuy
 * turns the cell into a sold one, without price, badge or press.
 */
#include "shop/cells/ProductPrefab.h"

#include "boot/PreStart.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "items/cells/ItemPrefab.h"
#include "items/equipment/card/DebrisBar.h"
#include "items/equipment/card/GearValues.h"
#include "player/zq_UserInfo.h"
#include "shop/ViewTiny_BuyLimit_MakeSure.h"
#include "shop/cells/DiscountBadge.h"
#include "shop/cells/PriceTag.h"
#include "shop/discounts.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/text/amounts.h"

namespace game {

REGISTER(ProductPrefab, Component)

bool ProductPrefab::IsPresent(const zq_Product& product) {
  return zq_UserInfo::UserData()->m_nTutLimitShop == 0 && product.itemID == "D_Rod_0002_01";
}

int ProductPrefab::Percent(const zq_Product& product) {
  constexpr int all = 100;
  // A present counts as undiscounted, so its badge stays hidden and Cost returns the full price,
  // not 0; Init then puts the free label in its place.
  return IsPresent(product) ? all : ZqUtil::ShopDiscount(product.groupID);
}

int ProductPrefab::Cost(const zq_Product& product) { return Discounted(product.price, Percent(product)); }

void ProductPrefab::Init(const Ptr<zq_Product>& product) {
  item->Init(product->itemID, product->count, ItemShow::Bag, false, true, 0);
  constexpr float room = 164;  // more than other cells have
  item->node()->FindDeep("lbl_Name")->Get<Label>()->width(room);
  spr_Discount->Show(Percent(*product));
  price->Show(ZqUtil::StoreFontChangeFomat(Cost(*product)), product->moneyType);
  // Has to follow price->Show, which switches the free label off.
  if (IsPresent(*product)) price->ShowFree();
  ShowDebris(product->itemID);
  btn_Buy->onClick = {this, [product] {
                        if (Tut_Switch::sm_bTutLimitTheShop) PreStart::Instance->CommonMarkDestroy(false);
                        ViewTiny_BuyLimit_MakeSure::Instance()->OpenHot(product);
                      }};
}

// Of parts and of gear itself.
void ProductPrefab::ShowDebris(const std::string& id) {
  const Ptr<zq_DebrisData> part = zq_GameData::GetDebrisDataById(id);
  // A part leads to the gear it belongs to; any other item is looked up under its own ID.
  const std::string& gear = part ? part->m_strEqpId : id;
  const bool isGear = gear.starts_with("Rod_") || gear.starts_with("Sr_");
  go_Debris->active(isGear);
  if (!isGear) return;
  Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(gear);
  // Gear the player lacks gets a blank Equip, so that level and bar are filled the same way. It is
  // not added to the player's items.
  if (!owned) {
    owned = Ptr<Equip>::New();
    owned->ID = gear;
  }
  const GearRows rows(owned);
  lbl_EquipLv->text(std::to_string(owned->UpgLv));
  // Without a next row there is no number of parts to reach, which the empty optional tells the
  // bar.
  debris->Show(owned->Count, rows.next ? std::optional(rows.next->NeedDebrisCnt) : std::nullopt);
}

void ProductPrefab::HaveBuy() {
  btn_Buy->onClick = nullptr;
  btn_Buy->isEnabled(false);
  price->node()->active(false);
  spr_Discount->node()->active(false);
  go_Buyed->active(true);
}

}  // namespace game
