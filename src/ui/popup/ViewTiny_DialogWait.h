// Stands while a payment is on its way. When it goes, it flies into the small indicator that goes on waiting.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_DialogWait : public IView_Tiny {
 public:
  ActionDefault ActJudge;  // both buttons

  void In() override;
  void Out() override;
  void OnTinyEscape() override;
  void SetTarget(Vec3 v3Target) { m_v3TargetPosition = v3Target; }  // local

 protected:
  void OnCreated() override;

 private:
  Routine FlyAway();
  Ref<ClickDad> m_btnClose, m_btnYes;
  Ref<TweenPosition> m_tPosition;
  Ref<TweenScale> m_tScale;
  Vec3 m_v3TargetPosition{0};
  bool m_leaving = false;
  FIELDS(ViewTiny_DialogWait, m_btnClose, m_btnYes, m_tPosition, m_tScale)
};

}  // namespace game
