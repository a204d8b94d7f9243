// Old Finn tells a beginner that no fish will get off for now, and later that this is over.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_TutCom : public IView_Tiny {
 public:
  void ShowWelcome();
  void ShowProtect3End();
  void Out() override;

  ActionDefault m_TutComplete;  // once it closes

 protected:
  void OnCreated() override;

 private:
  void Welcome();

  Ref<ClickDad> m_btnSure;
  Ref<Label> m_lblText;
  FIELDS(ViewTiny_TutCom, m_btnSure, m_lblText)
};

}  // namespace game
