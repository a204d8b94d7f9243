// The lesson on chests goes from one window to the next.
#pragma once

namespace game::ZqUtil {

bool IsChestLesson();
// Its next step, a moment later; nothing while it does not run.
void GoOnWithChestLesson();

}  // namespace game::ZqUtil
