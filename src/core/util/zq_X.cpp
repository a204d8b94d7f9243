/*
 * Takes a message and a color, uses neither and runs NOT_BUILT.
 */
#include "core/util/zq_X.h"

#include "engine/log.h"

namespace game {

void zq_X::Msg(std::string_view, engine::Color) { NOT_BUILT(); }

}  // namespace game
