// Look-ups that need nothing but the tables.
#include <algorithm>
#include <cmath>

#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/OtherTables.h"
#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/script/hook.h"
#include "engine/text.h"

namespace game {

namespace {

using G = zq_GameData;
using V = zq_CommonValue;

bool Ends(std::string_view id, std::string_view a, std::string_view b) { return id.ends_with(a) || id.ends_with(b); }

// Gives a new list of the same pointers in their old order. The entries are dereferenced untested,
// so the list may hold no null.
template <class List, class Test>
List Chosen(const List& all, Test test) {
  List result;
  for (const auto& one : all) {
    if (test(*one)) result.push_back(one);
  }
  return result;
}

// The earliest match wins when several rows fit, and null means that none did. The search is
// linear.
template <class T, class Test>
Ptr<T> First(const std::vector<Ptr<T>>& all, Test test) {
  for (const Ptr<T>& one : all) {
    if (test(*one)) return one;
  }
  return nullptr;
}

// The entry, or none with this word in the log.
template <class K, class T, class Key>
Ptr<T> Wanted(const Map<K, Ptr<T>>& dic, const Key& key, const char* complaint) {
  const Ptr<T> found = dic.value(key);
  if (!found) Debugger::LogError(complaint);
  return found;
}

// The pointer leads to the static level itself, so a write through it changes what the rest of the
// game reads.
struct Feature {
  std::string_view name;
  int* level;
};
// A feature with an unlock level of its own needs an entry here; without one, UnlockLevel returns
// null and LoadPersons sets no level for it.
const Feature kFeatures[] = {{V::FUNOPENBOOK, &G::FishBookOpenLv},   {V::FUNOPENFISHRANK, &G::FishRankLv},
                             {V::FUNOPENDAILY, &G::DailyOpenLv},     {V::FUNOPENACTHERO, &G::ActHeroLv},
                             {V::FUNOPENWORLDBOSS, &G::WorldBossLv}, {V::FUNOPENEQPCHA, &G::EqpChallengeLv},
                             {V::FUNOPENUPGRADE, &G::UpgradeOpenLv}, {V::FUNOPENAQUA, &G::AquaOpenLv},
                             {V::FUNOPENGACHA, &G::GachaOpenLv},     {V::FUNOPENRACE, &G::RaceOpenLv},
                             {V::FUNOPENFRIEND, &G::FriendOpenLv},   {V::FUNOPENLIVE, &G::LivenessLv},
                             {V::FUNOPENDECOM, &G::DecomLv}};

}  // namespace

// --- Item ids

bool G::IsGold(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsGold, id);
  return id == V::GOLD_ID;
}
bool G::IsCash(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsCash, id);
  return id == V::JEWEL_ID || id == V::DoubleJewel_ID;
}
bool G::IsEnergy(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsEnergy, id);
  return id == V::ENERGY_ID;
}
bool G::IsExp(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsExp, id);
  return id == V::EXP_ID;
}
bool G::IsFishCoin(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsFishCoin, id);
  return id == V::FishCoin_ID;
}
bool G::IsActivityCoin(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsActivityCoin, id);
  return id == V::ActivityCoin_ID;
}
bool G::IsActHero(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsActHero, id);
  return id == V::ACTHERO_ID;
}
// The letters "act" count anywhere in the id, so the ids built by ReturnCurrCoinsID, such as
// "Ie_act_5_01", are coins. The water core coin is compared by its own id. A new item id that
// happens to contain "act" would count as a coin too.
bool G::IsCoins(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsCoins, id);
  return id.find("act") != std::string_view::npos || id == V::WaterCoreCoin_ID;
}
bool G::IsPsionicFishDebris(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsPsionicFishDebris, id);
  return id.starts_with("Ie_D_");
}
bool G::IsKey(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsKey, id);
  return id.starts_with("Key");
}
// Like the silver and copper tests, this looks only at the last two characters. An id ending in 12
// or 03 passes whatever stands before it; IsKey is the test of the prefix.
bool G::IsKey_King(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsKey_King, id);
  return Ends(id, "12", "03");
}
bool G::IsKey_Silver(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsKey_Silver, id);
  return Ends(id, "11", "02");
}
bool G::IsKey_Copper(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsKey_Copper, id);
  return Ends(id, "10", "01");
}
// The prefix alone has six characters, so the bare word "Coupon" is refused: something has to
// follow it.
bool G::IsCoupon(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsCoupon, id);
  return id.size() > 6 && id.starts_with("Coupon");
}
bool G::isSkin(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, isSkin, id);
  return zq_PropCommon::m_dicPropSkin.contains(id);
}
bool G::isEffect(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, isEffect, id);
  return zq_PropCommon::m_dicPropEffect.contains(id);
}
bool G::IsFish(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsFish, id);
  return m_dicFish.contains(id);
}
bool G::IsPlace(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, IsPlace, id);
  return m_dicPlace.contains(id);
}

