// Looks of rods and reels: wearing them, and that the player has seen them.
#include "server/features/items/looks.h"

#include <algorithm>

#include "net/transport/records/EquipmentRecords.h"
#include "server/Answers.h"

namespace game::server {

namespace {

template <class Look>
using Looks = std::vector<Ptr<Look>>;

// A save without the map gives an empty list, so the callers can search the result without a check
// of their own.
template <class Look>
Looks<Look> Owned(const std::optional<Map<std::string, Looks<Look>>>& all, const std::string& item) {
  return all ? all->value(item) : Looks<Look>();
}

// An end of "0" means that the look lasts for good. Text that can't be read as a time counts as
// over, and so does an end that is exactly now.
bool IsOver(const std::string& end, DateTime now) {
  const auto time = DateTime::Parse(end);
  return end != "0" && (!time || *time <= now);
}

// Its number is the last digit; 1 is the item's own, which everybody has.
template <class Reply, class Look>
Reply Wear(Request& request, const Looks<Look>& owned, std::string Look::* id, const std::string& look,
           int Equip::* worn) {
  constexpr int kWorn = 1, kAlready = 0, kOver = -1, kNotOwned = -2;
  const Ptr<Equip> item = request.Owned(request.Text("EID"));
  if (!item) return {kNotOwned, nullptr};
  // A look whose id ends in the item's own id needs no entry among the owned looks. Any other must
  // be in the list and still have time left.
  if (!look.ends_with("_" + item->ID)) {
    const auto found = std::ranges::find_if(owned, [&](const Ptr<Look>& one) { return (*one).*id == look; });
    if (found == owned.end()) return {kNotOwned, nullptr};
    if (IsOver((*found)->EndT, request.now)) return {kOver, nullptr};
  }
  const int number = look.back() - '0';
  // A stored 0 means the same as 1, the item's own look. Asking for number 1 while the field holds
  // 0 therefore gives kAlready and changes nothing.
  if (std::max(1, (*item).*worn) == number) return {kAlready, nullptr};
  (*item).*worn = number;
  return {kWorn, item};
}

template <class Look>
bool Lose(const Looks<Look>& owned, std::string Look::* id, int& worn, DateTime now) {
  // The item holds only a number, so the look is found by how its id ends: with 2 worn, an owned
  // id that ends in "2" and is over sets the number back to 1.
  const bool isOver = std::ranges::any_of(owned, [&](const Ptr<Look>& one) {
    return ((*one).*id).ends_with(std::to_string(worn)) && IsOver(one->EndT, now);
  });
  if (isOver) worn = 1;
  return isOver;
}

bool LoseEffect(const Request& request, Equip& item) {
  return Lose(Owned(request.save.EquipEffect, item.ID), &EquipEffects::Effect, item.Effect, request.now);
}

template <class Look>
Looks<Look> See(const Looks<Look>& owned, std::string Look::* id, const std::string& look) {
  // The mark is set through the pointers in the list. The whole list goes back to the client, even
  // when no id matches.
  for (const Ptr<Look>& one : owned) {
    if ((*one).*id == look) one->IsNew = 0;
  }
  return owned;
}

ResEquipSkin WearSkin(Request& request) {
  const auto owned = Owned(request.save.EquipSkin, request.Text("EID"));
  return Wear<ResEquipSkin>(request, owned, &EquipSkins::Skin, request.Text("SID"), &Equip::Skin);
}

ResEquipEffect WearEffect(Request& request) {
  const auto owned = Owned(request.save.EquipEffect, request.Text("EID"));
  return Wear<ResEquipEffect>(request, owned, &EquipEffects::Effect, request.Text("TID"), &Equip::Effect);
}

ResSkinNew SeeSkin(Request& request) {
  return {1, See(Owned(request.save.EquipSkin, request.Text("ID")), &EquipSkins::Skin, request.Text("SID"))};
}

// The effect's id comes in "SID" here, while WearEffect reads it from "TID".
ResEffectNew SeeEffect(Request& request) {
  return {1, See(Owned(request.save.EquipEffect, request.Text("ID")), &EquipEffects::Effect, request.Text("SID"))};
}

// The worn rod and reel without what is over.
template <bool (*TakeOff)(const Request&, Equip&)>
ResEquipItem Settle(Request& request) {
  constexpr int kOver = -1, kFine = 1;
  ResEquipItem reply;
  reply.State = kFine;
  for (const std::string& id : {request.save.EquipOn.RodID, request.save.EquipOn.ReelID}) {
    const Ptr<Equip> item = request.Owned(id);
    // TakeOff does the change itself and says whether it made one, so the reply holds just the
    // items that lost a look. One of them is enough for kOver.
    if (!item || !TakeOff(request, *item)) continue;
    reply.State = kOver;
    reply.equips.push_back(item);
  }
  return reply;
}

const Answers answers = {{requests::ReqEquipSkin, WearSkin},
                         {requests::ReqEquipSkinExpire, Settle<&LoseSkin>},
                         {requests::ReqEquipEffectExpire, Settle<&LoseEffect>},
                         {requests::ReqEquipEffect, WearEffect},
                         {requests::ReqEquipSkinNew, SeeSkin},
                         {requests::ReqEquipEffectNew, SeeEffect}};

}  // namespace

bool LoseSkin(const Request& request, Equip& item) {
  // Only the number on the item changes. The expired entry stays in the save, which is why a later
  // wish to wear it is answered with kOver and not kNotOwned.
  return Lose(Owned(request.save.EquipSkin, item.ID), &EquipSkins::Skin, item.Skin, request.now);
}

}  // namespace game::server
