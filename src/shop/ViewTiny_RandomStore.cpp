#include "shop/ViewTiny_RandomStore.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_RandomStore, IView_Tiny)

void ViewTiny_RandomStore::Open(const ActionDefault&) { NOT_BUILT(); }
void ViewTiny_RandomStore::LocateStore(StoreType) { NOT_BUILT(); }

}  // namespace game
