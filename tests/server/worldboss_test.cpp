// The world boss as the server counts it, for all players together.

#include "data/zq_MailData.h"
#include "net/transport/records/EventRecords.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "server/answered.h"

namespace game::server {
namespace {

// The key under which a player holds the coins of the boss shop.
constexpr const char* kCoin = "Ie_act_139_01";

// As the server keeps them.
struct Letters {
  std::vector<zq_MailData> all;
  // LettersOf reads the player's note through this, so the field has to match what is stored
  // there.
  FIELDS(Letters, all)
};

// Puts requests to the rules for two players with 100 jewels each. Time stands still unless a test
// sets now, and a fight is settled by a later request, a login or realm.Pass.
class WorldBossRules : public Answered {
 protected:
  // Five minutes into a fight: TellsAWeekAhead shows that it began at 20:00.
  WorldBossRules() : Answered({2024, 3, 7, 20, 5}) {  // a Thursday
    for (Player* player : {&one, &other}) {
      player->Data.Base.Jewel = 100;
      LogIn(*player);
    }
  }
  ResUIBossInfo Look(Player& player) { return Ask<ResUIBossInfo>(player, requests::ReqWBInfo); }
  int Enter(Player& player) { return Ask<ResWBSE>(player, requests::ReqEntryWBScene).State; }
  // The damage is passed as text, so that a test can also send what is no number or does not fit
  // one.
  int Report(Player& player, const std::string& damage) {
    return Ask<ResDmg>(player, requests::ReqUpLoadDamge, {{"Dmg", damage}}).State;
  }
  // Both reports of a fight.
  void Fight(Player& player, int damage) {
    // The cast comes first, since its FID is needed for the second report. Both reports name the
    // same damage, which must be counted once.
    const auto fish = Ask<ResFishing>(player, requests::ReqWBfishing);
    Report(player, std::to_string(damage));
    Ask<ResCommon>(player, requests::ReqFishingFailed,
                   {{"fid", std::to_string(fish.FID)}, {"damg", std::to_string(damage)}});
  }
  // Of the world boss, the coins in each letter.
  static std::vector<int> LettersOf(const Player& player) {
    std::vector<int> coins;
    for (const zq_MailData& letter : player.Note<Letters>().all) {
      // Other letters carry no boss number and are left out.
      if (letter.WorldBossID > 0) coins.push_back(letter.BaseItem1Count);
    }
    return coins;
  }

