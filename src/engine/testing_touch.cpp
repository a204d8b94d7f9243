/*
 * Turns gestures into touch input and steps the frames that handle it. Places are kept in units
 * and become pixels only on the way to Touch or Screen's counterpart there. A press or move notes
 * where its finger is, so that a release, which is given no place, happens there.
 */
#include <algorithm>
#include <map>

#include "engine/testing.h"
#include "engine/touch.h"
#include "engine/widgets.h"

namespace engine::drive {

namespace {

std::map<int, Vec2> fingers;  // where they were last, in units

std::string PathOf(Ref<Node> node) {
  std::string path = node ? node->name() : "nothing";
  while (node && (node = node->parent())) path = node->name() + "/" + path;
  return path;
}

}  // namespace

// The box is in the node's own coordinates, hence ToWorld. A collider goes before a widget; with
// neither, the node's origin is taken.
Place::Place(const Ref<Node>& node) : units(node->position()), node(node) {
  Vec2 middle(0);
  if (const Ref<BoxCollider> collider = node->Get<BoxCollider>()) {
    middle = (collider->boxMin() + collider->boxMax()) * 0.5F;
  } else if (const Ref<Widget> widget = node->Get<Widget>()) {
    middle = (widget->boxMin() + widget->boxMax()) * 0.5F;
  }
  units = Vec2(node->ToWorld(Vec3(middle, 0)));
}

void Press(const Place& place, int finger) {
  fingers[finger] = place.units;
  Touch::Press(Screen::ToPixels(place.units), finger);
  Frames();
}

void Move(const Place& place, int finger) {
  fingers[finger] = place.units;
  Touch::Move(Screen::ToPixels(place.units), finger);
  Frames();
}

void Release(int finger) {
  Touch::Release(Screen::ToPixels(fingers[finger]), finger);
  Frames();
}

bool Tap(const Place& place) {
  Press(place);
  // Read before the release, while the finger is down. A place without a node counts as met.
  const Ref<Node> met = Touch::under();
  const bool isMet = !place.node || met == place.node;
  if (!isMet) Log::Warning("A tap on " + PathOf(place.node) + " met " + PathOf(met));
  Release();
  return isMet;
}

void Drag(const Place& from, const Place& to, int frames) {
  Press(from);
  const Vec2 start = from.units, way = to.units - from.units;
  // Begins at 1, as Press already stands at the start: five frames reach 0.2, 0.4 and so on to 1.
  for (int i = 1; i <= frames; ++i) Move(start + way * (static_cast<float>(i) / static_cast<float>(frames)));
  Release();
}

void Back() {
  Touch::PressBack();
  Frames();
}

void Type(std::string_view text) {
  Touch::Type(text);
  Frames();
}

void ScreenSize(int pixelWidth, int pixelHeight) { Screen::Resize(pixelWidth, pixelHeight); }

}  // namespace engine::drive
