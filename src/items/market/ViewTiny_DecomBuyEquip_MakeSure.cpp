/*
 * Lets the player choose how many pieces to order and shows the price for that number. The slider
 * is the only place where the number is kept: Count derives it for the labels and for the order
 * alike. Initialize must come first, since the other steps read the market row it finds.
 */
#include "items/market/ViewTiny_DecomBuyEquip_MakeSure.h"

#include <algorithm>
#include <cmath>

#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/framework/activities.h"
#include "items/StoreItem.h"
#include "items/market/MarketItem.h"
#include "items/market/MarketOrder.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"

namespace game {

REGISTER(ViewTiny_DecomBuyEquip_MakeSure, IView_Tiny)

void ViewTiny_DecomBuyEquip_MakeSure::OnCreated() {
  IView_Tiny::OnCreated();
  slider_BuyCount->onChange = {this, &ViewTiny_DecomBuyEquip_MakeSure::OnSliderValueChange};
  btn_OnekeyChoose->onClick = {this, &ViewTiny_DecomBuyEquip_MakeSure::OneKeyChoose};
  btn_Buy->onClick = {this, &ViewTiny_DecomBuyEquip_MakeSure::BuyProduct};
  closeBtn->onClick = {this, [this] { Close(); }};
  _Language();
}

void ViewTiny_DecomBuyEquip_MakeSure::_Language() {
  m_lblMake->text(LocalizationFishS::Get("_Make"));
  m_lblConsume->text(LocalizationFishS::Get("_ConsumeFailUI") + ":");
  btn_OnekeyChoose->SetText("_Aqua_MaxSlot");
  closeBtn->SetText("_Btn_Cancel");
  btn_Buy->SetText("_Btn_Sure");
}

void ViewTiny_DecomBuyEquip_MakeSure::Initialize(const StoreItem& gear) {
  _marketData = MarketOrder::RowOf(gear.m_strPropID);
  item->Show(gear, true);
  // Called by hand because the slider may not have moved since the last item, while the price per
  // piece has changed.
  OnSliderValueChange();
  Open();
}

// From 1 at the slider's start to 10 at its end.
int ViewTiny_DecomBuyEquip_MakeSure::Count() const {
  // Each tenth of the slider is one piece, rounded up: 0.05 gives 1, 0.11 gives 2. At 0 the
  // product is 0, which max lifts to 1.
  return std::max(1, static_cast<int>(std::ceil(slider_BuyCount->value() * Most)));
}

void ViewTiny_DecomBuyEquip_MakeSure::OnSliderValueChange() {
  lbl_Count->text("x" + std::to_string(Count()));
  lbl_Price->text(std::to_string(Count() * _marketData->CostCount));
}

// The most that leaves the player a coin.
void ViewTiny_DecomBuyEquip_MakeSure::OneKeyChoose() {
  // At 100 coins each and 500 in hand, 5 would use up all, so it stops at 4. It stays at 1 even if
  // that is too dear. The slider then goes to 3/9, which Count turns back into 4.
  int count = Most;
  while (1 < count && count * _marketData->CostCount >= zq_UserInfo::UserData()->FishCoin()) --count;
  slider_BuyCount->value(static_cast<float>(count - 1) / (Most - 1));
}

void ViewTiny_DecomBuyEquip_MakeSure::BuyProduct() {
  if (MarketOrder::IsOpen()) {
    MarketOrder::OfferWhatIsMade();  // its row may be filtered out
    return CommUIRem::ShowTip(LocalizationFishS::Get("Market_Tips_04"));
  }
  // Checked at the press, as the event can end while the window is open.
  if (_marketData->IsShow == MarketData::InEvent && !ZqUtil::IsDecomActivityOpen()) {
    return CommUIRem::ShowTip(LocalizationFishS::Get("_ActOld"));
  }
  // The window closes only through placed, so after a refusal it stays with the chosen number.
  MarketOrder::Place(_marketData->EquipID, Count(), {this, [this] { Close(); }});
}

}  // namespace game
