/*
 * Shows the finished order and asks the server for it when the player presses the button. A
 * success closes the window and runs the caller's action; a refusal opens the ways out.
 */
#include "items/market/ViewTiny_DecompositionReward.h"

#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "items/market/MarketItem.h"
#include "items/market/MarketOrder.h"
#include "payment/GiftSave.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_DecompositionReward, IView_Tiny)

void ViewTiny_DecompositionReward::OnCreated() {
  IView_Tiny::OnCreated();
  btn_GetReward->onClick = {this, &ViewTiny_DecompositionReward::GetReward};
  btn_GetReward->SetText("_Mailbox_message_05");
  closeBtn->onClick = {this, [this] { Close(); }};
}

void ViewTiny_DecompositionReward::Initialize(ActionDefault action) {
  // An order must exist here; OfferWhatIsMade has checked that before it calls.
  const DecompositionEquipSave& order = *zq_UserInfo::UserData()->DecomBuyEquip;
  _act = std::move(action);
  // The order names its item with D_ in front, while the item itself goes without: D_Rod1 becomes
  // Rod1. Show puts the prefix back for the name.
  item->Show(*StoreItem::CreateStoreItemData(order.ItemId.substr(std::string_view("D_").size())), true);
  lbl_Count->text("x" + std::to_string(order.ItemCount));
  Open();
}

void ViewTiny_DecompositionReward::GetReward() {
  MarketOrder::Take({this, [this](bool isTaken) {
                       if (!isTaken) {
                         // Without this a refused player would be held in the window.
                         closeBtn->node()->active(true);
                         ignoresBackKey = false;
                         return;
                       }
                       Close();
                       _act();
                     }});
}

}  // namespace game
