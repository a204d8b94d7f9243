// Steps the skills of player and fish while they fight.
#pragma once

#include "core/Singletons.h"

namespace game {

class BuffMonitor : public Only<BuffMonitor> {
 public:
  void Init();  // before each fight

 protected:
  void Created() override;
  void Tick() override;
};

}  // namespace game
