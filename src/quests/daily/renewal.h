#pragma once

namespace game::ZqUtil {

void RefreshDaily();  // each day has quests of its own

}  // namespace game::ZqUtil
