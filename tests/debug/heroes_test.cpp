// How strong the heroes are, measured with the testers' robot:
//   ROUNDS=3 build/fishing-tests --gtest_filter='*RobotAgainstHeroes*'    so many rounds at each level, with a report
// With the gear that players of that level mostly have for the hero's water, and with that for another one.
#include <cstdlib>
#include <iostream>

#include "debug/AutoRobotCtrl.h"
#include "engine/text.h"
#include "engine/time.h"
#include "fishing/Angler.h"
#include "fishing/Veteran.h"

namespace game {
namespace {

struct Match {
  int hero, level, player;
  bool isForItsWater;
};

class RobotAgainstHeroes : public Angler, public ::testing::WithParamInterface<Match> {
 protected:
  // What players of that level mostly have, for the second or third kind of water when it isn't the hero's.
  static zq_FightRobot Gear(const server::Tables& tables, const Match& match) {
    // Three of a kind, for the sea, lakes and rivers, come at levels 12, 22 and 33.
    const int first = match.player < 22 ? 5 : match.player < 33 ? 8 : 11, own = match.hero - 1;
    const std::string kind = Text::Format("{0:0000}_01", {first + (match.isForItsWater ? own : (own + 1) % 3)});
    zq_FightRobot gear = *tables.Find("FightRobot", &zq_FightRobot::Lv, match.player);
    gear.RodID = "Rod_" + kind;
    gear.SrID = "Sr_" + kind;
    return gear;
  }
};

TEST_P(RobotAgainstHeroes, FightsThem) {
  const char* wanted = std::getenv("ROUNDS");
  if (!wanted) GTEST_SKIP() << "ROUNDS says how many";
  const Match& match = GetParam();
  Resources::assets(SOURCE_DIR "/assets");
  const server::Tables tables = server::Tables::Load(SOURCE_DIR "/assets/Config/dataIn.json");
  SendVeteran(server, tables, Gear(tables, match),
              R"("AHTime":{"AHLockLevel":44,"AHLevel":)" + std::to_string(match.level) +
                  R"(},"FreeGiftInfo":{"lv_5":{"State":1}},)");
  server::Order(server, match.hero == 1 ? "clock 2024-03-04 12:00:00" : "clock 2024-03-05 12:00:00");
  ASSERT_TRUE(Start());
  for (int round = std::atoi(wanted); round > 0; --round) {
    ZqUtil::GoFishing(7 + match.hero, true, true, "ActHero_0" + std::to_string(match.hero));
    ASSERT_TRUE(GetReady());
    AutoRobotCtrl::Switch_Robot = true;
    ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameFighting_R; }));
    const double began = Time::game();
    const double points = std::getenv("POINTS") ? std::atof(std::getenv("POINTS")) : 0;
    if (points > 0) TargetFishing::m_fHP = TargetFishing::m_fCurHP = points;
    std::string curve;
    double next = 20, left = TargetFishing::m_fCurHP;
    float own = 100;
    const double all = TargetFishing::m_fHP;
    while (Round() == FSMRule::GameFighting_R && Time::game() - began < 240) {
      left = TargetFishing::m_fCurHP;
      own = TargetFishing::m_fCurrPersionHP;
      drive::Frames();
      if (Time::game() - began < next) continue;
      curve += " " + std::to_string(std::lround(next)) + "s:" + std::to_string(std::lround(all - left)) + "/" +
               std::to_string(std::lround(own));
      next += 20;
    }
    std::cout << "hero " << match.hero << " level " << match.level << ", player " << match.player
              << (match.isForItsWater ? "" : " with other gear") << ": " << (left < all / 100 ? "won" : "lost")
              << " after " << std::lround(Time::game() - began) << " s, " << std::lround(all - left) << " of "
              << std::lround(all) << ", own " << std::lround(own) << curve << " why "
              << +TargetFishing::m_lastLineBreakWhy << "\n";
    if (points > 0) return;
    ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
    AutoRobotCtrl::Switch_Robot = false;
    drive::Run(3);
  }
}

constexpr Match matches[] = {{1, 1, 18, true}, {1, 1, 18, false}, {1, 2, 22, true}, {1, 2, 22, false},
                             {1, 3, 30, true}, {1, 3, 30, false}, {1, 4, 40, true}, {1, 4, 40, false},
                             {2, 1, 18, true}, {2, 1, 18, false}, {2, 2, 22, true}, {2, 2, 22, false},
                             {2, 3, 30, true}, {2, 3, 30, false}, {2, 4, 40, true}, {2, 4, 40, false}};
INSTANTIATE_TEST_SUITE_P(, RobotAgainstHeroes, ::testing::ValuesIn(matches));

}  // namespace
}  // namespace game
