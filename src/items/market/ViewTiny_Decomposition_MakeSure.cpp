/*
 * Works out what a piece of gear and its parts bring, and has the server take them apart once the
 * player agrees. Show computes the price afresh from the save and enables the button only for a
 * price above zero; Renew relies on that to see whether anything is left. After a sale the answer
 * goes into the save first, then the market's list is rebuilt from it and the popup closes.
 */
#include "items/market/ViewTiny_Decomposition_MakeSure.h"

#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "items/BagDataTool.h"
#include "items/equipment/card/DebrisBar.h"
#include "items/market/DecompositionEquip_SellPanel.h"
#include "items/market/MarketItem.h"
#include "items/market/MarketOrder.h"
#include "items/market/ViewTiny_DecompositionEquip.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/MarketRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_Decomposition_MakeSure, IView_Tiny)

namespace {

constexpr const char* kReason = "Decompostion";

// The price comes from the table row for the piece as it is now, from the table of its kind.
// Without a row it is 0.
int PriceOf(const Ptr<Equip>& owned, BagViewItemType kind) {
  if (kind == BagViewItemType::Rod) {
    const Ptr<zq_PropData_Rod> row = zq_GameData::GetRodCurData(owned);
    return row ? row->SellPrice : 0;
  }
  const Ptr<zq_PropData_Reel> row = zq_GameData::GetReelCurData(owned);
  return row ? row->SellPrice : 0;
}

// Also when the server has refused because nothing is left of it: its first answer got lost.
bool IsSold(const StructSellEquip& reply) {
  return reply.state == 1 || (reply.equip && reply.equip->UpgLv == 0 && reply.equip->Count == 0);
}

void OnSold(const StructSellEquip& reply) {
  if (reply.equip) zq_UserInfo::Instance().AddItem_Enhance(reply.equip, true, kReason, reply.equip->ID);
  const auto coins = Ptr<Equip>::New();
  coins->ID = zq_CommonValue::FishCoin_ID;
  // The answer holds the new balance, so the gain is the difference: 450 after 300 gives 150. It
  // must be taken before the coins are added below, and the same 150 is then shown as the reward.
  coins->Count = reply.fishcoin - zq_UserInfo::UserData()->FishCoin();
  zq_UserInfo::Instance().AddItem_Enhance(coins, false, kReason, std::to_string(coins->Count));
  const Ref<ViewTiny_DecompositionEquip> market = SingleView<ViewTiny_DecompositionEquip>::Living();
  // The rows still hold the gear as it was before the sale, so they are made anew if the market is
  // open.
  if (market) market->SellPanel->RefreshUI();
  CommUIRem::ShowReward(coins);
}

}  // namespace

void ViewTiny_Decomposition_MakeSure::Initialize(const Ptr<StoreItem>& data) {
  mainData = data;
  btn_Buy->onClick = {this, &ViewTiny_Decomposition_MakeSure::SellProduct};
  Show();
  Open();
}

void ViewTiny_Decomposition_MakeSure::Show() {
  item->Show(*mainData);
  const Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(mainData->m_strPropID);
  const int level = owned ? owned->UpgLv : 0, parts = owned ? owned->Count : 0;
  const Ptr<MarketData> row = MarketOrder::RowOf(mainData->m_strPropID);
  // The piece counts only from level 1, parts count at any level. A piece worth 200 with 5 parts
  // at 10 brings 250; at level 0 the same parts bring 50. Without a market row the parts add
  // nothing.
  const int price = (level > 0 ? PriceOf(owned, mainData->m_viewItemType) : 0) + parts * (row ? row->DecomCount : 0);
  m_nUpLv->text(level > 0 ? LocalizationFishS::Get("_Shop_Grade") + std::to_string(level) : "");
  m_Debris->Show(parts, BagDataTool::PartsForNext(*mainData, owned));
  lbl_Price->text(std::to_string(price));
  btn_Buy->isEnabled(price > 0);
}

void ViewTiny_Decomposition_MakeSure::Renew() {
  // Show comes first, because it sets the button that the next line asks.
  Show();
  if (!btn_Buy->isEnabled()) Close();  // it has been taken apart, but no answer has told it
}

void ViewTiny_Decomposition_MakeSure::SellProduct() {
  const Arguments what{{"MsgType", "DecomEquip"}, {"ItemId", mainData->m_strPropID}};
  AskSurely<proto::ReqDecompositionEquip, StructSellEquip>(
      what, [popup = Ref<ViewTiny_Decomposition_MakeSure>(this)](const StructSellEquip& reply) {
        // A refusal leaves the popup open and the save untouched.
        if (!IsSold(reply)) return;
        // The sale is booked even if the popup has gone by now; only closing needs it.
        OnSold(reply);
        if (popup) popup->Close();
      });
}

}  // namespace game
