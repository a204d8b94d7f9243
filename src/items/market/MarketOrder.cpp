/*
 * Sends the player's order to the server in three kinds of request, to place it, take it, or take
 * it at once, and writes the answers into the save. The single order there is the shared state:
 * OnPlaced replaces it, OfferWhatIsMade marks it as made, and OnTaken closes it. Since the answers
 * arrive later, what the caller wants to know comes back through callbacks.
 */
#include "items/market/MarketOrder.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "hub/topbar/screens.h"
#include "items/market/ViewTiny_DecompositionReward.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/MarketRecords.h"
#include "payment/GiftSave.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

constexpr const char *kPlace = "0", *kNow = "1", *kTake = "2", *kReason = "DecomBuyEquip";

// Gives the save's own pointer by reference, so OnPlaced can put another order in its place. It
// can be null, which IsOpen checks.
Ptr<DecompositionEquipSave>& Order() { return zq_UserInfo::UserData()->DecomBuyEquip; }

Arguments Of(const char* type, const std::string& marketId, int count) {
  return {{"Type", std::string(type)}, {"ItemId", marketId}, {"Count", std::to_string(count)}};
}

// The server may have an order already: this one, when its first answer got lost, or one from another device.
void OnPlaced(const StructBuyEquip& answer, const std::string& marketId, const ActionDefault& placed) {
  // Only state 0 ends here. With another state the order that came along is adopted even if it is
  // for a different item, and placed still runs; the player is then told as well.
  if (answer.state == 0) return CommUIRem::ShowTip(LocalizationFishS::Get("Market_Tips_03"));
  const bool isThis = answer.equipsave && answer.equipsave->ItemId == marketId;
  if (answer.state != 1 && !isThis) CommUIRem::ShowTip(LocalizationFishS::Get("当前正在制作装备，请退出界面刷新"));
  if (!answer.equipsave) return;
  Order() = answer.equipsave;
  const auto coins = Ptr<Equip>::New();
  coins->ID = zq_CommonValue::FishCoin_ID;
  // This is the server's figure itself, passed on with true. OnSold in the selling popup passes a
  // difference, with false.
  coins->Count = answer.fishcoin;
  zq_UserInfo::Instance().AddItem_Enhance(coins, true, kReason, std::to_string(coins->Count));
  placed();
  OpenScreen::Renew();
  ZqUtil::RefreshADMCtrl(answer.ResADM, true);
}

void OnTaken(const StructGetReward& answer, const ActionGeneric<bool>& answered) {
  // A refusal leaves the order's state alone, so it can be asked for again.
  if (answer.state != 1) return answered(false);
  // The order is closed before answered runs, so a callback that checks IsOpen no longer finds it.
  Order()->State = MarketOrder::None;
  if (answer.equip) zq_UserInfo::Instance().AddItem_Enhance(answer.equip, true, kReason, answer.equip->ID);
  answered(true);
  OpenScreen::Renew();
}

void OnTakenNow(const StructGetReward& answer) {
  if (answer.state == 0) CommUIRem::ShowTip(LocalizationFishS::Get("_BuyFail_NotEnughJewel"));
  if (answer.state == 2) CommUIRem::ShowTip(LocalizationFishS::Get("当前结束时间存在问题，请联系客服"));
  if (answer.state != 1) return;
  const auto jewels = Ptr<Equip>::New();
  jewels->ID = zq_CommonValue::JEWEL_ID;
  jewels->Count = answer.jewelcount;
  zq_UserInfo::Instance().AddItem_Enhance(jewels, true, "DecomGetReward", std::to_string(jewels->Count));
  constexpr int kBought = 4;
  const auto made = Ptr<Equip>::New();
  // The reward window shows the order's item and count, not the answer's equip, which OnTaken puts
  // into the save.
  made->ID = Order()->ItemId;
  made->Count = Order()->ItemCount;
  OnTaken(answer, {});
  SingleView<ViewTiny_MainQuestReward>::Instance()->Show(std::vector{made}, kBought);
}

}  // namespace

Ptr<MarketData> MarketOrder::RowOf(std::string_view itemId) {
  const auto& rows = zq_GameData::m_listMarketData;
  // A part of the EquipID is enough, so Rod1 finds the row D_Rod1. The search runs from the end,
  // hence the last match wins.
  const auto isOf = [itemId](const Ptr<MarketData>& row) { return row->EquipID.find(itemId) != std::string::npos; };
  const auto found = std::find_if(rows.rbegin(), rows.rend(), isOf);
  return found == rows.rend() ? nullptr : *found;
}

bool MarketOrder::IsOpen() { return Order() && Order()->State != MarketOrder::None; }

bool MarketOrder::IsOf(std::string_view marketId) { return IsOpen() && Order()->ItemId == marketId; }

void MarketOrder::Place(const std::string& marketId, int count, ActionDefault placed) {
  AskSurely<proto::ReqDecomBuyEquip, StructBuyEquip>(
      Of(kPlace, marketId, count),
      [marketId, placed](const StructBuyEquip& answer) { OnPlaced(answer, marketId, placed); });
}

// An order must exist, as it is read unchecked. Both callbacks report back: the first by the
// answer's state, the second with false, so the caller is not left waiting.
void MarketOrder::Take(ActionGeneric<bool> answered) {
  AskSurely<proto::ReqDecomBuyEquip, StructGetReward>(
      Of(kTake, Order()->ItemId, Order()->ItemCount),
      [answered](const StructGetReward& answer) { OnTaken(answer, answered); }, [answered](int) { answered(false); });
}

void MarketOrder::TakeNow() {
  AskSurely<proto::ReqDecomBuyEquip, StructGetReward>(Of(kNow, Order()->ItemId, Order()->ItemCount), &OnTakenNow);
}

void MarketOrder::OfferWhatIsMade() {
  // An order whose end is exactly now still waits. One already marked Made passes again, so a
  // reward that was refused is offered anew.
  if (!IsOpen() || ToolTime::StringToDate(Order()->EndTime) >= ToolTime::SerTimeNewest) return;
  Order()->State = Made;
  SingleView<ViewTiny_DecompositionReward>::Instance()->Initialize({});
}

}  // namespace game
