/*
 * Defines ArrangeBoxes, whose whole body is the NOT_BUILT macro.
 */
#include "engine/layout_place.h"

#include "engine/log.h"

namespace engine {

void ArrangeBoxes(LayoutBox&) { NOT_BUILT(); }

}  // namespace engine
