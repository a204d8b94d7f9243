/*
 * Flies one reward icon in three steps: a burst of 50 units, a flight to its counter on the top
 * bar, and a pulse with a sparkle there. The table kGoals gives each coin kind its counter,
 * sparkle and flag. Fly belongs to the icon, while Arrive is handed to PreStart and goes on after
 * the icon is destroyed.
 */
#include "hub/topbar/GoldPosition.h"

#include <algorithm>
#include <cmath>

#include "boot/PreStart.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "player/topbar/RoleValueCtrlS.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

REGISTER(GoldPosition, Component)

namespace {

struct Goal {
  CoinKind kind;
  RoleKind counter;
  Ref<Node> RoleValueCtrlS::* sparkle;
  bool pulses;
  bool SaveData_User::* playsNext = nullptr;  // changes show their gain again
};
const Goal kGoals[] = {
    {CoinKind::Gold, RoleKind::Gold, &RoleValueCtrlS::m_goGoldGetBook, true, &SaveData_User::m_bPlayGoldAnim},
    {CoinKind::Jewel, RoleKind::Jewel, &RoleValueCtrlS::m_goCashGetBook, true, &SaveData_User::m_bPlayJewelAnim},
    {CoinKind::Exp, RoleKind::Exp, &RoleValueCtrlS::m_goGoldGetBook, false},
    {CoinKind::Energy, RoleKind::Energy, &RoleValueCtrlS::m_goGoldGetBook, true}};

// The search result is dereferenced as it is, so a new CoinKind needs a row in kGoals.
const Goal& GoalOf(CoinKind kind) { return *std::ranges::find(kGoals, kind, &Goal::kind); }

Ref<RoleValue> CounterOf(CoinKind kind) {
  const Ref<RoleValueCtrlS> counters = RoleValueCtrlS::Instance();
  return counters ? counters->Current(GoalOf(kind).counter) : nullptr;
}

// The value pulses and sparkles.
Routine Arrive(Ref<RoleValue> counter, CoinKind kind) {
  const Goal& goal = GoalOf(kind);
  // Stays null for Exp, whose row has no pulse; both scalings are then skipped.
  const Ref<Node> point = goal.pulses ? counter->m_tmParticlePoint : nullptr;
  if (point) Tween::Scale(point, 1.3F, 0.2F);
  co_await Seconds(0.1F);
  const Ref<RoleValueCtrlS> effects = RoleValueCtrlS::Instance();
  // Looked at after the wait, since the counters may have gone in the meantime.
  if (counter && effects) {
    const Ref<Node>& sparkle = (*effects).*goal.sparkle;
    // Icons share these sparkles; switching off first makes active(true) a real change even if an
    // earlier icon left it on.
    sparkle->active(false);
    sparkle->position(counter->GetParticlePoint());
    sparkle->active(true);
    VoiceCtrl_UIS::Play(zq_UI_SOUND::GetJewelGold);
  }
  co_await Seconds(0.1F);
  if (point) Tween::Scale(point, 1, 0.1F);
  if (goal.playsNext) (*zq_UserInfo::UserData()).*goal.playsNext = true;
}

}  // namespace

void GoldPosition::OnShown() { start(Fly()); }

Routine GoldPosition::Fly() {
  const float turn = static_cast<float>(Random::Range(0, 360));
  co_await NextFrame();  // until then its maker places it
  Tween::Move(node(), node()->localPosition() + Vec3(std::sin(turn), std::cos(turn), 0) * 50.0F, 0.2F);
  co_await Seconds(0.2F);
  const Ref<RoleValue> counter = CounterOf(typeCoin);
  // Without a counter the icon still flies, to a point half the screen height up, and ends there
  // with no pulse.
  Tween::MoveWorld(node(), counter ? counter->GetParticlePoint() : Vec3(0, Screen::height() / 2, 0), 0.4F);
  co_await Seconds(0.4F);
  // Has to start outside this component, because the next line destroys the node.
  if (counter) PreStart::GoCoroutine(Arrive(counter, typeCoin));
  Destroy(node());
}

}  // namespace game
