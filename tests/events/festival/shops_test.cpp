// What the coins of events buy, from the harbour to what the player has after it, with the events of the real file.
#include "boot/View_GameStartLoading.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "events/festival/shops/EventShop.h"
#include "events/festival/shops/InnerItem.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "fishing/results/QuickRound.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"

namespace game {
namespace {

struct EventShops : QuickRound {
  using Hub = ViewTiny_RewardMainUImanager;

  bool Arrive(const std::string& day, int event, int coins) {
    std::string purse;
    for (int kind = 1; kind <= 4; ++kind) {
      purse += (kind == 1 ? "" : ",") + JsonQuoted(zq_GameData::ReturnCurrCoinsID(event, kind)) + ":" +
               std::to_string(coins);
    }
    const std::string save = R"({"Base":{"Exp":8000,"Level":14,"Gold":500,"Jewel":100},"CoinActivity":{"Coins":{)" +
                             purse +
                             R"(}},"PlayData":{"CastingCnt":99,"CatchCnt":30,"CatchCntSTwo":3,"IsSkipTut":1,)"
                             R"("MaxPlaceIdx":2},"FreeGiftInfo":{"lv_5":{"State":1}}})";
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, Bytes(save.begin(), save.end()));
    Files::MakeFolder(server.board);
    Files::Write(server.board + "/activities.json", *Files::Read(SOURCE_DIR "/server/board/activities.json"));
    server::Order(server, "player " + file);
    server::Order(server, "clock " + day);
    if (!Start()) return false;
    const bool isThere = drive::Until([] { return !View_GameStartLoading::Instance; });
    drive::Run(6);
    return isThere;
  }
  static bool Open(WelfareRewardUIType tab) {
    EventHub::Open(tab, "");
    return drive::Until([] { return static_cast<bool>(Page()); });
  }
  static Ref<EventShop> Page() {
    const auto hub = SingleView<Hub>::Living();
    return hub ? hub->node()->Below<EventShop>() : nullptr;
  }
  static Ref<InnerItem> Row(std::size_t place) { return Page()->node()->AllBelow<InnerItem>().at(place); }
  static Ref<ClickDad> Button(std::size_t place) { return Row(place)->node()->FindDeep("button")->Get<ClickDad>(); }
  static bool Tap(const Ref<Component>& button) {
    return drive::Until([button] { return drive::Tap(button); });
  }
  static bool IsShown() { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); }
  static bool PutAway() {
    drive::Run(1);
    drive::Tap(Vec2(0, -500));
    return drive::Until([] { return !IsShown(); });
  }
  static int Held(const std::string& coin) { return zq_UserInfo::UserData()->m_DCoinS.value(coin); }
  static int Gold() { return zq_UserInfo::UserData()->m_nGold(); }
};

struct Week {
  int event;
  WelfareRewardUIType tab;
  const char* day;
  int cost;  // of the first offer, 2000 gold, in each of so many kinds
  int kinds;
};
void PrintTo(const Week& week, std::ostream* out) { *out << week.event; }

struct EachEventShop : EventShops, ::testing::WithParamInterface<Week> {};

TEST_P(EachEventShop, TakesCoinsAndGivesWhatTheyBuy) {
  const Week& week = GetParam();
  const std::string name = "shop_" + std::to_string(week.event), coin = zq_GameData::ReturnCurrCoinsID(week.event, 1);
  ASSERT_TRUE(Arrive(week.day, week.event, 2 * week.cost));
  ASSERT_TRUE(Open(week.tab));
  drive::Run(1);
  drive::Picture(name);
  ASSERT_TRUE(Tap(Button(0)));
  ASSERT_TRUE(drive::Until([] { return IsShown(); }));
  EXPECT_EQ(2500, Gold());
  EXPECT_EQ(week.cost, Held(coin));
  ASSERT_TRUE(PutAway());
  EXPECT_FALSE(View_Masks::IsLock());

  // The answer is lost on the way; the server gives it once.
  server::Order(server, "once silent ReqActShop");
  ASSERT_TRUE(Tap(Button(0)));
  ASSERT_TRUE(drive::Until([] { return IsShown(); }));
  EXPECT_EQ(4500, Gold());
  EXPECT_EQ(0, Held(coin));
  ASSERT_TRUE(PutAway());

  // And then there are none left.
  drive::Picture(name + "_poor");
  if (week.kinds == 1 || week.event == 150) {
    EXPECT_FALSE(Button(0)->isEnabled());
  } else {
    ASSERT_TRUE(Tap(Button(0)));
    ASSERT_TRUE(drive::Until([] { return Button(0)->isEnabled() && !View_Masks::IsLock(); }));
  }
  EXPECT_EQ(4500, Gold());
}

using enum WelfareRewardUIType;
INSTANTIATE_TEST_SUITE_P(, EachEventShop,
                         ::testing::Values(Week{133, COLLECT_NEWYEAR, "2027-01-04 12:00:00", 4, 1},
                                           Week{134, ACTIVITYSPECIALFISH, "2027-01-11 12:00:00", 15, 1},
                                           Week{135, ACTIVITYSPECIALFISH, "2027-01-25 12:00:00", 5, 2},
                                           Week{136, ACTIVITYSPECIALFISH, "2027-02-13 12:00:00", 5, 2},
                                           Week{150, ACTIVITYCNGREEN, "2027-01-05 12:00:00", 3, 4}),
                         ::testing::PrintToStringParamName());

}  // namespace
}  // namespace game
