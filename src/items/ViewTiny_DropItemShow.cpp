#include "items/ViewTiny_DropItemShow.h"

#include "items/cells/ItemPrefab.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_DropItemShow, IView_Tiny)

Ref<ViewTiny_DropItemShow> ViewTiny_DropItemShow::Instance() { return SingleView<ViewTiny_DropItemShow>::Instance(); }

void ViewTiny_DropItemShow::Init(std::string_view strItemID, int iCount1) {
  m_item->Init(strItemID, iCount1, ItemShow::Bag, true, true, 0);
}

}  // namespace game
