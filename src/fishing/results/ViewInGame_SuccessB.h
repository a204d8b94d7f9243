// The result of a landed fish in its second form.
#pragma once

#include "fishing/results/IViewInGame_Success.h"

namespace game {

class ViewInGame_SuccessB : public IViewInGame_Success {
 public:
  ViewInGame_SuccessB();
  static Ref<ViewInGame_SuccessB> Instance();
};

}  // namespace game
