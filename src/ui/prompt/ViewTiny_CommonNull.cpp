/*
 * Registers the window, which takes its behaviour from IView_Tiny as it is.
 */
#include "ui/prompt/ViewTiny_CommonNull.h"

namespace game {

REGISTER(ViewTiny_CommonNull, IView_Tiny)

}  // namespace game
