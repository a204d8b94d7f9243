/*
 * Opens the activity window on a tap, and shows a glow and a number while there are rewards to
 * collect.
 */
#include "quests/IconLiveness.h"

#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "quests/liveness.h"
#include "ui/button/ClickDad.h"
#include "ui/window/OpenWindows.h"

namespace game {

REGISTER(IconLiveness, IBaseIcon)

void IconLiveness::OnStarted() {
  Get<ClickDad>()->onClick = [] { OpenWindows::Visit("ViewTiny_Liveness"); };
  SetLiveReward(ZqUtil::ReceiveLiveReward());
}

void IconLiveness::SetLiveReward(int count) {
  // While the function is locked the icon hides and its badge is left as it was.
  if (!zq_GameData::CanOpenFun("liveness")) return Hide();
  const Ref<Node> badge = node()->Find("badge");
  node()->Find("glow")->active(count > 0);
  badge->active(count > 0);
  // At a count of 0 the badge has just been switched off, so the label is looked for among
  // inactive nodes.
  badge->Below<Label>(Node::Inactive)->text(std::to_string(count));
}

}  // namespace game
