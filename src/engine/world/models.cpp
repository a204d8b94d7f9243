/*
 * Paints the models of a view in an order that lets see-through things lie over solid ones. Each
 * renderer's lit model gets a painter, which drops it when out of view, projects its corners once
 * and fills its triangles part by part. Solid parts are painted at once; water, sky, outlines and
 * see-through parts are gathered, sorted and painted afterwards by the same painters. Dark spots
 * on the water are slipped in between the water and the outlines. Painters refer to the lit models
 * without owning them, so these must stay unchanged until the last part is painted.
 */
#include "engine/world/models.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <utility>

#include "engine/environment.h"
#include "engine/time.h"

namespace engine {

namespace {

// With a queue of 3000 a sky sorts at -97000, so the late order is sky, water, outlines, then the
// see-through.
constexpr int kSky = -100'000, kWater = -2, kOutline = -1;  // drawn before all that is see-through
constexpr float kNoWater = -1e8F;

// Hue in degrees; saturation and value as parts of what they are.
Vec3 Toned(Vec3 color, float hue, float saturation, float value) {
  // Turns the colour around the grey axis; 0.57735 is one over the root of three. Red turned by
  // 120 degrees has c = -0.5, s = 0.5 and k = 0.5, so (-0.5, 0, 0) + (0, 0.5, -0.5) + 0.5 gives
  // pure green.
  if (hue != 0) {
    const float c = std::cos(hue * Math::ToRadians), s = std::sin(hue * Math::ToRadians) * 0.57735F, k = (1 - c) / 3;
    const float sum = (color.r + color.g + color.b) * k;
    color = color * c + Vec3(color.b - color.g, color.r - color.b, color.g - color.r) * s + Vec3(sum);
  }
  // The weighted grey stays fixed while the distance from it is scaled: saturation 0 leaves grey,
  // and above 1 the clamp catches what overshoots.
  const float gray = color.r * 0.3F + color.g * 0.59F + color.b * 0.11F;
  return glm::clamp((Vec3(gray) + (color - Vec3(gray)) * saturation) * value, Vec3(0), Vec3(1));
}

class ModelPainter {
 public:
  ModelPainter(const View& view, const LitModel& model) : m_view(view), m_model(model) {
    const Vec3 center = view.See(model.center);
    m_hidden = !view.flat && IsOutside(center);
    // True when the sphere around the model reaches nearer than the near plane. Only then are
    // triangles tested and cut one by one.
    m_cut = center.z - model.radius < view.nearest;
  }
  bool hidden() const { return m_hidden; }

  // Smooths the rim against what is behind it.
  void PaintOutline() {
    // Corners projected from before the near plane can't be used for lines, and without a call of
    // Paint there are no projected corners at all.
    if (m_cut || m_screen.empty() || m_isPictured) return;
    const std::vector<int>& triangles = m_model.mesh->triangles;
    m_faces.resize(triangles.size() / 3);
    const auto corner = [this](int index) -> const Corner& { return m_screen[static_cast<std::size_t>(index)]; };
    for (std::size_t i = 0; i < m_faces.size(); ++i) {
      m_faces[i] = IsSeen(corner(triangles[i * 3]), corner(triangles[i * 3 + 1]), corner(triangles[i * 3 + 2]));
    }
    const auto isSeen = [this](const LitModel::Edge::Side& side) {
      // A missing neighbour counts as unseen, so the open border of a sheet is part of the outline
      // too.
      return side.triangle >= 0 && m_faces[static_cast<std::size_t>(side.triangle)];
    };
    for (const LitModel::Edge& edge : m_model.edges) {
      const bool isFirst = isSeen(edge.sides[0]);
      // An edge belongs to the outline when exactly one of its two triangles shows its front. The
      // corners are then taken from that triangle's side.
      if (isFirst == isSeen(edge.sides[1])) continue;
      const LitModel::Edge::Side& side = edge.sides[isFirst ? 0 : 1];
      SmoothEdge(m_view.surface, corner(side.from), corner(side.to));
    }
  }

