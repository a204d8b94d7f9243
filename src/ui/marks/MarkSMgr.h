// The badges on buttons: how many grown fish, new pages or keys wait behind them.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

ENUM(NumMarkType, Aquarium, Achievement, TreasureChest, Chest_King, Chest_Sliver, Chest_Copper, HandBook, MailBox,
     Challenge, Activity, Sign, List)

class MarkSMgr : public Component {
 public:
  static Ref<MarkSMgr> Instance;

  void ShowMarkNew_Yes(NumMarkType eType);
  void RefreshMarkKeyInner();
  void RefreshMarkChestKey();
};

}  // namespace game
