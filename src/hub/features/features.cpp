#include "hub/features/features.h"

#include <algorithm>

#include "core/Debugger.h"
#include "data/zq_GameData.h"
#include "ui/window/OpenWindows.h"

namespace game {

namespace {

constexpr OpenedFeature kFeatures[] = {
    {"book", "_FishBool_Title", "Preview_book", "icon/book", "ViewTiny_FishBook"},
    {"fishrank", "_RankingList", "Preview_fishrank", "icon/medal_1", "ViewTiny_RankList"},
    {"liveness", "live_DoItEveryDay", "Preview_liveness", "icon/calendar", "ViewTiny_Liveness"},
    {"acthero", "ActHero", "Preview_acthero", "icon/crown", "ViewTiny_ActHero"},
    {"equipchallenge", "EquipChallenge", "Preview_equipchallenge", "icon/float", "ViewTiny_EquipChallenge"},
    {"upgrade", "_Shop_Upgrade", "Preview_upgrade", "icon/rod_gold", "ViewTiny_NewBag"},
    {"daily", "_Btn_DailyQuest", "Preview_daily", "icon/quest", "ViewTiny_QuestStatus"},
    {"aqua", "_MenuAquarium", "Preview_aqua", "icon/aquarium", "UI_Aquarium"},
    {"gacha", "_MainView_Gacha", "Preview_gacha", "icon/chest_gold", "ViewTiny_RandomStore"},
    {"competitive", "_RaceFishing", "Preview_competitive", "icon/trophy", "ViewTiny_RaceInfos"},
    {"friend", "_Friend", "Preview_friend", "icon/friends", "ViewTiny_Friends"},
    {"Boss", "live_WorldBoss_Kun", "Preview_Boss", "icon/fish_shark", "ViewTiny_WorldBoss"},
    {"Market", "Market_Name", "Preview_Market", "icon/market", "ViewTiny_DecompositionEquip"}};

}  // namespace

const OpenedFeature& FeatureOf(std::string_view key) {
  const auto* const found = std::ranges::find_if(kFeatures, [key](const OpenedFeature& one) { return key == one.key; });
  if (found != std::end(kFeatures)) return *found;
  Debugger::LogError("not exist function  " + std::string(key));
  static constexpr OpenedFeature none{"", "", "", "", ""};
  return none;
}

bool IsPlace(const LevelUpClass& opened) { return opened.ID.find("Map_000") != std::string::npos; }

bool IsThere(const LevelUpClass& opened) {
  return IsPlace(opened) || OpenWindows::IsThere(FeatureOf(opened.ID).window);
}

}  // namespace game
