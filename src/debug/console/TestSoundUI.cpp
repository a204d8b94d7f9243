/*
 * Makes one cell for each of 30 sound numbers when the component is created, and lays them out at
 * the end. A click plays the cell's number; a slider sets the one volume held by VoiceCtrl_UIS, so
 * whichever slider moved last decides for all cells.
 */
#include "debug/console/TestSoundUI.h"

#include "engine/text.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

REGISTER(TestSoundUI, Component)

void TestSoundUI::OnCreated() {
  constexpr int sounds = 30;
  for (int sound = 0; sound < sounds; ++sound) MakeCell(sound);
  Get<Grid>()->Reposition();
}

void TestSoundUI::MakeCell(int sound) {
  const Ref<Node> made = cell->CopyInto(node());
  made->active(true);
  TouchListener::Of(made)->onClick = [sound] { PlayUISound(sound); };
  made->Find("lbl")->Get<Label>()->text(EnumName(static_cast<zq_UI_SOUND>(sound)));
  const Ref<Slider> slider = made->Find("Slider")->Get<Slider>();
  // Set before the handler is added, so building the cells doesn't reach the volume.
  slider->value(1);
  slider->onChange += [label = slider->node()->Find("lbl")->Get<Label>()](float value) {
    ChangeUISoundVoloum(value);
    label->text(Text::Format("{0:F2}", {value}));
  };
}

void TestSoundUI::PlayUISound(int idx) { VoiceCtrl_UIS::Play(static_cast<zq_UI_SOUND>(idx)); }

// Hands on whole hundredths, cut rather than rounded: 0.559 becomes 55. Without an instance
// nothing happens.
void TestSoundUI::ChangeUISoundVoloum(float fVal) {
  if (VoiceCtrl_UIS::Instance) VoiceCtrl_UIS::Instance->AdjustVolumeSFXNew(static_cast<int>(fVal * 100));
}

}  // namespace game
