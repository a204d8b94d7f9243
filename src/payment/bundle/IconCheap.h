// The bundle that can be had once, beside the sea.
#pragma once

#include "hub/icons/IBaseIcon.h"

namespace game {

class IconCheap : public IBaseIcon {
 protected:
  void OnCreated() override;
  void OnShown() override;
  void LateTick() override;
};

}  // namespace game
