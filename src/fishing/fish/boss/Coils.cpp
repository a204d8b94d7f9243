#include "fishing/fish/boss/Coils.h"

#include <cmath>

#include "core/util/zq_MathUtil.h"
#include "engine/time.h"

namespace game {

REGISTER(Coils, Component)

namespace {

constexpr float kStep = 0.4F;  // between two kept places

}  // namespace

// From the part before it.
float Coils::Gap(std::size_t part) const {
  if (part == 0) return 0;
  return spacing * (parts[part - 1]->localScale().x + parts[part]->localScale().x) / 2;
}

// Straight behind the head.
void Coils::LayOut() {
  float length = 0;
  for (std::size_t i = 0; i < parts.size(); ++i) length += Gap(i);
  const auto count = static_cast<std::size_t>(length / kStep) + 8;
  m_way.clear();
  for (const Ref<Node>& part : parts) part->rotation(node()->rotation());
  for (std::size_t i = 0; i < count; ++i) {
    m_way.push_back(node()->position() - node()->forward() * (kStep * static_cast<float>(i)));
  }
}

// However steep its way, a part keeps its back where it was. Only as far as it lies level it turns it to the sky, bit
// by bit.
static void Turn(Node& part, Vec3 ahead) {
  constexpr float righting = 2, quickest = 900;  // a second, in degrees
  const Vec3 up = part.up(), back = Math::Normal(up - ahead * Math::Dot(up, ahead));
  const Vec3 sky = Vec3(0, 1, 0) - ahead * ahead.y;
  const Quat to = Math::LookRotation(ahead, back + sky * (righting * Time::delta()));
  part.rotation(zq_MathUtil::TurnTowards(part.rotation(), to, quickest * Time::delta()));
}

void Coils::LateTick() {
  constexpr float leap = 6;  // it has been put somewhere else
  const Vec3 head = node()->position();
  if (m_way.empty()) LayOut();
  if (const Vec3 by = head - m_way.front(); Math::Length(by) > leap) {
    for (Vec3& place : m_way) place += by;
  }
  while (Math::Distance(m_way.front(), head) > kStep) {
    m_way.insert(m_way.begin(), Math::MoveTowards(m_way.front(), head, kStep));
    m_way.pop_back();
  }
  // No body bends so sharply as its head may turn.
  const float smoothing = std::min(20 * Time::delta(), 1.0F);
  for (std::size_t i = 1; i + 1 < m_way.size(); ++i) {
    m_way[i] = Math::Lerp(m_way[i], (m_way[i - 1] + m_way[i + 1]) / 2.0F, smoothing);
  }
  const float begun = Math::Distance(m_way.front(), head);
  const auto at = [&](float back) {
    if (back < begun) return Math::Lerp(head, m_way.front(), back / begun);
    const float steps = (back - begun) / kStep;
    const std::size_t i = std::min(static_cast<std::size_t>(steps), m_way.size() - 2);
    return Math::LerpUnclamped(m_way[i], m_way[i + 1], steps - static_cast<float>(i));
  };
  // It rises and falls across its way, so that nothing is stretched.
  const auto place = [&](float back) {
    constexpr float pace = 2.4F, length = 0.55F, neck = 7;
    const Vec3 here = at(back), ahead = Math::Normal(here - at(back + 1));
    const float part = wave * std::min(back / neck, 1.0F);
    const auto beat = static_cast<float>(std::fmod(Time::game() * pace, 2 * static_cast<double>(Math::Pi)));
    return here + (Vec3(0, 1, 0) - ahead * ahead.y) * (part * std::sin(beat - back * length));
  };
  float back = 0;
  for (std::size_t i = 0; i < parts.size(); ++i) {
    back += Gap(i);
    const Vec3 here = place(back);
    parts[i]->position(here);
    Turn(*parts[i], Math::Normal(here - place(back + spacing)));
  }
}

}  // namespace game
