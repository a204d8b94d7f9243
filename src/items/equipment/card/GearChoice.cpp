/*
 * Shows how long a card's item still lasts and passes on when the card is in the middle.
 * SkinScaleCtr calls InTheMiddle, which runs the two callbacks, so their owner has to set them
 * before that; LateTick rewrites the time left from the end that Show stored.
 */
#include "items/equipment/card/GearChoice.h"

#include <utility>

#include "core/ToolTime.h"
#include "core/util/dates.h"
#include "engine/widgets.h"
#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/ItemHead.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/widgets/SkinScaleCtr.h"

namespace game {

REGISTER(GearChoice, Component)

void GearChoice::OnCreated() { Get<SkinScaleCtr>()->m_Act = {this, &GearChoice::InTheMiddle}; }

void GearChoice::Show(const std::string& end, bool isNew) {
  m_end = end;
  m_isNew = isNew;
  m_time->active(end != "0");
  m_TrialNewTip->active(isNew);
}

void GearChoice::InTheMiddle() {
  // The flag is cleared as it is read, so `noticed` runs once for each Show, while `chosen` runs
  // at every call.
  if (std::exchange(m_isNew, false)) {
    noticed();
    After(1, {this, [this] { m_TrialNewTip->active(false); }});
  }
  chosen();
}

void GearChoice::LateTick() {
  // An end of "0" has hidden this node in Show, so it isn't read as a date here.
  if (!m_time->active()) return;
  constexpr double kInDays = 100;  // hours
  const DateTime end = ToolTime::StringToDate(m_end);
  const TimeSpan left = end - ToolTime::SerTimeNewest;
  // From 100 hours on, the days are split off: with 5 days and 3 hours left it writes the 5 days,
  // then the difference to an end moved 5 days back, which is 3 hours.
  m_TrialTime->text(left.totalSeconds() <= 0               ? LocalizationFishS::Get("Mail_Expired")
                    : left.totalSeconds() < kInDays * 3600 ? ZqUtil::TimeDifference(end)
                                                           : LocalizationFishS::Get("Mail_Day", {left.days()}) +
                                                                 ZqUtil::TimeDifference(end.AddDays(-left.days())));
}

}  // namespace game
