/*
 * Shows one pack with its picture, amount and price, and leaves the buying to whoever opened it.
 * Init fills the window from the item and then opens it. The buy button runs actOut, which the
 * caller has to supply, and closes the window after that.
 */
#include "shop/ViewTiny_BuyEquip.h"

#include "data/constants/zq_CommonValue.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_BuyEquip, IView_Tiny)

Ref<ViewTiny_BuyEquip> ViewTiny_BuyEquip::Instance() { return SingleView<ViewTiny_BuyEquip>::Instance(); }

void ViewTiny_BuyEquip::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnBuy->onClick = {this, [this] {
                         actOut();
                         Out();
                       }};
}

void ViewTiny_BuyEquip::Init(const Ptr<StoreItem>& m_Item) {
  const StoreItem& item = *m_Item;
  m_Icon->spriteName(item.m_strTuBiao);
  m_sprIconBg->sprite = StoreInfoS::GetPropBg(item.m_strPropID);
  m_lblNum->text("x" + std::to_string(item.m_nBuyAmount));
  ZqUtil::SetTextShadow(m_lblName, LocalizationFishS::Get(item.m_strPropID));
  SetPrice(item);
  Open();
}

void ViewTiny_BuyEquip::SetPrice(const StoreItem& item) {
  // A gold price other than 0 decides for gold; the jewel price is read just when it is 0.
  const bool isGold = item.m_nGoldPrice != 0, isLine = item.m_viewItemType == BagViewItemType::Line;
  // In small letters, because the word is put into the sentence of the tip.
  const std::string kind = Text::Lower(LocalizationFishS::Get(isLine ? "_ShopTog_Line" : "_ShopTog_Lure"));
  m_lblTip->text(LocalizationFishS::Get(isGold ? "GoldBuy" : "JewelBuy", {kind}));
  ZqUtil::SetTextShadow(m_lblMoney, std::to_string(isGold ? item.m_nGoldPrice : item.m_nJewelPrice));
  m_sprMoneyIcon->sprite = isGold ? zq_CommonValue::GOLD_ID : zq_CommonValue::JEWEL_ID;
}

}  // namespace game