  void Paint(const LitModel::Part& part) {
    m_part = &part;
    // The first part painted projects the corners of the whole model; later parts and the outline
    // use them again.
    if (m_seen.empty()) Prepare();
    const Mesh& mesh = *m_model.mesh;
    const Ptr<Texture> texture = part.material->texture();
    // A texture needs a place for each vertex; without that the part is filled with its plain
    // light.
    m_texture = texture && mesh.uvs.size() == mesh.vertices.size() ? texture.get() : nullptr;
    m_offset = part.material->offset();
    const Ptr<Texture> second = part.material->texture("_Texture2");
    m_second = second.get();
    m_secondOffset = part.material->offset("_Texture2");
    // The weight runs from 0 to 256: a blend of 0.25 becomes 64. At 256 nothing of the first
    // texture would be left, so the second takes its place and each pixel is read once instead of
    // twice.
    m_blend = second ? static_cast<std::uint32_t>(Math::Clamp01(part.material->number("_Blend")) * 256) : 0;
    if (m_blend == 256 && m_texture) {
      m_texture = m_second;
      m_offset = m_secondOffset;
      m_blend = 0;
    }
    m_isPictured = m_isPictured || m_texture;
    if (part.paint == Paint::Water) SetWater();
    const auto corner = [&](std::size_t i) { return static_cast<std::size_t>(mesh.triangles[i]); };
    for (std::size_t i = part.first; i + 2 < part.last; i += 3) {
      const std::size_t a = corner(i), b = corner(i + 1), c = corner(i + 2);
      const float nearest = m_view.nearest;
      // Counts the corners before the near plane: three drop the triangle, one or two send it
      // through Cut.
      const int behind = !m_cut ? 0 : (m_seen[a].z < nearest) + (m_seen[b].z < nearest) + (m_seen[c].z < nearest);
      if (behind == 3) continue;
      if (behind > 0) {
        Cut(a, b, c);
      } else {
        Fill(m_screen[a], m_screen[b], m_screen[c]);
      }
    }
  }

 private:
  bool IsOutside(Vec3 center) const {
    const float radius = m_model.radius;
    if (center.z + radius < m_view.nearest || center.z - radius > m_view.farthest) return true;
    const Surface& surface = m_view.surface;
    const auto beyond = [&](float along, float pixels) {  // of the plane through the eye and an edge of the picture
      const float slope = pixels / m_view.eye.scale;
      // The distance to the slanted plane is (along - slope * z) / sqrt(1 + slope * slope), here
      // multiplied out. With a slope of 1, a centre 10 away and a radius of 2, the model is
      // outside once it lies more than 12.83 to the side.
      return along - slope * center.z > radius * std::sqrt(1 + slope * slope);
    };
    return beyond(center.x, static_cast<float>(surface.right) - m_view.eye.centerX) ||
           beyond(-center.x, m_view.eye.centerX - static_cast<float>(surface.left)) ||
           beyond(center.y, m_view.eye.centerY - static_cast<float>(surface.top)) ||
           beyond(-center.y, static_cast<float>(surface.bottom) - m_view.eye.centerY);
  }

  void Prepare() {
    const std::vector<LitCorner>& corners = m_model.corners;
    m_seen.resize(corners.size());
    m_screen.resize(corners.size());
    const Mesh& mesh = *m_model.mesh;
    const bool hasPicture = mesh.uvs.size() == corners.size();
    const bool isClear = m_part->paint == Paint::Glow || m_part->paint == Paint::Glass;  // clouds, light
    const bool isSky = m_part->paint == Paint::Sky;
    for (std::size_t i = 0; i < corners.size(); ++i) {
      m_seen[i] = m_view.See(isClear ? m_view.OnWater(corners[i].place) : corners[i].place);
      m_screen[i] = m_view.Project(
          m_seen[i], m_view.fog && !isClear && !isSky ? InFog(corners[i].color, m_seen[i]) : corners[i].color);
      if (!hasPicture) continue;
      m_screen[i].u = mesh.uvs[i].x;
      m_screen[i].v = mesh.uvs[i].y;
    }
  }

