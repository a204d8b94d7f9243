#include "items/ViewTiny_NewBag.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_NewBag, IView_Tiny)

void ViewTiny_NewBag::RefreshEquipOn() { NOT_BUILT(); }
Ref<Node> ViewTiny_NewBag::CellOf(std::string_view itemId) const { return node()->FindDeep(itemId); }

}  // namespace game