// A null fish answers false, because the test of the pointer comes before its categories are read.
// A fish may have several categories, and one match is enough.
bool G::IsMarlinFish(const Ptr<zq_FishData>& fish) {
  SCRIPT_HOOK(zq_GameData, IsMarlinFish, fish);
  return fish && std::ranges::find(fish->m_arrCategory, V::FishCategory_Marlin) != fish->m_arrCategory.end();
}

// Type 5 with index 1 gives "Ie_act_5_01". The zero is a fixed part of the text and no padding, so
// index 10 gives "Ie_act_5_010". For the water core type the index plays no part.
std::string G::ReturnCurrCoinsID(int acttype, int index) {
  SCRIPT_HOOK(zq_GameData, ReturnCurrCoinsID, acttype, index);
  constexpr int waterCore = 138;
  if (acttype == waterCore) return V::WaterCoreCoin_ID;
  return "Ie_act_" + std::to_string(acttype) + "_0" + std::to_string(index);
}

// --- Fish

Ptr<zq_FishData> G::GetFish(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, GetFish, id);
  return m_dicFish.value(id);
}
Ptr<zq_FishData> G::GetFishData(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, GetFishData, id);
  return GetFish(id);
}
Ptr<zq_CreateFishRareData> G::GetCreateFishRare(int nCurRatio) {
  SCRIPT_HOOK(zq_GameData, GetCreateFishRare, nCurRatio);
  // The empty list has to be caught here, since size() - 1 below would wrap around to a huge
  // number.
  if (nCurRatio < 0 || ListCreateFishRare.empty()) return nullptr;
  // A ratio past the end takes the last entry: with 5 entries, a ratio of 9 reads index 4.
  return ListCreateFishRare[std::min(static_cast<std::size_t>(nCurRatio), ListCreateFishRare.size() - 1)];
}
Ptr<zq_NewFishCSV> G::GetFishCSV(std::string_view strId) {
  SCRIPT_HOOK(zq_GameData, GetFishCSV, strId);
  constexpr int standard = 101;
  // An empty id stands for row 101, which the table therefore has to contain. Other ids are read
  // as numbers, and callers must be ready for null when no row has that number.
  return strId.empty() ? listFishCSV.at(standard) : listFishCSV.value(Text::Int(strId, -1));
}
const G::Dic<zq_Data_Aquarium>& G::getAquariums() {
  SCRIPT_HOOK(zq_GameData, getAquariums);
  return dicAquarium;
}
Ptr<zq_Data_Aquarium> G::GetAquarium(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, GetAquarium, id);
  return dicAquarium.value(id);
}
Ptr<zq_Data_AquaFish> G::GetAquaFish(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, GetAquaFish, id);
  return dicAquaFish.value(id);
}

// Only full periods pay, as the division drops the remainder. With 100 gold at first, 10 per
// period and periods of 30 minutes, 75 minutes give 75 / 30 = 2 periods and 120 gold. A period of
// zero leaves the first gold and avoids the division.
int G::GetFishGold(int primeGold, int goldPerGrowth, int baseGrowthMinutes, int elapsedMinutes) {
  SCRIPT_HOOK(zq_GameData, GetFishGold, primeGold, goldPerGrowth, baseGrowthMinutes, elapsedMinutes);
  return baseGrowthMinutes == 0 ? primeGold : primeGold + goldPerGrowth * (elapsedMinutes / baseGrowthMinutes);
}

