/*
 * Shows two leaf nodes for a while, hides them and waits before the next time. First ends by
 * raising isPlayLf1, which Tick turns into a PlayLeaf with a random wait, and that runs First
 * again. Two flags in SceneAni break into this loop: isPlayAni restarts it, isPlayAni2 plays once
 * and ends it.
 */
#include "scene/decor/SceneLeafCtr02.h"

#include "fishing/round/main/GameMainCtrl.h"
#include "scene/SceneAni.h"

namespace game {

REGISTER(SceneLeafCtr02, Component)

void SceneLeafCtr02::OnStarted() { start(First()); }

void SceneLeafCtr02::Tick() {
  if (isPlayLf1) {
    start(PlayLeaf(Random::Range(10, 40)));
    isPlayLf1 = false;
  }
  if (GameMainCtrl::Instance && GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GameHook_R) {
    StopAll();
    isPlayLf1 = false;
    Show(false);
  }
  if (SceneAni::isPlayAni2) {
    // An older routine left running would hide the leaves too early.
    StopAll();
    start(Second());
    SceneAni::isPlayAni2 = false;
  }
  if (SceneAni::isPlayAni) {
    StopAll();
    start(First());
    SceneAni::isPlayAni = false;
  }
}

void SceneLeafCtr02::Show(bool isShown) {
  leaf1->active(isShown);
  leaf2->active(isShown);
}

Routine SceneLeafCtr02::First() {
  Show(true);
  co_await Seconds(time);
  isPlayLf1 = true;
  Show(false);
}

Routine SceneLeafCtr02::PlayLeaf(int wait) {
  co_await Seconds(static_cast<float>(wait));
  co_await First();
}

Routine SceneLeafCtr02::Second() {
  Show(true);
  co_await Seconds(time);
  isPlayLf1 = false;
  Show(false);
}

}  // namespace game
