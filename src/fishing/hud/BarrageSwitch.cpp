/*
 * Flips the chatter setting at a press and shows its state on the button. The setting itself is
 * the only record of it.
 */
#include "fishing/hud/BarrageSwitch.h"

#include "engine/widgets.h"
#include "hub/settings/zq_SettingData.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"

namespace game {

Ref<BarrageSwitch> BarrageSwitch::Instance;
REGISTER(BarrageSwitch, Component)

void BarrageSwitch::OnCreated() {
  Instance = this;
  m_btnBullet->onClick = {this, &BarrageSwitch::_BulletSwitchClick};
}

void BarrageSwitch::Show(bool isThere) {
  m_btnBullet->node()->active(isThere);
  Follow();
}

void BarrageSwitch::_BulletSwitchClick() {
  zq_SettingData& settings = *zq_UserInfo::SetData;
  settings.m_bBullet(!settings.m_bBullet());
  Follow();
}

// Read afresh at each Show and press, so a change made elsewhere is seen when the button is next
// shown.
void BarrageSwitch::Follow() { m_sprBulletSwitch->sprite = zq_UserInfo::SetData->m_bBullet() ? "on" : "off"; }

}  // namespace game
