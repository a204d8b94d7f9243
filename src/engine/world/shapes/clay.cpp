#include "engine/world/shapes/clay.h"

#include <cmath>
#include <map>
#include <tuple>

namespace engine {

Color Mix(Color a, Color b, float t) {
  t = Math::Clamp01(t);
  return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}

Color Shade(Color color, float by) { return {color.r * by, color.g * by, color.b * by, color.a}; }

float Noise(float x, float z, unsigned kind) {
  const auto corner = [kind](int i, int j) {
    unsigned h = static_cast<unsigned>(i) * 374761393U + static_cast<unsigned>(j) * 668265263U + kind * 2246822519U;
    h = (h ^ (h >> 13)) * 1274126177U;
    return static_cast<float>((h ^ (h >> 16)) & 0xFFFF) / 32767.5F - 1;
  };
  const float fx = std::floor(x), fz = std::floor(z);
  const int i = static_cast<int>(fx), j = static_cast<int>(fz);
  const auto soft = [](float t) { return t * t * (3 - 2 * t); };
  const float u = soft(x - fx), v = soft(z - fz);
  const float near = Math::LerpUnclamped(corner(i, j), corner(i + 1, j), u);
  const float far = Math::LerpUnclamped(corner(i, j + 1), corner(i + 1, j + 1), u);
  return Math::LerpUnclamped(near, far, v);
}

float Clay::Chance() {
  m_chance = m_chance * 1664525U + 1013904223U;
  return static_cast<float>(m_chance >> 8) / 16777216.0F;
}

void Clay::Triangle(Vec3 a, Vec3 b, Vec3 c) { Triangle(a, b, c, color, color, color); }

void Clay::Triangle(Vec3 a, Vec3 b, Vec3 c, Color ca, Color cb, Color cc) {
  const Vec3 normal = Math::Normal(Math::Cross(b - a, c - a));
  if (normal == Vec3(0)) return;
  for (const auto& [corner, tone] : {std::pair(a, ca), std::pair(b, cb), std::pair(c, cc)}) {
    m_mesh.triangles.push_back(static_cast<int>(m_mesh.vertices.size()));
    m_mesh.vertices.push_back(corner);
    m_mesh.normals.push_back(normal);
    m_mesh.colors.push_back(tone);
  }
}

void Clay::Quad(Vec3 a, Vec3 b, Vec3 c, Vec3 d) {
  Triangle(a, b, c);
  Triangle(a, c, d);
}

void Clay::Leaf(Vec3 a, Vec3 b, Vec3 c) {
  Triangle(a, b, c);
  Triangle(a, c, b);
}

void Clay::Leaf(Vec3 a, Vec3 b, Vec3 c, Vec3 d) {
  Leaf(a, b, c);
  Leaf(a, c, d);
}

void Clay::Box(Vec3 center, Vec3 size, const Quat& turn) {
  const Vec3 x = turn * Vec3(size.x / 2, 0, 0), y = turn * Vec3(0, size.y / 2, 0), z = turn * Vec3(0, 0, size.z / 2);
  const auto face = [&](Vec3 out, Vec3 up, Vec3 right) {
    const Vec3 c = center + out;
    Quad(c - up - right, c + up - right, c + up + right, c - up + right);
  };
  face(-z, y, x);
  face(z, y, -x);
  face(x, y, z);
  face(-x, y, -z);
  face(y, z, x);
  face(-y, -z, x);
}

void Clay::Rings(const std::vector<Ring>& rings, int sides, Vec3 along, float rough, bool isClosed) {
  const Quat turn = Math::LookRotation(along, std::abs(along.y) > 0.9F ? Vec3(0, 0, -1) : Vec3(0, 1, 0));
  const auto count = static_cast<std::size_t>(sides);
  std::vector<std::vector<Vec3>> corners;
  for (const Ring& ring : rings) {
    std::vector<Vec3>& row = corners.emplace_back();
    for (std::size_t i = 0; i < count; ++i) {
      const float angle = (static_cast<float>(i) + ring.roll) * 2 * Math::Pi / static_cast<float>(sides);
      const float wide = rough == 0 ? 1 : 1 + Chance(-rough, rough);
      const Vec3 out{std::sin(angle) * ring.radius.x * wide, std::cos(angle) * ring.radius.y * wide, 0};
      row.push_back(ring.center + turn * out);
    }
  }
  for (std::size_t r = 0; r + 1 < rings.size(); ++r) {
    const Color &lower = rings[r].color, &upper = rings[r + 1].color;
    for (std::size_t i = 0; i < count; ++i) {
      const std::size_t next = (i + 1) % count;
      const Vec3 a = corners[r][i], b = corners[r + 1][i], c = corners[r + 1][next], d = corners[r][next];
      Triangle(a, b, c, lower, upper, upper);
      Triangle(a, c, d, lower, upper, lower);
    }
  }
  if (!isClosed) return;
  const auto close = [&](std::size_t r, bool isFirst) {
    if (rings[r].radius.x < 1e-4F || rings[r].radius.y < 1e-4F) return;
    const Color& tone = rings[r].color;
    for (std::size_t i = 1; i + 1 < count; ++i) {
      const Vec3 a = corners[r][0], b = corners[r][i], c = corners[r][i + 1];
      isFirst ? Triangle(a, b, c, tone, tone, tone) : Triangle(a, c, b, tone, tone, tone);
    }
  };
  close(0, true);
  close(rings.size() - 1, false);
}

void Clay::Lathe(const std::vector<Vec2>& profile, int sides, float rough, Vec3 foot) {
  std::vector<Ring> rings;
  for (const Vec2& point : profile) rings.push_back({foot + Vec3(0, point.y, 0), Vec2(point.x), color});
  Rings(rings, sides, {0, 1, 0}, rough);
}

void Clay::Tube(const std::vector<Vec3>& path, float first, float last, int sides) {
  for (std::size_t i = 0; i + 1 < path.size(); ++i) {
    const auto wide = [&](std::size_t at) {
      return Vec2(Math::Lerp(first, last, static_cast<float>(at) / static_cast<float>(path.size() - 1)));
    };
    Rings({{path[i], wide(i), color}, {path[i + 1], wide(i + 1), color}}, sides, Math::Normal(path[i + 1] - path[i]), 0,
          false);
  }
}

void Clay::Blob(Vec3 center, Vec3 radius, float rough, Color under) {
  std::vector<Ring> rings;
  for (const auto& [height, wide] :
       {std::pair(-1.0F, 0.4F), std::pair(-0.35F, 0.96F), std::pair(0.45F, 0.88F), std::pair(1.0F, 0.2F)}) {
    const float lift = rough == 0 ? 0 : Chance(-rough, rough) * 0.3F;
    rings.push_back({center + Vec3(0, (height + lift) * radius.y, 0), Vec2(radius.x, radius.z) * wide,
                     Mix(under, color, height * 0.6F + 0.6F), Chance()});
  }
  Rings(rings, 6, {0, 1, 0}, rough);
}

void Clay::Smooth(std::size_t first) {
  std::map<std::tuple<int, int, int>, Vec3> sums;
  const auto key = [&](std::size_t i) {
    const Vec3 p = m_mesh.vertices[i] * 4096.0F;
    return std::tuple(static_cast<int>(std::lround(p.x)), static_cast<int>(std::lround(p.y)),
                      static_cast<int>(std::lround(p.z)));
  };
  for (std::size_t i = first; i < size(); ++i) sums[key(i)] += m_mesh.normals[i];
  for (std::size_t i = first; i < size(); ++i) m_mesh.normals[i] = Math::Normal(sums[key(i)]);
}

}  // namespace engine
