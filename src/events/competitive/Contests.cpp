/*
 * Checks the way into a contest, starts its round and clears up after it. Visit looks up the
 * contest's row, reports an obstacle or opens its window. Begin first ends what was on and drops
 * waiting popups, then lets the caller set its marks and goes to the water. The marks live in the
 * contests' own static state.
 */
#include "events/competitive/Contests.h"

#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "events/competitive/Race.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "events/competitive/zq_EquipChallenge.h"
#include "player/topbar/ExpValueS.h"
#include "scene/place/places.h"
#include "tutorial/Tut_Switch.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

struct Way {
  Contest contest;
  const char *feature, *window;
  // A pointer, so that the level is read when the message is shown and not when the table is
  // built.
  const int* level;
};
using V = zq_CommonValue;
using G = zq_GameData;
// Visit uses the row it finds without a test, so a new Contest value needs a row here.
constexpr Way kWays[] = {{Contest::Race, V::FUNOPENRACE, "ViewTiny_RaceInfos", &G::RaceOpenLv},
                         {Contest::Gear, V::FUNOPENEQPCHA, "ViewTiny_EquipChallenge", &G::EqpChallengeLv},
                         {Contest::Hero, V::FUNOPENACTHERO, "ViewTiny_ActHero", &G::ActHeroLv},
                         {Contest::Boss, V::FUNOPENWORLDBOSS, "ViewTiny_WorldBoss", &G::WorldBossLv}};

bool HasBoss() {
  constexpr auto kind = LimitActivity::ActivityType::WorldBoss;
  return !ActivityManage::instance()->GetActivitys<WorldBossActivity>(kind).empty();
}

// The key of what is in the way, or none.
const char* Obstacle(const Way& way) {
  // The order decides which message wins: a closed feature is told before maintenance or a missing
  // boss.
  const bool isRace = way.contest == Contest::Race;
  if (!G::CanOpenFun(way.feature) || (isRace && !Race::IsOpen)) return "_Level_Open";
  if (isRace && Race::IsMaintain) return "_RaceMainten";
  if (way.contest == Contest::Boss && !HasBoss()) return "_TodayNotActivity";
  return nullptr;
}

}  // namespace

bool Contests::Visit(Contest contest, const ActionGeneric<const ActionDefault&>& leave) {
  const Way& way = *std::ranges::find(kWays, contest, &Way::contest);
  if (const char* const why = Obstacle(way)) {
    CommUIRem::ShowCommonMark(why, "", {}, 1.3F, {*way.level});
    return false;
  }
  const ActionDefault open = [window = way.window] { OpenWindows::Visit(window); };
  leave ? leave(open) : open();
  return true;
}

void Contests::Begin(int place, const ActionDefault& marks, std::string_view bossScene) {
  // Ending comes before the marks are set; the other way round it would wipe the new race's type.
  End();
  DropPopups();
  marks();
  ZqUtil::GoToContest(place, bossScene);
}

void Contests::LeaveRaceFor(const ActionDefault& next) {
  // A race that is set but whose own time is out lets the player go on unasked.
  const bool isRacing = UISceneManager::IsInGame() && Race::Type != RaceType::Null && !Race::IsMyTimeOut;
  isRacing ? ViewTiny_CommonPrompt::RaceNotEndRemider(next) : next();
}

void Contests::End() {
  zq_ActHeroFishing::ActHeroRestore();
  zq_EquipChallenge::ChallengeRestore();
  // The type is cleared and its old value tested in one step, so ending again doesn't tell the
  // tutorial a second time.
  if (std::exchange(Race::Type, RaceType::Null) != RaceType::Null) Tut_Switch::LeaveRace();
}

void Contests::DropPopups() {
  ViewQueue::RestoreQueue();
  ViewQueue::Nil_ChangeExecute();
  // Comes last, since the reset before it would drop what is queued here.
  ExpValueS::QueueAgain();
}

}  // namespace game
