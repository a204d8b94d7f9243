// Races: who takes part, what his catches count, and what he wins.
#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/zq_MailData.h"
#include "engine/text.h"
#include "events/EventSave.h"
#include "net/transport/records/RaceRecords.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/Later.h"
#include "server/features/events/Racing.h"
#include "server/features/fishing/Catch.h"
#include "server/features/social/mails.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// Runs races from the list of them to the letters with prizes. A player enters a race's RaceBook
// by joining or by his first catch, landed fish change his score there, and Standing ranks these
// scores together with computed rivals. Once a race has been over for kSettles, its book is
// settled a single time: racers with a catch get their place saved and a letter. The books live in
// the realm's notes and are worked on as copies, so a change counts after it has been handed back
// with Note. The lesson bypasses the books and uses the player's own save and notes.
constexpr double kSettles = 10;  // seconds after the end
// Settled books last this long after a race's end. So do results in a save, or longer while a
// letter still names the race.
constexpr int kKeptDays = 7;

struct Racer {
  int uid = 0;
  float score = 0;
  FIELDS(Racer, uid, score)
};

// The players in a race, without the stand-ins.
struct RaceBook {
  int id = 0;
  // Stays with the book after settling, so that later passes don't award again while the scores
  // can still be read for places.
  bool isSettled = false;
  std::vector<Racer> racers;
  FIELDS(RaceBook, id, isSettled, racers)

  Racer* Find(int uid) {
    const auto racer = std::ranges::find(racers, uid, &Racer::uid);
    return racer == racers.end() ? nullptr : &*racer;
  }
};

struct RaceBooks {
  std::vector<RaceBook> all;
  FIELDS(RaceBooks, all)

  RaceBook* Find(int id) {
    const auto book = std::ranges::find(all, id, &RaceBook::id);
    return book == all.end() ? nullptr : &*book;
  }
  // Adds an empty book if there is none. The reference points into the vector, so opening another
  // book can invalidate it.
  RaceBook& Open(int id) {
    if (RaceBook* const book = Find(id)) return *book;
    return all.emplace_back(RaceBook{id, false, {}});
  }
};

void AskForLevel(const Request& request) {
  if (!HasOpened(request.tables, request.save, "competitive")) throw Refused{StateUnit::LvNotEnough};
}

int MainNumber(const Request& request) { return Text::Int(engine::detail::TextOf(request.asked.MainArg)); }

// --- Who stands where

using Racers = std::vector<Ptr<UserRace>>;

// All who have caught something, and `self` in any case: without a catch he is the last.
Racers Standing(const Request& request, const Heat& heat, int self) {
  Racers racers = Rivals(request.tables, heat, request.now);
  auto books = request.realm.Note<RaceBooks>();
  RaceBook& book = books.Open(heat.id);
  // Added to the local copy, which isn't noted back: looking at a standing enters nobody into the
  // race.
  if (!book.Find(self)) book.racers.push_back({self, 0});
  for (const Racer& one : book.racers) {
    const auto player = request.players.Listed(one.uid);
    // Without a catch a racer is left out, but `self` stays, since Of relies on finding him.
    if (!player || (one.score <= 0 && one.uid != self)) continue;
    racers.push_back(Ptr<UserRace>::New(UserRace{one.uid, player->Level, 0, player->Head, player->Name, one.score}));
  }
  // The heaviest come first. UIDs settle ties, so that the order doesn't change from one call to
  // the next: 40 and 70 with equal catches stand as 70, 40, but with nothing caught as 40, 70.
  std::ranges::sort(racers, std::greater(), [](const Ptr<UserRace>& one) {
    return std::pair(one->Weight, one->Weight > 0 ? one->UID : -one->UID);
  });
  // Ranks count from 0 here. Award and Rank add the 1 that players see.
  for (std::size_t rank = 0; rank < racers.size(); ++rank) racers[rank]->Rank = static_cast<int>(rank);
  return racers;
}

// Dereferences what it finds without a check, so the player must be in the list: either he was
// `self` when it was made or he has a score.
const UserRace& Of(const Racers& racers, int uid) {
  return **std::ranges::find(racers, uid, [](const Ptr<UserRace>& one) { return one->UID; });
}

// Those in these places, as far as there are any.
Racers Places(const Racers& racers, int first, int last) {
  // The last place is included and both ends are clamped: of 8 racers, places 5 to 9 give the
  // three at 5, 6 and 7, and a first place beyond the end gives none.
  const int all = static_cast<int>(racers.size());
  return {racers.begin() + std::clamp(first, 0, all), racers.begin() + std::clamp(last + 1, 0, all)};
}

// --- The end

