// The timed events of the board's activities.json. Whoever wants to know whether one runs asks here: the login, the
// store's prices and every answer go by the same times.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/fields.h"
#include "events/framework/Commondata_Act.h"

namespace game::server {
using namespace engine;

// An entry of the file; board/README.md tells what its members mean.
struct Activity {
  CallBoardCSProtocal kind = CallBoardCSProtocal::Min;
  int status = 0;      // its number, by which its details are found
  std::string start;   // of the first run
  double days = 0;     // the length of a run
  double every = 0;    // days from one start to the next; 0: it runs once
  int level = 0;       // from which players take part
  bool apart = false;  // its feature tells it at the login, not the list of events
  std::string title, icon, content, net;
  int mainArg = 0, subArg = 0, isShow = 0;
  std::vector<int> discounts;   // percentages of the full price
  std::vector<JsonText> tiers;  // what it pays, in the words of its feature
  FIELDS(Activity, kind, status, start, days, every, level, apart, title, icon, content, net, mainArg, subArg, isShow,
         discounts, tiers)
};

struct ActivityRun {
  Ptr<Activity> event;
  DateTime start, end;
  bool Has(DateTime time) const { return start <= time && time < end; }
  // The same for each run of an event, and for no other: what a player has done in it is kept under this.
  std::string Name() const;
};

class Activities {
 public:
  void Add(const Ptr<Activity>& event) { m_all.push_back(event); }
  // The file is read anew when it has changed. What can't be used is logged and left out.
  void Read(const std::string& folder);

  const std::vector<Ptr<Activity>>& all() const { return m_all; }
  // The run that is on at that moment, else the next one; none after the last.
  static std::optional<ActivityRun> RunOf(const Ptr<Activity>& event, DateTime now);
  // What is on now, or what comes next of this kind, for players of any level.
  std::optional<ActivityRun> Running(CallBoardCSProtocal kind, DateTime now) const;
  std::optional<ActivityRun> Next(CallBoardCSProtocal kind, DateTime now) const;

 private:
  std::string m_text;
  std::vector<Ptr<Activity>> m_all;
};

}  // namespace game::server
