// A way that may be locked: the button of a screen, and the panel that says what locks it.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;

class ViewTiny_DoorLock : public Component {
 public:
  void In() { tm->active(true); }

 protected:
  void OnCreated() override;

 private:
  Ref<Node> tm;
  Ref<ClickDad> m_btnOut;
  FIELDS(ViewTiny_DoorLock, tm, m_btnOut)
};

class UI_DoorToFishing : public Component {
 public:
  void GoBtnEnable(bool isEnable);  // how the button looks

 protected:
  void OnCreated() override;

 private:
  Ref<ClickDad> m_btnEnter;
  Ref<ViewTiny_DoorLock> m_viewDoorLock;
  FIELDS(UI_DoorToFishing, m_btnEnter, m_viewDoorLock)
};

}  // namespace game
