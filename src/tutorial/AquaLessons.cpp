/*
 * Ends the aquarium's lessons and reports it, provided that the lesson's flag is set.
 */
#include "tutorial/AquaLessons.h"

#include "boot/PreStart.h"
#include "engine/log.h"
#include "tutorial/Tut_Switch.h"
#include "ui/popup/ViewQueue.h"
#include "web/EVT.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// Clears the caller's flag, so a second call returns false and reports nothing.
bool End(bool& flag) {
  if (!flag) return false;
  PreStart::Instance->CommonMarkDestroy(false);
  flag = false;
  EVT::TutEvent_Operate("fish", 70, true);
  GoUtilS::TutEvent_Operate("fish", 70, true);
  return true;
}

}  // namespace

void AquaLessons::TutOpenAqua() {
  if (Tut_Switch::sm_bTutOpenAqua) NOT_BUILT();
}
void AquaLessons::TutOpenPsFish() {
  if (Tut_Switch::sm_bTutOpenPsFish) NOT_BUILT();
}

void AquaLessons::EndVisit() {
  if (!End(Tut_Switch::sm_bTutOpenAqua)) return;
  // Reached only if the lesson was running; an ordinary visit leaves the queue and the index
  // alone.
  ViewQueue::End_ChangeExecute();
  Tut_Switch::tutIndex = 0;
}

void AquaLessons::EndExpansion() { End(Tut_Switch::sm_bTutAquaExtend); }

}  // namespace game
