/*
 * Shows a line of text in a bubble at a place the caller picks, and hands taps to the caller's
 * action. ChatShow has In reset the bubble and then fills it through the small setters; a locked
 * bubble gets its tap area and hint back from Unlock. The tap itself closes nothing, so the action
 * or somebody else has to call ChatClose.
 */
#include "tutorial/hints/ViewTiny_ChatMode.h"

#include "engine/tween.h"
#include "engine/widgets.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_ChatMode, IView_Tiny)

namespace {

constexpr float kDriftStart = 120;

}  // namespace

void ViewTiny_ChatMode::In() {
  IView_Tiny::In();
  // The bubble can be shown again, so the last caller's action goes first; otherwise a new line
  // without an action would still run the old one.
  anyPlace->onClick = nullptr;
  ChatDescCtrl("");
  AnyPlaceColliderCtrl(true);
  // A fade that still runs would work on the same alpha as the one started below.
  Tween::KillAll(mPanel);
  mPanel->alpha(0);
  Tween::Alpha(mPanel, 1, 0.5F).OnEnd([] { VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn, 0.3F); });
}

void ViewTiny_ChatMode::ChatShow(Vec3 position, std::string_view text, ActionDefault action, int npcType,
                                 bool isLockCollider) {
  SetParent();
  // In clears the text and the action and turns the tap area on, so the setters have to follow it.
  In();
  PositionCtrl(position);
  NPCModeCtrl(npcType);
  ChatDescCtrl(text);
  if (action) AnyPlaceOnClick(std::move(action));
  AnyPlaceColliderCtrl(!isLockCollider);
  HintCtrl(!isLockCollider);
  if (isLockCollider) start(Unlock());
}

Routine ViewTiny_ChatMode::Unlock() {
  co_await Seconds(timer);
  AnyPlaceColliderCtrl(true);
  HintCtrl(true);
}

void ViewTiny_ChatMode::ChatClose(bool destroyOnClose) {
  bDestroyOnClose = destroyOnClose;
  Out();
}

void ViewTiny_ChatMode::NPCModeCtrl(int type) {
  constexpr Vec3 places[] = {{123, 56, 0}, {-58, 56, 0}, {3, 56, 0}};
  // Any other type leaves the speaker and the marks as they were. Type 1 reads places[0] and shows
  // Mark_2; 2 and 3 show Mark_1.
  if (type < 1 || type > 3) return;
  NPC_F->node()->localPosition(places[type - 1]);
  Mark_1->active(type != 1);
  Mark_2->active(type == 1);
}

void ViewTiny_ChatMode::ChatDescCtrl(std::string_view text) { desc->text(std::string(text)); }

void ViewTiny_ChatMode::AnyPlaceOnClick(ActionDefault action) {
  anyPlace->onClick = [action = std::move(action)] { action(); };
}

void ViewTiny_ChatMode::AnyPlaceColliderCtrl(bool isEnable) { anyPlaceCollider->enabled(isEnable); }

void ViewTiny_ChatMode::HintCtrl(bool isActive) {
  Hint->active(isActive);
  desc->node()->localPosition({0, isActive ? 11 : 0, 0});
}

void ViewTiny_ChatMode::PositionCtrl(Vec3 position) { mGo->localPosition(position); }

void ViewTiny_ChatMode::TensionMaxAnimCtrl(bool on) {
  PositionCtrl({0, kDriftStart, 0});
  // Stopped before each start, or a second call would leave two routines moving the same bubble.
  Stop("drift");
  if (on) start(Drift(), "drift");
}

Routine ViewTiny_ChatMode::Drift() {
  constexpr float perFrame = 0.2F;
  // Has no end of its own and counts frames, not time: 120, 120.2, 120.4, which makes 12 units a
  // second at 60 frames.
  for (float height = kDriftStart;; height += perFrame) {
    PositionCtrl({0, height, 0});
    co_await NextFrame();
  }
}

}  // namespace game
