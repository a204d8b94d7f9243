// The banner that tells of an achievement. It goes by itself, and ends its step of the popup queue.
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

class UI_PopupAch : public IView_Tiny {
 public:
  static Ref<UI_PopupAch> GetInstance();
  void Init(std::string_view strContent, std::string_view strDesc);
  void ShowNew() { In(); }

  void In() override;
  void Out() override;
  void OnTinyEscape() override {}

 private:
  Routine WaitingToPop(float f);

  Ref<Node> m_light, m_ribbon;
  Ref<Widget> m_words, m_badge;
  Ref<Label> m_lblText, m_lblDesc;
  FIELDS(UI_PopupAch, m_light, m_ribbon, m_words, m_badge, m_lblText, m_lblDesc)
};

}  // namespace game
