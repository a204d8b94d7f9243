// Small movements of parts of windows.
#pragma once

#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

// Draws a tick, then lets the text beside it pop up. Whenever it is shown.
class DuiHao : public Component {
 public:
  Ref<Sprite> m_Sprite;
  Ref<Node> lable;

 protected:
  void OnShown() override;
  FIELDS(DuiHao, m_Sprite, lable)
};

// Three rings that begin to flicker one after another.
class Shanshuo : public Component {
 public:
  std::vector<Ref<ClipPlayer>> m_Anima;
  Ref<Node> quan1, quan2, quan3;

 protected:
  void OnShown() override { start(Flicker()); }

 private:
  Routine Flicker();
  FIELDS(Shanshuo, m_Anima, quan1, quan2, quan3)
};

// Jumps up, falls and is gone.
class RecoverCtrl : public Component {
 public:
  float timer = 0;
  Vec2 currPoint{-151, 0};

 protected:
  void Tick() override;
  FIELDS(RecoverCtrl, timer, currPoint)
};

// Fades a widget in and out once. A plain object: the owner calls Tick once a frame.
class FrameStyle {
 public:
  explicit FrameStyle(Ref<Widget> faded) : widget(std::move(faded)) {}
  void Init(float waitTime, float upTime, float downTime);
  void Begin();
  void Tick();
  bool Run = false;

 private:
  Ref<Widget> widget;
  float fUpTime = 0, fDownTime = 0, fWaitTime = 0, fCurrTime = 0, fCurrWaitTime = 0;
  bool bUp = true;
};

}  // namespace game
