// The badge of daily quests on the fishing screen.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ViewX_QQQuest : public Component {
 public:
  static inline Ref<ViewX_QQQuest> Instance;
  // After a change of ZqUtil::inotGetRewardNum.
  void RedWarnCtrl();
};

}  // namespace game
