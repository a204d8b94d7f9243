// After the fish of a gear challenge has got away: try again, or give up.
#pragma once

#include "engine/showcase.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_EqpChallengeFail : public IView_Tiny {
 public:
  void Show();
  ActionDefault m_Act, m_Act1;  // give up; try again

  void Out() override;
  void OnTinyEscape() override { Close(); }

 private:
  void Choose(const ActionDefault& act);

  Ref<ClickDad> m_btnAgin, m_btnGiveUp;
  Ref<Sprite> m_title;  // in the colour of its water
  Ref<Label> m_lblTitle, m_lblFishName;
  Ref<Showcase> m_ModlePa;
  FIELDS(ViewTiny_EqpChallengeFail, m_btnAgin, m_btnGiveUp, m_title, m_lblTitle, m_lblFishName, m_ModlePa)
};

}  // namespace game
