// The catalogue of all items. Filled once by the data tables.
//
// Its operations lie where they have what they need: data/zq_PropCommon.cpp (what an id is, grades), items/names.cpp
// (texts), items/equipment/looks.cpp (skins, effects, what the player has), trials.cpp there (lent gear) and
// upgrades.cpp.
#pragma once

#include "core/Callbacks.h"
#include "data/zq_PropType.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct Equip;
struct EquipEffectData;
struct EquipSkinData;
struct EquipTrialData;
struct StoreItem;
struct Trial;
struct zq_PropData;
struct zq_PropData_ETC;
struct zq_PropData_Line;
struct zq_PropData_Lure;
struct zq_PropData_Reel;
struct zq_PropData_Rod;

struct zq_PropCommon {
  template <class T>
  using List = std::vector<Ptr<T>>;
  template <class T>
  using Dic = Map<std::string, Ptr<T>>;

  static inline Dic<zq_PropData_Rod> m_dicPropRod;
  static inline Dic<zq_PropData_Reel> m_dicPropReel;
  static inline Dic<zq_PropData_Line> m_dicPropLine;
  static inline Dic<zq_PropData_Lure> m_dicPropLure;
  static inline Dic<zq_PropData_ETC> m_dicPropEtc;
  static inline List<zq_PropData_Rod> m_listPropRod, m_listTotalPropRod;
  static inline List<zq_PropData_Reel> m_listPropReel, m_listTotalPropReel;
  static inline List<zq_PropData_Line> m_listPropLine;
  static inline List<zq_PropData_Lure> m_listPropLure;
  static inline List<zq_PropData_ETC> m_listPropEtc;

  static inline Dic<EquipSkinData> m_dicPropSkin;                           // by skin id
  static inline Dic<EquipEffectData> m_dicPropEffect;                       // by effect id
  static inline Dic<EquipTrialData> m_dicPropTrial;                         // by trial id
  static inline Map<std::string, List<EquipSkinData>> m_dicPropEquipSkins;  // by equipment
  static inline Map<std::string, List<EquipEffectData>> m_dicPropEquipEffects;

  // What a shop can have, in the order in which an id is looked up.
  static constexpr zq_PropType m_arrPropType_shop[] = {
      zq_PropType::PT_Rod, zq_PropType::PT_Reel,      zq_PropType::PT_Lure,      zq_PropType::PT_Line,
      zq_PropType::PT_ETC, zq_PropType::PT_DebrisRod, zq_PropType::PT_DebrisReel};
  static constexpr const char* m_arrDefaultProp[] = {"Rod_0001_01", "Line_0001_01", "Bait_0001_01", "Sr_0001_01"};

  // --- What an id is
  // Whether the list of this kind holds the id.
  static bool IsExistProp(zq_PropType kind, std::string_view id);
  // The kind of an id; PT_Rod for one that is nowhere.
  static zq_PropType TryType(std::string_view strItemId);
  static bool IsCoupons(std::string_view strItemId) { return strItemId.starts_with("Coupons"); }
  // Its row; of debris that of the equipment. None, which is logged, when the kind doesn't have it.
  static Ptr<zq_PropData> GetPropItem(zq_PropType kind, std::string_view id);
  static Ptr<zq_PropData> TryData(std::string_view strItemId);  // of a rod, reel, lure or line
  static Ptr<zq_PropData_Rod> GetPropRod(std::string_view id) { return m_dicPropRod.value(id); }
  static Ptr<zq_PropData_Reel> GetPropReel(std::string_view id) { return m_dicPropReel.value(id); }
  static Ptr<zq_PropData_Lure> GetPropLure(std::string_view id) { return m_dicPropLure.value(id); }
  static Ptr<zq_PropData_Line> GetPropLine(std::string_view id) { return m_dicPropLine.value(id); }
  static bool HavePropRod(std::string_view id) { return m_dicPropRod.contains(id); }
  static bool HavePropReel(std::string_view id) { return m_dicPropReel.contains(id); }
  static bool HavePropLure(std::string_view id) { return m_dicPropLure.contains(id); }
  static bool HavePropLine(std::string_view id) { return m_dicPropLine.contains(id); }
  static std::string GetRodModel(std::string_view id);
  static std::string GetReelModel(std::string_view id);
  static std::string GetLureModel(std::string_view lureID);
  static Ptr<Equip> UserHaveThisEquip(std::string_view id);

  // --- Grades and comparison
  static int GetPropStar(std::string_view strItemId);    // -1 for an unknown one
  static int PropStarNum(std::string_view id);           // of a rod, reel, lure or line, else 1
  static int GetPropStar_ByPrefix(std::string_view id);  // also of keys
  static int GetPropCompareValue(zq_PropType pt, std::string_view pId);
  static int ComparePropValue(zq_PropType pt, std::string_view a, std::string_view b);  // -1, 0 or 1
  static bool IsByondCurProp(zq_PropType pt, std::string_view strDefier, std::string_view strCur);
  static int SortLinePriority(const zq_PropData_Line& a, const zq_PropData_Line& b);
  // Whether it is used up, so that the number held matters.
  static bool IsXiaoHaoPin(std::string_view strPropID);
  static int _GetMaxUpgradeNum();  // how far the player can upgrade now
  static float CalcPropUpgDMG(const Ptr<zq_PropData>& pd);
  static Ptr<zq_PropData_Lure> GetPlaceAndStarLureMax(int place, int star);
  static float GetCurrPlaceLureMin(int place);

  // --- Texts, in the player's language
  static std::string DisplayPropName(std::string_view propId, int upgNum);  // "+3 name"
  static std::pair<std::string, std::string> DisplayPropSplitName(std::string_view propId, int upgNum);
  static std::string GetPropCorner(std::string_view id);  // the sign of its water; empty without one
  // The damage of a rod or reel, with its name when `showTotal`: of `_PropName`, else of the record's item.
  static std::string AttrText_RodReel(zq_PropType pt, const StoreItem& storeBaseItem, int upgNum, bool showTotal,
                                      std::string_view _PropName);
  static std::string AttrText_RodReel1(zq_PropType pt, const StoreItem& storeBaseItem, std::string_view _PropName);
  static std::string LineAttrText(std::string_view id, zq_LineAttr attr);
  static float LineAttrValue(const Ptr<zq_PropData_Line>& l, zq_LineAttr attr);
  static std::string BaitAttrText(std::string_view id, zq_BaitAttr attr);
  static float BaitAttrValue(const Ptr<zq_PropData_Lure>& b, zq_BaitAttr attr);

  // --- What an owned rod or reel wears, and whether something of it is new to the player
  static Ptr<EquipSkinData> GetUserSkinData(const Equip& equip);
  static Ptr<EquipEffectData> GetUserEffectData(const Equip& equip);
  static bool IsSkinShowEffect(std::string_view equipId);
  static bool IsEffectShowEffect(std::string_view equipId);
  static bool IsTrailShowEffect(const Equip& equip);
  static bool IsNewTrialOrSkin(const Equip& equip);

  // --- Trials: rods and reels that the player has at a higher level for a time
  static Ptr<Trial> GetUserTrial(const Ptr<Equip>& equip);  // the one in use while it runs
  static void GetEquipTrialData(const Equip& equip);        // marks those that are over
  static bool EquipedTrialIsExpire();                       // of the worn rod or reel
  // Lets the server take back what is over; `act` runs at the end in any case. With `isShowTime` it tells what is left.
  static void IsTrialExoiredFromNet(ActionDefault act, bool isShowTime);
};

}  // namespace game
