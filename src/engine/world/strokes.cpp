/*
 * Draws lines and particle effects straight into a view's picture. Both go from the world through
 * View::See into the eye's space, are held against the nearest plane there, and then pass through
 * View::Project. DrawLine blends its own pixels and tests the depths without writing them, while
 * DrawEffect hands two textured triangles for each visible grain to FillPicture.
 */
#include "engine/world/strokes.h"

#include <algorithm>
#include <cmath>

#include "engine/world/shaders.h"

namespace engine {

void DrawLine(const View& view, Vec3 from, Vec3 to, Vec3 color, float alpha, float width) {
  Vec3 a = view.See(from), b = view.See(to);
  if (a.z > b.z) std::swap(a, b);
  if (b.z < view.nearest) return;
  // Project divides by z, so the near end moves onto the nearest plane first. With z from -1 to 3
  // and nearest 0.1, it moves 1.1 / 4 = 0.275 of the way. The divisor is above 0, as the ends lie
  // on different sides or `b` on the plane.
  if (a.z < view.nearest) a = Math::LerpUnclamped(a, b, (view.nearest - a.z) / (b.z - a.z));
  Corner start = view.Project(a, color), end = view.Project(b, color);
  const Surface& surface = view.surface;
  // The loop runs along the longer axis, so that no gaps appear. For steep lines x and y change
  // places until `at` is worked out.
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
  // Clamped before the cast, since ends far outside the picture may not fit an int.
  const int first =
      static_cast<int>(Math::Clamp(std::floor(start.x), static_cast<float>(low), static_cast<float>(high)));
  const int last = static_cast<int>(Math::Clamp(std::ceil(end.x), static_cast<float>(low), static_cast<float>(high)));
  for (int along = first; along < last; ++along) {
    const float part = Math::Clamp01((static_cast<float>(along) + 0.5F - start.x) / length);
    const float center = start.y + (end.y - start.y) * part - 0.5F,
                depth = start.depth + (end.depth - start.depth) * part;
    // Half a pixel more softens the edge. With width 2 and center 10.25, pixels 9, 10 and 11 are
    // covered by 0.25, 1 and 0.75. Lines thinner than a pixel fade instead of shrinking further.
    const float reach = width / 2 + 0.5F;
    if (center + reach < static_cast<float>(left) || center - reach > static_cast<float>(right)) continue;
    for (int across = std::max(left, static_cast<int>(std::ceil(center - reach)));
         across < right && static_cast<float>(across) < center + reach; ++across) {
      const std::ptrdiff_t at = isSteep ? static_cast<std::ptrdiff_t>(along) * surface.width + across
                                        : static_cast<std::ptrdiff_t>(across) * surface.width + along;
      // Greater depths are nearer, and equal ones still draw.
      if (depth < surface.depths[at]) continue;
      const float cover = std::min(1.0F, reach - std::abs(static_cast<float>(across) - center)) * std::min(width, 1.0F);
      surface.colors[at] = MixPixels(surface.colors[at], pixel, static_cast<std::uint32_t>(cover * alpha * 256));
    }
  }
}

// Grains face the eye. Their picture is the effect's sprite.
void DrawEffect(const View& view, const Particles& effect) {
  if (effect.grains().empty()) return;
  const Ptr<Texture> texture = Resources::Load<Texture>("Atlas/common/" + effect.sprite);
  if (!texture) return;
  const Node& node = *effect.node();
  const float scale = node.worldScale().y;
  const bool glows = effect.material && PaintOf(effect.material->shader) == Paint::Glow;
  for (const Particles::Grain& grain : effect.grains()) {
    // A grain without a lifetime shows its end state.
    const float part = grain.life > 0 ? Math::Clamp01(grain.age / grain.life) : 1;
    const Color &from = effect.startColor, &to = effect.endColor;
    const auto mix = [part](float a, float b) { return a + (b - a) * part; };
    const Vec3 seen = view.See(view.OnWater(node.ToWorld(grain.place)));
    const float half = mix(effect.size.x, effect.size.y) * scale / 2, alpha = mix(from.a, to.a);
    // All four corners share this z, so one test replaces clipping.
    if (seen.z < view.nearest || half <= 0 || alpha <= 0) continue;
    const Vec3 color = Vec3(mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b)) * 255.0F;
    const auto corner = [&](float right, float up) {
      Corner made = view.Project(seen + Vec3(right * half, up * half, 0), color);
      made.u = right > 0 ? 1 : 0;
      made.v = up > 0 ? 1 : 0;
      return made;
    };
    const Corner a = corner(-1, -1), b = corner(-1, 1), c = corner(1, 1), d = corner(1, -1);
    const Picturing how{texture.get(), Vec2(0), alpha, false, glows};
    FillPicture(view.surface, a, b, c, how);
    FillPicture(view.surface, a, c, d, how);
  }
}

}  // namespace engine
