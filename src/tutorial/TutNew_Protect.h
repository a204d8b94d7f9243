// Explains to a beginner why the fish would have been lost, and lets the fight go on.
#pragma once

#include "core/Singletons.h"
#include "fishing/round/TargetFishing.h"

namespace game {

class ClickDad;

class TutNew_Protect : public Component {
 public:
  // The fight is paused until the player has read it.
  void Explain(TargetFishing::LineBreak why);

 protected:
  void OnHidden() override;

 private:
  void CloseHint();
  void ShowParts(bool isExplaining);
  Routine CountDown();
  Routine PlayTension(bool isSlack);  // how the bar ran out of its range

  TargetFishing::LineBreak m_why{};
  double m_since = 0;
  Ref<Node> m_ward, m_tut, m_arrowLeft, m_arrowRight;
  Ref<Sprite> m_tutBg;
  Ref<Label> m_tutTex, m_hintBgTex, lbl_hitBg_reason, m_hintBgTex_Tut, continueTex, lbl_Digital;
  Ref<ClickDad> m_closeHint;
  FIELDS(TutNew_Protect, m_ward, m_tut, m_arrowLeft, m_arrowRight, m_tutBg, m_tutTex, m_hintBgTex, lbl_hitBg_reason,
         m_hintBgTex_Tut, continueTex, lbl_Digital, m_closeHint)
};

}  // namespace game
