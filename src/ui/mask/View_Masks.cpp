/*
 * Blocks touches with three nodes that ShowBlockers switches according to two locks, each held by
 * a count, by a timer or by both. The locking methods change this state on Instance and do nothing
 * before OnCreated has set it. Tick runs the timers down and then watches the wait for a reply:
 * IsShowWait(true) begins it and WaitExit ends it. If NetLogin::IsTimeOut is set first, the player
 * gets a short message or, for a fishing request, a prompt. The hint about the network slides in
 * and out on its own.
 */
#include "ui/mask/View_Masks.h"

#include "aquarium/screens/AquaUISceneManager.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewTiny_GameSuspended.h"
#include "net/session/NetLogin.h"
#include "net/session/NetQAS.h"
#include "net/session/ProtocolCtrl.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"

namespace game {

Ref<View_Masks> View_Masks::Instance;
REGISTER(View_Masks, Component)

namespace {

constexpr Vec3 kParked{0, 8000, 0}, kOverlay{0, 77, 0};
constexpr float kHintInside = -70, kHintOutside = 1200, kHintHeight = -110, kHintSeconds = 2;
constexpr float kWaitAgain = 8;

// The floor of 0 keeps an extra release from using up the next lock: from -1 that lock would only
// reach 0 and hold nothing.
void Count(int& count, bool take) { count = std::max(take ? count + 1 : count - 1, 0); }

void Show(const Ref<Node>& node, bool shown) {
  if (node) node->active(shown);
}

void Put(const Ref<Node>& node, Vec3 place) {
  if (node) node->localPosition(place);
}

void SetText(const Ref<Label>& label, std::string_view text) {
  if (label) ZqUtil::SetText(label, text);
}

}  // namespace

void View_Masks::OnCreated() {
  Instance = this;
  ShowBlockers();
  Put(m_tmNetWait, kParked);
  Put(m_tmNetCollider, kParked);
  Put(m_tmNetHint, {0, 9000, 0});
}

void View_Masks::ShowBlockers() {
  // Both blockers can show at once, when LockB is called while a timed lock still runs.
  Show(m_goLockA, m_lock.byTime || (m_lock.holds() && !m_second));
  Show(m_goLockB, m_lock.holds() && m_second);
  Show(m_goLockCircle, m_circle.holds() || m_circle.byTime);
}

bool View_Masks::IsLock() {
  return Instance && (Instance->m_lock.holds() || Instance->m_lock.byTime || Instance->m_circle.holds() ||
                      Instance->m_circle.byTime);
}

void View_Masks::Lock(bool lockIt) {
  if (!Instance) return;
  // Only a lock that finds the count at 0 picks the blocker. After Lock and then LockB, the first
  // one stays up until both are released.
  if (lockIt && !Instance->m_lock.holds()) Instance->m_second = false;
  Count(Instance->m_lock.count, lockIt);
  Instance->ShowBlockers();
}

void View_Masks::LockB(bool lockIt) {
  if (!Instance) return;
  if (lockIt && !Instance->m_lock.holds()) Instance->m_second = true;
  Count(Instance->m_lock.count, lockIt);
  Instance->ShowBlockers();
}

// Ends a timed lock also when no counted one was held, since the count then stays at 0.
void View_Masks::ForceUnLock() {
  if (!Instance) return;
  Count(Instance->m_lock.count, false);
  if (!Instance->m_lock.holds()) Instance->m_lock.time = 0;  // the next frame ends the timed lock
  Instance->ShowBlockers();
}

void View_Masks::Free() {
  if (!Instance) return;
  // Timed locks are left to run out.
  Instance->m_lock.count = Instance->m_circle.count = 0;
  Instance->ShowBlockers();
}

void View_Masks::LockSecond(float seconds) {
  if (!Instance || Instance->m_lock.holds()) return;
  // A new call replaces the time that is left, even with less: LockSecond(1) with 5 seconds to go
  // leaves 1.
  Instance->m_lock.byTime = true;
  Instance->m_lock.time = seconds;
  Instance->ShowBlockers();
}

void View_Masks::LockCircle(bool lockIt) {
  if (!Instance) return;
  Count(Instance->m_circle.count, lockIt);
  Instance->ShowBlockers();
}

void View_Masks::LockCircleTime(float seconds) {
  if (!Instance) return;
  // Unlike LockSecond, this also starts beside a counted hold; the circle then stays until both
  // have ended.
  Instance->m_circle.byTime = true;
  Instance->m_circle.time = seconds;
  Instance->ShowBlockers();
}

int View_Masks::GetPanelDepth() {
  const Ref<Panel> panel = Instance ? Instance->node()->Below<Panel>(Node::Inactive) : nullptr;
  return panel ? panel->depth() : 0;
}

void View_Masks::IsAddCollider(bool block) {
  if (Instance) Put(Instance->m_tmNetCollider, block ? Vec3(0) : kParked);
}

bool View_Masks::IsShowWait() { return Instance && Instance->_isShowWait; }
void View_Masks::IsShowWait(bool wanted) {
  if (!Instance) return;
  // Sets only the flag and the text; WatchRequest places the overlay when Tick next runs.
  Instance->_isShowWait = wanted;
  if (wanted)
    SetText(Instance->m_lblNet,
            LocalizationFishS::PreFont("_NetworkConnecting", BuiltIn("网络连接中…", "Connecting…", "Menghubungkan…")));
}

void View_Masks::WaitExit() {
  IsAddCollider(false);
  if (!IsShowWait()) return;
  IsShowWait(false);
  // Otherwise the call planned by WaitAgain could time out a later wait.
  Instance->CancelCalls("WaitAgain");
  NetLogin::IsTimeOut = false;
  WaitOut();
}

void View_Masks::WaitOut() {
  if (Instance) Put(Instance->m_tmNetWait, kParked);
}

// --- A request without a reply

void View_Masks::WatchRequest() {
  if (!_isShowWait) return;
  Put(m_tmNetWait, kOverlay);
  if (!NetLogin::IsTimeOut) return;
  if (zq_Log::Socket) Debugger::Log("NetLogin.IsTimeOut");
  // Clears the wait and IsTimeOut before the loss is reported, so it is reported once and the
  // prompt's WaitAgain can begin a new wait.
  WaitExit();
  OnRequestLost();
}

void View_Masks::OnRequestLost() {
  if (!NetLogin::IsReqFishing) {
    return CommUIRem::ShowCommonMark(
        LocalizationFishS::PreFont("_Network_Lost", BuiltIn("网络连接失败", "Network error", "Jaringan gagal")));
  }
  IsFishingErr = true;
  // Kept as it is now, so that MayWaitOn matches the prompt on screen even if the hint goes away
  // meanwhile.
  m_mayWaitOn = _bNetReminder;
  const ActionDefault wait{this, &View_Masks::WaitAgain}, giveUp{this, &View_Masks::GiveUp};
  m_fishingErr = m_mayWaitOn ? ViewTiny_CommonPrompt::ShowFishingErr2(wait, giveUp)
                             : ViewTiny_CommonPrompt::ShowFishingErr(giveUp);
}

bool View_Masks::MayWaitOn() { return IsFishingErr && Instance && Instance->m_mayWaitOn; }

void View_Masks::CloseFishingErr() {
  IsFishingErr = false;
  if (Instance && Instance->m_fishingErr) Instance->m_fishingErr->Hide(false);
}

void View_Masks::WaitAgain() {
  IsFishingErr = false;
  if (NetLogin::ConnState == NetLogin::ConnOk) return ProtocolCtrl::FreeIt();
  _isShowWait = true;
  NetLogin::IsTimeOut = false;
  // If the wait still lasts after 8 seconds it counts as timed out, and WatchRequest reports the
  // loss again. A timeout that is already set stays set.
  After(kWaitAgain, {this, [this] { NetLogin::IsTimeOut = NetLogin::IsTimeOut || _isShowWait; }}, "WaitAgain");
}

void View_Masks::GiveUp() {
  IsFishingErr = false;
  NetLogin::IsReqFishing = false;
  ProtocolCtrl::ClearDic();
  ViewTiny_GameSuspended::ReStart();
}

// --- The hint

bool View_Masks::IsReminding() { return Instance && Instance->_bNetReminder; }

void View_Masks::NetReminder(bool shown) {
  if (!Instance) return;
  const Ref<Node> hint = Instance->m_tmNetHint;
  // The flag is stored even without a hint node; repeating the same value starts no new slide.
  if (std::exchange(Instance->_bNetReminder, shown) != shown && hint) {
    Tween::KillAll(hint);
    // Has to run before the text for the recovery is set below, as it writes to the same label.
    Instance->ShowNetState();
    if (shown) {
      hint->localPosition({kHintOutside, kHintHeight, 0});
      Tween::MoveX(hint, kHintInside, kHintSeconds);
    } else {
      SetText(
          Instance->m_lblNetHint,
          LocalizationFishS::PreFont("_NetworkReconnect", BuiltIn("网络恢复", "Network recoverd", "Jaringan pulih")));
      Tween::MoveX(hint, kHintOutside, kHintSeconds).Delayed(1).Ease(Ease::InQuad);
    }
  }
  // As long as the state is not OK, its own text replaces even the one about the recovery.
  if (NetQAS::ENetState != NetState::OK) Instance->ShowNetState();
}

void View_Masks::ShowNetState() {
  const NetState state = NetQAS::ENetState;
  const bool slow = state == NetState::SLOW, failed = state == NetState::Error || state == NetState::Err_Login;
  // A state that is neither slow, failed nor OK gets an empty text and neither icon.
  SetText(m_lblNetHint,
          slow     ? LocalizationFishS::PreFont("_NetworkSlow", BuiltIn("网络不畅", "Poor network", "Jaringan lambat"))
          : failed ? LocalizationFishS::PreFont("_NetworkException",
                                                BuiltIn("网络异常", "Network exception", "Jaringan bermasalah"))
                   : "");
  if (m_tmWifiErr) m_tmWifiErr->node()->active(failed);
  if (!m_tmWifiOk) return;
  m_tmWifiOk->node()->active(slow || state == NetState::OK);
  m_tmWifiOk->sprite = slow ? "wifi1" : "wifi3";
}

// --- Each frame

void View_Masks::RunTimer(Counted& lock) {
  if (!lock.byTime) return;
  lock.time -= Time::unscaledDelta();
  if (lock.time > 0) return;
  lock.byTime = false;
  ShowBlockers();
}

void View_Masks::Tick() {
  RunTimer(m_lock);
  RunTimer(m_circle);
  WatchRequest();
  // The messages lie as the windows below them do.
  const bool isLying = AquaUISceneManager::IsLying();
  for (const Ref<Node>& message : {m_tmNetWait, m_tmNetHint}) {
    if (message) message->localEuler({0, 0, isLying ? -90.0F : 0.0F});
  }
}

}  // namespace game
