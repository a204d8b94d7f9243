/*
 * Turns the equipment tables into the bag's item lists, and works out what the player can upgrade
 * and which values an item shows. GetListItem fills the shared lists from the tables, sorts them
 * by water and then counts the possible upgrades, so it has to run before GetStoreBase or
 * GetAllItenList can find anything. The upgrade checks compare the player's save with the level
 * rows. The value functions return plain lists whose positions carry the meaning, so columns,
 * names and minimum or maximum values must keep the same order.
 */
#include "items/BagDataTool.h"

#include <algorithm>
#include <cmath>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_NewBag.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

using enum zq_PropType;
using List = BagDataTool::List;
using Kind = BagViewItemType;

// A table row with this order number gets into no list.
constexpr int kHidden = -999;
// The order here fixes the slots in sorted: rods of these waters take 0 to 2, reels 3 to 5.
constexpr const char* kWaters[] = {"Ocean", "Lake", "River"};

// The order column is passed in because rods and reels keep it under another name than lures and
// lines.
template <class Row>
List Listed(const std::vector<Ptr<Row>>& rows, zq_PropType kind, int Row::* order) {
  List items;
  for (const Ptr<Row>& row : rows) {
    if ((*row).*order != kHidden) items.push_back(Ptr<StoreItem>::New(kind, *row));
  }
  return items;
}

// Items with the same number keep the order of their table, as the sort is stable.
void Sort(List& items) {
  std::ranges::stable_sort(items, {}, [](const Ptr<StoreItem>& item) { return item->m_nShowXuhao; });
}

// The water has to match exactly. An item of any other water lands in none of the sorted slots,
// though it stays in its unsorted list.
List Of(const List& items, std::string_view water) {
  List chosen;
  std::ranges::copy_if(items, std::back_inserter(chosen),
                       [&](const Ptr<StoreItem>& item) { return item->m_WaterType == water; });
  Sort(chosen);
  return chosen;
}

// Slots 6 and 7 hold lines and lures, which aren't split by water. All are empty until GetListItem
// has run.
std::array<List, 8> sorted;

const List* ListOf(Kind kind) {
  switch (kind) {
    case Kind::Rod:
      return &BagDataTool::BagRodItem;
    case Kind::Reel:
      return &BagDataTool::BagReelItem;
    case Kind::Lure:
      return &BagDataTool::BagLureItem;
    case Kind::Line:
      return &BagDataTool::BagLineItem;
    default:
      return nullptr;
  }
}

// Rods must also pass HavePropRod; for reels the type is enough. Lines and lures are never counted
// as upgradable.
bool IsGear(const Equip& item) {
  const zq_PropType kind = zq_PropCommon::TryType(item.ID);
  return (kind == PT_Rod && zq_PropCommon::HavePropRod(item.ID)) || kind == PT_Reel;
}

// The row of its next step, when the parts and the player's level suffice. Gold doesn't count.
Ptr<zq_PropData> NextStep(const Equip& item) {
  // At level 0 the item's own row holds the price of the first step. From then on it is the level
  // row above: an item at 3 is measured against row 4, and without such a row there is no next
  // step.
  const Ptr<zq_PropData> row =
      item.UpgLv == 0 ? zq_PropCommon::TryData(item.ID) : zq_GameData::GetLevelRow(item.ID, item.UpgLv + 1);
  const bool isPossible = row && item.Count >= row->NeedDebrisCnt && zq_UserInfo::UserData()->m_nLevel() >= row->Lv;
  return isPossible ? row : nullptr;
}

}  // namespace

// --- The lists

