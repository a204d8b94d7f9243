// What a player is given, whatever it is, and how replies tell of it.
#include <algorithm>
#include <utility>

#include "core/util/numbers.h"
#include "data/constants/zq_CommonValue.h"
#include "server/Request.h"
#include "server/features/aquarium/psionic.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

using V = zq_CommonValue;

constexpr int kCouponDays = 7, kEffectDays = 30;

// Stops at nothing: 3 with a count of -5 becomes 0, not -2.
void Add(int& value, int count) { value = std::max(Sum(value, count), 0); }

// Coins of events, what opens a round against a hero and the money card aren't things in the bag.
int* Coins(SaveData& save, const std::string& id) {
  // The record is made on the first question, even when Told only wants to read the number. So the
  // pointer leads into the save itself, and writing through it changes what the player has.
  if (id == "Ie_MoneyCard_01") {
    if (!save.MoneyCardSave) save.MoneyCardSave = Ptr<MoneycardSave>::New();
    return &save.MoneyCardSave->Amount;
  }
  if (id == V::ACTHERO_ID) {
    if (!save.AHTime) save.AHTime = Ptr<ActHero>::New();
    return &save.AHTime->AHExtItem;
  }
  return id.starts_with("Ie_act_") || id == V::WaterCoreCoin_ID ? &save.CoinActivity.Coins[id] : nullptr;
}

// The spirit fish of which this is a part.
std::string SpiritOf(std::string_view id) {
  // "Ie_D_x" gives "Ie_x". An empty text means that the id is no such part, and the callers test
  // for that.
  constexpr std::string_view part = "Ie_D_";
  return id.starts_with(part) ? "Ie_" + std::string(id.substr(part.size())) : "";
}

int* Value(UserBase& base, std::string_view id) {
  // The table holds members, not addresses, so one table made on the first call serves the base of
  // each player.
  static const Map<std::string, int UserBase::*> values = {
      {V::GOLD_ID, &UserBase::Gold},         {V::JEWEL_ID, &UserBase::Jewel},
      {V::ENERGY_ID, &UserBase::Energy},     {V::EXP_ID, &UserBase::Exp},
      {V::FishCoin_ID, &UserBase::FishCoin}, {V::ActivityCoin_ID, &UserBase::ActivityCoin}};
  const auto* value = values.get(id);
  return value ? &(base.*(*value)) : nullptr;
}

// A look of a rod or reel, and the loan of one.
struct Look {
  std::string equipment, id;
  static constexpr const char* Row = "t2 t3";
  FIELDS(Look, equipment, id)
};
struct Loan {
  std::string equipment, id;
  int hours = 0, level = 0;
  static constexpr const char* Row = "t2 t3 hours level";
  FIELDS(Loan, equipment, id, hours, level)
};

template <class T>
using Shelf = std::vector<Ptr<T>>;

template <class T>
Ptr<T> Last(const Shelf<T>& shelf, std::string T::* name, std::string_view id) {
  // Searches from the back, so the newest of several with the same name is found. That matters for
  // coupons, of which GiveCoupon adds a new one each time, even for an id that is there already.
  const auto found = std::find_if(shelf.rbegin(), shelf.rend(), [&](const Ptr<T>& one) { return (*one).*name == id; });
  return found == shelf.rend() ? nullptr : *found;
}

template <class T>
Ptr<T> Kept(Shelf<T>& shelf, std::string T::* name, const std::string& id) {
  // At most one entry per name comes from here: a known one is handed out again, and a new one has
  // nothing but its name set. The caller fills in the rest.
  if (const Ptr<T> known = Last(shelf, name, id)) return known;
  shelf.push_back(Ptr<T>::New());
  (*shelf.back()).*name = id;
  return shelf.back();
}

// Lists that a save may lack.
template <class T>
T& Made(std::optional<T>& list) {
  return list ? *list : list.emplace();
}

void GiveCoupon(Request& request, const std::string& id, int discount) {
  auto& coupons = Made(request.save.Coupons);
  int last = 0;
  // The new number is one above the highest, not the size of the list plus one. With 1 and 4 left
  // it is 5, while the size would give 3 and could later meet a number in use.
  for (const Ptr<DiscountCoupons>& coupon : coupons) last = std::max(last, coupon->Index);
  const std::string end = request.now.AddDays(kCouponDays).Text(TimeForm);
  coupons.push_back(Ptr<DiscountCoupons>::New(DiscountCoupons{last + 1, id, std::clamp(discount, 0, 100), 0, end}));
}

// A rod or reel as it is, its level in place of a count. Who has it keeps the higher level and gets parts on top.
void GiveWhole(const Ptr<Equip>& item, int level) {
  constexpr int parts = 10;
  if (level < 1) return;
  // Parts come only for gear that already has a level. Level 3 with 5 parts, given at level 2,
  // stays at level 3 and has 15 parts; given for the first time, it gets level 2 and no parts.
  if (item->UpgLv > 0) Add(item->Count, parts);
  item->UpgLv = std::max(item->UpgLv, level);
}

