/*
 * Prepares a camera's View and clears its part of the picture. ViewOf turns the camera's rectangle
 * into pixel edges and its node into an Eye, and lends the view the shared depths. Since these
 * keep what the last picture left, ClearPicture has to run before drawing unless the camera wants
 * to draw over it.
 */
#include "engine/world/view.h"

#include <algorithm>
#include <cmath>

#include "engine/camera.h"
#include "engine/environment.h"

namespace engine {

namespace {

void FillColor(const View& view, Color color, bool keepsAlpha) {
  const Surface& surface = view.surface;
  std::uint32_t pixel = Pixel(color.r * 255, color.g * 255, color.b * 255);
  // A picture drawn into a target stores the background's own alpha in the top byte, and is
  // overwritten even where that is 0. Otherwise alpha blends the colour over what is there: 0.5
  // gives 128 of 256.
  if (keepsAlpha) pixel = (pixel & 0xFFFFFFU) | static_cast<std::uint32_t>(Math::Clamp01(color.a) * 255) << 24;
  const auto part = static_cast<std::uint32_t>(Math::Clamp01(color.a) * 256);
  for (int y = surface.top; y < surface.bottom; ++y) {
    std::uint32_t* line = surface.colors + static_cast<std::ptrdiff_t>(y) * surface.width;
    if (keepsAlpha || part == 256) {
      std::fill(line + surface.left, line + surface.right, pixel);
    } else if (part > 0) {
      for (int x = surface.left; x < surface.right; ++x) line[x] = MixPixels(line[x], pixel, part);
    }
  }
}

void FillSky(const View& view) {
  const Environment& environment = Environment::Get();
  const Surface& surface = view.surface;
  const Eye& eye = view.eye;
  const Color& under = environment.skyBottom;
  const std::uint32_t below = Pixel(under.r * 255, under.g * 255, under.b * 255);  // there lies water, or land
  const auto tone = [&](int x, int y) {
    const Vec3 ray = eye.forward + eye.right * ((static_cast<float>(x) - eye.centerX) / eye.scale) +
                     eye.up * ((eye.centerY - static_cast<float>(y)) / eye.scale);
    const Vec3 way = Math::Normal(ray);
    if (way.y < -0.02F) return below;
    // The root makes the tone change fastest near the horizon. The top colour is reached at a
    // height of 1 / 1.4, about 0.71; from there down to -0.02 under the horizon no step shows.
    const float high = std::sqrt(Math::Clamp01(way.y * 1.4F));
    const Color &low = environment.skyBottom, &top = environment.skyTop, &glow = environment.glow;
    // Wide along the horizon, bright around the light.
    const float near = std::max(Math::Dot(way, environment.glowFrom), 0.0F), square = near * near;
    // `wide` is the 12th power of `near` and `round` the 48th. At 0.95 `wide` is still 0.54 but
    // `round * round` under 0.01, so `lit` is about 0.25.
    const float wide = square * square * square * square * square * square, round = wide * wide * wide * wide;
    const float lit = wide * (0.45F + 0.55F * round * round);
    return Pixel((low.r + (top.r - low.r) * high + glow.r * lit) * 255,
                 (low.g + (top.g - low.g) * high + glow.g * lit) * 255,
                 (low.b + (top.b - low.b) * high + glow.b * lit) * 255);
  };
  constexpr int step = 64;
  for (int y = surface.top; y < surface.bottom; ++y) {
    std::uint32_t* line = surface.colors + static_cast<std::ptrdiff_t>(y) * surface.width;
    // Counted from the top edge, so the first line is always worked out and a copied one has its
    // source inside the area.
    if ((y - surface.top) % 2 == 1) {  // two lines hardly differ
      std::copy(line - surface.width + surface.left, line - surface.width + surface.right, line + surface.left);
      continue;
    }
    std::uint32_t from = tone(surface.left, y);
    // The costly tone is taken only at the ends of a stretch, and the next stretch reuses the last
    // one.
    for (int x = surface.left; x < surface.right; x += step) {
      const int end = std::min(x + step, surface.right);
      const std::uint32_t to = tone(end, y);
      if (from == to) {
        std::fill(line + x, line + end, from);
      } else {
        for (int i = x; i < end; ++i) line[i] = MixPixels(from, to, static_cast<std::uint32_t>((i - x) * 256 / step));
      }
      from = to;
    }
  }
}

}  // namespace

// 0 is farther than any depth that View::Project gives for a point before the eye, so whatever
// comes first is drawn.
void ClearDepths(const Surface& surface) {
  for (int y = surface.top; y < surface.bottom && surface.left < surface.right; ++y) {
    float* line = surface.depths + static_cast<std::ptrdiff_t>(y) * surface.width;
    std::fill(line + surface.left, line + surface.right, 0.0F);
  }
}

void ClearPicture(const View& view, const Camera& camera) {
  if (camera.clear == ClearWith::Color) FillColor(view, camera.background, static_cast<bool>(camera.target));
  if (camera.clear == ClearWith::Sky) FillSky(view);
  if (camera.clear != ClearWith::Nothing) ClearDepths(view.surface);
}

// Grows but never shrinks or clears. Growing may move the numbers, so a View made earlier must not
// be used after a larger picture has asked for depths.
std::vector<float>& Depths(std::size_t pixels) {
  static auto& depths = *new std::vector<float>;
  if (depths.size() < pixels) depths.resize(pixels);
  return depths;
}

View ViewOf(const Camera& camera, int width, int height, std::uint32_t* colors) {
  View view;
  Surface& surface = view.surface;
  const auto w = static_cast<float>(width), h = static_cast<float>(height);
  // Neighbouring rectangles round a shared edge alike, so they leave no gap.
  const auto edge = [](float place, int most) { return Math::Clamp(static_cast<int>(std::lround(place)), 0, most); };
  surface.width = width;
  surface.colors = colors;
  surface.depths = Depths(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)).data();
  surface.left = edge(camera.rect.x * w, width);
  surface.right = edge((camera.rect.x + camera.rect.z) * w, width);
  surface.top = edge((1 - camera.rect.y - camera.rect.w) * h, height);
  surface.bottom = edge((1 - camera.rect.y) * h, height);

  const Node& node = *camera.node();
  // Half the height seen: in world units for a flat camera, else at distance 1. At 60 degrees and
  // 600 lines, the scale becomes 300 / 0.577, about 520 pixels.
  const float half =
      camera.flat ? camera.view : std::tan(Math::Clamp(camera.view, 0.01F, 179.0F) * Math::ToRadians / 2);
  view.eye = {node.position(),
              node.right(),
              node.up(),
              node.forward(),
              camera.rect.w * h / 2 / std::max(half, 1e-6F),
              (camera.rect.x + camera.rect.z / 2) * w,
              (1 - camera.rect.y - camera.rect.w / 2) * h};
  view.flat = camera.flat;
  // With perspective it must stay above 0, as Project divides by z.
  view.nearest = camera.flat ? camera.nearest : std::max(camera.nearest, 0.01F);
  view.farthest = std::max(camera.farthest, view.nearest + 0.01F);
  if (Environment::Get().fog) view.fog = &Environment::Get();
  // `water` keeps its default far below, so OnWater moves nothing until a caller sets it.
  return view;
}

}  // namespace engine
