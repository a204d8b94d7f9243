// Everything that a reply gives the player.
#include <algorithm>

#include "aquarium/sim/AquaSave.h"
#include "aquarium/sim/RefreshFishReward.h"
#include "core/Debugger.h"
#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "core/util/numbers.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/text.h"
#include "events/EventSave.h"
#include "events/framework/ActivityDataManager.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/house/UI_HouseMenu.h"
#include "items/BagDataTool.h"
#include "items/GearSave.h"
#include "payment/GiftSave.h"
#include "player/state/LateGoods.h"
#include "player/zq_UserInfo.h"
#include "shop/ActivityInfo.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// Rods, reels, lures and lines only, the same four kinds that EquipItem has slots for.
bool IsEquipment(std::string_view id) {
  for (zq_PropType kind : {zq_PropType::PT_Rod, zq_PropType::PT_Reel, zq_PropType::PT_Lure, zq_PropType::PT_Line}) {
    if (zq_PropCommon::IsExistProp(kind, id)) return true;
  }
  return false;
}

void Add(int& value, int count, bool isReplace) { value = isReplace ? count : Sum(value, count); }

// An item that comes without its end time is kept all the same, as one that has run out.
std::string EndTime(const Equip& item) {
  // The time stands in Attr under the item's own id.
  if (const std::string* time = item.Attr.get(item.ID)) return *time;
  Debugger::LogError("No end time for " + item.ID);
  return "";
}

// Replaces the entry with the same id, or adds one.
template <class T>
void Keep(Map<std::string, std::vector<Ptr<T>>>& byEquipment, const std::string& equipment, std::string T::* id,
          const Ptr<T>& owned) {
  // Makes an empty list for gear that has none yet.
  std::vector<Ptr<T>>& list = byEquipment[equipment];
  for (Ptr<T>& entry : list) {
    // The member pointer id says which field tells entries apart, Skin or Effect. Null entries are
    // passed over.
    if (entry && (*entry).*id == (*owned).*id) {
      entry = owned;
      return;
    }
  }
  list.push_back(owned);
}

// Lent gear is one with what the player has of it.
void AddTrials(std::vector<Ptr<Equip>>& bag, const std::string& id, const std::vector<Ptr<Trial>>& trials) {
  auto item = std::ranges::find(bag, id, [](const Ptr<Equip>& owned) { return owned->ID; });
  if (item == bag.end()) {
    // The new iterator has to be taken over, since inserting can move the whole list and leave the
    // old one pointing nowhere.
    item = bag.insert(item, Ptr<Equip>::New());
    (*item)->ID = id;
  }
  (*item)->Trials.insert((*item)->Trials.end(), trials.begin(), trials.end());
}

// What the profile counts in a plain number.
int* CounterOf(std::string_view id) {
  using G = zq_GameData;
  // Gives a pointer into the profile for reading and writing, or null when the id isn't counted
  // this way. Asking can already change the profile: a coin not seen before gets its entry, and a
  // missing MoneyCard is made.
  SaveData_User& profile = *zq_UserInfo::UserData();
  if (G::IsActHero(id)) return &profile.m_nAHExtItem;
  if (G::IsActivityCoin(id)) return &profile.m_nActivityCoin;
  if (G::IsCoins(id)) return &profile.m_DCoinS[std::string(id)];
  if (id != zq_CommonValue::MONEYCARD) return nullptr;
  if (!profile.MoneyCard) profile.MoneyCard = Ptr<MoneycardSave>::New();
  return &profile.MoneyCard->Amount;
}

// "Ie_D_Kun" is a part of the spirit fish "Ie_Kun".
std::string SpiritOf(std::string_view part) {
  // Cuts off the five characters of the prefix, so the id must be at least that long. Callers ask
  // IsPsionicFishDebris first.
  return "Ie_" + std::string(part.substr(std::string_view("Ie_D_").size()));
}

// Searches every tank, the idle one included, as a fish can be in any of them. The pointer leads
// to the fish itself, so its parts can be counted there.
Ptr<PsionicFishInfo> OwnSpirit(const std::string& kind) {
  for (const auto& [tank, fishes] : zq_UserInfo::m_dicPsionicFish) {
    if (const Ptr<PsionicFishInfo> owned = fishes ? fishes->_PsionicFishInfo.value(kind) : nullptr) return owned;
  }
  return nullptr;
}

