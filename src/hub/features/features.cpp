/*
 * Tells the window of opened features what an ID stands for: a place, or a feature whose title,
 * text and picture come from a fixed table. It also says whether the entry is worth showing at
 * all.
 */
#include "hub/features/features.h"

#include <algorithm>

#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "social/ranks/Rank.h"

namespace game {

namespace {

// Title and text are keys for the localization, not words to show. The search minds upper and
// lower case, so "Boss" and "Market" must be asked for with their capitals.
constexpr OpenedFeature kFeatures[] = {{"book", "_FishBool_Title", "Preview_book", "icon/book"},
                                       {"fishrank", "_RankingList", "Preview_fishrank", "icon/medal_1"},
                                       {"liveness", "live_DoItEveryDay", "Preview_liveness", "icon/calendar"},
                                       {"acthero", "ActHero", "Preview_acthero", "icon/crown"},
                                       {"equipchallenge", "EquipChallenge", "Preview_equipchallenge", "icon/float"},
                                       {"upgrade", "_Shop_Upgrade", "Preview_upgrade", "icon/rod_gold"},
                                       {"daily", "_Btn_DailyQuest", "Preview_daily", "icon/quest"},
                                       {"aqua", "_MenuAquarium", "Preview_aqua", "icon/aquarium"},
                                       {"gacha", "_MainView_Gacha", "Preview_gacha", "icon/chest_gold"},
                                       {"competitive", "_RaceFishing", "Preview_competitive", "icon/trophy"},
                                       {"friend", "_Friend", "Preview_friend", "icon/friends"},
                                       {"Boss", "live_WorldBoss_Kun", "Preview_Boss", "icon/fish_shark"},
                                       {"Market", "Market_Name", "Preview_Market", "icon/market"}};

}  // namespace

const OpenedFeature& FeatureOf(std::string_view key) {
  // The key is a string_view, so this compares characters, not pointers.
  const auto* const found = std::ranges::find_if(kFeatures, [key](const OpenedFeature& one) { return key == one.key; });
  if (found != std::end(kFeatures)) return *found;
  Debugger::LogError("not exist function  " + std::string(key));
  // Static, so the returned reference outlives the call. Its members are empty strings, not null,
  // so a caller can use them as text without a test.
  static constexpr OpenedFeature none{"", "", "", ""};
  return none;
}

// Matches when three zeros follow "Map_": "Map_0002_01" is a place, "Map_0010_01" would not be.
bool IsPlace(const LevelUpClass& opened) { return opened.ID.find("Map_000") != std::string::npos; }

// Rank is asked only about the ranking's own ID; other entries pass without it.
bool IsThere(const LevelUpClass& opened) { return opened.ID != zq_CommonValue::FUNOPENFISHRANK || Rank::RankCanGet(); }

}  // namespace game
