// The season pass as the server plays it, day by day.

#include <map>

#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "net/transport/records/EventRecords.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/ProgressRecords.h"
#include "net/transport/records/SocialRecords.h"
#include "quests/QuestType.h"
#include "server/Deeds.h"
#include "server/answered.h"
#include "server/features/payment/Products.h"
#include "server/features/social/mails.h"

namespace game::server {
namespace {

using ::testing::ElementsAre;

// Lets a player of level 10 log in, which begins a season of seven days, and then goes through
// quests, levels, rewards and purchases by setting the clock and the save. Do reports deeds as a
// feature would, Deliver hands out a product as after a payment, and the requests show what came
// of it. The tests often write Lv, Exp and Style straight into the save. They keep to 70 points
// for a level, so that level n begins at (n - 1) * 70. A season ends or begins at a login, not by
// the clock alone.
class Season : public Answered {
 protected:
  Season() : Answered({2026, 12, 26, 15}) {  // a Saturday
    // Set before the login, because below level 10 no season begins.
    player.Data.Base.Level = 10;
    LogIn();
  }
  void LogIn() { event = Answered::LogIn().Netres->NewPlayerAct->value(+CallBoardCSProtocal::SeasonTheory).text; }
  Ptr<ResADMInfo> Do(const Deed& deed, int times = 1) {
    Request request(realm, player, now);
    for (int i = 0; i < times; ++i) request.Count(deed.what, deed.of, deed.value, deed.amount);
    // The news of the whole request, in which the season quests that moved are listed.
    return request.news;
  }
  // What the player finds when it has been paid for.
  int Deliver(const std::string& id) {
    Request request(realm, player, now);
    const Product product = Products::Find(request, id).value();
    ResPayResult told;
    for (const zq_QuestItem& item : product.goods) request.Give(item.ID, item.Cont);
    product.delivered(request, told);
    // All that is on the money card, not what this delivery added. Without a card it is 0.
    return player.Data.MoneyCardSave ? player.Data.MoneyCardSave->Amount : 0;
  }
  bool IsSold(const std::string& id) {
    Request request(realm, player, now);
    return Products::Find(request, id)->isSold;
  }
  SeasonTheory& season() { return *player.Data.SeasonTheory; }

