/*
 * Gives PreStart its bodies for the frame, pause and focus hooks and some further entry points;
 * Tick has no work to do.
 */
#include "boot/PreStart.h"
#include "engine/log.h"

namespace game {

void PreStart::Tick() {}
void PreStart::OnPaused(bool) { NOT_BUILT(); }
void PreStart::OnFocusChanged(bool) { NOT_BUILT(); }
void PreStart::_timerEnergy() { NOT_BUILT(); }
void PreStart::doRestart(int) { NOT_BUILT(); }
void PreStart::GiveUUID(std::string) { NOT_BUILT(); }
void PreStart::DebugConsole(std::string) { NOT_BUILT(); }

}  // namespace game
