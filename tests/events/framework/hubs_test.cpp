// The hubs, from the tap in the harbour or at the water to the page, and back.
#include "boot/View_GameStartLoading.h"
#include "engine/device.h"
#include "events/calendar/IconSign.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "events/framework/ViewTiny_WelfareMainUImanager.h"
#include "events/framework/WelfareRewardIconBase.h"
#include "fishing/results/QuickRound.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/events/discountPages.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/OpenWindows.h"

namespace game {
namespace {

using Rewards = ViewTiny_RewardMainUImanager;

struct EventHubs : QuickRound {
  // While both the chests and the hot products cost less.
  bool Arrive(const std::string& playData, bool isUndisturbed = true) {
    const std::string save =
        R"({"Base":{"Exp":8000},"PlayData":{"CastingCnt":99,"CatchCnt":30,"CatchCntSTwo":3,"IsSkipTut":1,"MaxPlaceIdx":2)" +
        playData + "}}";
    const std::string file = Files::NewTemporaryFolder() + "/player.json", events = R"({"activities":[
        {"kind":100,"status":1100,"start":"2024-03-06 00:00:00","days":3,"discounts":[80,80,90]},
        {"kind":101,"status":1101,"start":"2024-03-06 00:00:00","days":3,"discounts":[80,90,80,90,80,90]}]})";
    Files::Write(file, Bytes(save.begin(), save.end()));
    Files::MakeFolder(server.board);
    Files::Write(server.board + "/activities.json", Bytes(events.begin(), events.end()));
    server::Order(server, "player " + file);
    if (!(isUndisturbed ? Start() : StartedGame::Arrive())) return false;
    const bool isThere = drive::Until([] { return !View_GameStartLoading::Instance; });
    drive::Run(6);
    return isThere;
  }
  // As soon as nothing covers it: the game may still wait for an answer.
  static bool TapWhenFree(const drive::Place& place) {
    return drive::Until([&place] { return drive::Tap(place); });
  }
  static bool TapIcon(const char* name) {
    const Ref<Node> icon = Node::FindActive(name);
    return icon && TapWhenFree(icon->Below<ClickDad>());
  }
  template <class Hub = Rewards>
  static bool IsOpen() {
    return SingleView<Hub>::IsLifeOn(true);
  }
  static std::string Page() {
    const auto hub = SingleView<Rewards>::Living();
    return hub ? EnumName(hub->CurUIType()) : "";
  }
};

TEST_F(EventHubs, LeadToTheStoreAndBack) {
  ASSERT_TRUE(Arrive(""));
  drive::Picture("hub_house");
  ASSERT_TRUE(TapIcon("hub_events"));
  ASSERT_TRUE(drive::Until([] { return !Page().empty() && Page() != "NULL0"; }));
  drive::Run(1);
  drive::Picture("hub_open");
  EXPECT_EQ("GACHA", Page());
  const auto hub = SingleView<Rewards>::Living();
  EXPECT_TRUE(TapWhenFree(hub->node()->FindDeep("m_BtnGrid")->Child(1)->Below<ClickDad>()));
  drive::Run(1);
  drive::Picture("hub_second");
  EXPECT_EQ("LiMITSHOP", Page());
  EXPECT_TRUE(TapWhenFree(hub->node()->Below<LimitShop>()->node()->FindDeep("m_btnGo")));
  drive::Run(2);
  drive::Picture("hub_store");
  EXPECT_TRUE(OpenWindows::IsLimitShop());
  EXPECT_TRUE(TapWhenFree(ViewInner_CommTops::Instance()->m_btnBack));
  drive::Run(2);
  drive::Picture("hub_again");
  EXPECT_TRUE(IsOpen());
  drive::Back();
  drive::Run(2);
  drive::Picture("hub_house2");
  EXPECT_FALSE(SingleView<Rewards>::IsLifeOn(false));
  EXPECT_TRUE(ViewInner_CommTops::IsInMain());
}

// What has begun since he was here last comes up by itself, and nothing else does.
TEST_F(EventHubs, ComeUpWithWhatIsNew) {
  ASSERT_TRUE(Arrive(R"(,"LandTime":"2024-03-01 12:00:00","CreateTime":"2024-01-01 12:00:00")", false));
  EXPECT_EQ("5,6", zq_UserInfo::m_MainTen->ActivityUIPop);
  drive::Picture("hub_start");
  EXPECT_EQ("GACHA", Page());
  drive::Back();
  drive::Run(2);
  EXPECT_FALSE(ViewQueue::IsQueue());
  drive::Picture("hub_start2");
  EXPECT_TRUE(ViewInner_CommTops::IsInMain());
  EXPECT_TRUE(TapIcon("hub_events"));
}

TEST_F(EventHubs, GiveTheWaterBack) {
  ASSERT_TRUE(Arrive(""));
  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  drive::Run(3);
  drive::Picture("hub_water");
  ASSERT_TRUE(TapIcon("hub_events"));
  ASSERT_TRUE(drive::Until([] { return Page() == "GACHA"; }));
  drive::Run(1);
  drive::Picture("hub_water1");
  EXPECT_TRUE(TapWhenFree(ViewInner_CommTops::Instance()->m_btnBack));
  drive::Run(2);
  drive::Picture("hub_water2");
  EXPECT_FALSE(SingleView<Rewards>::IsLifeOn(false));
  EXPECT_TRUE(ViewInner_CommTops::IsInGame());
  ASSERT_TRUE(Lose());
  drive::Run(4);
  drive::Picture("hub_loss");
  EventHub::Open(MainUIType::REWARD, WelfareRewardUIType::NULL_, "FishingFail");
  ASSERT_TRUE(drive::Until([] { return Page() == "LiMITSHOP"; }));
  drive::Run(1);
  drive::Picture("hub_loss1");
  EXPECT_TRUE(TapWhenFree(ViewInner_CommTops::Instance()->m_btnBack));
  drive::Run(2);
  drive::Picture("hub_loss2");
  EXPECT_TRUE(SingleView<ViewInGame_FailV2>::IsLifeOn(true));
  EXPECT_FALSE(ViewInner_CommTops::Instance()->m_btnBack->isEnabled());
}

// The line is cut when the hub asks what runs; it shows what the login told.
TEST_F(EventHubs, OpenOnABadLineAndOnAnotherDay) {
  ASSERT_TRUE(Arrive(""));
  server::Order(server, "once close ReqActivityInfo");
  ASSERT_TRUE(TapIcon("hub_events"));
  ASSERT_TRUE(drive::Until([] { return Page() == "GACHA"; }));
  // The last day ends while the page is open: it stays and says so, the other tab goes.
  server::Order(server, "clock 2024-03-08 23:59:58");
  const Ref<Node> tabs = SingleView<Rewards>::Living()->node()->FindDeep("m_BtnGrid");
  EXPECT_TRUE(drive::Until([&tabs] { return !tabs->Child(1)->active(); }));
  EXPECT_TRUE(tabs->Child(0)->active());
  drive::Picture("hub_over");
  drive::Back();
  drive::Run(2);
  EXPECT_TRUE(ViewInner_CommTops::IsInMain());
  EXPECT_FALSE(Node::FindActive("hub_events")->Get<IBaseIcon>()->IsShow);
}

}  // namespace
}  // namespace game
