// Fish, one unit long, with their mouth at z 0.5. "trout 24 6AA0B8 FFD9CF B65C54": the number varies what one kind
// looks like, the colours are those of its back, its belly and its marks.
#include <algorithm>
#include <cmath>

#include "engine/world/shapes/clay.h"
#include "engine/world/shapes/fish_forms.h"

namespace engine {

namespace {

using namespace fishes;

constexpr int kSides = 14;

Color Dye(const Clay& clay, std::size_t index, int otherwise) {
  return clay.dyes.size() > index ? clay.dyes[index] : Rgb(otherwise);
}

class Body {
 public:
  Body(Clay& clay, const Form& form, unsigned number)
      : m_mesh(clay.mesh()),
        m_form(form),
        m_number(number),
        m_back(Dye(clay, 0, form.back)),
        m_belly(Dye(clay, 1, form.belly)),
        m_mark(Dye(clay, 2, form.mark)) {
    if (number == 0) return;
    m_form.tall *= clay.Chance(0.9F, 1.12F);
    m_form.wide *= clay.Chance(0.92F, 1.08F);
    m_fins = clay.Chance(0.85F, 1.25F);
    m_form.tail *= clay.Chance(0.9F, 1.15F);
    m_form.fork *= clay.Chance(0.8F, 1.2F);
    m_bars = 2 + static_cast<int>(clay.Chance() * 3);
  }

  void Make() {
    MakeSkin();
    MakeTail();
    for (const Fin& fin : {m_form.dorsal, m_form.second}) MakeFin(fin, true);
    MakeFin(m_form.anal, false);
    if (m_form.more == More::Barbels) MakeBarbels();
    if (m_form.more == More::Spikes || m_form.more == More::Plates) MakeSpikes();
    if (m_form.more == More::Crest) MakeFin({0.46F, 0.38F, 0.20F, 0.10F, 0.7F}, true);
    const bool isFlat = m_form.wide < 0.08F;
    for (const float side : {-1.0F, 1.0F}) {
      MakeSideFin(side, -0.3F, 0.2F, m_form.side, 0.5F);
      if (m_form.anal.high > 0 && !isFlat) MakeSideFin(side, -0.86F, 0.05F, m_form.side * 0.6F, 0.15F);
      MakeEye(side);
      MakeMouth(side);
    }
  }

 private:
  Slice At(float z) const {
    const Outline& outline = m_form.outline;
    std::size_t i = 1;
    while (i + 1 < outline.size() && z < outline[i].z) ++i;
    // Through the four nearest slices, so that the outline has no corners.
    const Slice &b = outline[i - 1], &c = outline[i], &a = outline[i > 1 ? i - 2 : 0],
                &d = outline[std::min(i + 1, outline.size() - 1)];
    const float t = Math::Clamp01((b.z - z) / (b.z - c.z)), step = b.z - c.z;
    const auto through = [&](float Slice::* part) {
      const float before = (c.*part - a.*part) / std::max(a.z - c.z, step) * step,
                  after = (d.*part - b.*part) / std::max(b.z - d.z, step) * step;
      const float tt = t * t, ttt = tt * t;
      return std::max(0.0F, (2 * ttt - 3 * tt + 1) * b.*part + (ttt - 2 * tt + t) * before +
                                (3 * tt - 2 * ttt) * c.*part + (ttt - tt) * after);
    };
    return {z, through(&Slice::top) * m_form.tall / 2, through(&Slice::bottom) * m_form.tall / 2,
            through(&Slice::wide) * m_form.wide / 2};
  }
  Vec3 Skin(float z, float angle) const {
    const Slice slice = At(z);
    const float up = std::cos(angle);
    return {std::sin(angle) * slice.wide, up * (up > 0 ? slice.top : slice.bottom), z};
  }
  Vec3 Normal(float z, float angle) const {
    constexpr float step = 0.01F;
    const float ahead = std::min(z + step, 0.5F), behind = std::max(z - step, kRoot);
    return Math::Normal(
        Math::Cross(Skin(z, angle + step) - Skin(z, angle - step), Skin(behind, angle) - Skin(ahead, angle)));
  }

  int Add(Vec3 place, Vec3 normal, Color color) {
    m_mesh.vertices.push_back(place);
    m_mesh.normals.push_back(normal);
    m_mesh.colors.push_back(color);
    return static_cast<int>(m_mesh.vertices.size()) - 1;
  }
  void Face(int a, int b, int c) {
    for (const int corner : {a, b, c}) m_mesh.triangles.push_back(corner);
  }

