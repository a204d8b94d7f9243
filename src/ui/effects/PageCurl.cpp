/*
 * Keeps the flat vertices and computes the curled ones from them at each late tick, so one curl
 * never builds on the last. The whole node is then turned by rho.
 */
#include "ui/effects/PageCurl.h"

#include <algorithm>
#include <cmath>

#include "engine/model.h"

namespace game {

REGISTER(PageCurl, Component)

void PageCurl::OnCreated() {
  const Ref<Renderer> page = Get<Renderer>();
  page->mesh = Ptr<Mesh>::New(*page->mesh);  // the shape itself is shared
  m_page = page->mesh->vertices;
}

void PageCurl::LateTick() {
  if (m_page.empty()) return;
  Mesh& mesh = *Get<Renderer>()->mesh;
  std::ranges::transform(m_page, mesh.vertices.begin(), [this](Vec3 flat) { return Curled(flat); });
  mesh.MakeNormals();
  ++mesh.version;
  node()->localEuler({0, rho, 0});
}

Vec3 PageCurl::Curled(Vec3 flat) const {
  const float away = std::hypot(flat.x, flat.y - Y), angle = std::sin(theta);
  // Both values are divisors below. A point at the tip stays where it is, and without an angle
  // there is no cone.
  if (away == 0 || angle == 0) return flat;
  const float radius = away * angle, turn = std::asin(flat.x / away) / angle;
  const float raised = radius * (1 - std::cos(turn));
  return {radius * std::sin(turn), away + Y - raised * angle, raised * std::cos(theta)};
}

}  // namespace game
