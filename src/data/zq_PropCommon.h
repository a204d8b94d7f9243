// The catalogue of all items. Filled once by the data tables.
#pragma once

#include "core/Callbacks.h"
#include "data/zq_PropType.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct EquipEffectData;
struct EquipSkinData;
struct EquipTrialData;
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

  // Whether the list of this kind holds the id.
  static bool IsExistProp(zq_PropType kind, std::string_view id);
  // The kind of an id; PT_Rod for one that is nowhere.
  static zq_PropType TryType(std::string_view strItemId);
  // Its row; of debris that of the equipment. None, which is logged, when the kind doesn't have it.
  static Ptr<zq_PropData> GetPropItem(zq_PropType kind, std::string_view id);
  static int GetPropStar(std::string_view strItemId);  // -1 for an unknown one
  // Whether it is used up, so that the number held matters.
  static bool IsXiaoHaoPin(std::string_view strPropID);
  static std::string DisplayPropName(std::string_view propId, int upgNum);  // "+3 name"

  // Trials: rods and reels that the player has at a higher level for a time.
  static bool EquipedTrialIsExpire();  // of the worn rod or reel
  // Lets the server take back what is over; `act` runs at the end in any case. With `isShowTime` it tells what is left.
  static void IsTrialExoiredFromNet(ActionDefault act, bool isShowTime);
};

}  // namespace game
