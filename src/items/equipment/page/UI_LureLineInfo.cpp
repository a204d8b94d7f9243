/*
 * Shows one lure or line and handles wearing and buying it. OpenItemInfo fills the fields and
 * redraws; the price, the values and the wear button are worked out from those fields, so their
 * helpers run after it has set them. A purchase goes from ShowBuyUI to Buy, whose reply updates
 * the player's data and then starts Bought, LockAnim and StampAnim. During the stamp FixedTick
 * counts the number up, and ReFreshItemInfo at the end draws the real state.
 */
#include "items/equipment/page/UI_LureLineInfo.h"

#include <algorithm>
#include <cmath>

#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/page/ViewTiny_NewLLComInfo.h"
#include "items/equipment/page/wearing.h"
#include "items/equipment/upgrades.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "shop/ViewTiny_BuyEquip.h"
#include "shop/purchases.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(UI_LureLineInfo, Component)

namespace {

// What a purchase has changed. The server tells the whole bag and the new total of the money.
void TakeBought(const ResBuyEquip& reply, bool isGold) {
  zq_UserInfo& player = zq_UserInfo::Instance();
  // An empty list is not taken over, as it would wipe the bag.
  if (!reply.Base->EquipHave.empty()) zq_UserInfo::UserData()->m_listProp = reply.Base->EquipHave;
  // Money travels as an Equip whose ID names the currency and whose Count is the new total, not
  // the amount spent.
  const auto money = Ptr<Equip>::New();
  money->ID = isGold ? zq_CommonValue::GOLD_ID : zq_CommonValue::JEWEL_ID;
  money->Count = isGold ? reply.Base->Gold : reply.Base->Jewel;
  player.AddItem_Enhance(money, true, "Buy", reply.Base->Equip ? reply.Base->Equip->ID : "");
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
}

}  // namespace

void UI_LureLineInfo::OnStarted() {
  m_BtnEquipItem->onClick = {this, [this] {
                               const auto answered = [page = Ref<UI_LureLineInfo>(this)](const ResEquipItem& reply) {
                                 if (reply.State == 0) return;
                                 Wearing::PutOn(reply);
                                 if (page) page->PutOn();
                               };
                               const Arguments what{{"EquipID", m_Equip->ID}};
                               if (m_ItemType == BagViewItemType::Lure) {
                                 AskSurely<proto::ReqEquipLure, ResEquipItem>(what, answered);
                               } else {
                                 AskSurely<proto::ReqEquipLine, ResEquipItem>(what, answered);
                               }
                             }};
  BtnComEquip->onClick = {this, [this] {
                            const Ref<ViewTiny_NewLLComInfo> both = ViewTiny_NewLLComInfo::Instance();
                            both->ActOut = {this, &UI_LureLineInfo::ReFreshItemInfo};
                            both->Open(m_ItemData, false);
                          }};
  m_BtnBuyItem->onClick = {this, &UI_LureLineInfo::ShowBuyUI};
  m_BtnGetChannel->onClick = [] { CommUIRem::ShowCommonMark("_OperationActivity"); };
}

