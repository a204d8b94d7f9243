// The load: one loader a table, in a fixed order, then what is worked out across tables.
#include <algorithm>

#include "data/registry/load/tables.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "engine/log.h"
#include "engine/script/hook.h"
#include "engine/text.h"

namespace game {

namespace {

using namespace load;
using G = zq_GameData;

// The rows take several times as much memory as their text, and are there only while somebody loads tables.
struct Source {
  // Stays after the rows are dropped. DataText takes its own copy, so the rows can be built from
  // here again at any time.
  std::string text;
  // Null until the first Read and again once LoadData has run to its end; zq_GameData::text()
  // fills it on demand.
  std::unique_ptr<const DataText> rows;

  static Source& Get() {
    static Source source;
    return source;
  }
  // Tells what is wrong with the text, if anything is.
  std::string Read() {
    std::string problem;
    // Assigning replaces the former rows, so row spans taken from them must not be used
    // afterwards.
    rows = std::make_unique<const DataText>(text, problem);
    return problem;
  }
};

// An empty tag that carries a function in its type. A constructor template cannot be given its
// arguments by hand, so Loader's constructor deduces `run` from a Load<run> argument.
template <void (*run)()>
struct Load {};

// Scripts can replace each one, and run it by its name.
class Loader {
 public:
  // `run` is a template argument, so the lambda needs no capture, and the slot and m_load lead to
  // the same function.
  template <void (*run)()>
  Loader(const char* name, Load<run>) : m_slot("zq_GameData", name, [](ScriptCall&) { run(); }), m_load(run) {}
  std::string_view name() const { return m_slot.operation(); }
  // A script's replacement goes before the built-in loader; m_load is called only while the slot
  // is empty.
  void Run() const { m_slot.filled() ? m_slot.Call({}, nullptr, nullptr) : m_load(); }

