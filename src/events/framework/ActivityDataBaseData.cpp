/*
 * Judges one event for the player: whether it is on, whether he has seen it and whether a reward
 * waits. New states are stored first, then EventFunc lets a subclass react, and last the listeners
 * hear of the mark.
 */
#include "events/framework/ActivityDataBaseData.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "engine/device.h"
#include "events/framework/EventKinds.h"
#include "player/zq_UserInfo.h"

namespace game {

std::string ActivityDataBaseData::Name() const { return std::string(kind.name); }

bool ActivityDataBaseData::Runs() const {
  const DateTime now = ToolTime::SerTimeNewest;
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  const int level = player ? player->m_nLevel() : 0;
  // The moments of start and end are themselves outside, the level bounds inside. Without player
  // data the level counts as 0.
  return data->starttime < now && now < data->overtime && data->ShowLevel_Min <= level && level <= data->ShowLevel_Max;
}

DateTime ActivityDataBaseData::SeenUpTo() const { return data->starttime; }

// Any difference counts, so a start moved to an earlier time makes the event new again too.
bool ActivityDataBaseData::IsNew() const { return Preferences::Text(Name()) != SeenUpTo().Text(); }

void ActivityDataBaseData::Seen() {
  Preferences::Set(Name(), SeenUpTo().Text());
  EventShowRedDot();
}

bool ActivityDataBaseData::Waits() const {
  if (data->overtime <= ToolTime::SerTimeNewest) return false;
  return std::ranges::count(m_states, 1) > 0 || std::ranges::count(m_tiers, 1, &SqlDataActivity::Status) > 0;
}

bool ActivityDataBaseData::IsShowRedDot() const { return Waits() || IsNew(); }

void ActivityDataBaseData::States(std::vector<int> states) {
  m_states = std::move(states);
  EventFunc();
  EventShowRedDot();
}

void ActivityDataBaseData::States_v2(std::vector<SqlDataActivity> tiers) {
  m_tiers = std::move(tiers);
  EventFunc();
  EventShowRedDot();
}

void ActivityDataBaseData::EventShowRedDot() {
  // The shared listeners run first; the mark is worked out after them, so it includes what they
  // changed.
  act();
  RedDotCtr(IsShowRedDot());
}

}  // namespace game
