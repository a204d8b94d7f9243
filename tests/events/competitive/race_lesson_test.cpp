// The race's lesson, from the level that opens it to the letter with its prize, played by whoever follows the hand.
#include "core/ToolTime.h"
#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "events/EventSave.h"
#include "events/competitive/Race.h"
#include "events/competitive/ViewTiny_RaceInfos.h"
#include "events/competitive/race/ViewTiny_RaceResult.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/QuickRound.h"
#include "handbook/photos/ViewTiny_FishPhotoLanding.h"
#include "hub/features/ViewTiny_OpenFunction.h"
#include "player/profile/SaveData_User.h"
#include "player/save/ProfileSave.h"
#include "player/topbar/ViewTiny_LevelUPError.h"
#include "social/mail/Mail.h"
#include "social/mail/ViewTiny_MailContent.h"
#include "tutorial/Guided.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"

namespace game {
namespace {

// Plays the lesson through the windows themselves. The saved player is one sale short of a level,
// so landing and selling a fish raises him, and the guide then leads him into a race. He catches
// again there, the server's clock is set past the end, and the result, the waiting popups and the
// letter are looked at in turn. Save has to come before Enter, for it tells the server whose game
// to give out.
class RaceLesson : public QuickRound, protected Guided {
 protected:
  void Save(const std::string& save) const {
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, save);
    server::Order(server, "player " + file);
  }
  // Expects a fish already landed. The photo window is asked for once, after eight seconds, and is
  // closed if it came, since it would lie over the card with the sell button.
  void Sell() {
    drive::Run(8);
    if (SingleView<ViewTiny_FishPhotoLanding>::IsLifeOn(true)) {
      EXPECT_TRUE(TapWhenFree(SingleView<ViewTiny_FishPhotoLanding>::Living()->node()->FindDeep("m_btnClose")));
      drive::Run(2);
    }
    PutAwayTheDrop();
    EXPECT_TRUE(
        TapWhenFree(IViewInGame_Success::Current()->node()->Below<CatchCard>(Node::Inactive)->m_btnSell->node()));
  }
  // Goes on tapping until a tap succeeds, and gives false if the patience of Until runs out first.
  static bool TapWhenFree(const Ref<Node>& button) {
    return drive::Until([&button] { return drive::Tap(button); });
  }
};

TEST_F(RaceLesson, LeadsToItsResult) {
  Save(
      R"({"Base":{"Level":13,"Exp":7949},"Quest":{"ID":"Q04003","Progress":0},"PlayData":{"TutLimitShop":1,"CastingCnt":90,"CatchCnt":80,"IsSkipTut":1,"MaxPlaceIdx":1},
    "FreeGiftInfo":{"lv_5":{"State":1}}})");
  ASSERT_TRUE(Enter());
  ASSERT_TRUE(Land());
  Sell();
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_LevelUPError>::IsLifeOn(true); }));
  drive::Run(2);
  ASSERT_TRUE(TapWhenFree(SingleView<ViewTiny_LevelUPError>::Living()->node()->FindDeep("m_btnYes")));
  // At most 20 rounds of 0.7 seconds, so 14 seconds, and fewer as soon as the guide talks or
  // points. Pictures are numbered from 100, which keeps their names in order.
  for (int i = 0; i < 20 && !Talks() && !Target(); ++i) {
    drive::Run(0.7F);
    if (i < 8) drive::Picture("lesson start " + std::to_string(100 + i));
    if (SingleView<ViewTiny_OpenFunction>::IsLifeOn(true)) drive::Tap({0, -300});
  }
  EXPECT_EQ((Steps{"m_RaceTime", "m_btnGo", "m_btnGo", "talk"}), Obey("lesson"));
  EXPECT_FALSE(zq_UserInfo::UserData()->m_nTutRace.empty());
  EXPECT_EQ(1, Race::ID());
  ASSERT_TRUE(Land());
  Sell();
  drive::Run(4);
  drive::Picture("lesson caught");
  Wait(5);
  // Counted from the server time the game last heard: 13:05:00 there would make it 13:10:00.
  server::Order(server, "clock " + ToolTime::SerTimeNewest.AddMinutes(5).Text("yyyy-MM-dd HH:mm:ss"));
  EXPECT_EQ((Steps{"talk", "m_btnBack"}), Obey("lesson end"));
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_RaceResult>::IsLifeOn(true); }));
  drive::Run(2);
  drive::Picture("lesson result");
  bool hasNext = false;
  // A probe behind whatever the queue holds. It must wait while the result is open, and it ends
  // its own turn so that the queue is not left blocked.
  ViewQueue::Begin_Add(QueueType::GoodPing, [&hasNext] {
    hasNext = true;
    ViewQueue::End_ChangeExecute();
  });
  drive::Run(2);
  EXPECT_FALSE(hasNext) << "other popups wait";
  ASSERT_TRUE(TapWhenFree(SingleView<ViewTiny_RaceResult>::Living()->node()->FindDeep("m_btnClose")));
  drive::Run(1);
  ASSERT_TRUE(TapWhenFree(SingleView<ViewTiny_RaceInfos>::Living()->node()->FindDeep("m_btnClose")));
  EXPECT_TRUE(drive::Until([&hasNext] { return hasNext; }));
  EXPECT_FALSE(Tut_Switch::sm_bTutRaceOpen);

  const auto letter = std::ranges::find_if(
      zq_GameData::m_dicMailData, [](const auto& one) { return one.second->ConditionType == zq_MailData::RaceResult; });
  ASSERT_NE(zq_GameData::m_dicMailData.end(), letter);
  SingleView<ViewTiny_MailContent>::Instance()->Init(letter->second, {});
  Wait(60);
  drive::Picture("lesson letter");
  EXPECT_THAT(Mail::BodyWithGifts(*letter->second), ::testing::HasSubstr("1"));
}

}  // namespace
}  // namespace game
