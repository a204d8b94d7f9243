/*
 * Both calls hold just the NOT_BUILT marker; ShowUI leaves its list unread.
 */
#include "hub/ViewTiny_OpenFunction.h"

#include "engine/log.h"

namespace game {

Ref<ViewTiny_OpenFunction> ViewTiny_OpenFunction::Instance() { return NOT_BUILT(); }
void ViewTiny_OpenFunction::ShowUI(const std::vector<LevelUpClass>&) { NOT_BUILT(); }

}  // namespace game
