// The hubs, from the tap in the harbour or at the water to the page, and back.
#include "boot/View_GameStartLoading.h"
#include "engine/device.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/IconSign.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "events/framework/ViewTiny_WelfareMainUImanager.h"
#include "events/framework/WelfareRewardIconBase.h"
#include "fishing/FishingScene.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/events/discountPages.h"
#include "ui/button/ClickDad.h"
#include "ui/window/OpenWindows.h"

namespace game {
namespace {

using Rewards = ViewTiny_RewardMainUImanager;

struct EventHubs : FishingScene {
  // While both the chests and the hot products cost less.
  bool Arrive(const std::string& playData) {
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
    if (!Start()) return false;
    const bool isThere =
        drive::Until([] { return ViewInner_CommTops::IsInMain() && !View_GameStartLoading::Instance; });
    drive::Run(5);
    return isThere;
  }
  static bool TapIcon(const char* name) {
    const Ref<Node> icon = Node::FindActive(name);
    return icon && drive::Tap(icon->Below<ClickDad>());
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
  EXPECT_TRUE(drive::Tap(hub->node()->FindDeep("m_BtnGrid")->Child(1)->Below<ClickDad>()));
  drive::Run(1);
  drive::Picture("hub_second");
  EXPECT_EQ("LiMITSHOP", Page());
  EXPECT_TRUE(drive::Tap(hub->node()->Below<LimitShop>()->node()->FindDeep("m_btnGo")));
  drive::Run(2);
  drive::Picture("hub_store");
  EXPECT_TRUE(OpenWindows::IsLimitShop());
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack));
  drive::Run(2);
  drive::Picture("hub_again");
  EXPECT_TRUE(IsOpen());
  drive::Back();
  drive::Run(2);
  drive::Picture("hub_house2");
  EXPECT_FALSE(SingleView<Rewards>::IsLifeOn(false));
  EXPECT_TRUE(ViewInner_CommTops::IsInMain());
}

}  // namespace
}  // namespace game
