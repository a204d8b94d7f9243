#include "fishing/round/parts.h"

#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

void HpBar(FISHINFO_STATE state) {
  With(InGameUICtrlS::InGameFighting(), [state](ViewTiny_InGameFighting& fight) { fight.HpBarState(state); });
}

void ShowPause(bool show) {
  if (const auto screen = SingleView<UI_InGame>::Living(); screen && screen->m_btnPause)
    screen->m_btnPause->active(show);
}

}  // namespace game
