// The challenges that a player can choose from: gear, heroes and the world boss.
#pragma once

#include "events/competitive/ContestWindow.h"

namespace game {

class ClickDad;

class ViewTiny_ListChallenge : public ContestWindow {
 protected:
  void OnCreated() override;

 private:
  void Renew();  // each day has new tries

  Ref<ClickDad> BtnTrialFishing, BtnAncientMonster, BtnWorldBoss;
  Ref<Label> m_EqpChaLv, m_ActHeroLv, m_WorldBossLv;
  Ref<Node> m_EqpChaObj, m_ActHeroObj, m_WorldBossObj;  // there is something to do now
  FIELDS(ViewTiny_ListChallenge, BtnTrialFishing, BtnAncientMonster, BtnWorldBoss, m_EqpChaLv, m_ActHeroLv,
         m_WorldBossLv, m_EqpChaObj, m_ActHeroObj, m_WorldBossObj)
  OPERATIONS(ViewTiny_ListChallenge, Renew)
};

}  // namespace game
