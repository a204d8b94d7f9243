// The switches of the settings that the server keeps. They stay as they are until it answers, and become what it says.
#include "hub/settings/settings.h"

#include "core/U.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/AskSurely.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_EtcS.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

namespace {

using Switch = bool zq_SettingData::*;

// At the water and in the aquarium something else is heard than the menu's music.
void FollowMusic(bool isOn) {
  const bool isElsewhere = static_cast<bool>(VoiceCtrl_EtcS::Instance);
  if (isElsewhere) VoiceCtrl_EtcS::Instance->FollowSettings();
  if (VoiceCtrl_UIS::Instance) VoiceCtrl_UIS::Instance->PlayBgMusic(isOn && !isElsewhere);
}

void FollowEffects(bool isOn) {
  if (VoiceCtrl_EtcS::Instance) VoiceCtrl_EtcS::Instance->FollowSettings();
  if (VoiceCtrl_UIS::Instance) VoiceCtrl_UIS::Instance->PlayEffectNew(isOn);
}

void Send(const char* name, bool isOn, Switch own, int SettingInfo::* answered, void (*follow)(bool) = nullptr) {
  AskSurely<proto::ReqSetting, SettingInfo>({{name, isOn ? "1" : "0"}}, [=](const SettingInfo& answer) {
    const bool isNowOn = answer.*answered != 0;
    (*zq_UserInfo::SetData).*own = isNowOn;
    if (follow) follow(isNowOn);
  });
}

}  // namespace

void ZqUtil::ChangeBgMusic(bool bOn) {
  Send(MUSIC, bOn, &zq_SettingData::m_bBgMusic, &SettingInfo::Music, &FollowMusic);
}

void ZqUtil::SwitchEffect(bool bOn) {
  Send(SOUND, bOn, &zq_SettingData::m_bEffect, &SettingInfo::SoundEffect, &FollowEffects);
}

void ZqUtil::SwitchVIB(bool bOn) { Send(VIBRATION, bOn, &zq_SettingData::m_bVIB, &SettingInfo::Vibration); }

void ZqUtil::SwitchCameraShoot(bool bOn) {
  Send(CAMERASHOOT, bOn, &zq_SettingData::m_bCameraShoot, &SettingInfo::CameraShoot);
}

}  // namespace game
