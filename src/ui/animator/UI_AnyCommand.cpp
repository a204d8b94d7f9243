/*
 * Starts a clip on a node, shows the node and hides it again once the clip is over. Play checks
 * and starts; a routine on the shared instance then waits for the end, so StopAll on that instance
 * ends the waiting.
 */
#include "ui/animator/UI_AnyCommand.h"

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "engine/animator.h"
#include "engine/log.h"

namespace game {

REGISTER(UI_AnyCommand, Component)

namespace {

Ref<ClipPlayer> Play(const Ref<Node>& node, const std::string& name) {
  const Ref<ClipPlayer> player = node->Get<ClipPlayer>();
  const std::string clip = name == "Nil" ? "" : name;
  if (!player || (!clip.empty() && !player->Has(clip))) {
    Debugger::LogError(player ? "not found Anim.Clip!!!" : "not found Anim");
    return nullptr;
  }
  node->active(true);
  player->Start(clip);
  return player;
}

// Both are held by value because the routine outlives its caller, and both are tested after the
// waiting because the object may be destroyed meanwhile.
Routine HideAtEnd(Ref<Node> node, Ref<ClipPlayer> player) {
  while (player && player->isPlaying()) co_await NextFrame();
  if (node) node->active(false);
}

Routine ReportEnd(Ref<Node> node, Ref<ClipPlayer> player, ActionDefault ended) {
  co_await HideAtEnd(node, player);
  ended();
}

Routine ReportAfter(Ref<Node> node, Ref<ClipPlayer> player, float seconds, ActionDefault ended) {
  co_await Seconds(seconds);
  // The node is still hidden by the clip's end, not by these seconds.
  Log::Guard("UI_AnyCommand", ended);
  co_await HideAtEnd(node, player);
}

}  // namespace

Ref<UI_AnyCommand> UI_AnyCommand::Instance() {
  static Ref<UI_AnyCommand> instance;
  // Made on first use, and again when the old one was destroyed.
  if (!instance) {
    instance =
        Node::New("UI_AnyCommand", PreStart::Instance ? PreStart::Instance->node() : nullptr)->Add<UI_AnyCommand>();
  }
  return instance;
}

void UI_AnyCommand::PlayAnimation(Ref<Node> trans, const std::string& animName, ActionDefault onPlayEnd) {
  if (const Ref<ClipPlayer> player = Play(trans, animName)) start(ReportEnd(trans, player, std::move(onPlayEnd)));
}

void UI_AnyCommand::PlayAnimation(Ref<Node> trans, const std::string& animName, float waitTime,
                                  ActionDefault onPlayEnd) {
  if (const Ref<ClipPlayer> player = Play(trans, animName)) {
    start(ReportAfter(trans, player, waitTime, std::move(onPlayEnd)));
  }
}

void UI_AnyCommand::StopAnimation(Ref<Node> trans) {
  const Ref<ClipPlayer> player = trans->Get<ClipPlayer>();
  if (!player || !player->isPlaying()) return;
  // A routine that still waits for this clip sees it stopped and makes its call back.
  player->Stop();
  trans->active(false);
}

}  // namespace game
