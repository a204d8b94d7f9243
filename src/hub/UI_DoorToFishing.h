// The way to a fishing place that may be locked, and the panel that says so.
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
  void GoBtnEnable(bool isEnable);

 protected:
  void OnCreated() override;

 private:
  Ref<ClickDad> m_btnEnter;
  Ref<ViewTiny_DoorLock> m_viewDoorLock;
  FIELDS(UI_DoorToFishing, m_btnEnter, m_viewDoorLock)
};

}  // namespace game
