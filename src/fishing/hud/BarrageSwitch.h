// Turns the chatter over the water on and off. It shows while the player may cast.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;

class BarrageSwitch : public Component {
 public:
  static Ref<BarrageSwitch> Instance;
  void Show(bool isThere);

 protected:
  void OnCreated() override;

 private:
  void _BulletSwitchClick();
  void Follow();

  Ref<ClickDad> m_btnBullet;
  Ref<Sprite> m_sprBulletSwitch;
  FIELDS(BarrageSwitch, m_btnBullet, m_sprBulletSwitch)
};

}  // namespace game
