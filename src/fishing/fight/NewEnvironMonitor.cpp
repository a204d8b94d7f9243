/*
 * Registers the surroundings component with the engine, which does the rest.
 */
#include "fishing/fight/NewEnvironMonitor.h"

namespace game {

REGISTER(NewEnvironMonitor, Component)

}  // namespace game