  struct Row {
    float z;
    bool isMarked = false;
  };
  std::vector<Row> Rows() const {
    std::vector<Row> rows;
    for (const float z : {0.50F, 0.475F, 0.43F, 0.375F, 0.315F, 0.287F, 0.276F, 0.265F, 0.20F, 0.11F, 0.02F, -0.07F,
                          -0.15F, -0.22F, -0.285F, kRoot}) {
      rows.push_back({z});
    }
    if (m_form.marks != Marks::Bars) return rows;
    const float apart = 0.54F / static_cast<float>(m_bars), wide = apart * 0.36F;
    for (int i = 0; i < m_bars; ++i) {
      const float front = 0.27F - apart * static_cast<float>(i), back = front - wide;
      std::erase_if(rows,
                    [&](const Row& row) { return row.z < front + 0.02F && row.z > back - 0.02F && row.z > kRoot; });
      for (const Row row : {Row{front, false}, Row{front, true}, Row{back, true}, Row{back, false}})
        rows.push_back(row);
    }
    std::ranges::stable_sort(rows, [](const Row& a, const Row& b) { return a.z > b.z; });
    return rows;
  }

  // Some spots are missing, others with each species.
  bool IsThere(int index, int side) const {
    return Noise(static_cast<float>(index) * 7.3F + 0.5F, static_cast<float>(side) * 5.7F + 0.5F, m_number) > -0.25F;
  }

  // Dark above and light below, as the water asks for, with a gleam along the upper side.
  Color Tone(const Row& row, int index, int side) const {
    const float angle = static_cast<float>(side) * 2 * Math::Pi / kSides, up = std::cos(angle);
    const int mirrored = std::min(side, kSides - side);
    const bool isSharp = m_form.more == More::Gills;
    Color tone = Mix(m_belly, m_back, isSharp ? (up + 0.1F) * 6 : 0.42F + up * 0.85F);
    const bool isBody = row.z < 0.3F, isCorner = (index + mirrored) % 2 == 0;
    switch (m_form.marks) {
      case Marks::Bars:
        if (row.isMarked) tone = Mix(m_mark, Shade(m_mark, 0.85F), -up);
        break;
      case Marks::Band:
        if (mirrored == 4 || mirrored == 3) tone = Mix(tone, m_mark, row.z < 0.36F ? 0.62F : 0.2F);
        break;
      case Marks::Spots:
        if (isBody && up > -0.3F && isCorner && IsThere(index, mirrored)) tone = Mix(tone, m_mark, 0.75F);
        break;
      case Marks::Scales:
        if (isBody && isCorner) tone = Mix(tone, m_mark, 0.24F);
        break;
      case Marks::Patches:
        if (up > -0.4F && Noise(row.z * 6.5F, up * 1.6F + 3, m_number + 3) > 0.02F) tone = m_mark;
        break;
      case Marks::None:
        break;
    }
    if (row.z == 0.276F && up < 0.72F && up > -0.9F) tone = Shade(tone, 0.66F);  // the gills
    if (mirrored == 2 && row.z < 0.45F) tone = Mix(tone, White, 0.42F * (1 - std::abs(row.z - 0.1F) * 1.8F));
    return tone;
  }

  void MakeSkin() {
    const std::vector<Row> rows = Rows();
    const int first = static_cast<int>(m_mesh.vertices.size());
    for (std::size_t i = 0; i < rows.size(); ++i) {
      for (int side = 0; side < kSides; ++side) {
        const float angle = static_cast<float>(side) * 2 * Math::Pi / kSides;
        Add(Skin(rows[i].z, angle), Normal(rows[i].z, angle), Tone(rows[i], static_cast<int>(i), side));
      }
    }
    for (std::size_t i = 0; i + 1 < rows.size(); ++i) {
      if (rows[i].z == rows[i + 1].z) continue;
      const int row = first + static_cast<int>(i) * kSides;
      for (int side = 0; side < kSides; ++side) {
        const int next = (side + 1) % kSides;
        const int a = row + side, b = row + next, c = b + kSides, d = a + kSides;
        // Every second corner has a mark, and edges that join two of them would make stripes.
        if ((static_cast<int>(i) + side) % 2 == 0) {
          Face(a, b, d);
          Face(b, c, d);
        } else {
          Face(a, b, c);
          Face(a, c, d);
        }
      }
    }
    const int mouth = Add({0, 0, 0.495F}, {0, 0, 1}, Shade(Mix(m_back, Rgb(0x8A3A3A), 0.6F), 0.6F));
    for (int side = 0; side < kSides; ++side) Face(first + (side + 1) % kSides, first + side, mouth);
  }

