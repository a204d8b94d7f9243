// The store: hot products, chests, jewels, month cards, gold and energy in one scrolling popup.
#pragma once

#include "ui/window/UI_ViewPool.h"

namespace game {

ENUM(StoreType, HotStore, BoxStore, GoldStore, JewelStore, EnergyStore)

class ViewTiny_RandomStore : public IView_Tiny {
 public:
  static Ref<ViewTiny_RandomStore> Instance() { return SingleView<ViewTiny_RandomStore>::Instance(); }
  void Open(const ActionDefault& act = {});
  void LocateStore(StoreType section);

  ActionDefault act_Out, act_Out1;  // run in this order when it closes
};

}  // namespace game