// Here a started period pays its share, unlike in GetFishGold. With the same 100, 10 and 30
// minutes, 4500 seconds are 4500 / 1800 = 2.5 periods, which adds 25 and gives 125. Only the added
// gold is rounded down.
int G::GetFishGoldPerSec(int primeGold, int goldPerGrowth, int baseGrowthMinutes, int totalSeconds) {
  SCRIPT_HOOK(zq_GameData, GetFishGoldPerSec, primeGold, goldPerGrowth, baseGrowthMinutes, totalSeconds);
  if (baseGrowthMinutes == 0) return primeGold;
  const float periods = static_cast<float>(totalSeconds) / static_cast<float>(baseGrowthMinutes * 60);
  return primeGold + static_cast<int>(std::floor(static_cast<float>(goldPerGrowth) * periods));
}

// The grade numbers come from the row of the fish, so they may differ between fishes. If m_iGrade3
// is 3, grade 3 yields m_iGoldPerGrowthB. A missing fish or a grade that the row does not name
// yields 0.
int G::GetGrowthGoldPerGrade(int iFishGrade, const Ptr<zq_FishData>& data) {
  SCRIPT_HOOK(zq_GameData, GetGrowthGoldPerGrade, iFishGrade, data);
  if (!data) return 0;
  const std::pair<int, int> golds[] = {
      {data->m_iGrade1, data->m_iGoldPerGrowthD},  {data->m_iGrade2, data->m_iGoldPerGrowthC},
      {data->m_iGrade3, data->m_iGoldPerGrowthB},  {data->m_iGrade4, data->m_iGoldPerGrowthA},
      {data->m_iGrade5, data->m_iGoldPerGrowthS},  {data->m_iGrade6, data->m_iGoldPerGrowthS},
      {data->m_iGrade7, data->m_iGoldPerGrowthSSS}};
  // Should a row give two grades the same number, the earlier pair decides.
  for (const auto& [grade, gold] : golds) {
    if (grade == iFishGrade) return gold;
  }
  return 0;
}

// The result can be smaller than the map, as entries of another m_iType are passed over.
int G::GetDicHandBookCount() {
  SCRIPT_HOOK(zq_GameData, GetDicHandBookCount);
  const auto isOfAChapter = [](const auto& entry) { return entry.second->m_iType == 1; };
  return static_cast<int>(std::ranges::count_if(dicHandBook, isOfAChapter));
}
Ptr<zq_BookSubGradeData> G::GetSubGradeBook(std::string_view strPlaceId) {
  SCRIPT_HOOK(zq_GameData, GetSubGradeBook, strPlaceId);
  return dicSubGradeBook.value(strPlaceId);
}
Ptr<zq_HandBookSubData> G::GetHandBook(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, GetHandBook, id);
  return dicHandBook.value(id);
}

std::vector<Ptr<Equip>> G::GetHandbookStarReward(int level, int star) {
  SCRIPT_HOOK(zq_GameData, GetHandbookStarReward, level, star);
  // Both steps use at, so the level and the star have to exist in the table; callers can't use
  // this to probe for a chest.
  const zq_HandbookStarReward& chest = *m_dicHandbookStarReward.at(level).at(star);
  std::vector<Ptr<Equip>> items;
  const auto add = [&items](const std::string& id, int count, int upgLv) {
    // An unused slot of the chest is marked by an empty id, the word "empty" or a count of 0. The
    // result therefore holds none to three items, in slot order.
    if (id.empty() || id == "empty" || count == 0) return;
    // Each call makes new items, so a caller may change them without touching the table row.
    const Ptr<Equip> item = Ptr<Equip>::New();
    item->ID = id;
    item->Count = count;
    item->UpgLv = upgLv;
    items.push_back(item);
  };
  add(chest.Item1Id, chest.Item1Count, chest.Item1EnhancedLv);
  add(chest.Item2Id, chest.Item2Count, chest.Item2EnhancedLv);
  add(chest.Item3Id, chest.Item3Count, chest.Item3EnhancedLv);
  return items;
}

