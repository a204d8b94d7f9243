/*
 * Defines Show and OnViewToSub, which ignore their arguments and call NOT_BUILT.
 */
#include "handbook/ViewTiny_FishBook.h"

#include "engine/log.h"

namespace game {

void ViewTiny_FishBook::Show(bool, ActionDefault) { NOT_BUILT(); }
void ViewTiny_FishBook::OnViewToSub(int, bool, bool, bool) { NOT_BUILT(); }

}  // namespace game
