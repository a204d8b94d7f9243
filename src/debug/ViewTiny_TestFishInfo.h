// The values of a fight, for testers.
#pragma once

#include "ui/window/IView.h"

namespace game {

// A popup made of labels, one for each value. Show and Out open and close it; Out may also set the
// tutorial going again, so it should be closed through Out and not just hidden.
class ViewTiny_TestFishInfo : public IView_Tiny {
 public:
  void Show() { In(); }
  void Out() override;
  // Left empty on purpose of the override: an escape does not close this panel.
  void OnTinyEscape() override {}

 private:
  Ref<Label> ReelSpeed, LineTotalLen, Power, AngerDamage, dragdamage, Rofi, Crl, Crlmultiple, AngerSpeed, TensCount,
      RodDragTensionSpeed, RodPutTensionSpeed, ReelDragTensionSpeed, ReelPutTensionSpeed, TakeUpSpeedRatio,
      ReelTakeUpSpeed, ShouXianArg, TaoPaoArg, Power_Night, Power_NightFall, Power_Light, CrlMulAdd, TakeUpspeed,
      AddTakeUpSpeedRatio, DragTensionSpeed, AngerPostion, RodCastDist;
  // Repeats every label declared above; a new one has to be added in both places.
  FIELDS(ViewTiny_TestFishInfo, ReelSpeed, LineTotalLen, Power, AngerDamage, dragdamage, Rofi, Crl, Crlmultiple,
         AngerSpeed, TensCount, RodDragTensionSpeed, RodPutTensionSpeed, ReelDragTensionSpeed, ReelPutTensionSpeed,
         TakeUpSpeedRatio, ReelTakeUpSpeed, ShouXianArg, TaoPaoArg, Power_Night, Power_NightFall, Power_Light,
         CrlMulAdd, TakeUpspeed, AddTakeUpSpeedRatio, DragTensionSpeed, AngerPostion, RodCastDist)
};

}  // namespace game
