// The progress of one daily quest.
#pragma once

#include <optional>
#include <string>

#include "engine/values.h"

namespace game {
using namespace engine;

struct FishQuestParam {
  std::string m_strQuestID;
  float m_iParam = 0;  // -1: done, the reward waits; -2: rewarded, the place is free
  std::string m_strDate;
  int m_iMap = 0;
  float m_fSec = 0;
  bool m_bIsComplete = false;
  std::optional<DateTime> m_end{};  // of the wait, by the server's clock; known once it is counted down
};

}  // namespace game
