// Old Finn explains that what the player wears does not suit this water, and points at it. The step that is due is kept
// in "Index_GuideChange"; from 4 on the fishing screen and the bag lead the player.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
struct KeyValuesUpdate;

class ViewTiny_GameGuide : public IView_Tiny {
 public:
  void In() override;
  void Out() override;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void HandleMessage(KeyValuesUpdate v);
  void StepOfGuide();
  Ref<Label> lbl_Content;
  Ref<Widget> _Bg, widget_Npc, widget_Content, widget_WaterHighLight;
  Ref<ClickDad> btn_Click;
  Ref<TweenScale> tween_Content;
  FIELDS(ViewTiny_GameGuide, lbl_Content, _Bg, widget_Npc, widget_Content, widget_WaterHighLight, btn_Click,
         tween_Content)
};

}  // namespace game
