// Plays a clip of any object, which shows only meanwhile, and tells its end.
//
//   UI_AnyCommand::Instance()->PlayAnimation(flash, "WhiteFlash", {this, &EffectCtrl::Flashed});
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class UI_AnyCommand : public Component {
 public:
  static Ref<UI_AnyCommand> Instance();

  // "Nil" plays the object's default clip. A clip that is not there is logged, and nothing calls back.
  void PlayAnimation(Ref<Node> trans, const std::string& animName, ActionDefault onPlayEnd = {});
  // Calls back after this many seconds, whether the clip has ended or not.
  void PlayAnimation(Ref<Node> trans, const std::string& animName, float waitTime, ActionDefault onPlayEnd = {});
  void StopAnimation(Ref<Node> trans);
  // Nothing more is hidden or called back.
  void Stop() { StopAll(); }
};

}  // namespace game
