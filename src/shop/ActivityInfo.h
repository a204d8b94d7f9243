// The shelf of offers for a limited time.
#pragma once

#include "engine/object.h"
#include "player/save/records.h"

namespace game {
using namespace engine;

class ActivityInfo : public Component {
 public:
  static inline std::vector<zq_CouponVailed> m_listCouponVailed;
};

}  // namespace game
