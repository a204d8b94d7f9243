// Large events with a timetable: a notice, a start and an end. Each has a timer that tells it when its time has come,
// by the server's clock. The event's own class says what happens then, after the base's step:
//
//   void OpenActivity() override { ActivityBase::OpenActivity(); … }
#pragma once

#include <vector>

#include "core/Singletons.h"
#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

namespace LimitActivity {
ENUM(ActivityType, Default = 1, WorldBoss)
}

ENUM(ActivityState, Default, WaitActivityOpen, Activiting, CloseActivity)

struct ActivityDate {
  DateTime StatrTime, EndTime, AdvanceInformTime;
};

class ActivityBase {
 public:
  ActivityBase(ActivityDate date, LimitActivity::ActivityType type) : MActivityDate(date), MActivityType(type) {}
  virtual ~ActivityBase() = default;

  ActivityState MActiveState = ActivityState::WaitActivityOpen;
  ActivityDate MActivityDate;
  const LimitActivity::ActivityType MActivityType;

  virtual void AdvanceInform();  // the notice's time has come
  virtual void WaitOpen();       // it was past already
  virtual void OpenActivity();   // the start's has
  virtual void OnActivity();     // it runs
  virtual void CloseActivity();

  static void InitActInfo();  // asks the server for them
  static void AddActivity(const Ptr<ActivityBase>& activity);
};

// All of them, by type, as the server announced them.
class ActivityManage : public MonoSingleton<ActivityManage> {
 public:
  void AddActivityToDic(const Ptr<ActivityBase>& activity);
  template <class T>
  std::vector<Ptr<T>> GetActivitys(LimitActivity::ActivityType type) const {
    std::vector<Ptr<T>> all;
    for (const Ptr<ActivityBase>& one : Dic_Activity.value(type)) all.push_back(one.template As<T>());
    return all;
  }

 protected:
  void OnFocusChanged(bool hasFocus) override;

 private:
  void BeginActivityTime(const Ptr<ActivityBase>& activity);
  Routine ComeBack();
  Map<LimitActivity::ActivityType, std::vector<Ptr<ActivityBase>>> Dic_Activity;
};

}  // namespace game
