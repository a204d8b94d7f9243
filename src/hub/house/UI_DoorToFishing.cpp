/*
 * The entry button opens the lock panel, and the panel's own button closes it.
 */
#include "hub/house/UI_DoorToFishing.h"

#include "engine/widgets.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_DoorLock, Component)
REGISTER(UI_DoorToFishing, Component)

void ViewTiny_DoorLock::OnCreated() {
  m_btnOut->onClick = {this, [this] { tm->active(false); }};
}

void UI_DoorToFishing::OnCreated() { m_btnEnter->onClick += {m_viewDoorLock, &ViewTiny_DoorLock::In}; }

// Changes the sprite alone: the click handler stays bound, so a grey button still opens the panel.
void UI_DoorToFishing::GoBtnEnable(bool isEnable) {
  m_btnEnter->m_strDefault = isEnable ? "button_blue" : "button_grey";
  m_btnEnter->GetSprite()->sprite = m_btnEnter->m_strDefault;
}

}  // namespace game
