/*
 * Sets up the three ways into a challenge, each with its button, the level it opens at and a mark
 * for something to do. Renew goes through them as one table, on creation and whenever it is called
 * again, and reads the player's counters afresh each time.
 */
#include "events/competitive/challenge/ViewTiny_ListChallenge.h"

#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/competitive/Contests.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_ListChallenge, ContestWindow)

namespace {

// A boss that is still to come does not count, so the mark waits until the fight is on.
bool HasBossNow() {
  constexpr auto kind = LimitActivity::ActivityType::WorldBoss;
  const auto bosses = ActivityManage::instance()->GetActivitys<WorldBossActivity>(kind);
  return std::ranges::any_of(bosses, [](const auto& boss) { return boss->MActiveState == ActivityState::Activiting; });
}

}  // namespace

void ViewTiny_ListChallenge::OnCreated() {
  ContestWindow::OnCreated();
  Renew();
}

void ViewTiny_ListChallenge::Renew() {
  using V = zq_CommonValue;
  using G = zq_GameData;
  const SaveData_User& player = *zq_UserInfo::UserData();
  struct Entry {
    Ref<ClickDad> button;
    Ref<Label> level;
    Ref<Node> news;
    Contest contest;
    const char* feature;
    int from;
    bool hasNews;
  };
  // Gear and heroes have news while their counter stands at 0, the boss while one is running.
  for (const Entry& entry : {Entry{BtnTrialFishing, m_EqpChaLv, m_EqpChaObj, Contest::Gear, V::FUNOPENEQPCHA,
                                   G::EqpChallengeLv, player.m_nChaTime == 0},
                             Entry{BtnAncientMonster, m_ActHeroLv, m_ActHeroObj, Contest::Hero, V::FUNOPENACTHERO,
                                   G::ActHeroLv, player.m_nAHTimeFree == 0},
                             Entry{BtnWorldBoss, m_WorldBossLv, m_WorldBossObj, Contest::Boss, V::FUNOPENWORLDBOSS,
                                   G::WorldBossLv, HasBossNow()}}) {
    const bool isOpen = G::CanOpenFun(entry.feature);
    // Takes a copy of the contest, because the entry is gone once the loop ends and the click
    // comes later.
    entry.button->onClick = [contest = entry.contest] { Contests::Visit(contest); };
    entry.level->text(LocalizationFishS::Get("_Level_Open", {entry.from}));
    entry.level->node()->active(!isOpen);
    // A closed feature shows its level instead of the mark, even if its counter is 0.
    entry.news->active(isOpen && entry.hasNews);
  }
}

}  // namespace game