 private:
  HookSlot m_slot;
  void (*m_load)();
};

// LoadData runs these from top to bottom, and some lean on earlier ones: _LoadGachaItemData puts
// items into the boxes of _LoadGacheData, and _LoadHandbookSubData puts entries into the chapters
// of _LoadHandbookMainData. Keep such pairs in order when adding or moving a row. The names are
// also what Reload looks for.
const Loader kLoaders[] = {
    {"_LoadGetRoadData", Load<LoadGetRoads>()},
    {"_LoadAchvData", Load<LoadAchievements>()},
    {"_LoadActHeroData", Load<LoadHeroes>()},
    {"_LoadMarketData", Load<LoadMarket>()},
    {"_LoadTutFishData", Load<LoadTutorialFish>()},
    {"_LoadAquaFishData", Load<LoadTankFish>()},
    {"_LoadAquariumData", Load<LoadTanks>()},
    {"_LoadFishData", Load<LoadFish>()},
    {"_LoadEquipChallengeData", Load<LoadEquipChallenges>()},
    {"_LoadLivenessData", Load<LoadLiveness>()},
    {"_LoadLivenessRewardData", Load<LoadLivenessChests>()},
    {"_LoadPsionicFishData", Load<LoadPsionicFish>()},
    {"_LoadMapFishData", Load<LoadPlaceFish>()},
    {"_LoadGacheData", Load<LoadBoxes>()},
    {"_LoadGachaItemData", Load<LoadBoxItems>()},
    {"_LoadGiftData1", Load<LoadGifts>()},
    {"_LoadShowGiftData", Load<LoadGiftShelves>()},
    {"_LoadHandbookMainData", Load<LoadChapters>()},
    {"_LoadHandbookSubData", Load<LoadBookEntries>()},
    {"_LoadHandbookStarReward", Load<LoadStarChests>()},
    {"_LoadInvenExtendData", Load<LoadBagSizes>()},
    {"_LoadBaitData", Load<LoadBait>()},
    {"_LoadRodData", Load<LoadRods>()},
    {"_LoadReelData", Load<LoadReels>()},
    {"_LoadLineData", Load<LoadLines>()},
    {"_LoadEtcData", Load<LoadEtc>()},
    {"_LoadMapData", Load<LoadPlaces>()},
    {"_LoadWoldBossRewardData", Load<LoadBossRewards>()},
    {"_LoadWoldBossLiveRewardData", Load<LoadBossLiveRewards>()},
    {"_LoadPayData", Load<LoadProducts>()},
    {"_LoadPersonData", Load<LoadPersons>()},
    {"_LoadMainQuestData", Load<LoadMainQuests>()},
    {"_LoadRewardsData", Load<LoadRewards>()},
    {"_LoadWBossShopData", Load<LoadBossShop>()},
    {"_LoadSevenSignData", Load<LoadSevenDays>()},
    {"_LoadQuestData", Load<LoadDailyQuests>()},
    {"_LoadRodOptionData", Load<LoadOptions>()},
    {"_LoadSignLandData", Load<LoadCalendars>()},
    {"_LoadSignRewardData", Load<LoadCalendarDays>()},
    {"_LoadMonthCard", Load<LoadMonthCards>()},
    {"_LoadDebrisData", Load<LoadDebris>()},
    {"_LoadActHeroConfig", Load<LoadHeroDays>()},
    {"_LoadCommonValue", Load<LoadRegions>()},
    {"_LoadXinChunData", Load<LoadFestivalTasks>()},
    {"_LoadSignJewelData", Load<LoadJewelDays>()},
    {"_LoadRedPacketData", Load<LoadRedPackets>()},
    {"_FortuneWheelData", Load<LoadWheels>()},
    {"_ActShopData", Load<LoadEventShops>()},
    {"_LoadActHeroDic", Load<GroupHeroesByDay>()},
    {"_LoadFightRobotDic", Load<LoadRobots>()},
    {"_LoadEquipSkinData", Load<LoadSkins>()},
    {"_LoadEquipTrialData", Load<LoadTrials>()},
    {"_LoadEquipEffectData", Load<LoadEffects>()},
    {"_LoadSeasonTheoryRewardData", Load<LoadSeasonLevels>()},
    {"_LoadSeasonTheoryQuestData", Load<LoadSeasonQuests>()},
    {"_LoadSeasonTheoryPayData", Load<LoadSeasonProducts>()},
};

// Only scripts run these.
const Loader kOtherLoaders[] = {
    {"_LoadDailyQuestResetData", Load<LoadDailyResets>()}, {"_LoadSignData", Load<LoadSignIn>()},
    {"_LoadLimitTheShop", Load<LoadLimitShop>()},          {"_LoadPresentData", Load<LoadPresents>()},
    {"_LoadPropawardData", Load<LoadPropAwards>()},        {"_LoadNpcDmgRank", Load<LoadNpcRanks>()},
    {"_LoadNpcDmgPaRM", Load<LoadNpcFactors>()},
};

// Fills the fields that need a second table or a parsed text. It runs once all loaders are
// through, because places look up place fish and place fish look up fish, whatever the order in
// which their tables were loaded.
void WorkOutAcrossTables() {
  for (const Ptr<zq_FishData>& fish : G::ListFish) fish->m_arrCategory = G::MakeArrayInt(fish->m_strCategory);
  for (const Ptr<zq_MapData>& place : G::m_listPlace) place->m_fishes = G::MakeMapFishArray(place->m_strID);
  // Goes by index so that the message can name a row, counted from 1: entry 0 of the list is
  // reported as row 1. An unknown fish id is logged and leaves m_fishData null; the remaining fish
  // are still linked.
  for (std::size_t i = 0; i < G::m_listPlaceFish.size(); ++i) {
    zq_MapFishData& fish = *G::m_listPlaceFish[i];
    fish.m_fishData = G::GetFish(fish.m_strFishID);
    if (!fish.m_fishData) {
      Log::Error("MapFishData, row " + std::to_string(i + 1) + ": there is no fish \"" + fish.m_strFishID + "\"");
    }
  }
  for (const Ptr<zq_Data_AquaFish>& fish : G::ListAquaFish) {
    fish->m_v3FishCenterPos = G::MakeVector3(fish->m_strFishCenterPos);
  }
  // Kind and condition are lowered in the records themselves, so later comparisons must use
  // lower-case words.
  for (const Ptr<zq_AchvData>& achievement : G::m_listAchivData) {
    achievement->m_strKind = Text::Lower(achievement->m_strKind);
    achievement->m_strCondition = Text::Lower(achievement->m_strCondition);
  }
}

}  // namespace

// The body is only the hook: what gets fixed is up to a script, and without one the tables stay as
// loaded.
void zq_GameData::_LoadFixData() { SCRIPT_HOOK(zq_GameData, _LoadFixData); }
void zq_GameData::DuplicateTableData() { SCRIPT_HOOK(zq_GameData, DuplicateTableData); }

// Reads the kept text again if the rows are gone, which lets a single loader run long after
// LoadData. The reference holds only until the next SetText or the end of LoadData, as both
// replace or drop the rows.
const DataText& zq_GameData::text() {
  Source& source = Source::Get();
  if (!source.rows) source.Read();
  return *source.rows;
}

// A broken text is reported but not refused: the rows before the break stay usable.
void zq_GameData::SetText(std::string text) {
  Source::Get().text = std::move(text);
  const std::string problem = Source::Get().Read();
  if (!problem.empty()) Report(problem);
}

void zq_GameData::Report(const std::string& problem) {
  if (onProblem) onProblem(problem);
  Log::Error(problem);
}

// Sets the text, runs the loaders, lets scripts fix the tables, links the tables and then drops
// the rows.
void zq_GameData::LoadData(std::string text) {
  SCRIPT_HOOK(zq_GameData, LoadData, text);
  SetText(std::move(text));
  // A loader that throws ends the load: the failure is reported and passed on to the caller, and
  // the later loaders, the fixes and the linking do not run.
  try {
    for (const Loader& loader : kLoaders) loader.Run();
  } catch (...) {
    Report("LoadData ex : " + Log::Failure());
    throw;
  }
  // A failed fix is only reported, and the load goes on with the tables as they then are.
  try {
    _LoadFixData();
  } catch (...) {
    Report("_LoadFixData ex : " + Log::Failure());
  }
  // Comes after _LoadFixData so that the derived fields are built from the fixed values.
  WorkOutAcrossTables();
  // Frees the rows but not the text, from which text() can build them again.
  Source::Get().rows = nullptr;
}

// Runs one loader by its script name and returns false if neither list has it. WorkOutAcrossTables
// is not part of this, and what the loader throws reaches the caller.
bool zq_GameData::Reload(std::string_view name) {
  // Generic because the two arrays differ in length and so in type.
  const auto run = [name](const auto& loaders) {
    const auto found = std::ranges::find(loaders, name, &Loader::name);
    if (found == std::end(loaders)) return false;
    found->Run();
    return true;
  };
  return run(kLoaders) || run(kOtherLoaders);
}

// "[1,2]" or "1:2"; a word that is no number swallows what follows it.
std::vector<int> zq_GameData::MakeArrayInt(std::string_view str) {
  SCRIPT_HOOK(zq_GameData, MakeArrayInt, str);
  std::vector<int> numbers;
  std::string token;
  // The added comma ends the last number: in "1:2" the colon closes 1 and the comma closes 2. A
  // token that is no number is not cleared, so "x,5" grows from "x" to "x5" and yields nothing.
  for (char c : std::string(str) + ",") {
    if (c != '[' && c != ']' && c != ',' && c != ':') {
      token += c;
    } else if (const auto number = Text::ToDouble(token)) {
      // The cast cuts off the fraction: "2.7" becomes 2.
      numbers.push_back(static_cast<int>(*number));
      token.clear();
    }
  }
  return numbers;
}

Vec3 zq_GameData::MakeVector3(std::string_view str) {
  SCRIPT_HOOK(zq_GameData, MakeVector3, str);
  const std::vector<std::string> parts = Text::Split(str, ",");
  // Parts that are not there count as 0, so "1,2" gives (1, 2, 0); parts after the third are
  // ignored.
  const auto part = [&parts](std::size_t i) { return i < parts.size() ? Text::Float(parts[i]) : 0; };
  return {part(0), part(1), part(2)};
}

// Goes through the whole list of place fish for each call and keeps its order. Only fish of type
// group 1 or 10 are taken. The result points to the records of m_listPlaceFish, so the m_fishData
// set on them later is seen through the place too.
zq_GameData::List<zq_MapFishData> zq_GameData::MakeMapFishArray(std::string_view mapid) {
  SCRIPT_HOOK(zq_GameData, MakeMapFishArray, mapid);
  List<zq_MapFishData> result;
  for (const Ptr<zq_MapFishData>& fish : m_listPlaceFish) {
    if (fish->m_strMapID == mapid && (fish->m_iTypeGroup == 1 || fish->m_iTypeGroup == 10)) result.push_back(fish);
  }
  return result;
}

}  // namespace game
