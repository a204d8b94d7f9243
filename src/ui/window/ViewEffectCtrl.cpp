/*
 * Plays the opening and closing of windows. The TinyA functions lock touches, set how the window
 * starts out and run a routine on the shared Instance, which calls the window's In or Out and,
 * where one was given, the caller's act. A window can go while a routine waits, so the routines
 * look at it again afterwards. Show_TinyPause is driven by Tick instead, and Tip floats a text up
 * and then removes itself.
 */
#include "ui/window/ViewEffectCtrl.h"

#include <algorithm>

#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/FitMode.h"

namespace game {

Ref<ViewEffectCtrl> ViewEffectCtrl::Instance;
REGISTER(ViewEffectCtrl, Component)
REGISTER(Tip, Component)

namespace {

// Open, but not seen before what follows has filled it.
constexpr float kUnseen = 0.0005F;
constexpr float kUntilOut = 0.2F;  // of a window that closes, however long it fades

void SetAlpha(const Ref<IView>& view, float alpha) {
  if (view && view->GetPanel()) view->GetPanel()->alpha(alpha);
}

// One that was closed in the meantime fades already, and mustn't come back.
bool IsClosing(const Ref<IView>& view) {
  // A view that is gone, or is no popup, counts as not closing, so Pop asks for the view itself as
  // well.
  const Ref<IView_Tiny> popup = view.As<IView_Tiny>();
  return popup && popup->isClosing();
}

void FadeTo(const Ref<IView>& view, float alpha, float seconds) {
  if (!view || !view->GetPanel()) return;
  Tween::KillAll(view->GetPanel());  // what is closed while it fades in would come back
  Tween::Alpha(view->GetPanel(), alpha, seconds);
}

Vec3 Flat(Vec3 scale, float by) { return {scale.x * by, scale.y * by, scale.z}; }

Routine Grow(Ref<IView> view, ActionDefault act, float duration) {
  const Ref<Node> node = view->node();
  // This scale is where the growth ends, so the caller must have set it before. From 0.9 the
  // window starts at 0.765 and grows back to 0.9.
  const Vec3 scale = node->localScale();
  node->localScale(Flat(scale, 0.85F));
  co_await NextFrame();
  bool fades = false;
  if (view) {
    view->In();
    // Show_TinyA1 has set the alpha to 0, so anything above that comes from In. Such a window is
    // hidden for one more frame and then fades from 0.5 to 1; one still at 0 is left alone.
    fades = view->GetPanel() && view->GetPanel()->alpha() > 0;  // others do so by themselves
    if (fades) SetAlpha(view, kUnseen);
    Tween::Scale(node, scale, duration);
  }
  co_await NextFrame();
  if (fades && !IsClosing(view)) {
    SetAlpha(view, 0.5F);
    FadeTo(view, 1, 0.2F);
  }
  // Runs even if the window is gone, so that whoever waits for it goes on.
  act();
  co_await Seconds(0.2F);
}

// Out of a point: the panel moves in place of the whole window.
Routine Pop(Ref<IView> view, ActionDefault act) {
  const Ref<Node> panel = view->GetPanel()->node();
  const Vec3 scale = panel->localScale();
  panel->localPosition(Vec3(0));
  panel->localScale({0.01F, 0.01F, 1});
  co_await NextFrame();
  // Read before In is called: a popup that was closed during the frame's wait stays at alpha 0.
  const bool fades = view && !IsClosing(view);
  if (view) {
    view->In();
    // It overshoots by 3 percent here and settles at its own scale after act.
    Tween::Scale(panel, Flat(scale, 1.03F), 0.2F);
  }
  if (fades) {
    const Ref<Panel> shown = view->GetPanel();
    Sequence().Append(Tween::Alpha(shown, 0.9F, 0.2F)).Append(Tween::Alpha(shown, 1, 0.1F)).Owner(shown);
  } else {
    SetAlpha(view, 0);
  }
  co_await Seconds(0.2F);
  act();
  if (panel) Tween::Scale(panel, scale, 0.2F);
  co_await Seconds(0.1F);
}

Routine FadeOut(Ref<IView> view, ActionDefault act, float duration) {
  FadeTo(view, 0, duration);
  // A shorter fade still waits the 0.2 seconds, and a longer one is cut off by Out.
  co_await Seconds(kUntilOut);
  if (view) view->Out();
  act.RunLast();  // it may belong to the window, which is on its way out
  co_await NextFrame();
}

Routine FadeIn(Ref<IView> view, ActionDefault act, float duration) {
  view->node()->localScale(1);
  co_await NextFrame();
  if (view) {
    view->In();
    // Set again after In, which may have changed the alpha, so that the fade starts from nothing.
    view->GetPanel()->alpha(0);
    Tween::Alpha(view->GetPanel(), 1, duration).OnEnd(act);
  } else {
    act();
  }
  co_await Seconds(duration);
}

Routine OutAfter(Ref<IView> view, float duration) {
  co_await Seconds(duration);
  if (view) view->Out();
}

}  // namespace

RoutineHandle ViewEffectCtrl::Show_TinyA1(Ref<IView> view, ActionDefault act, float duration) {
  View_Masks::LockSecond(duration);
  // A fade left from the last closing would pull the alpha down again.
  Tween::KillAll(view->GetPanel());
  SetAlpha(view, 0);
  // Windows are reused, and Close_TinyA3 leaves them at scale 0. Grow and Pop read their target
  // after this, so Grow would otherwise end at 0 too.
  view->node()->localScale(view->isFullScreen ? 1 : FitMode::m_fScenePercent);
  // Pop moves the panel itself, so a window without one has to Grow, whatever its Tag.
  const bool pops = view->Tag == "FPG" && view->GetPanel();
  return Instance->start(pops ? Pop(view, std::move(act)) : Grow(view, std::move(act), duration));
}

// Until it is out a finger can't open it again: that one would go with it.
RoutineHandle ViewEffectCtrl::Close_TinyA1(Ref<IView> view, ActionDefault act, float duration) {
  constexpr float hair = 0.001F;
  // The lock outlasts the wait in FadeOut by a hair: a duration of 0.1 locks for 0.201 seconds,
  // one of 0.5 for 0.5.
  View_Masks::LockSecond(std::max(duration, kUntilOut + hair));
  return Instance->start(FadeOut(view, std::move(act), duration));
}

RoutineHandle ViewEffectCtrl::Show_TinyA2(Ref<IView> view, float duration, ActionDefault act) {
  View_Masks::LockSecond(duration);
  SetAlpha(view, 0);
  return Instance->start(FadeIn(view, std::move(act), duration));
}

RoutineHandle ViewEffectCtrl::Close_TinyA2(Ref<IView> view, float duration) {
  View_Masks::LockSecond(duration);
  SetAlpha(view, 1);
  FadeTo(view, 0, duration);
  return Instance->start(OutAfter(view, duration));
}

RoutineHandle ViewEffectCtrl::Close_TinyA3(Ref<IView> view, Vec3 worldPos, float duration) {
  // Of 0.4 seconds the flight takes 0.34, so the window has arrived and shrunk before OutAfter
  // sends it out.
  const float flight = 0.85F * duration;
  Tween::MoveWorld(view->node(), worldPos, flight).Ease(Ease::InCubic);
  Tween::Scale(view->node(), 0, flight).Ease(Ease::InCubic);
  return Close_TinyA2(view, duration);
}

void ViewEffectCtrl::Show_TinyPause(Ref<IView> view, float duration) {
  if (Instance->canS) SetAlpha(Instance->Iview, 1);  // the one before is not left half faded
  Instance->Iview = view;
  Instance->baseTime = Instance->tiemr = duration;
  Instance->canS = true;
  view->In();
}

void ViewEffectCtrl::Close_TinyPause(Ref<IView> view) { view->Out(); }

void ViewEffectCtrl::Tick() {
  if (!canS) return;
  tiemr -= Time::unscaledDelta();
  // With baseTime 0.5 and 0.3 left the alpha is 0.4. The time runs on while the game is paused. A
  // duration of 0 shows the window fully at once instead of dividing by zero, and min holds the
  // last step at 1.
  SetAlpha(Iview, baseTime > 0 ? std::min((baseTime - tiemr) / baseTime, 1.0F) : 1);
  if (tiemr < 0) canS = false;
}

// --- Tip

void Tip::Init(std::string_view text, std::string_view spriteName) {
  _widget->alpha(0);
  lbl_RewardName->text(std::string(text));
  // Without a name the template's own picture stays.
  if (!spriteName.empty()) spr_Bg->sprite = spriteName;
  const Ref<Node> me = node();
  // The first way is added to where the tip stands, the second is a height in itself: from 100
  // with 50 and 300 it goes to 150, then to 300.
  const float rise = static_cast<float>(_FirsrUpDis), end = _SecondUpDis;
  // It rises for 0.5 seconds, stands for 1.5 and is unseen after another 0.5. The node goes 3
  // seconds later, 5.5 after the start.
  Sequence()
      .Append(Tween::MoveY(me, me->localPosition().y + rise, 0.5F))
      .Join(Tween::Alpha(_widget, 1, 0.5F))
      .Wait(1.5F)
      .Append(Tween::MoveY(me, end, 0.5F))
      .Join(Tween::Alpha(_widget, 0, 0.5F))
      .Wait(3)
      .Call([me] { Destroy(me); });
}

}  // namespace game
