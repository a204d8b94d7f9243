#include "ui/effects/DrawLine.h"

#include "engine/camera.h"
#include "engine/material.h"

namespace game {

Ref<DrawLine> DrawLine::Instance;
REGISTER(DrawLine, Component)

void DrawLine::OnCreated() {
  Instance = this;
  material = Material::New("Shader/FishLine");
  material->color({0, 1, 0, 1});
}

void DrawLine::OnImageRendered() {
  if (!isShow) return;
  const auto placeOf = [](const Ref<Node>& end) { return end ? end->position() : Vec3(0); };
  Lines::Draw({{placeOf(m_tfStart), placeOf(m_tfEnd)}}, material);
}

}  // namespace game
