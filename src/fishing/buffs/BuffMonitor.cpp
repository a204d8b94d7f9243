#include "fishing/buffs/BuffMonitor.h"

#include "engine/log.h"

namespace game {

REGISTER(BuffMonitor, Component)

void BuffMonitor::Init() { NOT_BUILT(); }
void BuffMonitor::Created() { NOT_BUILT(); }
void BuffMonitor::Tick() { NOT_BUILT(); }

}  // namespace game
