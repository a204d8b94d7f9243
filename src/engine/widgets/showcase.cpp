/*
 * Shows a model inside the box of a widget, scaled to fit, centred and turned by dragging. A path
 * is only stored until OnCreated has run; from then on it loads the model and passes it to Show.
 * Show hangs the model below a holder node, and Fit measures it there and places the holder. The
 * model's own transform is left alone.
 */
#include "engine/showcase.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/list.h"
#include "engine/layout.h"
#include "engine/model.h"

namespace engine {

REGISTER(Showcase, Widget)

namespace {

const bool isKnown = Layouts::AddElement("showcase", [](Ref<Node> node) { node->Add<Showcase>(); });

// How much room a model takes in the space of the node that holds it.
struct Room {
  // Starts inside out, so the first vertex sets both corners, and a model without vertices stays
  // recognizable as empty.
  Vec3 low{1e30F}, high{-1e30F};

  explicit Room(const Ref<Node>& holder) {
    for (const Ref<Renderer>& renderer : holder->AllBelow<Renderer>(Node::Inactive)) {
      if (!renderer->mesh) continue;
      for (const Vec3& vertex : renderer->mesh->vertices) Add(*holder, *renderer->node(), vertex);
    }
  }
  bool empty() const { return low.x > high.x; }

 private:
  // Step by step, because a window that is just opening may have no size yet.
  void Add(const Node& holder, const Node& part, Vec3 place) {
    // Stops short of the holder, so its own scale and turn don't enter the measurement, and Fit
    // can run again and again without drifting.
    for (const Node* at = &part; at != &holder; at = at->parent().get())
      place = at->localPosition() + at->localRotation() * (at->localScale() * place);
    low = glm::min(low, place);
    high = glm::max(high, place);
  }
};

}  // namespace

void Showcase::OnCreated() {
  m_isMade = true;
  if (!m_holder && !m_path.empty()) path(m_path);
}

void Showcase::path(std::string path) {
  m_path = std::move(path);
  if (m_isMade) Show(m_path.empty() ? nullptr : Resources::Make(m_path));
}

void Showcase::Show(const Ref<Node>& model) {
  if (m_holder) Destroy(m_holder);
  m_holder = nullptr;
  if (!model) return;
  m_holder = Node::New("model", node());
  model->parent(m_holder);
  Fit();
}

Ref<Node> Showcase::model() const {
  return m_holder && !m_holder->children().empty() ? m_holder->children().front() : nullptr;
}

void Showcase::turn(Vec3 degrees) {
  m_turn = degrees;
  // Sideways drags land here as well, so a turn measures all vertices anew.
  Fit();
}

void Showcase::OnDrag(Vec2 movement) {
  if (turnable) turn(m_turn - Vec3(0, movement.x * 0.5F, 0));
}

void Showcase::Fit() {
  if (!m_holder) return;
  const Room room(m_holder);
  if (room.empty()) return;
  const Vec3 center = (room.low + room.high) * 0.5F, half = room.high - center;
  // The width is the diagonal of the footprint, so a turn about the upright axis stays within it.
  // Halves of 3, 1 and 4 give 10 wide and 2 high; in a box of 200 by 100 the scale is the smaller
  // of 20 and 50.
  const float wide = 2 * std::hypot(half.x, half.z), high = 2 * half.y;
  const float scale = std::min(width() / std::max(wide, 1e-6F), height() / std::max(high, 1e-6F));
  const Quat turned = Math::FromEuler(m_turn);
  m_holder->localScale(Vec3(scale));
  m_holder->localRotation(turned);
  // The holder turns and scales about its origin, so the centre's offset is turned and scaled
  // alike before it is taken off. That puts the model's centre in the middle of the box.
  m_holder->localPosition(Vec3((boxMin() + boxMax()) * 0.5F, 0) - turned * (center * scale));
}

std::vector<Renderer*> Showcase::renderers() const {
  std::vector<Renderer*> found;
  for (const Ref<Renderer>& renderer : node()->AllBelow<Renderer>()) {
    if (renderer->isOn()) found.push_back(renderer.get());
  }
  return found;
}

void Showcase::Draw(draw::List& list) const { list.Add(*this); }

}  // namespace engine
