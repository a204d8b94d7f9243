/*
 * Gives the lessons their common tools: finding widgets, pointing the hand at them, letting
 * somebody talk, and ending. PointAt claims the hand through PreStart's commonMask, moves the
 * shared tutIndex on and starts Lead, which opens the hand once the target has settled. A lookup
 * that finds nothing returns null, and PointAt turns that into the end of the lesson. So callers
 * can chain lookups without checking them.
 */
#include "tutorial/features/Lesson.h"

#include <cmath>

#include "boot/PreStart.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/house/UI_HouseMenu.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"
#include "web/EVT.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

bool IsSeen(const Node& target) {
  const Ref<Widget> widget = target.Get<Widget>();
  const Vec3 place = target.position();
  // Places are measured from the middle of the screen: at a width of 1920, x has to lie between
  // -960 and 960. A target without a widget is judged by its activity and place alone.
  return target.active() && (!widget || widget->visibleAlpha() > 0.5F) && std::abs(place.x) < Screen::width() / 2 &&
         std::abs(place.y) < Screen::height() / 2;
}

// A window that the player has opened in the meantime.
bool IsCovered(const Node& target) {
  const Ref<IView_Tiny> top = UIManager::GetTopViewTiny();
  return top && target.Above<IView_Tiny>() != top;
}

Routine Lead(Ref<ViewTiny_HandMask> hand, Ref<Node> target, Ref<Node> lifted, bool isFromRight) {
  constexpr float patience = 5;
  const bool isFree = !UIManager::GetTopViewTiny();
  // Far off the screen, so the first frame never counts as standing still; the target needs two
  // frames less than 0.5 apart.
  Vec3 before(-10000);
  for (float waited = 0; waited < patience && target && lifted; waited += Time::unscaledDelta()) {
    const Vec3 now = target->position();
    if (isFree && IsCovered(*target)) {
      // The patience starts afresh while another window covers the target, so the five seconds
      // count only uncovered time. This holds only if no window was open at the start.
      waited = 0;
    } else if (IsSeen(*target) && Math::Length(now - before) < 0.5F) {
      const Ref<Widget> widget = target->Below<Widget>();
      isFromRight ? hand->Open(Vec3(165, -20, 0), widget, lifted) : hand->Open(widget, lifted, Vec3(0));
      co_return;
    }
    before = now;
    co_await NextFrame();
    // The hand can be gone after the wait, and nothing may be called on it then.
    if (!hand) co_return;
  }
  // Reached when the target vanished or the patience ran out; the hand was never opened.
  hand->LetGo();
}

}  // namespace

Ref<Node> Lesson::In(std::string_view window, std::string_view widget) {
  const Ref<Component> living = UI_ViewPool::Living(window);
  return living ? living->node()->FindDeep(widget) : nullptr;
}

Ref<Node> Lesson::FirstOf(std::string_view window, std::string_view grid) {
  const Ref<Node> found = In(window, grid);
  return found ? found->Child(0) : nullptr;
}

Ref<Node> Lesson::AtWater(std::string_view widget) {
  const Ref<ViewInner_InGame>& bars = ViewInner_InGame::Instance;
  return bars ? bars->node()->FindDeep(widget) : nullptr;
}

void Lesson::Report(int step) {
  EVT::TutEvent_Operate("fish", step, true);
  GoUtilS::TutEvent_Operate("fish", step, true);
}

bool Lesson::IsHandFree() { return !PreStart::Instance->commonMask; }

void Lesson::PointAt(const Ref<Node>& target, int steps, const Ref<Node>& lifted, bool isFromRight) const {
  // Checked before the target: while the hand is up, a missing target does not end the lesson and
  // tutIndex does not move.
  if (!IsHandFree()) return;
  if (!target) return End();
  const Ref<ViewTiny_HandMask> hand = SingleView<ViewTiny_HandMask>::Instance();
  PreStart::Instance->commonMask = hand;
  // The copy still refers to the same flag, so ending it later clears the real one.
  hand->m_lost = [lesson = *this] { lesson.End(); };
  // Counted at once, not when the player taps: the next call already finds the following step.
  Tut_Switch::tutIndex += steps;
  PreStart::GoCoroutine(Lead(hand, target, lifted ? lifted : target, isFromRight));
}

void Lesson::PointBack(int steps) const { PointAt(In("ViewInner_CommTops", "m_btnBack"), steps); }

void Lesson::ShowStroke() {
  const Ref<ViewTiny_HandMask> hand = SingleView<ViewTiny_HandMask>::Instance();
  PreStart::Instance->commonMask = hand;
  hand->HandAnimOpen({-169, -352, 0});
}

Ref<ViewTiny_StoryMode> Lesson::Say(const std::string& text, const ActionDefault& next, std::string_view who) {
  const Ref<ViewTiny_StoryMode> talk = SingleView<ViewTiny_StoryMode>::Instance();
  constexpr int withoutDim = 2;
  talk->mainBg->localPosition({0, -363, 0});
  if (!who.empty()) talk->NPCCtrl(who);
  talk->StoryShow(
      text,
      [talk, next] {
        // Copied first, because closing with destruction may take this closure, and `next` with
        // it.
        const ActionDefault then = next;
        talk->StoryClose(true);
        then();
      },
      withoutDim, true);
  return talk;
}

void Lesson::End() const {
  flag = false;
  Tut_Switch::tutIndex = 0;
  if (UI_HouseMenu::Instance) UI_HouseMenu::Instance->BCanClick(true);
  const QueueType shown = ViewQueue::CurrentQueueType();
  // Only an entry that belongs to a lesson is ended; a popup of another kind stays in its turn.
  const bool isOurs =
      shown == QueueType::Tutorial || shown == QueueType::TutRace || shown == QueueType::OpenEquipChallenge;
  if (isOurs) ViewQueue::End_ChangeExecute();
}

void Lesson::EndAtWater() {
  using T = Tut_Switch;
  for (bool* flag : {&T::sm_bTutToName, &T::sm_bTutDaily, &T::sm_bTutUpgrade, &T::sm_bTutEquipLure,
                     &T::sm_bTutGetAllBook, &T::sm_bTutBook}) {
    if (*flag) Lesson{*flag}.End();
  }
}

}  // namespace game