// --- Places and levels

int G::GetCount() {
  SCRIPT_HOOK(zq_GameData, GetCount);
  // Counts the places that LoadPlaces kept, which may be fewer than the rows of the table.
  return static_cast<int>(m_dicPlace.size());
}
// Expects an id that exists. GetGPlaceBossID below accepts an unknown id and answers with an empty
// string; IsPlace tells beforehand whether an id is known.
Ptr<zq_MapData> G::GetPlace(std::string_view placeId) {
  SCRIPT_HOOK(zq_GameData, GetPlace, placeId);
  return m_dicPlace.at(placeId);
}
std::string G::GetGPlaceBossID(std::string_view placeId) {
  SCRIPT_HOOK(zq_GameData, GetGPlaceBossID, placeId);
  const Ptr<zq_MapData> place = m_dicPlace.value(placeId);
  return place ? place->m_strBossFishID : "";
}

// This one may return null for an unknown level. The getters below for damage, experience and
// feature name dereference their row at once, so they need a level that is in the table.
Ptr<zq_NewPersionCSV> G::GetPersionCSV(int level) {
  SCRIPT_HOOK(zq_GameData, GetPersionCSV, level);
  return listPersionCSV.value(level);
}
float G::GetPersonDMG(int level) {
  SCRIPT_HOOK(zq_GameData, GetPersonDMG, level);
  return listPersionCSV.at(level)->dmg;
}
int G::GetMinExp(int level) {
  SCRIPT_HOOK(zq_GameData, GetMinExp, level);
  return listPersionCSV.at(level)->exp;
}
int G::GetMaxExp(int level) {
  SCRIPT_HOOK(zq_GameData, GetMaxExp, level);
  return listPersionCSV.at(level)->expnext;
}
// fPercet is a fraction, not a number up to 100: with a level running from 100 to 300, 0.25 gives
// 100 + 50 = 150. The part added is cut to a whole number. When the upper bound is below 1 there
// is no span to divide, and the fraction is ignored.
int G::GetExpBasePercent(int iLv, float fPercet) {
  SCRIPT_HOOK(zq_GameData, GetExpBasePercent, iLv, fPercet);
  const int from = GetMinExp(iLv), to = GetMaxExp(iLv);
  return to < 1 ? from + to - 100 : from + static_cast<int>(static_cast<double>(fPercet) * (to - from));
}
std::string G::GetFunOpen(int level) {
  SCRIPT_HOOK(zq_GameData, GetFunOpen, level);
  return listPersionCSV.at(level)->funcopen;
}

// Walks the keys from 1 to one below the row count, so the levels have to follow each other
// without a gap. With levels 1 to 4 starting at 0, 100, 250 and 500, 180 exp reaches the second
// start and gives level 2. Too little exp for any row gives level 1.
int G::GetLevelByExp(int exp) {
  SCRIPT_HOOK(zq_GameData, GetLevelByExp, exp);
  int level = 1;
  for (int key = 1; key < static_cast<int>(listPersionCSV.size()); ++key) {
    const zq_NewPersionCSV& row = *listPersionCSV.at(key);
    if (exp >= row.exp) level = std::max(level, row.Lv);
  }
  return level;
}

// The last matching row in the walk wins. A name that is not found gives 1, so the answer can't be
// told from that of a feature open at level 1.
int G::GetOpenFunLevel(std::string_view funName) {
  SCRIPT_HOOK(zq_GameData, GetOpenFunLevel, funName);
  int level = 1;
  for (int key = 1; key < static_cast<int>(listPersionCSV.size()); ++key) {
    const zq_NewPersionCSV& row = *listPersionCSV.at(key);
    if (row.funcopen == funName) level = row.Lv;
  }
  return level;
}