// His place counts from 0. The last prize is also for all behind its tier.
void Award(Request& request, int race, int place, float score, const std::vector<std::string>& prizes) {
  // With four prizes, a place in tier 6 gets prize 3, the last one. The list must not be empty:
  // the tier would be -1 and at() below would throw.
  const int tier = std::min(RaceRules::TierOf(place), static_cast<int>(prizes.size()) - 1);
  // Saved counting from 1, as Rank hands it out unchanged.
  request.save.Race.Set(std::to_string(race), Ptr<RaceInfo>::New(RaceInfo{place + 1, score}));
  zq_MailData letter;
  letter.Title = "_Letter_Race";
  letter.Content = "_Letter_Race_Text";
  letter.ConditionType = zq_MailData::RaceResult;
  letter.m_iRaceID = race;
  letter.m_iRaceRankLv = tier;
  // A prize is written as items joined by "&", each an ID and a number joined by "*": "a*2&b*1"
  // encloses two of a and one of b.
  for (const std::string& part : Text::Split(prizes.at(static_cast<std::size_t>(tier)), "&")) {
    const std::vector<std::string> item = Text::Split(part, "*");
    Enclose(letter, item.at(0), Text::Int(item.at(1)));
  }
  request.Mail(letter);
}

void Settle(const Request& request, const Heat& heat, const RaceBook& book) {
  const Racers standing = Standing(request, heat, 0);
  for (const Racer& racer : book.racers) {
    Player* const player = request.players.Find(racer.uid);
    // Who joined but caught nothing gets neither a saved result nor a letter.
    if (!player || racer.score <= 0) continue;
    Request winner = request.For(*player);
    // Several players may be settled during one player's login, and it is a login for him alone.
    winner.isLogin = request.isLogin && racer.uid == request.player.UID;
    Award(winner, heat.id, Of(standing, racer.uid).Rank, racer.score, heat.row->Prizes());
  }
}

// All races that have ended, each once and for all who were there.
void SettleWhatIsOver(Request& request) {
  auto books = request.realm.Note<RaceBooks>();
  std::vector<std::pair<Heat, RaceBook>> over;
  const std::size_t before = books.all.size();
  // Sorts the books while dropping some. A race that ended on the 1st at 12:00 is left alone until
  // 12:00:10, then marked and collected by the first pass, and dropped by a pass after the 8th at
  // 12:00. Books whose race is no longer in the tables go at once.
  std::erase_if(books.all, [&](RaceBook& book) {
    const auto heat = Heat::Find(request.tables, book.id);
    if (!heat) return true;
    if (heat->end.AddSeconds(kSettles) > request.now) return false;
    if (std::exchange(book.isSettled, true)) return heat->end.AddDays(kKeptDays) < request.now;
    over.emplace_back(*heat, book);
    return false;  // the places go by it
  });
  // A dropped book has to be stored too, so comparing sizes matters even when nothing is to be
  // settled.
  if (over.empty() && books.all.size() == before) return;
  // The marks are stored before the first letter goes out, so that another pass finds these races
  // already settled.
  request.realm.Note(books);
  for (const auto& [heat, book] : over) Settle(request, heat, book);
}

// Enter sets the time for this. It doesn't look at which race is due, since a login or a question
// may have settled that one before.
const AtTime settling("race is over", [](Request& request, const Due&) { SettleWhatIsOver(request); });

// Old results that no letter names any more; that of the lesson stays.
void Forget(Request& request) {
  const std::vector<zq_MailData> letters = LettersOf(request);
  for (const std::string& id : request.save.Race.keys()) {
    const auto heat = Heat::Find(request.tables, Text::Int(id));
    // A result whose race isn't found is kept. The lesson's must last, because EndLesson takes it
    // as the sign that the prize has been given.
    const bool isOld = heat && heat->end.AddDays(kKeptDays) < request.now;
    if (isOld && std::ranges::count(letters, heat->id, &zq_MailData::m_iRaceID) == 0) request.save.Race.erase(id);
  }
}

const AtLogin renewal([](Request& request) {
  Forget(request);
  SettleWhatIsOver(request);
});

// --- Before the start

