#include "events/competitive/ViewTiny_RaceTime.h"

#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_RaceTime, IView_Tiny)

void ViewTiny_RaceTime::Say(const char* title, const char* detail) {
  m_lblTitle->key(title);
  m_lblDetail->key(detail);
}

void ViewTiny_RaceTime::Show(bool bCast) {
  Open();
  const bool isOver =
      Race::DateTimeMyEnd >= Race::DateTimeRaceEnd || (bCast && ToolTime::SerTimeNewest >= Race::DateTimeRaceEnd);
  m_btnOK->onClick = {this, [this, isOver] {
                        if (isOver) ViewInner_CommTops::ExitGame();
                        Close();
                      }};
  if (isOver) return Say("_RaceOver", "_RaceOverDetail");
  const char* const afterCast = Race::ResRaceRank ? "_MyRaceTimeOverDetail2" : "_MyRaceTimeOverDetail3";
  Say("_MyRaceTimeOver", bCast ? afterCast : "_MyRaceTimeOverDetail");
}

}  // namespace game
