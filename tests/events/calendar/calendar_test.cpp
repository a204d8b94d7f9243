// The calendar of the first thirty days, between the game's rules and the server's own answers.
#include "core/timers/NewDate.h"
#include "data/tables/EventTables.h"
#include "events/calendar/FreeGift1.h"
#include "events/calendar/SignLandManager.h"
#include "events/calendar/SignSave.h"
#include "events/calendar/ViewItem_FreeGiftItem.h"
#include "events/calendar/ViewTiny_SignLandMainUI.h"
#include "events/calendar/ViewTiny_SignSure.h"
#include "events/framework/activities.h"
#include "items/StoreItem.h"
#include "net/session/Ask.h"
#include "net/transport/records/EventRecords.h"
#include "server/played.h"
#include "shop/ViewTiny_RandomStore.h"
#include "ui/language.h"

namespace game {
namespace {

// Logs in and builds the calendar for each test, then acts as the player: GoTo() sets the day and
// Tap() signs it. Days are counted from 1 and fall on 6 March 2024 plus their number, so day 1 is
// 7 March and day 30 is 5 April.
struct Calendar : PlayedWindows {
  Calendar() {
    Speak(Language::Lan_English);
    Begin();
    drive::Run(0.1F);
  }
  // The calendar is built from the player's data, so the login goes first. Called again within a
  // test, it stands for a restart.
  void Begin() {
    LogIn();
    SignLandManager::CreateSignInfo();
  }
  // Null when no calendar is open, as after day 37. Tap() uses the result as it is, so it may be
  // called only while one is open.
  static Ptr<SignLandDays> Day(int number) {
    const Ptr<SignLandBase> calendar = SignLandManager::OpenSigns.value(ZqUtil::GetSignID(30));
    return calendar ? calendar->days.at(static_cast<std::size_t>(number) - 1).As<SignLandDays>() : nullptr;
  }
  static void Tap(int day) {
    Day(day)->BtnSign({});
    drive::Run(0.5F);
  }
  static void GoTo(int day) {
    ToolTime::SerTimeNewest = DateTime(2024, 3, 6, 12).AddDays(day);
    drive::Run(0.1F);
  }
  // Compares the server's save with the game's own count before it answers, so each use also shows
  // that the two agree. While an answer is missing they may differ, and the tests read the save
  // directly.
  int Jewels() const {
    EXPECT_EQ(save().Base.Jewel, zq_UserInfo::UserData()->m_nCash());
    return save().Base.Jewel;
  }
};

// While the game runs on, one day after the other.
TEST_F(Calendar, PaysForEachDay) {
  constexpr int missed = 12, days = 30, last = 37;
  static std::vector<bool> told;  // its listener outlives the test
  AllowAddSign::SignEvent += [](bool canSign) { told.push_back(canSign); };
  for (int day = 1; day <= days; ++day) {
    GoTo(day);
    ASSERT_TRUE(AllowAddSign::CanSign()) << day;
    // The last cell stays NotSign for 29 days and turns to Sign on its own day.
    EXPECT_EQ(day == days ? SignLandState::Sign : SignLandState::NotSign, Day(days)->State());
    if (day == missed) continue;
    const SignRewardsData& reward = *Day(day)->dayReward;
    const Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(reward.Item);
    const int before = reward.Item == "Ie_jewel_01" ? Jewels() : owned ? owned->Count : 0;
    Tap(day);
    ASSERT_FALSE(AllowAddSign::CanSign()) << day;
    EXPECT_FALSE(told.back());
    EXPECT_EQ(SignLandState::Signed, Day(day)->State());
    if (reward.Item == "Ie_jewel_01") EXPECT_EQ(before + reward.Num, Jewels());
    if (reward.Item.starts_with("Bait")) {
      EXPECT_EQ(before + reward.Num, zq_UserInfo::Instance().GetProp(reward.Item)->Count);
    }
    EXPECT_EQ(save().Base.Gold, zq_UserInfo::UserData()->m_nGold());
    EXPECT_EQ(save().Base.Energy, zq_UserInfo::UserData()->m_nEnergy());
    const int jewels = Jewels();
    Tap(day);  // once
    EXPECT_EQ(jewels, Jewels());
  }
  GoTo(days + 1);
  EXPECT_FALSE(AllowAddSign::CanSign()) << "no cell is today's";
  // Day 37, a week after the last cell, is the last on which the calendar is there; the missed day
  // 12 is still UnSigned then and day 30 still Signed. From day 38 on GetSignID() gives 0, while
  // the game runs as well as after a new login.
  GoTo(last);
  Begin();  // a restart changes nothing
  EXPECT_EQ(SignLandState::UnSigned, Day(missed)->State());
  EXPECT_EQ(SignLandState::Signed, Day(days)->State());
  GoTo(last + 1);
  EXPECT_EQ(0, ZqUtil::GetSignID(days));
  Begin();
  EXPECT_EQ(0, ZqUtil::GetSignID(days));
}

TEST_F(Calendar, LetsMissedDaysBeMadeUpForJewels) {
  GoTo(3);
  const int cost = Day(1)->dayReward->Cost;
  // Both sides get the same sum, or Jewels() would fail and the server would judge by another
  // number than the game.
  const auto own = [this](int jewels) {
    save().Base.Jewel = jewels;
    zq_UserInfo::UserData()->m_nCash(jewels);
  };
  own(cost - 1);
  Tap(1);
  EXPECT_FALSE(IsOpen<ViewTiny_SignSure>());
  drive::Run(3);
  ASSERT_TRUE(IsOpen<ViewTiny_RandomStore>()) << "where there are more";
  SingleView<ViewTiny_RandomStore>::Living()->IView_Tiny::Close();
  drive::Run(1);

  own(cost);
  Tap(1);
  EXPECT_EQ(std::to_string(cost), Text<ViewTiny_SignSure>("m_lblCost"));
  Press<ViewTiny_SignSure>("m_BtnSignSure");
  EXPECT_FALSE(IsOpen<ViewTiny_SignSure>());
  EXPECT_EQ(0, Jewels());
  EXPECT_EQ(SignLandState::Signed, Day(1)->State());
  EXPECT_TRUE(AllowAddSign::CanSign()) << "that was another day";

  own(cost);
  Tap(2);
  // Just the server's save is emptied. The game still believes that he can pay and sends the
  // request, so it is the server's refusal that keeps day 2 UnSigned.
  save().Base.Jewel = 0;  // spent elsewhere meanwhile
  Press<ViewTiny_SignSure>("m_BtnSignSure");
  EXPECT_EQ(SignLandState::UnSigned, Day(2)->State());
}

TEST_F(Calendar, RefusesWhatTheGameNeverAsks) {
  GoTo(3);
  const int jewels = Jewels();
  struct Wrong {
    int calendar, day, type;
  };
  // Today is day 3; type 1 signs today and -1 makes up for a missed day. So the wrong ones are
  // days outside the calendar, a past or coming day signed as today's, a calendar that isn't his,
  // today or a coming day made up for, and a type that is neither.
  for (const Wrong& one :
       {Wrong{1, 0, 1}, {1, 2, 1}, {1, 4, 1}, {1, 99, 1}, {2, 3, 1}, {1, 3, -1}, {1, 4, -1}, {1, 0, -1}, {1, 3, 0}}) {
    // Starts at a value that is no refusal, so that a missing answer isn't taken for the 0
    // expected below.
    int state = 99;
    Ask<proto::ReqThrityDaySign, ResSignLand>({{"SignId", std::to_string(one.calendar)},
                                               {"Day", std::to_string(one.day)},
                                               {"Type", std::to_string(one.type)}},
                                              [&state](const ResSignLand& reply) { state = reply.State; });
    drive::Run(0.2F);
    EXPECT_EQ(0, state) << one.day << " " << one.type;
  }
  EXPECT_EQ(jewels, Jewels());
}

// Days without a record or a reward aren't there; the others work.
TEST_F(Calendar, BearsGapsInWhatItIsTold) {
  auto& days = zq_UserInfo::DicSQLSignData.at(1)->SignDayDatas;
  // Day 1 is whole, day 2 has no record and day 99 no reward, so one cell is left.
  days = {{1, Ptr<SignDayData>::New(1)}, {2, nullptr}, {99, Ptr<SignDayData>::New(99)}};
  SignLandManager::CreateSignInfo();
  EXPECT_EQ(1U, SignLandManager::OpenSigns.at(1)->days.size());
  EXPECT_TRUE(AllowAddSign::CanSign());
  zq_UserInfo::DicSQLSignData.clear();
  SignLandManager::CreateSignInfo();
  EXPECT_FALSE(AllowAddSign::CanSign());
}

TEST_F(Calendar, OpensAsAPopupToo) {
  SingleView<ViewTiny_SignLandMainUI>::Instance()->Show();
  drive::Run(1);
  drive::Picture("sign_popup");
  const Ref<Node> cells = SingleView<ViewTiny_SignLandMainUI>::Living()->node()->FindDeep("m_Grid");
  EXPECT_EQ(30U, cells->childCount());
  Click(cells->Child(0)->FindDeep("m_BtnSign")->Get<ClickDad>());
  drive::Run(1);
  EXPECT_TRUE(cells->Child(0)->FindDeep("m_LeadObj")->active());
  EXPECT_FALSE(cells->Child(0)->FindDeep("m_EffectObj")->active());
}

// The answer comes when another day has begun, and the calendar with it.
TEST_F(Calendar, ALateAnswerStillMarksItsDay) {
  GoTo(3);
  SingleView<ViewTiny_SignLandMainUI>::Instance()->Show();
  drive::Run(1);
  const Ref<Node> cells = SingleView<ViewTiny_SignLandMainUI>::Living()->node()->FindDeep("m_Grid");
  // The tap's frame goes by while the line loses everything. Then the line is good again and the
  // clock moves on, so the answer comes on day 4. It has to mark the third cell, not today's, and
  // leave day 4 to be signed.
  peer().losesOneIn = 1;
  Click(cells->Child(2)->FindDeep("m_BtnSign")->Get<ClickDad>());
  drive::Frames();
  peer().losesOneIn = 0;
  GoTo(4);
  drive::Run(20);
  EXPECT_TRUE(cells->Child(2)->FindDeep("m_LeadObj")->active());
  EXPECT_FALSE(cells->Child(2)->FindDeep("m_SupplementObj")->active());
  EXPECT_TRUE(cells->Child(3)->FindDeep("m_EffectObj")->active());
  EXPECT_TRUE(AllowAddSign::CanSign());
}

// No answer comes at all, and no restart is needed to see what has come of it.
TEST_F(Calendar, ADayThatWasSignedOnALostLineShowsIt) {
  GoTo(3);
  const int jewels = Jewels();
  for (const int day : {1, 3}) {  // for jewels, and today's
    peer().losesOneIn = 1;
    peer().losesRepeated = true;
    Random::Draws({0, 0.9, 0, 0.9});  // for good
    // The server takes the request, but the game hears nothing of it. Signing again must find the
    // day Signed without a second payment, which is why the jewels are read in between, from the
    // save.
    Day(day)->Sign(day == 3 ? 1 : -1);
    drive::Run(40);
    peer().losesOneIn = 0;
    EXPECT_NE(SignLandState::Signed, Day(day)->State());
    const int left = save().Base.Jewel;
    Day(day)->Sign(day == 3 ? 1 : -1);
    drive::Run(0.5F);
    EXPECT_EQ(SignLandState::Signed, Day(day)->State());
    EXPECT_EQ(left, save().Base.Jewel);
  }
  EXPECT_NE(jewels, save().Base.Jewel);
  EXPECT_FALSE(AllowAddSign::CanSign());
}

// What a present holds, as a cell with its use.
TEST_F(Calendar, APresentsItemsTellWhatTheyAreGoodFor) {
  const auto cell = Resources::Make("View/Collaborative/FreeGiftItem", Popups())->Get<ViewItem_FreeGiftItem>();
  struct Case {
    const char *id, *count, *told;
  };
  for (const Case& one : {Case{"Rod_0002_01", "x1", "m_lblDamageCount"},
                          {"D_Sr_0002_01", "x7", "m_lblDamageCount"},
                          {"Bait_0003_01", "x7", "m_lblDesc"},
                          {"Line_0002_01", "x7", "m_lblDesc"}}) {
    // Seven are asked for each time, but a rod is a single thing and shows x1.
    cell->Show(FreeGift1::CreateStoreBaseItem(one.id, 7), true);
    EXPECT_EQ(one.count, TextOf(cell->node(), "m_lblItemNum")) << one.id;
    EXPECT_NE("", TextOf(cell->node(), one.told)) << one.id;
  }
  EXPECT_FALSE(FreeGift1::CreateStoreBaseItem("Ie_gold_01", 7));
  cell->xiaoshi();
  drive::Run(2);
  EXPECT_EQ(0, cell->node()->FindDeep("bg")->Get<Widget>()->alpha());
}

}  // namespace
}  // namespace game
