/*
 * Plays a draw: copies of the real label fall in random order, then the real one drops into its
 * place. _InstantiatePrefab fills the list beforehand; PlayRollAnima lifts the real label and
 * starts the routine that moves them all.
 */
#include "items/equipment/ItemRoll.h"

#include "engine/math.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/mask/View_Masks.h"

namespace game {

REGISTER(ItemRoll, Component)

namespace {

// The host's lock, also when the roll is cut short.
struct HostLock {
  // False for a roll that isn't the last, which must leave the lock alone.
  bool isHeld;
  ~HostLock() {
    if (isHeld) View_Masks::Lock(false);
  }
};

template <class T>
std::vector<T> Shuffled(std::vector<T> rest) {
  std::vector<T> drawn;
  while (!rest.empty()) {
    const auto next = rest.begin() + Random::Range(0, static_cast<int>(rest.size()));
    drawn.push_back(*next);
    rest.erase(next);
  }
  return drawn;
}

}  // namespace

Ref<Label> ItemRoll::_InstantiatePrefab() {
  m_listRollRodOption.push_back(m_lblRealOption->node()->CopyInto(m_tmRollOption)->Get<Label>());
  return m_listRollRodOption.back();
}

void ItemRoll::PlayRollAnima(bool bLast) {
  m_lblRealOption->node()->localPosition({0, 30, 0});
  start(_RandomAttr(bLast));
}

Routine ItemRoll::_RandomAttr(bool bLast) {
  const HostLock lock{bLast};
  // Each fall is slower than the one before: with six labels step is 0.03, and the falls last from
  // 0.13 to 0.28 seconds.
  const float step = 0.18F / static_cast<float>(m_listRollRodOption.size());
  float fall = 0.1F;
  const std::vector<Ref<Label>> drawn = Shuffled(m_listRollRodOption);
  for (const Ref<Label>& label : drawn) {
    fall += step;
    co_await NextFrame();
    if (label->text().empty()) break;
    Tween::Move(label->node(), {0, -60, 0}, fall);
    // The next one starts after about a third of this fall, so they overlap.
    co_await Seconds(fall * 0.35F);
    VoiceCtrl_UIS::Play(zq_UI_SOUND::RandomAttr);
  }
  Tween::Move(m_lblRealOption->node(), {0, 0, 0}, 0.3F);
  co_await Seconds(0.35F);
  // Not before: the last ones have been falling until now.
  for (const Ref<Label>& label : m_listRollRodOption) label->node()->localPosition({0, 0, 0});
}

}  // namespace game