  std::string event;
};

// Each is what a feature reports, at its best where the player reaches that place.
TEST_F(Season, EveryQuestCanBeDoneOnItsDay) {
  using enum QuestType;
  // The value that a deed must have to count for any quest of its kind: for fishstar the highest
  // rate in the fish table, for fishgrade 4, and for the rest it doesn't matter.
  const auto value = [this](int kind) {
    if (kind != +fishstar) return kind == +fishgrade ? 4.0F : 0.0F;  // one fish in a hundred is better
    int rarest = 0;
    for (const auto& fish : tables.Rows<zq_FishData>("FishData")) rarest = std::max(rarest, fish->m_iRareRate);
    return static_cast<float>(rarest);
  };
  for (int day = 1; day <= 7; ++day, now = now.AddDays(1)) {
    for (const Ptr<SeasonTheoryQuest>& quest : season().Quest) {
      if (quest->Open != day) continue;
      const auto row = tables.Find("SeasonTheoryQuestData", &SeasonTheoryQuestData::ID, quest->ID);
      const Deed deed{static_cast<QuestType>(row->Type), "", value(row->Type), 1};
      // Goes back to the day before the quest opens, where the same deed must not count. On the
      // first day there is no such day, so only the clock moves.
      now = now.AddDays(-1);
      const float before = quest->Prog;
      if (day > 1) Do(deed);
      EXPECT_EQ(before, quest->Prog) << quest->ID << " isn't open yet";
      now = now.AddDays(1);
      // One deed fewer than the quest needs, so the next one has to finish it.
      Do(deed, static_cast<int>(row->PP) - 1);
      EXPECT_GE(quest->Prog, static_cast<float>(0)) << quest->ID;
      const auto news = Do(deed);
      // A finished quest shows -1 instead of a count.
      EXPECT_EQ(-1, quest->Prog) << quest->ID;
      EXPECT_TRUE(
          std::ranges::any_of(news->ST, [&](const auto& one) { return one->ID == quest->ID && one->Prog == -1; }));
      if (quest->ID.starts_with("SQ")) continue;  // what they need opens later, so a season is full without them
      EXPECT_EQ(1, Ask<ResSTAddExp>(requests::ReqSeasonTheoryAddExp, {{"questID", quest->ID}}).State);
      EXPECT_EQ(0, Ask<ResSTAddExp>(requests::ReqSeasonTheoryAddExp, {{"questID", quest->ID}}).State);
    }
    EXPECT_EQ(1, Ask<ResSTAddExp>(requests::ReqSeasonTheoryFreeExp).State);
    EXPECT_EQ(0, Ask<ResSTAddExp>(requests::ReqSeasonTheoryFreeExp).State);
    // The last level must not come before the last day, or the season would be over too soon.
    if (day < 7) EXPECT_LT(season().Lv, 30);
  }
  EXPECT_EQ(30, season().Lv);
  EXPECT_EQ(0, Ask<ResSTAddExp>(requests::ReqSeasonTheoryAddExp, {{"questID", "SQ99"}}).State);
  EXPECT_EQ(-1, Ask<ResQuestState>(requests::ReqSeasonTheoryQuestState).Race);
}

TEST_F(Season, PaysEachLevelOnce) {
  const auto next = [this](const RequestRow& row) {
    const auto reply = Ask<ResSTReward>(row);
    // Reward is the level up to which has been paid, so 0 stands for nothing paid.
    return reply.State == 1 ? reply.Reward : 0;
  };
  using namespace requests;
  EXPECT_EQ(1, next(ReqSeasonTheoryNormalReward));
  EXPECT_EQ(0, next(ReqSeasonTheoryNormalReward));
  EXPECT_EQ(0, next(ReqSeasonTheoryHighReward));  // he hasn't bought it
  // Levels 2 to 5 are paid at once, on the free track only, and the jewels stay as they were.
  season().Lv = 5;
  const int jewels = player.Data.Base.Jewel;
  EXPECT_EQ(5, next(ReqSeasonTheoryOneKeyReward));
  EXPECT_EQ(0, next(ReqSeasonTheoryOneKeyReward));
  EXPECT_EQ(jewels, player.Data.Base.Jewel);
  // Opens the second track, which has its own count: it begins at level 1 although the first is
  // paid up to 5.
  season().Style = 1;
  EXPECT_EQ(1, next(ReqSeasonTheoryHighReward));
  const auto all = Ask<ResSTReward>(ReqSeasonTheoryOneKeyReward);
  std::vector<std::string> items;
  for (const Ptr<Equip>& item : all.AllEquips) {
    items.push_back(item->ID);
    if (item->ID == "Ie_jewel_01") EXPECT_EQ(player.Data.Base.Jewel, item->Count);
  }
  EXPECT_THAT(items, ElementsAre("Ie_jewel_01", "Ie_vit_01", "D_Rod_0005_01", "D_Sr_0006_01"));
  season().Lv = 31;  // a save from elsewhere
  // Level 31 has no reward, so the count stops at 30.
  EXPECT_EQ(30, next(ReqSeasonTheoryOneKeyReward));
  EXPECT_EQ(0, next(ReqSeasonTheoryOneKeyReward));
}

TEST_F(Season, LastsAWholeWeekFromALogin) {
  EXPECT_EQ("2026-12-26 00:00:00", season().StartData);
  // Counted from the midnight before the login, so the season that began at 15:00 ends seven days
  // after 00:00 of that day.
  EXPECT_EQ("2027-01-02 00:00:00", season().EndData);
  EXPECT_THAT(event, ::testing::HasSubstr(season().EndData));
  now = now.AddDays(6);
  LogIn();
  EXPECT_EQ(1, season().Season);
  season().Lv = 30;
  for (const char* end : {"2020-01-02 00:00:00", "", "2027-01-02 00:00:00"}) {  // long ago, unknown, last midnight
    season().EndData = end;
    // The end itself no longer belongs to the season: at that very midnight a new one begins.
    if (end == std::string("2027-01-02 00:00:00")) now = DateTime(2027, 1, 2);
    LogIn();
    EXPECT_EQ(1, season().Lv);
    EXPECT_EQ(now.date().AddDays(7).Text(TimeForm), season().EndData);
  }
  // Each of the three ends began one new season after the first.
  EXPECT_EQ(4, season().Season);
  player.Data.SeasonTheory = nullptr;
  player.Data.Base.Level = 9;
  LogIn();
  EXPECT_FALSE(player.Data.SeasonTheory);
  EXPECT_EQ("", event);
  EXPECT_EQ(0, Ask<ResSTReward>(requests::ReqSeasonTheoryOneKeyReward).State);
  EXPECT_TRUE(IsSold("SeasonBook1"));
}

// Who comes back late has in the end what another one took in time.
TEST_F(Season, SendsWhatWasEarnedAndNotTaken) {
  Player& other = NewPlayer(10);
  Answered::LogIn(other);
  for (Player* const each : {&player, &other}) {
    SeasonTheory& theirs = *each->Data.SeasonTheory;
    theirs.Style = 1;
    theirs.Lv = 29;
    // One point short of level 30, which begins at 29 * 70 = 2030. Any quest's points lift him
    // over it.
    theirs.Exp = 29 * 70 - 1;
    theirs.NReward = 2;
    // Done, but its points not yet fetched. The other player fetches them and his rewards, this
    // one does neither.
    theirs.Quest[0]->Prog = -1;
  }
  Ask<ResSTAddExp>(other, requests::ReqSeasonTheoryAddExp, {{"questID", other.Data.SeasonTheory->Quest[0]->ID}});
  EXPECT_EQ(30, Ask<ResSTReward>(other, requests::ReqSeasonTheoryOneKeyReward).Reward);
  // Two days past the end of the season.
  now = now.AddDays(9);
  const auto letters = [this](Player& who) { return LettersOf({realm, who, now}); };
  // Logs in, empties all letters and lists everything the player then owns, so that the two can be
  // compared whichever way the things came.
  const auto emptied = [&](Player& who) {
    Answered::LogIn(who);
    for (const zq_MailData& letter : letters(who)) {
      Ask<ResReceiveMailItem>(who, requests::ReqReceiveMailItem, {{"MailID", letter.MailID}});
    }
    std::map<std::string, int> has = {{"gold", who.Data.Base.Gold}, {"energy", who.Data.Base.Energy}};
    has["jewels"] = who.Data.Base.Jewel;
    for (const Ptr<Equip>& item : who.Data.HaveItems) has[item->ID] = item->Count;
    return has;
  };
  EXPECT_EQ(emptied(other), emptied(player));
  // Makes sure that the late one really got his by letter.
  EXPECT_GT(letters(player).size(), letters(other).size());

  const std::size_t before = letters(player).size();
  // The same time again, three days back and then forward: no login may send the rewards anew.
  for (const int days : {0, -3, 3}) {
    now = now.AddDays(days);
    LogIn();
    EXPECT_EQ(before, letters(player).size()) << "the same comes again";
  }
}

TEST_F(Season, OutlastsAClockThatIsSetBack) {
  // A day before the season began. The pass bought now must not be lost to the wrong clock.
  now = now.AddDays(-1);
  Deliver("SeasonBook1");
  EXPECT_EQ(1, season().Style);
  LogIn();
  EXPECT_EQ(1, season().Style);
  // The end moves with the clock, to seven days after the day of the login.
  EXPECT_EQ("2027-01-01 00:00:00", season().EndData);
  now = now.AddDays(-30);
  LogIn();
  EXPECT_EQ("2026-12-02 00:00:00", season().EndData);
  now = now.AddDays(32);  // it is right again
  LogIn();
  EXPECT_EQ(1, season().Style);
  // It is 27 December, and a new season would end on 3 January. The 2nd shows that the first one
  // goes on, with its pass.
  EXPECT_EQ("2027-01-02 00:00:00", season().EndData);
}

TEST_F(Season, GivesAllThatWasPaidFor) {
  season().Exp = 75;
  season().Lv = 2;
  EXPECT_EQ(0,
            Ask<ResSTAddExp>(requests::ReqSeasonTheoryBuyLv, {{"BuyLv", "99"}}).Exp - 75);  // a question gives nothing
  EXPECT_EQ(0, Ask<ResSTChangeStyle>(requests::ReqSeasonTheoryChangeStyle).State);
  // Five levels are 350 points on top of the 75, so level 2 becomes 7 and nothing goes to the
  // card.
  EXPECT_EQ(0, Deliver("SeasonLv1_5"));
  EXPECT_EQ(7, season().Lv);
  EXPECT_EQ(75 + 5 * 70, season().Exp);
  EXPECT_EQ(0, Deliver("SeasonBookMax"));
  EXPECT_EQ(30, season().Lv);
  EXPECT_EQ(1, Ask<ResSTChangeStyle>(requests::ReqSeasonTheoryChangeStyleMax).State);
  for (const char* id : {"SeasonBook1", "SeasonBookMax", "SeasonLv1_1"}) EXPECT_TRUE(IsSold(id)) << id;
  int card = 3000;
  // A second pass is of no use to him, so its price goes to the money card.
  EXPECT_EQ(card, Deliver("SeasonBook1"));  // he had paid before it was sold
  // The dearer pass costs no more than the track and the levels that are left.
  for (const auto& [level, back] : {std::pair(30, 3800), {28, 2600}, {20, 0}}) {
    season().Style = 0;
    season().Lv = level;
    season().Exp = (level - 1) * 70;
    EXPECT_EQ(card += back, Deliver("SeasonBookMax")) << level;
    EXPECT_EQ(std::pair(30, 1), std::pair(season().Lv, season().Style));
  }
  season().Lv = 28;
  season().Exp = 27 * 70;
  // Only two of the five levels fit below 30. The other three come back at 600 each.
  EXPECT_EQ(card + 3 * 600, Deliver("SeasonLv1_5"));

  now = now.AddDays(7);  // he plays on past the end
  EXPECT_FALSE(IsSold("SeasonBook1"));
  // The season is over but he hasn't logged in since, so both purchases wait for the next one and
  // the old level stays at 30.
  Deliver("SeasonBook1");
  Deliver("SeasonLv1_3");
  EXPECT_TRUE(IsSold("SeasonBook1"));
  EXPECT_EQ(30, season().Lv);
  LogIn();
  // The new season begins at level 1 with the three levels and the pass already in it.
  EXPECT_EQ(std::pair(4, 1), std::pair(season().Lv, season().Style));
  now = now.AddDays(7);
  LogIn();
  // They were for one season only: the one after begins without them.
  EXPECT_EQ(std::pair(1, 0), std::pair(season().Lv, season().Style));
}

}  // namespace
}  // namespace game::server
