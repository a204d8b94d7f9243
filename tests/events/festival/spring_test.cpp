// The spring festival from its first day on, with the events of the real file: tasks, red packets, fireworks.
#include "data/Equip.h"
#include "debug/TestFishForTop.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/festival/EventDay.h"
#include "events/festival/spring/ViewTiny_ChineseKnotAct.h"
#include "events/festival/spring/ViewTiny_FireWorkAct.h"
#include "events/festival/spring/ViewTiny_IgniteFireWork.h"
#include "events/festival/spring/ViewTiny_RedpackAct.h"
#include "events/festival/spring/zq_ResBuyFireWork.h"
#include "events/festival/spring/zq_XinChunCommon.h"
#include "events/framework/ActItem.h"
#include "events/framework/ViewTiny_Activity.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "fishing/results/CatchCard.h"
#include "fishing/results/ViewInGame_Success.h"
#include "handbook/photos/ViewTiny_FishPhotoLanding.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/ViewTiny_ComEquipDetails.h"
#include "payment/paying.h"
#include "scene/place/ScenePlace.h"
#include "server/played.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"

namespace game {
namespace {

// The whole festival is played here by tapping, from a chosen day with a chosen number of knots
// and fireworks. Knots are earned by tasks and spent on red packets, which bring gold and
// fireworks; fireworks are lit on a page of the hub or bought in a window of their own. The tests
// disturb the server's answers by orders given just before a tap, and then compare what the
// windows show with the player's data.
struct SpringFestival : EventDay {
  using Hub = ViewTiny_RewardMainUImanager;

