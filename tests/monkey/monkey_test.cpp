/*
 * Lets the random player loose in two kinds of tests. OnABadLine takes a save and a moment by its
 * seed, mixes random steps with trouble on the line and checks now and then that all is well.
 * DayByDay jumps ahead by 25 hours a round and looks for what piles up or goes missing:
 * components, queued windows, letters about races. For OnABadLine, environment variables can
 * replace what the seed would choose or play a script instead.
 */
#include "monkey/Monkey.h"

#include <cstdlib>

#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "engine/text.h"
#include "events/competitive/Race.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "net/transport/records/RaceRecords.h"
#include "ui/popup/ViewQueue.h"

namespace game {
namespace {

const char* From(const char* variable, const char* otherwise) {
  const char* const value = std::getenv(variable);
  // A variable that is set but empty counts as set. The text belongs to the environment, so copy
  // it before setenv changes that variable.
  return value ? value : otherwise;
}

std::vector<int> Seeds() {
  std::vector<int> seeds;
  for (const std::string& seed : Text::Split(From("SEEDS", "2 3 4"), " ")) seeds.push_back(Text::Int(seed));
  return seeds;
}

// Somebody for whom most has opened, with gear for his level and coins for each week's event.
std::string Veteran(const char* level) {
  struct Row {
    const char *level, *exp, *places, *gear;
  };
  constexpr Row rows[] = {{"14", "8000", "4", "05"},  {"18", "13000", "5", "05"}, {"22", "20200", "6", "09"},
                          {"26", "28000", "6", "09"}, {"30", "41000", "7", "10"}, {"35", "69000", "8", "13"},
                          {"40", "116000", "9", "11"}};
  // Only levels of this table can be asked for; a new level among the saves of SaveFor needs a row
  // here.
  const Row& row = *std::ranges::find(rows, std::string_view(level), &Row::level);
  std::string save =
      R"({"Base":{"Exp":EXP,"Level":LEVEL,"Energy":100,"Gold":90000,"Jewel":3000,"FishCoin":900},"PlayData":{"TutRace":"2024-03-01 10:00:00",
      "CastingCnt":900,"CatchCnt":800,"CatchCntSTwo":3,"IsSkipTut":1,"MaxPlaceIdx":PLACES},"AHTime":{"AHExtItem":5},
      "EquipOn":{"RodID":"Rod_00GEAR_01","ReelID":"Sr_00GEAR_01","LineID":"Line_0004_01","LureID":"Bait_0008_01"},
      "HaveItems":[{"ID":"Rod_00GEAR_01","UpgLv":LEVEL,"Count":1},{"ID":"Sr_00GEAR_01","UpgLv":LEVEL,"Count":1},
      {"ID":"Line_0004_01","UpgLv":1,"Count":900},{"ID":"Bait_0008_01","UpgLv":1,"Count":900}],"CoinActivity":{"Coins":{)";
  for (int event : {130, 131, 132, 133, 134, 135, 136, 137, 138, 139, 150}) {
    save += (save.ends_with('{') ? "" : ",") + ("\"Ie_act_" + std::to_string(event)) + "_01\":99";
  }
  for (const auto& [word, value] :
       {std::pair{"EXP", row.exp}, {"LEVEL", row.level}, {"PLACES", row.places}, {"GEAR", row.gear}}) {
    // The words are in capitals so that keys such as "Exp" and "Level" stay untouched. For level
    // 22, Rod_00GEAR_01 becomes Rod_0009_01.
    save = Text::Replace(save, word, value);
  }
  // Closes Coins, CoinActivity and the save itself, which the text above leaves open.
  return save + "}}}";
}

// A file of tests/server, or a level. None for who has never played.
std::string SaveFor(int seed) {
  constexpr const char* saves[] = {"hero", "14",        "customer", "18",     "twelve_catches",
                                   "22",   "collector", "26",       "30",     "trader",
                                   "35",   "tired",     "40",       "angler", "newcomer"};
  // Seed 2 gives "customer", seed 3 level 18. There are 15 saves and 5 moments, so seeds 2 and 17
  // share both and differ only in their random steps.
  const std::string save = From("SAVE", saves[static_cast<std::size_t>(seed) % std::size(saves)]);
  if (save == "newcomer") return "";
  if (!Text::ToInt(save)) return SOURCE_DIR "/tests/server/" + save + ".json";
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(file, Veteran(save.c_str()));
  return file;
}

// Shortly before the world boss comes, a race begins or ends, a week's event changes; in the spring festival.
const char* MomentFor(int seed) {
  constexpr const char* moments[] = {"2026-12-24 11:55:00", "2027-02-06 08:55:00", "2027-01-06 19:50:00",
                                     "2027-02-09 11:50:00", "2027-01-17 23:50:00"};
  return From("MOMENT", moments[static_cast<std::size_t>(seed) % std::size(moments)]);
}

class OnABadLine : public Monkey, public ::testing::WithParamInterface<int> {
 protected:
  OnABadLine() : Monkey(static_cast<unsigned>(GetParam())) {}
};

TEST_P(OnABadLine, ThePlayerIsNeverStuck) {
  Begin(SaveFor(GetParam()), MomentFor(GetParam()));
  const std::string script = From("SCRIPT", "");
  for (std::string rest = script; !rest.empty();) {
    const std::size_t end = std::min(rest.find(';'), rest.size());
    const std::string step(Text::Trim(rest.substr(0, end)));
    // The rest goes into SCRIPT before the step runs, because a step may end the program and the
    // next one reads on from there. The space in front keeps SCRIPT from being empty after the
    // last step; otherwise the new program would begin random play.
    rest.erase(0, end + 1);
    ::setenv("SCRIPT", (" " + rest).c_str(), 1);  // for the program after this one
    if (!step.empty()) EXPECT_TRUE(Do(step)) << step << "\n" << Situation();
  }
  // After a script the end is 0, so the random loop below doesn't run at all.
  const double end = script.empty() ? 60 * Text::Float(From("MINUTES", "1")) : 0;
  for (double check = 60, trouble = 0; seconds() < end;) {
    if (seconds() > trouble) {
      Do(AnyTrouble());
      trouble = seconds() + 5;
    }
    Do(AnyStep());
    // With the default of one minute, the step that passes 60 seconds is followed by one check,
    // and then the loop ends.
    if (seconds() < check) continue;
    if (!AllIsWell()) break;
    GoAnywhere();
    check = seconds() + 60;
  }
}

// --- Day by day

struct Days {
  const char *name, *first;
  int count;
};

class DayByDay : public Monkey, public ::testing::WithParamInterface<Days> {
 protected:
  DayByDay() : Monkey(Seed()) {}

