// How much damage players of each level do to the world boss in one fight, with the gear of the robot's table:
//   FIGHTS=3 build/fishing-tests --gtest_filter='*AgainstTheGiant*'
// The hit points of the boss follow from it (server/features/events/worldboss.cpp).
#include <cstdlib>
#include <iostream>

#include "engine/text.h"
#include "events/competitive/Contests.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/Angler.h"
#include "fishing/Veteran.h"

namespace game {
namespace {

struct AgainstTheGiant : Angler, ::testing::WithParamInterface<int> {};

TEST_P(AgainstTheGiant, DoesHisDamage) {
  const char* fights = std::getenv("FIGHTS");
  if (!fights) GTEST_SKIP() << "FIGHTS says how many";
  const server::Tables tables = server::Tables::Load(SOURCE_DIR "/assets/Config/dataIn.json");
  const Ptr<zq_FightRobot> row = tables.Find("FightRobot", &zq_FightRobot::Lv, GetParam());
  ASSERT_TRUE(row);
  SendVeteran(server, tables, *row);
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