List BagDataTool::GetDataFromShop(BagViewItemType itemType) {
  using P = zq_PropCommon;
  switch (itemType) {
    case Kind::Rod:
      return Listed<zq_PropData_Rod>(P::m_listPropRod, PT_Rod, &zq_PropData_Rod::ShowOrder);
    case Kind::Reel:
      return Listed<zq_PropData_Reel>(P::m_listPropReel, PT_Reel, &zq_PropData_Reel::ShowOrder);
    case Kind::Lure:
      return Listed<zq_PropData_Lure>(P::m_listPropLure, PT_Lure, &zq_PropData_Lure::m_nShopOrder);
    case Kind::Line:
      return Listed<zq_PropData_Line>(P::m_listPropLine, PT_Line, &zq_PropData_Line::m_nShopOrder);
    default:
      return {};
  }
}

void BagDataTool::GetListItem() {
  BagRodItem = GetDataFromShop(Kind::Rod);
  BagReelItem = GetDataFromShop(Kind::Reel);
  BagLineItem = GetDataFromShop(Kind::Line);
  BagLureItem = GetDataFromShop(Kind::Lure);
  // Lines and lures are sorted in place, because they are copied whole into their slots below.
  // Rods and reels are sorted in Of, so BagRodItem and BagReelItem keep the order of the tables.
  Sort(BagLineItem);
  Sort(BagLureItem);
  for (std::size_t water = 0; water < std::size(kWaters); ++water) {
    sorted[water] = Of(BagRodItem, kWaters[water]);
    sorted[water + 3] = Of(BagReelItem, kWaters[water]);
  }
  sorted[6] = BagLineItem;
  sorted[7] = BagLureItem;
  GetCanLvUpItem();
}

const std::array<List, 8>& BagDataTool::GetAllItenList() { return sorted; }

Ptr<StoreItem> BagDataTool::GetStoreBase(BagViewItemType itemType, std::string_view itemId) {
  const List* items = ListOf(itemType);
  if (!items) return nullptr;
  const auto found = std::ranges::find(*items, itemId, [](const Ptr<StoreItem>& item) { return item->m_strPropID; });
  return found == items->end() ? nullptr : *found;
}

// --- Upgrades

std::vector<int> BagDataTool::GetCanLvUpItem() {
  // The order of these three lists is also the order of the numbers in typeNum.
  std::vector<Ptr<Equip>>* const steps[] = {&m_equipSysth, &m_equipUpgrade, &m_equipAdvance};
  for (auto* step : steps) step->clear();
  for (const Ptr<Equip>& item : zq_UserInfo::UserData()->m_listProp) {
    const Ptr<zq_PropData> row = IsGear(*item) ? NextStep(*item) : nullptr;
    // UpWay 0 and 1 pick the first two lists and any other value the third. Items with UpWay 0, 1,
    // 1 and 5 give the counts 1, 2, 1.
    if (row) steps[row->UpWay == 0 || row->UpWay == 1 ? row->UpWay : 2]->push_back(item);
  }
  typeNum.clear();
  for (auto* step : steps) typeNum.push_back(static_cast<int>(step->size()));
  return typeNum;
}

// Unlike NextStep, this asks for the level row even at level 0, where it looks for row 1. Gold
// isn't weighed here either, and an item the player doesn't have gives false.
bool BagDataTool::EquipCanUpgrade(std::string_view itemId) {
  const Ptr<Equip> item = zq_UserInfo::Instance().GetProp(itemId);
  const Ptr<zq_PropData> next = item ? zq_GameData::GetLevelRow(itemId, item->UpgLv + 1) : nullptr;
  return next && item->Count >= next->NeedDebrisCnt && zq_UserInfo::UserData()->m_nLevel() >= next->Lv;
}

// An item not yet owned needs the parts for making it. An empty result means that no higher level
// row exists, which differs from a need of 0.
std::optional<int> BagDataTool::PartsForNext(const StoreItem& item, const Ptr<Equip>& owned) {
  if (!owned) return item.m_NeedDebris;
  const Ptr<zq_PropData> next = zq_GameData::GetLevelRow(owned->ID, owned->UpgLv + 1);
  return next ? std::optional(next->NeedDebrisCnt) : std::nullopt;
}

