/*
 * Gives the height of the water at a place and lets nodes disturb it or float on it. HeightAt adds
 * a swell computed from place and game time to what Basin holds. Ripples dents the basin through
 * Waves, and Afloat reads HeightAt at four points, so inside a moving basin those dents also rock
 * what floats.
 */
#include "engine/waves.h"

#include <cmath>

#include "engine/environment.h"
#include "engine/time.h"
#include "engine/world/basin.h"

namespace engine {

void Waves::Dent(Vec3 place, float radius, float depth) { Basin::Get().Dent(place, radius, depth); }

float Waves::HeightAt(Vec3 place) {
  const double time = Time::game();
  const auto wave = [time](float way, double pace, float turn) {
    // The phase is wrapped to one turn while still a double; as a float, a long game time would
    // lose the fine steps and the waves would jerk.
    return std::sin(way + turn + static_cast<float>(std::fmod(time * pace, 2 * 3.141592653589793)));
  };
  const float swell = 0.035F * wave(place.x * 0.5F + place.z * 0.3F, 1.7, 0) +
                      0.025F * wave(place.x * -0.4F + place.z * 0.9F, 2.3, 1.3F) +
                      0.012F * wave(place.x * 1.7F + place.z * 1.1F, 3.1, 4.1F);
  const Basin& basin = Basin::Get();
  const Vec2 at = basin.At(place.x, place.z);
  return Level + swell * Environment::Get().waves + (basin.moves() && Basin::IsInside(at) ? basin.HeightAt(at) : 0);
}

void Ripples::OnShown() {
  m_last = node()->position();
  // Counts as a full wait, so with a positive interval the first Tick dents at once.
  m_waited = every;
  if (every <= 0) Waves::Dent(m_last, radius, depth);
}

void Ripples::Tick() {
  const Vec3 place = node()->position(), way = place - m_last;
  m_last = place;
  m_waited += Time::delta();
  if (every > 0 && m_waited >= every) {
    // Keeps only the remainder: with an interval of 1 and 2.5 waited, there is one dent and 0.5
    // carries over.
    m_waited = std::fmod(m_waited, every);
    Waves::Dent(place, radius, depth);
  }
  const float moved = std::sqrt(way.x * way.x + way.z * way.z);
  // The dent grows with the way made until that equals the radius: 0.1 moved with radius 0.5 gives
  // 0.2 * 1.5 = 0.3 of depth * wake.
  if (moved < 1)
    Waves::Dent(place, radius, depth * wake * std::min(moved / radius, 1.0F) * 1.5F);  // else it was put there
}

void Afloat::OnCreated() {
  m_height = node()->position().y - Waves::Level;
  m_turn = node()->rotation();
}

void Afloat::Tick() {
  const Vec3 place = node()->position();
  // Taken from the turn at creation, not the present one, so the tilt of one tick doesn't add to
  // the next.
  const Vec3 side = m_turn * Vec3(size.x / 2, 0, 0), front = m_turn * Vec3(0, 0, size.y / 2);
  const float left = Waves::HeightAt(place - side), right = Waves::HeightAt(place + side);
  const float behind = Waves::HeightAt(place - front), before = Waves::HeightAt(place + front);
  // Closes the same share of the gap per second at any frame rate: still = 1 and a delta of 0.1
  // give 1 - exp(-0.3), about 0.26. Without a positive still it follows at once.
  const float part = still > 0 ? 1 - std::exp(-Time::delta() * 3 / still) : 1;
  m_rise += ((left + right + behind + before) / 4 - Waves::Level - m_rise) * part;
  const Vec3 up =
      Math::Normal(Math::Cross(front * 2.0F + Vec3(0, before - behind, 0), side * 2.0F + Vec3(0, right - left, 0)));
  m_up = Math::Lerp(m_up, up, part);
  node()->position({place.x, Waves::Level + m_height + m_rise, place.z});
  const Vec3 forward = m_turn * Vec3(0, 0, 1);
  node()->rotation(Math::LookRotation(forward - m_up * Math::Dot(forward, m_up), m_up));
}

REGISTER(Ripples, Component)
REGISTER(Afloat, Component)

}  // namespace engine
