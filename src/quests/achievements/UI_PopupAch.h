// Announces an achievement. It comes and goes by itself.
#pragma once

#include <string>

#include "ui/window/IView.h"

namespace game {

class UI_PopupAch : public IView_Tiny {
 public:
  static Ref<UI_PopupAch> GetInstance();
  void Init(const std::string& strContent, const std::string& strDesc);
  void In() override;
  void Out() override;
  void OnTinyEscape() override {}

 private:
  Routine WaitingToPop();
  Ref<Label> m_lblContent, m_lblDesc;
  Ref<Node> m_ribbon, m_light;
  Ref<Widget> m_words;
  FIELDS(UI_PopupAch, m_lblContent, m_lblDesc, m_ribbon, m_light, m_words)
};

}  // namespace game
