// The gift pack that is offered on the first visit to a place.
#pragma once

#include "ui/window/IView.h"

namespace game {

struct zq_RewardsData;

class ViewTiny_MapGift : public IView_Tiny {
 public:
  void Show(const Ptr<zq_RewardsData>& gift);
};

}  // namespace game
