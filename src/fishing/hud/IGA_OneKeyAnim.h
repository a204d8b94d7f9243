// What a change of rod and reel with one press has brought. It shows itself once and goes.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class IGA_OneKeyAnim : public Component {
 protected:
  void OnStarted() override;

 private:
  Routine RefreshAnimCtrl();
  void ShowPower(const Ref<Label>& line, const char* name, float gain);
  Ref<Panel> m_OneKeyChangePanel;
  Ref<ClipPlayer> OneKeyChangeAnim;
  Ref<Label> m_lblPower_1, m_lblPower_2;
  FIELDS(IGA_OneKeyAnim, m_OneKeyChangePanel, OneKeyChangeAnim, m_lblPower_1, m_lblPower_2)
};

}  // namespace game
