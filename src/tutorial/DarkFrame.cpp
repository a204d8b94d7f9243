/*
 * Leaves a hole around a target by laying four dark widgets about it. `CutOut` sets the target,
 * `Begin` starts the closing, and `LateTick` asks `Advance` how far it has come and lets `Lay`
 * place the sides. The target's place is worked out once in `CutOut`, so a target that moves later
 * needs another call.
 */
#include "tutorial/DarkFrame.h"

#include "engine/tween.h"
#include "engine/widgets.h"
#include "ui/effects/DrawLine.h"

namespace game {

REGISTER(DarkFrame, Component)
REGISTER(UICameraTriggerBlack, DarkFrame)
REGISTER(GameSMask, DarkFrame)

Ref<UICameraTriggerBlack> UICameraTriggerBlack::Instance;

void DarkFrame::CutOut(Vec3 world, Vec2 size) {
  m_place = Vec2(node()->ToLocal(world));
  m_size = size;
}

// Nearly even for nine tenths of the way, then it brakes. It counts frames.
float DarkFrame::Advance() {
  constexpr float whole = 0.8F;
  if (!m_isClosing) return -1;
  // Past 0.72 a frame keeps four fifths of the step, so all later frames together add less than
  // four steps times the speed. At speed 1 that makes about 0.73 + 0.07, barely more than `whole`.
  // With a smaller `kStep` or speed it could stop short, and `End` would not be reached.
  m_step -= m_step / (m_progress <= whole * 0.9F ? 300 : 5);
  m_progress += m_step * m_speed;
  if (m_progress < whole) return m_progress / whole;
  End();
  return -1;
}

void DarkFrame::End() {
  m_progress = 0;
  m_step = kStep;
  m_isClosing = false;
}

void DarkFrame::LateTick() {
  const float t = Advance();
  const bool isSeen = t >= 0 || m_isStill;
  for (const Ref<Widget>& side : m_sides) side->node()->active(isSeen);
  // When nothing closes in, a still frame is laid right around the target.
  if (isSeen) Lay(t >= 0 ? t : 1);
}

// From the screen's corners to those of the target.
void DarkFrame::Lay(float t) {
  const Vec2 corner(Screen::width() * 0.5F, Screen::height() * 0.5F);
  // Measured from the screen's centre. With a screen of 1000 by 600 and a target of 100 by 100 in
  // the middle, `low` starts at (-500, -300), is at (-275, -175) halfway and ends at (-50, -50).
  const Vec2 low = (m_place - m_size * 0.5F + corner) * t - corner,
             high = (m_place + m_size * 0.5F - corner) * t + corner;
  const auto fill = [](const Ref<Widget>& side, Vec2 from, Vec2 to) {
    side->size(to - from);
    side->node()->localPosition(Vec3((from + to) * 0.5F, 0));
  };
  fill(m_sides[0], -corner, {corner.x, low.y});
  // Left and right fill just the height between the other two, so the sides don't overlap.
  fill(m_sides[1], {-corner.x, low.y}, {low.x, high.y});
  fill(m_sides[2], {high.x, low.y}, {corner.x, high.y});
  fill(m_sides[3], {-corner.x, high.y}, corner);
}

// --- Of the hand

void UICameraTriggerBlack::OnCreated() {
  Instance = this;
  m_speed = 1.1F;
}

void UICameraTriggerBlack::Zarn_InitMainSprite(const Ref<Widget>& target, bool isTurned) {
  const Vec2 size = target->size();
  CutOut(target->node()->ToWorld(Vec3(target->boxMin() + size * 0.5F, 0)), isTurned ? Vec2(size.y, size.x) : size);
}

void UICameraTriggerBlack::Zarn_DrawLineCtrl(DrawLine_Param param, const ActionDefault& act) {
  m_line->isShow = param.isShow;
  if (!param.isShow) {
    if (param.shanShuo) param.shanShuo->Above<Panel>()->alpha(0);
    // Hiding puts the end back on the start, and `act` isn't run.
    param.endUIPos->node()->position(param.startUIPos->node()->position());
    return;
  }
  m_line->m_tfStart = param.startUIPos->node();
  m_line->m_tfEnd = param.endUIPos->node();
  // Holds copies, since a move ends after this call has returned.
  const auto arrive = [param, act] { param.isShowShanShuo ? Flicker(param, act) : act(); };
  if (param.isMove) {
    Tween::Move(param.endUIPos->node(), param.endMoveUIPos, param.moveTimer).OnEnd(arrive);
  } else {
    param.endUIPos->node()->localPosition(param.endMoveUIPos);
    arrive();
  }
}

void UICameraTriggerBlack::Flicker(const DrawLine_Param& param, const ActionDefault& act) {
  const Ref<Node>& flicker = param.shanShuo;
  flicker->active(true);
  flicker->parent(param.endUIPos->node());
  flicker->localPosition(Vec3(0));
  flicker->localRotation({1, 0, 0, 0});
  flicker->localScale(param.shanShuoScale);
  const Ref<Panel> panel = flicker->Get<Panel>();
  panel->alpha(param.isTweenAlpha ? 0.01F : 1);
  if (!param.isTweenAlpha) return act();
  Tween::Alpha(panel, 1, param.tweenTimer).OnEnd(act);
}

// --- Around a point

void GameSMask::InitMainSprite(int iWidth, int iHeight, Vec3 vec3Pos) {
  CutOut(vec3Pos, Vec2(static_cast<float>(iWidth), static_cast<float>(iHeight)));
}

}  // namespace game
