/*
 * Supplies the marks, lighting and loss display of the straight bar to the shared TensionBar, with
 * a lighting loop of its own instead of a timer in Animate.
 */
#include "fishing/fight/tension/SubCtrl_WorldBossTension.h"

#include "engine/animator.h"
#include "engine/texture.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/round/TargetFishing.h"

namespace game {

REGISTER(SubCtrl_WorldBossTension, TensionBar)

const TensionBar::MarkPlaces& SubCtrl_WorldBossTension::AngerMarks() const {
  static constexpr MarkPlaces places{
      {{208.6F, 9}, {180.5F, 9}, {156, 9}, {132.89F, 9}, {108.76F, 9}, {85.02F, 9}, {61.34F, 9}}};
  return places;
}

void SubCtrl_WorldBossTension::Renew() {
  // In calls Renew for each fight; without the stop, a second loop would make the strip run
  // faster.
  Stop("Lighting");
  start(Lighting(), "Lighting");
}

Routine SubCtrl_WorldBossTension::Lighting() {
  while (true) {
    StepLighting();
    co_await Seconds(0.1F);
  }
}

bool SubCtrl_WorldBossTension::EndsTheFight() {
  // The world boss is never caught, whatever ends the fight with him.
  const bool isLost =
      zq_ActHeroFishing::isWorldBoss || TargetFishing::m_lastLineBreakWhy != TargetFishing::LineBreak::None;
  // A lost round silences all its effects in this frame.
  if (isLost) After(0, [] { PlaySound(INGAME_EFFECT_SOUND::GlassBreak, 1); });
  // Outside fast mode, Out therefore runs TypeDefeat_Out after won rounds too, which puts the bar
  // to rest.
  return true;
}

Routine SubCtrl_WorldBossTension::ShowSlackLoss() {
  // Against the world boss only the wait of 0.8 seconds remains.
  m_looseDefeat->active(!zq_ActHeroFishing::isWorldBoss);
  co_await Seconds(0.8F);
  m_looseDefeat->active(false);
}

}  // namespace game
