// The hub of gifts and sign-ins.
#pragma once

#include "events/framework/EventHub.h"

namespace game {

class ViewTiny_WelfareMainUImanager : public EventHub {
 public:
  ViewTiny_WelfareMainUImanager();

 private:
  Turns Wanted(bool comesByItself) const override;
};

}  // namespace game
