// The events that pay for purchases, from the tap in the harbour to the reward, on a bad line too.
#include <algorithm>

#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "events/season/recharge/CumulRecharge.h"
#include "events/season/recharge/RechargeData.h"
#include "events/season/recharge/RewardActData.h"
#include "events/season/recharge/ViewTiny_ProbabilityReward.h"
#include "events/season/recharge/rechargePopups.h"
#include "fishing/FishingScene.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "payment/ViewTiny_BuyJewel_MakeSure.h"
#include "payment/paying.h"
#include "platform/SinglPay.h"
#include "platform/Till.h"
#include "shop/ViewTiny_BuyLimit_MakeSure.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/stage.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/OpenWindows.h"
#include "web/service/GiftRecords.h"

namespace game {
namespace {

// Plays the events for purchases against a test server: a test buys, takes the reward and compares
// the page with the player's jewels and gold, while answers get lost or come late. Begin writes a
// save and a board with only the wanted events and starts the game; Enter then goes through the
// harbour's icon to the page. After that BuyPack, or a row's own button, pays, and Return brings
// the page to the top again. Page, Row and Button look their nodes up at each call, so they follow
// rows that move, but Row and Button need an open page. The first test and the last do without the
// server.
TEST(RechargeTier, TellsWhatItTakesAndPays) {
  const auto tier = FromJson<RewardActData>(
      R"({"Acttype":31,"recharge":600,"R1":"Ie_gold_01","N1":5,"R2":"Empty","R4":"Ie_vit_01","N4":2})");
  EXPECT_EQ(6000, tier->Recharge());
  // "Empty" and a missing R3 give no item and leave no gap, so R4 comes second.
  ASSERT_EQ(2U, tier->GetItems().size());
  EXPECT_EQ("Ie_vit_01", tier->GetItems()[1]->ID);
  SinglPay::OnlinePayType = PayType_Online::google;
  // The same tier now tells 600 instead of 6000: the number is worked out from the pay type at
  // each call, not kept from the JSON.
  EXPECT_EQ(600, tier->Recharge());
  EXPECT_EQ("12.3K", ZqUtil::RewardCount(12'345));
}

struct RechargeHub : StartedGame {
  // Only these events run, from that day on. `more` tiers are added to each.
  bool Begin(const std::vector<int>& kinds, const std::string& start = "2024-03-04", const std::string& more = "") {
    Till::Use(server.payments());
    const std::string save = R"({"Base":{"Level":20,"Exp":17000,"Jewel":500},"PlayData":{"CastingCnt":99,"CatchCnt":30,
        "CatchCntSTwo":3,"IsSkipTut":1,"MaxPlaceIdx":2},"FreeGiftInfo":{"lv_5":{"State":1}}})";
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, save);
    // The tiers come from the server's own board, so the amounts that the tests expect change with
    // that file.
    const std::string board = Files::ReadText(SOURCE_DIR "/server/board/activities.json").value();
    std::string events;
    for (const int kind : kinds) {
      // The comma after the number belongs to the search: without it, kind 33 would also match
      // 331.
      const std::size_t begin = board.find("  {\"kind\": " + std::to_string(kind) + ",");
      // An event ends before the next one or before the end of the list, whichever is nearer. For
      // the last event the first search finds nothing and gives npos, the greatest number, so min
      // takes the other.
      const std::size_t end = std::min(board.find(",\n  {\"kind\"", begin), board.find("\n]}", begin));
      std::string event = board.substr(begin, end - begin);
      // The searched text is 10 characters long, which leads to the date, and a date like
      // 2024-03-04 has 10 as well. A start of another length would spoil the JSON.
      event.replace(event.find("\"start\": \"") + 10, 10, start);
      // The last "]}" closes the event's own tiers, so the new ones go in behind them, after a
      // comma.
      if (!more.empty()) event.insert(event.rfind("]}"), "," + more);
      events += (events.empty() ? "" : ",\n") + event;
    }
    Files::MakeFolder(server.board);
    Files::Write(server.board + "/activities.json", "{\"activities\": [" + events + "]}");
    // The player and the board have to be in place before the game starts and asks for them.
    server::Order(server, "player " + file);
    return Start();
  }
  static bool TapWhenFree(const drive::Place& place) {
    return drive::Until([&place] { return drive::Tap(place); });
  }
  // The button is looked up once, before the waiting, so it has to exist by now. Where cells may
  // be replaced meanwhile, look it up in each try, as BuyPack does.
  static bool TapWhenFree(const Ref<Node>& node, const char* button) { return TapWhenFree(node->FindDeep(button)); }
  // Through the harbour's icon, to the page.
  static bool Enter(const char* icon = "hub_events") {
    // The order counts: the icon must be there before anything is looked up below it. The last
    // wait ends only with Page(), as TapOurTab gives false even when it has tapped.
    const bool isOpen = drive::Until([icon] { return static_cast<bool>(Node::FindActive(icon)); }) &&
                        TapWhenFree(Node::FindActive(icon)->Below<ClickDad>()) &&
                        drive::Until([] { return Page() || TapOurTab(); });
    drive::Run(1);
    return isOpen;
  }
  // The harbour's icon for all events leads to each in turn, and there are others.
  static bool TapOurTab() {
    const auto hub = SingleView<ViewTiny_RewardMainUImanager>::Living();
    const Ref<RechargeTab> tab = hub ? hub->node()->Below<RechargeTab>() : nullptr;
    if (tab) drive::Tap(tab->node()->Below<ClickDad>());
    return false;
  }
  // Null until both the hub and the page in it are there, so it can be polled. Row, Button and
  // GrandPrize don't check for that and need an Enter that went well.
  static Ref<Node> Page() {
    const auto hub = SingleView<ViewTiny_RewardMainUImanager>::Living();
    const Ref<RechargePage> page = hub ? hub->node()->Below<RechargePage>() : nullptr;
    return page ? page->node() : nullptr;
  }
  // The place in the grid from the top, not the number of the tier: a tier that was taken can
  // stand at the end when the page is opened again.
  static Ref<Node> Row(int i) { return Page()->FindDeep("m_Grid")->Child(i); }
  static Ref<Node> Button(int row) { return Row(row)->FindDeep("m_btnReward"); }
  static std::string GrandPrize() { return Page()->FindDeep("_btnGetBigReward")->Get<ClickDad>()->Text()->text(); }
  // "Top up", "Take", "Taken" …, from top to bottom.
  static std::string Rows() {
    std::string all;
    for (int i = 0; i < 6; ++i) {
      // The label of a finished row goes before its button, and "-" means neither is there. A
      // space follows each of the six, the last too, so expected texts end with one.
      const bool isDone = Row(i)->FindDeep("m_lblIsReward")->active(), hasButton = Button(i)->active();
      all += isDone      ? Row(i)->FindDeep("m_lblIsReward")->Get<Label>()->text()
             : hasButton ? Button(i)->Get<ClickDad>()->Text()->text()
                         : "-";
      all += " ";
    }
    return all;
  }
  static int Jewels() { return zq_UserInfo::UserData()->m_nCash(); }
  static int Gold() { return zq_UserInfo::UserData()->m_nGold(); }
  // In the store, which has just been opened; and back to the page.
  static bool BuyPack(int place) {
    // Gives null while the store isn't there or has too few cells yet; places count from 0.
    const auto pack = [place] {
      const auto shop = SingleView<ViewTiny_RandomStore>::Living();
      const Ref<Node> packs = shop ? shop->node()->FindDeep("grid_JewelProduct") : nullptr;
      return packs && std::ssize(packs->children()) > place ? packs->Child(place)->FindDeep("btn_Buy") : nullptr;
    };
    // The store may fill its cells anew under the finger.
    const bool isAsked = drive::Until([&pack] {
      // Only a tap on the question's own button ends the wait. A tap on the pack gives false, so
      // the next try looks for the question again.
      const auto question = SingleView<ViewTiny_BuyJewel_MakeSure>::Living();
      if (question) return drive::Tap(question->node()->FindDeep("btn_Buy"));
      if (pack()) drive::Tap(pack());
      return false;
    });
    drive::Run(1);
    // Read before the payment is answered, or the new jewels would already be in it and the wait
    // below would never see a rise.
    const int before = Jewels();
    return isAsked && drive::Until([] { return paying::Answer(true); }) &&
           drive::Until([before] { return Jewels() > before; }) && Return();
  }
  // What has come up above the page goes.
  static bool Return() {
    // Looks first and goes back only if something still covers the page. One step too many would
    // close the hub itself. The second before each look gives the last step time to work.
    return drive::Until([] {
      drive::Run(1);
      const auto& popups = IView_Tiny::StackUI();
      const bool isThere = !popups.empty() && popups.back().As<EventHub>() && Page() && Page()->active();
      if (!isThere) drive::Back();
      return isThere;
    });
  }
  static bool CloseReward() {
    return drive::Until([] {
      // The reward can exist before it runs, and is tapped only once it does.
      const auto reward = SingleView<ViewTiny_MainQuestReward>::Living();
      return reward && reward->Running() && drive::Tap(reward->node()->FindDeep("m_Receive"));
    });
  }
};

