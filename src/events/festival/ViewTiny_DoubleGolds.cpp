#include "events/festival/ViewTiny_DoubleGolds.h"

#include <algorithm>

#include "engine/widgets.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_DoubleGolds, IView_Tiny)

void ViewTiny_DoubleGolds::OnCreated() {
  IView_Tiny::OnCreated();
  _GoldDoubleTime->text(LocalizationFishS::Get("_EnergyTimeText", {startTime.year(), startTime.month(), startTime.day(),
                                                                   endTime.year(), endTime.month(), endTime.day()}));
}

void ViewTiny_DoubleGolds::Tick() {
  const TimeSpan left = std::max(endTime - ToolTime::SerTimeNewest, TimeSpan());
  _TextTime->text(
      LocalizationFishS::Get("_EnergyTimeRemainText", {left.days(), left.hours(), left.minutes(), left.seconds()}));
}

}  // namespace game
