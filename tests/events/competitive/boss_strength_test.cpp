// How much damage players of each level do to the world boss in one fight, with the gear of the robot's table:
//   FIGHTS=3 build/fishing-tests --gtest_filter='*AgainstTheGiant*'
// The hit points of the boss follow from it (server/features/worldboss.cpp).
#include <cstdlib>
#include <iostream>

#include "data/tables/WorldTables.h"
#include "engine/text.h"
#include "events/competitive/Contests.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/Angler.h"
#include "server/Tables.h"

namespace game {
namespace {

class AgainstTheGiant : public Angler, public ::testing::WithParamInterface<int> {
 protected:
  static std::string Player(const zq_FightRobot& row) {
    const auto item = [](const std::string& id, int level, int count) {
      return R"({"ID":")" + id + R"(","UpgLv":)" + std::to_string(level) + R"(,"Count":)" + std::to_string(count) + "}";
    };
    const server::Tables tables = server::Tables::Load(SOURCE_DIR "/assets/Config/dataIn.json");
    const int exp = tables.Find("Person", &zq_NewPersionCSV::Lv, row.RodLv)->exp;
    return R"({"Base":{"Energy":99999,"Exp":)" + std::to_string(exp) + R"(,"Level":)" + std::to_string(row.RodLv) +
           R"(},"PlayData":{"CastingCnt":900,"CatchCnt":800,"IsSkipTut":1,"MaxPlaceIdx":9},"EquipOn":{"RodID":")" +
           row.RodID + R"(","ReelID":")" + row.SrID + R"(","LineID":")" + row.LineID + R"(","LureID":")" + row.BaitID +
           R"("},"HaveItems":[)" + item(row.RodID, row.RodLv, 1) + "," + item(row.SrID, row.SrLv, 1) + "," +
           item(row.LineID, 1, 9999) + "," + item(row.BaitID, 1, 9999) + "]}";
  }
};

TEST_P(AgainstTheGiant, DoesHisDamage) {
  const char* fights = std::getenv("FIGHTS");
  if (!fights) GTEST_SKIP() << "FIGHTS says how many";
  const server::Tables tables = server::Tables::Load(SOURCE_DIR "/assets/Config/dataIn.json");
  const Ptr<zq_FightRobot> row = tables.Find("FightRobot", &zq_FightRobot::Lv, GetParam());
  ASSERT_TRUE(row);
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(file, Player(*row));
  server::Order(server, "player " + file);
  ASSERT_TRUE(Start());
  for (int i = 0; i < std::atoi(fights); ++i) {
    const auto event = Ptr<WorldBossActivity>::New();
    event->MActiveState = ActivityState::Activiting;
    const char* const total = std::getenv("TOTAL");  // of the boss, in millions
    event->BossTotalHP = event->HPBoss = 1'000'000 * std::int64_t{total ? std::atoi(total) : 20};
    WorldBossActivity::CurrActivity = event;
    Contests::Begin(10, [] { zq_ActHeroFishing::isWorldBoss = true; }, "WorldBoss_01");
    ASSERT_TRUE(GetReady());
    ASSERT_TRUE(Cast());
    const double start = Time::game();
    int damage = 0;
    const auto isOver = [&] {
      damage = std::max(damage, event->CurrDamage);
      return Round() != FSMRule::GameHook_R && Round() != FSMRule::GameFighting_R;
    };
    for (int part = 0; part < 3 && !FightUntil(isOver); ++part) {
    }
    std::cout << "level " << row->RodLv << ": " << damage << " in " << std::lround(Time::game() - start) << " s, why "
              << +TargetFishing::m_lastLineBreakWhy << "\n";
    drive::Run(10);
    ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
    drive::Run(6);
  }
}

INSTANTIATE_TEST_SUITE_P(, AgainstTheGiant, ::testing::Values(20, 25, 30, 35, 40, 45));

}  // namespace
}  // namespace game
