// The lucky wheel, from the tap in the harbour to what the player has after it.
#include "boot/View_GameStartLoading.h"
#include "data/tables/EventTables.h"
#include "events/festival/wheels/ViewTiny_LuckyWheel.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "fishing/results/QuickRound.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"

namespace game {
namespace {

struct LuckyWheels : QuickRound {
  using Hub = ViewTiny_RewardMainUImanager;

  bool Arrive(int jewels) {
    const std::string save = R"({"Base":{"Exp":8000,"Level":14,"Gold":500,"Jewel":)" + std::to_string(jewels) +
                             R"(},"PlayData":{"CastingCnt":99,"CatchCnt":30,"CatchCntSTwo":3,"IsSkipTut":1,)"
                             R"("MaxPlaceIdx":2},"FreeGiftInfo":{"lv_5":{"State":1}}})",
                      events = R"({"activities":[{"kind":13,"status":1013,"start":"2024-03-06 00:00:00","days":9,)"
                               R"("level":9,"title":"10,90"}]})";
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, Bytes(save.begin(), save.end()));
    Files::MakeFolder(server.board);
    Files::Write(server.board + "/activities.json", Bytes(events.begin(), events.end()));
    server::Order(server, "player " + file);
    if (!Start()) return false;
    const bool isThere = drive::Until([] { return !View_GameStartLoading::Instance; });
    drive::Run(6);
    EventHub::Open(WelfareRewardUIType::FORTUNE_WHEEL, "ForTuneWheel");
    return isThere && drive::Until([] { return static_cast<bool>(Page()); });
  }
  static Ref<ViewTiny_LuckyWheel> Page() {
    const auto hub = SingleView<Hub>::Living();
    return hub ? hub->node()->Below<ViewTiny_LuckyWheel>() : nullptr;
  }
  static bool Tap(const char* button) {
    return drive::Until([button] { return drive::Tap(Page()->node()->FindDeep(button)); });
  }
  static bool IsShown() { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); }
  // All that the player has is what he began with, less what he has paid and with what he has won.
  static void ExpectMoney(int gold, int jewels) {
    for (const Ptr<GeneralKVI>& won : Won()) {
      if (won->ID == "Ie_gold_01") gold += won->Val;
      if (won->ID == "Ie_jewel_01") jewels += won->Val;
    }
    EXPECT_EQ(gold, zq_UserInfo::UserData()->m_nGold());
    EXPECT_EQ(jewels, zq_UserInfo::UserData()->m_nCash());
  }
  static std::vector<Ptr<GeneralKVI>>& Won() { return zq_UserInfo::UserData()->m_listFWRewardHistory; }
  static std::string UnderThePointer() {
    for (const auto& cell : Page()->node()->AllBelow<FortuneWheelItemSlotWidget>()) {
      const Vec3 at = cell->node()->position() - Page()->node()->FindDeep("slot_0")->parent()->position();
      if (at.y > 0 && std::abs(at.x) < at.y * 0.1F)
        return Page()->Sectors.at(cell->node()->name().back() - '0')->m_spriteId;
    }
    return "";
  }
};

TEST_F(LuckyWheels, TurnOnceAndTenTimes) {
  ASSERT_TRUE(Arrive(100));
  drive::Run(1);
  drive::Picture("wheel");
  ASSERT_TRUE(Tap("bt_roll_once"));
  drive::Run(3);
  drive::Picture("wheel_turning");
  ASSERT_TRUE(View_Masks::IsLock());
  ExpectMoney(500, 100);  // not yet
  ASSERT_TRUE(drive::Until([] { return IsShown(); }));
  drive::Run(1);
  drive::Picture("wheel_prize");
  EXPECT_FALSE(View_Masks::IsLock());
  ASSERT_EQ(1U, Won().size());
  EXPECT_EQ(Won()[0]->ID, UnderThePointer());
  ExpectMoney(500, 90);
  drive::Tap(Vec2(0, -500));
  ASSERT_TRUE(drive::Until([] { return !IsShown(); }));
  ASSERT_TRUE(Tap("bt_roll_ten"));
  ASSERT_TRUE(drive::Until([] { return IsShown(); }));
  drive::Run(1);
  drive::Picture("wheel_prizes");
  EXPECT_EQ(11U, Won().size());
  ExpectMoney(500, 0);
}

// The answer is lost on the way, then the line; and the hub goes while the wheel turns.
TEST_F(LuckyWheels, GiveWhatTheyHaveDrawnInAnyCase) {
  ASSERT_TRUE(Arrive(100));
  int turns = 0;
  for (const char* trouble : {"once silent ReqWheel", "once close ReqWheel"}) {
    server::Order(server, trouble);
    ASSERT_TRUE(Tap("bt_roll_once")) << trouble;
    ASSERT_TRUE(drive::Until([] { return IsShown(); })) << trouble;
    drive::Run(1);
    drive::Tap(Vec2(0, -500));
    ASSERT_TRUE(drive::Until([] { return !IsShown(); }));
    ExpectMoney(500, 100 - 10 * ++turns);
  }
  ASSERT_TRUE(Tap("bt_roll_once"));
  const Vec3 before = Page()->node()->FindDeep("slot_0")->position();
  ASSERT_TRUE(drive::Until([&] { return Page()->node()->FindDeep("slot_0")->position() != before; }));
  drive::Run(1);
  EXPECT_TRUE(View_Masks::IsLock());
  EXPECT_EQ(2U, Won().size());
  Destroy(SingleView<Hub>::Living()->node());
  drive::Run(1);
  EXPECT_FALSE(View_Masks::IsLock());
  EXPECT_EQ(3U, Won().size());
  ExpectMoney(500, 70);
}

}  // namespace
}  // namespace game