TEST_F(RechargeHub, PaysForAllPurchasesTogether) {
  ASSERT_TRUE(Begin({31}));
  drive::Picture("recharge_harbour");
  ASSERT_TRUE(Enter("hub_topup"));
  drive::Picture("recharge_begin");
  const std::string store = LocalizationFishS::Get("_CurLbl_03"), take = LocalizationFishS::Get("Daily_Get"),
                    taken = LocalizationFishS::Get("Btn_Got"), over = LocalizationFishS::Get("_GameEntry_GameOver");
  EXPECT_EQ(store + " - - - - - ", Rows());

  ASSERT_TRUE(TapWhenFree(Button(0)));
  ASSERT_TRUE(BuyPack(1));
  drive::Picture("recharge_paid");
  // One pack reaches the first two tiers at once, and the button for the store moves on to the
  // third.
  EXPECT_EQ(take + " " + take + " " + store + " - - - ", Rows());
  const auto event = ActivityDataManager::Of<RechargeData>(CallBoardCSProtocal::AccReCharge);
  EXPECT_TRUE(event->Waits());

  // The answer is lost, and told again.
  int jewels = Jewels();
  // The server closes the connection once instead of answering this request. The reward must still
  // come, and only once: 3 jewels, not 6.
  server::Order(server, "once close ReqAccReChargeReward");
  ASSERT_TRUE(TapWhenFree(Button(0)));
  EXPECT_TRUE(drive::Until([&] { return Jewels() == jewels + 3; }));
  EXPECT_TRUE(drive::Until([] { return !View_Masks::IsLock(); }));
  EXPECT_EQ(taken + " " + take + " " + store + " - - - ", Rows());  // nothing moves under the finger
  // Two orders, one for the request and one for its repetition, so that neither gets an answer.
  // The 13 below are the 3 from before and 10 of this tier.
  for (int i = 0; i < 2; ++i) server::Order(server, "once silent ReqAccReChargeReward");
  ASSERT_TRUE(TapWhenFree(Button(1)));
  EXPECT_TRUE(drive::Until([&] { return Jewels() == jewels + 13; }));
  EXPECT_TRUE(drive::Until([] { return !Button(1)->active(); })) << "both answers are lost, and it is his";
  drive::Run(1);
  drive::Picture("recharge_taken");
  EXPECT_FALSE(event->Waits());

  // What he leaves there is gone from the page when the event ends, and its sign with it.
  ASSERT_TRUE(TapWhenFree(Button(2)));
  ASSERT_TRUE(BuyPack(2));
  // Kept from here on, so that the same sign is watched when the event ends.
  const auto sign = SingleView<ViewTiny_RewardMainUImanager>::Living()->node()->Below<RechargeTab>()->node()->FindDeep(
      "m_CanReceiveObj");
  EXPECT_TRUE(event->Waits());
  EXPECT_TRUE(sign->active());
  // The event began on March 4 and runs seven days, so it ends two seconds from here, at midnight.
  server::Order(server, "clock 2024-03-10 23:59:58");
  // What was taken still says so. The third tier was paid for but not taken, and is over like
  // those never reached.
  const std::string end = taken + " " + taken + " " + over + " " + over + " " + over + " " + over + " ";
  EXPECT_TRUE(drive::Until([&end] { return Rows() == end; })) << Rows();
  EXPECT_FALSE(event->Waits());
  EXPECT_TRUE(drive::Until([&sign] { return !sign->active(); }));
  drive::Picture("recharge_over");
  drive::Back();
  drive::Run(2);
  EXPECT_TRUE(ViewInner_CommTops::IsInMain());
}