// For players of his level today and tomorrow, and what he has joined since yesterday.
RaceInfos List(Request& request) {
  SettleWhatIsOver(request);
  std::vector<Heat> heats;
  auto books = request.realm.Note<RaceBooks>();
  for (const DateTime day : {request.now, request.now.AddDays(1)}) {
    for (const Heat& heat : Heat::On(request.tables, day, request.save.Base.Level)) heats.push_back(heat);
  }
  for (RaceBook& book : books.all) {
    const auto heat = Heat::Find(request.tables, book.id);
    // Counted from midnight: at 15:00 on the 5th, a race that began on the 4th at 00:00 is still
    // recent.
    const bool isRecent = heat && heat->start >= request.now.date().AddDays(-1);
    // Keeps a joined race in the list when his level has since left its range, and doesn't list
    // one twice that was found by level.
    if (isRecent && book.Find(request.player.UID) && std::ranges::count(heats, book.id, &Heat::id) == 0) {
      heats.push_back(*heat);
    }
  }
  // Being stable, it leaves races with the same start in the order collected, those found by level
  // before those merely joined.
  std::ranges::stable_sort(heats, {}, &Heat::start);
  RaceInfos reply{1, request.now.Text(TimeForm), {}};
  for (const Heat& heat : heats) {
    const auto race = reply.Races.emplace_back(Ptr<RaceInfoA>::New());
    race->ID = heat.id;
    race->Start = heat.start.Text(TimeForm);
    race->End = heat.end.Text(TimeForm);
    race->Place = heat.row->place;
    race->Type = +heat.row->counts;
    race->Fish = heat.row->target;
    race->Reward = heat.row->Prizes();
    race->LvStart = heat.lowest;
    race->LvEnd = heat.highest;
  }
  return reply;
}

// Whether he takes part now.
bool Enter(Request& request, int id) {
  const auto heat = Heat::Find(request.tables, id);
  if (!heat || !heat->Runs(request.now)) return false;
  auto books = request.realm.Note<RaceBooks>();
  RaceBook& book = books.Open(id);
  // Comes before the check of his level, so who has risen out of the range during the race stays
  // in it. Returning here also keeps the quest from counting twice.
  if (book.Find(request.player.UID)) return true;
  if (!heat->IsFor(request.save.Base.Level)) return false;
  book.racers.push_back({request.player.UID, 0});
  // Stored only after all checks, so a refused player leaves no empty book behind.
  request.realm.Note(books);
  // Exactly the moment from which SettleWhatIsOver takes the race as over; any earlier and it
  // would find nothing to settle.
  request.Later(settling, std::to_string(id), heat->end.AddSeconds(kSettles));
  request.Count(QuestType::attendrace);
  return true;
}

// --- The lesson: against robots that live on the player's device

struct RaceLesson {
  bool isJoined = false;
  FIELDS(RaceLesson, isJoined)
};

// Joining again succeeds as well, but the quest counts just the first time, which the player's
// note remembers.
bool EnterLesson(Request& request) {
  if (!request.player.Note<RaceLesson>().isJoined) {
    request.player.Note(RaceLesson{true});
    request.Count(QuestType::attendrace);
  }
  return true;
}

// State is 1 for who takes part and -1 for who doesn't. The lesson has its own fixed id and skips
// the checks of time and level range that Enter makes.
JoinRace Join(Request& request) {
  AskForLevel(request);
  const int id = request.Int("raceid");
  JoinRace reply;
  reply.State = (id == RaceRules::Lesson ? EnterLesson(request) : Enter(request, id)) ? 1 : -1;
  return reply;
}

// The first start is kept and returned on later calls, so asking again doesn't restart the time
// that EndLesson measures.
ResTutRace BeginLesson(Request& request) {
  AskForLevel(request);
  std::string& start = request.save.PlayData.TutRace;
  if (start.empty()) start = request.now.Text(TimeForm);
  return {start};
}

// The game knows the place, from 1.
GuideRace EndLesson(Request& request) {
  // 290 seconds: a lesson begun at 12:00:00 can be ended from 12:04:50 on.
  constexpr double soonest = 4 * 60 + 50;  // by the board it ends a little early
  constexpr int racers = 10;
  const int rank = request.Int("rank");
  const auto start = DateTime::Parse(request.save.PlayData.TutRace);
  const bool isOver = start && start->AddSeconds(soonest) <= request.now;
  // The saved result shows that the prize was given, so a second call answers 0 and awards
  // nothing.
  if (!isOver || rank < 1 || rank > racers || request.save.Race.contains(std::to_string(RaceRules::Lesson))) return {0};
  // Award counts places from 0, so rank 1 becomes place 0. No weight is known here, hence the
  // score of 0.
  Award(request, RaceRules::Lesson, rank - 1, 0, RaceRules::LessonPrizes());
  return {1};
}

// --- In a race

CurrentFish InRace(const Request& request) {
  CurrentFish next;
  next.round = Round::Race;
  // Stays with the fish until it is landed, where LandInRace reads the race from it.
  next.race = request.Int("raceid");
  return next;
}

// Never refused because the race is over: the fish would have to be fought all the same.
ResFishing CastInRace(Request& request) { return Cast(request, InRace(request)); }
ResFishing TestInRace(Request& request) { return TestCast(request, InRace(request)); }

