/*
 * Changes surfaces over time: flames take over a mesh once at the start, MatAnima puts on the next
 * picture when its timer has run out, and UVMove shifts texture offsets by the time passed.
 */
#include "scene/decor/surfaces.h"

#include <cmath>

#include "engine/time.h"

namespace game {

REGISTER(FireEffect, Component)
REGISTER(MatAnima, Component)
REGISTER(UVMove, Component)

void FireEffect::OnStarted() {
  const Ref<Renderer> burning = node()->parent()->parent()->Get<Renderer>();
  for (const Ref<Renderer>& flame : m_Meshs) flame->mesh = burning->mesh;
}

void MatAnima::Tick() {
  _Timer -= Time::delta();
  if (_Timer >= 0) return;
  _Timer = m_fUpdateTimer;
  const Ref<Node> parent = node()->parent();
  // The timer has already been set again, so an inactive parent holds the sequence at its picture
  // instead of skipping ahead.
  if (!parent || parent->active()) SetMatChange();
}

void MatAnima::SetMatChange() {
  if (m_ListRenderTex.empty()) return;
  if (_Index >= m_ListRenderTex.size()) _Index = 0;
  m_objTarger->material()->texture(m_ListRenderTex[_Index++]);
}

void UVMove::Tick() {
  const Ptr<Material> material = m_Renderer ? m_Renderer->material() : nullptr;
  if (!material) return;
  // Within the picture: a sum that grew for days would stand still in the end.
  const auto moved = [](Vec2 offset, Vec2 way) {
    offset += way * Time::delta();
    // Keeps the fraction in either direction: 1.2 becomes 0.2 and -0.25 becomes 0.75.
    return Vec2(offset.x - std::floor(offset.x), offset.y - std::floor(offset.y));
  };
  material->offset(moved(material->offset(), uvMove));
  if (uvMaskMove.x == 0 || uvMaskMove.y == 0) return;
  material->offset(moved(material->offset("_MaskTex"), uvMaskMove), "_MaskTex");
}

}  // namespace game