// Who lacks the fish gets it with its first part: with one star, in no tank.
void AddSpiritParts(std::string_view id, int count, bool isReplace) {
  const std::string kind = SpiritOf(id);
  if (const Ptr<PsionicFishInfo> owned = OwnSpirit(kind)) return Add(owned->Debris, count, isReplace);
  const auto fish = Ptr<PsionicFishInfo>::New();
  fish->FId = kind;
  fish->AquaId = RefreshFishReward::Idle;
  fish->Star = 1;
  fish->Mood = 100;  // always
  fish->Debris = count;
  // The fish is filed under the same Idle that its AquaId names. OwnSpirit finds it there next
  // time, so further parts are added to it and don't make a second fish.
  Ptr<PsionicFish>& idle = zq_UserInfo::m_dicPsionicFish[RefreshFishReward::Idle];
  if (!idle) idle = Ptr<PsionicFish>::New();
  idle->_PsionicFishInfo.Set(kind, fish);
}

}  // namespace

// The id alone decides where the item goes, and the first branch that fits takes it, so the order
// of the tests counts. With isReplace the count is a new total where the branch knows totals,
// otherwise it is added. isZero has a change of 0 reported as well. An id that no branch knows
// does nothing.
void zq_UserInfo::AddItem_Enhance(const Ptr<Equip>& item, bool isReplace, std::string_view reason1,
                                  std::string_view reason2, bool isZero) {
  using G = zq_GameData;
  SaveData_User& profile = *_FishingUserInfo;
  const std::string& id = item->ID;
  const int count = item->Count;
  const std::string why = GoUtilS::Str_Joint_Why(reason1, reason2);
  // Adds to a value or replaces it; the change is told unless there is none.
  const auto change = [&](int (SaveData_User::*get)() const, void (SaveData_User::*set)(int),
                          void (*report)(int, std::string_view)) {
    // With 100 before and a count of 30, adding gives 130 and a difference of 30; replacing gives
    // 30 and a difference of -70.
    const int before = (profile.*get)(), after = isReplace ? count : Sum(before, count), difference = after - before;
    (profile.*set)(after);
    // The value is set before it is reported. Fish coins pass no report and change silently.
    if (report && (isZero || difference != 0)) report(difference, why);
    return difference;
  };

  if (IsEquipment(id)) {
    AddEquipment(item, isReplace, reason1);
  } else if (G::IsCash(id)) {
    // Only when jewels have become fewer, as by a lower total, is this refresh needed; a gain
    // skips it.
    if (change(&SaveData_User::m_nCash, &SaveData_User::m_nCash, &GoUtilS::Cash) < 0)
      ActivityDataManager::RefreshJewel();
  } else if (G::IsFishCoin(id)) {
    change(&SaveData_User::FishCoin, &SaveData_User::FishCoin, nullptr);
  } else if (G::IsGold(id)) {
    change(&SaveData_User::m_nGold, &SaveData_User::m_nGold, &GoUtilS::Gold);
  } else if (int* const counter = CounterOf(id)) {
    // These counters change without a report, so the reason is lost for them.
    Add(*counter, count, isReplace);
  } else if (G::IsPsionicFishDebris(id)) {
    AddSpiritParts(id, count, isReplace);
    // Told after the parts are counted, so that listeners read the new number.
    MessageCenter::SendMessage(MsgType::DataChange, {RefreshFishReward::Changed});
  } else if (G::IsExp(id)) {
    // At the highest level further experience is reported but not added. A total from the server
    // is still set.
    if (!isReplace && profile.m_nLevel() >= profile.m_nLevelMax) {
      if (isZero || count != 0) GoUtilS::Exp(count, why);
    } else {
      change(&SaveData_User::m_iExp, &SaveData_User::m_iExp, &GoUtilS::Exp);
    }
    IsEquipLvUp();
  } else if (G::IsEnergy(id)) {
    change(&SaveData_User::m_nEnergy, &SaveData_User::m_nEnergy, &GoUtilS::Energy);
  } else if (id.starts_with("Coupons")) {
    // Has to be tested before the shorter "Coupon" below, which fits these ids too. Each one is
    // added as a new entry, even with isReplace.
    m_listCoupons.push_back(
        Ptr<DiscountCoupons>::New(DiscountCoupons{item->UpgLv, id, count, item->Lock, EndTime(*item)}));
  } else if (id.size() > 6 && id.starts_with("Coupon")) {
    // Longer than six characters means that the bare word "Coupon" isn't taken for an id.
    _ToDoCoupon(id);
  } else if (id.starts_with("D_")) {
    AddDebris(*item, reason1);
  } else if (const Ptr<EquipTrialData> loan = zq_PropCommon::m_dicPropTrial.value(id)) {
    // The id names the loan, and the loan's ItemID the gear under which the bag keeps it.
    AddTrials(_FishingUserInfo->m_listProp, loan->ItemID, item->Trials);
  } else if (const Ptr<EquipSkinData> row = zq_PropCommon::m_dicPropSkin.value(id)) {
    // Filed under the gear that the look belongs to, not under the look's own id. Getting the same
    // look again replaces the entry with the new end time. Effects go the same way below.
    Keep(m_dicEquipSkin, row->m_strID, &EquipSkins::Skin,
         Ptr<EquipSkins>::New(EquipSkins{id, EndTime(*item), item->UpgLv}));
  } else if (const Ptr<EquipEffectData> effect = zq_PropCommon::m_dicPropEffect.value(id)) {
    Keep(m_dicEquipEffect, effect->m_strID, &EquipEffects::Effect,
         Ptr<EquipEffects>::New(EquipEffects{id, EndTime(*item), item->UpgLv}));
  }
}

