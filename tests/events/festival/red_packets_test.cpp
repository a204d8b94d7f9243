// Red packets of the spring festival, from the tap to what the server keeps.
#include "events/EventSave.h"
#include "events/festival/spring/ViewTiny_RedpackAct.h"
#include "events/festival/spring/zq_XinChunCommon.h"
#include "hub/topbar/screens.h"
#include "server/played.h"

namespace game {
namespace {

// A player with 15 knots, who took the packet of 6 February, stands before the window of red
// packets in the last minute of the 8th. The tests tap or ask directly, lose answers through
// peer(), and then compare the rows, the player's own data and the server's save.
struct RedPackets : PlayedWindows {
  RedPackets() {
    Play([](SaveData& save) {
      save.SpeEvData->SpItmCnt01 = 15;
      save.SpeEvData->RrdT = {"2027/02/06"};
    });
    ToolTime::SerTimeNewest = DateTime(2027, 2, 8, 23, 59);
  }
  static std::string Row(int place, const char* label) {
    const auto rows = SingleView<ViewTiny_RedpackAct>::Living()->node()->AllBelow<Redpackage_Item>();
    return TextOf(rows.at(static_cast<std::size_t>(place))->node(), label);
  }
  // Being shown is not enough: without the knots for it a packet must refuse the tap, and one
  // already taken has no active button.
  static bool CanExchange(int place) {
    const auto rows = SingleView<ViewTiny_RedpackAct>::Living()->node()->AllBelow<Redpackage_Item>();
    const Ref<Node> button = rows.at(static_cast<std::size_t>(place))->node()->FindDeep("m_btnExchange");
    return button->active() && button->Get<ClickDad>()->isEnabled();
  }
};

// Today's packet and the coming ones stand first, so rows 0 and 1 are the 8th and 9th; the days
// gone by, the 6th and 7th, follow in rows 5 and 6.
TEST_F(RedPackets, AreThereOncePerDayForKnots) {
  const int gold = save().Base.Gold, jewels = save().Base.Jewel;
  SingleView<ViewTiny_RedpackAct>::Instance()->Open();
  drive::Run(1);
  EXPECT_EQ("02月08日", Row(0, "m_lblTime"));
  EXPECT_EQ("02月09日", Row(1, "m_lblTime"));
  EXPECT_EQ("02月06日", Row(5, "m_lblTime"));
  EXPECT_EQ("02月07日", Row(6, "m_lblTime"));
  ASSERT_TRUE(CanExchange(0));
  peer().losesOneIn = 1;  // the answer is lost, and comes with the second request
  // Both taps together must buy a single packet: gold rises by 1000, not 2000, and 15 knots less
  // 10 leave 5.
  for (int tap = 0; tap < 2; ++tap) Click(Node::FindActive("m_btnExchange")->Get<ClickDad>());
  drive::Run(1);
  peer().losesOneIn = 0;
  drive::Run(20);
  EXPECT_TRUE(IsOpen<ViewTiny_RedpackRew>());
  EXPECT_EQ("02月09日", Row(0, "m_lblTime"));
  EXPECT_EQ(gold + 1000, save().Base.Gold);
  EXPECT_EQ(gold + 1000, zq_UserInfo::UserData()->m_nGold());
  EXPECT_EQ(jewels + 10, zq_UserInfo::UserData()->m_nCash());
  EXPECT_EQ("x5", Text<ViewTiny_RedpackAct>("m_KnotCount"));

  // The next day there are too few knots, for the server too.
  ToolTime::SerTimeNewest = DateTime(2027, 2, 9, 1);
  OpenScreen::Renew();
  EXPECT_EQ("02月09日", Row(0, "m_lblTime"));
  EXPECT_FALSE(CanExchange(0));
  // This goes round the disabled button, so the refusal has to come from behind it: 5 knots are
  // left and 10 are needed.
  zq_XinChunCommon::GiveRedPack(zq_GameData::m_ListRedPack.at(3));
  drive::Run(1);
  EXPECT_EQ(gold + 1000, zq_UserInfo::UserData()->m_nGold());
  EXPECT_EQ(5, save().SpeEvData->SpItmCnt01);
}

TEST_F(RedPackets, OpenNoWindowWhenHeHasLeft) {
  const int gold = zq_UserInfo::UserData()->m_nGold();
  const Ref<ViewTiny_RedpackAct> packets = SingleView<ViewTiny_RedpackAct>::Instance();
  packets->Open();
  drive::Run(1);
  peer().losesOneIn = 1;
  Click(Node::FindActive("m_btnExchange")->Get<ClickDad>());
  drive::Run(1);
  peer().losesOneIn = 0;
  // He leaves before the repeated request is answered; any later, the window of the reward would
  // already be open.
  packets->Close();
  drive::Run(20);
  EXPECT_FALSE(IsOpen<ViewTiny_RedpackRew>());
  EXPECT_EQ(gold + 1000, zq_UserInfo::UserData()->m_nGold());
}

TEST_F(RedPackets, ShowAsTakenWhenBothAnswersWereLost) {
  SingleView<ViewTiny_RedpackAct>::Instance()->Open();
  drive::Run(1);
  ASSERT_TRUE(CanExchange(0));
  // Put in only after the window was drawn, so that the button is still there to be tapped.
  zq_UserInfo::UserData()->m_SpeData->RrdT.push_back("2027/02/08");  // the server has told it again since
  const int gold = zq_UserInfo::UserData()->m_nGold();
  Click(Node::FindActive("m_btnExchange")->Get<ClickDad>());
  drive::Run(1);
  EXPECT_FALSE(Node::FindActive("m_btnExchange"));
  EXPECT_EQ(gold, zq_UserInfo::UserData()->m_nGold());
}

}  // namespace
}  // namespace game
