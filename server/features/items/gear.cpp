// Owned gear: what a player must have, and one of each for those who try things out. What he does with it stands in
// files of their own beside this one: upgrades.cpp, wardrobe.cpp and outfit.cpp (wearing), looks.cpp, trials.cpp (lent
// gear), market.cpp.
#include "server/features/items/gear.h"

#include "data/constants/zq_CommonValue.h"
#include "server/Answers.h"

namespace game::server {

std::vector<Ptr<Equip>> HaveStartingGear(Request& request) {
  using V = zq_CommonValue;
  std::vector<Ptr<Equip>> returned;
  // A rod or reel of level 0 and an empty pack read as "not there".
  for (const auto& [id, amount] : {std::pair(V::DEFAULT_ROD_ID, &Equip::UpgLv),
                                   {V::DEFAULT_REEL_ID, &Equip::UpgLv},
                                   {V::DEFAULT_LURE_ID, &Equip::Count},
                                   {V::DEFAULT_LINE_ID, &Equip::Count}}) {
    if (!request.Owned(id)) request.Give(id, 0);
    const Ptr<Equip> item = request.Owned(id);
    if ((*item).*amount > 0) continue;
    (*item).*amount = 1;
    returned.push_back(item);
  }
  return returned;
}

namespace {

struct Item {
  std::string id;
  FIELDS(Item, id)
};
struct ById : Item {
  static constexpr const char* Row = "t2";
};
struct ByOwnId : Item {
  static constexpr const char* Row = "t3";
};
struct ByFirst : Item {
  static constexpr const char* Row = "t1";
};

template <class Row>
void GiveAll(Request& request, const char* table, int count) {
  for (const Ptr<Row>& row : request.tables.Rows<Row>(table)) request.Give(row->id, count);
}

// Every item has its own look, whose number is 1.
void GiveLooks(Request& request, const char* table) {
  for (const Ptr<ByOwnId>& look : request.tables.Rows<ByOwnId>(table)) {
    if (!look->id.ends_with('1')) request.Give(look->id, 1);
  }
}

struct HasOneOfEach {
  bool given = false;
  FIELDS(HasOneOfEach, given)
};

void GiveOneOfEach(Request& request) {
  if (!request.players.givesOneOfEach || request.player.Note<HasOneOfEach>().given) return;
  request.player.Note(HasOneOfEach{true});
  request.Give(zq_CommonValue::ENERGY_ID, 20000);  // for days of fishing
  GiveAll<ByFirst>(request, "DebrisData", 40);
  GiveAll<ById>(request, "ItemBaitData", 20);
  GiveAll<ById>(request, "ItemLineData", 20);
  GiveAll<ByOwnId>(request, "ItemTrialData", 1);
  GiveLooks(request, "ItemSkinData");
  GiveLooks(request, "ItemEffectData");
  for (const char* box : {"A_1", "A_10", "B_1", "B_10", "C_1", "C_10"}) {
    request.Give("Coupons_Shop_Box_" + std::string(box), 80);
  }
}

// Without these he couldn't cast.
void WearStartingGear(Request& request) {
  using V = zq_CommonValue;
  HaveStartingGear(request);
  auto& worn = request.save.EquipOn;
  for (const auto& [place, id] : {std::pair(&worn.RodID, V::DEFAULT_ROD_ID),
                                  {&worn.ReelID, V::DEFAULT_REEL_ID},
                                  {&worn.LureID, V::DEFAULT_LURE_ID},
                                  {&worn.LineID, V::DEFAULT_LINE_ID}}) {
    if (!request.Owned(*place)) *place = id;
  }
}

const AtLogin starting(WearStartingGear), trying(GiveOneOfEach);

}  // namespace

}  // namespace game::server