// Has to look where AddItem_Enhance puts things, or a change would go unseen. A kind that gets its
// own place there needs a line here too. Plain numbers leave the level at 0.
LateGoods::Count LateGoods::Held(std::string_view id) {
  using G = zq_GameData;
  const SaveData_User& profile = *zq_UserInfo::UserData();
  if (G::IsCash(id)) return {profile.m_nCash()};
  if (G::IsFishCoin(id)) return {profile.FishCoin()};
  if (G::IsGold(id)) return {profile.m_nGold()};
  if (const int* const counter = CounterOf(id)) return {*counter};
  if (G::IsPsionicFishDebris(id)) {
    const Ptr<PsionicFishInfo> fish = OwnSpirit(SpiritOf(id));
    return {fish ? fish->Debris : 0};
  }
  if (G::IsExp(id)) return {profile.m_iExp()};
  if (G::IsEnergy(id)) return {profile.m_nEnergy()};
  // GetStoredProp leaves Skin and Effect alone, where GetProp would write defaults into the bag
  // just for looking. Debris is looked up under the item without "D_", as AddDebris counts it.
  const Ptr<Equip> item = zq_UserInfo::Instance().GetStoredProp(id.starts_with("D_") ? id.substr(2) : id);
  // The level is kept beside the count, since an upgrade can change it while the count ends up the
  // same.
  return item ? Count{item->Count, item->UpgLv} : Count{};
}

// The short way to add by id. It never replaces a total.
void zq_UserInfo::Give(const std::string& id, int count, std::string_view reason) {
  const auto item = Ptr<Equip>::New();
  item->ID = id;
  item->Count = count;
  AddItem_Enhance(item, false, reason, "");
}

void zq_UserInfo::AddEquipment(const Ptr<Equip>& item, bool isReplace, std::string_view reason) {
  const std::string id = item->ID;
  const auto own = Ptr<Equip>::New(*item);  // windows go on showing what was given
  DBEvent event{id, item->UpgLv, 0, item->Count, std::string(reason)};
  if (const Ptr<Equip> stored = GetProp(id)) {
    // Read before the count changes, so that the event tells what he had until now.
    event.Nowdb = stored->Count;
    if (isReplace) {
      // A total is reported as its difference: 5 held and a total of 8 make a change of 3.
      event.Changedb = item->Count - stored->Count;
      // The whole item is exchanged, with level and looks. Pointers taken from the bag earlier now
      // lead to the old one.
      SetProp(own);
    } else {
      // When adding, only the count of the stored item changes; its level and looks stay, whatever
      // the given item says.
      stored->Count = Sum(stored->Count, item->Count);
    }
  } else {
    _FishingUserInfo->m_listProp.push_back(own);
    GiveNewItem(id);
  }
  GoUtilS::DebrisEvent(event);
  // Only rods and reels have upgrade marks in the fishing view, so lures and lines leave it alone.
  const bool isUpgradable =
      zq_PropCommon::IsExistProp(zq_PropType::PT_Rod, id) || zq_PropCommon::IsExistProp(zq_PropType::PT_Reel, id);
  if (isUpgradable && ViewInner_InGame::Instance) {
    const EquipOn& worn = _FishingUserInfo->m_EquipOn;
    ViewInner_InGame::Instance->RefreshUpgradeMarks(worn.RodID, worn.ReelID);
    ViewInner_InGame::Instance->OneKeyCtrl();
  }
  IsEquipLvUp();
}

// "D_Rod_0002_01" is debris of "Rod_0002_01", which the bag counts under that item.
void zq_UserInfo::AddDebris(const Equip& item, std::string_view reason) {
  // Cuts off the two characters of "D_", which the caller has checked.
  const std::string id = item.ID.substr(2);
  DBEvent event{id, item.UpgLv, 0, item.Count, std::string(reason)};
  if (const Ptr<Equip> stored = GetProp(id)) {
    event.Nowdb = stored->Count;
    stored->Count = Sum(stored->Count, item.Count);
  } else {
    // Debris of gear that he lacks makes a bag entry holding just the id and the count, so an
    // entry in the bag alone doesn't mean that its level is set.
    const auto added = Ptr<Equip>::New();
    added->ID = id;
    added->Count = item.Count;
    _FishingUserInfo->m_listProp.push_back(added);
    GiveNewItem(id);
  }
  GoUtilS::DebrisEvent(event);
  IsEquipLvUp();
}