  bool Arrive(const std::string& day, int knots, int fireworks, const char* language = "English", int width = 640) {
    // Set before the game starts, so that purchases go to the test server's payments.
    Till::Use(server.payments());
    // The members are spliced into the save as bare JSON, so they have no braces around them and
    // no comma at the front; EventDay adds the comma.
    return EventDay::Arrive(day, {{zq_XinChunCommon::Firework(), fireworks}},
                            R"("SpeEvData":{"SpItmCnt01":)" + std::to_string(knots) +
                                R"(},"Record":[{"ID":"Fish_01_02_10","Grade":6,"Length":9,"Weight":9999}])",
                            language, width);
  }
  template <class T>
  static bool IsOpen() {
    return SingleView<T>::IsLifeOn(true);
  }
  // Shops of other events appear under the same tab, so the page is known by its type. Null until
  // it is there.
  static Ref<ViewTiny_IgniteFireWork> Page() {
    const auto hub = SingleView<Hub>::Living();
    return hub ? hub->node()->Below<ViewTiny_IgniteFireWork>() : nullptr;
  }
  static bool OpenPage() {
    EventHub::Open(WelfareRewardUIType::ACTIVITYSPECIALFISH, "");
    const bool isThere = drive::Until([] { return static_cast<bool>(Page()); });
    drive::Run(1);
    return isThere;
  }
  using EventDay::Tap;
  // This works beside EventDay's versions only because of the using line above; a Tap declared
  // here would otherwise hide them. The window T has to be open already.
  template <class T>
  static bool Tap(std::string_view button) {
    return Tap(SingleView<T>::Living()->node(), button);
  }
  // The rows may come later than the window, hence the wait. If none come, at() fails rather than
  // giving a wrong row.
  static Ref<Node> Task(std::size_t place) {
    const Ref<Node> window = SingleView<ViewTiny_ChineseKnotAct>::Living()->node();
    drive::Until([window] { return !window->AllBelow<Item>().empty(); });
    return window->AllBelow<Item>().at(place)->node();
  }
  static std::string LabelOf(const Ref<Node>& below, const char* label) {
    return below->FindDeep(label)->Get<Label>()->text();
  }
  template <class T>
  static std::string LabelOf(const char* label) {
    return LabelOf(SingleView<T>::Living()->node(), label);
  }
  // From the list of events, whose row leads there.
  static bool OpenFromList(std::size_t fromTheEnd) {
    // Rows are counted from the end, where the festival's own stand: 1 is the last row, fireworks,
    // and 2 the one before it, red packets. 0 would be past the end.
    SingleView<ViewTiny_Activity>::Instance()->Open();
    drive::Run(1);
    const Ref<Node> list = SingleView<ViewTiny_Activity>::Living()->node();
    // Scrolled to the end first, as the wanted rows could not be tapped outside the visible part.
    list->Below<ScrollView>()->value(1);
    drive::Run(1);
    // Its window would lie over the list and catch the tap.
    drive::Until([] { return !IsOpen<ViewTiny_MainQuestReward>(); });  // a quest may have ended
    const auto rows = list->AllBelow<ActItem>();
    drive::Picture("spring_list");
    const bool isTapped = Tap(rows.at(rows.size() - fromTheEnd)->node()->FindDeep("ReturnToActivitySceneBtn"));
    drive::Run(1);
    return isTapped;
  }
  bool ReturnHome() {
    // Taken while the photo still covers the card, so hidden nodes are searched as well.
    const auto card = SingleView<ViewInGame_Success>::Living()->node()->Below<CatchCard>(Node::Inactive);
    // The order is fixed: the photo has to be closed before the card offers its sale, and the fish
    // has to be sold before he can leave the water. The first step that fails ends it with false.
    if (!drive::Until([] { return IsOpen<ViewTiny_FishPhotoLanding>(); })) return false;
    drive::Run(2);
    if (!Tap<ViewTiny_FishPhotoLanding>("m_btnClose")) return false;
    if (!drive::Until([card] { return card->m_btnSell->node()->active(); })) return false;
    if (!Tap(card->m_btnSell->node())) return false;
    const bool isReady = GetReady();
    if (!isReady || !Tap(ViewInner_CommTops::Instance()->m_btnBack->node())) return false;
    const bool isThere = drive::Until([] { return Scene::active() == "UIMain"; });
    // Gives windows that open by themselves in the harbour time to appear, so that they can be put
    // away.
    drive::Run(5);
    return isThere && PutAwayWhatOpens();
  }
  static int Gold() { return zq_UserInfo::UserData()->m_nGold(); }
  static int Knots() { return zq_UserInfo::UserData()->m_SpeData->SpItmCnt01; }
};

TEST_F(SpringFestival, LeadsFromItsPageToTheWaterAndBack) {
  ASSERT_TRUE(Arrive("2027-02-06 12:00:00", 3, 0, "Indonesian", 852));
  ASSERT_TRUE(OpenPage());
  drive::Picture("spring_page");
  ASSERT_TRUE(Tap(Page()->node(), "m_btnGetYanHua"));
  drive::Run(0.5F);
  drive::Picture("spring_more");
  ASSERT_TRUE(Tap(Page()->node(), "m_btnRedPackets"));
  drive::Run(1);
  drive::Picture("spring_packets");
  ASSERT_TRUE(Tap<ViewTiny_RedpackAct>("m_btnGetKnot"));
  drive::Picture("spring_tasks");
  // The tasks take the place of the packets and don't open on top of them.
  EXPECT_FALSE(IsOpen<ViewTiny_RedpackAct>());
  ASSERT_TRUE(Tap(Task(0), "m_btn_goto"));

  // At the furthest place, and nothing has come along.
  ASSERT_TRUE(GetReady());
  // The 2 is MaxPlaceIdx of the save in EventDay.
  EXPECT_EQ(2, ScenePlace::LastEnterStageIdx);
  EXPECT_TRUE(IView_Tiny::StackUI().empty());
  drive::Picture("spring_water");
  TestFishForTop::bEnhanceTestFishId = true;
  TestFishForTop::_strCurrFishId = "Fish_01_02_10";
  TestFishForTop::lv = 4;
  ASSERT_TRUE(Land());
  // These settings are static and would decide later catches too.
  TestFishForTop::bEnhanceTestFishId = false;
  PutAwayTheDrop();
  ASSERT_TRUE(ReturnHome());

  // All is done but the five fish. The answer to the first claim is lost, and then the line.
  ASSERT_TRUE(OpenFromList(2));
  ASSERT_TRUE(IsOpen<ViewTiny_RedpackAct>());
  ASSERT_TRUE(Tap<ViewTiny_RedpackAct>("m_btnGetKnot"));
  EXPECT_FALSE(IsOpen<ViewTiny_Activity>());
  drive::Picture("spring_tasks_done");
  int knots = 3;
  const char* const troubles[] = {"once silent ReqXinChunAct", "once close ReqXinChunAct"};
  // Task 1 is left out, because its five fish have not been caught; further down it still shows
  // the button that leads to the water.
  for (const std::size_t task : {0, 2, 3, 4, 5, 6}) {
    // Only tasks 0 and 2 are disturbed: 0 / 2 picks the silent answer and 2 / 2 the closed line.
    // The rest run undisturbed.
    if (task < 4 && task != 3) server::Order(server, troubles[task / 2]);
    ASSERT_TRUE(Tap(Task(task), "m_btn_reward")) << task;
    ASSERT_TRUE(drive::Until([] { return IsOpen<ViewTiny_Rewards>(); })) << task;
    drive::Run(0.6F);
    drive::Picture("spring_knots");
    // The label reads like "x2", so the first character is dropped before the number is added.
    // Comparing after each claim shows at once if a repeated request was paid twice.
    knots += std::stoi(LabelOf<ViewTiny_Rewards>("m_Count").substr(1));
    EXPECT_EQ(knots, Knots());
    ASSERT_TRUE(Tap<ViewTiny_Rewards>("sure"));
    EXPECT_FALSE(Task(task)->FindDeep("m_btn_reward")->active());
    EXPECT_TRUE(Task(task)->FindDeep("m_spr_Rewarded")->active());
  }
  // The 3 knots from the start and 11 from the six tasks.
  EXPECT_EQ(14, knots);
  EXPECT_TRUE(Task(1)->FindDeep("m_btn_goto")->active());
  drive::Picture("spring_tasks_paid");

  // They lead back to the list, and that to the packet of the day.
  ASSERT_TRUE(Tap<ViewTiny_ChineseKnotAct>("close"));
  EXPECT_TRUE(IsOpen<ViewTiny_Activity>());
  SingleView<ViewTiny_Activity>::Living()->Out();
  ASSERT_TRUE(OpenFromList(2));
  const int gold = Gold();
  // The line closes during the exchange, and still it happens once: 14 - 10 knots leave 4, and the
  // fireworks go from 0 to 5.
  server::Order(server, "once close ReqXinChunAct");
  ASSERT_TRUE(Tap<ViewTiny_RedpackAct>("m_btnExchange"));
  ASSERT_TRUE(drive::Until([] { return IsOpen<ViewTiny_RedpackRew>(); }));
  drive::Run(1);
  drive::Picture("spring_packet");
  EXPECT_EQ(gold + 3000, Gold());
  EXPECT_EQ(4, Knots());
  EXPECT_EQ(5, zq_XinChunCommon::Fireworks());
  ASSERT_TRUE(Tap<ViewTiny_RedpackRew>("close"));
  ASSERT_TRUE(Tap<ViewTiny_RedpackAct>("close"));
  // Everything is closed before midnight, so the tasks are opened afresh on the new day.
  SingleView<ViewTiny_Activity>::Living()->Out();

  // The next day has new tasks.
  server::Order(server, "clock 2027-02-07 00:00:10");
  drive::Run(3);
  SingleView<ViewTiny_ChineseKnotAct>::Instance()->Open();
  drive::Run(1);
  // Task 0 was paid yesterday and has to be open again, while the 4 knots he saved are kept.
  EXPECT_TRUE(drive::Until([] { return Task(0)->FindDeep("m_btn_goto")->active(); }));
  drive::Picture("spring_tasks_tomorrow");
  EXPECT_EQ("x4", LabelOf<ViewTiny_ChineseKnotAct>("m_lbl_chineseKnotCount"));
}

TEST_F(SpringFestival, LightsFireworks) {
  ASSERT_TRUE(Arrive("2027-02-08 12:00:00", 0, 4, "ChineseSimplified", 524));
  ASSERT_TRUE(OpenPage());
  // Looked up at each call, since the hub is closed and opened again in between and an older node
  // would belong to the page that has gone.
  const auto ignite = [] { return Page()->node()->FindDeep("m_btnIgnite"); };
  // A reference and not a copy, so its size grows as prizes come in.
  const auto& won = zq_UserInfo::UserData()->m_listFWRewardHistory;
  const auto putAway = [] {
    drive::Run(1);
    drive::Tap(Vec2(0, -500));
    return drive::Until([] { return !IsOpen<ViewTiny_MainQuestReward>(); });
  };
  int left = 4;
  // The first firework goes undisturbed; the other two must bring one prize each in spite of the
  // lost answer and the closed line.
  for (const char* trouble : {"normal", "once silent ReqYanHuaNewYear", "once close ReqYanHuaNewYear"}) {
    server::Order(server, trouble);
    ASSERT_TRUE(Tap(ignite())) << trouble;
    ASSERT_TRUE(drive::Until([&] { return !ignite()->active(); })) << trouble;
    EXPECT_TRUE(View_Masks::IsLock());
    // Small steps, so that the burning can be watched; after 60 of them, about 6 seconds, the
    // check below fails instead of waiting for ever.
    for (int step = 0; step < 60 && !IsOpen<ViewTiny_MainQuestReward>(); ++step) {
      // Pictures of the first firework only. Counting from 10 keeps the number at two digits, so
      // the names sort in order.
      if (left == 4) drive::Picture("spring_fire_" + std::to_string(10 + step));
      drive::Run(0.1F);
    }
    ASSERT_TRUE(IsOpen<ViewTiny_MainQuestReward>()) << trouble;
    drive::Run(0.6F);
    drive::Picture("spring_fire_prize");
    ASSERT_TRUE(putAway());
    // The count goes from 4 to 3, 2 and 1. The button and the lock must be back each time, or the
    // next round could not begin.
    EXPECT_EQ("x" + std::to_string(--left), LabelOf(Page()->node(), "m_lblBingJingNum"));
    EXPECT_TRUE(ignite()->active());
    EXPECT_FALSE(View_Masks::IsLock());
  }
  EXPECT_EQ(3U, won.size());

  // The page goes while it burns: what has been won is there all the same.
  ASSERT_TRUE(Tap(ignite()));
  // The hidden button shows that the firework has begun; closing the hub earlier would test
  // something else.
  ASSERT_TRUE(drive::Until([&] { return !ignite()->active(); }));
  drive::Run(0.5F);
  SingleView<Hub>::Living()->Out();
  drive::Run(1);
  EXPECT_EQ(4U, won.size());
  // The page is no longer there to release the lock, but it must be released all the same.
  EXPECT_FALSE(View_Masks::IsLock());
  drive::Run(3);

  // Then there are none, and the button serves as before.
  ASSERT_TRUE(OpenPage());
  // Done twice, because a refusal that left the button dead or the lock on would show only at the
  // second tap.
  for (int i = 0; i < 2; ++i) {
    ASSERT_TRUE(Tap(ignite()));
    drive::Run(0.6F);
    drive::Picture("spring_fire_refused");
    EXPECT_TRUE(View_Masks::IsLock());
    ASSERT_TRUE(drive::Until([] { return !View_Masks::IsLock(); }));
    EXPECT_TRUE(ignite()->active());
  }
  EXPECT_EQ(4U, won.size());
}

TEST_F(SpringFestival, SellsFireworks) {
  ::setenv("FISHING_PACKAGE", "huawei", 1);
  // The environment is set before this line because the game starts here.
  ASSERT_TRUE(Arrive("2027-02-12 12:00:00", 0, 1));
  ASSERT_TRUE(OpenFromList(1));
  drive::Picture("spring_fireworks");
  // The glow must stop while another window lies over this one and come back when that is closed.
  const auto isShining = [] {
    return SingleView<ViewTiny_FireWorkAct>::Living()->node()->FindDeep("effects")->active();
  };
  ASSERT_TRUE(Tap<ViewTiny_FireWorkAct>("m_btnHistory"));
  drive::Picture("spring_history");
  EXPECT_FALSE(isShining());
  ASSERT_TRUE(Tap<ViewTiny_SpringFestivalAct>("close"));
  EXPECT_TRUE(isShining());
  ASSERT_TRUE(Tap<ViewTiny_FireWorkAct>("m_YHBIDRod"));
  drive::Picture("spring_prize");
  EXPECT_EQ("Seafarer Rod Part", LabelOf<ViewTiny_ComEquipDetails>("lbl_ItemName"));
  ASSERT_TRUE(Tap<ViewTiny_ComEquipDetails>("button"));
  EXPECT_TRUE(isShining());
  ASSERT_TRUE(Tap<ViewTiny_FireWorkAct>("m_btnGoumai"));
  drive::Picture("spring_buy");
  EXPECT_EQ("3.0", LabelOf<ViewTiny_BuyFireWorkeven>("m_text"));
  ASSERT_TRUE(Tap<ViewTiny_BuyFireWorkeven>("m_BuyTen"));
  drive::Picture("spring_buy_ten");
  // Ten times the price of one, which was 3.0; the label has to follow the choice before he pays.
  EXPECT_EQ("30.0", LabelOf<ViewTiny_BuyFireWorkeven>("m_text"));
  ASSERT_TRUE(Tap<ViewTiny_BuyFireWorkeven>("m_Goumai"));
  drive::Picture("spring_till");
  // The till waits for an answer, and the fireworks come only after it: 1 from the start and 10
  // bought make 11.
  ASSERT_TRUE(paying::Answer(true));
  ASSERT_TRUE(drive::Until([] { return IsOpen<ViewTiny_MainQuestReward>(); }));
  drive::Run(0.6F);
  drive::Picture("spring_bought");
  EXPECT_EQ(11, zq_XinChunCommon::Fireworks());
  EXPECT_EQ("x11", LabelOf<ViewTiny_FireWorkAct>("m_lblFirworkCount"));
  drive::Run(3);
  ASSERT_TRUE(Tap<ViewTiny_BuyFireWorkeven>("close"));

  // From there the way leads to where they are lit, and back.
  ASSERT_TRUE(Tap<ViewTiny_FireWorkAct>("m_btnLight"));
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(Page()); }));
  drive::Run(2);
  drive::Picture("spring_to_light");
  // He came from the fireworks window, which was only hidden, so Back has to show it again.
  drive::Back();
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_FireWorkAct>::Living()->node()->active(); }));
  drive::Run(2);

  // Or round in a circle: what he comes back to then is the list.
  ASSERT_TRUE(Tap<ViewTiny_FireWorkAct>("m_btnLight"));
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(Page()); }));
  drive::Run(2);
  // This time he reaches the fireworks window from the page itself. Closing it and going back must
  // not lead round once more, but end at the list.
  ASSERT_TRUE(Tap(Page()->node(), "m_btnGetYanHua"));
  ASSERT_TRUE(Tap(Page()->node(), "m_btnFireworks"));
  drive::Run(1);
  ASSERT_TRUE(Tap<ViewTiny_FireWorkAct>("close"));
  drive::Run(1);
  drive::Back();
  ASSERT_TRUE(drive::Until([] { return !Page(); }));
  EXPECT_TRUE(IsOpen<ViewTiny_Activity>());
  SingleView<ViewTiny_Activity>::Living()->Out();

  // It ends before the player's eyes.
  ASSERT_TRUE(OpenPage());
  // The page is open as the festival ends. A tap then must leave the button usable and all 11
  // fireworks unspent.
  server::Order(server, "clock 2027-02-13 00:00:10");
  drive::Run(3);
  const Ref<Node> ignite = Page()->node()->FindDeep("m_btnIgnite");
  ASSERT_TRUE(Tap(ignite));
  drive::Run(3);
  EXPECT_TRUE(ignite->active());
  EXPECT_EQ(11, zq_XinChunCommon::Fireworks());
}

