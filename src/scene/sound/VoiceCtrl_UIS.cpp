#include "scene/sound/VoiceCtrl_UIS.h"

#include "engine/log.h"

namespace game {

Ref<VoiceCtrl_UIS> VoiceCtrl_UIS::Instance;
REGISTER(VoiceCtrl_UIS, Component)

Routine VoiceCtrl_UIS::LoadSound(ActionDefault actOnLoaded) {
  actOnLoaded();
  NOT_BUILT();
  co_return;
}

void VoiceCtrl_UIS::PlayUISound(zq_UI_SOUND, float) { NOT_BUILT(); }
void VoiceCtrl_UIS::PlayBgMusic(bool) { NOT_BUILT(); }
void VoiceCtrl_UIS::PlayEffectNew(bool) { NOT_BUILT(); }

}  // namespace game
