/*
 * Shows on the page which gift of energy is next and whether it can be taken. Tick asks
 * zq_DailyVitReward for the present look and rewrites the page only when that differs from the
 * last one; a tap on the button hands over to GiveVitToPlayer.
 */
#include "events/calendar/EnergyTime.h"

#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(EnergyTime, Component)

void EnergyTime::OnCreated() {
  m_BtnVitReward->onClick = {this, [this] { zq_DailyVitReward::GiveVitToPlayer(m_BtnVitReward->node()); }};
}

int EnergyTime::DoHour(int hour) {
  constexpr int day = 24;
  // The second day keeps the result in 0 to 23 when the offset leads below midnight: hour 2 with
  // offset -5 gives -3, then 21.
  return ((hour + ToolTime::GetHoursZoneOffset()) % day + day) % day;
}

void EnergyTime::Tick() {
  using Gifts = zq_DailyVitReward;
  const auto look = Gifts::LookNow();
  Get<Widget>()->alpha(look ? 1 : 0);  // nothing is left of it once the event is over
  // This runs each tick, so an unchanged look ends it before texts are built again.
  if (!look || look == m_look) return;
  m_look = look;
  const auto hours = [](bool isEvening) {
    const int from = isEvening ? Gifts::_EveReStartTime : Gifts::_MorReStartTime;
    const int until = isEvening ? Gifts::_EveReEndtTime : Gifts::_MorReEndtTime;
    return std::to_string(DoHour(from)) + ":00-" + std::to_string(DoHour(until)) + ":00";
  };
  m_lblTime->text(hours(look->isEvening));
  // The other slot of the day, hence the reversed flag.
  m_lblAlso->text(LocalizationFishS::Get("_DailyVit_Also", {hours(!look->isEvening)}));
  noon->active(!look->isEvening);
  evening->active(look->isEvening);
  m_BtnVitReward->isEnabled(look->canTake);
}

}  // namespace game
