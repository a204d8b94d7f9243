// Two popups of the world boss that only tell something.
#pragma once

#include "ui/window/IView.h"

namespace game {

// Its rules.
class ViewTiny_WorldBossExplain : public IView_Tiny {
 protected:
  void OnCreated() override;

 private:
  Ref<Label> Mlabel;
  FIELDS(ViewTiny_WorldBossExplain, Mlabel)
};

// What is in its box.
class ViewTiny_BoxKun : public IView_Tiny {};

}  // namespace game
