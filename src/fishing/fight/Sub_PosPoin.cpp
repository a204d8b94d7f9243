/*
 * Tilts the arm in proportion to its sideways position and, while teaching, shifts the lesson's
 * bubble back onto the screen.
 */
#include "fishing/fight/Sub_PosPoin.h"

#include <algorithm>

#include "engine/camera.h"
#include "engine/widgets.h"
#include "player/zq_UserInfo.h"

namespace game {

REGISTER(Sub_PosPoin, Component)

void Sub_PosPoin::PointerUpdate() {
  // With the defaults, x = 160 gives 15 degrees, and the inner content is turned by -30.
  const float angle = AngleMax * tmThis->localPosition().x / xMax;
  tmAngleParent->localEuler({0, 0, angle});
  tmInnerContent->localEuler({0, 0, -2 * angle});
  tmPointer->localEuler({0, 0, angle});
  if (zq_UserInfo::BoolAOrBTeach()) CheckPos();
}

void Sub_PosPoin::CheckPos() {
  if (!tran_TipContent) return;
  constexpr float edge = 8;
  const Ref<Node> around = tran_TipContent->parent();
  const float half = tran_TipContent->Get<Widget>()->width() * around->worldScale().x / 2;
  // A bubble too wide for the screen gets no room and is centred.
  const float room = std::max(Screen::width() / 2 - half - edge, 0.0F);
  Vec3 middle = around->position();
  middle.x = std::clamp(middle.x, -room, room);
  Vec3 place = tran_TipContent->localPosition();
  place.x = around->ToLocal(middle).x;
  tran_TipContent->localPosition(place);
}

}  // namespace game
