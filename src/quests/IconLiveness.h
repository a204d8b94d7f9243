// The icon of the day's activity on the fishing screen, with the number of its chests that can be opened.
#pragma once

#include "hub/icons/IBaseIcon.h"

namespace game {

class IconLiveness : public IBaseIcon {
 public:
  void SetLiveReward(int count);

 protected:
  void OnStarted() override;
};

}  // namespace game
