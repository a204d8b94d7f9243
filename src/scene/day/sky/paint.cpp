/*
 * Paints pictures in two stages. A name and a kind pick a drawing function, which fills a Sketch
 * with cover and light from repeatable noise and number series; Find keeps the sketch, so a given
 * string is drawn once. PaintSky then colours it into a new texture on each call. Clouds are first
 * laid as puffs with their depth in lit, and Shine has to turn that depth into brightness before
 * it is used as light. Noise and puffs wrap from the right edge to the left, so a picture can
 * close on itself.
 */
#include "scene/day/sky/paint.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/log.h"
#include "engine/system/threads.h"
#include "engine/text.h"
#include "engine/texture.h"

namespace game {

namespace {

// How much of each pixel is covered and how brightly it is lit, from the lower left corner.
struct Sketch {
  int width = 0, height = 0;
  std::vector<float> cover, lit;

  Sketch(int width, int height) : width(width), height(height) {
    cover.resize(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
    lit.resize(cover.size(), 1);
  }
  std::size_t At(int x, int y) const {
    return static_cast<std::size_t>(y) * static_cast<std::size_t>(width) + static_cast<std::size_t>(x);
  }
  // Each pixel from its place, both from 0 to 1.
  template <class F>
  void Fill(F&& look) {
    RunTogether(height, [&](int y) {
      for (int x = 0; x < width; ++x) {
        const Vec2 made = look((static_cast<float>(x) + 0.5F) / static_cast<float>(width),
                               (static_cast<float>(y) + 0.5F) / static_cast<float>(height));
        cover[At(x, y)] = Math::Clamp01(made.x);
        lit[At(x, y)] = Math::Clamp01(made.y);
      }
    });
  }
};

// The same numbers for the same kind, always.
class Chance {
 public:
  // Unsigned arithmetic wraps on overflow, and the series relies on it. A new draw put between
  // others shifts all numbers after it and so changes the picture.
  explicit Chance(int kind) : m_state(static_cast<std::uint32_t>(kind) * 2654435761U + 97U) {}
  float operator()(float low = 0, float high = 1) {
    m_state = m_state * 1664525U + 1013904223U;
    return low + (high - low) * static_cast<float>(m_state >> 8) / 16777216.0F;
  }

