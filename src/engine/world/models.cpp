#include "engine/world/models.h"

#include <algorithm>
#include <cmath>

#include "engine/time.h"

namespace engine {

namespace {

class ModelPainter {
 public:
  ModelPainter(const View& view, const LitModel& model) : m_view(view), m_model(model) {
    const Vec3 center = view.See(model.center);
    m_hidden = !view.flat && IsOutside(center);
    m_cut = center.z - model.radius < view.nearest;
  }
  bool hidden() const { return m_hidden; }

  void Paint(const LitModel::Part& part) {
    m_part = &part;
    if (m_seen.empty()) Prepare();
    const Mesh& mesh = *m_model.mesh;
    const Ptr<Texture> texture = part.material->texture();
    m_texture = texture && mesh.uvs.size() == mesh.vertices.size() ? texture.get() : nullptr;
    m_offset = part.material->offset();
    const Ptr<Texture> second = part.material->texture("_Texture2");
    m_second = second.get();
    m_secondOffset = part.material->offset("_Texture2");
    m_blend = second ? static_cast<std::uint32_t>(Math::Clamp01(part.material->number("_Blend")) * 256) : 0;
    if (part.paint == Paint::Water) SetWater();
    const auto corner = [&](std::size_t i) { return static_cast<std::size_t>(mesh.triangles[i]); };
    for (std::size_t i = part.first; i + 2 < part.last; i += 3) {
      const std::size_t a = corner(i), b = corner(i + 1), c = corner(i + 2);
      const float nearest = m_view.nearest;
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
    for (std::size_t i = 0; i < corners.size(); ++i) {
      m_seen[i] = m_view.See(corners[i].place);
      m_screen[i] =
          m_view.Project(m_seen[i], m_view.fog && !isClear ? InFog(corners[i].color, m_seen[i]) : corners[i].color);
      if (!hasPicture) continue;
      m_screen[i].u = mesh.uvs[i].x;
      m_screen[i].v = mesh.uvs[i].y;
    }
  }

  Vec3 InFog(Vec3 color, Vec3 seen) const {
    const Environment& fog = *m_view.fog;
    const float away = Math::Dot(seen, seen);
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
    Corner kept[4];
    int count = 0;
    for (int i = 0; i < 3; ++i) {
      const End &from = ends[i], &to = ends[(i + 1) % 3];
      const bool isFrom = from.seen.z >= m_view.nearest, isTo = to.seen.z >= m_view.nearest;
      if (isFrom) kept[count++] = *from.corner;
      if (isFrom == isTo) continue;
      const float t = (m_view.nearest - from.seen.z) / (to.seen.z - from.seen.z);
      const auto mix = [t](float x, float y) { return x + (y - x) * t; };
      Vec3 seen = Math::LerpUnclamped(from.seen, to.seen, t);
      seen.z = m_view.nearest;
      Corner& edge = kept[count++];
      edge = m_view.Project(seen, {mix(from.corner->r, to.corner->r), mix(from.corner->g, to.corner->g),
                                   mix(from.corner->b, to.corner->b)});
      edge.u = mix(from.corner->u, to.corner->u);
      edge.v = mix(from.corner->v, to.corner->v);
    }
    if (count >= 3) Fill(kept[0], kept[1], kept[2]);
    if (count == 4) Fill(kept[0], kept[2], kept[3]);
  }

  void Fill(const Corner& a, const Corner& b, const Corner& c) {
    const float facing = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
    if ((facing > 0) == m_model.mirrored || facing == 0) return;
    const Surface& surface = m_view.surface;
    const auto left = static_cast<float>(surface.left), right = static_cast<float>(surface.right);
    if ((a.x < left && b.x < left && c.x < left) || (a.x > right && b.x > right && c.x > right)) return;
    const bool glows = m_part->paint == Paint::Glow, isGlass = glows || m_part->paint == Paint::Glass;
    if (m_part->paint == Paint::Water) return FillWater(surface, a, b, c, m_view.eye, m_water);
    if (m_texture)
      return FillPicture(surface, a, b, c,
                         {m_texture, m_offset, m_part->alpha, !isGlass, glows, m_second, m_secondOffset, m_blend});
    if (isGlass) return FillGlass(surface, a, b, c, m_part->alpha, glows);
    FillOpaque(surface, a, b, c);
  }

  void SetWater() {
    const Environment& environment = Environment::Get();
    const Material& material = *m_part->material;
    const LitCorner& corner = m_model.corners.front();
    const auto number = [&](std::string_view name, float otherwise) {
      return material.Has(name) ? material.number(name) : otherwise;
    };
    m_water.deep = {corner.color.r / 255, corner.color.g / 255, corner.color.b / 255, 1};
    m_water.sky = environment.skyBottom;
    m_water.light = {std::min(environment.skyBottom.r * 1.1F, 1.0F), std::min(environment.skyBottom.g * 1.1F, 1.0F),
                     std::min(environment.skyBottom.b * 1.1F, 1.0F), 1};
    m_water.clear = number("_Clear", environment.waterClear);
    m_water.waves = number("_Waves", environment.waves);
    m_water.shore = environment.shore;
    m_water.level = m_model.center.y;
    m_water.time = static_cast<float>(std::fmod(std::floor(Time::game() * kWaterFrames) / kWaterFrames, 1000.0));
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
};

}  // namespace

void DrawModels(const View& view, const std::vector<Renderer*>& renderers, const Lighting& lighting) {
  struct Late {
    std::size_t painter;
    const LitModel::Part* part;
    int queue;
    float distance;
  };
  std::vector<ModelPainter> painters;
  std::vector<Late> late;
  for (Renderer* renderer : renderers) {
    const LitModel* model = LightUp(*renderer, lighting);
    if (!model) continue;
    ModelPainter painter(view, *model);
    if (painter.hidden()) continue;
    bool isLate = false;
    for (const LitModel::Part& part : model->parts) {
      if (part.paint < Paint::Glow) {
        painter.Paint(part);
        continue;
      }
      // Water comes first, because it mirrors only what is solid.
      const int queue = part.paint == Paint::Water ? -1 : part.material->queue;
      late.push_back({painters.size(), &part, queue, view.See(model->center).z});
      isLate = true;
    }
    if (isLate) painters.push_back(std::move(painter));
  }
  std::ranges::stable_sort(late, [](const Late& a, const Late& b) {
    return a.queue != b.queue ? a.queue < b.queue : a.distance > b.distance;
  });
  for (const Late& one : late) painters[one.painter].Paint(*one.part);
}

}  // namespace engine
