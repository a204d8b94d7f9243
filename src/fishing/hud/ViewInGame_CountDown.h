// Counts down to the fight after a revive: a second for itself, then 3, 2, 1.
#pragma once

#include "core/Singletons.h"

namespace game {

ENUM(CountDown_STATE, Idle, StartCounting, Counting, EndCounting)

class ViewInGame_CountDown : public Component {
 public:
  void StartCountingNew();
  void ResetItNew();

 protected:
  void OnStarted() override { ResetItNew(); }
  void Tick() override;

 private:
  void CountingNew();
  void ShowNext();
  void End();

  Ref<Label> m_SprCountDown;
  CountDown_STATE m_eCountingState = CountDown_STATE::Idle;
  float m_fTimer = 0;  // since the present digit has come
  int m_iCount = 0;    // digits so far
  FIELDS(ViewInGame_CountDown, m_SprCountDown)
};

}  // namespace game