void UI_LureLineInfo::OpenItemInfo(const Ptr<StoreItem>& itemData, const Ptr<Equip>& equip) {
  node()->active(static_cast<bool>(itemData));
  // Without an item the fields keep what they had; the page is just hidden.
  if (!itemData) return;
  m_ItemData = itemData;
  m_Equip = equip;
  m_ItemType = itemData->m_viewItemType;
  const std::string& id = itemData->m_strPropID;
  // A shop number of -1 means that the item isn't sold; one that gets used up then offers
  // m_BtnGetChannel instead.
  const bool isSold = itemData->m_nShopXuhao != -1, isUsedUp = itemData->m_bXiaoHaoPin;
  m_BtnBuyItem->node()->active(isSold);
  m_BtnGetChannel->node()->active(!isSold && isUsedUp);
  // The ID decides between lure and line, not m_ItemType; the two rows name their jewel price
  // differently.
  if (const Ptr<zq_PropData_Lure> lure = zq_PropCommon::GetPropLure(id)) {
    m_Data = lure;
    m_gold = lure->m_nGoldBuy;
    m_jewels = lure->m_nJewelBuy;
  } else if (const Ptr<zq_PropData_Line> line = zq_PropCommon::GetPropLine(id)) {
    m_Data = line;
    m_gold = line->m_nGoldBuy;
    m_jewels = line->m_nCashBuy;
  }
  IsEquipItem = zq_UserInfo::IsEquipOn(m_ItemType, id);
  BtnComEquip->node()->active(!IsEquipItem && !ActOut);

  ZqUtil::SetTextShadow(m_EquipName, LocalizationFishS::Get(id));
  m_EquipBg->sprite = spr_BuyAnimBg->sprite = StoreInfoS::GetPropBg(id);
  m_EquipIcon->spriteName(m_Data->m_strIcon);
  icon_BuyAnim->spriteName(m_Data->m_strIcon);
  m_Lock->node()->active(!equip);
  // This is the count on screen, from which FixedTick later starts; at 0 it also keeps the wear
  // button hidden.
  _lastCount = equip ? equip->Count : 0;
  m_EquipNum->text(equip && isUsedUp ? "x" + std::to_string(_lastCount) : "");
  SetBuyItemMoney();
  SetAttribute();
  IsHideBtnEquip();
}

void UI_LureLineInfo::SetBuyItemMoney() {
  // A gold price wins over jewels: with 500 gold and 20 jewels it shows 500 and the gold icon. Buy
  // picks the currency by the same test, and the two must agree.
  ZqUtil::SetTextShadow(m_lblPrice, std::to_string(m_gold != 0 ? m_gold : m_jewels));
  m_SprMoneyIcon->sprite = m_gold != 0 ? zq_CommonValue::GOLD_ID : zq_CommonValue::JEWEL_ID;
}

std::vector<UI_LureLineInfo::Value> UI_LureLineInfo::Values() const {
  if (const auto* lure = dynamic_cast<const zq_PropData_Lure*>(m_Data.get())) {
    return {{"_Aqua_FishInfo_04", lure->m_nShowRare, lure->m_nRareMax},
            {"_Rare_Value", lure->m_nShowWeight, lure->m_nWeightMax}};
  }
  if (const auto* line = dynamic_cast<const zq_PropData_Line*>(m_Data.get())) {
    return {{"_LineLength", line->m_fLen, line->m_nLenMax}};
  }
  return {};
}

void UI_LureLineInfo::SetAttribute() {
  const std::vector<Value> values = Values();
  for (std::size_t i = 0; i < m_EquipAttribute.size(); ++i) {
    const bool isThere = i < values.size();
    // Rows without a value are switched off at their parent; a line has one value, so its first
    // row alone stays.
    m_EquipAttribute[i]->node()->parent()->active(isThere);
    if (!isThere) continue;
    // Rounded before dividing, so the bar agrees with the printed number: 12.4 of 50 gives 12 and
    // a fill of 0.24. A maximum of 0 gives an empty bar in place of a division by zero.
    const float now = std::nearbyint(values[i].now), most = std::nearbyint(values[i].most);
    m_EquipAttributeName[i]->text(LocalizationFishS::Get(values[i].name));
    m_EquipAttribute[i]->text(std::to_string(static_cast<int>(now)));
    m_EquipAttributePro[i]->fill(most > 0 ? now / most : 0);
  }
}

void UI_LureLineInfo::IsHideBtnEquip() {
  const bool canWear = !IsEquipItem && _lastCount > 0;
  m_BtnEquipItem->node()->active(canWear);
  m_TipEquip->node()->active(!canWear);
  // An entry with a count of 0 gives "_NotEnough", no entry at all "_DontHave".
  const char* const key = IsEquipItem ? "_Shop_Equiped" : m_Equip ? "_NotEnough" : "_DontHave";
  ZqUtil::SetTextShadow(m_TipEquip, LocalizationFishS::Get(key));
}

