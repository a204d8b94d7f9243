// The result of a landed fish, in its second form: what it is, what it brings, and whether it is sold or kept.
#pragma once

#include "fishing/results/IViewInGame_Success.h"

namespace game {

class ViewInGame_SuccessB : public IViewInGame_Success {
 public:
  static Ref<ViewInGame_SuccessB> Instance();
};

}  // namespace game
