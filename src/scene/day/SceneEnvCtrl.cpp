/*
 * Runs a virtual clock through cycles of 300 seconds and tells the observers below its node when
 * day, dusk or night begins. A call each 0.9 seconds moves it on by 3, so a cycle lasts about 90
 * real seconds.
 */
#include "scene/day/SceneEnvCtrl.h"

#include "fishing/round/FSMManager.h"

namespace game {

REGISTER(SceneEnvCtrl, Component)

namespace {
constexpr double SecondsPerTick = 3;
constexpr float TickEvery = 0.9F;

// At 12:07:20 this is 2 * 60 + 20 = 140, which is dusk.
int SecondOfCycle(const DateTime& now) { return now.minute() % 5 * 60 + now.second(); }
}  // namespace

void SceneEnvCtrl::AddObserver(Ref<IObserver> observer) { observers.push_back(observer); }

// Takes out the first match only; AddObserver doesn't look for duplicates, and one added twice is
// told twice.
void SceneEnvCtrl::RedObserver(const Ref<IObserver>& observer) {
  const auto found = std::find(observers.begin(), observers.end(), observer);
  if (found != observers.end()) observers.erase(found);
}

void SceneEnvCtrl::Notify(DayState targetDayState) {
  // A copy, since an observer may add or remove others while it is told.
  const std::vector<Ref<IObserver>> all = observers;
  for (const Ref<IObserver>& observer : all) {
    if (observer) observer->Behavior(targetDayState);
  }
  // Set last: during Behavior it still holds the previous state.
  m_eCurrDayState = targetDayState;
}

bool SceneEnvCtrl::IsSceneOn() {
  const Ref<FSMManager>& scene = FSMManager::Instance;
  return !scene || (scene->root && scene->root->active());
}

void SceneEnvCtrl::OnStarted() {
  for (const Ref<IObserver>& observer : node()->AllBelow<IObserver>()) AddObserver(observer);
  now = DateTime::Now();
  const int second = SecondOfCycle(now);
  if (m_bAutoSwitch) {
    Notify(second < 100 ? DayState::baitian : second < 200 ? DayState::bangwan : DayState::wanshang);
  }
  Every(TickEvery, [this] { CalcuTime(); }, "CalcuTime", 0);
}

void SceneEnvCtrl::CalcuTime() {
  if (!m_bAutoSwitch) return;
  now = now.AddSeconds(SecondsPerTick);
  const int second = SecondOfCycle(now);
  // Each window must be at least as wide as SecondsPerTick, or the clock could step over it: from
  // 100 it goes to 103 and still hits.
  if (second >= 101 && second <= 103) {
    Notify(DayState::bangwan);
  } else if (second >= 201 && second <= 203) {
    Notify(DayState::wanshang);
  } else if (second <= 3) {
    Notify(DayState::baitian);
  }
}

}  // namespace game
