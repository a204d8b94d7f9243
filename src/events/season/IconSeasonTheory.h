// The way to the season pass, from the harbour and the water.
#pragma once

#include "hub/icons/HubIcons.h"

namespace game {

class IconSeasonTheory : public HubIcon {
 protected:
  void OnCreated() override;
  bool HasNews() const override;
  bool IsWanted() const override;
  void Enter() override;
};

}  // namespace game
