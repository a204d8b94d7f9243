/*
 * Runs waves over a square grid of heights and speeds that is moved to where the water is
 * disturbed. Dent creates the grid at its first use, shifts it with MoveTo if needed and presses a
 * hollow into it; Step, called in the physics phase, lets the waves spread and fade and derives
 * the slopes. The countdown m_rest starts anew with each dent; at its end all is cleared and Step
 * does nothing more. HeightAt and SlopeAt need a grid that Dent has created and a place that
 * IsInside accepts.
 */
#include "engine/world/basin.h"

#include <algorithm>
#include <cmath>

#include "engine/frame.h"
#include "engine/time.h"

namespace engine {

namespace {

constexpr int kEdge = 24;         // cells in which waves run out
constexpr int kSteps = 400;       // until what a dent has begun is calm
constexpr float kPace = 1.5F;     // of the waves, in units a second
constexpr float kCalming = 0.4F;  // part of their speed that they lose in a second

std::size_t Index(int x, int z) { return static_cast<std::size_t>(z) * Basin::Size + static_cast<std::size_t>(x); }

}  // namespace

Basin& Basin::Get() {
  static Basin& basin = *new Basin;
  return basin;
}

void Basin::MoveTo(int left, int low) {
  const int right = left - m_left, up = low - m_low;
  m_left = left;
  m_low = low;
  if (right == 0 && up == 0) return;
  // The content moves against the corner, so waves keep their place in the world. If the corner
  // goes 10 cells to the right, cell 0 takes what stood in cell 10, and cells 246 to 255 start
  // calm.
  const auto move = [&](auto& cells) {
    std::remove_reference_t<decltype(cells)> moved(cells.size());
    for (int z = std::max(0, -up); z < std::min(Size, Size - up); ++z) {
      for (int x = std::max(0, -right); x < std::min(Size, Size - right); ++x) {
        moved[Index(x, z)] = cells[Index(x + right, z + up)];
      }
    }
    cells = std::move(moved);
  };
  move(m_heights);
  move(m_speeds);
  move(m_slopes);
}

void Basin::Dent(Vec3 place, float radius, float depth) {
  // Written as negations so that NaN is refused too. The bound on the place keeps the casts to int
  // below in range.
  if (!(radius > 0) || !(std::abs(depth) > 1e-5F) || !(std::abs(place.x) + std::abs(place.z) < 1e6F)) return;
  if (m_heights.empty()) {
    m_heights.resize(static_cast<std::size_t>(Size) * Size);
    m_speeds.resize(m_heights.size());
    m_slopes.resize(m_heights.size());
  }
  const int x = static_cast<int>(std::floor(place.x / Cell)), z = static_cast<int>(std::floor(place.z / Cell));
  const int reach = static_cast<int>(std::ceil(std::min(radius, Size * Cell / 8) / Cell)) + 1, edge = kEdge + reach;
  if (m_rest == 0) {
    MoveTo(x - Size / 2, z - Size / 2);
  } else {
    // Running waves keep their grid unless the dent comes too near its rim. With an edge of 30, a
    // dent at cell 20 shifts the grid until it stands at 85, one at 240 until it stands at 170;
    // from 30 to 225 nothing moves.
    const auto shift = [edge](int at, int from) {
      return at - from < edge ? at - Size / 3 : at - from >= Size - edge ? at - Size * 2 / 3 : from;
    };
    MoveTo(shift(x, m_left), shift(z, m_low));
  }
  m_rest = kSteps;
  const Vec2 middle = At(place.x, place.z);
  // At least one and a half cells, so that a tiny radius still reaches some.
  const float cells = std::max(radius / Cell, 1.5F);
  for (int j = z - m_low - reach; j <= z - m_low + reach; ++j) {
    for (int i = x - m_left - reach; i <= x - m_left + reach; ++i) {
      const Vec2 way = Vec2(i, j) - middle;
      // The square of the distance as a share of the radius. The profile below crosses zero at
      // 0.25, half the radius, and evens out over the whole disc, so a dent adds hardly any water.
      const float away = (way.x * way.x + way.y * way.y) / (cells * cells);
      // What is pressed down in the middle rises around it.
      if (away < 1) m_heights[Index(i, j)] -= depth * (1 - away) * (1 - away) * (1 - 4 * away);
    }
  }
}

void Basin::Step() {
  if (m_rest == 0) return;
  // Raised before the early return, so whoever compares versions also learns that the basin was
  // emptied.
  ++m_version;
  if (--m_rest == 0) {
    std::ranges::fill(m_heights, 0.0F);
    std::ranges::fill(m_speeds, 0.0F);
    std::ranges::fill(m_slopes, Vec2(0));
    return;
  }
  // The wave equation: a cell is pulled towards its four neighbours by the square of the pace over
  // the square of the cell.
  constexpr float pull = kPace * kPace / (Cell * Cell) * Time::FixedStep;
  // Raised to the length of the step, so the factors of one second multiply to 0.6 whatever that
  // length is.
  const float kept = std::pow(1 - kCalming, Time::FixedStep);
  // The last dent has faded when the basin is emptied.
  const float fading = m_rest < 50 ? 0.9F : 1;
  for (int z = 1; z < Size - 1; ++z) {
    const float* here = m_heights.data() + Index(0, z);
    const float *before = here - Size, *behind = here + Size;
    float* speeds = m_speeds.data() + Index(0, z);
    // Goes from 0 at the border to 1 at 24 cells, so waves lose up to a tenth more speed at each
    // step there and run out instead of bouncing back.
    const float rim = std::min(1.0F, static_cast<float>(std::min(z, Size - 1 - z)) / kEdge);
    const float slower = kept * (0.9F + 0.1F * rim) * fading;
    for (int x = 1; x < Size - 1; ++x) {
      speeds[x] = (speeds[x] + (here[x - 1] + here[x + 1] + before[x] + behind[x] - 4 * here[x]) * pull) * slower;
    }
    for (int x = 0; x < kEdge; ++x) {
      const float part = 0.9F + 0.1F * static_cast<float>(x) / kEdge;
      speeds[x] *= part;
      speeds[Size - 1 - x] *= part;
    }
  }
  // Only after all speeds are done, so that each cell was pulled by its neighbours' heights of the
  // same moment.
  for (std::size_t i = 0; i < m_heights.size(); ++i) {
    m_heights[i] = (m_heights[i] + m_speeds[i] * Time::FixedStep) * fading;
  }
  for (int z = 1; z < Size - 1; ++z) {
    const float* here = m_heights.data() + Index(0, z);
    Vec2* slopes = m_slopes.data() + Index(0, z);
    for (int x = 1; x < Size - 1; ++x) {
      slopes[x] = {(here[x + 1] - here[x - 1]) / (2 * Cell), (here[x + Size] - here[x - Size]) / (2 * Cell)};
    }
  }
}

namespace {

// Blends four cells, in x and then in z. It reads one cell to the right and one above, so both
// coordinates must be at least 0 and below Size - 1.
template <class T>
T Between(const std::vector<T>& cells, Vec2 at) {
  const int x = static_cast<int>(at.x), z = static_cast<int>(at.y);
  const float right = at.x - static_cast<float>(x), up = at.y - static_cast<float>(z);
  const T* here = cells.data() + Index(x, z);
  const T low = here[0] + (here[1] - here[0]) * right;
  const T high = here[Basin::Size] + (here[Basin::Size + 1] - here[Basin::Size]) * right;
  return low + (high - low) * up;
}

const JoinFrame steps(Phase::Physics, [](float) { Basin::Get().Step(); });

}  // namespace

float Basin::HeightAt(Vec2 at) const { return Between(m_heights, at); }
Vec2 Basin::SlopeAt(Vec2 at) const { return Between(m_slopes, at); }

}  // namespace engine
