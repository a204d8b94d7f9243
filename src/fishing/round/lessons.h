// The lesson on answering a fish's jumps: it begins after the eleventh catch, and ends with the round.
#pragma once

namespace game::ZqUtil {

void TutSuccessToCtrl();
void TutScriptCtrl();

}  // namespace game::ZqUtil
