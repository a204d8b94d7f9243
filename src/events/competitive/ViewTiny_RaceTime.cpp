/*
 * Fills the window that tells of a race or a player's time being over. Show decides which of the
 * two it is and keeps the answer; Leave reads it, so that the end of the race also leaves the
 * game.
 */
#include "events/competitive/ViewTiny_RaceTime.h"

#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_RaceTime, IView_Tiny)

void ViewTiny_RaceTime::Say(const char* title, const char* detail) {
  m_lblTitle->key(title);
  m_lblDetail->key(detail);
}

void ViewTiny_RaceTime::Leave() {
  if (m_isRaceOver) ViewInner_CommTops::ExitGame();
  Close();
}

void ViewTiny_RaceTime::OnTinyEscape() {
  if (!Tut_Switch::IsTutMode()) Leave();
}

void ViewTiny_RaceTime::Show(bool bCast) {
  Open();
  // A player whose own time lasts to the race's end, or beyond, has no race to go back to; equal
  // times count as over.
  m_isRaceOver =
      Race::DateTimeMyEnd >= Race::DateTimeRaceEnd || (bCast && ToolTime::SerTimeNewest >= Race::DateTimeRaceEnd);
  m_btnOK->onClick = {this, &ViewTiny_RaceTime::Leave};
  if (m_isRaceOver) return Say("_RaceOver", "_RaceOverDetail");
  const char* const afterCast = Race::ResRaceRank ? "_MyRaceTimeOverDetail2" : "_MyRaceTimeOverDetail3";
  Say("_MyRaceTimeOver", bCast ? afterCast : "_MyRaceTimeOverDetail");
}

}  // namespace game
