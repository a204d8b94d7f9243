/*
 * Checks how a player's region is proposed, chosen and stored. Open puts a text into the
 * preferences before Init, which looks for a province and a city in it and draws what it doesn't
 * find. The choice can then be changed through two lists, and it reaches the settings only after a
 * confirmation and the server's consent.
 */
#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "engine/device.h"
#include "player/region/ViewTiny_RegionSelection.h"
#include "player/region/ViewTiny_RegionSelection_MakeSure.h"
#include "player/windows.h"

namespace game {
using ::testing::HasSubstr;

namespace {

using Window = ViewTiny_RegionSelection;
using Sure = ViewTiny_RegionSelection_MakeSure;

class Regions : public PlayerWindows {
 protected:
  static std::string Open(const char* region) {
    Preferences::Set(zq_CommonValue::REGION, region);
    SingleView<Window>::Instance()->Init();
    drive::Run(0.6F);
    return Chosen();
  }
  static std::string Chosen() { return Text<Window>("lblProvince") + " " + Text<Window>("lblCity"); }
  static Ref<Node> Entry(const char* list, int index) {
    const Ref<Node> grid = SingleView<Window>::Living()->node()->FindDeep(list);
    // Hidden entries are searched too, because a test has to look at one that is no longer shown.
    return grid->Child(static_cast<std::size_t>(index))->Below<ClickDad>(Node::Inactive)->node();
  }
};

TEST_F(Regions, BeginWhereTheLoginSaw) {
  // The order of the list decides, not that of the text.
  EXPECT_EQ("广东省 深圳市", Open("山东省广东省深圳市"));
  SingleView<Window>::TryKill();
  // With no region stored both province and city are drawn, so two numbers are laid ready. 澳门
  // below names its province and leaves only the city to draw.
  Random::Draws({1, 1});
  EXPECT_EQ("台湾 台北", Open(""));  // never the last province
  SingleView<Window>::TryKill();
  Random::Draws({1});
  EXPECT_EQ("澳门 离岛", Open("澳门"));
}

TEST_F(Regions, AreChosenFromTwoLists) {
  Open("重庆市江北区");
  Press<Window>("btn_CurrentProvince");
  const Ref<ScrollView> list = SingleView<Window>::Living()->node()->FindDeep("ProvinceView")->Get<ScrollView>();
  list->momentum({0, 300, 0});
  EXPECT_TRUE(drive::Tap(Entry("ProvinceGrid", 5)));  // only stops it
  EXPECT_TRUE(list->node()->active());
  // The same tap chooses now that the list stands still. The new province closes the list and
  // brings a city of its own.
  EXPECT_TRUE(drive::Tap(Entry("ProvinceGrid", 5)));
  drive::Frames(2);
  EXPECT_FALSE(list->node()->active());
  EXPECT_EQ("上海市 松江市", Chosen());

  Press<Window>("btn_CurrentCity");
  // Entries left from 重庆市 are hidden, not removed, so this index can still be reached.
  EXPECT_FALSE(Entry("CityGrid", 19)->active());  // of the longer list before
  EXPECT_TRUE(drive::Tap(Entry("CityGrid", 2)));
  drive::Frames(2);
  EXPECT_EQ("上海市 金山市", Chosen());
}

TEST_F(Regions, AreKeptOnceTheServerAgrees) {
  zq_GameData::dicPAndC_CToE.Set("深圳市", 11113);
  bool isClosed = false;
  Open("广东省深圳市");
  SingleView<Window>::Living()->actOut = [&isClosed] { isClosed = true; };
  Press<Window>("btnSure");
  EXPECT_TRUE(isClosed);
  EXPECT_TRUE(IsOpen<Sure>());
  // Cancelling brings the selection back, though it had closed and called actOut.
  Press<Sure>("btn_Canel");
  EXPECT_TRUE(IsOpen<Window>());
  EXPECT_FALSE(IsOpen<Sure>());
  Press<Window>("btnSure");

  Press<Sure>("btn_MakeSure");
  // The city's number is sent a hundredfold: 11113 becomes 1111300, which is also what the
  // settings keep.
  EXPECT_THAT(server->last, HasSubstr("1111300"));
  // With 0 in t1 the confirmation stays open and the settings stay untouched, so the same button
  // can be pressed again.
  server->Answer<proto::ResSetRegion>(1, R"({"t1":0})");
  drive::Run(0.6F);
  EXPECT_TRUE(IsOpen<Sure>());
  EXPECT_EQ(0, Settings().m_iLCID);
  Press<Sure>("btn_MakeSure");
  server->Answer<proto::ResSetRegion>(1, R"({"t1":1})");
  drive::Run(0.6F);
  EXPECT_FALSE(IsOpen<Sure>());
  EXPECT_EQ(1111300, Settings().m_iLCID);
}

}  // namespace
}  // namespace game