  // A band between two lines of places, seen from both sides; its rays are dark and light in turn.
  void Web(const std::vector<Vec3>& roots, const std::vector<Vec3>& tips) {
    const Color tone = m_form.areMarked ? m_mark : m_back;
    const Vec3 out = Math::Normal(Math::Cross(tips.front() - roots.back(), tips.back() - roots.front()));
    for (const float side : {1.0F, -1.0F}) {
      const int first = static_cast<int>(m_mesh.vertices.size());
      const Vec3 normal = Math::Normal(out * side + Vec3(0, 0.5F, 0));
      for (std::size_t i = 0; i < roots.size(); ++i) {
        const bool isRay = i % 2 == 0;
        Add(roots[i], normal, Shade(tone, isRay ? 0.78F : 0.96F));
        Add(tips[i], normal, isRay ? Shade(tone, 0.92F) : Mix(tone, White, 0.28F));
      }
      const int last = static_cast<int>(m_mesh.vertices.size()) - 2;
      for (int i = first; i < last; i += 2) {
        side > 0 ? Face(i, i + 1, i + 3) : Face(i, i + 3, i + 1);
        side > 0 ? Face(i, i + 3, i + 2) : Face(i, i + 2, i + 3);
      }
    }
  }
  float Ragged(int ray) const { return ray % 2 == 0 ? 1 : 1 - m_form.ragged; }

  void MakeFin(const Fin& fin, bool isAbove) {
    if (fin.high == 0) return;
    const int rays = std::clamp(static_cast<int>((fin.from - fin.to) / 0.035F), 3, 12);
    std::vector<Vec3> roots, tips;
    for (int i = 0; i <= rays; ++i) {
      const float along = static_cast<float>(i) / static_cast<float>(rays), z = fin.from + (fin.to - fin.from) * along;
      const float high = (fin.high + (fin.low - fin.high) * along) * m_fins * Ragged(i) * (i == 0 ? 0.6F : 1);
      const Slice slice = At(z);
      const float root = (isAbove ? slice.top : slice.bottom) * 0.94F, way = isAbove ? 1.0F : -1.0F;
      roots.push_back({0, way * root, z});
      tips.push_back({0, way * (root + high), z - high * fin.lean});
    }
    Web(roots, tips);
  }

  void MakeTail() {
    constexpr int rays = 8;
    const float length = 0.155F, root = At(kRoot).top;
    const bool isShark = m_form.more == More::Gills || m_form.more == More::Plates;
    std::vector<Vec3> roots, tips;
    for (int i = 0; i <= rays; ++i) {
      const float part = 1 - 2 * static_cast<float>(i) / rays, out = std::abs(part);
      const float lobe = isShark ? (part > 0 ? 1.25F : 0.7F) : 1;
      const float reach = m_form.fork >= 0 ? 1 - m_form.fork * (1 - out) : 1 + m_form.fork * out * out;
      roots.push_back({0, part * root, kRoot + 0.015F});
      tips.push_back({0, part * m_form.tail * lobe, kRoot - length * reach * (0.9F + 0.1F * Ragged(i))});
    }
    Web(roots, tips);
  }

  // At that height, in parts of the body's.
  void MakeSideFin(float side, float height, float from, float length, float out) {
    if (length == 0) return;
    const int rays = length > 0.1F ? 4 : 2;
    std::vector<Vec3> roots, tips;
    const Slice slice = At(from);
    const float y = height * slice.bottom, wide = slice.wide * std::sqrt(1 - height * height) * 0.96F;
    for (int i = 0; i <= rays; ++i) {
      const float part = static_cast<float>(i) / static_cast<float>(rays);
      const float reach = length * m_fins * Ragged(i) * (1 - 0.35F * part);
      roots.push_back({side * wide, y - 0.03F * part * m_form.tall, from - 0.035F * part});
      tips.push_back(roots.back() +
                     Vec3(side * out * reach, -reach * (0.25F + 0.45F * part), -reach * (0.9F - 0.5F * part)));
    }
    Web(roots, tips);
  }

