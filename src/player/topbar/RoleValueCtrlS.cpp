/*
 * Follows the current player's change events and brings each new total to the counter that is
 * current for its kind, with bursts, flying icons and sounds. Tick spots a new profile and Follow
 * subscribes to it; after that a handler works out the difference to the last total, starts an
 * effect where one fits, and Tell passes both numbers on. Avtive and InActive decide which counter
 * is current. They all share m_counters, indexed by RoleKind like the rows of kKinds. The
 * fireworks and chest effects are separate from this and reach the component through Instance.
 */
#include "player/topbar/RoleValueCtrlS.h"

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "data/constants/zq_CommonValue.h"
#include "fishing/round/FSMManager.h"
#include "hub/topbar/flyingRewards.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(RoleValueCtrlS, Component)

namespace {

struct Kind {
  int (SaveData_User::*value)() const;
  bool isJewel, isEnergy;
  bool fallsBackAlways;  // to its first counter, also when that one is switched off itself
  const char* unseen;    // logged when a change has no counter
};
// Looked up by index, so the rows must stand in the order of RoleKind. The assertion below catches
// a missing row, but not two that are swapped.
constexpr Kind kKinds[] = {
    {&SaveData_User::m_nGold, false, false, true, "金币数值变动检测. currGold=null"},
    {&SaveData_User::m_nCash, true, false, true, "钻石数值变动检测. currJewel=null"},
    {&SaveData_User::m_iExp, false, false, true, "经验数值变动检测. currExp=null"},
    {&SaveData_User::m_nEnergy, false, true, false, "体力数值变动检测. currEnergy=null"},
    {&SaveData_User::FishCoin, false, false, false, ""},
};
static_assert(std::size(kKinds) == +RoleKind::Other);

Ref<RoleValueCtrlS>& TheOne() {
  static Ref<RoleValueCtrlS> one;
  return one;
}

// An effect that still shows would ignore being switched on again; going off first makes it start
// over.
void Restart(const Ref<Node>& effect) {
  effect->active(false);
  effect->active(true);
}

// While a fish is on, nothing may distract.
bool MayShowEnergy() {
  // In the fishing scene a missing FSMManager counts as busy, so the effect stays away.
  if (!UISceneManager::IsInGame()) return true;
  return FSMManager::Instance && FSMManager::Instance->IsReadyState();
}

}  // namespace

// Empty, with an error in the log, while none exists; callers have to check.
Ref<RoleValueCtrlS> RoleValueCtrlS::Instance() {
  if (!TheOne()) Debugger::LogError("RoleValueCtrl 读取异常");
  return TheOne();
}

void RoleValueCtrlS::OnCreated() {
  TheOne() = this;
  node()->parent(UISceneManager::IViewTiny());
  node()->localPosition(Vec3(0));
  node()->localScale(1);
}

// Each login brings a new profile.
void RoleValueCtrlS::Tick() {
  // Compares the profile object itself, so each one is subscribed to once when it appears, not on
  // every tick.
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  if (player && player != m_player) Follow(player);
}

void RoleValueCtrlS::Follow(const Ptr<SaveData_User>& player) {
  m_player = player;
  player->OnEnergyChange += {this, &RoleValueCtrlS::_OnEnergyChange};
  player->OnEnergyChristmasChange += {this, &RoleValueCtrlS::_OnEnergyChristmasChange};
  player->OnGoldChange += {this, &RoleValueCtrlS::_OnGoldChange};
  player->OnJewelChange += {this, &RoleValueCtrlS::_OnJewelChange};
  player->OnFishCoinChange += {this, &RoleValueCtrlS::_OnFishCoinChange};
  player->OnExpChange += {this, &RoleValueCtrlS::_OnExpChange};
  for (int kind = 0; kind < +RoleKind::Other; ++kind) {
    // Starts from the loaded total, so that the first event gives a true difference: with 500 gold
    // loaded and 520 reported it is 20, not 520.
    m_counters.at(kind).last = (*player.*kKinds[kind].value)();
    Refresh(RoleKind(kind));
  }
}

// --- Which counter follows