// Plans as many steps in a row as the player can pay for, beginning with propData. The result
// names the last row reached and the summed cost.
UpgradeToMax BagDataTool::CanUpgNum(const Ptr<Equip>& equip, const Ptr<zq_PropData>& propData, BagViewItemType) {
  UpgradeToMax plan;
  if (!equip || !propData) return plan;
  const int level = zq_UserInfo::UserData()->m_nLevel(), gold = zq_UserInfo::UserData()->m_nGold();
  plan.canUpgData = propData;
  const bool isLevelShort = level < propData->Lv, isGoldShort = gold < propData->NeedGordCnt;
  if (isLevelShort || isGoldShort) {
    // When both are short, the level is reported.
    plan.state = isLevelShort ? UpgradeToMax::LevelShort : UpgradeToMax::GoldShort;
    // With gold short and parts short as well, the plan goes back without costs. In the other
    // short cases it carries the cost of the first step alone.
    if (!isLevelShort && equip->Count < propData->NeedDebrisCnt) return plan;
    plan.needGold = propData->NeedGordCnt;
    plan.needDebris = propData->NeedDebrisCnt;
    return plan;
  }
  plan.state = UpgradeToMax::Possible;
  // Lv serves twice: the player's level is compared with it, and the next row is looked up by Lv +
  // 1. With 10 parts, 500 gold and steps of 4, 5 and 6 parts at 200 gold each, the third would
  // need 15 parts, so the plan ends at the second with 9 parts and 400 gold.
  for (Ptr<zq_PropData> row = propData; row; row = zq_GameData::GetLevelRow(equip->ID, row->Lv + 1)) {
    const int debris = plan.needDebris + row->NeedDebrisCnt;
    // Gold already planned is taken off first. What is left can't fall below zero, since a step is
    // added only when it is covered.
    if (debris > equip->Count || level < row->Lv || gold - plan.needGold < row->NeedGordCnt) break;
    plan.needDebris = debris;
    plan.needGold += row->NeedGordCnt;
    plan.canUpgData = row;
  }
  return plan;
}

// Points the hand at the item's cell in the bag. Nothing appears without a living bag, without a
// cell for the item, or when its next step isn't possible yet.
void BagDataTool::GetSameWaterEquip(const Ptr<zq_PropData>& propData) {
  const Kind kind = propData->m_ePropType == PT_Rod    ? Kind::Rod
                    : propData->m_ePropType == PT_Reel ? Kind::Reel
                                                       : Kind::Null;
  if (kind == Kind::Null) return Debugger::LogError("异常的装备强化引导类型");
  const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living();
  const Ref<Node> cell = bag ? bag->FindTargetBagBaseItem(propData->m_strID) : nullptr;
  if (!cell || !EquipCanUpgrade(propData->m_strID)) return;
  const Ref<ViewTiny_HandMask> hand = SingleView<ViewTiny_HandMask>::Instance();
  if (!hand) return;
  // The top bar's CanGoBack reads this mask to tell whether a hand is leading the player.
  PreStart::Instance->commonMask = hand;
  hand->ThreeSecondHand(cell->Below<Sprite>(Node::WithoutSelf), cell, Vec3(0));
}

// --- Values

