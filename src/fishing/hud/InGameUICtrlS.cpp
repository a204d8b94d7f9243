/*
 * Finds the parts of the fishing screen afresh on each call and stores nothing, so a caller gets
 * what exists at that moment. Parts held by the screen go through Of, while hit points and tension
 * lie one step deeper, inside the fighting view. The result views come from their own accessors.
 */
#include "fishing/hud/InGameUICtrlS.h"

#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/hud/ViewInGame_CountDown.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/results/ViewInGame_Success.h"
#include "fishing/results/ViewInGame_SuccessB.h"
#include "fishing/round/SubCtrl_CastSPower.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

// Takes a pointer to a member of UI_InGame, so one null check on the living screen serves each
// part looked up this way.
template <class Part>
Ref<Part> Of(Ref<Part> UI_InGame::* part) {
  const Ref<UI_InGame> screen = SingleView<UI_InGame>::Living();
  return screen ? *screen.*part : nullptr;
}

}  // namespace

Ref<ViewInner_InGame> InGameUICtrlS::InGameActionNew() { return Of(&UI_InGame::m_actionCtrl); }
Ref<ViewTiny_InGameFighting> InGameUICtrlS::InGameFighting() { return Of(&UI_InGame::m_fighingCtrl); }
Ref<UI_InGame_SomeEffectCtrl> InGameUICtrlS::GetCtrl_SomeEffect() { return Of(&UI_InGame::m_SomeEffectCtrl); }
Ref<ViewInGame_CountDown> InGameUICtrlS::GetCtrl_CountDown() { return Of(&UI_InGame::m_CountDownCtrl); }
Ref<SubCtrl_CastSPower> InGameUICtrlS::GetCtrl_CastPower() { return Of(&UI_InGame::m_castPower); }
Ref<SubCtrl_HpSDamage> InGameUICtrlS::GetCtrl_HP() {
  // Null from the missing screen or view is passed on instead of being dereferenced.
  const auto fight = InGameFighting();
  return fight ? fight->hpBar : nullptr;
}
Ref<ISubCtrl_Tension> InGameUICtrlS::GetCtrl_Tension() {
  const auto fight = InGameFighting();
  return fight ? fight->tension : nullptr;
}
Ref<ViewInGame_Success> InGameUICtrlS::GetCtrl_Success() { return ViewInGame_Success::Instance(); }
Ref<ViewInGame_SuccessB> InGameUICtrlS::GetCtrl_SuccessB() { return ViewInGame_SuccessB::Instance(); }
Ref<ViewInGame_FailV2> InGameUICtrlS::GetCtrl_Fail() { return ViewInGame_FailV2::Instance(); }

// Living is tested first; with no result view the answer is false.
bool InGameUICtrlS::IsFishRank() { return IViewInGame_Success::Living && IViewInGame_Success::Living->isFishRank; }

}  // namespace game
