// Tells that a race, or the player's time in it, is over.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_RaceTime : public IView_Tiny {
 public:
  void Show(bool bCast);  // the player has tried to cast
  void OnTinyEscape() override;

 private:
  void Leave();
  void Say(const char* title, const char* detail);
  bool m_isRaceOver = false;
  Ref<Label> m_lblTitle, m_lblDetail;
  Ref<ClickDad> m_btnOK;
  FIELDS(ViewTiny_RaceTime, m_lblTitle, m_lblDetail, m_btnOK)
};

}  // namespace game