namespace {

// Each kind has its own columns. What is shown in whole numbers is cut down to them.
template <class Row>
using Columns = std::array<float Row::*, 4>;

// Without isWhole, only the first and third values are cut down. A reel with 12.7, 1.35, 8.9 and
// 1.25 gives 12, 1.35, 8 and 1.25.
template <class Row>
std::vector<float> Read(const Row& row, const Columns<Row>& columns, bool isWhole) {
  std::vector<float> values;
  for (std::size_t i = 0; i < columns.size(); ++i) {
    const float value = row.*columns[i];
    values.push_back(isWhole || i % 2 == 0 ? std::floor(value) : value);
  }
  return values;
}

using Rod = zq_PropData_Rod;
using Reel = zq_PropData_Reel;

// The result is empty when the kind is neither rod nor reel, or when the row isn't of the class
// that the kind asks for.
std::vector<float> ValuesOf(const Ptr<zq_PropData>& data, Kind kind, const Columns<Rod>& ofRods,
                            const Columns<Reel>& ofReels) {
  if (const Ptr<Rod> rod = kind == Kind::Rod ? data.As<Rod>() : nullptr) return Read(*rod, ofRods, true);
  if (const Ptr<Reel> reel = kind == Kind::Reel ? data.As<Reel>() : nullptr) return Read(*reel, ofReels, false);
  return {};
}

// Looks are cut to whole numbers for reels too, unlike the reels' own values. The closing 0 keeps
// the list as long as that of GetItemAttribute, so the two can be added place by place.
std::vector<float> OfLook(const Ptr<EquipLookData>& row, Kind kind) {
  using Look = EquipLookData;
  if (!row || (kind != Kind::Rod && kind != Kind::Reel)) return {};
  std::vector<float> values =
      kind == Kind::Rod
          ? Read<Look>(*row, {&Look::m_fDMG, &Look::CrlMultiple, &Look::angerspeed, &Look::angerdamage}, true)
          : Read<Look>(*row, {&Look::rofi, &Look::crl, &Look::dragdamage, &Look::takeUpSpeed}, true);
  values.push_back(0);  // looks add nothing to the strength
  return values;
}

}  // namespace

// These follow the column order of the value functions. The strength, fifth in GetItemAttribute,
// has no name here.
std::vector<std::string> BagDataTool::GetAttributeNames(BagViewItemType kind) {
  if (kind == Kind::Rod) return {"_LevelUp_Dmg", "_CrlMultiple", "_AngerSpeed", "_AngerDamage"};
  if (kind == Kind::Reel) return {"_Rofi", "_Crl", "_DragDamage", "_TakeUpSpeed"};
  return {};
}

std::vector<float> BagDataTool::GetItemAttribute(const Ptr<zq_PropData>& data, BagViewItemType a) {
  std::vector<float> values =
      ValuesOf(data, a, {&Rod::m_fDMG, &Rod::m_fCrlmultiple, &Rod::angerspeed, &Rod::angerdamage},
               {&Reel::rofi, &Reel::crl, &Reel::dragdamage, &Reel::takeUpSpeed});
  // Values exist only if the cast to the kind's class succeeded, so the casts below can be
  // followed without another check.
  if (values.empty()) return values;
  const int strength = a == Kind::Rod ? data.As<Rod>()->StrengthValue : data.As<Reel>()->StrengthValue;
  values.push_back(static_cast<float>(strength));
  return values;
}

// Four values in the order of GetItemAttribute, without the strength. The same holds for the
// maximum.
std::vector<float> BagDataTool::GetItemMinAttribute(const Ptr<zq_PropData>& data, BagViewItemType m_ItemType) {
  return ValuesOf(data, m_ItemType, {&Rod::DMGMin, &Rod::CtrmultipleMin, &Rod::AngerspeedMin, &Rod::AngerdamageMin},
                  {&Reel::RofiMin, &Reel::CrlMin, &Reel::DragdamageMin, &Reel::TakeupspeedMin});
}

std::vector<float> BagDataTool::GetItemMaxAttribute(const Ptr<zq_PropData>& data, BagViewItemType m_ItemType) {
  return ValuesOf(data, m_ItemType, {&Rod::DMGMax, &Rod::CtrmultipleMax, &Rod::AngerspeedMax, &Rod::AngerdamageMax},
                  {&Reel::RofiMax, &Reel::CrlMax, &Reel::DragdamageMax, &Reel::TakeupspeedMax});
}

// Without an owned item, or with skin 0, the item's own look counts, whose id is "S_" before the
// item's id. Effects work alike with "T_".
std::vector<float> BagDataTool::SkinAddAttribute(const Ptr<Equip>& equip, const StoreItem& Item) {
  if (!equip || equip->Skin == 0) return GetSkinAttribute("S_" + Item.m_strPropID, Item.m_viewItemType);
  return OfLook(zq_PropCommon::GetUserSkinData(*equip), Item.m_viewItemType);
}