  Player &one = NewPlayer(20), &other = NewPlayer(20);
};

TEST_F(WorldBossRules, AllFightOneAndGetWhatTheirPlaceBrings) {
  const std::int64_t full = Look(one).BossTotalHP;
  EXPECT_EQ(1, Enter(one));
  EXPECT_EQ(1, one.Data.Live->Kun);
  Fight(one, 900'000);
  EXPECT_EQ(0, Enter(one)) << "a rest comes first";
  Fight(other, 1'000'000);
  const ResUIBossInfo seen = Look(one);
  EXPECT_EQ(2, seen.MyRank.T1);
  EXPECT_EQ(900'000, seen.MyRank.T3) << "both reports tell of one fight";
  // Only two players have fought, yet the list has ten places filled.
  EXPECT_EQ(10U, seen.RankInfo->size());
  // More is gone than the two of them took, 1'900'000 together, but less than three tenths of the
  // whole.
  EXPECT_LT(seen.BossHP, full - 1'900'000);
  EXPECT_GT(seen.BossHP, full * 7 / 10);

  // It gets away. One player is there, the other comes back days later and finds his letter.
  now = DateTime(2024, 3, 7, 21, 0, 30);
  // Half a minute after nine nobody can enter any more, but a report still counts.
  EXPECT_EQ(3, Enter(one));
  Report(one, "950000");  // the end of a fight may come a little late
  now = now.AddSeconds(40);
  // Settles the fight, at 21:01:10. Both letters are there afterwards, though only one player logs
  // in.
  realm.Pass(now);
  LogIn(one);
  EXPECT_EQ(1U, LettersOf(one).size());
  EXPECT_EQ(LettersOf(other).size(), 1U);
  EXPECT_LE(LettersOf(one)[0], 65);  // half of what a place below the second brings
  // The late report stands in place of the 900'000 and is not added to it.
  EXPECT_EQ(950'000, Look(one).MyRank.T3);
  now = DateTime(2024, 3, 9, 10);
  LogIn(other);
  // Still one letter: the days between and the new login bring no second.
  EXPECT_EQ(1U, LettersOf(other).size());
  const ResUIBossInfo next = Look(other);
  // The level stays at 1, as there is none below, and the next boss begins with full health.
  EXPECT_EQ(1, next.FishLv);
  EXPECT_EQ(next.BossHP, next.BossTotalHP);
  EXPECT_EQ(1, next.IsAddReward) << "Saturday";
}

TEST_F(WorldBossRules, OneThatIsBeatenComesBackStronger) {
  const std::int64_t full = Look(one).BossTotalHP;
  Fight(one, static_cast<int>(full));
  const ResUIBossInfo seen = Look(other);
  EXPECT_EQ(1, seen.IsDead);
  // A beaten boss still shows up to a twentieth of its health.
  EXPECT_LE(seen.BossHP, full / 20);
  EXPECT_EQ(2, Enter(other));
  EXPECT_EQ(4, Ask<ResBuyBoost>(other, requests::ReqBuyBossBoost, {{"Type", std::string("1")}}).State);
  Fight(other, 500);  // he was still at it
  EXPECT_EQ(2, Ask<ResRefBosInt>(other, requests::ReqRefreshBIntv).State) << "there is nothing to hurry for";
  // Neither refusal took a jewel.
  EXPECT_EQ(100, other.Data.Base.Jewel);
  now = now.AddDays(1);
  LogIn(other);
  // This player has not logged in since. The other one's login settled the fight for both.
  EXPECT_THAT(LettersOf(one), ::testing::ElementsAre(200));
  // The 500 reported after the boss was beaten still earn a letter.
  EXPECT_THAT(LettersOf(other), ::testing::ElementsAre(40));
  EXPECT_EQ(2, Look(one).FishLv);
  EXPECT_EQ(2 * full, Look(one).BossTotalHP);
  Fight(one, 1000);
  // 1000 is far from beating it, so level 2 falls back to 1.
  now = now.AddDays(1);
  EXPECT_EQ(1, Look(one).FishLv) << "a level less when nobody could beat it";
}

// His line was away as the fight ended, and he has cast elsewhere since.
TEST_F(WorldBossRules, CountAFightThatIsReportedLate) {
  Ask<ResFishing>(one, requests::ReqWBfishing);
  // The second cast must not make the server forget the first, for which the report is still due.
  Ask<ResFishing>(one, requests::ReqFishing, {{"placeName", std::string("Map_0001_01_Name")}});
  Report(one, "900000");
  EXPECT_EQ(900'000, Look(one).MyRank.T3);
  now = now.AddDays(1);
  Report(one, "950000");
  EXPECT_EQ(0, Look(one).MyRank.T3) << "that was another one";
}

TEST_F(WorldBossRules, SellBoostsAndTheEndOfARest) {
  const auto boost = [this](const char* type) {
    const auto reply = Ask<ResBuyBoost>(one, requests::ReqBuyBossBoost, {{"Type", std::string(type)}});
    // The state, the change in jewels and the number of boosts held afterwards.
    return std::tuple(reply.State, reply.JewelChange, reply.Boosts);
  };
  const auto rest = [this] {
    const auto reply = Ask<ResRefBosInt>(one, requests::ReqRefreshBIntv);
    return std::pair(reply.State, reply.JewelChange);
  };
  // 100 jewels less 20 leave 80. The next kind costs 130, so the answer names the missing 50 as a
  // positive number and takes nothing.
  EXPECT_EQ(std::tuple(1, -20, 1), boost("1"));
  EXPECT_EQ(std::tuple(2, 50, 1), boost("2")) << "what is missing of 130";
  // He has not fought yet, so there is no rest to buy off.
  EXPECT_EQ(std::pair(2, 0), rest());
  Fight(one, 1000);
  EXPECT_EQ(std::pair(1, -50), rest());
  // The rest is over at once. Without the purchase this would be 0.
  EXPECT_EQ(1, Enter(one));
  one.Data.Base.Jewel = 130;
  EXPECT_EQ(std::tuple(1, -130, 5), boost("2"));
  // Five boosts are the most, so another is refused with state 3 and costs nothing.
  EXPECT_EQ(std::tuple(3, 0, 5), boost("1"));
  EXPECT_EQ(0, one.Data.Base.Jewel);
  // From 20:05 to 12:05 on the next day, when the noon fight runs. Boosts do not carry over.
  now = now.AddHours(16);  // the next one
  EXPECT_EQ(0, Look(one).Boost);
}

TEST_F(WorldBossRules, BelieveNoDamageThatCannotBe) {
  // The state is 1, but without a cast nothing is counted, as the missing rank shows below.
  EXPECT_EQ(1, Report(one, "5000"));  // nothing hangs on his line
  Ask<ResFishing>(one, requests::ReqWBfishing);
  // A negative number, one beyond 32 bits, one just over 60 million, a word and nothing at all:
  // none may give him a place.
  for (const char* damage : {"-5", "3000000000", "60000001", "much", ""}) Report(one, damage);
  EXPECT_EQ(2, Report(one, "3000000000"));
  EXPECT_EQ(0, Look(one).MyRank.T1);
  // One level below the 20 the players start with is too low to enter.
  one.Data.Base.Level = 19;
  EXPECT_THROW(Enter(one), Refused);
}

TEST_F(WorldBossRules, SellForTheirOwnCoins) {
  one.Data.CoinActivity.Coins[kCoin] = 99;
  const auto buy = [this](const char* row) {
    return Ask<ResWBBuy>(one, requests::ReqWBShopBuy, {{"WBShopId", std::string(row)}});
  };
  const ResWBBuy bought = buy("WBShop_01");
  EXPECT_EQ(1, bought.State);
  // The price is 60: 99 less 60 leave 39, too few for the next purchase.
  EXPECT_EQ(39, bought.CurCurrency);
  EXPECT_EQ(2, bought.GiveItem->Count);
  EXPECT_EQ(2, buy("WBShop_02").State);
  EXPECT_EQ(39, one.Data.CoinActivity.Coins[kCoin]);
  // A row that is not in the shop is an exception and not a state.
  EXPECT_THROW(buy("WBShop_99"), Refused);
}

TEST_F(WorldBossRules, TellsAWeekAhead) {
  const auto table = Ask<ResLargeAct>(one, requests::ReqLargeActInfo);
  const std::vector<WBTimeInfo>& times = table.LargeActInfo.at(0)->ActInfo.TimesInfo;
  // The one that runs and fourteen to come. Checked with ASSERT because the entries are indexed
  // below.
  ASSERT_EQ(15U, times.size());
  EXPECT_EQ("2024-03-07 20:00:00", times[0].StartTime);  // it runs
  EXPECT_EQ("2024-03-08 12:00:00", times[1].StartTime);
  // The notice goes out ten minutes before the start.
  EXPECT_EQ("2024-03-08 11:50:00", times[1].NotifyT1);
}

}  // namespace
}  // namespace game::server