// There prices and thresholds are in another currency.
TEST_F(RechargeHub, PaysInTheInternationalStore) {
  ::setenv("FISHING_PACKAGE", "google", 1);
  ASSERT_TRUE(Begin({31}));
  ASSERT_TRUE(Enter("hub_topup"));
  EXPECT_EQ(LocalizationFishS::Get("_CurLbl_05_Google", {"6.00"}),
            Row(0)->FindDeep("m_lblTitle")->Get<Label>()->text());
  ASSERT_TRUE(TapWhenFree(Button(0)));
  ASSERT_TRUE(BuyPack(0));
  drive::Picture("recharge_abroad");
  // Only the first row is compared; how far one pack reaches beyond it is left open here.
  EXPECT_TRUE(Rows().starts_with(LocalizationFishS::Get("Daily_Get") + " ")) << Rows();
}

TEST_F(RechargeHub, PaysInTheSpringFestivalToo) {
  ASSERT_TRUE(Begin({331}));
  ASSERT_TRUE(Enter());
  const Ref<Node> more = Page()->FindDeep("m_goGetBing");
  ASSERT_TRUE(TapWhenFree(Page(), "Btn_GetBingJing"));
  drive::Run(0.5F);
  drive::Picture("spring_more");
  EXPECT_TRUE(more->active());
  // This must close only what was opened above the page, as the page is used again right below.
  drive::Back();
  EXPECT_FALSE(more->active());

  ASSERT_TRUE(TapWhenFree(Button(0)));
  ASSERT_TRUE(BuyPack(0));
  drive::Picture("spring_paid");
  const int jewels = Jewels();
  // This event has a request of its own, with SP at the end; an order for the other name would not
  // touch it.
  server::Order(server, "once close ReqAccReChargeRewardSP");
  ASSERT_TRUE(TapWhenFree(Button(0)));
  EXPECT_TRUE(drive::Until([&] { return Jewels() == jewels + 3; }));
  // During the same visit the row keeps its place, and only the next Enter below finds it at the
  // end.
  EXPECT_EQ(LocalizationFishS::Get("Btn_Got"), Row(0)->FindDeep("m_lblIsReward")->Get<Label>()->text());
  drive::Back();
  drive::Run(2);
  ASSERT_TRUE(Enter());  // next time it stands below the others
  EXPECT_EQ(LocalizationFishS::Get("Btn_Got"), Row(5)->FindDeep("m_lblIsReward")->Get<Label>()->text());
}

