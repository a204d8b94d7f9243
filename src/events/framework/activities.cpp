/*
 * Answers which timed events run and what a round of a challenge costs, without keeping any state
 * of its own. The answers come from three places: the records of ActivityDataManager, the start
 * and end texts in the server's MainTain, and the event list in Commondata_Act. Where a span of
 * time is checked here, both overloads of Runs end in the same comparison with
 * ToolTime::SerTimeNewest.
 */
#include "events/framework/activities.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "events/calendar/SignLandManager.h"
#include "events/competitive/ChallengePrice.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "net/session/Netres.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

// Both ends are left out: at exactly the start or the end nothing runs.
bool Runs(DateTime start, DateTime end) { return start < ToolTime::SerTimeNewest && ToolTime::SerTimeNewest < end; }
// Callers name just the two fields, by pointers to members. As long as there is no MainTain, the
// answer is no.
bool Runs(const std::string MainTain::* start, const std::string MainTain::* end) {
  const Ptr<MainTain>& server = zq_UserInfo::m_MainTen;
  return server && Runs(ToolTime::StringToDate((*server).*start), ToolTime::StringToDate((*server).*end));
}

}  // namespace

bool ZqUtil::IsHaveGachaActivity() { return static_cast<bool>(ActivityDataManager::Of(WelfareRewardUIType::GACHA)); }

bool ZqUtil::IsHaveLimitShopActivity() {
  return static_cast<bool>(ActivityDataManager::Of(WelfareRewardUIType::LiMITSHOP));
}

bool ZqUtil::IsHaveCanActivity() { return Runs(&MainTain::ActivityCanOpen, &MainTain::ActivityCanEnd); }
bool ZqUtil::IsHaveSpecialFishActivity() { return Runs(&MainTain::SpecialFishOpen, &MainTain::SpecialFishEnd); }
bool ZqUtil::IsHaveCNGreenFishActivity() { return Runs(&MainTain::CNGreenFishOpen, &MainTain::CNGreenFishEnd); }

bool ZqUtil::IsShowFightingStyle() { return zq_UserInfo::m_MainTen && zq_UserInfo::m_MainTen->FightingStyle == 1; }

Ptr<ActivityItemData> ZqUtil::GetActivity(int type) {
  const auto& events = Commondata_Act::NewActivityData;
  // The first entry with this code is taken, whether or not its time has come; a caller who needs
  // a running one must check the dates.
  const auto event = std::ranges::find_if(events, [type](const auto& one) { return one->returnenum == type; });
  return event == events.end() ? nullptr : *event;
}

Ptr<ActivityItemData> ZqUtil::DecomActivityData() { return GetActivity(+CallBoardCSProtocal::ActivityDecom); }

bool ZqUtil::IsDecomActivityOpen() {
  // Goes through all entries instead of asking GetActivity, whose first match may be over while a
  // later one runs.
  return std::ranges::any_of(Commondata_Act::NewActivityData, [](const Ptr<ActivityItemData>& event) {
    return event->returnenum == +CallBoardCSProtocal::ActivityDecom && Runs(event->starttime, event->overtime);
  });
}

int ZqUtil::GetSignID(int day) {
  for (const auto& [id, calendar] : SignLandManager::OpenSigns) {
    // If two calendars have the same number of days, the first in the order of OpenSigns counts.
    if (calendar->DaysNum == day) return calendar->signId;
  }
  return 0;
}

int ZqUtil::GetActHeroPrice(int ActHeroLevel) {
  return ChallengePrice::OfHero(ActHeroLevel, zq_UserInfo::UserData()->m_nAHTimeFree);
}

int ZqUtil::GetEquipChallengePrice(int EquipChallengeLevel) {
  return ChallengePrice::OfGear(EquipChallengeLevel, zq_UserInfo::UserData()->m_nChaTime);
}

}  // namespace game
