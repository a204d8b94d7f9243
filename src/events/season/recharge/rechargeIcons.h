// The harbour's own ways to two of the events for purchases, while these run.
#pragma once

#include "hub/icons/HubIcons.h"

namespace game {

// To that for all purchases together.
class IconCumRecharge : public HubIcon {
  bool HasNews() const override;
  bool IsWanted() const override;
  void Enter() override;
};

// To that for single ones.
class IconSigRecharge : public HubIcon {
  bool HasNews() const override;
  bool IsWanted() const override;
  void Enter() override;
};

}  // namespace game
