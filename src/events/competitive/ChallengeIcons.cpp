/*
 * Shows two harbour icons while their feature is open and the player's counter fits, and leads
 * through Contests::Visit, which checks for obstacles again and reports them.
 */
#include "events/competitive/ChallengeIcons.h"

#include "data/constants/zq_CommonValue.h"
#include "data/zq_GameData.h"
#include "events/competitive/Contests.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(IconFishAct, HubIcon)
REGISTER(IconActHero, HubIcon)

bool IconFishAct::IsWanted() const {
  return zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENEQPCHA) && zq_UserInfo::UserData()->m_nChaTime == 0;
}
void IconFishAct::Enter() { Contests::Visit(Contest::Gear); }

bool IconActHero::IsWanted() const {
  return zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENACTHERO) && zq_UserInfo::UserData()->m_nAHTimeFree > 0;
}
void IconActHero::Enter() { Contests::Visit(Contest::Hero); }

}  // namespace game
