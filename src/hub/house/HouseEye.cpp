#include "hub/house/HouseEye.h"

#include "boot/SceneLoading.h"
#include "engine/widgets.h"
#include "engine/world.h"

namespace game {

REGISTER(HouseEye, Component)
REGISTER(HouseSign, Component)

void HouseEye::OnCreated() {
  m_place = node()->localPosition();
  m_turn = node()->localRotation();
}

void HouseEye::LateTick() {
  view->active(harbour->active() && !SceneLoading::instance);
  const Quat back = Math::Back(harbour->localRotation());
  node()->localPosition(back * (m_place - harbour->localPosition() * kUnit));
  node()->localRotation(back * m_turn);
}

void HouseSign::LateTick() {
  const Ref<Camera> eye = Camera::Main();
  if (!eye || !over) return;
  const Vec3 seen = eye->WorldToScreen(over->position());
  const Vec2 place = Screen::ToUnits({seen.x, seen.y});
  node()->localPosition({place.x, place.y, 0});
}

}  // namespace game
