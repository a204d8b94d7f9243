// What stands behind the page of an event for purchases. At Christmas and New Year that is festive.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;

class FestiveLook : public Component {
 public:
  void Show(int isShow);  // as in the event's entry: 11 is Christmas, 12 New Year

 protected:
  void OnCreated() override;

 private:
  Ref<Sprite> spr_MainBg, spr_TipBg, spr_lblDescBg;
  Ref<ClickDad> spr_Box;  // leads to the store
  Ref<Widget> widget_Christmas, widget_NewYear;
  FIELDS(FestiveLook, spr_MainBg, spr_TipBg, spr_lblDescBg, spr_Box, widget_Christmas, widget_NewYear)
};

}  // namespace game
