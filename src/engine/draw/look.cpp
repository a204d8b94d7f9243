/*
 * Tells the draw list how labels, sprites and pictures are to be shown. A label is added as it is;
 * a sprite or picture first gathers texture, colour and fill into a Look, and adds nothing when it
 * has no texture.
 */
#include "engine/draw/list.h"
#include "engine/log.h"
#include "engine/material.h"
#include "engine/texture.h"
#include "engine/widgets.h"

namespace engine {

void Label::Draw(draw::List& list) const { list.Add(*this); }

void Sprite::Draw(draw::List& list) const {
  draw::Look look;
  look.texture = picture();
  if (!look.texture) return;
  look.color = color();
  look.border = border == Vec4(0) ? look.texture->border() : border;
  look.flippedX = flippedX;
  look.flippedY = flippedY;
  if (m_fill < 1) {
    const float hidden = 1 - m_fill;
    // A fill of 0.25 shows the left quarter, with to.x at 0.25, or when inverted the right one,
    // with from.x at 0.75. A radial half gives 128 of 256, negative when inverted.
    if (fillKind == Fill::LeftToRight) (fillInverted ? look.from.x : look.to.x) = fillInverted ? hidden : m_fill;
    if (fillKind == Fill::BottomToTop) (fillInverted ? look.from.y : look.to.y) = fillInverted ? hidden : m_fill;
    if (fillKind == Fill::Radial) look.sector = static_cast<int>(m_fill * 255 + 0.5F) * (fillInverted ? -1 : 1);
  }
  list.Add(*this, look);
}

void Picture::BeforeDraw() {
  if (onDraw) Log::Guard("drawing", [this] { onDraw(material); });
}

void Picture::Draw(draw::List& list) const {
  draw::Look look;
  look.texture = texture;
  if (material && !look.texture) look.texture = material->texture();
  if (!look.texture) return;
  const Color tint = material && material->Has("_Color") ? material->color() : White;
  look.color = {color().r * tint.r, color().g * tint.g, color().b * tint.b, 1};
  look.part = part;
  if (material && material->number("_IsOpenFlowLight") > 0) look.gleam = material->number("_FlowLightOffset");
  look.to.x = Math::Clamp01(fill);
  list.Add(*this, look);
}

}  // namespace engine
