// Items as an icon with a count.
#pragma once

#include <string_view>

#include "engine/fwd.h"

namespace game {
using namespace engine;

class IconItem;

namespace ZqUtil {

// An item with its count and the frame of its grade.
void SetIcomItem(std::string_view Id, int num, const Ref<IconItem>& icon, const Ref<Label>& lblNum,
                 const Ref<Sprite>& iconBg);

}  // namespace ZqUtil

}  // namespace game
