// A new player's way from the first start to the end of the second chapter, by touches alone.
//   SEEDS="1 2 3" build/fishing-tests --gtest_filter='Story*'    others; PICTURES=folder saves a picture at each quest
#include <cstdlib>
#include <deque>

#include "engine/text.h"
#include "fishing/FishingScene.h"
#include "monkey/sight.h"
#include "player/profile/SaveData_User.h"
#include "story/Newcomer.h"

namespace game {
namespace {

// Plays the story once for each seed, and fails if the player gets stuck or the game logs an
// error. The seeds become test parameters, which set both the random numbers and the newcomer's
// patience. Two frame counters watch over him, one since the last new quest and one since the last
// change of situation. The latest situations are kept to explain a failure.
std::vector<int> Seeds() {
  const char* const wanted = std::getenv("SEEDS");
  std::vector<int> seeds;
  for (const std::string& seed : Text::Split(wanted ? wanted : "1", " ")) seeds.push_back(Text::Int(seed));
  return seeds;
}

class Story : public ::testing::TestWithParam<int> {
 protected:
  // A member of the fixture, so each seed gets a new server with an empty folder.
  const server::RunningServer server{Files::NewTemporaryFolder(), SOURCE_DIR "/assets/Config/dataIn.json",
                                     server::Newcomers::AreNew};
};

TEST_P(Story, LeadsThroughTwoChapters) {
  Random::Seed(static_cast<unsigned>(GetParam()));
  Resources::assets(SOURCE_DIR "/assets");
  URL::Use(ServerMode::Local, "127.0.0.1:" + std::to_string(server.port()));
  Scene::Load("Start");
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "Place_1" && FishingScene::IsReady(); }));

  constexpr int longest = 60 * 60 * 8, still = 60 * 40;  // frames: for a quest; for one and the same situation
  constexpr int patience[] = {6, 30, 14, 70};
  // Seed 1 gives 30, seed 2 gives 14 and seed 4 gives 6.
  Newcomer player(patience[GetParam() % 4]);
  std::string quest, situation;
  std::deque<std::string> story;
  for (int sinceQuest = 0, sinceChange = 0; quest != "Q03001"; ++sinceQuest, ++sinceChange) {
    player.Step();
    if (sinceChange % 8 == 0) Frame::AwaitDelivery(0.001F);
    drive::Frames();
    const std::string now = Situation();
    if (std::exchange(situation, now) != now) {
      sinceChange = 0;
      story.push_back(now);
      if (story.size() > 20) story.pop_front();
    }
    const std::string& present = zq_UserInfo::UserData()->CurrQuestID;
    if (std::exchange(quest, present) != present) {
      drive::Picture(quest);
      sinceQuest = 0;
    }
    // Either limit is enough: 2400 frames in one situation fail even a quest that has just begun.
    if (sinceQuest < longest && sinceChange < still) continue;
    drive::Picture("stuck");
    FAIL() << "Quest " << quest << " stands still:\n" << Text::Join({story.begin(), story.end()}, "\n");
  }
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// The empty prefix lets the test names begin with Story, as the filter above expects.
INSTANTIATE_TEST_SUITE_P(, Story, ::testing::ValuesIn(Seeds()));

}  // namespace
}  // namespace game
