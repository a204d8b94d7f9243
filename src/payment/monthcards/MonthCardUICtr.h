// The cards that pay something every day, below one another: in the store, and on their page in the hubs.
#pragma once

#include "engine/resources.h"

namespace game {
using namespace engine;

class MonthCardUICtr : public Component {
 public:
  float Show();  // lays them out and gives the height that they need

 private:
  bool isShop = true;
  Ref<Grid> m_grid;
  Ptr<Template> MonthCardObj;
  FIELDS(MonthCardUICtr, isShop, m_grid, MonthCardObj)
};

}  // namespace game
