// The result of a landed fish, in its first form: what it is, what it brings, and whether it is sold or kept.
#pragma once

#include "fishing/results/IViewInGame_Success.h"

namespace game {

class ViewInGame_Success : public IViewInGame_Success {
 public:
  static Ref<ViewInGame_Success> Instance();
};

}  // namespace game