std::vector<float> BagDataTool::EffectAddAttribute(const Ptr<Equip>& equip, const StoreItem& Item) {
  if (!equip || equip->Effect == 0) return GetEffectAttribute("T_" + Item.m_strPropID, Item.m_viewItemType);
  return OfLook(zq_PropCommon::GetUserEffectData(*equip), Item.m_viewItemType);
}

std::vector<float> BagDataTool::GetSkinAttribute(std::string_view skinId, BagViewItemType a) {
  return OfLook(zq_PropCommon::m_dicPropSkin.value(skinId), a);
}

std::vector<float> BagDataTool::GetEffectAttribute(std::string_view effectId, BagViewItemType a) {
  return OfLook(zq_PropCommon::m_dicPropEffect.value(effectId), a);
}

std::vector<std::string> BagDataTool::GetItemAbility(const Ptr<zq_PropData>& data) {
  std::vector<std::string> abilities;
  for (const auto& [name, value] : {std::pair(&data->Add1Name, data->Add1Value),
                                    {&data->Add2Name, data->Add2Value},
                                    {&data->Add3Name, data->Add3Value},
                                    {&data->Add4Name, data->Add4Value}}) {
    // "Empty" marks an unused slot. Such slots are skipped, so a place in the result isn't the
    // number of the slot.
    if (*name != "Empty") {
      abilities.push_back(LocalizationFishS::Get("EquipAddAbility_" + *name + "_" + engine::Text::Of(value)));
    }
  }
  return abilities;
}

int BagDataTool::GetSpeed(const std::vector<Ref<Sprite>>& m_sprSpeed, float speed) {
  // The limits belong to the higher step: 1.19 lights one sprite, 1.2 two and 1.6 three. At least
  // one is lit, and the number comes back even if there are fewer sprites.
  const int lit = speed < 1.2F ? 1 : speed < 1.6F ? 2 : 3;
  for (std::size_t i = 0; i < m_sprSpeed.size(); ++i) m_sprSpeed[i]->node()->active(static_cast<int>(i) < lit);
  return lit;
}

// --- The player's

int BagDataTool::GetCountEachType(zq_PropType type) {
  // Counts different items, not copies: five of one rod count once. An upgraded item still counts
  // when its Count is down to 0.
  return static_cast<int>(std::ranges::count_if(zq_UserInfo::UserData()->m_listProp, [type](const Ptr<Equip>& item) {
    return zq_PropCommon::TryType(item->ID) == type && (item->Count >= 1 || item->UpgLv > 0);
  }));
}

std::array<std::string, 4> BagDataTool::Worn() {
  const EquipOn& on = zq_UserInfo::UserData()->m_EquipOn;
  return {on.RodID, on.ReelID, on.LineID, on.LureID};
}

// Keeps the four places of Worn, so a caller must expect a null where GetProp finds nothing.
std::vector<Ptr<Equip>> BagDataTool::GetCurEquipList() {
  std::vector<Ptr<Equip>> items;
  for (const std::string& id : Worn()) items.push_back(zq_UserInfo::Instance().GetProp(id));
  return items;
}

// An item that isn't in the save counts as unlocked. Should an id occur twice, the last entry
// decides.
bool BagDataTool::IsEquipLock(std::string_view id) {
  bool isLocked = false;
  for (const Ptr<Equip>& item : zq_UserInfo::UserData()->m_listProp) {
    if (item->ID == id) isLocked = item->Lock == 1;
  }
  return isLocked;
}

// Compares with the place the player is at now, so the answer changes with it. An unknown id fits
// no water.
bool BagDataTool::IsEquipAdaptWater(std::string_view itemId) {
  const Ptr<zq_PropData> row = zq_PropCommon::TryData(itemId);
  return row && row->m_strWaterType == MapSInfo::CurPlace()->m_strWaterType;
}

}  // namespace game
