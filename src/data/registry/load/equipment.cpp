/*
 * Turns the item tables into records and files them in the containers of zq_PropCommon and
 * zq_GameData. Rods and reels share FillLevels, which parts the row that stands for an item from
 * its other levels; skins and effects share FillLooks, which files a look both by its own id and
 * by its equipment. The others use the common Fill or a row loop of their own. No loader here
 * reads what another one has filled, so their order among themselves does not matter.
 */
#include "data/registry/load/tables.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/ShopTables.h"
#include "data/zq_PropCommon.h"
#include "engine/script/hook.h"

namespace game::load {

using G = zq_GameData;
using P = zq_PropCommon;
template <class T>
using List = G::List<T>;

SCRIPT_VALUES(zq_GameData, listOption, _ListOfDebris, m_dicGetRoadData, dicInvenExtend);

namespace {

// Every level goes into `total`; the row that stands for the item into the other two.
template <class T>
void FillLevels(const char* table, List<T>& total, List<T>& list, G::Dic<T>& dic) {
  Empty(table, total, list, dic);
  ForRows<T>(table, [&](Ptr<T> row) {
    total.push_back(row);
    // With rows of UpWay 0, 1 and 2 under one m_strID, `total` gets three records while `list` and
    // `dic` get one. Without this test the same key would be added to `dic` several times.
    if (row->UpWay != 0) return;
    list.push_back(row);
    dic.Add(row->m_strID, row);
  });
}

}  // namespace

void LoadBait() {
  constexpr int lastOldLure = 40100;
  Empty("ItemBaitData", P::m_dicPropLure, P::m_listPropLure);
  ForRows<zq_PropData_Lure>("ItemBaitData", [](Ptr<zq_PropData_Lure> row) {
    // The bound itself is left out: 40100 is skipped and 40101 is kept.
    if (row->m_nNO <= lastOldLure) return;
    P::m_dicPropLure.Add(row->m_strID, row);
    P::m_listPropLure.push_back(row);
  });
  // Looks at the list and not the table, so a table with nothing but skipped rows counts as empty
  // too.
  Complain(P::m_listPropLure.empty(), "m_listPropLure");
}

void LoadRods() {
  FillLevels("ItemRodData", P::m_listTotalPropRod, P::m_listPropRod, P::m_dicPropRod);
  Complain(P::m_listPropRod.empty(), "m_listPropRod");
}

void LoadReels() {
  FillLevels("ItemReelData", P::m_listTotalPropReel, P::m_listPropReel, P::m_dicPropReel);
  Complain(P::m_listPropReel.empty(), "m_listPropReel");
}

void LoadLines() {
  Fill("ItemLineData", P::m_listPropLine, P::m_dicPropLine, &zq_PropData::m_strID);
  // Only the list is put in order of m_nPriority; lookups by id do not depend on it.
  SortBy(P::m_listPropLine, &zq_PropData_Line::m_nPriority);
  Complain(P::m_listPropLine.empty(), "m_listPropLine");
}

void LoadEtc() { Fill("ItemEtcData", P::m_listPropEtc, P::m_dicPropEtc, &zq_PropData::m_strID); }

namespace {

// `id` points to the member that holds the look's own id, which is SkinId or EffectId. Two skins
// "s1" and "s2" for equipment "r1" give two entries in `dic` and one list of two under "r1" in
// `ofEquipment`.
template <class T>
void FillLooks(const char* table, std::string T::* id, G::Dic<T>& dic, Map<std::string, List<T>>& ofEquipment) {
  Empty(table, dic, ofEquipment);
  ForRows<T>(table, [&](Ptr<T> row) {
    ofEquipment[row->m_strID].push_back(row);
    dic.Set((*row).*id, row);
  });
}

}  // namespace

void LoadSkins() {
  FillLooks("ItemSkinData", &EquipSkinData::SkinId, P::m_dicPropSkin, P::m_dicPropEquipSkins);
  if (P::m_dicPropEquipSkins.empty()) Debugger::LogError("zq_PropCommon.m_dicPropEquipSkins.Count == 0");
  if (P::m_dicPropSkin.empty()) Debugger::LogError("zq_PropCommon.m_dicPropSkin.Count == 0");
}

void LoadEffects() {
  FillLooks("ItemEffectData", &EquipEffectData::EffectId, P::m_dicPropEffect, P::m_dicPropEquipEffects);
  if (P::m_dicPropEquipEffects.empty()) Debugger::LogError("zq_PropCommon.m_dicPropEquipEffects.Count == 0");
  if (P::m_dicPropEffect.empty()) Debugger::LogError("zq_PropCommon.m_dicPropEffect.Count == 0");
}

void LoadTrials() {
  Empty("ItemTrialData", P::m_dicPropTrial);
  ForRows<EquipTrialData>("ItemTrialData", [](Ptr<EquipTrialData> row) { P::m_dicPropTrial.Set(row->TrialID, row); });
  if (P::m_dicPropTrial.empty()) Debugger::LogError("zq_PropCommon.m_dicPropTrial.Count == 0");
}

void LoadOptions() {
  Fill("RodOptionData", G::listOption, &zq_RodOptionData::ID);
  Complain(G::listOption.empty(), "listOption");
}

void LoadDebris() {
  Fill("DebrisData", G::_ListOfDebris);
  Complain(G::_ListOfDebris.empty(), "_ListOfDebris");
}

void LoadGetRoads() { Fill("GetRoadData", G::m_dicGetRoadData, &zq_GetRoadData::EquipID); }

void LoadBagSizes() {
  Empty("InvenExtendData", G::dicInvenExtend);
  // The key is m_iBeforeBagSize, so a lookup starts from a bag size and not from a row number.
  ForRows<zq_InvenExtendData>("InvenExtendData",
                              [](Ptr<zq_InvenExtendData> row) { G::dicInvenExtend.Set(row->m_iBeforeBagSize, row); });
  Complain(G::dicInvenExtend.empty(), "dicInvenExtend");
}

}  // namespace game::load