void Lend(Request& request, const Loan& loan) {
  // The item may be new to the player. Its own level isn't touched, so that a loan alone leaves it
  // at 0 and GiveWhole still takes it for gear that he doesn't have.
  const Ptr<Equip> item = Kept(request.save.HaveItems, &Equip::ID, loan.equipment);
  const auto trial = Ptr<Trial>::New();
  trial->Id = loan.id;
  trial->Upglv = loan.level;
  trial->EndT = request.now.AddHours(loan.hours).Text(TimeForm);
  // Counted before the trial is added, so the first one has the number 1.
  trial->Index = static_cast<int>(item->Trials.size()) + 1;
  item->Trials.push_back(trial);
}

Ptr<Loan> LoanOf(const Request& request, const std::string& id) {
  return request.tables.Find("ItemTrialData", &Loan::id, id);
}
Ptr<Look> SkinOf(const Request& request, const std::string& id) {
  return id.starts_with("S_") ? request.tables.Find("ItemSkinData", &Look::id, id) : nullptr;
}
Ptr<Look> EffectOf(const Request& request, const std::string& id) {
  return id.starts_with("T_") ? request.tables.Find("ItemEffectData", &Look::id, id) : nullptr;
}

}  // namespace

void Request::Give(const std::string& id, int count) {
  if (id == V::EXP_ID && save.Base.Level >= save.OtherConst.LvMax) return;  // the game takes no more either
  // The kinds are tried in turn and the first that fits takes the count; what fits none ends up as
  // an item in the bag. A new kind has to be tested before that last line.
  if (int* const value = Value(save.Base, id)) {
    Add(*value, count);
    // Runs after the value has been added, so new experience already counts for the level, and the
    // rewards come on top of it.
    return RaiseLevel();
  }
  if (int* const coins = Coins(save, id)) return Add(*coins, count);
  if (const std::string fish = SpiritOf(id); !fish.empty()) return Add(SpiritFish(*this, fish).Debris, count);
  if (id.starts_with("Coupons")) return GiveCoupon(*this, id, count);
  if (const Ptr<Loan> loan = LoanOf(*this, id)) return Lend(*this, *loan);
  if (const Ptr<Look> skin = SkinOf(*this, id)) {
    const Ptr<EquipSkins> owned = Kept(Made(save.EquipSkin)[skin->equipment], &EquipSkins::Skin, id);
    owned->EndT = "0";  // for ever
    owned->IsNew = 1;
    return;
  }
  if (const Ptr<Look> effect = EffectOf(*this, id)) {
    const Ptr<EquipEffects> owned = Kept(Made(save.EquipEffect)[effect->equipment], &EquipEffects::Effect, id);
    // Counted from now, not from the old end: given again on the tenth day, an effect ends on the
    // fortieth, not on the sixtieth.
    owned->EndT = now.AddDays(kEffectDays).Text(TimeForm);
    owned->IsNew = 1;
    return;
  }
  // Here the count is a level. "Rod_x" with 2 sets level 2, but "D_Rod_x" with 2 doesn't start
  // with "Rod_" and goes on to the last line, where it adds 2 parts to "Rod_x".
  if (id.starts_with("Rod_") || id.starts_with("Sr_")) return GiveWhole(Kept(save.HaveItems, &Equip::ID, id), count);
  // Debris is counted under the item that it is of.
  Add(Kept(save.HaveItems, &Equip::ID, id.starts_with("D_") ? id.substr(2) : id)->Count, count);
}

// To be called after Give with the same id: for loans, skins and effects it reads the entry that
// Give has left, without testing whether there is one.
Ptr<Equip> Request::Told(const std::string& id, int count) const {
  const Ptr<Equip> owned = Owned(id);
  // A copy, because the fields set below are meant for the reply and must not get into the save.
  const auto told = owned ? Ptr<Equip>::New(*owned) : Ptr<Equip>::New();
  told->ID = id;
  // Debris comes here, since it is kept under the id without "D_" and no item is found for it. So
  // the reply tells the count added, not the sum.
  if (!owned) told->Count = count;
  if (const int* const value = Value(save.Base, id)) told->Count = *value;
  if (const int* const coins = Coins(save, id)) told->Count = *coins;
  if (const std::string fish = SpiritOf(id); !fish.empty()) told->Count = SpiritFish(*this, fish).Debris;
  const auto lasts = [&](const std::string& end, int isNew) {
    told->Attr.Set(id, end);
    told->UpgLv = isNew;
  };
  if (const Ptr<Loan> loan = LoanOf(*this, id)) {
    // Lend adds at the end, so the last trial is the one just given; the older ones are left out.
    told->Trials = {Owned(loan->equipment)->Trials.back()};
  } else if (const Ptr<DiscountCoupons> coupon =
                 save.Coupons ? Last(*save.Coupons, &DiscountCoupons::ID, id) : nullptr) {
    lasts(coupon->EndT, coupon->Index);
    told->Lock = coupon->State;
  } else if (const Ptr<Look> skin = SkinOf(*this, id)) {
    lasts(Last(save.EquipSkin.value().value(skin->equipment), &EquipSkins::Skin, id)->EndT, 1);
    told->Count = -1;
  } else if (const Ptr<Look> effect = EffectOf(*this, id)) {
    lasts(Last(save.EquipEffect.value().value(effect->equipment), &EquipEffects::Effect, id)->EndT, 1);
  }
  return told;
}

}  // namespace game::server