void zq_UserInfo::GiveNewItem(const std::string& id) {
  if (IsNewProp(id)) return;
  AppendFirstEnter(id);
  // AppendFirstEnter doesn't save a key that is new, so it is done here.
  Save();
}

// Renews the upgrade hint wherever the player is: in the fishing view or on the main screen.
// Elsewhere, or before those views exist, it does nothing, so it can be called after any change to
// gear, debris or experience.
void zq_UserInfo::IsEquipLvUp() {
  if (UISceneManager::IsInGame()) {
    if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->PlayAnimForEquipTip();
  } else if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) {
    UI_HouseMenu::Instance->IsShowBagNew(BagDataTool::GetCanLvUpItem());
  }
}

void zq_UserInfo::_ToDoCoupon(const std::string& strCouponId) {
  // Made for the first coupon and then kept, so later ones take their discount from it even if
  // ECouponType has changed since.
  if (!CurCouponData) {
    const bool isUpgrade = ECouponType == CouponType::Coupon_Upgrade || ECouponType == CouponType::Coupon_Refit;
    CurCouponData =
        Ptr<CoupondData>::New(isUpgrade ? CoupondData{"Coupon_upgrade", "9.8"} : CoupondData{"Coupon_chest", ""});
  }
  int days = 1;
  if (bHaveCouponVa) {
    for (const zq_CouponVailed& validity : ActivityInfo::m_listCouponVailed) {
      // The search goes on after a match, so the last row for this coupon counts. Without one the
      // coupon lasts a day.
      if (validity.CouponID == strCouponId) days = validity.ValidTime;
    }
  }
  const auto coupon = Ptr<CouponQuanDataS>::New();
  coupon->m_strCouponID = strCouponId;
  coupon->m_iCouponNum = 1;
  // Counted from the newest server time: a ValidTime of 3 ends three days after it.
  coupon->m_strOverDueTime = ToolTime::SerTimeNewest.AddDays(days).Text();
  coupon->m_iCouponType = +ECouponType;
  coupon->m_strDiscountNum = CurCouponData->strDiscountNum;
  CouponBoxSaveAndCtrl(coupon);
}

void zq_UserInfo::CouponBoxSaveAndCtrl(const Ptr<CouponQuanDataS>& newReward) {
  _FishingUserInfo->m_listCouponData.push_back(newReward);
}

void zq_UserInfo::RefreshCoupons(const Ptr<DiscountCoupons>& coupon) {
  for (const Ptr<DiscountCoupons>& held : m_listCoupons) {
    // Goes through the whole list, so all that share the Index are marked.
    if (held->Index == coupon->Index) held->State = 1;
  }
}

void zq_UserInfo::RefreshEquipSkin(std::string_view id, const std::vector<Ptr<EquipSkins>>& skins) {
  // Only gear that already has a list gets the new one; for an unknown id nothing is made.
  // RefreshEquipEffect does the same.
  if (auto* list = m_dicEquipSkin.get(id)) *list = skins;
}

void zq_UserInfo::RefreshEquipEffect(std::string_view id, const std::vector<Ptr<EquipEffects>>& effects) {
  if (auto* list = m_dicEquipEffect.get(id)) *list = effects;
}

void zq_UserInfo::RefreshEqpChallenge(const EquipChallenge& eqpCha) {
  SaveData_User& profile = *_FishingUserInfo;
  profile.m_nChaTime = eqpCha.ChaTime;
  profile.m_nOcean = eqpCha.Ocean;
  profile.m_nLake = eqpCha.Lake;
  profile.m_nRiver = eqpCha.River;
  profile.m_nChaDate = eqpCha.Date;
}

// Sets the number of free boxes and doesn't add to it. An id outside these three is logged and
// changes nothing.
void zq_UserInfo::AddBoxFreeNum(std::string_view RewardID, int RewardCnt) {
  const Map<std::string, int SaveData_User::*> counts{{"le_Box_1", &SaveData_User::m_BoxFree01Num},
                                                      {"le_Box_2", &SaveData_User::m_BoxFree02Num},
                                                      {"le_Box_3", &SaveData_User::m_BoxFree03Num}};
  if (const auto* count = counts.get(RewardID)) {
    (*_FishingUserInfo).*(*count) = RewardCnt;
  } else {
    Debugger::LogError("BoxFreeId Is error  :" + std::string(RewardID));
  }
}

// Sets both amounts directly, without the reports and refreshes of AddItem_Enhance.
void zq_UserInfo::SetMoney(int gold, int jewel) {
  UserData()->m_nGold(gold);
  UserData()->m_nCash(jewel);
}

void zq_UserInfo::SetSlot(int slot) { UserData()->m_nBagSlot = slot; }

}  // namespace game
