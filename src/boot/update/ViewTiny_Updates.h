// Asks the player about a new version while the game starts.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

// On a wireless network or not, whether the network has failed, and whether the update has to be made.
ENUM(UpdateMode, Wlan, Wlan_Break, Wlan_Break_Force, Non_Wlan, Non_Wlan_Break, Non_Wlan_Force, Non_Wlan_Break_Force)

class ViewTiny_Updates : public IView_Tiny {
 public:
  static Ref<ViewTiny_Updates> Instance();  // the living one, or a new one
  // The answer is yes or no; the size is in kilobytes.
  void Show(ActionGeneric<bool> actG, UpdateMode um, int allSize, bool bForce);

 protected:
  void OnCreated() override;

 private:
  void Answer(bool yes);

  ActionGeneric<bool> _actG;
  Ref<Label> m_lblTitle, m_lblTitle_Small, m_lblAdvice;
  Ref<Node> m_tmBgBig, m_tmBgSmall;
  Ref<ClickDad> m_btnCancelUpdate, m_btnCancelUpdate_Small, m_btnOkUpdate, m_btnSure, m_btnRetry;
  FIELDS(ViewTiny_Updates, m_lblTitle, m_lblTitle_Small, m_lblAdvice, m_tmBgBig, m_tmBgSmall, m_btnCancelUpdate,
         m_btnCancelUpdate_Small, m_btnOkUpdate, m_btnSure, m_btnRetry)
};

}  // namespace game
