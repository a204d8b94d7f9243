/*
 * An effect is copied below its holder and handed to a callback before its render queue may be
 * raised. The holder hides itself only later, when it starts.
 */
#include "ui/effects/WindowEffects.h"
#include "core/util/objects.h"

namespace game {

REGISTER(AutoEffRendUp, Component)
REGISTER(RenderQueueModifier, QueueFollower)

void AutoEffRendUp::OnCreated() {
  if (m_particle) m_particle->CopyInto(node())->name(m_particle->name());
  ActParticleJudge(node());
  if (bNewOpen) UpdateRender(iRenderUpTo);
}

void AutoEffRendUp::OnStarted() {
  if (bStartInActive) node()->active(false);
}

void AutoEffRendUp::UpdateRender(int queue) { ZqUtil::RenderUpTo(node(), queue); }

}  // namespace game
