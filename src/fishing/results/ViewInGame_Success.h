// The result of a landed fish in its first form.
#pragma once

#include "fishing/results/IViewInGame_Success.h"

namespace game {

class ViewInGame_Success : public IViewInGame_Success {
 public:
  ViewInGame_Success();
  static Ref<ViewInGame_Success> Instance();
};

}  // namespace game
