// The place's gift pack on the fishing screen, with the time that is left.
#pragma once

#include "hub/icons/IBaseIcon.h"

namespace game {

class IconMapGift : public IBaseIcon {
 public:
  void RefreshICON();
};

}  // namespace game
