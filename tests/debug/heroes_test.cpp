// How strong the heroes are, measured with the testers' robot:
//   ROUNDS=3 build/fishing-tests --gtest_filter='*RobotAgainstHeroes*'    so many rounds at each level, with a report
// With the gear that players of that level mostly have for the hero's water, and with that for another one.
#include <cstdlib>
#include <iostream>

#include "data/tables/WorldTables.h"
#include "debug/AutoRobotCtrl.h"
#include "engine/text.h"
#include "engine/time.h"
#include "fishing/Angler.h"
#include "server/Tables.h"

namespace game {
namespace {

struct Match {
  int hero, level, player;
  bool isForItsWater;
};

class RobotAgainstHeroes : public Angler, public ::testing::WithParamInterface<Match> {
 protected:
  // What players of that level mostly have, for the second or third kind of water when it isn't the hero's.
  static std::string Player(const server::Tables& tables, const Match& match) {
    const auto item = [](const std::string& id, int level, int count) {
      return R"({"ID":")" + id + R"(","UpgLv":)" + std::to_string(level) + R"(,"Count":)" + std::to_string(count) + "}";
    };
    // Three of a kind, for the sea, lakes and rivers, come at levels 12, 22 and 33.
    const int first = match.player < 22 ? 5 : match.player < 33 ? 8 : 11, own = match.hero - 1;
    const std::string gear = Text::Format("{0:0000}_01", {first + (match.isForItsWater ? own : (own + 1) % 3)});
    const auto row = tables.Find("FightRobot", &zq_FightRobot::Lv, match.player);
    const std::string rod = "Rod_" + gear, reel = "Sr_" + gear;
    const int exp = tables.Find("Person", &zq_NewPersionCSV::Lv, match.player)->exp;
    const std::string level = std::to_string(match.player), chosen = std::to_string(match.level);
    return R"({"Base":{"Energy":999,"Jewel":99999,"Exp":)" + std::to_string(exp) + R"(,"Level":)" + level +
           R"(},"AHTime":{"AHLockLevel":44,"AHLevel":)" + chosen +
           R"(},"FreeGiftInfo":{"lv_5":{"State":1}},"PlayData":{"CastingCnt":900,"CatchCnt":800,"IsSkipTut":1,"MaxPlaceIdx":9},"EquipOn":{"RodID":")" +
           rod + R"(","ReelID":")" + reel + R"(","LineID":")" + row->LineID + R"(","LureID":")" + row->BaitID +
           R"("},"HaveItems":[)" + item(rod, match.player, 1) + "," + item(reel, match.player, 1) + "," +
           item(row->LineID, 1, 9999) + "," + item(row->BaitID, 1, 9999) + "]}";
  }
};

TEST_P(RobotAgainstHeroes, FightsThem) {
  const char* wanted = std::getenv("ROUNDS");
  if (!wanted) GTEST_SKIP() << "ROUNDS says how many";
  const Match& match = GetParam();
  Resources::assets(SOURCE_DIR "/assets");
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(file, Player(server::Tables::Load(SOURCE_DIR "/assets/Config/dataIn.json"), match));
  server::Order(server, "player " + file);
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
    AutoRobotCtrl::Switch_Robot = false;
    std::cout << "hero " << match.hero << " level " << match.level << ", player " << match.player
              << (match.isForItsWater ? "" : " with other gear") << ": " << (left < all / 100 ? "won" : "lost")
              << " after " << std::lround(Time::game() - began) << " s, " << std::lround(all - left) << " of "
              << std::lround(all) << ", own " << std::lround(own) << curve << " why "
              << +TargetFishing::m_lastLineBreakWhy << "\n";
    if (points > 0) return;
    ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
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
