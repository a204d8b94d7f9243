/*
 * Shows one gift pack with its models, texts, prices and cells, and starts the purchase in the
 * currency that the pack names. Init fills the window before it opens it, and _Buy chooses the way
 * to pay. For jewels and gold the server's reply leads to OnBuy, which deducts the cost and hands
 * the goods to FaHuoXiTong; money goes through HttpPayCtrl. The window closes when a CallBack_Pay
 * message names its pack, or when Renew finds it bought.
 */
#include "payment/house/ViewTiny_GiftFour01.h"

#include <algorithm>

#include "boot/BetaModes.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/ShopTables.h"
#include "data/zq_PropCommon.h"
#include "engine/resources.h"
#include "engine/widgets.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/GiftOnShow.h"
#include "payment/GiftSave.h"
#include "payment/house/ViewTiny_GiftItem01.h"
#include "payment/orders/FaHuoXiTong.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/zq_TPayMsg.h"
#include "player/zq_UserInfo.h"
#include "shop/StoreRecords.h"
#include "shop/cells/PriceTag.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/amounts.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_GiftFour01, IView_Tiny)

namespace {

// The values index the table in SignOf and are compared with the pack's PriceType, so their order
// must not change.
enum PriceType { Jewels, Gold, Money };
constexpr int kHundredths = 100;  // what is paid in jewels or gold has them too

int SignOf(int priceType) {
  constexpr StoreMoney signs[] = {StoreMoney::Jewel, StoreMoney::Gold, StoreMoney::RealMoney};
  // The check keeps an unknown type from reading outside the table; it gives 0 instead.
  return priceType >= Jewels && priceType <= Money ? +signs[priceType] : 0;
}

// Money, energy and other goods have no cell.
bool IsTackle(const std::string& id) {
  using enum zq_PropType;
  return std::ranges::any_of(std::initializer_list{PT_Rod, PT_Reel, PT_Lure, PT_Line, PT_DebrisRod, PT_DebrisReel},
                             [&id](zq_PropType kind) { return zq_PropCommon::IsExistProp(kind, id); });
}

Arguments Asked(const std::string& productId, int price) {
  return {{"ProductID", productId}, {"Price", std::to_string(price)}};
}

void OnBuy(const ResBuyGift& reply, const char* currency, const char* reason) {
  constexpr int bought = 1;
  if (reply.Status != bought) return;
  // Deducts the cost that the reply states, not the price that was sent. Any status other than 1
  // has returned before this, leaving balance and goods untouched.
  zq_UserInfo::Instance().Give(currency, -reply.Cost, reason);
  FaHuoXiTong::Instance->GiveReward(reply.Type, reply.ProductID, reply.GiveEquips, reply.TotalEquips, reply.GiftInfo);
}

}  // namespace

void ViewTiny_GiftFour01::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnBuy->onClick = {this, &ViewTiny_GiftFour01::_Buy};
  MessageCenter::AddMsgListener(MsgType::CallBack_Pay, {this, &ViewTiny_GiftFour01::OnBought});
}

void ViewTiny_GiftFour01::OnDestroyed() {
  MessageCenter::RemoveMsgListener(MsgType::CallBack_Pay, {this, &ViewTiny_GiftFour01::OnBought});
}

void ViewTiny_GiftFour01::Init(const Ptr<zq_GiftData1>& data) {
  m_GiftData = data;
  std::vector<zq_QuestItem> items;
  for (const zq_GiftData1::Item& item : data->items) items.push_back({item.Id, item.Count, 0});
  show->node()->active(true);
  show->ShowModels(items);
  InitLabel();
  InitItem();
  Open();
}

void ViewTiny_GiftFour01::InitLabel() {
  const std::string& id = m_GiftData->GiftId;
  m_lblTitle01->key(id + "_01");
  // What has no cell is told here.
  const auto gold = std::ranges::find(m_GiftData->items, zq_CommonValue::GOLD_ID, &zq_GiftData1::Item::Id);
  // A pack without gold shows 0 here.
  m_lblTitle02->text(LocalizationFishS::Get(id + "_02", {gold == m_GiftData->items.end() ? 0 : gold->Count}));
  m_lblTitle03->key(id + "_03");
  originalPrice->Show(ZqUtil::DoPrice2Yuan(m_GiftData->OriginalPrice), SignOf(m_GiftData->PriceType));
  price->Show(ZqUtil::DoPrice2Yuan(m_GiftData->CurrentPrice), SignOf(m_GiftData->PriceType));
}

