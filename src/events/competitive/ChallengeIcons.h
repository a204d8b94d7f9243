// The ways from the harbour to the challenges, while there is something to do.
#pragma once

#include "hub/icons/HubIcons.h"

namespace game {

// Gear: nothing has been won there today.
class IconFishAct : public HubIcon {
  bool HasNews() const override { return false; }
  bool IsWanted() const override;
  void Enter() override;
};

// The hero: he has been beaten today.
class IconActHero : public HubIcon {
  bool HasNews() const override { return false; }
  bool IsWanted() const override;
  void Enter() override;
};

}  // namespace game