  Vec3 InFog(Vec3 color, Vec3 seen) const {
    const Environment& fog = *m_view.fog;
    const float away = Math::Dot(seen, seen);
    // Squares are compared so that models in front of the fog need no root. From 10 to 30, a
    // corner 20 away gets half the fog; the least span of 0.01 keeps the division from zero.
    if (away <= fog.fogStart * fog.fogStart) return color;
    const float thick = (std::sqrt(away) - fog.fogStart) / std::max(fog.fogEnd - fog.fogStart, 0.01F);
    return Math::Lerp(color, Vec3(fog.fogColor.r, fog.fogColor.g, fog.fogColor.b) * 255.0F, thick);
  }

  // Keeps the part in front of the eye.
  void Cut(std::size_t a, std::size_t b, std::size_t c) {
    struct End {
      Vec3 seen;
      const Corner* corner;
    };
    const End ends[] = {{m_seen[a], &m_screen[a]}, {m_seen[b], &m_screen[b]}, {m_seen[c], &m_screen[c]}};
    // One corner behind the plane leaves four, two leave three, so four places are enough.
    Corner kept[4];
    int count = 0;
    for (int i = 0; i < 3; ++i) {
      const End &from = ends[i], &to = ends[(i + 1) % 3];
      const bool isFrom = from.seen.z >= m_view.nearest, isTo = to.seen.z >= m_view.nearest;
      if (isFrom) kept[count++] = *from.corner;
      if (isFrom == isTo) continue;
      // Reached only when the ends lie on different sides, so the divisor is not zero. From z = 3
      // to z = -1 with the plane at 1, t is 0.5. Colour and texture place are mixed with the same
      // t, since before projection they change evenly along the edge.
      const float t = (m_view.nearest - from.seen.z) / (to.seen.z - from.seen.z);
      const auto mix = [t](float x, float y) { return x + (y - x) * t; };
      Vec3 seen = Math::LerpUnclamped(from.seen, to.seen, t);
      // Puts the new corner exactly on the plane, whatever rounding the mixing left.
      seen.z = m_view.nearest;
      Corner& edge = kept[count++];
      edge = m_view.Project(seen, {mix(from.corner->r, to.corner->r), mix(from.corner->g, to.corner->g),
                                   mix(from.corner->b, to.corner->b)});
      edge.u = mix(from.corner->u, to.corner->u);
      edge.v = mix(from.corner->v, to.corner->v);
    }
    if (count >= 3) Fill(kept[0], kept[1], kept[2]);
    // Four corners form a fan around the first, which keeps the turning direction that IsSeen
    // tests.
    if (count == 4) Fill(kept[0], kept[2], kept[3]);
  }

  bool IsSeen(const Corner& a, const Corner& b, const Corner& c) const {
    // Twice the signed area on the screen. A negative scale turns the corners the other way round,
    // so the sign is read in reverse for mirrored models; triangles without area are never seen.
    const float facing = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
    return (facing > 0) != m_model.mirrored && facing != 0;
  }

  void Fill(const Corner& a, const Corner& b, const Corner& c) {
    if (!IsSeen(a, b, c)) return;
    const Surface& surface = m_view.surface;
    const auto left = static_cast<float>(surface.left), right = static_cast<float>(surface.right);
    if ((a.x < left && b.x < left && c.x < left) || (a.x > right && b.x > right && c.x > right)) return;
    const bool glows = m_part->paint == Paint::Glow, isSky = m_part->paint == Paint::Sky;
    const bool isGlass = glows || isSky || m_part->paint == Paint::Glass;
    // Water and shade come before the test for a texture, so a texture on their material is not
    // painted by FillPicture. A sky without a texture paints nothing.
    if (m_part->paint == Paint::Water) return FillWater(surface, a, b, c, m_view.eye, m_water);
    if (m_part->paint == Paint::Shade) return FillShade(surface, a, b, c, m_part->alpha);
    if (m_texture)
      return FillPicture(
          surface, a, b, c,
          {m_texture, m_offset, m_part->alpha, !isGlass, glows, m_second, m_secondOffset, m_blend, isSky});
    if (isSky) return;
    if (isGlass) return FillGlass(surface, a, b, c, m_part->alpha, glows);
    FillOpaque(surface, a, b, c);
  }

