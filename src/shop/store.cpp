/*
 * Leads the player to a section of the store and answers purchases that failed. The Zarn functions
 * share OpenStore, which opens the window only if it isn't open yet and then moves to the section,
 * and they hang the caller's callback on its end. DoBuyError turns the server's negative states
 * into notices, some of which lead on to the store. The discount lists fall back to full prices
 * without an event.
 */
#include "shop/store.h"

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "events/framework/ActivityDataManager.h"
#include "shop/BuySManager.h"
#include "shop/DiscountData.h"
#include "shop/ViewTiny_NoBoxNum.h"
#include "shop/ViewTiny_NotJewel.h"
#include "shop/ViewTiny_RandomStore.h"
#include "ui/toast/CommUIRem.h"

namespace game {

namespace {

// None until there is a store. Whoever has opened it hears of its end, also when the player is led on within it.
Ref<ViewTiny_RandomStore> OpenStore(StoreType section, std::string_view visit = "") {
  // What is short is offered there too.
  if (SingleView<ViewTiny_NotJewel>::IsLifeOn(true)) SingleView<ViewTiny_NotJewel>::Living()->Close();
  // Asked before Instance, so that the answer tells of the store as it was and not of the window
  // just fetched.
  const bool isOpen = SingleView<ViewTiny_RandomStore>::IsLifeOn(true);
  const Ref<ViewTiny_RandomStore> store = ViewTiny_RandomStore::Instance();
  if (!store) return nullptr;
  if (!isOpen) {
    store->Open();
    // Only a new visit gets a name. A player led from one section to another keeps the one that he
    // came with.
    if (!visit.empty()) ZqUtil::RewardEvtName = visit;
  }
  store->LocateStore(section);
  return store;
}

}  // namespace

void ZqUtil::Zarn_BoxMark(const ActionDefault& act, const ActionDefault& actOut) {
  act();
  // Added to the callbacks already there, so that an earlier opener still hears of the end.
  // Without a store, `actOut` is dropped.
  if (const Ref<ViewTiny_RandomStore> store = OpenStore(StoreType::BoxStore)) store->act_Out1 += actOut;
}

void ZqUtil::Zarn_EnergyMark() { OpenStore(StoreType::EnergyStore); }

void ZqUtil::Zarn_JewelMark(bool isEnough, const ActionDefault& act, ActionDefault actOut, std::string_view name) {
  if (zq_DebugSwitch::PayLog) Debugger::LogError("不足数量：");
  act();
  // The name is copied into a string because the notice may run this later, when the text behind
  // the view could be gone.
  const ActionDefault go = [actOut = std::move(actOut), name = std::string(name)] {
    if (const Ref<ViewTiny_RandomStore> store = OpenStore(StoreType::JewelStore, name)) store->act_Out += actOut;
  };
  if (isEnough) {
    go();
  } else {
    // The store isn't opened here but handed to the notice as what follows it.
    CommUIRem::ShowCommonMark("_BuyFail_NotEnughJewel", "", go);
  }
}

void ZqUtil::Zarn_GoldMark(bool isEnough, ActionDefault act) {
  const ActionDefault go = [act = std::move(act)] {
    if (const Ref<ViewTiny_RandomStore> store = OpenStore(StoreType::GoldStore)) store->act_Out += act;
  };
  if (isEnough) {
    go();
  } else {
    CommUIRem::ShowCommonMark("_Gold_NotEnough", "", go);
  }
}

void ZqUtil::View_BuyFail() { BuySManager::ShowChargeUI(BuyType::Gold); }

bool ZqUtil::DoBuyError(int state, int need, std::string_view name, ActionDefault act) {
  // Set before the state is looked at, so a purchase that succeeds leaves its name for the reports
  // too.
  RewardEvtEnterName = name;
  if (state >= 0) return false;
  const auto notice = [](const char* text, ActionDefault then = {}) {
    CommUIRem::ShowCommonMark(text, "", std::move(then));
  };
  switch (state) {
    case -1:
      // The first argument picks the money: 0 for jewels, 1 for gold. The need is captured by
      // value, as the notice can outlast this call.
      notice("_BuyFail_NotEnughJewel", [need] { ViewTiny_NotJewel::Show(0, need); });
      break;
    case -2:
      notice("_Gold_NotEnough", [need] { ViewTiny_NotJewel::Show(1, need); });
      break;
    case -3:
      notice("_Energy_NotEnough", &Zarn_EnergyMark);
      break;
    case -9:
      ViewTiny_NoBoxNum::Show();
      break;
    case -10:
      // A caller's own answer takes the place of the notice; it is used for this state only.
      if (act) {
        act();
      } else {
        notice("_LvNotEnough");
      }
      break;
    case -11:
      notice("_Reinforcement_level");
      break;
    case -12:
      notice("打折券已过期");
      break;
    case -13:
      notice("打折券已使用");
      break;
    // Any other negative state, such as -4, ends at the window for charging.
    default:
      View_BuyFail();
  }
  return true;
}

std::vector<int> ZqUtil::GetBoxDisCount() {
  const auto event = ActivityDataManager::Of<DiscountActBase>(WelfareRewardUIType::GACHA);
  // Without the event there are six entries, one for each index of a box purchase, all at the full
  // price.
  return event ? event->Discounts() : std::vector(6, 100);
}

std::vector<int> ZqUtil::GetShopDisCount() {
  const auto event = ActivityDataManager::Of<DiscountActBase>(WelfareRewardUIType::LiMITSHOP);
  return event ? event->Discounts() : std::vector(3, 100);
}

}  // namespace game
