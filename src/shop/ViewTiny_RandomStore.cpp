#include "shop/ViewTiny_RandomStore.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_RandomStore, IView_Tiny)

void ViewTiny_RandomStore::Open(const ActionDefault&) { NOT_BUILT(); }
void ViewTiny_RandomStore::Close(const ActionDefault&) { NOT_BUILT(); }
void ViewTiny_RandomStore::LocateStore(StoreType) { NOT_BUILT(); }
void ViewTiny_RandomStore::RefreshHotProducts() { NOT_BUILT(); }
void ViewTiny_RandomStore::RefreshJewelProducts() { NOT_BUILT(); }
void ViewTiny_RandomStore::InitBox() { NOT_BUILT(); }

}  // namespace game
