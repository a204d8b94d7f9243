// The hubs, from the tap in the harbour or at the water to the page, and back.
#include <algorithm>

#include "boot/View_GameStartLoading.h"
#include "engine/device.h"
#include "events/calendar/IconSign.h"
#include "events/calendar/SignLandManager.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "events/framework/ViewTiny_WelfareMainUImanager.h"
#include "events/framework/WelfareRewardIconBase.h"
#include "fishing/results/QuickRound.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "payment/monthcards/MonthCard.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/events/discountPages.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/OpenWindows.h"

namespace game {
namespace {

using Rewards = ViewTiny_RewardMainUImanager;

struct EventHubs : QuickRound {
  std::string days = "3";
  // While both the chests and the hot products cost less.
  bool Arrive(const std::string& playData, bool isUndisturbed = true) {
    const std::string save =
        R"({"Base":{"Exp":8000},"PlayData":{"TutRace":"2024-03-01 10:00:00","CastingCnt":99,"CatchCnt":30,"CatchCntSTwo":3,"IsSkipTut":1,"MaxPlaceIdx":2)" +
        playData + "}}";
    const std::string file = Files::NewTemporaryFolder() + "/player.json",
                      events = R"({"activities":[
        {"kind":100,"status":1100,"start":"2024-03-06 00:00:00","days":)" +
                               days + R"(,"discounts":[80,80,90]},
        {"kind":101,"status":1101,"start":"2024-03-06 00:00:00","days":)" +
                               days + R"(,"discounts":[80,90,80,90,80,90]}]})";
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
  static Ref<Node> Tab(WelfareRewardUIType type) {
    const auto tabs = SingleView<Rewards>::Living()->node()->AllBelow<WelfareRewardIconBase>(Node::Inactive);
    return (*std::ranges::find(tabs, type, [](const auto& tab) { return tab->type; }))->node();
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
  EXPECT_TRUE(TapWhenFree(Tab(WelfareRewardUIType::LiMITSHOP)->Below<ClickDad>()));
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

// The gifts come up by themselves for what waits: the calendar, or in its turn the cards. Whoever asks for a tab of an
// open hub doesn't take its end from those who wait for it.
TEST_F(EventHubs, TakeTurns) {
  using Gifts = ViewTiny_WelfareMainUImanager;
  ASSERT_TRUE(Arrive(R"(,"CreateTime":"2024-03-01 12:00:00")"));
  int closed = 0;
  const auto comesUp = [&closed](bool canSign, std::vector<int> cards) -> std::string {
    AllowAddSign::CanSign(canSign);
    MonthCard::CanReceive(std::move(cards));
    Preferences::Set("WelfareIndex", 0);
    EventHub::Open(MainUIType::WELDARE, WelfareRewardUIType::NULL2, "", [&closed] { ++closed; });
    drive::Run(1);
    const auto hub = SingleView<Gifts>::Living();
    return hub ? EnumName(hub->CurUIType()) : "";
  };
  EXPECT_EQ("", comesUp(false, {}));
  EXPECT_EQ(1, closed);
  EXPECT_EQ("THRITY_DAY_SIGN", comesUp(true, {1}));
  EventHub::Open(WelfareRewardUIType::ENERGY, "");
  drive::Run(1);
  drive::Back();
  drive::Run(2);
  EXPECT_EQ(2, closed);
  EXPECT_EQ("MONTH_CARD", comesUp(false, {1}));
  EXPECT_EQ(1, Preferences::Int("WelfareIndex"));
}

// The login's switches tell the festival with its special fish, and its code which page it has. One that the game
// doesn't know has none.
TEST_F(EventHubs, HaveAPageForEachSpecialFish) {
  ASSERT_TRUE(Arrive(""));
  MainTain& server = *zq_UserInfo::m_MainTen;
  server.SpecialFishOpen = "2024-03-07 00:00:00";
  server.SpecialFishEnd = "2024-03-08 00:00:00";
  for (const auto& [code, isThere] : {std::pair{134, true}, {999, false}, {136, true}}) {
    server.SpecialFishType = code;
    ActivityDataManager::InitActData();
    EventHub::Open(WelfareRewardUIType::ACTIVITYSPECIALFISH, "");
    ASSERT_TRUE(drive::Until([] { return Page() != "NULL0"; }));
    drive::Run(1);
    EXPECT_EQ(isThere, Page() == "ACTIVITYSPECIALFISH") << code;
    drive::Back();
    ASSERT_TRUE(drive::Until([] { return !SingleView<Rewards>::IsLifeOn(false); }));
    drive::Run(2);
  }
}

// What has begun since he was here last comes up by itself, and nothing else does.
TEST_F(EventHubs, ComeUpWithWhatIsNew) {
  ASSERT_TRUE(Arrive(R"(,"LandTime":"2024-03-01 12:00:00","CreateTime":"2024-01-01 12:00:00")", false));
  EXPECT_EQ("5,6", zq_UserInfo::m_MainTen->ActivityUIPop);
  drive::Picture("hub_start");
  EXPECT_EQ("GACHA", Page());
  drive::Back();
  drive::Run(2);
  drive::Back();  // the season's notice follows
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

TEST_F(EventHubs, EndWhileThePlayerIsThere) {
  days = "2.5";
  ASSERT_TRUE(Arrive(""));
  const auto isMarked = [] { return ActivityDataManager::WelfareAndRewardRodDot(MainUIType::REWARD); };
  server::Order(server, "clock 2024-03-08 11:00:00");
  drive::Run(3);
  EXPECT_TRUE(isMarked());
  server::Order(server, "clock 2024-03-08 11:59:58");
  EXPECT_TRUE(drive::Until([isMarked] { return !isMarked(); }));
  EXPECT_FALSE(Node::FindActive("hub_events")->Get<IBaseIcon>()->IsShow);
}

// The line is cut when the hub asks what runs; it shows what the login told.
TEST_F(EventHubs, OpenOnABadLineAndOnAnotherDay) {
  ASSERT_TRUE(Arrive(""));
  server::Order(server, "once close ReqActivityInfo");
  ASSERT_TRUE(TapIcon("hub_events"));
  ASSERT_TRUE(drive::Until([] { return Page() == "GACHA"; }));
  // The last day ends while the page is open: it stays and says so, the other tab goes.
  server::Order(server, "clock 2024-03-08 23:59:58");
  EXPECT_TRUE(drive::Until([] { return !Tab(WelfareRewardUIType::LiMITSHOP)->active(); }));
  EXPECT_TRUE(Tab(WelfareRewardUIType::GACHA)->active());
  drive::Picture("hub_over");
  drive::Back();
  drive::Run(2);
  EXPECT_TRUE(ViewInner_CommTops::IsInMain());
}

}  // namespace
}  // namespace game
