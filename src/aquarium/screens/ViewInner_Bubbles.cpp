/*
 * Plays bubbles in a window of their own, which closes only after the particles have run out.
 */
#include "aquarium/screens/ViewInner_Bubbles.h"

#include "engine/particles.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewInner_Bubbles, IViewInner)

void ViewInner_Bubbles::ShowIt() {
  const Ref<ViewInner_Bubbles> bubbles = SingleView<ViewInner_Bubbles>::Instance();
  bubbles->Running() ? bubbles->m_particle->Play() : bubbles->In();
}

void ViewInner_Bubbles::CloseIt() {
  // Living, unlike Instance, doesn't make a window just to close it.
  const Ref<ViewInner_Bubbles> bubbles = SingleView<ViewInner_Bubbles>::Living();
  if (bubbles) bubbles->start(bubbles->WaitForTheLast());
}

void ViewInner_Bubbles::In() {
  IViewInner::In();
  m_particle->Play();
}

// If ShowIt starts the particles again during the wait, the loop simply goes on and the window
// stays.
Routine ViewInner_Bubbles::WaitForTheLast() {
  while (m_particle->isPlaying()) co_await NextFrame();
  Out();
}

}  // namespace game
