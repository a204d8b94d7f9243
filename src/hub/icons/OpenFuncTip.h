// The icon of the feature that opens next, with its level.
#pragma once

#include "hub/icons/IBaseIcon.h"

namespace game {

class OpenFuncTip : public IBaseIcon {
 public:
  void Init(bool isHouse);
};

}  // namespace game
