// A daily quest as windows show it.
#pragma once

#include "engine/values.h"

namespace game {
using namespace engine;

struct FishQuestParam;

class RenwuSItem {
 public:
  explicit RenwuSItem(Ptr<FishQuestParam> param) : m_param(std::move(param)) {}

  Ptr<FishQuestParam> m_param;  // the player's own record

  bool IsComplete() const;  // the reward waits
};

}  // namespace game