// Its rows sell what they ask for, and one reward comes by itself. Tiers that can't be shown, and one without a pack,
// don't keep the others from it.
TEST_F(RechargeHub, PaysForSinglePurchases) {
  ASSERT_TRUE(
      Begin({32}, "2024-03-04",
            R"({"recharge": 9000, "R1": "Nothing_01", "N1": 1, "R2": "Coupons_1", "N2": 1}, {"recharge": 9001})"));
  ASSERT_TRUE(Enter("hub_purchase"));
  const auto count = [](int row) { return Row(row)->FindDeep("m_lblNum")->Get<Label>()->text(); };
  const auto done = [](int times) { return LocalizationFishS::Get("singlereChargeNum", {times, 3}); };
  // Six tiers of the board and the two added ones: those that can't be shown still have their
  // rows.
  ASSERT_EQ(8U, Page()->FindDeep("m_Grid")->children().size());
  EXPECT_EQ(done(0), count(0));

  const int jewels = Jewels(), gold = Gold();
  // The reward's request goes out after the payment without a tap. Its first answer is lost, and
  // the gold must come all the same.
  server::Order(server, "once silent ReqSigReward");
  ASSERT_TRUE(TapWhenFree(Row(1), "m_btnReCharge"));
  ASSERT_TRUE(drive::Until([] { return paying::Answer(true); }));
  ASSERT_TRUE(drive::Until([&] { return Gold() == gold + 1500; }));
  drive::Run(1);
  drive::Picture("single_reward");
  ASSERT_TRUE(CloseReward());
  EXPECT_GT(Jewels(), jewels + 300);
  EXPECT_TRUE(drive::Until([&] { return count(1) == done(1); })) << count(1);
  EXPECT_TRUE(drive::Until([] { return !View_Masks::IsLock(); }));
  ASSERT_TRUE(Return());
  drive::Picture("single_paid");
  EXPECT_FALSE(ActivityDataManager::Of<RechargeData>(CallBoardCSProtocal::SigReCharge)->Waits());
  // Looked at once more after the way back, when an answer that was told twice would have shown as
  // 3000 more.
  EXPECT_EQ(gold + 1500, Gold());

  // What can't come waits in its row.
  server::Order(server, "state -10 ReqSigReward");
  ASSERT_TRUE(TapWhenFree(Row(1), "m_btnReCharge"));
  ASSERT_TRUE(drive::Until([] { return paying::Answer(true); }));
  ASSERT_TRUE(drive::Until([] { return Button(1)->active(); }));
  server::Order(server, "normal");
  ASSERT_TRUE(Return());
  drive::Picture("single_waits");
  ASSERT_TRUE(TapWhenFree(Button(1)));
  // Twice 1500, one for each purchase; the refused try has added nothing.
  EXPECT_TRUE(drive::Until([&] { return Gold() == gold + 3000; }));
}

