/*
 * Tests a group number against 10, 150 and 131 to 137, ends included.
 */
#include "events/festival/specialFish.h"

namespace game {

bool ZqUtil::IsSpecialFish(int typeGroup) {
  return (typeGroup >= 131 && typeGroup <= 137) || typeGroup == 10 || typeGroup == 150;
}

}  // namespace game
