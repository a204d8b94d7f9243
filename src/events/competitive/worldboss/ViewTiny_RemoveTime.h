// Asks before the player pays for the end of his wait between two fights.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_RemoveTime : public IView_Tiny {
 protected:
  void OnCreated() override;

 private:
  Ref<ClickDad> True;
  Ref<Toggle> Mtog;  // he needn't be asked again in this appearance
  Ref<Label> Num;
  FIELDS(ViewTiny_RemoveTime, True, Mtog, Num)
};

}  // namespace game
