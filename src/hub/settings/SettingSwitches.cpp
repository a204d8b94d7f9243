/*
 * Four pairs of buttons show the server's switches and change them. At creation each pair is set
 * from the player's settings and tied to the function that sends its change. From then on a tap
 * turns the pair, sends the new state and plays a sound.
 */
#include "hub/settings/SettingSwitches.h"

#include "hub/settings/settings.h"
#include "hub/settings/zq_SettingData.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(SettingSwitches, Component)

void SettingSwitches::OnCreated() {
  const zq_SettingData& settings = *zq_UserInfo::SetData;
  Bind(m_btnMusicOn, m_btnMusicOff, settings.m_bBgMusic, &ZqUtil::ChangeBgMusic);
  Bind(m_btnEffectVoiceOn, m_btnEffectVoiceOff, settings.m_bEffect, &ZqUtil::SwitchEffect);
  Bind(m_btnVibrationOn, m_btnVibrationOff, settings.m_bVIB, &ZqUtil::SwitchVIB);
  Bind(m_btnCameraShootOn, m_btnCameraShootOff, settings.m_bCameraShoot, &ZqUtil::SwitchCameraShoot);
}

// Each button of a pair shows what is set; a tap on it sets the other.
void SettingSwitches::Bind(const Ref<ClickDad>& on, const Ref<ClickDad>& off, bool isOn, void (*send)(bool)) {
  // The buttons and the function are copied, since the taps come long after Bind has returned. The
  // pair turns at once, without waiting for the server's answer.
  const auto change = [on, off, send](bool isNowOn) {
    on->node()->active(isNowOn);
    off->node()->active(!isNowOn);
    send(isNowOn);
    VoiceCtrl_UIS::Play(isNowOn ? zq_UI_SOUND::DuiDui : zq_UI_SOUND::PublicOut);
  };
  on->node()->active(isOn);
  off->node()->active(!isOn);
  // The visible button shows the present state, so a tap on the one for "on" asks for off.
  on->onClick = {on, [change] { change(false); }};
  off->onClick = {off, [change] { change(true); }};
}

}  // namespace game
