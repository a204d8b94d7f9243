// Two events that only tell of themselves: more litter to recover from the sea, and more to make in the market.
#pragma once

#include "events/framework/WelfareRewardIconBase.h"

namespace game {

class ClickDad;
struct ActivityItemData;

class ActivityCan : public Component {
 public:
  void In(const ActivityItemData& event);

 private:
  Ref<Label> lbl_Time;
  FIELDS(ActivityCan, lbl_Time)
};

class ActivityDecom : public ActivityCan {
 protected:
  void OnCreated() override;

 private:
  Ref<ClickDad> btn_GoDecom;
  FIELDS(ActivityDecom, btn_GoDecom)
};

// Its mark stays, whether or not the player has looked at it.
class ActivityCanIconCtr : public WelfareRewardIconBase {
 public:
  void ShowCtr() override;

 protected:
  void CreateUI() override;
};

// It shows before its event has begun, too.
class ActivityDecomIconCtr : public WelfareRewardIconBase {
 public:
  bool IsOn() const override;

 protected:
  void CreateUI() override;
};

}  // namespace game
