/*
 * Decides which mesh and materials a renderer shows, and bends meshes for skinned ones. Materials
 * are shared by shader until Own makes a copy for one renderer; Drawn then prefers that copy as
 * long as the shared material it came from is still in place. SkinnedRenderer leaves its mesh
 * untouched and bakes weights and swing into another one.
 */
#include <algorithm>
#include <cmath>

#include "engine/model.h"
#include "engine/time.h"
#include "engine/world/lit.h"
#include "engine/world/shaders.h"
#include "engine/world/shown.h"

namespace engine {

Ptr<Material> CommonMaterial(std::string_view shader) {
  // Never destroyed, so it can still be used while the program shuts down. A material that could
  // not be made is not stored, and the next call tries again.
  static auto& materials = *new Map<std::string, Ptr<Material>>;
  if (const Ptr<Material>* found = materials.get(shader)) return *found;
  const Ptr<Material> made = Material::New(shader);
  if (made) materials.Set(std::string(shader), made);
  return made;
}

void Renderer::OnShown() { Shown<Renderer>::Add(this); }
void Renderer::OnHidden() {
  Shown<Renderer>::Remove(this);
  ForgetModel(*this);
}

void Renderer::shape(std::string shape) {
  // Setting the same name again leaves a mesh that was assigned directly in place.
  if (shape == m_shape) return;
  m_shape = std::move(shape);
  mesh = m_shape.empty() ? nullptr : Mesh::Ready(m_shape);
  if (!shared) shared = CommonMaterial("Lit");
}

void Renderer::shader(std::string shader) {
  if (shader.empty() || (shared && shared->shader == shader)) return;
  shared = CommonMaterial(shader);
  m_hasShader = true;
}

// Part 0 is `shared`, part n is sharedOfParts[n - 1]. Repeated calls return the same copy; once
// the shared material is replaced, a new copy is made and changes to the old one no longer show.
Ptr<Material> Renderer::Own(std::size_t part) {
  const Ptr<Material> from = part == 0 ? shared : sharedOfParts.at(part - 1);
  if (!from) return nullptr;
  // Has to come before the reference is taken, as growing may move the copies.
  if (m_copies.size() <= part) m_copies.resize(part + 1);
  Copy& copy = m_copies[part];
  if (copy.own && copy.from == from) return copy.own;
  copy = {from, Ptr<Material>::New(*from)};
  if (!copy.own->name.ends_with(" (Instance)")) copy.own->name += " (Instance)";
  return copy.own;
}

std::vector<Ptr<Material>> Renderer::materials() {
  std::vector<Ptr<Material>> all;
  for (std::size_t part = 0; part <= sharedOfParts.size(); ++part) {
    // Parts without a material are left out, so places in the list can differ from part numbers.
    if (Ptr<Material> own = Own(part)) all.push_back(std::move(own));
  }
  return all;
}

// Makes no copies. Parts beyond the list fall back to `shared`, and the result may be null.
const Material* Renderer::Drawn(std::size_t part) const {
  const Ptr<Material>& from = part == 0 || part > sharedOfParts.size() ? shared : sharedOfParts[part - 1];
  const bool hasCopy = part < m_copies.size() && m_copies[part].own && m_copies[part].from == from;
  return hasCopy ? m_copies[part].own.get() : from.get();
}

float SkinnedRenderer::weight(int shape) const {
  const auto index = static_cast<std::size_t>(shape);
  return shape >= 0 && index < m_weights.size() ? m_weights[index] : 0;
}

void SkinnedRenderer::weight(int shape, float weight) {
  if (shape < 0 || !mesh || static_cast<std::size_t>(shape) >= mesh->shapes.size()) return;
  // Keeps the weights set so far; new ones start at 0.
  m_weights.resize(mesh->shapes.size());
  m_weights[static_cast<std::size_t>(shape)] = weight;
}

bool SkinnedRenderer::bent() const {
  return swing != 0 || std::ranges::any_of(m_weights, [](float weight) { return weight != 0; });
}

Ptr<Mesh> SkinnedRenderer::Bake() const {
  Ptr<Mesh> baked = Ptr<Mesh>::New();
  Bake(*baked);
  return baked;
}

// Needs a mesh. Starts from its resting vertices each time, so repeated baking into the same
// target does not add up. Normals are copied unbent.
void SkinnedRenderer::Bake(Mesh& into) const {
  into.vertices = mesh->vertices;
  into.normals = mesh->normals;
  into.uvs = mesh->uvs;
  into.colors = mesh->colors;
  into.triangles = mesh->triangles;
  into.parts = mesh->parts;
  ++into.version;
  for (std::size_t i = 0; i < std::min(m_weights.size(), mesh->shapes.size()); ++i) {
    const std::vector<Vec3>& moves = mesh->shapes[i].moves;
    // Weights are percentages: 50 moves a vertex by half.
    const float part = m_weights[i] / 100;
    if (part == 0) continue;
    for (std::size_t v = 0; v < std::min(moves.size(), into.vertices.size()); ++v) into.vertices[v] += moves[v] * part;
  }
  if (swing == 0 || into.vertices.empty()) return;
  // The body lies along z with its head in front; the further back, the wider it swings.
  float front = into.vertices[0].z, back = front;
  for (const Vec3& vertex : into.vertices) {
    front = std::max(front, vertex.z);
    back = std::min(back, vertex.z);
  }
  // Keeps a mesh that is flat along z from dividing by zero.
  const float length = std::max(front - back, 1e-6F);
  // Reduced to one turn while still a double; a float would lose the fine steps as the time grows.
  const auto turns = static_cast<float>(std::fmod(Time::game() * static_cast<double>(swingSpeed), 1.0));
  for (Vec3& vertex : into.vertices) {
    const float along = (front - vertex.z) / length;
    const float angle = 2 * Math::Pi * (turns - along * 0.8F);
    // The sway grows from 0.15 at the head to 1 at the tail: with swing 0.1 and length 2 that is
    // 0.03 and 0.2. The tail lags 0.8 of a turn behind, which makes a wave run backwards.
    vertex.x += swing * length * (0.15F + 0.85F * along * along) * std::sin(angle);
  }
}

REGISTER(Renderer, Component)
REGISTER(SkinnedRenderer, Renderer)

}  // namespace engine
