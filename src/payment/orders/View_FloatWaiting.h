// The small notice that goods are on their way, at the edge of the screen. The waiting dialog flies into it.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class ClickDad;

class View_FloatWaiting : public Component {
 public:
  void In();
  void Out();
  ActionDefault ActJudge;  // a tap on it
  Ref<Node> m_tmCacheTarget;

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  Ref<Panel> m_panel;
  Ref<ClickDad> m_btn;
  Ref<Label> m_lblDesc;
  int _iPointIdx = 0;       // points behind the text next
  float _fNextTime = 0.2F;  // until then
  FIELDS(View_FloatWaiting, m_panel, m_btn, m_tmCacheTarget, m_lblDesc)
};

}  // namespace game
