// The way to the energy that is given away at certain hours, from an hour before.
#pragma once

#include "hub/icons/HubIcons.h"

namespace game {

class IconDayEnergy : public HubIcon {
  bool HasNews() const override;
  bool IsWanted() const override;
  void Enter() override;
  Ref<Label> m_Time;  // the hours
  FIELDS(IconDayEnergy, m_Time)
};

}  // namespace game
