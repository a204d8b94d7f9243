/*
 * Makes the start-up object reachable through Instance and keeps it across scenes, so that
 * routines can run on it.
 */
#include "boot/PreStart.h"

#include <cmath>

#include "engine/log.h"
#include "engine/widgets.h"

namespace game {

Ref<PreStart> PreStart::Instance;

REGISTER(PreStart, Component)

void PreStart::OnCreated() {
  Instance = this;
  node()->Persist();
}

// Instance isn't tested, so OnCreated must have run before.
RoutineHandle PreStart::GoCoroutine(Routine routine) { return Instance->start(std::move(routine)); }
void PreStart::EndCoroutine(const RoutineHandle& routine) { routine.Stop(); }

int PreStart::ScreenWidth() { return static_cast<int>(std::ceil(Screen::width())); }
int PreStart::ScreenHeight() { return static_cast<int>(std::ceil(Screen::height())); }

}  // namespace game