 private:
  std::uint32_t m_state;
};

// Eases from 0 at low to 1 at high. With low above high it falls instead: Smooth(1, 0.55F, value)
// is 0 from 1 on, 0.5 at 0.775 and 1 up to 0.55. The two must differ, or it divides by zero.
float Smooth(float low, float high, float value) {
  const float t = Math::Clamp01((value - low) / (high - low));
  return t * t * (3 - 2 * t);
}

// Soft hills from 0 to 1 that repeat every `round` steps to the right.
float Noise(float x, float y, int round, int kind) {
  const auto at = [round, kind](int column, int row) {
    // The second remainder brings negative columns back into range: with a round of 4, -1 becomes
    // 3. Rows are left unwrapped.
    const auto wrapped = static_cast<std::uint32_t>(((column % round) + round) % round);
    std::uint32_t hash = wrapped * 374761393U + static_cast<std::uint32_t>(row) * 668265263U +
                         static_cast<std::uint32_t>(kind) * 974711U;
    hash = (hash ^ hash >> 13) * 1274126177U;
    return static_cast<float>((hash ^ hash >> 16) & 0xFFFFU) / 65535.0F;
  };
  const float left = std::floor(x), low = std::floor(y);
  const float right = Smooth(0, 1, x - left), up = Smooth(0, 1, y - low);
  const int column = static_cast<int>(left), row = static_cast<int>(low);
  return Math::Lerp(Math::Lerp(at(column, row), at(column + 1, row), right),
                    Math::Lerp(at(column, row + 1), at(column + 1, row + 1), right), up);
}

// Adds four noises, each twice as fine and half as strong as the last. `round` doubles with x, so
// the seam still closes. The weights 0.5, 0.25, 0.125 and 0.0625 add up to 0.9375, and dividing by
// that restores the range from 0 to 1.
float Wild(float x, float y, int round, int kind) {
  float sum = 0, part = 0.5F;
  for (int i = 0; i < 4; ++i, part /= 2, x *= 2, y *= 2, round *= 2) sum += Noise(x, y, round, kind + i) * part;
  return sum / 0.9375F;
}

// --- Clouds are heaps of puffs on a level base. Until it is lit, a sketch holds how far each place stands out.

struct Puff {
  float x, y, radius;
};

// Adds half a ball to the depths, moved out by `forward`. Columns wrap round the sides while rows
// are cut off at top and bottom, so a puff may stick out sideways by less than one width.
void Lay(Sketch& sketch, const Puff& puff, float forward) {
  const auto edge = [](float place, int most) { return Math::Clamp(static_cast<int>(place), 0, most); };
  const int bottom = edge(puff.y - puff.radius, sketch.height), top = edge(puff.y + puff.radius + 1, sketch.height);
  for (int y = bottom; y < top; ++y) {
    for (int x = static_cast<int>(std::floor(puff.x - puff.radius)); x <= static_cast<int>(puff.x + puff.radius); ++x) {
      const float right = (static_cast<float>(x) + 0.5F - puff.x) / puff.radius;
      const float up = (static_cast<float>(y) + 0.5F - puff.y) / puff.radius;
      const float away = right * right + up * up;
      if (away >= 1) continue;
      const std::size_t at = sketch.At((x + sketch.width) % sketch.width, y);
      // The larger value wins, so the foremost puff hides the others, in whatever order they are
      // laid.
      sketch.lit[at] = std::max(sketch.lit[at], forward + puff.radius * std::sqrt(1 - away));
      sketch.cover[at] = std::max(sketch.cover[at], Smooth(1, 0.55F, away));
    }
  }
}

// `wide` and `high` in pixels from the middle of its base.
void Heap(Sketch& sketch, Vec2 base, float wide, float high, Chance& chance) {
  const int count = 12 + static_cast<int>(wide / 9);
  for (int i = 0; i < count; ++i) {
    // `room` is 1 in the middle and 0 at the ends, so puffs shrink outward: with `high` at 100 a
    // radius is 25 to 46 in the middle and 9 to 16.5 at the ends. The square root draws more puffs
    // toward the top.
    const float along = chance(-1, 1), room = 1 - along * along, over = high * 0.7F * room * std::sqrt(chance());
    const Puff puff{base.x + along * wide * 0.85F, base.y + over, high * (0.15F + 0.27F * room) * chance(0.6F, 1.1F)};
    const float forward = (high - over) * 0.45F;
    Lay(sketch, puff, forward);
    for (int crown = 0; crown < 3; ++crown) {
      const float angle = chance(-1.4F, 1.4F);
      Lay(sketch,
          {puff.x + std::sin(angle) * puff.radius * 0.75F, puff.y + std::cos(angle) * puff.radius * 0.75F,
           puff.radius * chance(0.35F, 0.55F)},
          forward + puff.radius * 0.3F);
    }
  }
}

// Averages along a cross of one row and one column, the middle counted twice: a reach of 3 takes
// 14 samples. It reads from a copy, since values already softened would otherwise smear onward.
void Soften(const Sketch& sketch, std::vector<float>& values, int reach) {
  const std::vector<float> sharp = values;
  for (int y = 0; y < sketch.height; ++y) {
    for (int x = 0; x < sketch.width; ++x) {
      float sum = 0;
      for (int i = -reach; i <= reach; ++i) {
        sum += sharp[sketch.At((x + i + sketch.width) % sketch.width, y)] +
               sharp[sketch.At(x, Math::Clamp(y + i, 0, sketch.height - 1))];
      }
      values[sketch.At(x, y)] = sum / static_cast<float>(4 * reach + 2);
    }
  }
}

// From above and the left.
void Shine(Sketch& sketch, float base, float high) {
  for (const int reach : {3, 2}) Soften(sketch, sketch.lit, reach);
  Soften(sketch, sketch.cover, 1);
  // The slopes need depths of neighbours that the loop has already overwritten with brightness.
  const std::vector<float> forms = sketch.lit;
  const Vec3 light = Math::Normal({-0.5F, 0.8F, 0.45F});
  for (int y = 0; y < sketch.height; ++y) {
    for (int x = 0; x < sketch.width; ++x) {
      const auto form = [&](int right, int up) {
        return forms[sketch.At((x + right + sketch.width) % sketch.width, Math::Clamp(y + up, 0, sketch.height - 1))];
      };
      // Differences between neighbours give the slope, and level depths a normal straight at the
      // viewer. Such a place gets about 0.65 of the light, which the height turns into 0.29 at the
      // base and 0.78 at the top.
      const Vec3 normal = Math::Normal({form(-1, 0) - form(1, 0), form(0, -1) - form(0, 1), 2});
      const float height = Math::Clamp01((static_cast<float>(y) - base) / high);
      sketch.lit[sketch.At(x, y)] =
          Math::Clamp01((0.38F + 0.62F * Math::Dot(normal, light)) * (0.45F + 0.75F * std::sqrt(height)));
    }
  }
}

// Nothing hangs below the base.
void Level(Sketch& sketch, float base, float soft) {
  for (int y = 0; y < sketch.height; ++y) {
    // With a base of 24 and a soft of 9, cover is gone at row 15, halved at 24 and whole from 33
    // on.
    const float part = Smooth(base - soft, base + soft, static_cast<float>(y));
    for (int x = 0; x < sketch.width; ++x) sketch.cover[sketch.At(x, y)] *= part;
  }
}

Sketch Cumulus(int kind) {
  Sketch sketch(320, 144);
  Chance chance(kind);
  // Lay keeps the larger depth, so the initial 1 has to go: bare places must lie at 0.
  std::ranges::fill(sketch.lit, 0.0F);
  Heap(sketch, {160, 24}, 128, chance(74, 100), chance);
  Shine(sketch, 16, 100);
  Level(sketch, 24, 9);
  return sketch;
}

// A range of clouds all around the horizon.
Sketch Bank(int kind) {
  Sketch sketch(1024, 160);
  Chance chance(kind + 50);
  std::ranges::fill(sketch.lit, 0.0F);
  for (int i = 0; i < 13; ++i) Heap(sketch, {chance(0, 1024), 12}, chance(60, 130), chance(26, 96), chance);
  Shine(sketch, 4, 90);
  Level(sketch, 14, 10);
  return sketch;
}

Sketch Wisps(int kind) {
  Sketch sketch(512, 192);
  sketch.Fill([kind](float x, float y) {
    // The factors on x equal the rounds passed with them, here and in the next line, so the left
    // and right edges meet. The strands lie along x because y runs faster, and the bend keeps them
    // from being level.
    const float bent = y + 0.16F * Noise(x * 4, 1.5F, 4, kind);
    const float strands = Wild(x * 5, bent * 17, 5, kind), field = Wild(x * 3, y * 2.5F, 3, kind + 7);
    return Vec2(Smooth(0.48F, 0.86F, strands * 0.55F + field * 0.5F) * Smooth(0, 0.2F, y) * Smooth(1, 0.7F, y) * 0.85F,
                0.4F + 0.6F * strands);
  });
  return sketch;
}

// --- Lights

Sketch Stars(int kind) {
  Sketch sketch(1024, 512);
  std::ranges::fill(sketch.lit, 0.9F);
  // The band of the distant ones.
  sketch.Fill([kind](float x, float y) {
    const float off = y - 0.56F - 0.22F * std::sin((x + 0.15F * static_cast<float>(kind % 5)) * 2 * Math::Pi);
    const float near = std::exp(-off * off * 60);
    // Far from the band the noise is not worked out. This cut leaves no edge, as cover is 0 up to
    // a band of 0.12 anyway.
    const float band = near < 0.12F ? 0 : near * Wild(x * 12, y * 8, 12, kind);
    const float end = kind == 3 ? 1 : Smooth(0, 0.14F, std::min(x, 1 - x));  // that one runs on
    return Vec2(Smooth(0.12F, 0.9F, band) * 0.34F * end, 0.25F + 0.3F * band);
  });
  Chance chance(kind + 80);
  for (int i = 0; i < 620; ++i) {
    // A margin of one pixel keeps the arms inside the sketch.
    const int x = static_cast<int>(chance(1, 1022)), y = static_cast<int>(chance(1, 510));
    // The cube makes faint ones common: a draw of 0.5 gives 0.34, and the arms need 0.45, which
    // takes a draw of about 0.64.
    const float bright = 0.25F + 0.75F * std::pow(chance(), 3.0F), tone = chance(0.55F, 1);
    const auto dot = [&](int right, int up, float part) {
      const std::size_t at = sketch.At(x + right, y + up);
      sketch.cover[at] = std::max(sketch.cover[at], bright * part);
      sketch.lit[at] = std::max(sketch.lit[at], tone);
    };
    dot(0, 0, 1);
    if (bright < 0.45F) continue;
    for (const int side : {-1, 1}) {
      dot(side, 0, 0.45F);
      dot(0, side, 0.45F);
    }
  }
  return sketch;
}

Sketch Aurora(int kind) {
  constexpr int curtains = 3;
  Sketch sketch(512, 256);
  std::vector<float> folds;
  for (int x = 0; x < sketch.width; ++x) {
    for (int i = 0; i < curtains; ++i) {
      folds.push_back(Wild(static_cast<float>(x) * 3 / 512, static_cast<float>(i) * 5.5F, 3, kind + i));
    }
  }
  sketch.Fill([&](float x, float y) {
    Vec2 sum{0};
    for (int i = 0; i < curtains; ++i) {
      // Fill passes the middle of a pixel, so the cast finds its column again; 512 has to stay the
      // width of the sketch.
      const float fold = folds[static_cast<std::size_t>(x * 512) * curtains + static_cast<std::size_t>(i)];
      const float over = y - 0.08F - 0.16F * static_cast<float>(i) - 0.34F * fold;
      if (over < -0.03F) continue;
      const float fading = std::exp(-std::max(over, 0.0F) * 5.2F);
      const float rays = 0.35F + 0.65F * Noise(x * 68 + fold * 9, over * 2, 68, kind + 9);
      const float bright = Smooth(-0.03F, 0.02F, over) * fading * rays * 0.8F;
      // A curtain covers a share of what is still open: 0.5 over 0.5 makes 0.75, and the sum
      // cannot pass 1. The light is summed by weight and divided at the end, where 0.01 stands in
      // for a cover of zero.
      sum = {sum.x + bright * (1 - sum.x), sum.y + bright * fading};
    }
    const float ends = Smooth(0, 0.22F, std::min(x, 1 - x));
    return Vec2(sum.x * ends * Smooth(1, 0.75F, y), sum.y / std::max(sum.x, 0.01F));
  });
  return sketch;
}

// Away from the middle, 1 at the edge.
float Off(float x, float y) { return std::sqrt((x - 0.5F) * (x - 0.5F) + (y - 0.5F) * (y - 0.5F)) * 2; }

Sketch Sun(int) {
  Sketch sketch(256, 256);
  sketch.Fill([](float x, float y) {
    const float away = Off(x, y), halo = 1 - away;
    const float disc = Smooth(0.62F, 0.58F, away);
    // Beyond the edge `halo` is negative, and its square would light the corners again, hence the
    // test.
    return Vec2(std::max(disc, halo > 0 ? halo * halo * 2.4F : 0), disc + 0.8F * (1 - disc) * halo);
  });
  return sketch;
}

// Full, with its seas; kinds above 0 are lit from one side only.
Sketch Moon(int kind) {
  Sketch sketch(256, 256);
  sketch.Fill([kind](float x, float y) {
    constexpr float radius = 0.7F;
    const float away = Off(x, y), halo = 1 - away;
    const float disc = Smooth(radius, radius - 0.04F, away);
    const float right = (x - 0.5F) * 2 / radius, up = (y - 0.5F) * 2 / radius;
    // Seas and craters use fixed kinds of noise, so the face stays the same through all phases.
    const float seas = Smooth(0.5F, 0.68F, Wild(x * 7 + 3, y * 7, 64, 5)) * 0.3F;
    const float craters = Smooth(0.62F, 0.8F, Noise(x * 26, y * 26, 64, 8)) * 0.12F;
    const float edge = std::sqrt(std::max(1 - up * up, 0.0F));
    // The bound moves right with the kind: at middle height, 1 is lit from about -0.55 of the
    // radius, 2 from -0.1 and 3 from 0.35. `edge` narrows with the disc, which curves the bound.
    const float night = kind == 0 ? 1 : Smooth(-0.05F, 0.12F, right + edge * (1 - 0.45F * static_cast<float>(kind)));
    return Vec2(std::max(disc * night, halo > 0 ? halo * halo * 1.2F : 0),
                disc * (1 - seas - craters) + (1 - disc) * 0.5F);
  });
  return sketch;
}

Sketch Halo(int) {
  Sketch sketch(96, 96);
  sketch.Fill([](float x, float y) {
    const float near = std::max(1 - Off(x, y), 0.0F);
    return Vec2(near * near, near);
  });
  return sketch;
}

struct Known {
  std::string_view name;
  Sketch (*draw)(int kind);
};
constexpr Known kPictures[] = {{"cumulus", &Cumulus}, {"bank", &Bank}, {"wisps", &Wisps}, {"stars", &Stars},
                               {"aurora", &Aurora},   {"sun", &Sun},   {"moon", &Moon},   {"halo", &Halo}};

const Sketch* Find(const std::string& picture) {
  // Never deleted, so the pointers handed out stay valid to the end of the program.
  static auto& sketches = *new Map<std::string, Ptr<Sketch>>;
  if (const Ptr<Sketch>* found = sketches.get(picture)) return found->get();
  const std::vector<std::string> words = Text::Split(picture, " ");
  for (const Known& known : kPictures) {
    if (known.name != words.front()) continue;
    // Without a number the kind is 0.
    const auto kind = words.size() > 1 ? Text::ToInt(words[1]) : std::nullopt;
    sketches.Set(picture, Ptr<Sketch>::New(known.draw(static_cast<int>(kind.value_or(0)))));
    return sketches.get(picture)->get();
  }
  return nullptr;
}

}  // namespace

Ptr<Texture> PaintSky(const std::string& picture, Color light, Color shade) {
  const Sketch* sketch = Find(picture);
  if (!sketch) {
    Log::Error("There is no picture \"" + picture + "\" of the sky");
    return nullptr;
  }
  const Ptr<Texture> texture = Texture::New(sketch->width, sketch->height);
  std::uint32_t* const pixels = texture->pixels().data();
  const auto byte = [](float part) { return static_cast<std::uint32_t>(Math::Clamp01(part) * 255 + 0.5F); };
  RunTogether(sketch->height, [&](int line) {
    std::uint32_t* pixel = pixels + sketch->At(0, line);
    for (int x = 0; x < sketch->width; ++x, ++pixel) {
      const std::size_t at = sketch->At(x, sketch->height - 1 - line);
      const float lit = sketch->lit[at];
      *pixel = byte(Math::Lerp(shade.r, light.r, lit)) | byte(Math::Lerp(shade.g, light.g, lit)) << 8 |
               byte(Math::Lerp(shade.b, light.b, lit)) << 16 |
               byte(sketch->cover[at] * Math::Lerp(shade.a, light.a, lit)) << 24;
    }
  });
  return texture;
}

}  // namespace game