void ViewTiny_GiftFour01::InitItem() {
  // Removes the cells of an earlier Init, which would otherwise stay beside the new ones.
  for (const Ref<Node>& cell : m_gridItem->node()->children()) Destroy(cell);
  for (const zq_GiftData1::Item& item : m_GiftData->items) {
    if (!IsTackle(item.Id)) continue;
    // A cell has room for one number: the upgrade level when it is above 0, otherwise the count.
    // Level 3 with a count of 1 shows 3, level 0 with a count of 5 shows 5.
    const bool isUpgraded = item.EnhancedLv > 0;
    Resources::Make("View/Collaborative/GiftItem01", m_gridItem->node())
        ->Get<ViewTiny_GiftItem01>()
        ->Init(item.Id, isUpgraded ? item.EnhancedLv : item.Count, isUpgraded, show->node());
  }
  m_gridItem->Reposition();
}

// --- Buying

void ViewTiny_GiftFour01::_Buy() {
  const std::string& id = m_GiftData->GiftId;
  const int sum = m_GiftData->CurrentPrice;
  switch (m_GiftData->PriceType) {
    case Jewels: {
      // The price is in hundredths, the balance in whole jewels. A price of 30000 with 250 jewels
      // gives 300 - 250 = 50 missing, so the shortage is reported and no request is sent. With 300
      // jewels nothing is missing and the purchase goes on.
      const int missing = sum / kHundredths - zq_UserInfo::UserData()->m_nCash();
      constexpr int tooFewJewels = -1;
      if (missing > 0) {
        ZqUtil::DoBuyError(tooFewJewels, missing, "SuperGift");
        return;
      }
      return JewelGift(id, sum);
    }
    case Gold:
      // Unlike jewels, gold is not compared with the balance beforehand; GoldGift handles a
      // shortage when the server reports it.
      return GoldGift(id, sum);
    case Money:
      return RMBGift(id, sum, id + "_01");
  }
}

void ViewTiny_GiftFour01::JewelGift(const std::string& productId, int price) {
  // The handler captures nothing, so the reply can be dealt with after the window has closed.
  AskSurely<proto::ReqJewelGift, ResBuyGift>(
      Asked(productId, price), [](const ResBuyGift& reply) { OnBuy(reply, zq_CommonValue::JEWEL_ID, "SuperGift"); });
}

void ViewTiny_GiftFour01::GoldGift(const std::string& productId, int price) {
  AskSurely<proto::ReqGoldGift, ResBuyGift>(Asked(productId, price), [](const ResBuyGift& reply) {
    constexpr int tooLittle = -1;
    if (reply.Status == tooLittle) return ZqUtil::Zarn_GoldMark(false);
    OnBuy(reply, zq_CommonValue::GOLD_ID, "GoldGift");
  });
}

void ViewTiny_GiftFour01::RMBGift(const std::string& productId, int price, std::string_view name) {
  // In beta mode no payment is started.
  if (!BetaModes::IsBeta) HttpPayCtrl::Instance->Pay(zq_TPayMsg::For(productId, price, name));
}

// It can be had once.
void ViewTiny_GiftFour01::OnBought(const KeyValuesUpdate& message) {
  // Running is tested first, because the listener exists from OnCreated on, when m_GiftData is
  // still null.
  if (Running() && message.Key == m_GiftData->GiftId) Close();
}

void ViewTiny_GiftFour01::Renew() {
  const Ptr<GiftInfo> state = zq_UserInfo::m_dicGiftInfo.value(m_GiftData->GiftId);
  // Without a record the pack counts as not bought, and the window stays.
  if (state && state->Buy != 0) Close();
}

ActionDefault ViewTiny_GiftFour01::ControlModel() {
  // The window is looked up on each call and not captured, so the returned action does nothing if
  // the window has closed in the meantime.
  const auto set = [](bool shown) {
    const Ref<ViewTiny_GiftFour01> window = SingleView<ViewTiny_GiftFour01>::Living();
    if (window && window->Running()) window->show->node()->active(shown);
  };
  set(false);
  return [set] { set(true); };
}

}  // namespace game
