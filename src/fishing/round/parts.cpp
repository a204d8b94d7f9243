/*
 * Answers questions about the round from static state and passes small requests on to the scene,
 * the fight view and the pause button.
 */
#include "fishing/round/parts.h"

#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

bool IsBossRound() { return zq_ActHeroFishing::isActHero; }

bool IsBossGone() {
  using Fish = TargetFishing;
  // All three must hold: with the same reason for the break but no HP left, the answer is false.
  return zq_ActHeroFishing::isWorldBoss && Fish::m_lastLineBreakWhy == Fish::LineBreak::ActHeroHPZero &&
         Fish::m_fCurrPersionHP > 0;
}

bool IsRoundLost() {
  const Ref<GameMainCtrl>& round = GameMainCtrl::Instance;
  // False as well while there is no controller.
  return round && round->GetCtrl_R() == FSMRule::GameDefeat_R;
}

void Play(INGAME_EFFECT_SOUND sound) {
  WithScene([sound](InGameCoreCtrlV2& core) { core.SafePlayEffectSound(sound); });
}

void HpBar(FISHINFO_STATE state) {
  With(InGameUICtrlS::InGameFighting(), [state](ViewTiny_InGameFighting& fight) { fight.HpBarState(state); });
}

void ShowPause(bool show) {
  // The screen can be living while its button is unset, so both are tested.
  if (const auto screen = SingleView<UI_InGame>::Living(); screen && screen->m_btnPause)
    screen->m_btnPause->active(show);
}

}  // namespace game
