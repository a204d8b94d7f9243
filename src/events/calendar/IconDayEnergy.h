// The way to the energy that is given away at certain hours, from an hour before.
#pragma once

#include "hub/icons/HubIcons.h"

namespace game {

class IconDayEnergy : public HubIcon {
  void OnCreated() override;
  bool HasNews() const override;
  bool IsWanted() const override;
  void Enter() override;
  void ShowHours();
  Ref<Label> m_Time;
  FIELDS(IconDayEnergy, m_Time)
};

}  // namespace game
