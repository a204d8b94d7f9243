// The hub's page for the energy that is given away at noon and in the evening. Its hours are those of the device.
#pragma once

#include <optional>

#include "engine/object.h"
#include "events/calendar/zq_DailyVitReward.h"

namespace game {

class ClickDad;

class EnergyTime : public Component {
 public:
  static int DoHour(int hour);  // the server's, as the device counts it

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  std::optional<zq_DailyVitReward::Look> m_look;
  Ref<Label> m_lblTime, m_lblAlso;  // the next hours, and the other ones of the day
  Ref<ClickDad> m_BtnVitReward;
  Ref<Node> noon, evening;  // how the sky looks then
  FIELDS(EnergyTime, m_lblTime, m_lblAlso, m_BtnVitReward, noon, evening)
};

}  // namespace game