// LoadPersons writes the level of the row through this pointer; null means that the feature is
// kept only in dicPersonOpenFunc.
int* G::UnlockLevel(std::string_view funName) {
  const auto found = std::ranges::find(kFeatures, funName, &Feature::name);
  return found == std::end(kFeatures) ? nullptr : found->level;
}

// The keys are English day names with a capital, as spelled in GroupHeroesByDay.
int G::GetActHeroTypeByWeek(std::string_view week) {
  SCRIPT_HOOK(zq_GameData, GetActHeroTypeByWeek, week);
  return dicActHeroConfig.at(week);
}
// Returns the shared list itself, so changes reach every reader. GroupHeroesByDay clears the map
// that holds it, so the reference must not be kept across a reload. The day needs at least one
// hero, or it has no entry.
G::List<zq_ActHeroData>& G::GetActHeroDataByWeek(std::string_view week) {
  SCRIPT_HOOK(zq_GameData, GetActHeroDataByWeek, week);
  return dicActHeroData.at(week);
}

// --- Equipment

namespace {

// The same id occurs once for each upgrade level, so only id and level together pick a row. Null
// means that this level is not in the table.
template <class T>
Ptr<T> LevelRow(const std::vector<Ptr<T>>& rows, std::string_view id, int level) {
  return First(rows, [&](const T& row) { return row.Lv == level && row.m_strID == id; });
}

}  // namespace

Ptr<zq_PropData_Rod> G::GetRodData(std::string_view equipID, int upgLv) {
  SCRIPT_HOOK(zq_GameData, GetRodData, equipID, upgLv);
  return LevelRow(zq_PropCommon::m_listTotalPropRod, equipID, upgLv);
}
Ptr<zq_PropData_Reel> G::GetReelData(std::string_view equipID, int upgLv) {
  SCRIPT_HOOK(zq_GameData, GetReelData, equipID, upgLv);
  return LevelRow(zq_PropCommon::m_listTotalPropReel, equipID, upgLv);
}
Ptr<zq_PropData_Rod> G::GetRodCurData(const Ptr<Equip>& equip) {
  SCRIPT_HOOK(zq_GameData, GetRodCurData, equip);
  return GetRodData(equip->ID, equip->UpgLv);
}
Ptr<zq_PropData_Reel> G::GetReelCurData(const Ptr<Equip>& equip) {
  SCRIPT_HOOK(zq_GameData, GetReelCurData, equip);
  return GetReelData(equip->ID, equip->UpgLv);
}
// Looks one level above the item, so an item at 4 gets row 5. Null comes back when the table has
// no such row, as for an item at its highest level. The item itself must not be null.
Ptr<zq_PropData_Rod> G::GetRodUpdData(const Ptr<Equip>& equip) {
  SCRIPT_HOOK(zq_GameData, GetRodUpdData, equip);
  return GetRodData(equip->ID, equip->UpgLv + 1);
}
Ptr<zq_PropData_Reel> G::GetReelUpdData(const Ptr<Equip>& equip) {
  SCRIPT_HOOK(zq_GameData, GetReelUpdData, equip);
  return GetReelData(equip->ID, equip->UpgLv + 1);
}

// Only rods and reels have rows found by level here. Null thus means either another kind of item
// or a level without a row.
Ptr<zq_PropData> G::GetLevelRow(std::string_view equipID, int upgLv) {
  switch (zq_PropCommon::TryType(equipID)) {
    case zq_PropType::PT_Rod:
      return GetRodData(equipID, upgLv);
    case zq_PropType::PT_Reel:
      return GetReelData(equipID, upgLv);
    default:
      return nullptr;
  }
}

Ptr<zq_GetRoadData> G::GetEquipData(std::string_view equipID) {
  SCRIPT_HOOK(zq_GameData, GetEquipData, equipID);
  return m_dicGetRoadData.at(equipID);
}

// The level is a text key into the option's own map, not a number. An unknown option counts as 0.
float G::GetOption(std::string_view ID, std::string_view LV) {
  SCRIPT_HOOK(zq_GameData, GetOption, ID, LV);
  const Ptr<zq_RodOptionData> option = listOption.value(ID);
  return option ? option->listLV.value(LV) : 0;
}

