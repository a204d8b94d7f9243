// The pause window of a fight: the game stands still while it is open.
#pragma once

#include "fishing/round/TargetFishing.h"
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
  // The server hears of a fish that is gone without a failure screen.
  static void SendLost(TargetFishing::LineBreak why);
  void OnTinyEscape() override;

 protected:
  void OnCreated() override;

 private:
  void Continue();
  void AskToStop();
  Routine Leave();

  Ref<ClickDad> m_btnClose, m_btnReturnMain, m_btnStop;
  FIELDS(ViewTiny_GameSuspended, m_btnClose, m_btnReturnMain, m_btnStop)
};

}  // namespace game