// --- What the game never asks for

struct Knots : PlayedWindows {
  Knots() {
    Play([](SaveData& save) { save.SpeEvData->SpItmCnt01 = 12; });
    ToolTime::SerTimeNewest = DateTime(2027, 2, 8, 12);
  }
  // Sends a request without any window, so that it can hold numbers a tap would not produce. The
  // reply is not looked at; the tests read the save instead. The pause gives the server time to
  // deal with it.
  void Claim(int index, int complete, int count, const std::string& date = "") {
    NetLogin::Req(Ptr<proto::ReqXinChunAct>::New(index, complete, count, date), Ptr<proto::ResXinChunAct>::New());
    drive::Run(0.5F);
  }
};

TEST_F(Knots, AreOnlyPaidForWhatIsDone) {
  Claim(0, 1, 999);  // undone
  Claim(7, 1, 999);
  Claim(-1, 1, 1);
  // With 12 knots he could pay the 10, so it is the date that has to be refused, and so must a
  // text that is no date at all.
  Claim(99, 0, 1, "2027/02/09");  // tomorrow's
  Claim(99, 0, 1, "x");
  EXPECT_EQ(12, save().SpeEvData->SpItmCnt01);
  // Five fish make task 1 complete. Two claims must still pay once, and the 999 in the request
  // must not count: 12 + 1 = 13.
  save().SpeEvData->SpeCdn.at(1) = 5;
  for (int i = 0; i < 2; ++i) Claim(1, 1, 999);
  EXPECT_EQ(13, save().SpeEvData->SpItmCnt01);
}

