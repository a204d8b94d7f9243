// Friends, from the tap to what the server keeps of both players.
//   PICTURES=/tmp/pictures ./test Friends     saves what the window looks like
#include "social/FriendList.h"

#include "engine/device.h"
#include "engine/widgets.h"
#include "server/played.h"
#include "social/StandIns.h"
#include "social/friends/ViewTiny_Friends.h"
#include "ui/button/ClickDad.h"

namespace game {
namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::SizeIs;

class Friends : public PlayedWindows {
 protected:
  Friends() { Play([](SaveData& save) { save.Base.Level = 8; }); }

  // The lists are there, and the window shows them.
  static void Open() {
    FriendList::GetFriendsInfo();
    drive::Run(0.5F);
    SingleView<ViewTiny_Friends>::Instance()->Show();
    drive::Run(1);
  }
  static void Press(std::string_view button) { PlayedWindows::Press<ViewTiny_Friends>(button); }
  static std::size_t Rows(std::string_view grid) {
    return SingleView<ViewTiny_Friends>::Living()->node()->FindDeep(grid)->childCount();
  }
};

TEST_F(Friends, TwoWantToKnowHimAndSendEnergyBack) {
  Open();
  drive::Picture("recommended");
  Press("m_btnSearchTab");
  drive::Picture("search");
  Press("m_btnWaitAgree");
  drive::Picture("requests");
  EXPECT_EQ(2U, Rows("m_gridWaitAgree"));
  Press("m_btn");
  EXPECT_EQ(1U, Rows("m_gridWaitAgree"));
  Press("m_btnAgreeAll");
  EXPECT_THAT(save().FriendShip, SizeIs(2));
  EXPECT_THAT(save().FriendWait, IsEmpty());
  Press("m_btnFriend");
  drive::Picture("friends");
  Press("m_btnSendEnergyAll");
  drive::Picture("sent");
  Press("m_btnDelete");
  Press("m_btnCheckBox");
  drive::Picture("delete");
  Press("m_btnDelCancel");
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddSeconds(60);
  drive::Run(1);
  Press("m_btnReceive");
  drive::Picture("gifts");
  EXPECT_EQ(2U, Rows("m_gridEnergy"));
}

}  // namespace
}  // namespace game