// Nothing is noted in the player's records, as the game notes nothing there. Who joins by his first catch had told so,
// but it got lost.
void LandInRace(Request& request, CurrentFish& current) {
  // Comes before the question whether he takes part: the fish is his even when it no longer counts
  // for the race.
  TakeCatch(request, current.fish);
  if (!Enter(request, current.race)) return;
  // Must be fetched after Enter, which may store a new racer itself. In an earlier copy Find could
  // give null, and noting that copy would undo the entry.
  auto books = request.realm.Note<RaceBooks>();
  float& score = books.Open(current.race).Find(request.player.UID)->score;
  const ResFishing& fish = current.fish;
  score = Heat::Find(request.tables, current.race)->After(score, fish.ID, fish.Weight, fish.HP);
  request.realm.Note(books);
}

Heat Asked(Request& request, int id) {
  AskForLevel(request);
  const auto heat = Heat::Find(request.tables, id);
  if (!heat) throw Refused{StateUnit::ErrArg};
  return *heat;
}

// Five racers with the player in their middle, as far as possible.
ResRaceRank Around(Request& request, int id) {
  constexpr int shown = RaceRules::Shown;
  const Heat heat = Asked(request, id);
  const Racers all = Standing(request, heat, request.player.UID);
  const int last = static_cast<int>(all.size()) - shown;
  // With five shown of 12 racers, rank 6 gives places 4 to 8, and rank 11 is held back to 7 to 11.
  // With only 3 racers the upper bound would be -2, so it is raised to 0 and all three are shown.
  const int first = std::clamp(Of(all, request.player.UID).Rank - shown / 2, 0, std::max(last, 0));
  return {1, heat.end.Text(TimeForm), Places(all, first, first + shown - 1)};
}

ResRaceRank AroundAfterCatch(Request& request) { return Around(request, request.Int("raceid")); }
ResRaceRank AroundNow(Request& request) { return Around(request, MainNumber(request)); }

// --- Afterwards

// His place from 0, if he has caught something.
std::optional<int> PlaceOf(const Request& request, const Heat& heat) {
  auto books = request.realm.Note<RaceBooks>();
  // Opened in a local copy, so asking about a race that nobody joined leaves no book.
  const Racer* const racer = books.Open(heat.id).Find(request.player.UID);
  if (!racer || racer->score <= 0) return std::nullopt;
  return Of(Standing(request, heat, racer->uid), racer->uid).Rank;
}

ResRaceResult Result(Request& request) {
  using State = RaceResultState;
  constexpr int top = 10, middle = 25, near = 7;
  AskForLevel(request);
  SettleWhatIsOver(request);
  const auto heat = Heat::Find(request.tables, MainNumber(request));
  if (!heat || heat->start > request.now) return {+State::NoResult, 0, {}, {}};
  ResRaceResult reply{+State::Resulting, +heat->row->counts, {}, {}};
  // While the race runs, the answer has its state and what counts, but no places.
  if (heat->Runs(request.now)) return reply;
  const std::optional<int> place = PlaceOf(request, *heat);
  // Without a catch he isn't passed as `self`, or he would appear in the lists with a weight of 0.
  const Racers all = Standing(request, *heat, place ? request.player.UID : 0);
  reply.Top10 = Places(all, 0, top - 1);
  // Places count from 0: 9 is still in the top ten, 10 to 24 are in the top 25, and from 25 on it
  // is Ok.
  reply.State = +(!place            ? State::NoJoin
                  : *place < top    ? State::InTop10
                  : *place < middle ? State::InTop25
                                    : State::Ok);
  if (reply.State == +State::InTop25) reply.LR15 = Places(all, top, middle - 1);
  // Seven on each side and himself make 15: place 30 shows 23 to 37, or fewer where the list ends.
  if (reply.State == +State::Ok) reply.LR15 = Places(all, *place - near, *place + near);
  return reply;
}

// From 1. The lesson's is only in the save.
TheRaceRank Rank(Request& request) {
  AskForLevel(request);
  SettleWhatIsOver(request);
  // Asked first because a saved result can outlast the race's book. It already counts from 1,
  // unlike PlaceOf below; 0 means that he has no place.
  if (const Ptr<RaceInfo> result = request.save.Race.value(request.Text("id"))) return {result->Rank};
  const auto heat = Heat::Find(request.tables, request.Int("id"));
  const std::optional<int> place = heat ? PlaceOf(request, *heat) : std::nullopt;
  return {place ? *place + 1 : 0};
}

const RoundEnds ends(Round::Race, LandInRace);

const Answers answers = {{requests::ReqGetRaceInfo, List},
                         {requests::ReqJoinRace, Join},
                         {requests::ReqRaceFishing, CastInRace},
                         {requests::ReqRaceFishingTest, TestInRace},
                         {requests::ReqUpRaceWeight, AroundAfterCatch},
                         {requests::ReqMyRankAround, AroundNow},
                         {requests::ReqRaceResult, Result},
                         {requests::ReqTheRaceRank, Rank},
                         {requests::ReqTutRace, BeginLesson},
                         {requests::ReqGuideRace, EndLesson}};

}  // namespace

}  // namespace game::server
