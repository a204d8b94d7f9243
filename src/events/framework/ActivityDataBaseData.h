// What the game makes of an entry in the server's list of events. It is marked until the player has looked at it, and
// whenever it has something for him.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/fields.h"
#include "engine/values.h"
#include "events/framework/SqlDataActivity.h"

namespace game {
using namespace engine;

struct ActivityItemData;
struct EventKind;

class ActivityDataBaseData {
 public:
  ActivityDataBaseData(const EventKind& kind, Ptr<ActivityItemData> entry) : kind(kind), data(std::move(entry)) {}
  virtual ~ActivityDataBaseData() = default;

  const EventKind& kind;
  const Ptr<ActivityItemData> data;
  std::string Name() const;  // in reports

  bool Runs() const;  // now, and for players of his level
  bool IsNew() const;
  void Seen();                      // he is looking at it
  bool Waits() const;               // a reward does, until the event ends
  bool IsShowRedDot() const;        // that, or it is new
  ActionGeneric<bool> RedDotCtr;    // that may have changed
  static inline ActionDefault act;  // the same, of any event

  // One for each reward; 1 can be taken. An event has them in the one form or the other.
  const std::vector<int>& States() const { return m_states; }
  void States(std::vector<int> states);
  const std::vector<SqlDataActivity>& States_v2() const { return m_tiers; }
  void States_v2(std::vector<SqlDataActivity> tiers);

  virtual void GetItems() {}  // once, when it has been made: to ask the server how far the player is

 protected:
  virtual void EventFunc() {}         // its states are others now
  virtual DateTime SeenUpTo() const;  // another moment makes it new again: its start
  void EventShowRedDot();

 private:
  std::vector<int> m_states;
  std::vector<SqlDataActivity> m_tiers;
};

}  // namespace game
