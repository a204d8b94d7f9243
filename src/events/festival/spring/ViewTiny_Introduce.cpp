// The spring festival's rules. The window has no more to do than to show them.
#include "ui/window/IView.h"

namespace game {

class ViewTiny_Introduce : public IView_Tiny {};
REGISTER(ViewTiny_Introduce, IView_Tiny)

}  // namespace game
