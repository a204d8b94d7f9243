// The switches of the settings that the server keeps. They stay as they are until it answers, and become what it says.
#include "hub/settings.h"

#include "core/U.h"
#include "hub/zq_SettingData.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

namespace {

using Switch = bool zq_SettingData::*;

// Asks the server for one switch and applies its answer, not the wish. The pointers to members say
// which field of the answer goes into which setting. If music is asked for with "1" and the answer
// holds 0, the setting becomes false and the sound is told false.
void Send(const char* name, bool isOn, Switch own, int SettingInfo::* answered,
          void (VoiceCtrl_UIS::* follow)(bool) = nullptr) {
  const auto reply = Ptr<proto::ResSetting>::New();
  // Everything is captured by value, since the answer comes after this function has returned.
  reply->Act = [=](const std::vector<Any>& texts) {
    const Ptr<SettingInfo> answer = U::parse<SettingInfo>(texts.at(0).value<std::string>());
    // An answer that cannot be read leaves the setting as it was.
    if (!answer) return;
    const bool isNowOn = (*answer).*answered != 0;
    (*zq_UserInfo::SetData).*own = isNowOn;
    // Vibration and the camera have nothing to follow them, and the sound may not exist at the
    // moment.
    if (follow && VoiceCtrl_UIS::Instance) ((*VoiceCtrl_UIS::Instance).*follow)(isNowOn);
  };
  NetLogin::Req(Ptr<proto::ReqSetting>::New(Arguments{{name, isOn ? "1" : "0"}}, nullptr), reply);
}

}  // namespace

void ZqUtil::ChangeBgMusic(bool bOn) {
  Send(MUSIC, bOn, &zq_SettingData::m_bBgMusic, &SettingInfo::Music, &VoiceCtrl_UIS::PlayBgMusic);
}

void ZqUtil::SwitchEffect(bool bOn) {
  Send(SOUND, bOn, &zq_SettingData::m_bEffect, &SettingInfo::SoundEffect, &VoiceCtrl_UIS::PlayEffectNew);
}

void ZqUtil::SwitchVIB(bool bOn) { Send(VIBRATION, bOn, &zq_SettingData::m_bVIB, &SettingInfo::Vibration); }

void ZqUtil::SwitchCameraShoot(bool bOn) {
  Send(CAMERASHOOT, bOn, &zq_SettingData::m_bCameraShoot, &SettingInfo::CameraShoot);
}

}  // namespace game
