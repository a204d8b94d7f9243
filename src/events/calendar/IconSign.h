// The way to the calendar of a player's first thirty days.
#pragma once

#include "hub/icons/HubIcons.h"

namespace game {

class IconSign : public HubIcon {
  bool HasNews() const override;
  bool IsWanted() const override;
  void Enter() override;
};

}  // namespace game
