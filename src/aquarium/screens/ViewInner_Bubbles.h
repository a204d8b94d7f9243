// Bubbles that rise before everything else.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewInner_Bubbles : public IViewInner {
 public:
  static void ShowIt();
  static void CloseIt();  // once the last one has burst
  void In() override;

 private:
  Routine WaitForTheLast();
  Ref<Particles> m_particle;
  FIELDS(ViewInner_Bubbles, m_particle)
};

}  // namespace game
