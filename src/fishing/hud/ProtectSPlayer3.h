// Tells a beginner to press the reel or to let go, while fish and rod wait.
#pragma once

#include "core/Singletons.h"

namespace game {

ENUM(LeftOrRight, Null, Left, Right)  // press; let go

class ProtectSPlayer3 : public Component {
 public:
  static Ref<ProtectSPlayer3> Instance();
  void Show(LeftOrRight leftOrRight);
  void Exit();  // back to the fight, with a tension that can be held

 protected:
  void Tick() override;

 private:
  Ref<Label> m_lblMainText;
  Ref<Node> m_tmtBlueArrow, m_sprMainBG;
  Ref<Widget> m_widget;
  bool m_isShown = false;
  FIELDS(ProtectSPlayer3, m_lblMainText, m_tmtBlueArrow, m_sprMainBG, m_widget)
};

}  // namespace game