Ptr<zq_DebrisData> G::GetDebrisDataById(std::string_view _id) {
  SCRIPT_HOOK(zq_GameData, GetDebrisDataById, _id);
  return First(_ListOfDebris, [_id](const zq_DebrisData& row) { return row.m_strDebrisId == _id; });
}
// Despite its name this filters by level, and includes the lower ones: 3 returns the debris of
// level 3 and below.
G::List<zq_DebrisData> G::GetDebrisListByType(int _level) {
  SCRIPT_HOOK(zq_GameData, GetDebrisListByType, _level);
  return Chosen(_ListOfDebris, [_level](const zq_DebrisData& row) { return row.m_iLevel <= _level; });
}

// --- Boxes and shops

const G::Dic<zq_GachaData>& G::GetBoxData() {
  SCRIPT_HOOK(zq_GameData, GetBoxData);
  return dicBoxData;
}

// Takes the first fitting box in the order of the map, not the one with the highest minimum level;
// BestBox does that. An empty name means that no box fits.
std::string G::GetGaChaName(int level, int type) {
  SCRIPT_HOOK(zq_GameData, GetGaChaName, level, type);
  for (const auto& [id, box] : dicBoxData) {
    if (box->m_iType == type && box->m_iMinLevel <= level) return id;
  }
  return "";
}

// The list is a copy, so callers may reorder or shorten it. It holds the items of the single box
// that GetGaChaName picks.
G::List<zq_GachaItemData> G::GetGaChaItemList(int level, int type) {
  SCRIPT_HOOK(zq_GameData, GetGaChaItemList, level, type);
  const Ptr<zq_GachaData> box = dicBoxData.value(GetGaChaName(level, type));
  return box ? box->m_listItem : List<zq_GachaItemData>();
}

// Searches that same single box only; an item in another box of the type is not found. The
// temporary list lives until the search is done, and the result is reduced to a bool.
bool G::GachaHaveItem(std::string_view ItemId, int level, int type) {
  SCRIPT_HOOK(zq_GameData, GachaHaveItem, ItemId, level, type);
  return static_cast<bool>(First(GetGaChaItemList(level, type),
                                 [ItemId](const zq_GachaItemData& item) { return item.m_strItemID == ItemId; }));
}

// Here the level is an open upper bound: with minimum levels 1, 10 and 20, level 20 picks the box
// of 10. As best starts at 0, a box with minimum level 0 is never chosen. No match gives an empty
// list.
G::List<zq_GachaItemData> G::GetGaChaItemListOfId(std::string_view _id, int _level) {
  SCRIPT_HOOK(zq_GameData, GetGaChaItemListOfId, _id, _level);
  int best = 0;
  List<zq_GachaItemData> items;
  for (const auto& [id, box] : dicBoxData) {
    if (!id.starts_with(_id) || box->m_iMinLevel <= best || box->m_iMinLevel >= _level) continue;
    best = box->m_iMinLevel;
    items = box->m_listItem;
  }
  return items;
}

// The minimum level may equal the player's: with 1, 10 and 20, level 20 picks the box of 20. Among
// equal minimum levels the later box in the map wins. Null means that no box of the type is open
// yet.
Ptr<zq_GachaData> G::BestBox(int type, int level) {
  Ptr<zq_GachaData> best;
  for (const auto& [id, box] : dicBoxData) {
    const bool fits = box->m_iType == type && box->m_iMinLevel <= level;
    if (fits && (!best || box->m_iMinLevel >= best->m_iMinLevel)) best = box;
  }
  return best;
}

Ptr<zq_GachaData> G::GetBoxData_King(int level) {
  SCRIPT_HOOK(zq_GameData, GetBoxData_King, level);
  return BestBox(1, level);
}
Ptr<zq_GachaData> G::GetBoxData_Copper(int level) {
  SCRIPT_HOOK(zq_GameData, GetBoxData_Copper, level);
  return BestBox(3, level);
}

