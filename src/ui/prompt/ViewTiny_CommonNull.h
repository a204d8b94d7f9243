// "There is nothing to sell". A tap anywhere closes it.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_CommonNull : public IView_Tiny {};

}  // namespace game
