// The pack that a round has won the right to buy, on the fishing screen.
#pragma once

#include "hub/icons/IBaseIcon.h"

namespace game {

class IconSurpriseGift : public IBaseIcon {
 public:
  void RefreshICON();
};

}  // namespace game
