/*
 * Keeps the harbour fixed by giving the camera the inverse of the pose the menu sets, worked out
 * in each late tick from the camera pose stored at creation. Signs are placed through the main
 * camera's projection.
 */
#include "hub/house/HouseEye.h"

#include <cmath>

#include "boot/SceneLoading.h"
#include "engine/camera.h"
#include "engine/widgets.h"

namespace game {

REGISTER(HouseEye, Component)
REGISTER(HouseSign, Component)

void HouseEye::OnCreated() {
  // The tangent grows in proportion to the screen's height, while the angle does not. A view of 60
  // degrees gives 0.577; a screen twice as tall as Screen::Height then gets about 98 degrees.
  m_slope = std::tan(Get<Camera>()->view * Math::ToRadians / 2);
  m_place = node()->localPosition();
  m_turn = node()->localRotation();
}

void HouseEye::LateTick() {
  // What stands in the harbour keeps its size and place among the widgets.
  Get<Camera>()->view = std::atan(m_slope * Screen::height() / Screen::Height) * Math::ToDegrees * 2;
  view->active(harbour->active() && !SceneLoading::instance);
  const Quat back = Math::Back(harbour->localRotation());
  // The shift comes off before the turn is undone. A harbour at rest leaves the stored pose
  // unchanged.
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
