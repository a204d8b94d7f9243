/*
 * Moves the fish on a player's line from one fate to the next. It is a single CurrentFish in the
 * player's notes: HookNew stores it under a new FID, Current hands it to later requests if fate
 * and FID agree, and RoundEnds passes its end to the actions registered for its round. Those can
 * use TakeCatch and NoteRecord for what the catch changes in the save.
 */
#include "server/features/fishing/Catch.h"

#include <algorithm>
#include <array>
#include <tuple>

#include "data/tables/FishTables.h"
#include "quests/QuestType.h"
#include "server/features/events/Festivals.h"
#include "server/players/Rules.h"

namespace game::server {

bool CurrentFish::IsAskedAgain(const CurrentFish& next) const {
  // Compares what the cast is for, not the fish: a repeat gets the stored one, whatever has been
  // chosen since.
  const auto aim = [](const CurrentFish& one) {
    return std::tie(one.place, one.round, one.race, one.water, one.difficulty, one.hero, one.level);
  };
  return fate == Fate::Hooked && aim(*this) == aim(next);
}

CurrentFish Current(const Request& request, Fate fate, const std::string& fid) {
  const auto current = request.player.Note<CurrentFish>();
  if (current.fate != fate || fid != std::to_string(current.fish.FID)) throw Refused{StateUnit::Err_Rewarded};
  return current;
}
CurrentFish Current(const Request& request, Fate fate) { return Current(request, fate, request.Text("fid")); }

ResFishing Hook(Request& request, CurrentFish chosen) {
  const auto last = request.player.Note<CurrentFish>();
  return last.IsAskedAgain(chosen) ? last.fish : HookNew(request, std::move(chosen));
}

ResFishing HookNew(Request& request, CurrentFish chosen) {
  chosen.fate = Fate::Hooked;
  chosen.fish.State = 1;
  // Reads the old FID before the note is overwritten. After 1000, a clock at 1000 gives 1001 and
  // one at 1500 gives 1500, so a player's numbers keep rising.
  chosen.fish.FID = std::max(request.player.Note<CurrentFish>().fish.FID + 1, request.now.unix());
  request.player.Note(chosen);
  return chosen.fish;
}

// --- Ends

namespace {

struct Ends {
  RoundEnds::Action landed = nullptr, lost = nullptr;
};

Ends& EndsOf(Round round) {
  // Built at the first call, since RoundEnds objects in other files register during static
  // initialization, in no certain order. It needs a place for each Round.
  static std::array<Ends, 5> all;
  return all.at(static_cast<std::size_t>(round));
}

}  // namespace

RoundEnds::RoundEnds(Round round, Action landed, Action lost) { EndsOf(round) = {landed, lost}; }

void RoundEnds::Landed(Request& request, CurrentFish& current) { EndsOf(current.round).landed(request, current); }

void RoundEnds::Lost(Request& request, CurrentFish& current) {
  if (const Action lost = EndsOf(current.round).lost) lost(request, current);
}

void NoteRecord(Request& request, const ResFishing& fish) {
  const std::string now = request.now.Text(TimeForm);
  auto& records = request.save.Record;
  const auto known =
      std::ranges::find_if(records, [&](const Ptr<FishingRec>& record) { return record && record->ID == fish.ID; });
  if (known == records.end()) {
    // Catches count from 0.
    records.push_back(Ptr<FishingRec>::New(FishingRec{fish.ID, fish.Grade, fish.Len, fish.Weight, now, 0, 0}));
    return;
  }
  FishingRec& record = **known;
  ++record.Catches;
  // Must come before the two lines below, which raise what it compares with. Against grade 2 and
  // weight 5, a fish of grade 3 and weight 4 sets length and grade, while the weight stays 5.
  if (fish.Grade > record.Grade || fish.Weight > record.Weight) record.Length = fish.Len;
  record.Grade = std::max(record.Grade, fish.Grade);
  record.Weight = std::max(record.Weight, fish.Weight);
}

namespace {

void CountCatch(Request& request, const ResFishing& fish, const Ptr<zq_FishData>& species) {
  const auto grade = static_cast<float>(fish.Grade);
  request.Count(QuestType::fishall, fish.ID);
  request.Count(QuestType::fishid, fish.ID);
  request.Count(QuestType::fishmeet, fish.ID);
  request.Count(QuestType::fishsize, fish.ID, fish.Len);
  request.Count(QuestType::fishgrade, fish.ID, grade);
  request.Count(QuestType::fishidgrade, fish.ID, grade);
  if (species) request.Count(QuestType::fishstar, fish.ID, static_cast<float>(species->m_iRareRate));
}

}  // namespace

void TakeCatch(Request& request, const ResFishing& fish) {
  const Ptr<zq_FishData> species = request.tables.Find("FishData", &zq_FishData::m_strID, fish.ID);
  // Nothing is counted for an unknown species, or for a group where CaughtToday gives null.
  if (int* const today = species ? CaughtToday(request.save, request.now, species->m_iTypeGroup) : nullptr) ++*today;
  for (const Ptr<Equip>& drop : fish.DropEquip) request.Give(drop->ID, drop->Count);
  CountCatch(request, fish, species);
}

}  // namespace game::server
