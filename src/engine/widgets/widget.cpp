/*
 * Keeps the boxes, colours and order of flat elements and raises the signals that follow a change.
 * Setters for depth, colour and clipping return early on an equal value, so nothing is redone for
 * it. Sizes end in Resize, while the corners of a box are worked out from size and pivot when
 * asked for. A collider without a size of its own borrows the box of its widget.
 */
#include "engine/atlas.h"
#include "engine/material.h"
#include "engine/resources.h"
#include "engine/stage.h"
#include "engine/texture.h"
#include "engine/widgets.h"

namespace engine {

REGISTER(Panel, Component)
REGISTER(Widget, Component)
REGISTER(Sprite, Widget)
REGISTER(Picture, Widget)
REGISTER(BoxCollider, Component)

namespace {

// Where a pivot stands in a box, 0 to 1 from the lower left corner.
constexpr Vec2 kPivots[] = {{0.5F, 0.5F}, {0, 0.5F}, {1, 0.5F}, {0.5F, 1}, {0.5F, 0}, {0, 1}, {1, 1}, {0, 0}, {1, 0}};

// NaN becomes 0 as well, since the comparison fails for it.
float Positive(float length) { return length > 0 ? length : 0; }

}  // namespace

// --- Panel

void Panel::depth(int depth) {
  if (depth == m_depth) return;
  m_depth = depth;
  ++Stage::Get().treeVersion;
}

void Panel::clipCenter(Vec2 center) {
  if (center == m_clipCenter) return;
  m_clipCenter = center;
  onClipMove();
}

void Panel::clipOffset(Vec2 offset) {
  if (offset == m_clipOffset) return;
  m_clipOffset = offset;
  onClipMove();
}

// --- Widget

void Widget::size(Vec2 size) {
  // A size without area leaves the proportion alone, so a widget shrunk to nothing can get its
  // shape back.
  if (size.x > 0 && size.y > 0) m_proportion = size.x / size.y;
  Resize(size);
}

void Widget::width(float width) {
  // At a proportion of 2, a width of 200 gives 200 by 100 under ByWidth; under ByHeight the call
  // changes nothing.
  if (m_aspect == Aspect::Free) size({width, m_size.y});
  if (m_aspect == Aspect::ByWidth) Resize({width, width / m_proportion});
}

void Widget::height(float height) {
  if (m_aspect == Aspect::Free) size({m_size.x, height});
  if (m_aspect == Aspect::ByHeight) Resize({height * m_proportion, height});
}

void Widget::Resize(Vec2 size) {
  const Vec2 sound(Positive(size.x), Positive(size.y));
  if (sound == m_size) return;
  m_size = sound;
  Changed();
}

void Widget::depth(int depth) {
  if (depth == m_depth) return;
  m_depth = depth;
  ++Stage::Get().treeVersion;
  Changed();
}

void Widget::color(Color color) {
  if (color == m_color) return;
  m_color = color;
  Changed();
}

// The box stays where it is and the node goes to the new pivot. For a box of 100 by 40 that
// changes from the middle to the lower left, the corner goes from (-50, -20) to (0, 0), so the
// node shifts by (-50, -20), scaled and turned as the node is.
void Widget::MovePivot(Pivot pivot) {
  const Vec2 corner = boxMin();
  m_pivot = pivot;
  if (!node()) return;
  const Vec3 shift = node()->localScale() * Vec3(corner - boxMin(), 0);
  node()->localPosition(node()->localPosition() + node()->localRotation() * shift);
}

Vec2 Widget::boxMin() const { return -m_size * kPivots[+m_pivot]; }

float Widget::visibleAlpha() const {
  float alpha = m_color.a;
  for (Ref<Node> at = node(); at; at = at->parent()) {
    for (const Component* component : at->components()) {
      if (component == this || component->absent() || !component->enabled()) continue;
      if (component->face() == Face::Panel) alpha *= static_cast<const Panel*>(component)->alpha();
      // Other widgets on the same node don't count, those above do. An own alpha of 0.5 under a
      // widget with 0.5 and a panel with 0.8 gives 0.2.
      if (component->face() == Face::Widget && at != node()) alpha *= static_cast<const Widget*>(component)->alpha();
    }
  }
  return alpha;
}

Ref<Panel> Widget::panel() const { return node() ? node()->Above<Panel>() : nullptr; }

// --- Pictures

void Sprite::fill(float amount) { m_fill = Math::Clamp01(amount); }

Ptr<Texture> Sprite::picture() const {
  // A search that found nothing is remembered too and is repeated only once the name or the atlas
  // changes.
  if (sprite == m_pictureName && atlas == m_pictureAtlas) return m_picture;
  m_pictureName = sprite;
  m_pictureAtlas = atlas;
  return m_picture = Atlas::Find(atlas, sprite);
}

void Sprite::MakeNatural() {
  if (const Ptr<Texture> natural = picture()) size(Vec2(natural->width(), natural->height()));
}

void Picture::MakeNatural() {
  if (texture) size(Vec2(texture->width(), texture->height()));
}

void Picture::path(std::string path) {
  texture = path.empty() ? nullptr : Resources::Load<Texture>(path);
  m_path = std::move(path);
}

// --- Collider

Vec2 BoxCollider::boxMin() const {
  // Without a size and without a widget the box shrinks to the point `center`.
  const Ref<Widget> widget = size == Vec2(0) ? Get<Widget>() : nullptr;
  return center + (widget ? widget->boxMin() : size * -0.5F);
}

Vec2 BoxCollider::boxMax() const {
  const Ref<Widget> widget = size == Vec2(0) ? Get<Widget>() : nullptr;
  return center + (widget ? widget->boxMax() : size * 0.5F);
}

}  // namespace engine
