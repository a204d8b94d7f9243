#pragma once

namespace game::ZqUtil {

bool IsSpecialFish(int typeGroup);  // one that only events bring

}  // namespace game::ZqUtil
