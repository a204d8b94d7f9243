// A dark layer over the whole screen with a cut-out around a target. It closes in from the edges and is gone. It only
// shows; what can be tapped is decided elsewhere.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class DrawLine;
struct DrawLine_Param;

class DarkFrame : public Component {
 protected:
  void CutOut(Vec3 world, Vec2 size);
  void Begin() { m_isClosing = true; }  // a tap in between changes nothing
  void End();
  void LateTick() override;

  float m_speed = 1;
  bool m_isStill = false;  // it also shows right around the target

 private:
  float Advance();  // 0 to 1 on its way; below 0 when it doesn't close in
  void Lay(float t);
  std::vector<Ref<Widget>> m_sides;  // below, left, right, above
  Vec2 m_place{0}, m_size{0};
  bool m_isClosing = false;
  float m_progress = 0, m_step = kStep;
  static constexpr float kStep = 0.02F;
  FIELDS(DarkFrame, m_sides)
};

// Of the hand that insists. It can also lead a line from one widget to another.
class UICameraTriggerBlack : public DarkFrame {
 public:
  static Ref<UICameraTriggerBlack> Instance;
  void Zarn_InitMainSprite(const Ref<Widget>& target, bool isTurned = false);
  void Zarn_ClickGameMaskSprite() { Begin(); }
  void HandLeaves() { End(); }  // or it would lie over what follows
  void Zarn_HideGameMaskSprite(bool isShow) { m_isStill = isShow; }
  // `act` runs when the line and the flicker at its end are in place.
  void Zarn_DrawLineCtrl(DrawLine_Param param, const ActionDefault& act);

 protected:
  void OnCreated() override;

 private:
  static void Flicker(const DrawLine_Param& param, const ActionDefault& act);
  Ref<DrawLine> m_line;
  FIELDS(UICameraTriggerBlack, m_line)
};

// The same around a point of the scene, a little slower.
class GameSMask : public DarkFrame {
 public:
  void InitMainSprite(int iWidth, int iHeight, Vec3 vec3Pos);
  void ClickGameMaskSprite() { Begin(); }
};

}  // namespace game
