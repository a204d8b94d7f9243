// When races are held, what counts there, and how far the others have come.
#pragma once

#include "events/competitive/RaceRules.h"
#include "server/Request.h"

namespace game {
struct UserRace;
}

namespace game::server {

// A row of the sheet: what a race is about.
struct RaceRow {
  int no = 0, group = 0;
  RaceType counts = RaceType::Null;
  int place = 0;       // from 0
  std::string target;  // empty: every fish counts
  std::string first, second, third, upTo10, upTo20, upTo100;
  static constexpr const char* Row = "t1-t11";
  FIELDS(RaceRow, no, group, counts, place, target, first, second, third, upTo10, upTo20, upTo100)
  std::vector<std::string> Prizes() const { return {first, second, third, upTo10, upTo20, upTo100}; }
};

// One race. It is for players of some levels; the others have theirs at the same time.
struct Heat {
  int id = 0;
  DateTime start, end;
  int lowest = 0, highest = 0;  // levels
  Ptr<RaceRow> row;

  bool Runs(DateTime now) const { return start <= now && now < end; }
  bool IsFor(int level) const { return lowest <= level && level <= highest; }
  // What a score becomes with this fish.
  float After(float score, const std::string& fish, float weight, float hitPoints) const;

  // None when there has never been such a race.
  static std::optional<Heat> Find(const Tables& tables, int id);
  // Those of a day for players of this level, in order.
  static std::vector<Heat> On(const Tables& tables, DateTime day, int level);
};

// The stand-ins, who fish through every race: what each has reached by then. Nothing of it is kept, and everybody sees
// the same.
std::vector<Ptr<UserRace>> Rivals(const Tables& tables, const Heat& heat, DateTime now);

}  // namespace game::server