TEST_F(RechargeHub, PaysForSevenDays) {
  ASSERT_TRUE(Begin({33}, "2024-03-07"));
  ASSERT_TRUE(Enter());
  const auto points = [] {
    int lit = 0;
    // The comparison counts as 1 or 0, so this adds up the lit points.
    for (const Ref<Sprite>& point : Page()->FindDeep("track")->AllBelow<Sprite>()) lit += point->sprite == "Icon_light";
    return lit;
  };
  const auto shows = [](const char* button) { return Page()->FindDeep("_item")->FindDeep(button)->active(); };
  EXPECT_EQ("Grand prize", GrandPrize());
  // Before the end it only tells what is in it.
  ASSERT_TRUE(TapWhenFree(Page(), "_btnGetBigReward"));
  drive::Run(1);
  drive::Picture("days_prize");
  const auto prize = [] { return SingleView<ViewTiny_ProbabilityReward>::Living(); };
  // Before all seven days are paid the window has only a button to close it; btn_GetReward is
  // tapped at the end.
  ASSERT_TRUE(prize() && TapWhenFree(prize()->node(), "btn_Know"));
  for (int day = 0; day < 7; ++day) {
    SCOPED_TRACE(day);
    ASSERT_TRUE(drive::Until([&] { return shows("m_btnReCharge"); }));
    // A day's point is lit only once its reward is taken, so on the first day, 0, none is lit.
    EXPECT_EQ(day, points());
    ASSERT_TRUE(TapWhenFree(Page()->FindDeep("_item"), "m_btnReCharge"));
    ASSERT_TRUE(BuyPack(0));
    ASSERT_TRUE(drive::Until([&] { return shows("m_btnReward"); }));
    const bool isLate = day == 3;  // the answer comes on the next day, and shows nothing of that
    if (isLate) server::Order(server, "once silent ReqContinueReChargeReward");
    ASSERT_TRUE(TapWhenFree(Page()->FindDeep("_item"), "m_btnReward"));
    // The event starts on March 7, so day 0 is followed by "08". Only the 8th and the 9th need the
    // zero in front; day 2 leads to "10".
    const std::string tomorrow = "clock 2024-03-" + std::string(day < 2 ? "0" : "") + std::to_string(day + 8);
    // The clock moves on after the tap, while the first answer is lost, so the reward of March 10
    // comes on March 11.
    if (isLate) server::Order(server, tomorrow + " 00:00:10");
    ASSERT_TRUE(CloseReward());
    // The page already shows the next day, which has to be paid first, so there is no "taken" to
    // wait for. The clock has been moved as well.
    if (isLate) continue;
    EXPECT_TRUE(drive::Until([&] { return shows("_btnHaveGet"); }));
    // After the seventh day the clock stays, as the grand prize is taken on that same day.
    if (day < 6) server::Order(server, tomorrow + " 10:00:00");
  }
  EXPECT_EQ(7, points());
  EXPECT_EQ("Grand prize", GrandPrize());
  drive::Picture("days_all");
  // The grand prize uses the same request as the single days, so this order may come only after
  // the last of them, or it would hit that one.
  server::Order(server, "once close ReqContinueReChargeReward");
  ASSERT_TRUE(TapWhenFree(Page(), "_btnGetBigReward"));
  ASSERT_TRUE(drive::Until([&] { return prize() && drive::Tap(prize()->node()->FindDeep("btn_GetReward")); }));
  ASSERT_TRUE(CloseReward());
  // Exactly 10 pieces: the repeated request has not paid twice.
  EXPECT_TRUE(drive::Until([] { return zq_UserInfo::Instance().GetDebrisNum("Rod_0012_01") == 10; }));
}