  void SetWater() {
    const Environment& environment = Environment::Get();
    const Material& material = *m_part->material;
    // The first corner's light stands for the whole surface. It runs to 255, while Toned works
    // from 0 to 1.
    const LitCorner& corner = m_model.corners.front();
    const auto number = [&](std::string_view name, float otherwise) {
      // What the material sets wins; otherwise the scene's environment or the neutral value
      // counts.
      return material.Has(name) ? material.number(name) : otherwise;
    };
    const auto toned = [&](Vec3 color) {
      const Vec3 tone = Toned(color, number("_Hue", 0), number("_Saturation", 1), number("_Value", 1));
      return Color{tone.r, tone.g, tone.b, 1};
    };
    const Color& sky = environment.skyBottom;
    m_water.deep = toned(corner.color / 255.0F);
    m_water.sky = sky;
    m_water.light = toned(glm::min(Vec3(sky.r, sky.g, sky.b) * 1.1F, Vec3(1)));
    m_water.clear = number("_Clear", environment.waterClear);
    m_water.waves = number("_Waves", environment.waves) * number("_BumpSize", 1);
    m_water.mirrors = number("_RefRate", 1);
    m_water.distortion = number("_Distortion", 1);
    m_water.shore = environment.shore;
    m_water.glow = environment.glow;
    m_water.glowFrom = environment.glowFrom;
    m_water.level = m_model.center.y;
    constexpr double round = 256;  // seconds in which all ripples come back to where they were
    // Time moves in steps of a thirtieth of a second and starts over after 256: 300.05 becomes
    // 300.033, then 44.033. This is done in double, as a float that kept growing would lose the
    // small steps.
    m_water.time = static_cast<float>(std::fmod(std::floor(Time::game() * kWaterFrames) / kWaterFrames, round));
  }

