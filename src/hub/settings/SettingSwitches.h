// The four switches of the settings that the server keeps, as the settings window and the pause window show them.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;

class SettingSwitches : public Component {
 protected:
  void OnCreated() override;

 private:
  void Bind(const Ref<ClickDad>& on, const Ref<ClickDad>& off, bool isOn, void (*send)(bool));

  Ref<ClickDad> m_btnMusicOn, m_btnMusicOff, m_btnEffectVoiceOn, m_btnEffectVoiceOff, m_btnVibrationOn,
      m_btnVibrationOff, m_btnCameraShootOn, m_btnCameraShootOff;
  FIELDS(SettingSwitches, m_btnMusicOn, m_btnMusicOff, m_btnEffectVoiceOn, m_btnEffectVoiceOff, m_btnVibrationOn,
         m_btnVibrationOff, m_btnCameraShootOn, m_btnCameraShootOff)
};

}  // namespace game
