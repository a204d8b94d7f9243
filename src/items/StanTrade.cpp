/*
 * Brings the results of casts, drops, evolutions and sales into the player's data, and decides
 * whether an upgrade for gold succeeds. Server records replace entries of m_listProp directly,
 * while energy, gold and dropped items go through AddItem_Enhance. A dropped item is added first
 * and then shown in a popup, whose outAct can lead on to the success screen.
 */
#include "items/StanTrade.h"

#include <algorithm>
#include <cmath>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "data/Equip.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "fishing/results/IViewInGame_Success.h"
#include "items/ViewTiny_DropItemShow.h"
#include "net/transport/records/EquipmentRecords.h"
#include "net/transport/records/ProgressRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

// Items are matched by ID and the list's pointer is swapped for the server's record, so a Ptr to
// the old record no longer shows the bag's state. Owned items that the answer doesn't name stay;
// named ones that aren't owned are not added.
void StanTrade::ConsumeN(const Ptr<ResConsume>& res, bool consumeEnergy, std::string_view reason) {
  if (!res) return;
  for (const Ptr<Equip>& left : res->ListEquip) {
    for (Ptr<Equip>& owned : zq_UserInfo::UserData()->m_listProp) {
      if (left && owned->ID == left->ID) owned = left;
    }
  }
  if (consumeEnergy) EnergyConsume(res->Energy, res->EnergyTime, reason);
}

void StanTrade::EnergyConsume(int energy, std::string_view energyTime, std::string_view reason) {
  zq_UserInfo::UserData()->m_strEnergyTime(std::string(energyTime));
  const auto change = Ptr<Equip>::New();
  change->ID = "Ie_vit_01";
  change->Count = energy;
  zq_UserInfo::Instance().AddItem_Enhance(change, false, reason, "");
}

// --- Drops

namespace {

void PointToAquarium(bool isLevelUp) {
  if (const Ref<IViewInGame_Success>& screen = IViewInGame_Success::Living) screen->TutSellAndAquaCtrl(isLevelUp);
}

Ref<ViewTiny_DropItemShow> Present(std::string_view id, int count, ItemShow view = ItemShow::Bag) {
  const Ref<ViewTiny_DropItemShow> popup = ViewTiny_DropItemShow::Instance();
  popup->Init(id, count, view);
  popup->ShowFind();
  return popup;
}

void Take(const Ptr<Equip>& item) { zq_UserInfo::Instance().AddItem_Enhance(item, false, "Drop", ""); }

}  // namespace

void StanTrade::JudgeGetDropItem(const Ptr<Equip>& item, bool isLevelUp) {
  if (!item) return;
  Take(item);
  Present(item->ID, item->Count)->outAct = [isLevelUp] { PointToAquarium(isLevelUp); };
}

void StanTrade::JudgeGetDropCNGreenItem(const Ptr<Equip>& item) {
  Take(item);
  const Ref<ViewTiny_DropItemShow> popup = ViewTiny_DropItemShow::Instance();
  popup->InitCNGreen(item->ID, item->Count);
  popup->ShowFind();
}

void StanTrade::CNGreenGetDropItem(const Ptr<Equip>& item) {
  Take(item);
  Present(item->ID, item->Count);
}

void StanTrade::CouponGetDropItem(const CouponDrop& drop, bool isLevelUp) {
  const auto& goods = zq_PropCommon::m_listPropEtc;
  const auto coupon = std::ranges::find(goods, drop.ID, [](const Ptr<zq_PropData_ETC>& row) { return row->id; });
  if (coupon == goods.end()) return Debugger::LogError("strid  == null");
  Present((*coupon)->m_strID, drop.Off, ItemShow::Coupon)->outAct = [isLevelUp] { PointToAquarium(isLevelUp); };
}

// --- Gear

bool StanTrade::EvolutionEquip(zq_PropType itemType, std::string_view OldItemID, const std::string& EvolutionItemID) {
  // Stays empty for any kind but rod and reel, so the call then returns false before anything is
  // changed or saved.
  Ptr<Equip> found;
  for (const Ptr<Equip>& item : zq_UserInfo::UserData()->m_listProp) {
    if (item->ID != OldItemID || !zq_PropCommon::IsExistProp(itemType, OldItemID)) continue;
    if (itemType == zq_PropType::PT_Rod || itemType == zq_PropType::PT_Reel) {
      found = item;
    } else {
      Debugger::LogError("该道具不支持进化");
    }
  }
  if (!found) return false;
  EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  // The worn set knows gear by ID, so it must change along with the item, or it would name one
  // that the bag no longer has.
  for (std::string* id : {&worn.RodID, &worn.ReelID}) {
    if (*id == OldItemID) *id = EvolutionItemID;
  }
  found->ID = EvolutionItemID;
  zq_UserInfo::SaveNow("");
  return true;
}

namespace {

// `act` is taken by value so that the coroutine owns it; a reference could dangle after the wait.
Routine InTheNextFrame(ActionDefault act) {
  co_await NextFrame();
  act();
}

}  // namespace

void StanTrade::SellItem_Net(const std::string& itemID, const Ptr<ResSellEquip>& res, ActionDefault act) {
  View_Masks::LockSecond(0.5F);
  // Replaced before the gold is added, so that AddItem_Enhance works on the bag as it is after the
  // sale.
  zq_UserInfo::UserData()->m_listProp = res->Equips;
  const auto gold = Ptr<Equip>::New();
  gold->ID = zq_CommonValue::GOLD_ID;
  gold->Count = res->Gold;
  zq_UserInfo::Instance().AddItem_Enhance(gold, true, "SellItem", itemID);
  PreStart::GoCoroutine(InTheNextFrame(std::move(act)));
}

bool StanTrade::CalcUpgradeSuccess(bool isGold, int upgradeNum, int UpgFailNum) {
  if (upgradeNum <= 3 || !isGold) return true;
  // With upgradeNum 16 the chance is 80 - 40 = 40, and 100 / 40 = 2.5 rounds to 2 (halves go to
  // the even number by default). So from 3 failures on success is certain and nothing is drawn;
  // before that the draw must be below 40.
  const double chance = 80 - 2.5 * upgradeNum;
  return std::nearbyint(100 / chance) < UpgFailNum || Random::Range(1, 100) < chance;
}

}  // namespace game