G::List<zq_GachaData> G::GetBoxTypeDataList(int type) {
  SCRIPT_HOOK(zq_GameData, GetBoxTypeDataList, type);
  List<zq_GachaData> boxes;
  for (const auto& [id, box] : dicBoxData) {
    if (box->m_iType == type) boxes.push_back(box);
  }
  return boxes;
}

// Type 1 is also what GetBoxData_King passes to BestBox; the two must stay in step.
G::List<zq_GachaData> G::GetBoxDataList_King() {
  SCRIPT_HOOK(zq_GameData, GetBoxDataList_King);
  return GetBoxTypeDataList(1);
}
G::List<zq_GachaData> G::GetAllChallengeGachaData() {
  SCRIPT_HOOK(zq_GameData, GetAllChallengeGachaData);
  return GetBoxTypeDataList(7);
}

// The level has to match exactly; rows for lower levels are not included.
G::List<zq_LimitTheShop> G::GetLimitShopData(std::string_view group, int level) {
  SCRIPT_HOOK(zq_GameData, GetLimitShopData, group, level);
  return Chosen(m_dicLimitShop,
                [&](const zq_LimitTheShop& row) { return row.m_strGroup == group && row.m_iLevel == level; });
}
Ptr<zq_PresentData> G::GetPresent_ByItemId(std::string_view rodId) {
  SCRIPT_HOOK(zq_GameData, GetPresent_ByItemId, rodId);
  return dicPresent.value(rodId);
}
Ptr<zq_PresentData> G::GetPresent_ByMapId(std::string_view mapId) {
  SCRIPT_HOOK(zq_GameData, GetPresent_ByMapId, mapId);
  // The map is keyed by item, so a search by place has to walk it; the first present of that place
  // is returned.
  for (const auto& [id, present] : dicPresent) {
    if (present->m_MapId == mapId) return present;
  }
  return nullptr;
}

int G::GetDicInvenExtendNum() {
  SCRIPT_HOOK(zq_GameData, GetDicInvenExtendNum);
  return static_cast<int>(dicInvenExtend.size());
}
Ptr<zq_InvenExtendData> G::GetLastBuySlot() {
  SCRIPT_HOOK(zq_GameData, GetLastBuySlot);
  // An empty map has no element before its end, so it must be tested before std::prev is called.
  return dicInvenExtend.empty() ? nullptr : std::prev(dicInvenExtend.end())->second;
}
// The key is the present number of slots, and only an exact match finds a row.
Ptr<zq_InvenExtendData> G::GetBuySlot(int cur_slot_size) {
  SCRIPT_HOOK(zq_GameData, GetBuySlot, cur_slot_size);
  return dicInvenExtend.value(cur_slot_size);
}
Ptr<zq_GiftData> G::GetGiftData(int giftLv) {
  SCRIPT_HOOK(zq_GameData, GetGiftData, giftLv);
  return nullptr;
}
Ptr<zq_GiftData1> G::GetGiftData1(std::string_view giftId) {
  SCRIPT_HOOK(zq_GameData, GetGiftData1, giftId);
  return m_dicGiftData1.value(giftId);
}
Ptr<zq_ShowGiftData> G::GetShowGiftData(int sceneIndex) {
  SCRIPT_HOOK(zq_GameData, GetShowGiftData, sceneIndex);
  return m_dicShowGiftData.value(sceneIndex);
}
// Group 0 marks gifts without a group, so asking for 0 gives an empty list, not all the ungrouped
// gifts.
G::List<zq_GiftData1> G::GetGiftGroup(int group) {
  SCRIPT_HOOK(zq_GameData, GetGiftGroup, group);
  return Chosen(m_listGiftData1, [group](const zq_GiftData1& gift) { return gift.Group != 0 && gift.Group == group; });
}

// --- Quests and events

