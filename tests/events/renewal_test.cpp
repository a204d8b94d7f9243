// Windows of events and offers that are open when a new day begins, or when the server tells the player's save again,
// since an answer was lost.
#include "core/ToolTime.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "events/EventSave.h"
#include "events/RunEvent.h"
#include "events/competitive/challenge/ViewTiny_ListChallenge.h"
#include "events/competitive/hero/HeroFacts.h"
#include "events/competitive/hero/ViewTiny_ActHeroExtendItem.h"
#include "events/competitive/worldboss/ViewTiny_WorldBossStore.h"
#include "events/festival/spring/ViewTiny_ChineseKnotAct.h"
#include "events/festival/spring/ViewTiny_RedpackAct.h"
#include "events/framework/EventHub.h"
#include "hub/topbar/screens.h"
#include "payment/GiftSave.h"
#include "payment/bundle/ViewTiny_Cheap01.h"
#include "payment/firstpay/FirstPayPackData.h"
#include "payment/firstpay/ViewTiny_FirstPay.h"
#include "payment/house/ViewTiny_GiftFour01.h"
#include "payment/mall/ViewTiny_PayMall.h"
#include "quests/activity/ViewTiny_Liveness.h"
#include "ui/language.h"

namespace game {
namespace {

// Opens a window, changes the save behind it, hands the save to the game again and checks that the
// open window shows the new value without being opened anew. A case names the label to read, the
// text expected afterwards, how to open the window and what to change. One parameterised test runs
// the whole list at the bottom, and a separate test does the same for a new day's tries through
// OpenScreen::Renew.
struct Case {
  const char* part;  // a label
  std::string now;
  // Plain function pointers: the lambdas in the list may not capture, and the templates below turn
  // a window or a tab into such a function.
  void (*open)();
  void (*change)(SaveData& save);
};
// The test library finds this by its name and prints the label's name for a case, not its raw
// bytes.
void PrintTo(const Case& one, std::ostream* out) { *out << one.part; }

template <class Window>
void Open() {
  SingleView<Window>::Instance()->Open();
}
template <WelfareRewardUIType tab>
void OpenTab() {
  EventHub::Open(tab, "");
}
void Coins(SaveData& save) {
  // The windows with coins read different codes, so the same amount goes under six of them and one
  // function serves several cases.
  for (const int code : {130, 131, 133, 135, 138, 139})
    save.CoinActivity.Coins[zq_GameData::ReturnCurrCoinsID(code, 1)] = 7;
}
void FirstGift(SaveData& save) { (*save.FreeGiftInfo)["first_pay"] = Ptr<FreeGift>::New(1); }
void LevelGift(SaveData& save) { (*save.FreeGiftInfo)["lv_5"] = Ptr<FreeGift>::New(1); }
void Knots(SaveData& save) { save.SpeEvData->SpItmCnt01 = 7; }
// The entry must be in the save already, as at doesn't add one; the gifts above are put in by
// assignment.
void Bundle(SaveData& save) { save.GiftInfo->at("chaoji_01")->Buy = 1; }

struct AfterALostAnswer : PlayedWindows, ::testing::WithParamInterface<Case> {};

TEST_P(AfterALostAnswer, TheWindowShowsWhatHeHas) {
  Speak(Language::Lan_English);
  Play([](SaveData& save) {
    save.Base.Level = 20;
    save.Base.Exp = 17000;
  });
  // Both events are started on the server's side before the game asks for its activities below;
  // their tabs are among the cases.
  for (const auto kind : {CallBoardCSProtocal::CollectNewYear, CallBoardCSProtocal::MermaidWheel}) {
    RunEvent(peer(), kind)->title = "3,27";
  }
  ActivityDataManager::GetActivityData();
  GetParam().open();
  drive::Run(1);
  drive::Picture(GetParam().part);
  // Looks the label up anew at each call, as a window may rebuild its parts. A part that isn't
  // active reads as empty text.
  const auto text = [] {
    const Ref<Node> label = Node::FindActive(GetParam().part);
    return label ? label->Below<Label>(Node::Inactive)->text() : "";
  };
  // The expected text must not be there yet, or the check at the end would pass without any
  // renewal.
  EXPECT_NE(GetParam().now, text());
  GetParam().change(save());
  // From here on nothing opens the window again; a second of running is what it gets to show the
  // change.
  zq_UserInfo::Instance().TakeAgain(save());
  drive::Run(1);
  EXPECT_EQ(GetParam().now, text());
}

TEST_F(PlayedWindows, TheListOfChallengesMarksTheNewDaysTries) {
  Play([](SaveData& save) {
    save.Base.Level = 21;
    save.Base.Exp = 18100;
  });
  // A reference into the player's own data, so setting it changes what the window reads, with no
  // message from the server.
  int& tries = zq_UserInfo::UserData()->m_nChaTime;
  tries = 1;
  Open<ViewTiny_ListChallenge>();
  drive::Run(1);
  const Ref<Node> mark = Node::FindActive("BtnTrialFishing")->FindDeep("news");
  EXPECT_FALSE(mark->active());
  tries = 0;
  // No frame runs between this and the check, so the mark has to be set within the call. One try
  // used hides it, none used shows it.
  OpenScreen::Renew();
  EXPECT_TRUE(mark->active());
}

// The expected texts follow the windows: the same 7 coins read "7" in one and "x7" in another.
INSTANTIATE_TEST_SUITE_P(
    , AfterALostAnswer,
    ::testing::Values(Case{"WBCurrency", "7", &Open<ViewTiny_WorldBossStore>, &Coins},
                      Case{"m_KnotCount", "x7", &Open<ViewTiny_RedpackAct>, &Knots},
                      Case{"m_lbl_chineseKnotCount", "x7", &Open<ViewTiny_ChineseKnotAct>, &Knots},
                      Case{"m_lblTokens", "x7",
                           [] {
                             // The window takes its rows from outside, so those for the server's
                             // weekday are looked up when the case runs, not when the list is
                             // built.
                             const auto today = HeroFacts::Rows(ToolTime::SerTimeNewest.dayOfWeek(), false);
                             SingleView<ViewTiny_ActHeroExtendItem>::Instance()->Open(today);
                           },
                           [](SaveData& save) { save.AHTime->AHExtItem = 7; }},
                      Case{"m_btnBuy", "Taken", &Open<ViewTiny_FirstPay>, &FirstGift},
                      Case{"m_btnBuy", "Taken", &Open<ViewTiny_Cheap01>, &Bundle},
                      Case{"m_lblGoldNum", "7", &Open<ViewTiny_PayMall>, [](SaveData& save) { save.Base.Gold = 7; }},
                      Case{"m_lblNow", "60", [] { SingleView<ViewTiny_Liveness>::Instance()->Show(); },
                           [](SaveData& save) { save.Live->LiveNum = 60; }},
                      Case{"m_ReceiveGift", "Taken", &OpenTab<WelfareRewardUIType::FREE_GIFT>, &LevelGift},
                      Case{"m_lblTitle03", "",
                           [] {
                             // Empty text is expected here: once the pack is bought, its title
                             // must be gone or blank.
                             const auto pack = zq_GameData::m_dicGiftData1.at("gift_lake_1");
                             SingleView<ViewTiny_GiftFour01>::Instance()->Init(pack);
                           },
                           [](SaveData& save) { save.GiftInfo->at("gift_lake_1")->Buy = 1; }},
                      Case{"m_lblBingJingNum", "x7", &OpenTab<WelfareRewardUIType::COLLECT_NEWYEAR>, &Coins},
                      Case{"m_lblBingJingNum", "7", &OpenTab<WelfareRewardUIType::FORTUNE_WHEEL_MERMAIL>, &Coins}));

}  // namespace
}  // namespace game
