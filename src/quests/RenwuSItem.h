// A quest as windows show it: the player's own record, its row, and how it stands.
#pragma once

#include "core/Callbacks.h"
#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct FishQuestParam;
struct zq_DailyQuestData;

ENUM(RenwuType, Main, Daily)

class RenwuSItem {
 public:
  // In place of a progress: the reward waits; it has been taken, and the place waits for its next quest.
  static constexpr float Daily_Complete = -1, Daily_Wait = -2;

  explicit RenwuSItem(Ptr<FishQuestParam> param, ::game::RenwuType type = ::game::RenwuType::Main)
      : m_param(std::move(param)), RenwuType(type) {}

  Ptr<FishQuestParam> m_param;  // what changes here changes for the player
  ::game::RenwuType RenwuType;

  Ptr<zq_DailyQuestData> Data() const;  // none without an id or a row
  // Without a row all three are false.
  bool IsComplete() const { return Is(Daily_Complete); }
  bool IsComplete_AtFlag() const { return Is(Daily_Wait); }
  bool IsGoAhead() const;
  void ParamToWait();  // the reward has been taken

 private:
  bool Is(float state) const;
};

}  // namespace game
