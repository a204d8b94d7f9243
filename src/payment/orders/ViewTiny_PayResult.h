// Says that a payment has arrived, for stores that tell it nowhere else.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_PayResult : public IView_Tiny {};

}  // namespace game
