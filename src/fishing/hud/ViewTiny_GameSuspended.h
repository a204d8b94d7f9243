// The pause window of a fight: the game stands still while it is open.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_GameSuspended : public IView_Tiny {
 public:
  void Show();
  void In() override;
  // Without `bContinue` the fight is not taken up again.
  void Close(bool bContinue);
  // Back to the state before the cast.
  static void ReStart();
  static void SendGiveUp();
  void OnTinyEscape() override;

 protected:
  void OnCreated() override;

 private:
  void Continue();
  void AskToStop();
  void Bind(const Ref<ClickDad>& on, const Ref<ClickDad>& off, bool isOn, void (*send)(bool));
  Routine Leave();

  Ref<ClickDad> m_btnClose, m_btnReturnMain, m_btnStop;
  Ref<ClickDad> m_btnMusicOn, m_btnMusicOff, m_btnEffectVoiceOn, m_btnEffectVoiceOff, m_btnVibrationOn,
      m_btnVibrationOff, m_btnCameraShootOn, m_btnCameraShootOff;
  FIELDS(ViewTiny_GameSuspended, m_btnClose, m_btnReturnMain, m_btnStop, m_btnMusicOn, m_btnMusicOff,
         m_btnEffectVoiceOn, m_btnEffectVoiceOff, m_btnVibrationOn, m_btnVibrationOff, m_btnCameraShootOn,
         m_btnCameraShootOff)
};

}  // namespace game