const G::DicInt<zq_PayData>& G::GetPayDataOnline() {
  SCRIPT_HOOK(zq_GameData, GetPayDataOnline);
  // As with the three getters below, this is the shared map and not a copy; a caller that keeps
  // the reference sees later changes.
  return DicPayOnline;
}
const G::DicInt<zq_PayData>& G::GetPayDataOnlineOri() {
  SCRIPT_HOOK(zq_GameData, GetPayDataOnlineOri);
  return DicPayOnline_Ori;
}
const G::DicInt<zq_PayData>& G::GetPayDataDanji() {
  SCRIPT_HOOK(zq_GameData, GetPayDataDanji);
  return DicPayDanji;
}
const G::DicInt<zq_PayData>& G::GetPayDataIos() {
  SCRIPT_HOOK(zq_GameData, GetPayDataIos);
  return _dicPayIos;
}

const G::List<zq_QuestData>& G::GetMainQuestList() {
  SCRIPT_HOOK(zq_GameData, GetMainQuestList);
  return m_ListMainQuest;
}
Ptr<zq_AchvData> G::GetAchivData(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, GetAchivData, id);
  return m_dicAchvData.value(id);
}
// An unknown quest is logged as well as returned as null, whereas GetAchivData and GetQuest return
// their result without a log entry.
Ptr<zq_QuestData> G::GetMainQuestByID(std::string_view ID) {
  SCRIPT_HOOK(zq_GameData, GetMainQuestByID, ID);
  return Wanted(m_dicMainQuest, ID, "RenWuLog");
}
Ptr<zq_DailyQuestData> G::GetQuest(std::string_view id) {
  SCRIPT_HOOK(zq_GameData, GetQuest, id);
  return dicDailyQuest.value(id);
}

// Picks the row with the highest level not above the given one: with rows for 1, 10 and 20, level
// 15 gets the row of 10. Between equal levels the later row wins, and a level below them all gives
// null. The rows need not be sorted.
Ptr<zq_DailyQuestResetData> G::GetQuestDaily_ResetData(int level) {
  SCRIPT_HOOK(zq_GameData, GetQuestDaily_ResetData, level);
  Ptr<zq_DailyQuestResetData> best;
  for (const Ptr<zq_DailyQuestResetData>& row : ListDailyQuestRest) {
    if (row->m_iLevel <= level && (!best || row->m_iLevel >= best->m_iLevel)) best = row;
  }
  return best;
}

Ptr<zq_RewardsData> G::GetRewardsDataByID(std::string_view ID) {
  SCRIPT_HOOK(zq_GameData, GetRewardsDataByID, ID);
  // The log word is the same as for GetMainQuestByID, so an entry with it can come from either
  // look-up.
  return Wanted(m_dicRewardsData, ID, "RenWuLog");
}

Ptr<SeasonTheoryRewardData> G::GetSeasonTheoryRewardDataLv(int Lv) {
  SCRIPT_HOOK(zq_GameData, GetSeasonTheoryRewardDataLv, Lv);
  return Wanted(dicSeasonTheoryRewardData, Lv, "SeasonTheoryRewardDataLog");
}
Ptr<SeasonTheoryQuestData> G::GetSeasonTheoryQuestDataID(std::string_view ID) {
  SCRIPT_HOOK(zq_GameData, GetSeasonTheoryQuestDataID, ID);
  return Wanted(dicSeasonTheoryQuestData, ID, "SeasonTheoryQuestDataLog");
}
Ptr<SeasonTheoryPayData> G::GetSeasonTheoryPayDataID(std::string_view ID) {
  SCRIPT_HOOK(zq_GameData, GetSeasonTheoryPayDataID, ID);
  return Wanted(dicSeasonTheoryPayData, ID, "SeasonTheoryPayDataLog");
}
// Points at the shared list, so changes made through it last. A day without quests gives null and
// a log entry, so callers must test before use.
G::List<SeasonTheoryQuestData>* G::GetListSeasonTheoryQuestDataOpenDays(int openDays) {
  SCRIPT_HOOK(zq_GameData, GetListSeasonTheoryQuestDataOpenDays, openDays);
  List<SeasonTheoryQuestData>* quests = dicSeasonTheoryQuestDataByOpenDays.get(openDays);
  if (!quests) Debugger::LogError("SeasonTheoryQuestDataLog");
  return quests;
}

}  // namespace game
