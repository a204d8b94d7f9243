// The events that pay for purchases and spent jewels, with the tiers of the board.

#include "engine/json.h"
#include "net/transport/records/EventRecords.h"
#include "quests/QuestType.h"
#include "server/Deeds.h"
#include "server/Later.h"
#include "server/answered.h"
#include "server/features/social/mails.h"

namespace game::server {
namespace {

using ::testing::ElementsAre;
using namespace requests;

// Takes the events from the server's own board and moves the clock to the week of the one to be
// tested: the first runs now, the others one, two and three weeks later. Pay and Spend report what
// a purchase or an expense would, the info requests show the state of each tier, and the reward
// requests take it. What was earned and not taken must come by letter once the event is over.
// Letters does what is due before it looks, so calling it can itself bring letters.
class Recharges : public Answered {
 protected:
  Recharges() : Answered({2026, 12, 21, 15}) {  // the Monday of the week for all purchases together
    realm.activities.Read(SOURCE_DIR "/server/board");
    player.Data.Base.Level = 15;
  }
  // Purchases are counted in hundredths: 6 becomes 600.
  void Pay(int yuan) { Request(realm, player, now).Count(QuestType::paymoney, "Jewel_01_Android", 0, yuan * 100); }
  static std::vector<int> States(const ResActRechargeInfo& info) {
    std::vector<int> states;
    for (const SqlDataActivity& tier : info.Datas) states.push_back(tier.Status);
    return states;
  }
  // What lies in the letters that have come.
  std::vector<std::string> Letters() {
    Request request(realm, player, now);
    AtTime::Run(request);
    std::vector<std::string> all;
    for (const zq_MailData& letter : LettersOf(request)) {
      // One text for each letter, its items joined by commas. The reference holds until the next
      // letter is added.
      std::string& text = all.emplace_back();
      for (const MailSlot& slot : MailSlots) {
        if (slot.IsEmpty(letter)) continue;
        text += (text.empty() ? "" : ", ") + letter.*slot.id + " " + std::to_string(letter.*slot.count);
      }
    }
    return all;
  }
  std::vector<int> Days() {
    std::vector<int> states;
    for (const auto& day : Ask<ResContinueReCharge>(ReqContinueReChargeInfo).States) states.push_back(day.at(0));
    return states;
  }
};

TEST_F(Recharges, PayForAllPurchasesTogether) {
  const auto state = [this] { return Ask<ResActRechargeInfo>(ReqAccReChargeInfo); };
  // Here 4 is a tier not reached, 1 one that can be taken, and 2 one that was taken.
  EXPECT_THAT(States(state()), ElementsAre(4, 4, 4, 4, 4, 4));
  Pay(6);
  // The last day of the week. The two purchases add up to 31, which is 3100 and so passes the
  // second tier at 3000.
  now = now.AddDays(6);
  Pay(25);
  EXPECT_EQ(3100, state().CurRechangeCnt);
  EXPECT_THAT(States(state()), ElementsAre(1, 1, 4, 4, 4, 4));
  const SqlDataActivity second = state().Datas[1];
  EXPECT_EQ(3000, second.Actlevel);
  const auto take = [&](int tier) { return Ask<ResActGetReward>(ReqAccReChargeReward, {{"ActID", tier}}); };
  const auto taken = take(second.Actid);
  EXPECT_THAT(States(*taken.ResInfo), ElementsAre(1, 2, 4, 4, 4, 4));
  EXPECT_EQ(3U, taken.GiveEquips.size());
  // TotalEquips tells what he has now, not what he was given.
  EXPECT_EQ(player.Data.Base.Jewel, taken.TotalEquips[0]->Count);
  // Taken already, not reached yet, and two numbers that aren't tiers of this event.
  for (const int tier : {second.Actid, second.Actid + 1, 103201, 0}) EXPECT_EQ(0, take(tier).State) << tier;
  now = now.AddDays(1);
  EXPECT_EQ(0, take(second.Actid - 1).State);  // the week is over
  // Only the first tier, since the second was taken.
  EXPECT_THAT(Letters(), ElementsAre("Ie_jewel_01 3, Ie_gold_01 300"));
  // Four weeks after the first run the event is on again, and the old purchases no longer count.
  now = now.AddDays(21);
  EXPECT_THAT(States(state()), ElementsAre(4, 4, 4, 4, 4, 4));
  player.Data.Base.Level = 14;
  EXPECT_TRUE(state().Datas.empty());
}

// Its page says that purchases are rewarded.
TEST_F(Recharges, PayForPurchasesInTheJewelWeek) {
  const auto page = realm.activities.Next(CallBoardCSProtocal::ChargeDouble, now);
  ASSERT_TRUE(page);
  // The two events must be on together: the second has to run when the first one's page begins.
  EXPECT_TRUE(realm.activities.Running(CallBoardCSProtocal::AccReCharge, page->start));
}

TEST_F(Recharges, PayForSinglePurchasesThreeTimes) {
  now = now.AddDays(7);
  const auto state = [this] { return Ask<ResActRechargeInfo>(ReqSigRechargeInfo); };
  Pay(30);
  Pay(45);
  Pay(5);
  // A purchase counts for one tier only, the highest it reaches: 30 and 45 both go to the second,
  // none to the first, and 5 is too little for any.
  EXPECT_THAT(States(state()), ElementsAre(0, 1, 0, 0, 0, 0));
  EXPECT_EQ(2, state().Datas[1].BuyNum);
  const auto take = [&] {
    return Ask<ResActGetReward>(ReqSigReward, {{"ActID", std::to_string(state().Datas[1].Actid)}}).State;
  };
  // The braces make the calls run from left to right. Two purchases allow two rewards.
  EXPECT_THAT((std::vector{take(), take(), take()}), ElementsAre(1, 1, 0));
  EXPECT_THAT(States(state()), ElementsAre(0, 0, 0, 0, 0, 0));
  Pay(30);
  Pay(30);
  // Two more purchases, but only one more reward: three is the limit, and then the tier shows 2.
  EXPECT_THAT((std::vector{take(), take()}), ElementsAre(1, 0));
  EXPECT_THAT(States(state()), ElementsAre(0, 2, 0, 0, 0, 0));
}

TEST_F(Recharges, PayForDaysWithAPurchase) {
  now = now.AddDays(14);
  const auto take = [this](int place) {
    return Ask<ResContinueGetReward>(ReqContinueReChargeReward, {{"ActID", 103301 + place}}).State;
  };
  Pay(6);
  // A second purchase on the same day adds nothing.
  Pay(6);
  EXPECT_THAT(Days(), ElementsAre(1, 0, 0, 0, 0, 0, 0, 0));
  now = now.AddDays(1);
  EXPECT_EQ(0, take(0));  // its day is over
  for (int day = 1; day < 7; ++day, now = now.AddDays(1)) {
    Pay(6);
    // Place 7 is for the whole week, and opens with the purchase on the seventh day.
    EXPECT_EQ(day == 6 ? 1 : 0, take(7));
    if (day > 3) EXPECT_EQ(1, take(day));
    // The count starts from 0: with purchases on the first two days it is 1.
    EXPECT_EQ(day, Ask<ResContinueReCharge>(ReqContinueReChargeInfo).CurRechCnt);
    // The first four days were paid but not taken in time, which is 3. The next three and the
    // whole week were taken, which is 2.
    if (day == 6) EXPECT_THAT(Days(), ElementsAre(3, 3, 3, 3, 2, 2, 2, 2));
  }
  // The loop has moved the clock past the last day, so the four missed rewards come in one letter.
  EXPECT_THAT(Letters(), ElementsAre("Ie_gold_01 600, Ie_vit_01 10, Ie_jewel_01 8, Bait_0008_01 10"));
}

TEST_F(Recharges, PayForSpentJewels) {
  now = now.AddDays(21);
  player.Data.Base.Jewel = 300;
  Request(realm, player, now).Spend(201);
  const auto state = Ask<ResExpendState>(ReqJewelExpend);
  // Spent jewels count tenfold: 201 make 2010, just over the tier at 2000.
  EXPECT_EQ(2010, state.CostJewel);
  EXPECT_THAT(state.RewardList, ElementsAre(1, 1, 0, 0, 0));
  const auto take = [this](const char* level) {
    return Ask<ResActGetReward>(ReqJewelExpendReward, {{"CostJewel", level}});
  };
  EXPECT_EQ(1, take("2000").State);
  // Taken already, not reached, no such tier, and no number. Each is refused, but the state still
  // comes with the refusal.
  for (const char* level : {"2000", "5000", "7", ""}) {
    EXPECT_EQ(0, take(level).State) << level;
    EXPECT_TRUE(take(level).ResInfo);
  }
  EXPECT_THAT(Ask<ResExpendState>(ReqJewelExpend).RewardList, ElementsAre(1, 2, 0, 0, 0));
}

TEST_F(Recharges, SendWhatWasNotTakenOnce) {
  now = {2027, 2, 9, 12};
  Pay(648);
  // While the week lasts he can still take them himself, so nothing is sent.
  EXPECT_TRUE(Letters().empty());
  now = {2027, 2, 15};
  // More than one letter holds.
  const auto all = ElementsAre(
      "Ie_jewel_01 493, Ie_vit_01 190, Ie_gold_01 28000, Bait_0005_01 5, Bait_0008_01 10, Bait_0009_01 20, "
      "D_Sr_0010_01 3",
      "D_Rod_0010_01 6, D_Sr_0011_01 8, D_Sr_0012_01 16");
  EXPECT_THAT(Letters(), all);
  now = now.AddDays(30);
  // The same two letters a month later: nothing is sent a second time.
  EXPECT_THAT(Letters(), all);
}

}  // namespace
}  // namespace game::server