  // What must not grow from day to day.
  static std::size_t Nodes() {
    std::size_t count = 0;
    // Inactive ones count too, so that windows which are hidden but never removed are noticed.
    for (Node* const root : Node::Roots()) count += root->AllBelow<Component>(Node::Inactive).size();
    return count;
  }
  // A fish that counts in the race that runs now. It ends while the player is somewhere else, and its letter comes
  // later.
  bool Races() {
    for (const char* step : {"tap m_RaceTime", "tap m_raceItem(Clone)/m_btnGo", "tap frame/m_btnGo", "play 8"}) {
      if (!Do(step)) return false;
    }
    Do("species " + Race::Fish);
    const bool isSold = Do("land") && Do("play 5") && Do("tap m_btnSell") && Do("play 3");
    // Comes even when the sale failed, so that the chosen fish doesn't stay for the days after.
    return Do("species") && isSold;
  }
  static std::ptrdiff_t Results() {
    return std::ranges::count_if(zq_GameData::m_dicMailData, [](const auto& letter) {
      return letter.second->ConditionType == zq_MailData::RaceResult;
    });
  }
  // What the day brings, without a new start.
  static bool HasRaces() {
    const Ptr<RaceInfos> races = Race::RaceInfos();
    return races && std::ranges::any_of(races->Races, [](const Ptr<RaceInfoA>& race) {
             return race->DateTimeStart.date() == DateTime::UtcNow().date();
           });
  }
  static bool HasBoss() {
    const Ptr<WorldBossActivity> boss = WorldBossActivity::GetCurrWoldBoss();
    return boss && boss->MActivityDate.EndTime > DateTime::UtcNow();
  }
};

// An hour more than a day each time, so that races, the boss and midnight come by in turn.
TEST_P(DayByDay, NothingStays) {
  Begin(SaveFor(5), GetParam().first);
  std::size_t nodes = 0;
  for (int day = 0; day < GetParam().count; ++day) {
    SCOPED_TRACE(DateTime::UtcNow().Text());
    const bool hasRaced = day < 5 && day % 2 == 0 && Races();
    EXPECT_EQ(day < 5 && day % 2 == 0, hasRaced) << Situation() << Story();
    // Counted before the jump, so that a race he took part in must add exactly one letter, whether
    // he was connected (day 0), without a line (day 2) or had closed the game (day 4).
    const auto results = Results();
    if (day == 2) Do("order close");
    if (day == 4) Close();
    Do("later 25");
    Do("play 5");
    if (day == 2) Do("order normal");
    if (day == 4) Open();
    ASSERT_TRUE(Do("play 5") && Do("home"));
    EXPECT_EQ(results + (hasRaced ? 1 : 0), Results());
    EXPECT_FALSE(ViewQueue::IsQueue()) << Situation();
    EXPECT_TRUE(HasRaces());
    if (day % 10 == 1) ASSERT_TRUE(Do("agree") && Do("water") && Do("bite") && Do("home") && Do("play 2"));
    if (day % 10 == 1) EXPECT_TRUE(HasBoss());
    // Measured only after the races and the restart of day 4 are over. From 1000 components here,
    // the end must stay below 1100. A row of Days needs at least 8 days, or there is nothing to
    // compare with.
    if (day == 7) nodes = Nodes();
  }
  EXPECT_LT(Nodes(), nodes + nodes / 10);
}

INSTANTIATE_TEST_SUITE_P(Monkey, DayByDay,
                         ::testing::Values(Days{"AMonth", "2026-12-24 11:05:00", 31},
                                           Days{"TheSpringFestival", "2027-02-01 11:05:00", 14}),
                         [](const auto& test) { return std::string(test.param.name); });

// The tests are numbered by position, not by seed: with "2 3 4", seed 3 is the test that ends in
// /1.
INSTANTIATE_TEST_SUITE_P(Monkey, OnABadLine, ::testing::ValuesIn(Seeds()));

}  // namespace
}  // namespace game
