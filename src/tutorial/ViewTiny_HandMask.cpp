#include "tutorial/ViewTiny_HandMask.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_HandMask, IView_Tiny)

void ViewTiny_HandMask::Close(bool) { NOT_BUILT(); }
void ViewTiny_HandMask::Open(const Ref<Sprite>&, const Ref<Node>&, Vec3) { NOT_BUILT(); }
void ViewTiny_HandMask::ThreeSecondHand(const Ref<Sprite>&, const Ref<Node>&, Vec3) { NOT_BUILT(); }

}  // namespace game
