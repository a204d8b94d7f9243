// The season pass: seven days of quests, and thirty levels with rewards. Each player has a season of his own, which
// begins with a login, or when the last one ends while he plays.
#include <algorithm>
#include <span>

#include "data/tables/EventTables.h"
#include "data/zq_MailData.h"
#include "engine/text.h"
#include "net/transport/records/EventRecords.h"
#include "net/transport/records/FishingRecords.h"
#include "server/Answers.h"
#include "server/Deeds.h"
#include "server/Later.h"
#include "server/features/payment/Products.h"
#include "server/features/player/rewards.h"
#include "server/features/social/mails.h"
#include "server/players/Rules.h"
#include "web/service/ActivityRecords.h"

namespace game::server {

namespace {

using Level = SeasonTheoryRewardData;

constexpr int kFirstLevel = 10;  // the player's
constexpr int kDays = 7, kHighest = 30;
// Both are negative, so a quest with progress below 0 no longer counts deeds. Reached means that
// its experience still waits, taken that it has been added.
constexpr float kReached = -1, kTaken = -2;  // progress of quests

// Also before its first day, when the clock has been set back.
bool IsOn(const SeasonTheory& season, DateTime now) { return DateTime::Parse(season.EndData) > now; }

Ptr<Level> LevelOf(const Tables& tables, int level) { return tables.Find("SeasonTheoryRewardData", &Level::Lv, level); }

// Exp is the sum over the whole season, and each row holds the sum its level needs. All rows are
// looked at, so one gain can pass several levels: with thresholds of 100 and 200 for levels 2 and
// 3, going from 90 to 210 leads straight to 3. The level never falls.
void Gain(const Tables& tables, SeasonTheory& season, int experience) {
  season.Exp += experience;
  for (const Ptr<Level>& row : tables.Rows<Level>("SeasonTheoryRewardData")) {
    if (row->Exp <= season.Exp) season.Lv = std::max(season.Lv, row->Lv);
  }
}

// What has been begun of a level stays.
void AddLevels(const Tables& tables, SeasonTheory& season, int levels) {
  // The threshold of level 2 serves as the size of every level, which fits only a table with even
  // steps. If it is 100, a player at level 2 with 130 who gets two levels has 330: level 4, with
  // the same 30 begun.
  const Ptr<Level> second = LevelOf(tables, 2);
  // At level 28 only 2 of 5 levels fit. At level 30 or above it is none.
  const int fitting = std::clamp(kHighest - season.Lv, 0, levels);
  if (second && fitting > 0) Gain(tables, season, fitting * second->Exp);
}

// --- Its quests

void Count(Request& request, const Deed& deed) {
  const Ptr<SeasonTheory>& season = request.save.SeasonTheory;
  if (!season) return;
  // The season's first date is day 1, the number with which the quests' Open is compared.
  const int today = (request.now.date() - DateTime::Parse(season->StartData).value_or(request.now)).days() + 1;
  for (const Ptr<SeasonTheoryQuest>& quest : season->Quest) {
    const auto row = request.tables.Find("SeasonTheoryQuestData", &SeasonTheoryQuestData::ID, quest->ID);
    // Passes over quests that are reached or taken, and those whose day has not come. Deeds done
    // before that day are not made up for later.
    if (!row || quest->Prog < 0 || quest->Open > today) continue;
    const float done = Goal{row->Type, row->PC, row->PT, row->PP}.After(quest->Prog, deed);
    if (done == quest->Prog) continue;
    // The count gives way to the marker once the goal is met. The experience is not added here but
    // in TakeExperience, when the player asks or the season ends.
    quest->Prog = done >= row->PP ? kReached : done;
    News(request).ST.push_back(Ptr<STQuestInfo>::New(STQuestInfo{quest->ID, quest->Prog}));
  }
}

Ptr<SeasonTheoryQuest> QuestOf(const Request& request, std::string_view id) {
  const Ptr<SeasonTheory>& season = request.save.SeasonTheory;
  // The loop may run over a copy of the list, but its pointers lead to the quests in the save, so
  // callers can change what they get.
  for (const auto& quest : season ? season->Quest : std::vector<Ptr<SeasonTheoryQuest>>()) {
    if (quest->ID == id) return quest;
  }
  return nullptr;
}

ResSTAddExp TellLevel(const SeasonTheory& season, const std::string& day = "") {
  return {1, season.Lv, season.Exp, day};
}

// Shared by the player's own claim and the end of the season. The marker changes before the
// experience is added, so a second call for the same quest returns false.
bool TakeExperience(const Tables& tables, SeasonTheory& season, SeasonTheoryQuest& quest) {
  const auto row = tables.Find("SeasonTheoryQuestData", &SeasonTheoryQuestData::ID, quest.ID);
  if (!row || quest.Prog != kReached) return false;
  quest.Prog = kTaken;
  Gain(tables, season, row->Exp);
  return true;
}

ResSTAddExp FinishQuest(Request& request) {
  const Ptr<SeasonTheoryQuest> quest = QuestOf(request, request.Text("questID"));
  // A quest was found only if there is a season, so the season can be read here without asking
  // again.
  if (!quest || !TakeExperience(request.tables, *request.save.SeasonTheory, *quest)) return {};
  return TellLevel(*request.save.SeasonTheory);
}

ResSTAddExp OpenChest(Request& request) {
  constexpr int experience = 100;
  const Ptr<SeasonTheory>& season = request.save.SeasonTheory;
  const std::string today = request.now.date().Text(TimeForm);
  // Once a calendar day: the date of the last opening is compared as text, so any other date opens
  // the chest again.
  if (!season || season->ResetDate == today) return {};
  season->ResetDate = today;
  Gain(request.tables, *season, experience);
  return TellLevel(*season, today);
}

// The race and the world boss, whose quests change without a reply that tells of it.
ResQuestState TellQuests(Request& request) {
  // The progress is told raw, so the game also sees -1 for reached and -2 for taken. A quest that
  // is not there counts as 0.
  const auto progress = [&request](const char* id) {
    const Ptr<SeasonTheoryQuest> quest = QuestOf(request, id);
    return quest ? quest->Prog : 0;
  };
  return {progress("SQ00037"), progress("SQ00028")};
}

// --- Its rewards

struct Slot {
  // Pointers to members let one loop in Collect serve both tracks, though their items stand in
  // different columns.
  std::string Level::* item;
  int Level::* count;
};
constexpr Slot kFree[] = {{&Level::ItemID1, &Level::ItemNum1}};
constexpr Slot kBought[] = {{&Level::ItemID2, &Level::ItemNum2}, {&Level::ItemID3, &Level::ItemNum3}};

// Of the levels after the marker, up to this one.
void Collect(const Request& request, int& marker, int upTo, std::span<const Slot> slots, Map<std::string, int>& won) {
  // The marker is the last level already paid. With 3 and upTo 5 this pays levels 4 and 5 and
  // leaves the marker at 5. A level without a row pays nothing but is passed all the same.
  for (int level = std::max(marker, 0) + 1; level <= upTo; ++level) {
    const Ptr<Level> row = LevelOf(request.tables, level);
    if (!row) continue;
    for (const Slot& slot : slots) {
      const std::string& item = (*row).*slot.item;
      if (!item.empty() && item != "Empty") won[item] += (*row).*slot.count;
    }
  }
  // The marker is a reference into the season, so this is what keeps a level from being paid
  // twice. It never moves back.
  marker = std::max(marker, upTo);
}

// Of both tracks, as far as he has them.
Map<std::string, int> CollectAll(const Request& request, SeasonTheory& season) {
  const int level = std::min(season.Lv, kHighest);
  Map<std::string, int> won;
  Collect(request, season.NReward, level, kFree, won);
  // Without the bought track its marker stays where it is, so a later purchase still pays for the
  // levels reached before it.
  if (season.Style > 0) Collect(request, season.HReward, level, kBought, won);
  return won;
}

ResSTReward Give(Request& request, int marker, const Map<std::string, int>& won) {
  const Given given = GiveAll(request, won);
  return {1, marker, given.totals, given.items};
}

// Pays a single level for each request, the next one after the marker. An empty reply means that
// there is none to take.
ResSTReward TakeNext(Request& request, int SeasonTheory::* marker, std::span<const Slot> slots) {
  SeasonTheory& season = *request.save.SeasonTheory;
  int& taken = season.*marker;
  if (taken >= std::min(season.Lv, kHighest)) return {};
  Map<std::string, int> won;
  Collect(request, taken, taken + 1, slots, won);
  // Collect has already moved the marker through this reference, so the reply carries the new
  // value.
  return Give(request, taken, won);
}

ResSTReward TakeFree(Request& request) {
  return request.save.SeasonTheory ? TakeNext(request, &SeasonTheory::NReward, kFree) : ResSTReward();
}

ResSTReward TakeBought(Request& request) {
  const Ptr<SeasonTheory>& season = request.save.SeasonTheory;
  return season && season->Style > 0 ? TakeNext(request, &SeasonTheory::HReward, kBought) : ResSTReward();
}

ResSTReward TakeAll(Request& request) {
  const Ptr<SeasonTheory>& season = request.save.SeasonTheory;
  if (!season) return {};
  const int level = std::min(season->Lv, kHighest);
  // Refused only when neither track has anything left. Without the bought track the free one
  // decides alone.
  if (season->NReward >= level && (season->Style < 1 || season->HReward >= level)) return {};
  return Give(request, level, CollectAll(request, *season));
}

// --- Its days

// What came after a season's end, for the next one.
struct NextSeason {
  bool hasTrack = false;
  // Counted above the first level, so 29 is the most that can be of use.
  int levels = 0;
  FIELDS(NextSeason, hasTrack, levels)
};

// The end is midnight seven dates later. A season begun on the 1st at 15:00 runs through the 7th
// and is over when the 8th begins.
void BeginToday(SeasonTheory& season, DateTime now) {
  season.StartData = now.date().Text(TimeForm);
  season.EndData = now.date().AddDays(kDays).Text(TimeForm);
}

// Of a season that has been moved, its days before.
struct OwnDays {
  // Ties the kept days to one season, so that a note left from an earlier one is ignored.
  int season = 0;
  std::string start, end;
  FIELDS(OwnDays, season, start, end)
};

// A season that would begin later begins today: the clock has been set back. Once that is right again, so are its days.
// What the player has of it stays.
void FollowClock(Request& request, SeasonTheory& season) {
  const auto own = request.player.Note<OwnDays>();
  const auto start = DateTime::Parse(own.start);
  const bool isMoved = start && own.season == season.Season;
  if (DateTime::Parse(season.StartData) > request.now) {
    // Only the first move is noted. At a second one the season already carries borrowed days, and
    // noting those would lose the real ones.
    if (!isMoved) request.player.Note(OwnDays{season.Season, season.StartData, season.EndData});
    BeginToday(season, request.now);
  } else if (isMoved && *start <= request.now) {
    // The real end may have passed by now, in which case ThisSeason goes on to the next season
    // right after this.
    season.StartData = own.start;
    season.EndData = own.end;
  }
}

// Reads the number of the season that is still in the save, so it must run before that one is
// replaced. The caller stores the result.
Ptr<SeasonTheory> Next(Request& request) {
  const auto season = Ptr<SeasonTheory>::New();
  season->Season = request.save.SeasonTheory ? std::max(0, request.save.SeasonTheory->Season) + 1 : 1;
  // Must stand before AddLevels, which measures from it how many levels still fit.
  season->Lv = 1;
  BeginToday(*season, request.now);
  for (const auto& quest : request.tables.Rows<SeasonTheoryQuestData>("SeasonTheoryQuestData")) {
    season->Quest.push_back(Ptr<SeasonTheoryQuest>::New(SeasonTheoryQuest{quest->ID, 0, quest->Open}));
  }
  const auto paid = request.player.Note<NextSeason>();
  season->Style = paid.hasTrack ? 1 : 0;
  AddLevels(request.tables, *season, paid.levels);
  // What was bought ahead is now in the new season. Clearing the note keeps it from counting for
  // the one after as well.
  request.player.Note(NextSeason());
  return season;
}

// Nobody loses what he has earned: what still waits when a season is over comes by letter.
void SendWhatWaits(Request& request, SeasonTheory& last) {
  // Comes before CollectAll, because this experience can raise the level and with it the rewards
  // that are due. Quests that did not reach their goal add nothing.
  for (const Ptr<SeasonTheoryQuest>& quest : last.Quest) TakeExperience(request.tables, last, *quest);
  zq_MailData letter;
  letter.Title = "_Letter_Season";
  letter.Content = "_Letter_Season_Text";
  MailAll(request, letter, CollectAll(request, last));
}

void GoOn(Request& request, const Due&);
// Stands before ThisSeason, which sets it, while GoOn calls ThisSeason in turn.
const AtTime ending("season", GoOn);

const SeasonTheory& ThisSeason(Request& request) {
  Ptr<SeasonTheory>& season = request.save.SeasonTheory;
  // The days are put right first, since the test for the end depends on them.
  if (season) FollowClock(request, *season);
  if (!season || !IsOn(*season, request.now)) {
    // Keeps hold of the old season, because the next line replaces it in the save through the
    // reference.
    const Ptr<SeasonTheory> last = season;
    season = Next(request);
    if (last) SendWhatWaits(request, *last);
  }
  // Set at each call, as FollowClock may have moved the end.
  request.Later(ending, "", DateTime::Parse(season->EndData).value_or(request.now));
  return *season;
}

// Who is here when one ends learns of the next.
void GoOn(Request& request, const Due&) {
  // During a login nothing is pushed, since Begin brings the season up to date there.
  if (!request.isLogin) request.Push("NewSeason", ToJson(ThisSeason(request)));
}

void Begin(Request& request, Login& login) {
  // Below this level no season is made, so the rest of the code must reckon with a save that has
  // none.
  if (request.save.Base.Level < kFirstLevel) return;
  const SeasonTheory& season = ThisSeason(request);
  constexpr int code = +CallBoardCSProtocal::SeasonTheory;
  com::qx::networking::ActivityData told;
  told.Name = "board_season";
  told.ActType = told.Id = code;
  told.StartTime = season.StartData;
  told.EndTime = season.EndData;
  login.told.NewPlayerAct->Set(code, JsonText{ToJson(told)});
}

// --- What is sold of it

// The season for which a purchase counts that comes now.
NextSeason Bought(const Request& request) {
  // Needs a season in the save. Level 12 becomes 11 here, since levels are counted above the
  // first, as in the note for the next season.
  const SeasonTheory& season = *request.save.SeasonTheory;
  return IsOn(season, request.now) ? NextSeason{season.Style > 0, season.Lv - 1} : request.player.Note<NextSeason>();
}

void Deliver(Request& request, bool hasTrack, int levels) {
  SeasonTheory& season = *request.save.SeasonTheory;
  // Asked again at delivery, because the season may have ended since Find worked out the price.
  // The goods then wait in the note until Next uses them.
  if (IsOn(season, request.now)) {
    if (hasTrack) season.Style = 1;
    return AddLevels(request.tables, season, levels);
  }
  auto next = request.player.Note<NextSeason>();
  next.hasTrack |= hasTrack;
  // Level 1 and 29 more make 30, so anything above that would be lost.
  next.levels = std::min(next.levels + levels, kHighest - 1);
  request.player.Note(next);
}

// What he pays and gets nothing for when it is delivered goes onto the money card.
std::optional<Product> Find(Request& request, const std::string& id) {
  constexpr std::string_view some = "SeasonLv1_";
  const bool isAll = id == "SeasonBookMax", hasTrack = isAll || id == "SeasonBook1";
  // "SeasonLv1_5" stands for five levels. "SeasonLv1" alone gives none and is no product, but its
  // price is the measure for a single level below.
  const int levels = isAll                  ? kHighest - 1
                     : id.starts_with(some) ? Text::Int(std::string_view(id).substr(some.size()))
                                            : 0;
  const auto price = [&request](const std::string& what) {
    const auto row = request.tables.Find("SeasonTheoryPayData", &SeasonTheoryPayData::ID, what);
    return row ? row->Price : 0;
  };
  Product product{.price = price(id), .kind = Delivery::SeasonLevels, .goods = {}};
  // Turns away ids without a price row, and also level counts below 1, which the clamp below could
  // not take.
  if (product.price == 0 || (levels < 1 && !hasTrack)) return {};
  if (hasTrack) product.kind = isAll ? Delivery::SeasonAll : Delivery::Season;
  if (!request.save.SeasonTheory) {
    product.isSold = true;
    return product;
  }
  const NextSeason has = Bought(request);
  const int fitting = std::clamp(kHighest - 1 - has.levels, 0, levels);
  // Say five levels cost 500 and one costs 100. At level 28 only two fit, so the worth is 200 and
  // the other 300 go onto the money card. A track that the player already has is worth nothing.
  const int worth = (hasTrack && !has.hasTrack ? price("SeasonBook1") : 0) + fitting * price("SeasonLv1");
  product.isSold = worth == 0;
  if (worth < product.price) product.goods.push_back({"Ie_MoneyCard_01", product.price - worth, 0});
  // Runs after Find has returned, so it takes its values by copy.
  product.delivered = [hasTrack, levels](Request& buying, ResPayResult& told) {
    Deliver(buying, hasTrack, levels);
    if (!hasTrack) told.GiftInfo = Ptr<GiftInfo>::New(0, levels);
  };
  return product;
}

// The game asks after a delivery. It is told what stands, and given nothing.
ResSTChangeStyle TellTrack(Request& request) {
  const Ptr<SeasonTheory>& season = request.save.SeasonTheory;
  // A player without the bought track gets an empty reply.
  if (!season || season->Style < 1) return {};
  return {1, season->Style, season->Lv, season->Exp};
}

ResSTAddExp TellBoughtLevels(Request& request) {
  // Changes nothing, as the levels were added by Deliver.
  return request.save.SeasonTheory ? TellLevel(*request.save.SeasonTheory) : ResSTAddExp();
}

const AtLogin beginning(Begin);
const AtDeed counting(Count);
const Products products(&Find);
const Answers answers = {
    {requests::ReqSeasonTheoryAddExp, FinishQuest},    {requests::ReqSeasonTheoryFreeExp, OpenChest},
    {requests::ReqSeasonTheoryQuestState, TellQuests}, {requests::ReqSeasonTheoryNormalReward, TakeFree},
    {requests::ReqSeasonTheoryHighReward, TakeBought}, {requests::ReqSeasonTheoryOneKeyReward, TakeAll},
    {requests::ReqSeasonTheoryChangeStyle, TellTrack}, {requests::ReqSeasonTheoryChangeStyleMax, TellTrack},
    {requests::ReqSeasonTheoryBuyLv, TellBoughtLevels}};

}  // namespace

}  // namespace game::server
