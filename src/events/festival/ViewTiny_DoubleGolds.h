// An event in which fish are worth several times their gold, and the window that tells of it.
#pragma once

#include "core/ToolTime.h"
#include "ui/window/IView.h"

namespace game {

class ViewTiny_DoubleGolds : public IView_Tiny {
 public:
  static inline DateTime startTime, endTime;
  static inline int Status = 1;  // how many times
  static inline int fromLevel = 0;
  static bool IsGoldDouble();
  static int Times() { return IsGoldDouble() ? Status : 1; }

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  Ref<Label> _GoldDoubleTime, _TextTime;
  FIELDS(ViewTiny_DoubleGolds, _GoldDoubleTime, _TextTime)
};

}  // namespace game
