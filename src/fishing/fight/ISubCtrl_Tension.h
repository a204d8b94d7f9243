// The tension bar of a round: the ordinary one, or that of the world boss.
#pragma once

#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

ENUM(zq_Tension_CautionState, Nil, Safety, Low, High, Out)
// Of the anger gauge; below 0 the bar rests.
ENUM(POWER_STATE, Invalid = -1, Idle, Increase, Decrease, Full, WaitForUnlock, FullTwo, FireOn, Enable, End)

class ISubCtrl_Tension : public Component {
 public:
  virtual void In() = 0;
  virtual void Out() = 0;
  virtual void TensionValueTo(float fTension) = 0;
  virtual void JudgeState(zq_Tension_CautionState eState) = 0;
  virtual void DizzyDamage(float fDamage) = 0;  // anger
  virtual POWER_STATE GetDizzyState() const = 0;
  virtual void SetDizzyState(POWER_STATE eState) = 0;
  virtual bool IsStunActive() const = 0;
  virtual bool IsStunUnlock() = 0;  // fires the anger skill when the player has dragged up
  virtual void JudgeBegin_TensionEffect() = 0;
  virtual void JudgeEnd_TensionEffect() = 0;
  virtual void AngerTensionLightCtrl(bool show) = 0;
  virtual void AngerPosColorCtrl(bool b) = 0;
  virtual void SetInfoDownCtrl(bool isDown) = 0;

  // --- For lessons and hints
  virtual void TutAngerHintTop(Vec3 pos, bool mid, bool rightTop, bool bottomRight, int width,
                               std::string_view str) = 0;
  virtual void CloseAngerHint() = 0;
  virtual void TutDrag(std::string_view str, int width) = 0;
  virtual Routine WaitTutAngerRelease() = 0;
  virtual Routine DragHintTeaching(std::string str, int width) = 0;
  virtual void JudgePowerZoneValue_TutTwo(bool isMax, bool isShow) = 0;
  virtual void TutFollowSpan(bool isDown) = 0;

  float TensionValue = 0;  // as shown
  float PowerValueOne = 0, PowerValueTwo = 0;
  float fReelRotTime = 0;  // how far the bar dips with the reel, 0 to 1
  Vec3 vReelOnMax{0, -50, 0}, vTensionCurrent{0};
  bool bTensionEffect = false, IsNext = true, IsProtect = false;
  float M_timer = 0;
  int M_recordNum = 0;
  Ref<Picture> m_texTension, BorderRed;
  Ref<Sprite> m_sprTension, m_PowerOne, M_tutAngerReleaseBg;
  Ref<Label> m_skillDemage, M_tutAngerReleasetext;
  Ref<Node> m_followParent, m_bottomRight, m_dragRight, m_dragLeft, m_hintCollider, m_DragBg, m_angleParent,
      m_looseDefeat, m_highDefeatLoop, Tension_ReelHandle, TutProtect;
  Ref<Widget> m_wTensionWidget;
};

}  // namespace game
