#include "ui/mask/View_Masks.h"

#include "engine/log.h"
#include "engine/time.h"
#include "engine/widgets.h"

namespace game {

Ref<View_Masks> View_Masks::Instance;
REGISTER(View_Masks, Component)

namespace {

constexpr Vec3 kParked{0, 8000, 0};

void Count(int& count, bool take) { count = std::max(take ? count + 1 : count - 1, 0); }

void Show(const Ref<Node>& node, bool shown) {
  if (node) node->active(shown);
}

void Put(const Ref<Node>& node, Vec3 place) {
  if (node) node->localPosition(place);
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

void View_Masks::ForceUnLock() {
  if (!Instance) return;
  Count(Instance->m_lock.count, false);
  if (!Instance->m_lock.holds()) Instance->m_lock.time = 0;  // the next frame ends the timed lock
  Instance->ShowBlockers();
}

void View_Masks::Free() {
  if (!Instance) return;
  Instance->m_lock.count = Instance->m_circle.count = 0;
  Instance->ShowBlockers();
}

void View_Masks::LockSecond(float seconds) {
  if (!Instance || Instance->m_lock.holds()) return;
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
  if (Instance) Instance->_isShowWait = wanted;
}

void View_Masks::WaitExit() { NOT_BUILT(); }
void View_Masks::NetReminder(bool) { NOT_BUILT(); }
bool View_Masks::IsReminding() { return Instance && Instance->_bNetReminder; }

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
}

}  // namespace game
