// The list of events that are on: which have a row, and where its tap leads.
#include "core/ToolTime.h"
#include "events/RunEvent.h"
#include "events/framework/ActItem.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/ViewTiny_Activity.h"
#include "events/framework/ViewTiny_ImageShow.h"
#include "scene/SceneType.h"
#include "server/played.h"
#include "ui/language.h"

namespace game {
namespace {

// The list of events is static, so it is emptied first; otherwise rows from elsewhere would shift
// the places that TapRow counts.
struct ActivityList : PlayedWindows {
  ActivityList() {
    Commondata_Act::NewActivityData.clear();
    SceneType::Current = "Main";
  }
  // Begun a day ago and over in the given hours, so 0 makes one that ends at this moment. The
  // order of calls is the order of the rows.
  static Ptr<ActivityItemData> Add(CallBoardCSProtocal code, const char* picture, int hours) {
    const auto event = Ptr<ActivityItemData>::New();
    event->returnenum = +code;
    event->texturename = picture;
    event->starttime = ToolTime::SerTimeNewest.AddDays(-1);
    event->overtime = ToolTime::SerTimeNewest.AddHours(hours);
    Commondata_Act::NewActivityData.push_back(event);
    return event;
  }
  static void TapRow(std::size_t place) {
    const auto rows = SingleView<ViewTiny_Activity>::Living()->node()->AllBelow<ActItem>();
    Click(rows.at(place)->node()->FindDeep("ReturnToActivitySceneBtn")->Get<ClickDad>());
    drive::Run(1);
  }
};

TEST_F(ActivityList, LeadsToEachEventAndBack) {
  using enum CallBoardCSProtocal;
  Add(DailyEnergy, "board_shop", 1);  // has a tab elsewhere
  Add(GoChest, "board_chests", 0);    // just over
  // Without its picture an event gets no row, though it is on.
  Add(ActivityBulletin, "no such picture", 1);
  EXPECT_FALSE(ViewTiny_Activity::HasRows());
  SingleView<ViewTiny_Activity>::Instance()->Open();
  drive::Run(1);
  EXPECT_TRUE(Node::FindActive("NoActivityLb"));
  SingleView<ViewTiny_Activity>::Living()->Out();
  drive::Run(0.1F);

  Add(DailyReward7, "board_mermaid", 1)->Participatelevel_Min = 3;
  const auto picture = Add(OneImage, "board_shop", 1);
  // A picture event shows the image named in WebUrl when tapped.
  picture->mainArg = +GoFishing;
  picture->WebUrl = "board_shop";
  EXPECT_TRUE(ViewTiny_Activity::HasRows());
  SingleView<ViewTiny_Activity>::Instance()->Open();
  drive::Run(1);
  drive::Picture("activity_list");
  EXPECT_FALSE(Node::FindActive("NoActivityLb"));
  // The three events from above have no row, so the first place belongs to the seven days' reward.
  // The player's level is still too low, and the tap leaves the list open.
  TapRow(0);  // from level 3 on
  EXPECT_TRUE(IsOpen<ViewTiny_Activity>());
  TapRow(1);
  EXPECT_TRUE(IsOpen<ViewTiny_ImageShow>());
  EXPECT_FALSE(IsOpen<ViewTiny_Activity>());
  // Closing the picture brings back the list it was opened from.
  Press<ViewTiny_ImageShow>("close");
  EXPECT_TRUE(IsOpen<ViewTiny_Activity>());
  // Exactly the least level is enough.
  zq_UserInfo::Instance().SetLevel(3);
  TapRow(0);
  EXPECT_TRUE(UI_ViewPool::IsLifeOn("ViewTiny_SevenDaysSign", true));
  EXPECT_FALSE(IsOpen<ViewTiny_Activity>());
}

TEST_F(ActivityList, FollowsWhatBeginsAndEnds) {
  Speak(Language::Lan_English);
  // Nine hours back: the event runs from 7 March 06:00 to 8 March 07:00 by the server, which the
  // row shows as 6 March 21:00 to 7 March 22:00.
  ToolTime::LocalZoneOffset(-9 * 3600);
  ToolTime::SerTimeNewest = DateTime(2024, 3, 8, 6);
  Add(CallBoardCSProtocal::OneImage, "board_shop", 1);
  SingleView<ViewTiny_Activity>::Instance()->Open();
  drive::Run(1);
  const Ref<Node> list = SingleView<ViewTiny_Activity>::Living()->node();
  EXPECT_EQ("06/03/2024 21:00—07/03/2024 22:00", TextOf(list, "OverTimeLb")) << "as the player's calendar has it";
  // The list stays open all the while: InitActData alone must add and remove rows.
  const auto rows = [] {
    ActivityDataManager::InitActData();
    drive::Run(0.1F);
    return SingleView<ViewTiny_Activity>::Living()->node()->AllBelow<ActItem>().size();
  };
  Add(CallBoardCSProtocal::GoStore, "board_chests", 5);
  EXPECT_EQ(2U, rows());
  // Now 08:00. The first event ended at 07:00, the second lasts until 11:00, and the next step, to
  // 12:00, is past both.
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddHours(2);
  EXPECT_EQ(1U, rows());
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddHours(4);
  EXPECT_EQ(0U, rows());
  EXPECT_TRUE(Node::FindActive("NoActivityLb"));
}

// In a row of its own the energy gift can be taken as on its page.
TEST_F(ActivityList, ARowCanHoldTheEnergyGift) {
  RunEvent(peer(), CallBoardCSProtocal::DailyEnergy);
  ActivityDataManager::InitActData();
  SingleView<ViewTiny_Activity>::Instance()->Open();
  drive::Run(1);
  // The energy event has no row by itself, so an inactive one is taken and filled by hand.
  const auto row = SingleView<ViewTiny_Activity>::Living()->node()->Below<ActItem>(Node::Inactive);
  row->Init(Commondata_Act::NewActivityData.back(), 9);
  const auto gift = row->node()->FindDeep("m_BtnVitReward")->Get<ClickDad>();
  drive::Run(0.5F);
  drive::Picture("energy_row_noon");
  const int before = zq_UserInfo::UserData()->m_nEnergy();
  Click(gift);
  drive::Run(2);
  EXPECT_EQ(before + 12, zq_UserInfo::UserData()->m_nEnergy());
  EXPECT_FALSE(gift->isEnabled());
  drive::Picture("energy_row_evening");
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddDays(2);  // it has ended
  // A little over a second, in which the row must notice the end by itself and hide.
  drive::Run(1.1F);
  EXPECT_FALSE(row->node()->active());
}

}  // namespace
}  // namespace game
