/*
 * Hangs a pointer on a node of the fishing screen and draws it one step above that node's panel.
 * In asks the virtual Target for the usual place and PointAt does the moving, which some kinds
 * also call with a place from outside. ReelHint adds the tension bar: its clips call
 * TensionNPC_Begin and TensionNPC_End, and MoveTension passes this on to the fight and, for the
 * press, to the reel.
 */
#include "tutorial/hints/pointers.h"

#include "engine/animator.h"
#include "engine/widgets.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/parts.h"

namespace game {

REGISTER(FightPointer, IView_Tiny)
REGISTER(ReelHint, FightPointer)
REGISTER(ViewTiny_TutPressCtrl, ReelHint)
REGISTER(ViewTiny_TutLooseCtrl, ReelHint)
REGISTER(ViewTiny_TutArrowCtrl, FightPointer)
REGISTER(ViewTiny_TutTensionCtrl, FightPointer)
REGISTER(ViewTiny_TutCircleCtrl, FightPointer)

namespace {

// The bars of the fight that is on, or none.
Ref<ViewTiny_InGameFighting> Fight() {
  // Bars whose node is inactive count as no fight, so callers have just the null case to handle.
  const Ref<ViewTiny_InGameFighting> fight = InGameUICtrlS::InGameFighting();
  return fight && fight->node()->active() ? fight : nullptr;
}

}  // namespace

void FightPointer::OnCreated() {
  IView_Tiny::OnCreated();
  _evtBringInBefore = _evtDisMissAfter = {};  // it is no popup for those that come after it
}

Ref<Node> FightPointer::Target() const {
  const Ref<GameReelUICtrl>& reel = GameReelUICtrl::Instance;
  return reel ? reel->tmReelButton : nullptr;
}

void FightPointer::In() {
  IView_Tiny::In();
  PointAt(Target());
}

void FightPointer::PointAt(const Ref<Node>& target, Vec3 position, Ref<Panel> panel, std::string_view clip) {
  // Without a target, as when there is no reel, the pointer stays as it was.
  if (!target) return;
  if (!panel) panel = target->Above<Panel>();
  mGo->parent(target);
  // Position, rotation and scale are local, so they have to follow the change of parent to count
  // from the target.
  mGo->localPosition(position);
  mGo->localEuler(Vec3(0));
  mGo->localScale(1);
  mGo->active(true);
  mPanel->alpha(1);
  // On a panel at depth 7 the pointer gets 8.
  mPanel->depth(panel->depth() + 1);
  if (!Anim->isPlaying()) Anim->Start(clip);
}

void FightPointer::Close() {
  bDestroyOnClose = true;
  Out();
}

// --- At the reel, with a text

void ViewTiny_TutArrowCtrl::TutArrow_Ctrl(bool isShow, std::string_view str) {
  if (!isShow) return Out();
  In();
  lable_Main->text(std::string(str));
}

// --- Anywhere

void ViewTiny_TutTensionCtrl::TutTension_Ctrl(bool isShow, const Ref<Node>& parent, Vec3 position,
                                              const Ref<Panel>& panel) {
  if (!isShow) return Out();
  // In first points at the tension bar if a fight is on, and the next call moves it to the
  // caller's node. With no node given it stays at the bar.
  In();
  PointAt(parent, position, panel);
}

Ref<Node> ViewTiny_TutTensionCtrl::Target() const {
  const Ref<ViewTiny_InGameFighting> fight = Fight();
  return fight ? fight->tension->m_texTension->node() : nullptr;
}

void ViewTiny_TutCircleCtrl::TutCircle_Ctrl(bool isShow, const Ref<Node>& parent, Vec3 position,
                                            const Ref<Panel>& panel) {
  // Goes past In, as there is no usual target here other than the reel, which In would point at.
  isShow ? PointAt(parent, position, panel) : Out();
}

// --- A hand on the reel

void ReelHint::Show(bool isShow, std::string_view clip) { isShow ? PointAt(Target(), Vec3(0), nullptr, clip) : Out(); }

void ReelHint::In() {
  // Has to come before the flag is cleared: TensionNPC_End does nothing without the flag, and a
  // bar that a clip had moved would stay moved. Whoever wants the bar to move sets the flag after
  // In; Show doesn't call In and so keeps it.
  TensionNPC_End();
  isTensionNPC = false;
  FightPointer::In();
}

void ReelHint::Out() {
  TensionNPC_End();
  FightPointer::Out();
}

void ReelHint::TensionNPC_Begin() {
  if (isTensionNPC) MoveTension(true);
}

void ReelHint::TensionNPC_End() {
  if (isTensionNPC) MoveTension(false);
}

void ViewTiny_TutPressCtrl::MoveTension(bool on) {
  // The fight is looked up at each call, so the end of a movement goes to the bars that are active
  // then.
  With(Fight(), [on](ViewTiny_InGameFighting& fight) { fight.TensionUpCtrl(on); });
  With(GameReelUICtrl::Instance, [on](const GameReelUICtrl& reel) { reel.goReelPressHalo->active(on); });
}

void ViewTiny_TutLooseCtrl::MoveTension(bool on) {
  With(Fight(), [on](ViewTiny_InGameFighting& fight) { fight.TensionDownCtrl(on); });
}

}  // namespace game
