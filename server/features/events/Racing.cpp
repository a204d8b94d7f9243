#include "server/features/events/Racing.h"

#include <algorithm>

#include "data/tables/WorldTables.h"
#include "engine/text.h"
#include "net/transport/records/RaceRecords.h"
#include "server/features/fishing/Bite.h"
#include "social/StandIns.h"

namespace game::server {

namespace {

constexpr int kFirst = 9, kLast = 21, kPause = 2;  // hours at which they start
// (21 - 9) / 2 + 1 = 7 starts: 9, 11 and so on up to 21.
constexpr int kPerDay = (kLast - kFirst) / kPause + 1;

struct Group {
  int lowest, highest;
};
// The groups don't overlap, so a level belongs to one at most; below 14 and above 45 there are no
// races.
constexpr Group kGroups[] = {{14, 21}, {22, 32}, {33, 45}};

// The rows of a group take turns.
std::optional<Heat> HeatAt(const Tables& tables, DateTime start, int group) {
  const int hour = start.hour();
  if (group < 1 || group > std::ssize(kGroups) || hour < kFirst || hour > kLast || (hour - kFirst) % kPause != 0) {
    return std::nullopt;
  }
  std::vector<Ptr<RaceRow>> rows = tables.Rows<RaceRow>("RaceData");
  std::erase_if(rows, [group](const Ptr<RaceRow>& row) { return row->group != group; });
  if (rows.empty()) return std::nullopt;
  // Numbers the starts through all days, seven a day, so 21:00 is followed directly by 9:00 of the
  // next day and the rows go on in turn.
  const auto turn = (start.date() - DateTime()).days() * kPerDay + (hour - kFirst) / kPause;
  const auto [lowest, highest] = kGroups[group - 1];
  // The group takes up the last digit, so there can be no more than nine groups.
  const int id = Text::Int(start.Text("yyyyMMdd").substr(2) + start.Text("HH")) * 10 + group;
  return Heat{id, start, start.AddHours(1), lowest, highest, rows[static_cast<std::size_t>(turn) % rows.size()]};
}

}  // namespace

float Heat::After(float score, const std::string& fish, float weight, float hitPoints) const {
  if (!row->target.empty() && fish != row->target) return score;
  switch (row->counts) {
    // Here only the heaviest fish counts: a score of 5 stays 5 after a fish of 3, where the
    // default would make it 8.
    case RaceType::Weight:
      return std::max(score, weight);
    case RaceType::Amount:
      return score + 1;
    case RaceType::INTEGRATION:
      return score + hitPoints;
    default:
      return score + weight;
  }
}

// Date, hour and group: 241224091.
std::optional<Heat> Heat::Find(const Tables& tables, int id) {
  // Takes 241224091 apart from the right: group 1, hour 9, day 24, month 12, year 24.
  const int hour = id / 10 % 100, day = id / 1000 % 100, month = id / 100000 % 100, year = id / 10000000;
  if (id < 0 || hour > 23) return std::nullopt;
  const DateTime start(2000 + year, month, day, hour);
  return start == DateTime() ? std::nullopt : HeatAt(tables, start, id % 10);
}

std::vector<Heat> Heat::On(const Tables& tables, DateTime day, int level) {
  std::vector<Heat> heats;
  for (int group = 1; group <= std::ssize(kGroups); ++group) {
    if (level < kGroups[group - 1].lowest || level > kGroups[group - 1].highest) continue;
    for (int hour = kFirst; hour <= kLast; hour += kPause) {
      if (const auto heat = HeatAt(tables, day.date().AddHours(hour), group)) heats.push_back(*heat);
    }
  }
  return heats;
}

// Each has a pace of his own. A player who fishes all the time is as quick as the first of them.
std::vector<Ptr<UserRace>> Rivals(const Tables& tables, const Heat& heat, DateTime now) {
  constexpr float quickest = 70, slower = 5;  // seconds for a fish
  const Ptr<zq_MapData> place = tables.Find("MapData", &zq_MapData::m_iNO, heat.row->place + 1);
  if (!place) return {};
  const Shoal shoal(tables, *place);
  // Time stops at the end of the race, so later calls give the final scores. Before the start it
  // is negative and nobody has a fish.
  const auto lasted = static_cast<float>((std::min(now, heat.end) - heat.start).totalSeconds());
  std::vector<Ptr<StandIn>> people = tables.Rows<StandIn>(StandIn::Sheet);
  Chance order(static_cast<unsigned>(heat.id));
  // Shuffles with the race's number as seed: the order differs between races but is the same on
  // each call, and it decides who is quick.
  for (std::size_t i = people.size(); i > 1; --i) {
    std::swap(people[i - 1], people[static_cast<std::size_t>(order.Range(0, static_cast<int>(i) - 1))]);
  }
  std::vector<Ptr<UserRace>> racers;
  for (const Ptr<StandIn>& one : people) {
    const auto number = static_cast<unsigned>(racers.size());
    const float pace = quickest + slower * static_cast<float>(number);
    // Each racer has his own sequence. With a shared one, more fish for the first as time goes on
    // would change what the others had already caught.
    Chance chance(static_cast<unsigned>(heat.id) * 100 + number);
    const auto racer = racers.emplace_back(Ptr<UserRace>::New());
    *racer = {one->uid, std::clamp(one->level, heat.lowest, heat.highest), 0, one->head, one->name, 0};
    // The first racer's pace of 70 gives waits of 35 to 105 seconds.
    const auto next = [&] { return pace * chance.Range(0.5F, 1.5F); };
    for (float time = next(); time <= lasted; time += next()) {
      const Specimen fish = shoal.Draw(chance);
      racer->Weight = heat.After(racer->Weight, fish.id, fish.weight, fish.hitPoints);
    }
  }
  return racers;
}

}  // namespace game::server
