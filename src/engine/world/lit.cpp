/*
 * Turns renderers into models whose corners have world places and finished colours. LightUp keeps
 * one model per renderer and rebuilds it when its mark, made from mesh, place, tint and materials,
 * changes or when the light has moved on far enough. OfScene supplies that light with a running
 * number, which each model remembers to tell how far it is behind. FindEdges works on a model that
 * LightUp has built, and ForgetModel drops it.
 */
#include "engine/world/lit.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <unordered_map>
#include <utility>

#include "engine/environment.h"
#include "engine/world/shown.h"

namespace engine {

namespace {

Vec3 Rgb(Color color) { return {color.r, color.g, color.b}; }

std::unordered_map<const Renderer*, std::unique_ptr<LitModel>>& Models() {
  // Models are held by pointer, so those handed out by LightUp stay where they are as the map
  // grows.
  static auto& models = *new std::unordered_map<const Renderer*, std::unique_ptr<LitModel>>;
  return models;
}

std::uint64_t MarkOf(const Renderer& renderer) {
  // Gathers what Build reads apart from the light. Something new that Build uses must be marked
  // here too, or models will keep their old look. The renderer must have a mesh.
  std::uint64_t mark = 1;
  Mark(mark, renderer.mesh.get());
  Mark(mark, renderer.mesh->version);
  Mark(mark, renderer.node()->placeVersion());
  Mark(mark, renderer.tint);
  for (std::size_t part = 0; part <= renderer.sharedOfParts.size(); ++part) {
    const Material* material = renderer.Drawn(part);
    Mark(mark, material);
    if (!material) continue;
    Mark(mark, material->version());
    Mark(mark, PaintOf(material->shader));
  }
  return mark;
}

// The main direction of the corners, and how far they reach along and across it.
void MeasureFromAbove(LitModel& model, const std::vector<int>& triangles) {
  const float middleX = (model.low.x + model.high.x) / 2, middleZ = (model.low.z + model.high.z) / 2;
  float xx = 0, xz = 0, zz = 0;
  for (const LitCorner& corner : model.corners) {
    const float x = corner.place.x - middleX, z = corner.place.z - middleZ;
    xx += x * x;
    xz += x * z;
    zz += z * z;
  }
  // Half the angle of this arctangent is the direction in which the corners spread most. Corners
  // lying only along x give angle 0.
  const float angle = std::atan2(2 * xz, xx - zz) / 2, c = std::cos(angle), s = std::sin(angle);
  float along = 0, across = 0;
  for (const LitCorner& corner : model.corners) {
    const float x = corner.place.x - middleX, z = corner.place.z - middleZ;
    along = std::max(along, std::abs(x * c + z * s));
    across = std::max(across, std::abs(z * c - x * s));
  }
  float area = 0;
  for (std::size_t i = 0; i + 2 < triangles.size(); i += 3) {
    const auto corner = [&](std::size_t k) { return model.corners[static_cast<std::size_t>(triangles[i + k])].place; };
    const Vec3 ab = corner(1) - corner(0), ac = corner(2) - corner(0);
    // Only triangles that face up count; others give a negative value. The sum is twice their area
    // seen from above.
    area += std::max(ab.z * ac.x - ab.x * ac.z, 0.0F);
  }
  // The share of the ellipse with these two half axes that the triangles fill, at most 1. The
  // small number avoids dividing by zero for a thing without width.
  model.dense = std::min(area / (2 * Math::Pi * along * across + 1e-6F), 1.0F);
  model.length = Vec3(c, 0, s) * along;
  model.width = Vec3(-s, 0, c) * across;
}

// How much brighter than its surroundings a thing shines that wants to be noticed.
Vec3 ShineOf(const Material& material) {
  constexpr const char* color = "_FlowColor";
  return material.shader == "Custom/Flow" && material.Has(color) ? Vec3(1) + Rgb(material.color(color)) : Vec3(1);
}

void Build(LitModel& model, const Renderer& renderer, const Mesh& mesh, const Lighting& lighting) {
  const Node& node = *renderer.node();
  const Vec3 position = node.position(), scale = node.worldScale();
  const Quat turn = node.rotation();
  // Edges belong to the mesh, so another mesh makes FindEdges start again.
  if (model.mesh != renderer.mesh.get()) model.edged = 0;
  model.mesh = renderer.mesh.get();  // a bent one has the same triangles and texture places
  model.mirrored = scale.x * scale.y * scale.z < 0;
  model.parts.clear();
  // The mesh lists where its second and later parts begin. With 30 triangle entries and parts
  // {12}, part 0 covers 0 to 12, part 1 covers 12 to 30, and any further part is empty and left
  // out.
  for (std::size_t part = 0; part <= std::max(mesh.parts.size(), renderer.sharedOfParts.size()); ++part) {
    const Material* material = renderer.Drawn(part);
    const auto from = [&mesh](std::size_t at) {
      return at == 0                   ? 0
             : at <= mesh.parts.size() ? static_cast<std::size_t>(mesh.parts[at - 1])
                                       : mesh.triangles.size();
    };
    if (!material || from(part) >= from(part + 1)) continue;
    // The last value is the opacity: tint times material, falling to 0 as _Blend2 reaches 1.
    model.parts.push_back({material, PaintOf(material->shader), from(part),
                           std::min(from(part + 1), mesh.triangles.size()),
                           renderer.tint.a * material->color().a * (1 - Math::Clamp01(material->number("_Blend2")))});
  }

  // Normals shrink where the thing is stretched, to stay upright on its faces: with scale (2, 1,
  // 1), (1, 1, 0) becomes (0.5, 1, 0) before it is made length 1. A scale of 0 gives 0 instead of
  // a division by zero.
  const Vec3 shrink{scale.x == 0 ? 0 : 1 / scale.x, scale.y == 0 ? 0 : 1 / scale.y, scale.z == 0 ? 0 : 1 / scale.z};
  const bool hasNormals = mesh.normals.size() == mesh.vertices.size();
  const bool hasColors = mesh.colors.size() == mesh.vertices.size();
  model.corners.resize(mesh.vertices.size());
  Vec3 low(1e30F), high(-1e30F);
  for (std::size_t i = 0; i < mesh.vertices.size(); ++i) {
    model.corners[i].place = position + turn * (scale * mesh.vertices[i]);
    model.corners[i].color = hasColors ? Rgb(mesh.colors[i]) : Vec3(1);
    low = glm::min(low, model.corners[i].place);
    high = glm::max(high, model.corners[i].place);
  }
  for (const LitModel::Part& part : model.parts) {
    // From here on colours count to 255 instead of 1.
    const Vec3 tone = Rgb(renderer.tint) * Rgb(part.material->color()) * ShineOf(*part.material) * 255.0F;
    const bool isLit = part.paint == Paint::Lit;
    // Stays empty when one part covers the whole mesh, as all corners can then be coloured in one
    // pass.
    std::vector<bool> done(part.first == 0 && part.last == mesh.triangles.size() ? 0 : mesh.vertices.size());
    const auto color = [&](std::size_t corner) {
      LitCorner& lit = model.corners[corner];
      const Vec3 normal = hasNormals ? Math::Normal(turn * (shrink * mesh.normals[corner])) : Vec3(0, 1, 0);
      lit.color = lit.color * tone * (isLit ? lighting.At(lit.place, normal) : Vec3(1));
    };
    if (done.empty()) {
      for (std::size_t i = 0; i < model.corners.size(); ++i) color(i);
      continue;
    }
    for (std::size_t i = part.first; i < part.last; ++i) {
      const auto corner = static_cast<std::size_t>(mesh.triangles[i]);
      // Colouring multiplies into the corner, so a corner shared by several triangles must get it
      // once in this part.
      if (!done.at(corner)) color(corner);
      done[corner] = true;
    }
  }
  model.low = low;
  model.high = high;
  // Needs low and high, which must be set before.
  MeasureFromAbove(model, mesh.triangles);
  model.center = (low + high) / 2.0F;
  model.radius = Math::Distance(low, high) / 2;
}

}  // namespace

namespace {

// Set when LightUp hands out a model with slightly old light.
bool lightIsBehind = false;

// The largest difference of a colour, or more than all when other lamps shine.
float Between(const Lighting& a, const Lighting& b) {
  const auto most = [](Vec3 x, Vec3 y) {
    const Vec3 apart = glm::abs(x - y);
    return std::max({apart.x, apart.y, apart.z});
  };
  // The light from below is not compared, as OfScene derives it from the one above.
  float sum = most(a.above, b.above);
  for (std::size_t i = 0; i < std::min(a.lamps.size(), b.lamps.size()); ++i) {
    const Lighting::Lamp &x = a.lamps[i], &y = b.lamps[i];
    sum = std::max(sum, most(x.color, y.color));
    // A moved or turned lamp may change any corner, so it counts as a full change.
    if (x.place != y.place || x.towards != y.towards || x.range != y.range) return 1;
  }
  return a.lamps.size() == b.lamps.size() ? sum : 1;
}

}  // namespace

Vec3 Lighting::At(Vec3 place, Vec3 normal) const {
  // A normal straight up takes the light from above, straight down that from below, and a level
  // one the mean.
  Vec3 sum = Math::Lerp(below, above, normal.y * 0.5F + 0.5F);
  for (const Lamp& lamp : lamps) {
    // Range 0 marks a lamp that shines from one direction everywhere, without fading.
    if (lamp.range <= 0) {
      sum += lamp.color * std::max(0.0F, Math::Dot(normal, lamp.towards));
      continue;
    }
    const Vec3 way = lamp.place - place;
    // At half the range near is 0.5 and its square 0.25, so a corner facing the lamp gets a
    // quarter of its colour and one facing away a tenth.
    const float near = 1 - Math::Length(way) / lamp.range;
    if (near > 0)
      sum += lamp.color * (near * near * (0.4F + 0.6F * std::max(0.0F, Math::Dot(normal, Math::Normal(way)))));
  }
  return sum;
}

Lighting Lighting::OfScene() {
  const Environment& environment = Environment::Get();
  Lighting lighting;
  lighting.above = Rgb(environment.ambient);
  lighting.below = lighting.above * 0.55F;
  for (const Light* light : Shown<Light>::All()) {
    // Other lamps get a range above 0, or At would take them for directional ones.
    lighting.lamps.push_back({light->node()->position(), -light->node()->forward(), Rgb(light->color) * light->strength,
                              light->directional ? 0 : std::max(light->range, 0.01F)});
  }
  Mark(lighting.mark, lighting.above);
  for (const Lamp& lamp : lighting.lamps) Mark(lighting.mark, lamp);
  constexpr float seen = 0.02F;
  static Lighting& last = *new Lighting;
  const float change = Between(last, lighting);
  // Smaller changes are dropped and the last light stays, so a slow drift is still measured
  // against it and comes through once it adds up to 0.02.
  if (last.mark == 0 || change >= seen) {
    // Grows by the size of each change. The remainder keeps it small enough for a float to hold
    // small steps.
    lighting.changed = std::fmod(last.changed, 1000.0F) + change;
    last = std::move(lighting);
  }
  return last;
}

Lighting Lighting::OfInterface() {
  Lighting lighting;
  lighting.above = Vec3(0.68F);
  lighting.below = Vec3(0.45F);
  lighting.lamps.push_back({Vec3(0), Math::Normal({-0.4F, 0.7F, -0.8F}), Vec3(0.5F), 0});
  lighting.mark = 1;
  lighting.changed = -1;  // none of the scene's
  return lighting;
}

// Asking also clears the answer, so it covers the time since the last question.
bool WasLightBehind() { return std::exchange(lightIsBehind, false); }

LitModel* LightUp(Renderer& renderer, const Lighting& lighting) {
  if (!renderer.mesh || !renderer.Drawn(0) || renderer.mesh->vertices.empty()) return nullptr;
  std::unique_ptr<LitModel>& model = Models()[&renderer];
  if (!model) model = std::make_unique<LitModel>();
  const auto* skinned = dynamic_cast<const SkinnedRenderer*>(&renderer);
  // A bent mesh is baked and built at every call. Its mark of 0 matches no later one, since
  // line-by-line marks below always have their lowest bit set.
  if (skinned && skinned->bent()) {
    static Mesh& bent = *new Mesh;
    skinned->Bake(bent);
    Build(*model, renderer, bent, lighting);
    model->mark = 0;
    return model.get();
  }
  const std::uint64_t mark = MarkOf(renderer) | 1;
  constexpr float late = 0.1F;
  const float behind = std::abs(lighting.changed - model->light);
  // With the light at 3.05 and the model at 3, the model is renewed only while there is allowance
  // left; at 3.2 it is renewed in any case.
  if (model->mark == mark && (behind == 0 || (behind < late && lighting.left <= 0))) {
    lightIsBehind = lightIsBehind || behind > 0;
    return model.get();
  }
  // Only a change of light uses up the allowance, by the number of corners; new or moved things
  // are built regardless.
  if (model->mark == mark) lighting.left -= static_cast<int>(renderer.mesh->vertices.size());
  Build(*model, renderer, *renderer.mesh, lighting);
  model->mark = mark;
  model->light = lighting.changed;
  return model.get();
}

void FindEdges(LitModel& model) {
  constexpr std::size_t most = 30'000;
  const Mesh& mesh = *model.mesh;
  // Build sets edged to 0 for another mesh, so an equal count means the edges are already found,
  // or were given up as too many.
  if (model.edged == mesh.triangles.size()) return;
  model.edged = mesh.triangles.size();
  model.edges.clear();
  if (mesh.triangles.size() > most) return;
  // Flat faces have corners of their own, so edges meet by their places.
  const auto hash = [](Vec3 place) {
    std::uint64_t mark = 14695981039346656037ULL;
    // Adding 0 turns -0 into 0, so that equal places get equal marks.
    Mark(mark, place + Vec3(0));
    mark = (mark ^ mark >> 33) * 0xFF51AFD7ED558CCDULL;  // so that sums of two tell edges apart
    return mark ^ mark >> 33;
  };
  std::vector<std::uint64_t> places;
  for (const Vec3& vertex : mesh.vertices) places.push_back(hash(vertex));
  struct Half {
    std::uint64_t edge;
    LitModel::Edge::Side side;
  };
  std::vector<Half> halves;
  for (std::size_t i = 0; i + 2 < mesh.triangles.size(); i += 3) {
    for (std::size_t k = 0; k < 3; ++k) {
      const int from = mesh.triangles[i + k], to = mesh.triangles[i + (k + 1) % 3];
      // A sum is the same in both directions, so neighbouring triangles that run along an edge
      // opposite ways still share its key.
      halves.push_back({places.at(static_cast<std::size_t>(from)) + places.at(static_cast<std::size_t>(to)),
                        {static_cast<int>(i / 3), from, to}});
    }
  }
  // Brings the sides of one edge next to each other.
  std::ranges::stable_sort(halves, {}, &Half::edge);
  for (std::size_t i = 0; i < halves.size(); ++i) {
    LitModel::Edge edge{{halves[i].side, {}}};
    // An edge with one triangle keeps its second side empty; a third triangle on the same edge
    // starts another entry.
    if (i + 1 < halves.size() && halves[i + 1].edge == halves[i].edge) edge.sides[1] = halves[++i].side;
    model.edges.push_back(edge);
  }
}

// Models are found by the renderer's address, so without this a later renderer at the same address
// would take over the old entry.
void ForgetModel(const Renderer& renderer) { Models().erase(&renderer); }

}  // namespace engine
