/*
 * Keeps the races' clock and, on each tick, walks through today's races to see which one runs and
 * whether a line is due. A tick first copies the server's time into Race, then goes on if the list
 * is there and no line is being posted. The number of the running race is left in Race::RaceID; a
 * start or an end that is five minutes off becomes a bulletin sent through the message centre.
 */
#include "events/competitive/RaceClock.h"

#include <cmath>

#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "core/timers/NewDate.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "events/competitive/Race.h"
#include "fishing/round/FSMManager.h"
#include "net/transport/records/RaceRecords.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(RaceClock, Component)

void RaceClock::OnCreated() { NewDate::Follow(&Race::BeginDay); }

void RaceClock::Tick() {
  Race::DateTimeCur = ToolTime::SerTimeNewest;
  if (Race::HasList() && !Race::isBulletin) RefreshRollingBulletin();
}

// Races that began yesterday are not looked at any more.
void RaceClock::RefreshRollingBulletin() {
  // Two hundredths of a second either way, so 299.99 counts and 299.9 doesn't.
  const auto isFiveMinutes = [](TimeSpan span) { return std::abs(span.totalSeconds() - 300) < 0.02; };
  const Ptr<RaceInfos> list = Race::RaceInfos();
  for (const Ptr<RaceInfoA>& race : list->Races) {
    if (race->DateTimeStart.date() != Race::DateTimeCur.date()) continue;
    const TimeSpan start = race->DateTimeStart - Race::DateTimeCur, end = race->DateTimeEnd - Race::DateTimeCur;
    if (start <= TimeSpan() && end >= TimeSpan()) {
      Race::RaceID = race->ID;
    } else if (Race::RaceID == race->ID) {
      // Only the race that holds the number gives it back; others that are over must not wipe out
      // one that runs.
      Race::RaceID = -1;
    }
    if (isFiveMinutes(start)) {
      Announce("BigGameStart", *race);
    } else if (isFiveMinutes(end)) {
      Announce("BigGameEnd", *race);
    }
  }
}

void RaceClock::Announce(const char* key, const RaceInfoA& race) {
  const std::string name = LocalizationFishS::Get(zq_AllPlaceSubData::GetRaceName(race.Place));
  start(AddRollingBulletin(LocalizationFishS::Get(key, {name})));
}

// A fight isn't disturbed.
Routine RaceClock::AddRollingBulletin(std::string line) {
  const bool isFighting = UISceneManager::IsInGame() && FSMManager::Instance &&
                          FSMManager::Instance->IsGetGameSate(FSMRule::GameFighting_R);
  if (isFighting) co_return;
  // The flag goes down with the routine's frame, so a routine that is cut short can't leave it up
  // and stop the scan.
  const struct Posting {
    Posting() { Race::isBulletin = true; }
    ~Posting() { Race::isBulletin = false; }
  } posting;
  MessageCenter::SendMessage(MsgType::Bulletin, {KeyType::Race, Any(line)});
  co_await Seconds(1);
}

}  // namespace game