  void MakeEye(float side) {
    const bool hasBill = &m_form.outline == &kBill;
    const float z = hasBill ? 0.245F : &m_form.outline == &kSnout ? 0.315F : 0.39F;
    const Slice slice = At(z);
    const float size = Math::Clamp(slice.top * 0.34F, 0.013F, 0.034F),
                angle = side * (m_form.tall < m_form.wide * 1.1F ? 0.85F : 1.12F);
    const Vec3 place = Skin(z, angle), out = Math::Normal(Normal(z, angle) + Vec3(side, 0, 0));
    const Vec3 up = Math::Normal(Math::Cross(out, {0, 0, 1})) * side, ahead = Math::Cross(up, out) * side;
    const auto dome = [&](Vec3 center, float radius, float high, int corners, Color rim, Color tone) {
      const int middle = Add(center + out * high, out, tone), first = middle + 1;
      for (int i = 0; i < corners; ++i) {
        const float turn = static_cast<float>(i) * 2 * Math::Pi / static_cast<float>(corners);
        const Vec3 away = up * std::cos(turn) + ahead * std::sin(turn);
        Add(center + away * radius, Math::Normal(out + away * 0.5F), rim);
      }
      for (int i = 0; i < corners; ++i) {
        const int a = first + i, b = first + (i + 1) % corners;
        side > 0 ? Face(middle, b, a) : Face(middle, a, b);
      }
    };
    const Color iris = Mix(White, m_mark, 0.12F);
    dome(place - out * size * 0.15F, size, size * 0.62F, 9, Shade(iris, 0.75F), iris);
    dome(place + out * size * 0.22F, size * 0.58F, size * 0.5F, 7, Rgb(0x0A0E14), Rgb(0x0A0E14));
    dome(place + out * size * 0.62F + (up * 0.24F + ahead * 0.2F) * size, size * 0.2F, size * 0.2F, 4, White, White);
  }

  // A line from the nose back along the jaw, close to the skin.
  void MakeMouth(float side) {
    constexpr float out = 0.002F, angle = 1.75F;
    constexpr int steps = 3;
    const Color tone = Shade(Mix(m_back, Rgb(0x5A2020), 0.5F), 0.5F);
    const float back = &m_form.outline == &kSnout ? 0.39F : 0.44F;
    const int first = static_cast<int>(m_mesh.vertices.size());
    for (int i = 0; i <= steps; ++i) {
      const float part = static_cast<float>(i) / steps, z = 0.498F + (back - 0.498F) * part;
      const float turn = angle + 0.12F * part, wide = 0.1F * (1 - part);
      for (const float edge : {side * (turn - wide), side * (turn + wide)}) {
        const Vec3 normal = Normal(z, edge);
        Add(Skin(z, edge) + normal * out, normal, tone);
      }
    }
    for (int i = first; i < first + steps * 2; i += 2) {
      side > 0 ? Face(i, i + 1, i + 3) : Face(i, i + 3, i + 1);
      side > 0 ? Face(i, i + 3, i + 2) : Face(i, i + 2, i + 3);
    }
  }

  void Thorn(Vec3 root, Vec3 wide, Vec3 tip, Color tone) {
    const int a = Add(root - wide, {0, 1, 0}, tone), b = Add(tip, {0, 1, 0}, Mix(tone, White, 0.3F)),
              c = Add(root + wide, {0, 1, 0}, tone);
    Face(a, b, c);
    Face(a, c, b);
  }
  void MakeBarbels() {
    const float length = m_form.name == "catfish" ? 0.17F : 0.055F;
    const Slice slice = At(0.465F);
    for (const float side : {-1.0F, 1.0F}) {
      const Vec3 root{side * slice.wide * 0.8F, -slice.bottom * 0.5F, 0.465F};
      Thorn(root, {0, 0.006F, 0.004F}, root + Vec3(side * length * 0.5F, -length * 0.55F, -length * 0.5F),
            Shade(m_back, 0.8F));
      Thorn(root, {0, 0.005F, 0.004F}, root + Vec3(side * length * 0.1F, -length * 0.6F, -length * 0.1F),
            Shade(m_back, 0.9F));
    }
  }
  void MakeSpikes() {
    const bool isPlated = m_form.more == More::Plates;
    const float length = isPlated ? 0.022F : 0.05F;
    for (int row = 0; row < (isPlated ? 9 : 6); ++row) {
      const float z = isPlated ? 0.24F - 0.045F * static_cast<float>(row) : 0.27F - 0.085F * static_cast<float>(row);
      for (int side = isPlated ? 0 : row % 2; side < (isPlated ? 1 : 8); side += 2) {
        const float angle = static_cast<float>(side) * Math::Pi / 4 + (isPlated ? 0 : 0.3F);
        const Vec3 out = Normal(z, angle);
        Thorn(Skin(z, angle), {0, 0, 0.014F}, Skin(z, angle) + out * length - Vec3(0, 0, length * 0.5F),
              Mix(m_back, m_mark, 0.5F));
      }
    }
  }

