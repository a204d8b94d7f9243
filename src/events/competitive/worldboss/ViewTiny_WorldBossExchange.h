// Asks before the player pays with the coins of the world boss.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class WorldBossStoreItem;

class ViewTiny_WorldBossExchange : public IView_Tiny {
 public:
  void Ask(const Ref<WorldBossStoreItem>& storeItem);
  void Out() override;

 private:
  Ref<ClickDad> BtnBuy;
  Ref<Node> ItemTF;  // where the copy of the cell stands
  Ref<Node> mItem;
  FIELDS(ViewTiny_WorldBossExchange, BtnBuy, ItemTF)
};

}  // namespace game
