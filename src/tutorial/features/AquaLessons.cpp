/*
 * Runs three lessons around the aquarium, one step per call: tutIndex selects the step, and a
 * lesson whose own flag is off returns at once. Pointing steps move tutIndex on through
 * Lesson::PointAt, the other steps set it themselves or leave it. The last steps do not clear the
 * flag, so EndVisit and EndExpansion can still tell that their lesson was running and close it.
 */
#include "tutorial/features/AquaLessons.h"

#include "boot/PreStart.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "tutorial/features/Lesson.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/FitMode.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

constexpr const char* kTank = "ViewInner_AquaMain";

// Tells whether the lesson was running. The flag is cleared here, so a second call reports nothing
// and returns false.
bool End(bool& flag) {
  if (!flag) return false;
  PreStart::Instance->CommonMarkDestroy(false);
  flag = false;
  Lesson::Report(70);
  Tut_Switch::tutIndex = 0;
  return true;
}

// Where the aquarium's sign for turning it stands.
Vec3 PlaceOfTurnSign() {
  switch (FitMode::eFitOption) {
    case zq_FitOption::Aspect_Higher:
      return {385, 500, 0};
    case zq_FitOption::Aspect_HighX:
      return {291, 650, 0};
    default:
      return {280, 500, 0};
  }
}

}  // namespace

void AquaLessons::EndVisit() {
  // Only a lesson that was running moves the popups' queue on; otherwise the entry on show could
  // belong to something else.
  if (End(Tut_Switch::sm_bTutOpenAqua)) ViewQueue::End_ChangeExecute();
}

// The result is not needed: the last step of TutAquaExtend has already moved the popups' queue on.
void AquaLessons::EndExpansion() { End(Tut_Switch::sm_bTutAquaExtend); }

void Tut_Switch::TutOpenAqua() {
  if (!sm_bTutOpenAqua) return;
  const Lesson lesson{sm_bTutOpenAqua};
  Lesson::Report(Tut_Switch::tutIndex + 61);
  switch (tutIndex) {
    case 0:
      return lesson.PointAt(Lesson::AtWater("m_btnShowFunctionList"));
    case 1:
      return lesson.PointAt(Lesson::AtWater("m_btnAqua"));
    case 2: {
      constexpr int opensAt = 4;
      // At a level other than 4 nothing happens and tutIndex stays 2.
      if (!Lesson::IsHandFree() || zq_UserInfo::UserData()->m_nLevel() != opensAt) return;
      const Ref<Node> turning = Lesson::In(kTank, "hitRotatiaon");
      // Hidden only while the talk is up; the tap shows it again before step 3 can run.
      if (turning) turning->active(false);
      Lesson::Say(LocalizationFishS::Get("guide_talk_aqua_02"), [turning] {
        if (turning) turning->active(true);
        tutIndex = 3;
      });
      return;
    }
    case 3: {
      if (!Lesson::IsHandFree()) return;
      const Ref<ViewTiny_HandMask> hand = SingleView<ViewTiny_HandMask>::Instance();
      // Claims the shared hand without PointAt, since there is a place to show but no widget to
      // follow. tutIndex stays 3 until EndVisit.
      PreStart::Instance->commonMask = hand;
      return hand->ThreeSecondHandAnimOpen(PlaceOfTurnSign(), {0, 0, -123.35F});
    }
    default:
      return;
  }
}

void Tut_Switch::TutAquaExtend(const Ref<ViewTiny_CommonPrompt>& common) {
  if (!sm_bTutAquaExtend || !Lesson::IsHandFree()) return;
  const Lesson lesson{sm_bTutAquaExtend};
  Lesson::Report(Tut_Switch::tutIndex + 61);
  switch (tutIndex) {
    case 0:
      common->m_btnAquaA->node()->active(false);
      return lesson.PointAt(common->m_btnAquaB->node());
    case 1:
    case 2:
      // Two calls pass here, 1 to 2 and 2 to 3, before the purchase is pointed at.
      ++tutIndex;  // the player finds the way in the aquarium
      return;
    case 3:
      lesson.PointAt(Lesson::In("ViewTiny_BuyofAqua", "btnYes"), 0);
      ViewQueue::End_ChangeExecute();
      tutIndex = 0;
      return;
    default:
      return;
  }
}

void Tut_Switch::TutOpenPsFish() {
  if (!sm_bTutOpenPsFish) return;
  const Lesson lesson{sm_bTutOpenPsFish};
  switch (tutIndex) {
    case 0:
      return lesson.PointAt(Lesson::In("UI_House", "m_btnAqua"));
    case 1:
      return lesson.PointAt(Lesson::In(kTank, "GoSylphlikeFish"));
    case 2: {
      const Ref<Node> fish = Lesson::In("ViewInner_PsFishMainUI", "Ie_Mermaid");
      // A missing window or fish gives a null target, on which PointAt ends the lesson.
      lesson.PointAt(fish ? fish->FindDeep("m_BtnReceive") : nullptr, 0);
      tutIndex = 0;
      return;
    }
    default:
      return;
  }
}

}  // namespace game
