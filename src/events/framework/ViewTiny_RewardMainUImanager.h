// The hub of events: what rewards purchases, spending and luck, and what costs less.
#pragma once

#include "events/framework/EventHub.h"

namespace game {

class ViewTiny_RewardMainUImanager : public EventHub {
 public:
  ViewTiny_RewardMainUImanager();

 private:
  Turns Wanted(bool comesByItself) const override;
  void Prepare(ActionDefault ready) override;
};

}  // namespace game
