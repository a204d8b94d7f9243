#include "engine/world/strokes.h"

#include <algorithm>
#include <cmath>

#include "engine/world/shaders.h"

namespace engine {

void DrawLine(const View& view, Vec3 from, Vec3 to, Vec3 color, float alpha, float width) {
  Vec3 a = view.See(from), b = view.See(to);
  if (a.z > b.z) std::swap(a, b);
  if (b.z < view.nearest) return;
  if (a.z < view.nearest) a = Math::LerpUnclamped(a, b, (view.nearest - a.z) / (b.z - a.z));
  Corner start = view.Project(a, color), end = view.Project(b, color);
  const Surface& surface = view.surface;
  const bool isSteep = std::abs(end.y - start.y) > std::abs(end.x - start.x);
  if (isSteep) {
    std::swap(start.x, start.y);
    std::swap(end.x, end.y);
  }
  if (end.x < start.x) std::swap(start, end);
  const float length = std::max(end.x - start.x, 1e-3F);
  const int low = isSteep ? surface.top : surface.left, high = isSteep ? surface.bottom : surface.right;
  const int left = isSteep ? surface.left : surface.top, right = isSteep ? surface.right : surface.bottom;
  const std::uint32_t pixel = Pixel(color.r, color.g, color.b);
  const int first =
      static_cast<int>(Math::Clamp(std::floor(start.x), static_cast<float>(low), static_cast<float>(high)));
  const int last = static_cast<int>(Math::Clamp(std::ceil(end.x), static_cast<float>(low), static_cast<float>(high)));
  for (int along = first; along < last; ++along) {
    const float part = Math::Clamp01((static_cast<float>(along) + 0.5F - start.x) / length);
    const float center = start.y + (end.y - start.y) * part - 0.5F,
                depth = start.depth + (end.depth - start.depth) * part;
    const float reach = width / 2 + 0.5F;
    if (center + reach < static_cast<float>(left) || center - reach > static_cast<float>(right)) continue;
    for (int across = std::max(left, static_cast<int>(std::ceil(center - reach)));
         across < right && static_cast<float>(across) < center + reach; ++across) {
      const std::ptrdiff_t at = isSteep ? static_cast<std::ptrdiff_t>(along) * surface.width + across
                                        : static_cast<std::ptrdiff_t>(across) * surface.width + along;
      if (depth < surface.depths[at]) continue;
      const float cover = std::min(1.0F, reach - std::abs(static_cast<float>(across) - center)) * std::min(width, 1.0F);
      surface.colors[at] = MixPixels(surface.colors[at], pixel, static_cast<std::uint32_t>(cover * alpha * 256));
    }
  }
}

namespace {

// The half sides of a grain, to its right and up: facing the eye, along its way, or level.
std::pair<Vec3, Vec3> SidesOf(const View& view, const Particles& effect, const Particles::Grain& grain, float half) {
  const Vec3 right = view.eye.right * half, up = view.eye.up * half;
  const Node& node = *effect.node();
  if (effect.lying) return {node.right() * half, node.forward() * half};
  if (effect.streak <= 0) return {right, up};
  const Vec3 way = view.See(view.eye.place + effect.SpeedOf(grain)) * (effect.streak / 2);
  const float length = Math::Length(Vec2(way));
  if (length <= half) return {right, up};
  const Vec2 along = Vec2(way) / length;
  return {right * along.y - up * along.x, (right * along.x + up * along.y) * (length / half)};
}

}  // namespace

void DrawEffect(const View& view, const Particles& effect) {
  const Ptr<Texture> texture = effect.grains().empty() ? nullptr : effect.picture();
  if (!texture) return;
  const float scale = effect.node()->worldScale().y;
  for (const Particles::Grain& grain : effect.grains()) {
    const Color color = effect.ColorOf(grain);
    const float half = effect.SizeOf(grain) * scale / 2;
    const Vec3 place = view.OnWater(effect.PlaceOf(grain));
    if (half <= 0 || color.a <= 0) continue;
    const auto [right, up] = SidesOf(view, effect, grain, half);
    if (view.See(place).z - Math::Length(right + up) < view.nearest) continue;
    const auto corner = [&, &right = right, &up = up](float u, float v) {
      Corner made = view.Project(view.See(place + right * (u * 2 - 1) + up * (v * 2 - 1)),
                                 Vec3(color.r, color.g, color.b) * 255.0F);
      made.u = u;
      made.v = v;
      return made;
    };
    const Corner a = corner(0, 0), b = corner(0, 1), c = corner(1, 1), d = corner(1, 0);
    const Picturing how{texture.get(), Vec2(0), Math::Clamp01(color.a), false, effect.glows()};
    FillPicture(view.surface, a, b, c, how);
    FillPicture(view.surface, a, c, d, how);
  }
}

}  // namespace engine