TEST_F(RechargeHub, TellsWhenTheGrandPrizeIsMissed) {
  // One day has gone by without a purchase, so seven paid days can't be reached any more.
  ASSERT_TRUE(Begin({33}, "2024-03-06"));  // yesterday
  ASSERT_TRUE(Enter());
  EXPECT_TRUE(drive::Until([] { return GrandPrize() == "Missed"; }));
  drive::Picture("days_missed");
}

TEST_F(RechargeHub, PaysForSpentJewels) {
  ASSERT_TRUE(Begin({30, 29}));
  // The icon shows that the harbour is ready; the page is then opened directly, without a tap on
  // it.
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(Node::FindActive("hub_events")); }));
  EventHub::Open(WelfareRewardUIType::CUMULATIVE_USER_JEWEL, "");
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(Page()); }));
  const auto progress = [](int row) { return Row(row)->FindDeep("m_lblProgress")->Get<Label>()->text(); };
  EXPECT_EQ("0/50", progress(0));

  ZqUtil::Zarn_GoldMark();
  ASSERT_TRUE(drive::Until([] {
    const auto shop = SingleView<ViewTiny_RandomStore>::Living();
    const Ref<Node> packs = shop ? shop->node()->FindDeep("grid_GoldProduct") : nullptr;
    return packs && !packs->children().empty() && drive::Tap(packs->Child(0)->FindDeep("btn_Buy"));
  }));
  // The question is open and nothing is paid yet, so this is still the full number.
  const int before = Jewels();
  ASSERT_TRUE(drive::Until([] {
    const auto question = SingleView<ViewTiny_BuyLimit_MakeSure>::Living();
    return question && drive::Tap(question->node()->FindDeep("btn_Buy"));
  }));
  ASSERT_TRUE(drive::Until([before] { return Jewels() < before; }));
  const int spent = before - Jewels();
  ASSERT_TRUE(Return());
  // What was spent is measured, not written down, so a new price in the store doesn't break this.
  // 100 spent jewels would read "100/200" in the second row.
  EXPECT_TRUE(drive::Until([&] { return progress(1) == std::to_string(spent) + "/200"; })) << progress(1);
  drive::Picture("spent_some");

  const int gold = Gold();
  server::Order(server, "once silent ReqJewelExpendReward");
  ASSERT_TRUE(TapWhenFree(Button(0)));
  EXPECT_TRUE(drive::Until([&] { return Gold() == gold + 500; }));
  // The taken row has gone to the end, so place 0 now belongs to a tier that isn't reached.
  EXPECT_TRUE(drive::Until([] { return !Button(0)->active(); })) << "what is taken stands below";
}

