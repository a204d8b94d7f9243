/*
 * Converts points between the world, the camera's view and the screen. In the view, x and y run
 * from 0 to 1 across the picture and z is the depth in front of the camera. The screen functions
 * go through the view functions and PixelRect, so a change to the view's meaning reaches rays and
 * screen points alike.
 */
#include <cmath>

#include "engine/camera.h"
#include "engine/texture.h"
#include "engine/widgets.h"
#include "engine/world/shown.h"

namespace engine {

void Camera::OnShown() { Shown<Camera>::Add(this); }
void Camera::OnHidden() { Shown<Camera>::Remove(this); }

Ref<Camera> Camera::Main() {
  for (Camera* camera : Shown<Camera>::All()) {
    // The first fitting camera in the list wins; without one the result is null.
    if (!camera->absent() && camera->node()->tag() == "MainCamera") return camera;
  }
  return nullptr;
}

Vec4 Camera::PixelRect() const {
  const auto width = static_cast<float>(target ? target->width() : Screen::pixelWidth());
  const auto height = static_cast<float>(target ? target->height() : Screen::pixelHeight());
  // The rect is in shares of the target or screen: (0.5, 0, 0.5, 1) on 800 by 600 gives (400, 0,
  // 400, 600).
  return {rect.x * width, rect.y * height, rect.z * width, rect.w * height};
}

float Camera::aspect() const {
  const Vec4 pixels = PixelRect();
  return pixels.w > 0 ? pixels.z / pixels.w : 1;
}

// Half the height that the picture shows at distance 1, or everywhere when flat.
static float HalfHeight(const Camera& camera) {
  // A view of 90 degrees gives 1. The clamp keeps the tangent finite and above zero.
  return camera.flat ? camera.view : std::tan(Math::Clamp(camera.view, 0.01F, 179.0F) * Math::ToRadians / 2);
}

Vec3 Camera::WorldToView(Vec3 world) const {
  const Vec3 seen = Math::Back(node()->rotation()) * (world - node()->position());
  const float half = HalfHeight(*this) * (flat ? 1 : seen.z);
  // A point level with the camera has depth 0 and would divide by zero.
  const float height = half == 0 ? 1e-9F : half;
  return {0.5F + seen.x / (2 * height * aspect()), 0.5F + seen.y / (2 * height), seen.z};
}

Vec3 Camera::ViewToWorld(Vec3 view) const {
  // Undoes WorldToView. Unless the camera is flat, depth 0 gives the camera's own place for every
  // x and y.
  const float height = HalfHeight(*this) * (flat ? 1 : view.z);
  const Vec3 seen{(view.x - 0.5F) * 2 * height * aspect(), (view.y - 0.5F) * 2 * height, view.z};
  return node()->position() + node()->rotation() * seen;
}

Vec3 Camera::WorldToScreen(Vec3 world) const {
  const Vec3 view = WorldToView(world);
  const Vec4 pixels = PixelRect();
  return {pixels.x + view.x * pixels.z, pixels.y + view.y * pixels.w, view.z};
}

Vec3 Camera::ScreenToWorld(Vec3 screen) const {
  const Vec4 pixels = PixelRect();
  return ViewToWorld({(screen.x - pixels.x) / pixels.z, (screen.y - pixels.y) / pixels.w, screen.z});
}

Camera::Ray Camera::ScreenRay(Vec2 pixels) const {
  // Two depths under the same pixel give the direction, which works for flat cameras too, whose
  // rays are parallel. The ray starts at the nearest depth, not at the camera.
  const Vec3 from = ScreenToWorld({pixels.x, pixels.y, nearest});
  const Vec3 further = ScreenToWorld({pixels.x, pixels.y, nearest + 1});
  return {from, Math::Normal(further - from)};
}

// The target stays as it was, so both cameras may draw to different places.
void Camera::CopySettings(const Camera& other) {
  flat = other.flat;
  view = other.view;
  nearest = other.nearest;
  farthest = other.farthest;
  rect = other.rect;
  layers = other.layers;
  clear = other.clear;
  background = other.background;
}

REGISTER(Camera, Component)

}  // namespace engine
