// Effects and models between the widgets of a window.
#pragma once

#include "core/Callbacks.h"
#include "engine/widgets.h"

namespace game {

// Holds an effect that waits until the window shows it.
class AutoEffRendUp : public Component {
 public:
  Ref<Node> m_particle;        // its template, or none when it stands below already
  bool bStartInActive = true;  // hides itself until then
  bool bNewOpen = false;       // stands in front of all panels, at this place:
  int iRenderUpTo = 3200;
  ActionGeneric<Ref<Node>> ActParticleJudge;  // gets the holder once the effect is there

  void UpdateRender(int queue);

 protected:
  void OnCreated() override;
  void OnStarted() override;
  FIELDS(AutoEffRendUp, m_particle, bStartInActive, bNewOpen, iRenderUpTo)
};

// Keeps an effect or figure just above a widget.
class RenderQueueModifier : public QueueFollower {
 public:
  void Set(const Ref<Widget>& target) { widget = target; }
};

}  // namespace game
