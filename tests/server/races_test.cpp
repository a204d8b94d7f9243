// Races as the server holds them: by its own clock, against the stand-ins and other players.

#include "data/tables/WorldTables.h"
#include "engine/text.h"
#include "events/EventSave.h"
#include "net/transport/records/AccountRecords.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/RaceRecords.h"
#include "net/transport/records/SocialRecords.h"
#include "server/answered.h"
#include "server/features/events/Racing.h"
#include "server/features/social/mails.h"
#include "social/StandIns.h"

namespace game::server {
namespace {

// Plays races by moving the clock: players log in, join, catch fish and ask for their rank, and
// the answers are compared with what Heat and Rivals work out from the tables. Catch goes through
// both requests of a cast, so the server keeps the score and the test adds up its own beside it.
// Prizes are seen by counting letters before and after the end of a race. Joining, settling and
// forgetting all hang on the test's clock, so the order of its steps matters.
class Races : public Answered {
 protected:
  Races() : Answered({2024, 3, 7, 8}) {}
  Player& NewPlayer(int level) {
    Player& player = Answered::NewPlayer(level);
    LogIn(player);
    return player;
  }
  int Join(Player& player, int race) {
    return Ask<JoinRace>(player, requests::ReqJoinRace, {{"raceid", std::to_string(race)}}).State;
  }
  ResFishing Catch(Player& player, const Heat& heat) {
    // Filled up each time, so a test can fish as often as it likes.
    player.Data.Base.Energy = 50;
    // The heat counts places from 0 and the map table from 1.
    const std::string place = tables.Find("MapData", &zq_MapData::m_iNO, heat.row->place + 1)->m_strFileName;
    const auto fish =
        Ask<ResFishing>(player, requests::ReqRaceFishing, {{"placeName", place}, {"raceid", std::to_string(heat.id)}});
    Ask<ResCommon>(player, requests::ReqFishingRaceResult, {{"fid", std::to_string(fish.FID)}});
    return fish;
  }
  const UserRace& Row(const std::vector<Ptr<UserRace>>& racers, const Player& player) {
    const auto row = std::ranges::find(racers, player.UID, [](const Ptr<UserRace>& one) { return one->UID; });
    // Throws, so that a missing racer fails the test instead of being read through end(). The
    // reference points into the caller's list, which must outlive it.
    if (row == racers.end()) throw std::runtime_error("he isn't among them");
    return **row;
  }
  int Letters(const Player& player) { return static_cast<int>(player.Data.MailInfo->size()); }
};

TEST_F(Races, EachLevelHasItsOwn) {
  Player& player = NewPlayer(14);
  const auto list = Ask<RaceInfos>(player, requests::ReqGetRaceInfo);
  ASSERT_EQ(14U, list.Races.size());
  EXPECT_EQ("2024-03-07 09:00:00", list.Races.front()->Start);
  EXPECT_EQ("2024-03-08 22:00:00", list.Races.back()->End);
  // The ID is built from the start: 240307 is the day, 09 the hour, and the last digit tells apart
  // the races that begin together.
  EXPECT_EQ(240307091, list.Races.front()->ID);
  std::set<int> kinds;
  for (const Ptr<RaceInfoA>& race : list.Races) {
    kinds.insert(race->Type);
    EXPECT_EQ(14, race->LvStart);
    EXPECT_EQ(6U, race->Reward.size());
    // These two kinds take any fish, so they name none.
    const bool isAny = race->Type == +RaceType::AllWeight || race->Type == +RaceType::INTEGRATION;
    EXPECT_EQ(isAny, race->Fish.empty());
  }
  EXPECT_EQ(5U, kinds.size());
  now = now.AddHours(1);
  EXPECT_EQ(-1, Join(player, 240307092)) << "for others";
  EXPECT_EQ(-1, Join(player, 240307111)) << "not yet";
  // Numbers that fit no race: an hour before the first one, month 13 with day 99, a last digit
  // that is too high, and some that are no date at all.
  for (const int wrong : {0, -5, 240307081, 241399091, 240307099, INT32_MAX}) EXPECT_EQ(-1, Join(player, wrong));
  EXPECT_EQ(1, Join(player, 240307091));

  // What he has joined stays in his list when he rises.
  player.Data.Base.Level = 22;
  now = now.AddDays(1);
  const auto later = Ask<RaceInfos>(player, requests::ReqGetRaceInfo);
  // The 14 races of his new level, and before them the one he joined the day before.
  ASSERT_EQ(15U, later.Races.size());
  EXPECT_EQ(240307091, later.Races.front()->ID);
  EXPECT_TRUE(Ask<RaceInfos>(NewPlayer(13), requests::ReqGetRaceInfo).Races.empty());
}

TEST_F(Races, CatchesCountUntilTheEnd) {
  Player &first = NewPlayer(20), &second = NewPlayer(14), &idle = NewPlayer(14);
  now = DateTime(2024, 3, 7, 11, 5);
  const Heat heat = Heat::On(tables, now, 14).at(1);
  // With a target some catches would count for nothing, and the ranks below would depend on luck.
  ASSERT_TRUE(heat.row->target.empty()) << "this test wants a race for all fish";
  EXPECT_EQ(1, Join(first, heat.id));
  // Joining again is answered like the first time but changes nothing.
  EXPECT_EQ(1, Join(first, heat.id));
  EXPECT_EQ(1, Join(idle, heat.id));
  EXPECT_EQ(1, first.Data.Live->Race) << "counted once";
  const auto before = Ask<ResRaceRank>(first, requests::ReqMyRankAround, {}, heat.id);
  ASSERT_EQ(5U, before.Players.size());
  // Ranks in this list count from 0, so 99 is the place behind 99 others.
  EXPECT_EQ(99, Row(before.Players, first).Rank) << "without a catch he is the last";

  float score = 0;
  for (int i = 0; i < 10; ++i) {
    const ResFishing fish = Catch(first, heat);
    // Heat::After gives the new score from the old one and the fish, so the test has the sum the
    // server should reach.
    score = heat.After(score, fish.ID, fish.Weight, fish.HP);
  }
  Catch(second, heat);  // has never told that he takes part
  const auto after = Ask<ResRaceRank>(first, requests::ReqUpRaceWeight, {{"raceid", std::to_string(heat.id)}});
  EXPECT_FLOAT_EQ(score, Row(after.Players, first).Weight);
  EXPECT_EQ(0, Row(after.Players, first).Rank);
  // Before the end there is no result to ask for.
  EXPECT_EQ(-101, Ask<ResRaceResult>(first, requests::ReqRaceResult, {}, heat.id).State);

  // The end itself no longer belongs to the race: this catch must not show in the score that is
  // compared below.
  now = heat.end;
  Catch(first, heat);  // it came too late
  const int letters = Letters(first), others = Letters(second);
  now = heat.end.AddSeconds(10);
  // One player's question settles the race for all who took part, so the second one's letter comes
  // without his asking.
  const auto result = Ask<ResRaceResult>(first, requests::ReqRaceResult, {}, heat.id);
  EXPECT_EQ(letters + 1, Letters(first));
  EXPECT_EQ(others + 1, Letters(second)) << "who is away has won too";
  LogIn(first);
  LogIn(second);
  EXPECT_EQ(letters + 1, Letters(first)) << "it is settled once";
  // The idle player began like the second one, so he should still have as many letters as that one
  // had before the end. Then the difference is 0 and the sum 1.
  EXPECT_EQ(1, Letters(idle) - others + 1) << "nothing for nothing";
  const std::string id = std::to_string(heat.id);
  EXPECT_FLOAT_EQ(score, first.Data.Race.at(id)->Score);
  const int rank = first.Data.Race.at(id)->Rank;
  EXPECT_EQ(rank, Ask<TheRaceRank>(first, requests::ReqTheRaceRank, {{"id", id}}).Rank);
  EXPECT_EQ(0, Ask<TheRaceRank>(idle, requests::ReqTheRaceRank, {{"id", id}}).Rank);
  // The place that is kept counts from 1, the list from 0: place 1 is Rank 0 there.
  if (rank <= 10) EXPECT_EQ(rank - 1, Row(result.Top10, first).Rank);
  const auto seen = Ask<ResRaceResult>(idle, requests::ReqRaceResult, {}, heat.id);
  // Who joined but caught nothing gets a state of his own, and still sees the first ten.
  EXPECT_EQ(-16, seen.State);
  EXPECT_EQ(10U, seen.Top10.size());
  EXPECT_EQ(-1, Ask<ResRaceResult>(idle, requests::ReqRaceResult, {}, heat.id + 3).State);

  // The letter names the place as long as it lies there.
  now = now.AddDays(59);
  LogIn(first);
  EXPECT_EQ(rank, Ask<TheRaceRank>(first, requests::ReqTheRaceRank, {{"id", id}}).Rank);
  // Sixty days after the race the place is given up. On day 59 it was still there.
  now = now.AddDays(1);
  LogIn(first);
  LogIn(first);
  EXPECT_FALSE(first.Data.Race.contains(id));
}

// Who closes the game in the middle of a race and comes back after a month finds his prize, and can ask for his place.
TEST_F(Races, WaitForWhoStaysAway) {
  Player& player = NewPlayer(14);
  now = DateTime(2024, 3, 7, 11, 5);
  const Heat heat = Heat::On(tables, now, 14).at(1);
  EXPECT_EQ(1, Join(player, heat.id));
  Catch(player, heat);
  // The second step makes it 38 days since the race. The letter must still be there, and there
  // must be only one.
  for (const int days : {31, 7}) {
    now = now.AddDays(days);
    LogIn(player);
    EXPECT_EQ(1, std::ranges::count(LettersOf({realm, player, now}), heat.id, &zq_MailData::m_iRaceID));
    EXPECT_LT(0, Ask<TheRaceRank>(player, requests::ReqTheRaceRank, {{"id", std::to_string(heat.id)}}).Rank);
    // The old race has left the list, which begins with today's.
    EXPECT_EQ(now.date(),
              DateTime::Parse(Ask<RaceInfos>(player, requests::ReqGetRaceInfo).Races.front()->Start)->date());
  }
}

// All of a player's energy brings him among the first, ten minutes into the middle. The heaviest fish is luck.
TEST_F(Races, WhoFishesMoreComesFurther) {
  int far = 0, middle = 0, races = 0;
  for (const int level : {14, 25, 40}) {
    Player& player = NewPlayer(level);
    for (const Heat& heat : Heat::On(tables, now, level)) {
      // The rivals as they stand at the end, so a score is measured against their final ones.
      const std::vector<Ptr<UserRace>> rivals = Rivals(tables, heat, heat.end);
      ASSERT_EQ(99U, rivals.size());
      if (heat.row->counts == RaceType::Weight) continue;
      const auto placeAfter = [&](int catches) {
        // Each call begins at 0 and adds up its own catches, so the 13 don't profit from the 50
        // before them.
        float score = 0;
        for (int i = 0; i < catches; ++i) {
          const ResFishing fish = Catch(player, heat);
          score = heat.After(score, fish.ID, fish.Weight, fish.HP);
        }
        // Counts the rivals who are level or better: 0 is the first place, and a tie goes to the
        // rival.
        return static_cast<int>(
            std::ranges::count_if(rivals, [score](const auto& rival) { return rival->Weight >= score; }));
      };
      far += placeAfter(50);
      middle += placeAfter(13);
      ++races;
    }
  }
  // These are whole-number averages over the races that weren't skipped, so 7.9 counts as 7 and
  // passes.
  EXPECT_LT(far / races, 8);
  EXPECT_GT(middle / races, 25);
  EXPECT_LT(middle / races, 65);
}

TEST_F(Races, TheLessonIsRewardedOnce) {
  Player& player = NewPlayer(14);
  const auto reward = [&](int rank) {
    return Ask<GuideRace>(player, requests::ReqGuideRace,
                          {{"rank", std::to_string(rank)}, {"reward", "Ie_jewel_01*9999"}})
        .State;
  };
  EXPECT_EQ(0, reward(1)) << "it hasn't begun";
  EXPECT_EQ(1, Join(player, 1));
  const auto start = Ask<ResTutRace>(player, requests::ReqTutRace);
  EXPECT_EQ("2024-03-07 08:00:00", start.StartTime);
  // The lesson can be rewarded from 290 seconds after its start, here 08:04:50. One second earlier
  // it is refused.
  now = now.AddSeconds(289);
  EXPECT_EQ(0, reward(1));
  now = now.AddSeconds(1);
  // Asking again must not start the time anew.
  EXPECT_EQ(start.StartTime, Ask<ResTutRace>(player, requests::ReqTutRace).StartTime);
  const int letters = Letters(player);
  // Ranks outside 1 to 10 are refused, and don't use up the reward: the 2 after them is still
  // paid.
  EXPECT_EQ(0, reward(0));
  EXPECT_EQ(0, reward(11));
  EXPECT_EQ(1, reward(2));
  // A better rank comes too late. The first one paid stays, as the question for the rank shows.
  EXPECT_EQ(0, reward(1));
  EXPECT_EQ(letters + 1, Letters(player));
  EXPECT_EQ(2, Ask<TheRaceRank>(player, requests::ReqTheRaceRank, {{"id", "1"}}).Rank);
  now = now.AddDays(99);
  LogIn(player);
  EXPECT_TRUE(player.Data.Race.contains("1")) << "else the game asks for its reward again";
}

}  // namespace
}  // namespace game::server