void RoleValueCtrlS::Avtive(Ref<RoleValue> v) {
  // Other equals the size of m_counters, so at() would throw for it.
  if (v->kind() == RoleKind::Other) return;
  Counter& counter = m_counters.at(+v->kind());
  counter.current = v;
  // Stays the fallback until it is destroyed and reads as empty; then the next counter shown takes
  // its place.
  if (!counter.first) counter.first = v;
  Refresh(v->kind());
}

void RoleValueCtrlS::InActive(RoleValue* v) {
  if (v->kind() == RoleKind::Other) return;
  Counter& counter = m_counters.at(+v->kind());
  // Only the current counter hands over. If a window's counter took over from the top bar's,
  // hiding the top bar's changes nothing here, while hiding the window's leads back to the first.
  if (counter.current != v && counter.current) return;  // one that was destroyed reads as empty already
  counter.current = nullptr;
  // Gold, jewels and experience return to the first counter even if its node is off, so a first
  // counter that hides becomes current again. Energy and fish coins need that node to be on,
  // otherwise nothing is current.
  if (!counter.first || !(kKinds[+v->kind()].fallsBackAlways || counter.first->node()->activeSelf())) return;
  counter.current = counter.first;
  Refresh(v->kind());
}

void RoleValueCtrlS::Refresh(RoleKind kind) {
  const Ref<RoleValue>& current = m_counters.at(+kind).current;
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  const Kind& row = kKinds[+kind];
  // Reads the total from the profile, so a counter that was away catches up on what it missed. The
  // difference is 0 because nothing was gained just now.
  if (current && player) current->ChangeValue((*player.*row.value)(), 0, row.isJewel, row.isEnergy);
}

// --- Changes

void RoleValueCtrlS::Tell(RoleKind kind, int num, int change) const {
  const Kind& row = kKinds[+kind];
  if (const Ref<RoleValue>& current = m_counters.at(+kind).current) {
    current->ChangeValue(num, change, row.isJewel, row.isEnergy);
  } else if (zq_DebugSwitch::GameLog && *row.unseen) {
    Debugger::Log(row.unseen);
  }
}

// Stores the new total and returns the step from the old one: 100 then 130 gives 30. A second call
// with 130 gives 0, so call it once per event.
int RoleValueCtrlS::Take(RoleKind kind, int num) { return num - std::exchange(m_counters.at(+kind).last, num); }

void RoleValueCtrlS::_OnGoldChange(int num, bool playGetAnim) {
  const int change = Take(RoleKind::Gold, num);
  if (change == 0) return;
  // A rise is celebrated only on request, a loss every time; the number itself is told in both
  // cases.
  if (change > 0 && playGetAnim) start(_UpGold());
  if (change < 0) start(_DownGold());
  Tell(RoleKind::Gold, num, change);
}

void RoleValueCtrlS::_OnJewelChange(int num, bool playGetAnim) {
  const int change = Take(RoleKind::Jewel, num);
  if (change == 0) return;
  if (change > 0 && playGetAnim) ShowAt(RoleKind::Jewel, m_goCashGet);
  if (change < 0) {
    ShowAt(RoleKind::Jewel, m_goCashDown);
    // Sounds even when no counter is there to show the effect, unlike the loss of gold.
    VoiceCtrl_UIS::Play(zq_UI_SOUND::LoseJewelGold);
  }
  Tell(RoleKind::Jewel, num, change);
}

void RoleValueCtrlS::_OnFishCoinChange(int num, bool) { Tell(RoleKind::FishCoin, num, Take(RoleKind::FishCoin, num)); }

void RoleValueCtrlS::_OnEnergyChange(int num) {
  const int change = Take(RoleKind::Energy, num);
  if (change == 0) return;
  // A fight holds back only the effect; the counter still gets the new number below.
  if (change > 0 && MayShowEnergy()) start(_UpEnergy());
  Tell(RoleKind::Energy, num, change);
}

// The season's energy has a count of its own and the same counter.
void RoleValueCtrlS::_OnEnergyChristmasChange(int num) {
  // Take would mix the two totals: energy 12 followed by a seasonal 3 would look like a loss of 9.
  Tell(RoleKind::Energy, num, num - std::exchange(_iChristmasEnergy, num));
}

