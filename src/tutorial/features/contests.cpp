// Lessons on races and on the challenges of equipment.
#include "boot/PreStart.h"
#include "engine/time.h"
#include "events/competitive/Race.h"
#include "events/competitive/RaceIConCtr.h"
#include "events/competitive/challenge/ViewTiny_EquipChallenge.h"
#include "events/framework/invitations.h"
#include "hub/house/UI_HouseMenu.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/Lesson.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

constexpr const char* kRaces = "ViewTiny_RaceInfos";
constexpr int kRacing = 4;  // the step that waits for the race's end

Ref<Node> RaceIcon() {
  constexpr const char* icon = "m_RaceTime";
  return UISceneManager::IsInGame() ? Lesson::AtWater(icon) : Lesson::In("UI_House", icon);
}

void Click(const Ref<Node>& button) {
  if (button) button->Get<ClickDad>()->CallClick();
}

// As a step of the popups' queue, so that nothing else opens meanwhile.
void InTurn(void (*step)()) { ViewQueue::Begin_Add(QueueType::TutRace, step); }

void Start() {
  Lesson::Say(LocalizationFishS::Get("TutRaceNpcTalk01"), [] {
    Race::TutRace();
    ViewQueue::End_ChangeExecute();
  });
}

// From here to the result, in the house, nothing else opens: the list of races ends this step when it closes.
void GoHome() {
  Lesson::Say(LocalizationFishS::Get("TutRaceNpcTalk02"), [] {
    Race::IsShowResult = true;
    Tut_Switch::TutOpenRace();
  });
}

void ShowResult() {
  const Ref<Node> icon = RaceIcon();
  if (!icon) return ViewQueue::End_ChangeExecute();
  Click(icon);
  Click(Lesson::In(kRaces, "m_btnResultOff"));
  Click(Lesson::Inside(Lesson::FirstOf(kRaces, "m_gridResult"), "m_btnResult"));
}

constexpr const char* kGear = "ViewTiny_EquipChallenge";

// On a new day the rows come with the server's answer.
Routine PointAtFirstChallenge(Lesson lesson) {
  const auto row = [] { return Lesson::FirstOf(kGear, "m_TypeGrid"); };
  constexpr float patience = 8;
  for (float waited = 0; waited < patience && !row(); waited += Time::unscaledDelta()) co_await NextFrame();
  if (lesson.flag) lesson.PointAt(Lesson::Inside(row(), "m_BtnGoChallenge"), 0);
}

}  // namespace

// Into a race against robots; once that is over, to its result.
void Tut_Switch::TutOpenRace() {
  if (!sm_bTutRaceOpen) return;
  const Lesson lesson{sm_bTutRaceOpen};
  switch (tutIndex) {
    case 0: {
      if (UI_HouseMenu::Instance) UI_HouseMenu::Instance->BCanClick(true);
      const Ref<Node> icon = RaceIcon();
      if (icon) icon->Get<RaceIConCtr>()->TutShow();
      return lesson.PointAt(icon);
    }
    case 1:
      return lesson.PointAt(Lesson::Inside(Lesson::FirstOf(kRaces, "m_grid"), "m_btnGo"));
    case 2:
      return lesson.PointAt(Lesson::In("ViewTiny_RaceDetail", "m_btnGo"));
    case 3:
      tutIndex = kRacing;
      if (zq_UserInfo::UserData()->m_nTutRace.empty()) InTurn(&Start);
      return;
    case kRacing:
      if (!ZqUtil::isShowTutRace) return;  // the race goes on, and the player has only looked at its windows
      tutIndex = 5;
      Race::ResultGuideRace();
      return InTurn(&GoHome);
    case 5:
      return lesson.PointBack();
    case 6:
      sm_bTutRaceOpen = false;
      tutIndex = 0;
      if (UI_HouseMenu::Instance) UI_HouseMenu::Instance->BCanClick(true);
      return ViewQueue::IsHaveQueue(QueueType::TutRace) ? ShowResult() : InTurn(&ShowResult);
    default:
      return;
  }
}

void Tut_Switch::LeaveRace() {
  if (sm_bTutRaceOpen && tutIndex == kRacing && !ZqUtil::isShowTutRace) Lesson{sm_bTutRaceOpen}.End();
}

void Tut_Switch::TutEquipChanllenge() {
  if (!sm_bTutEquipChanllenge || tutIndex != 0 || !Lesson::IsHandFree()) return;
  const Lesson lesson{sm_bTutEquipChanllenge};
  SingleView<ViewTiny_EquipChallenge>::Instance()->Show(0);
  PreStart::GoCoroutine(PointAtFirstChallenge(lesson));
}

}  // namespace game