  Mesh& m_mesh;
  Form m_form;
  unsigned m_number;
  Color m_back, m_belly, m_mark;
  float m_fins = 1;
  int m_bars = 3;
};

// Flat, with wings in place of fins. They hang, so that one sees its back from the side.
void Ray(Clay& clay, const Form& form) {
  constexpr int around = 28;
  constexpr float hang = 0.9F;
  const Color back = Dye(clay, 0, form.back), belly = Dye(clay, 1, form.belly), mark = Dye(clay, 2, form.mark);
  const float span = clay.Chance(0.30F, 0.36F);
  Mesh& mesh = clay.mesh();
  const auto add = [&](Vec3 place, Vec3 normal, Color tone) {
    mesh.vertices.push_back(place);
    mesh.normals.push_back(normal);
    mesh.colors.push_back(tone);
    return static_cast<int>(mesh.vertices.size()) - 1;
  };
  const auto rim = [&](int i) {  // a kite with round corners
    const float turn = static_cast<float>(i) * 2 * Math::Pi / around, s = std::sin(turn), c = std::cos(turn);
    const float out = std::pow(std::abs(s), 1.25F) * (s < 0 ? -1.0F : 1.0F);
    return Vec3(out * span, -hang * std::abs(out) * span, 0.17F + c * (c > 0 ? 0.33F : 0.29F) - 0.05F * std::abs(s));
  };
  for (const float way : {1.0F, -1.0F}) {
    const Color tone = way > 0 ? back : belly;
    const int middle = add({0, 0.07F * way, 0.18F}, {0, way, 0}, Mix(tone, White, 0.15F));
    const int first = middle + 1;
    for (int ring = 1; ring <= 3; ++ring) {
      for (int i = 0; i < around; ++i) {
        const float part = static_cast<float>(ring) / 3;
        const Vec3 edge = rim(i);
        const Vec3 place{edge.x * part, 0.07F * way * (1 - part * part) + edge.y * part,
                         0.18F + (edge.z - 0.18F) * part};
        const bool isSpot = way > 0 && ring == 2 && std::min(i, around - i) % 3 == 1;
        add(place, Math::Normal({(edge.x < 0 ? -0.6F : 0.6F) * way * part, way * 0.8F, 0}),
            isSpot ? mark : Shade(tone, ring == 3 ? 0.8F : 1));
      }
    }
    const auto face = [&](int a, int b, int c) {
      if (way < 0) std::swap(b, c);
      for (const int corner : {a, b, c}) mesh.triangles.push_back(corner);
    };
    for (int i = 0; i < around; ++i) {
      const int next = (i + 1) % around;
      face(middle, first + i, first + next);
      for (int ring = 0; ring < 2; ++ring) {
        const int inner = first + ring * around, outer = inner + around;
        face(inner + i, outer + i, outer + next);
        face(inner + i, outer + next, inner + next);
      }
    }
  }
  clay.color = Shade(back, 0.8F);
  clay.Tube({{0, 0, -0.06F}, {0, 0.01F, -0.3F}, {0, 0, -0.5F}}, 0.014F, 0.003F, 4);
  for (const float side : {-1.0F, 1.0F}) {
    const Vec3 eye(side * 0.055F, 0.03F, 0.34F);
    clay.color = White;
    clay.Blob(eye, Vec3(0.02F), 0, White);
    clay.color = Rgb(0x0A0E14);
    clay.Blob(eye + Vec3(side * 0.012F, 0.006F, 0.004F), Vec3(0.014F), 0, clay.color);
  }
}

void Make(Clay& clay, std::size_t form, unsigned number) {
  if (kForms[form].name == "ray") return Ray(clay, kForms[form]);
  Body(clay, kForms[form], number).Make();
}

void AnyFish(Clay& clay, unsigned number) { Make(clay, number % kForms.size(), 0); }

template <std::size_t... I>
std::vector<ReadyShape> AllForms(std::index_sequence<I...>) {
  return {{"fish", &AnyFish}, {kForms[I].name, [](Clay& clay, unsigned number) { Make(clay, I, number); }}...};
}

}  // namespace

const std::vector<ReadyShape>& FishShapes() {
  static const std::vector<ReadyShape> shapes = AllForms(std::make_index_sequence<kForms.size()>());
  return shapes;
}

}  // namespace engine
