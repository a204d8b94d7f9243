// An activity that raises the jewels of one product for a time.
#pragma once

#include <string>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct zq_ListPayActive {
  int version = 0;
  std::string icon;
  int addCount = 0;  // what the product gives meanwhile
  float price = 0;
  int baseCount = 0;
  std::string name;  // the product
  int ActivityType = 0;
  std::string start_time, end_time, payCode, productDescription;
  FIELDS(zq_ListPayActive, version, icon, addCount, price, baseCount, name, ActivityType, start_time, end_time, payCode,
         productDescription)
};

}  // namespace game