// Nothing leads to these yet.
TEST_F(RechargeHub, StandsInPopupsToo) {
  ASSERT_TRUE(Begin({31, 32, 33, 30}));
  for (const char* name : {"ViewTiny_AccRecharges", "ViewTiny_AllRecharge", "ViewTiny_SigRec", "ViewTiny_JewelExpend",
                           "ViewTiny_ContinueRec"}) {
    SCOPED_TRACE(name);
    const Ref<RechargePopup> popup = UI_ViewPool::GiveTinyUI(name).As<RechargePopup>();
    // This one is opened by ShowTime, the others by Show.
    if (const auto spent = popup.As<ViewTiny_JewelExpend>()) {
      spent->ShowTime();
    } else {
      popup->Show();
    }
    // A popup may run before its rows are made, so both are waited for.
    ASSERT_TRUE(drive::Until([&] { return popup && popup->Running() && popup->node()->Below<RechargeRow>(); }));
    drive::Run(1);
    drive::Picture(name);
    // For this one the event ends at about the time it is closed, and it has to go all the same.
    if (std::string_view(name) == "ViewTiny_ContinueRec") server::Order(server, "clock 2024-03-10 23:59:58");
    ASSERT_TRUE(TapWhenFree(popup->node(), "m_btnClose"));
    // The reference turns empty once the popup is destroyed, so this waits for its end and not
    // only for its hiding.
    EXPECT_TRUE(drive::Until([&] { return !popup; }));
  }
}

// Adds nothing; it only gives the test below a name of its own.
class FullGiftPanel : public UiScene {};

TEST_F(FullGiftPanel, GivesWhatThePlayerHasReached) {
  LoadPlayer();
  zq_UserInfo& player = zq_UserInfo::Instance();
  player.FullGift =
      FromJson<FullGift>(R"({"content": "Gifts", "startTime": "1.3.", "endTime": "8.3.", "listGiftReward": [
      {"index": 0, "money": 60, "listPropReward": [{"m_strItemId": "Ie_gold_01", "m_iCount": 10}]},
      {"index": 1, "money": 128, "listPropReward": [{"m_strItemId": "Ie_gold_01", "m_iCount": 20}]},
      {"index": 2, "money": 328}, {"index": 3, "money": 648}]})");
  // 200 reaches the gifts for 60 and 128, but not those for 328 and 648. In the states below 0 is
  // not reached, 1 waits and 2 is taken.
  player.RechargeAmount(200);
  const Ref<Node> panel = Resources::Make("View/Collaborative/FullGiftAct", Popups());
  drive::Run(1);
  drive::Picture("full_gift");
  EXPECT_THAT(player.GiftBtnState(), ::testing::ElementsAre(1, 1, 0, 0));
  const int gold = zq_UserInfo::UserData()->m_nGold();
  std::vector<Ref<ClickDad>> lit;
  for (const Ref<ClickDad>& button : panel->AllBelow<ClickDad>()) {
    if (button->GetSprite()->sprite == "icon/gift_open") lit.push_back(button);
  }
  ASSERT_EQ(2U, lit.size());
  EXPECT_TRUE(drive::Tap(lit[1]));
  // The button takes no second tap, so the gold below grows by 20 once.
  EXPECT_FALSE(drive::Tap(lit[1]));
  EXPECT_EQ(gold + 20, zq_UserInfo::UserData()->m_nGold());
  EXPECT_THAT(player.GiftBtnState(), ::testing::ElementsAre(1, 2, 0, 0));
}

}  // namespace
}  // namespace game
