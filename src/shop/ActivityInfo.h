// The shelf of offers for a limited time.
#pragma once

#include <vector>

#include "player/save/records.h"

namespace game {

struct ActivityInfo {
  static inline std::vector<zq_CouponVailed> m_listCouponVailed;
};

}  // namespace game