  const View& m_view;
  const LitModel& m_model;
  bool m_hidden = false, m_cut = false;
  const LitModel::Part* m_part = nullptr;
  const Texture* m_texture = nullptr;
  const Texture* m_second = nullptr;
  Vec2 m_offset{0}, m_secondOffset{0};
  std::uint32_t m_blend = 0;
  WaterLook m_water;
  std::vector<Vec3> m_seen;
  std::vector<Corner> m_screen;
  std::vector<char> m_faces;  // whether each triangle shows its front
  bool m_isPictured = false;
};

// The soft dark spot on the water below what floats on it or leaps over it.
std::optional<LitModel> ShadeOf(const LitModel& model, const View& view) {
  constexpr float highest = 3, widest = 7;
  // Only the number of its vertices matters, to match the uvs; the real places are the corners
  // made below. The uvs run from -1 to 1 and so measure the way from the middle.
  static const Ptr<Mesh> square = [] {
    Ptr<Mesh> mesh = Ptr<Mesh>::New();
    mesh->uvs = {{-1, -1}, {-1, 1}, {1, 1}, {1, -1}};
    mesh->vertices.resize(4);
    mesh->triangles = {0, 1, 2, 0, 2, 3};
    return mesh;
  }();
  // The gap under the model is 0 when it touches the water. The least radius keeps the divisions
  // below from zero.
  const float over = std::max(model.low.y - view.water, 0.0F), radius = std::max(Math::Length(model.length), 0.05F);
  if (model.high.y < view.water + 0.05F || over > highest || radius > widest) return std::nullopt;
  const Vec3 middle((model.low.x + model.high.x) / 2, view.water + 0.01F, (model.low.z + model.high.z) / 2);
  // Each half side grows by a quarter and by 0.2 more: a half length of 2 becomes 2.7.
  const Vec3 along = model.length * (1.25F + 0.2F / radius),
             across = model.width * 1.25F + Math::Normal(model.width) * 0.2F;
  const float thick = std::min((model.high.y - view.water) / (radius * 0.2F), 1.0F);
  // Fades evenly to nothing at a height of 3. An outline filled to 0.12 or less throws no spot,
  // and from 0.32 on it counts fully: floating 1.5 above the water with full thickness, such a
  // model gets 0.275.
  const float strength = 0.55F * (1 - over / highest) * thick * Math::Clamp01(model.dense * 5 - 0.6F);
  if (strength < 0.02F) return std::nullopt;
  LitModel shade;
  shade.mesh = square.get();
  // Length and width may stand either way round to each other; this tells IsSeen which, so the
  // square shows its front from above.
  shade.mirrored = along.x * across.z < along.z * across.x;
  for (const Vec2& uv : square->uvs) shade.corners.push_back({middle + along * uv.x + across * uv.y, Vec3(0)});
  shade.center = middle;
  shade.radius = Math::Length(along) + Math::Length(across);
  // The material is borrowed because Paint reads textures from it before Fill chooses the shade.
  shade.parts.push_back({model.parts.front().material, Paint::Shade, 0, 6, strength});
  return shade;
}

}  // namespace

void DrawShades(const View& view, const std::vector<const LitModel*>& solids) {
  constexpr float nearest = 1.5F, farthest = 70;  // what the player holds throws none
  for (const LitModel* model : solids) {
    const float away = view.See(model->center).z;
    if (away < nearest || away > farthest) continue;
    const std::optional<LitModel> shade = ShadeOf(*model, view);
    if (!shade) continue;
    ModelPainter painter(view, *shade);
    if (!painter.hidden()) painter.Paint(shade->parts.front());
  }
}

void DrawModels(const View& view, const std::vector<Renderer*>& renderers, const Lighting& lighting) {
  struct Late {
    std::size_t painter;
    const LitModel::Part* part;
    int queue;
    float distance;
  };
  std::vector<ModelPainter> painters;
  std::vector<Late> late;
  std::vector<const LitModel*> solids;
  painters.reserve(renderers.size());
  for (Renderer* renderer : renderers) {
    LitModel* model = LightUp(*renderer, lighting);
    if (!model) continue;
    ModelPainter painter(view, *model);
    if (painter.hidden()) continue;
    bool isLate = false, isSolid = false;
    for (const LitModel::Part& part : model->parts) {
      // Relies on the order of Paint: what comes before Glow is solid and is painted right away,
      // filling the depths that later parts are tested against.
      if (part.paint < Paint::Glow) {
        painter.Paint(part);
        isSolid = true;
        continue;
      }
      // Water comes before what is see-through, because it mirrors only what is solid, and the sky.
      const int queue =
          part.paint == Paint::Water ? kWater : part.material->queue + (part.paint == Paint::Sky ? kSky : 0);
      // The index is that of the painter pushed at the end of this round, so nothing may be pushed
      // to `painters` before that. The part points into the model's own list.
      late.push_back({painters.size(), &part, queue, view.See(model->center).z});
      isLate = true;
    }
    if (isSolid) {
      FindEdges(*model);
      solids.push_back(model);
      // A null part stands for the outline. It waits until all solid models, the sky and the water
      // are there to be smoothed against.
      late.push_back({painters.size(), nullptr, kOutline, 0});
    }
    if (isLate || isSolid) painters.push_back(std::move(painter));
  }
  // Within a queue the farther comes first: of two panes at 20 and 5, the one at 20. Equal ones
  // keep the order of the renderers.
  std::ranges::stable_sort(late, [](const Late& a, const Late& b) {
    return a.queue != b.queue ? a.queue < b.queue : a.distance > b.distance;
  });
  // Starts as true when there is no water, so that no spots are drawn.
  bool hasShades = view.water < kNoWater;
  for (const Late& one : late) {
    // Happens once, before the first entry after the water. Each solid model has an outline entry,
    // so whenever there is something to throw a spot, this point is reached.
    if (one.queue > kWater && !std::exchange(hasShades, true)) DrawShades(view, solids);
    one.part ? painters[one.painter].Paint(*one.part) : painters[one.painter].PaintOutline();
  }
}

}  // namespace engine
