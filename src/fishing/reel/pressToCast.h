#pragma once

namespace game::ZqUtil {

void PressToCastCtrl(bool b);  // the hint to cast by pressing, in the fishing scene

}  // namespace game::ZqUtil