void RoleValueCtrlS::_OnExpChange(int num) {
  const int change = Take(RoleKind::Exp, num);
  if (change > 0) {
    // Plays where the node stands and needs no counter, so it doesn't go through ShowAt.
    Restart(m_goExpGet);
    ZqUtil::PlayCurrencyAnim(m_goExpGet, 6, zq_CommonValue::EXP_ID);
  }
  Tell(RoleKind::Exp, num, change);
}

// --- Effects

Vec3 RoleValueCtrlS::PositionOf(RoleKind kind) const {
  const Ref<RoleValue>& current = m_counters.at(+kind).current;
  // Without a counter this gives the origin, which looks like a real position; ShowAt checks for
  // that first.
  const Vec3 point = current ? current->GetParticlePoint() : Vec3(0);
  return {point.x, point.y, 0};
}

bool RoleValueCtrlS::ShowAt(RoleKind kind, const Ref<Node>& effect) const {
  if (!m_counters.at(+kind).current) return false;
  // Moved before it restarts, so that it begins at the counter and not at its last place.
  effect->position(PositionOf(kind));
  Restart(effect);
  return true;
}

Routine RoleValueCtrlS::_UpGold() {
  co_await NextFrame();
  // The counter is looked up after the wait, so one that came or went during that frame counts.
  // Without one there is no sound either.
  if (!ShowAt(RoleKind::Gold, m_goGoldGet)) co_return;
  co_await NextFrame();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::GoFishingScene);
}

Routine RoleValueCtrlS::_DownGold() {
  m_goGoldDown->Child(0)->localPosition({0, -28, 0});
  if (!ShowAt(RoleKind::Gold, m_goGoldDown)) co_return;
  co_await NextFrame();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::LoseJewelGold);
}

Routine RoleValueCtrlS::_UpEnergy() {
  if (!ShowAt(RoleKind::Energy, m_goEnergyGet)) co_return;
  co_await NextFrame();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::GoFishingScene);
}

void RoleValueCtrlS::PlayFireWork(bool isPlay, bool playSound) {
  const Ref<RoleValueCtrlS> self = Instance();
  if (!self) return;
  const Ref<Node>&one = self->m_goFireWork, &two = self->m_goFireWork1, &three = self->m_goFireWork2;
  // Only the first goes off, and the sound is skipped whatever playSound says.
  if (!isPlay) return one->active(false);
  if (!one->activeSelf()) {
    one->active(true);
  } else {
    // If none goes off by itself, calls from all off show: first; second; first and second; third.
    // So the first toggles on each call, and the second on every other one.
    one->active(false);
    const bool second = !two->activeSelf();
    two->active(second);
    if (!second) three->active(true);
  }
  if (playSound) VoiceCtrl_UIS::Play(zq_UI_SOUND::ChestOpen);
}

void RoleValueCtrlS::PlayFireWork1(bool isPlay, bool playSound) {
  const Ref<RoleValueCtrlS> self = Instance();
  if (!self) return;
  if (!isPlay) return self->m_goFireWork->active(false);
  Ref<Node> next = self->m_goFireWork;
  // Runs from the last to the first, so the earliest that is off wins. With only the first on,
  // next ends as m_goFireWork1; with all on, the first restarts.
  for (const Ref<Node>& one : {self->m_goFireWork2, self->m_goFireWork1, self->m_goFireWork}) {
    if (!one->activeSelf()) next = one;
  }
  Restart(next);
  if (playSound) VoiceCtrl_UIS::Play(zq_UI_SOUND::StrengthenSuccess);
}

void RoleValueCtrlS::ZZa() { start(WaitTimeToCloseFire()); }

Routine RoleValueCtrlS::WaitTimeToCloseFire() {
  // Ends whichever first firework is on by then, also one lit during the wait.
  co_await Seconds(4);
  PlayFireWork(false, true);
}

void RoleValueCtrlS::ChestEffectCtrl(bool show) {
  const Ref<RoleValueCtrlS> self = Instance();
  if (!self) return;
  self->m_goStarChest->active(show);
  self->m_goNPCChest->active(show);
}

}  // namespace game
