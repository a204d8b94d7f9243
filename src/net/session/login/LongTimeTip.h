// "Working . . .": the dots keep moving while the game logs in.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class LongTimeTip : public Component {
 public:
  int Index() const { return _index; }
  void Index(int value) { _index = value % 3; }

 protected:
  void OnStarted() override;
  void Tick() override;

 private:
  int _index = 0;
  float _timeSpan = 0.5F;
  Ref<Label> lbl_point, m_lblText;
  FIELDS(LongTimeTip, lbl_point, m_lblText)
};

}  // namespace game
