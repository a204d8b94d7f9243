// How much line is out, and how much there is. It warns when little is left.
#pragma once

#include <string_view>

#include "core/Singletons.h"

namespace game {

enum class LINE_STYLE;

class SubCtrl_LineSLength : public Only<SubCtrl_LineSLength> {
 public:
  void In();
  void Out();
  void ResetLineText();
  void LineStyleTo(LINE_STYLE eEffect) { m_eLineStyle = eEffect; }
  static void Nooperation(std::string_view str);  // makes room for a lesson

 protected:
  void Created() override;
  void OnStarted() override { Init(); }
  void Tick() override;

 private:
  void Init();
  void ShowLesson();
  void ShowForHero();
  void Warn();
  void GrowWhileStunned();
  Routine Pulse();
  void StepStyle();
  void PullBack();
  void Scale(float scale);

  Ref<Label> m_lblCurrLine, m_lblMaxLine;
  Ref<Node> m_tmActLine;
  Ref<Label> m_lblActCurrLine, m_lblActMaxLine;
  Ref<ClipPlayer> m_sprScreenAnim;
  Ref<Node> m_lesson;
  LINE_STYLE m_eLineStyle{};
  bool m_bResetWarning = false;
  float m_fShakeAngleX = 0, m_fShakeAngleY = 0;
  Vec3 m_vbaseDmgLblPos{0};
  Vec3 MainPos{57, 37.3F, 0};
  float _fCurrDist = 0;
  FIELDS(SubCtrl_LineSLength, m_lblCurrLine, m_lblMaxLine, m_tmActLine, m_lblActCurrLine, m_lblActMaxLine,
         m_sprScreenAnim, MainPos)
};

}  // namespace game
