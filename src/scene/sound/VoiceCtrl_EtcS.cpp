#include "scene/sound/VoiceCtrl_EtcS.h"

#include "engine/log.h"

namespace game {

REGISTER(VoiceCtrl_EtcS, Component)

void VoiceCtrl_EtcS::Init(zq_SCENE_PROC, const Ref<Node>&) { NOT_BUILT(); }
void VoiceCtrl_EtcS::AdjustBGMState(zq_SCENE_PROC) { NOT_BUILT(); }
void VoiceCtrl_EtcS::AdjustSFXState(zq_SCENE_PROC) { NOT_BUILT(); }
void VoiceCtrl_EtcS::AdjustVolumeBGM(zq_SCENE_PROC) { NOT_BUILT(); }
void VoiceCtrl_EtcS::AdjustVolumeSFX(zq_SCENE_PROC) { NOT_BUILT(); }
void VoiceCtrl_EtcS::PlayEnvirSound(Sound_Type) { NOT_BUILT(); }
void VoiceCtrl_EtcS::StopEnvirSound(Sound_Type) { NOT_BUILT(); }
void VoiceCtrl_EtcS::PlayFightingSound() { NOT_BUILT(); }
void VoiceCtrl_EtcS::StopFightingSound() { NOT_BUILT(); }
void VoiceCtrl_EtcS::PauseFightingSound() { NOT_BUILT(); }
void VoiceCtrl_EtcS::PlayEffectSound(INGAME_EFFECT_SOUND, float, bool) { NOT_BUILT(); }
void VoiceCtrl_EtcS::StopEffectSound(INGAME_EFFECT_SOUND) { NOT_BUILT(); }
void VoiceCtrl_EtcS::PlayAQUAEffectSound(zq_AQUA_EFFECT_SOUND) { NOT_BUILT(); }

}  // namespace game
