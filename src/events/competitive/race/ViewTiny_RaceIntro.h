// Explains a kind of race.
#pragma once

#include "events/competitive/RaceRules.h"
#include "ui/window/IView.h"

namespace game {

class ViewTiny_RaceIntro : public IView_Tiny {
 public:
  void Show(RaceType type);

 private:
  Ref<Label> m_lblIntroduce;
  FIELDS(ViewTiny_RaceIntro, m_lblIntroduce)
};

}  // namespace game