TEST_F(Knots, OpenNoWindowWhenHeHasLeft) {
  Claim(0, 0, 0);  // with which the day begins
  save().SpeEvData->SpeCdn.at(1) = 5;
  // No window of tasks is open here. The knot arrives all the same, but nothing may pop up to show
  // it.
  zq_XinChunCommon::GiveTask(1, zq_GameData::m_ListXinChun.at(1), {});
  drive::Run(1);
  EXPECT_EQ(13, zq_UserInfo::UserData()->m_SpeData->SpItmCnt01);
  EXPECT_FALSE(IsOpen<ViewTiny_Rewards>());
}

// Count is what was bought, 10, while FireWorkNum is what he has afterwards, 12, and must agree
// with the number in Spec.
TEST(SpringItems, AreBoughtWithAnAnswerOfTheirOwn) {
  const auto answer = FromJson<zq_ResBuyFireWork>(
      R"({"Base":{"State":1},"FireWorkNum":12,"Equips":[{"ID":"Ie_act_132_01","Count":10}],"Spec":{"SpItmCnt02":12}})");
  ASSERT_TRUE(answer);
  EXPECT_EQ(1, answer->Base->State);
  EXPECT_EQ(10, answer->Equips.at(0)->Count);
  EXPECT_EQ(answer->FireWorkNum, answer->Spec->SpItmCnt02);
}

TEST(SpringItems, CountAsWhatTheyAre) {
  Equip item;
  item.Count = 80;
  // Gold and bait count as many as Count says. A coupon with 80 in its id is a single thing, so it
  // gives 1 even though Count is 80.
  for (const auto& [id, count] : {std::pair{"Coupons_1:80", 1}, {"Ie_gold_01", 80}, {"Bait_0003_01", 80}}) {
    item.ID = id;
    EXPECT_EQ(count, zq_XinChunCommon::GetTypeCount(item)) << id;
  }
}

}  // namespace
}  // namespace game
