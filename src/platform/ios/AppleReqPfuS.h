// Three features of the IOS package are switched by a service of their own. Without its address they stay off.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/fields.h"
#include "engine/object.h"

namespace game {

// The gift code of the settings; the store's question for a rating; adverts for energy.
ENUM(ReqPfuType, CDK, Evaluate, EnergyAd)

class AppleReqPfuS : public Component {
 public:
  static Ref<AppleReqPfuS> Instance();
  // Asks, and does what is allowed; for adverts that is the action.
  void ReqShow(ReqPfuType type, const ActionDefault& act = {});
  static inline std::string _strURL;

 private:
  Routine _ReqServer(ReqPfuType type, ActionDefault act);
};

}  // namespace game
