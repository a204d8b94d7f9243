// The strip at the top of the screen, on which lines run about what players have caught and won.
#pragma once

#include "core/MessageCenter.h"
#include "engine/tween.h"
#include "hub/notices/Bulletin.h"

namespace game {

class ViewTiny_ScrollNot : public Component {
 public:
  void TweenIn();
  void TweenOut();
  void Turn(bool isCrosswise);  // for screens that lie on their side

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OnLoadEnd(KeyValuesUpdate);
  void OnBulletin(KeyValuesUpdate message);
  Routine ShowLines();
  void Leave();
  void Enter(const std::string& line);

  ScollBulletin bulletin;
  Ref<Label> m_lblMain;
  Ref<Sprite> m_sprMain;
  Ref<Panel> m_panelMain;
  float m_fScrollSpeed = 0.5F;  // seconds for each letter beyond those that fit
  bool m_runs = false;
  Vec3 m_home{0};
  Tween anim;
  FIELDS(ViewTiny_ScrollNot, m_lblMain, m_sprMain, m_panelMain, m_fScrollSpeed)
};

}  // namespace game
