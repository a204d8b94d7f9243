// The picture goes to black or white and comes back.
#pragma once

#include "core/Callbacks.h"

namespace game {
using namespace engine;

enum class zq_UICamerMaskMode { black, white };

namespace ZqUtil {

// Covers the picture in black or white (`isShow`), or brings it back. A later call ends this one; `act` runs once in
// any case.
void UICamerMask(zq_UICamerMaskMode Mode, float m_time, bool isShow, ActionDefault act = {});

}  // namespace ZqUtil

}  // namespace game
