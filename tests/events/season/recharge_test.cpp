// The events that pay for purchases, from the tap in the harbour to the reward, on a bad line too.
#include <algorithm>

#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "events/season/recharge/CumulRecharge.h"
#include "events/season/recharge/RechargeData.h"
#include "events/season/recharge/RewardActData.h"
#include "fishing/FishingScene.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "payment/ViewTiny_BuyJewel_MakeSure.h"
#include "payment/paying.h"
#include "platform/SinglPay.h"
#include "platform/Till.h"
#include "shop/ViewTiny_RandomStore.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

TEST(RechargeTier, TellsWhatItTakesAndPays) {
  const auto tier = FromJson<RewardActData>(
      R"({"Acttype":31,"recharge":600,"R1":"Ie_gold_01","N1":5,"R2":"Empty","R4":"Ie_vit_01","N4":2})");
  EXPECT_EQ(6000, tier->Recharge());
  ASSERT_EQ(2U, tier->GetItems().size());
  EXPECT_EQ("Ie_vit_01", tier->GetItems()[1]->ID);
  SinglPay::OnlinePayType = PayType_Online::google;
  EXPECT_EQ(600, tier->Recharge());
  EXPECT_EQ("12.3K", ZqUtil::RewardCount(12'345));
}

struct RechargeHub : StartedGame {
  bool Begin(int kind) {
    Till::Use(server.payments());
    const std::string save = R"({"Base":{"Level":20,"Exp":17000,"Jewel":500},"PlayData":{"CastingCnt":99,"CatchCnt":30,
        "CatchCntSTwo":3,"IsSkipTut":1,"MaxPlaceIdx":2},"FreeGiftInfo":{"lv_5":{"State":1}}})";
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, save);
    const std::string board = Files::ReadText(SOURCE_DIR "/server/board/activities.json").value();
    const std::size_t begin = board.find("  {\"kind\": " + std::to_string(kind) + ",");
    const std::size_t end = std::min(board.find(",\n  {\"kind\"", begin), board.find("\n]}", begin));
    std::string event = board.substr(begin, end - begin);
    event.replace(event.find("\"start\": \"") + 10, 10, "2024-03-04");
    Files::MakeFolder(server.board);
    Files::Write(server.board + "/activities.json", "{\"activities\": [" + event + "]}");
    server::Order(server, "player " + file);
    return Start();
  }
  static bool TapWhenFree(const drive::Place& place) {
    return drive::Until([&place] { return drive::Tap(place); });
  }
  static Ref<Node> Page() {
    const auto hub = SingleView<ViewTiny_RewardMainUImanager>::Living();
    const Ref<RechargePage> page = hub ? hub->node()->Below<RechargePage>() : nullptr;
    return page ? page->node() : nullptr;
  }
  static Ref<Node> Row(int i) { return Page()->FindDeep("m_Grid")->Child(i); }
  static Ref<Node> Button(int row) { return Row(row)->FindDeep("m_btnReward"); }
  // "Top up", "Take", "Taken" …, from top to bottom.
  static std::string Rows() {
    std::string all;
    for (int i = 0; i < 6; ++i) {
      const bool isDone = Row(i)->FindDeep("m_lblIsReward")->active(), hasButton = Button(i)->active();
      all += isDone      ? Row(i)->FindDeep("m_lblIsReward")->Get<Label>()->text()
             : hasButton ? Button(i)->Get<ClickDad>()->Text()->text()
                         : "-";
      all += " ";
    }
    return all;
  }
  static int Jewels() { return zq_UserInfo::UserData()->m_nCash(); }
};

TEST_F(RechargeHub, PaysForAllPurchasesTogether) {
  ASSERT_TRUE(Begin(31));
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(Node::FindActive("hub_events")); }));
  ASSERT_TRUE(TapWhenFree(Node::FindActive("hub_events")->Below<ClickDad>()));
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(Page()); }));
  drive::Run(1);
  drive::Picture("recharge_begin");
  const std::string store = LocalizationFishS::Get("_CurLbl_03"), take = LocalizationFishS::Get("Daily_Get"),
                    taken = LocalizationFishS::Get("Btn_Got"), over = LocalizationFishS::Get("_GameEntry_GameOver");
  EXPECT_EQ(store + " - - - - - ", Rows());

  // To the store and back, with the second pack.
  ASSERT_TRUE(TapWhenFree(Button(0)));
  const auto pack = [] {
    const auto shop = SingleView<ViewTiny_RandomStore>::Living();
    const Ref<Node> packs = shop ? shop->node()->FindDeep("grid_JewelProduct") : nullptr;
    return packs && packs->children().size() > 1 ? packs->Child(1)->FindDeep("btn_Buy") : nullptr;
  };
  ASSERT_TRUE(drive::Until([&pack] { return pack() && drive::Tap(pack()); }));
  ASSERT_TRUE(drive::Until([] {
    const auto question = SingleView<ViewTiny_BuyJewel_MakeSure>::Living();
    return question && drive::Tap(question->node()->FindDeep("btn_Buy"));
  }));
  drive::Run(1);
  const int before = Jewels();
  ASSERT_TRUE(paying::Answer(true));
  ASSERT_TRUE(drive::Until([before] { return Jewels() > before; }));
  ASSERT_TRUE(drive::Until([] {
    drive::Back();
    drive::Run(1);
    return Page() && Page()->active() && !SingleView<ViewTiny_RandomStore>::IsLifeOn(true);
  }));
  drive::Run(1);
  drive::Picture("recharge_paid");
  EXPECT_EQ(take + " " + take + " " + store + " - - - ", Rows());
  const auto event = ActivityDataManager::Of<RechargeData>(CallBoardCSProtocal::AccReCharge);
  EXPECT_TRUE(event->Waits());

  // The answer is lost, and told again.
  int jewels = Jewels();
  server::Order(server, "once close ReqAccReChargeReward");
  ASSERT_TRUE(TapWhenFree(Button(0)));
  EXPECT_TRUE(drive::Until([&] { return Jewels() == jewels + 3; }));
  EXPECT_TRUE(drive::Until([] { return !View_Masks::IsLock(); }));
  EXPECT_EQ(take + " " + store + " - - - " + taken + " ", Rows());
  ASSERT_TRUE(TapWhenFree(Button(0)));
  EXPECT_TRUE(drive::Until([&] { return Jewels() == jewels + 13; }));
  drive::Run(1);
  drive::Picture("recharge_taken");
  EXPECT_FALSE(event->Waits());

  server::Order(server, "clock 2024-03-10 23:59:58");
  const std::string end = taken + " " + taken + " " + over + " " + over + " " + over + " " + over + " ";
  EXPECT_TRUE(drive::Until([&end] { return Rows() == end; })) << Rows();
  drive::Picture("recharge_over");
  drive::Back();
  drive::Run(2);
  EXPECT_TRUE(ViewInner_CommTops::IsInMain());
}

}  // namespace
}  // namespace game
