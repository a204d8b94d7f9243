// Who casts as soon as he can after the catch that ends his quest gets the reward, and no reproach before it.
#include "engine/system/files.h"
#include "engine/widgets.h"
#include "fishing/results/CatchCard.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/QuickRound.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

// The save stands at Q01003 with Fish_01_01_01 already in its record, and that same fish is landed
// here. The test then drives only by touch and watches two things together: that the reward window
// comes, and that its reminder text is not on screen on the way.
TEST_F(QuickRound, TheQuestsRewardNeedsNoWordsAfterItsCatch) {
  const std::string file = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(
      file,
      R"({"Base": {"Exp": 65, "Level": 2}, "PlayData": {"CastingCnt": 4, "CatchCnt": 3, "TutRace": "2024-01-01",
                   "IsSkipTut": 1, "MaxPlaceIdx": 1}, "Quest": {"ID": "Q01003"}, "SettingInfo": {"CameraShoot": 0},
                   "Record": [{"ID": "Fish_01_01_01"}]})");
  server::Order(server, "player " + file);
  ASSERT_TRUE(Enter() && Land("Fish_01_01_01"));
  const Ref<Node> result = IViewInGame_Success::Current()->node();
  // The button is looked up with Node::Inactive because the card may still be hidden; line by line
  // below, the test waits until both nodes are active before it taps.
  const Ref<Node> sell = result->Below<CatchCard>(Node::Inactive)->m_btnSell->node();
  drive::Run(8);
  ASSERT_TRUE(drive::Until([&] { return result->active() && sell->active(); }));
  drive::Run(1);
  PutAwayTheDrop();
  ASSERT_TRUE(drive::Tap(sell));
  const auto hasReward = [] { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); };
  // At most 200 drags are made. The labels are searched after each one, so a reproach that shows
  // only briefly between two casts is still noticed.
  for (int i = 0; i < 200 && !hasReward(); ++i) {
    drive::Drag({0, -390}, {0, -90});
    for (const Ref<Label>& label : Node::FindTypes<Label>()) {
      EXPECT_NE(LocalizationFishS::Get("ReceiveMainReward"), label->text());
    }
  }
  EXPECT_TRUE(hasReward());
}

}  // namespace
}  // namespace game
