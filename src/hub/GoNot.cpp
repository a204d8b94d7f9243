/*
 * The bulletin call holds just the NOT_BUILT marker; its arguments stay unread.
 */
#include "hub/GoNot.h"

#include "engine/log.h"

namespace game {

void GoNot::SendAllEvent(std::string_view, std::string_view, int, int, int, int) { NOT_BUILT(); }

}  // namespace game
