// A thin green line between two objects of the interface: the widget beside it is laid from one to the other.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class DrawLine : public Component {
 public:
  static Ref<DrawLine> Instance;
  bool isShow = true;
  Ref<Node> m_tfStart, m_tfEnd;

 protected:
  void OnCreated() override { Instance = this; }
  void OnHidden() override;
  void LateTick() override;

 private:
  FIELDS(DrawLine, isShow, m_tfStart, m_tfEnd)
};

// A guiding line of a lesson and the flicker at its end.
struct DrawLine_Param {
  bool isShow = false, isMove = false;
  float moveTimer = 0;
  Ref<Widget> startUIPos, endUIPos;
  Vec3 endMoveUIPos{0};
  bool isShowShanShuo = false;
  Ref<Node> shanShuo;
  float shanShuoScale = 0;
  Ref<Panel> panelShanShuo;
  bool isTweenAlpha = false;
  float tweenTimer = 0;
};

}  // namespace game