void UI_LureLineInfo::PutOn() {
  // Opened again because IsEquipItem has to be read anew, now that Wearing has taken the answer
  // in.
  OpenItemInfo(m_ItemData, m_Equip);
  ActOut.RunLast();
  ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquip);
}

// --- Buying

void UI_LureLineInfo::ShowBuyUI() {
  const Ref<ViewTiny_BuyEquip> popup = ViewTiny_BuyEquip::Instance();
  popup->actOut = {this, &UI_LureLineInfo::Buy};
  popup->Init(m_ItemData);
}

void UI_LureLineInfo::Buy() {
  constexpr int kBuyLureLess = 51;  // added to the kind it is the request of that kind
  // Captured with the request, so the reply is booked to the currency that was asked for even if
  // the page has moved on to another item.
  const bool isGold = m_gold != 0;
  const Arguments what{{"ID", m_ItemData->m_strPropID},
                       {"Type", std::to_string(kBuyLureLess + +m_ItemType)},
                       {"MoneyType", isGold ? "1" : "0"}};
  AskSurely<proto::ReqBuyEquip, ResBuyEquip>(
      what, [page = Ref<UI_LureLineInfo>(this), isGold](const ResBuyEquip& reply) {
        if (!reply.Base) return;
        if (ZqUtil::IsRefused(*reply.Base, "BuyLineLure", page ? page->ActOut : ActionDefault())) return;
        TakeBought(reply, isGold);
        if (page) page->Bought();
      });
}

void UI_LureLineInfo::Bought() {
  View_Masks::LockSecond(0.2F);
  const Ptr<Equip> now = zq_UserInfo::Instance().GetProp(m_ItemData->m_strPropID);
  // FixedTick counts up to m_nHaveAmount, so it has to be brought up to date before the animation
  // starts.
  if (now) m_ItemData->m_nHaveAmount = now->Count;
  const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living();
  if (IsEquipItem && bag) bag->RefreshEquipOn();
  _rate = 0;
  isPlayAnim = false;
  LockAnim();
}

void UI_LureLineInfo::LockAnim() {
  // An item that the player already had shows no lock, so the stamp comes at once.
  if (!m_Lock->node()->active()) return StampAnim();
  tween_LockDisappear->Restart();
  Sequence().Append(Tween::Scale(m_Lock->node(), 2, 0.5F)).Call({this, &UI_LureLineInfo::StampAnim}).Owner(node());
}

void UI_LureLineInfo::StampAnim() {
  transform_BuyAnim->active(true);
  transform_BuyAnim->Get<TweenScale>()->Restart();
  // Starts the counting in FixedTick, which goes on for the 0.9 seconds until the stamp goes.
  isPlayAnim = true;
  Sequence()
      .Wait(0.9F)
      .Call({this,
             [this] {
               transform_BuyAnim->active(false);
               isPlayAnim = false;
               ReFreshItemInfo();
             }})
      .Owner(node());
}

void UI_LureLineInfo::FixedTick() {
  if (!isPlayAnim) return;
  // Only whole steps show: from 5 to 8, the fourth tick makes 1.2 and shows x6, the seventh makes
  // 2.1 and shows x7, and min then holds it at x8.
  _rate += 0.3F;
  m_EquipNum->text("x" + std::to_string(std::min(_lastCount + static_cast<int>(_rate), m_ItemData->m_nHaveAmount)));
}

void UI_LureLineInfo::ReFreshItemInfo() {
  // LockAnim has left the lock at twice its size and its alpha tween run; both are undone before
  // OpenItemInfo decides whether the lock shows.
  m_Lock->node()->localScale(1);
  tween_LockDisappear->Reset();
  OpenItemInfo(m_ItemData, zq_UserInfo::Instance().GetProp(m_ItemData->m_strPropID));
}

}  // namespace game
