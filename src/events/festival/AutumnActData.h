// What the autumn event can switch, by name, and the places that it makes richer.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/ToolTime.h"
#include "engine/values.h"

namespace game {

struct ListAutumnActive {
  std::string name;
  int button = 0;  // 1: on
};

struct AutumnActData {
  static constexpr const char *GoldChest10 = "GChestTen", *GoldChest1 = "GChestOne", *SivlerChest10 = "SChestTen",
                              *SivlerChest1 = "SChestOne", *UpGradeJ = "UpgradeJewel", *UpGradeG = "UpgradeGold",
                              *Baptize = "Baptize", *BGold10 = "BGoldTen", *BGold1 = "BGoldOne",
                              *FishGUp = "FishGoldUp", *AutumnDrop = "AutumnDrop", *CommonDrop = "CommonDrop",
                              *ChristmasActivities = "ChristmasActivities";
  static inline std::vector<ListAutumnActive> m_ListAutumnAc;
  static bool AO(std::string_view button);  // is it on?
};

struct MapBonusEvent {
  std::string MapID, Name;
  DateTime BeginDate = ToolTime::DefaultDate, EndDate = ToolTime::DefaultDate;
  int ExpPercent = 0, GoldPercent = 0;
  static inline Map<std::string, Ptr<MapBonusEvent>> InstanceList;  // by place
  static inline std::vector<Ptr<MapBonusEvent>> LastList;
};

}  // namespace game
