/*
 * Plays a short banner for a new or a finished quest, then calls the caller's action and removes
 * itself. Go sets the texts and starts Play, which needs about 2.2 seconds from flash to end.
 */
#include "quests/ViewInner_QuestAnim.h"

#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewInner_QuestAnim, IViewInner)

void ViewInner_QuestAnim::Go(bool isComplete, const std::string& QuestTitle, ActionDefault actEnd) {
  In();
  if (isComplete) InGameCoreCtrlV2::QuestTryShow = false;  // other popups wait
  GetOrComplet->text(LocalizationFishS::Get(isComplete ? "_QuestDone" : "_NewQuest"));
  QuestDesc->text(QuestTitle);
  start(Play(std::move(actEnd)));
}

// A flash, out of which the words rise.
Routine ViewInner_QuestAnim::Play(ActionDefault actEnd) {
  Tween::Alpha(MaxLight, 1, 0.1F);
  Tween::Scale(MaxLight->node(), 1.7F, 0.1F);
  // The tweens aren't awaited; these pauses alone set the beat, so a changed duration needs its
  // pause checked too.
  co_await Seconds(0.1F);
  Tween::Alpha(MinLight, 1, 0.1F);
  Tween::Alpha(GetOrComplet, 1, 0.1F);
  co_await Seconds(0.05F);
  Tween::Scale(MaxLight->node(), 0, 0.6F);
  Tween::Alpha(MaxLight, 0, 0.6F);
  co_await Seconds(0.03F);
  Tween::MoveY(GetOrComplet->node(), 30, 0.2F);
  co_await Seconds(0.4F);
  Tween::Alpha(QuestDesc, 1, 0.3F);
  co_await Seconds(0.6F);
  Tween::Alpha(MinLight, 0, 1);
  Tween::Alpha(GetOrComplet, 0, 1);
  Tween::Alpha(QuestDesc, 0, 1);
  // As long as the three fadings above, which run side by side.
  co_await Seconds(1);
  // Runs while the banner still exists, before it is closed and destroyed.
  actEnd();
  Out();
  Suicide();
}

}  // namespace game
