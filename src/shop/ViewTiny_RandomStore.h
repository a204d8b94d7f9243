// The store: hot products, chests, jewels, month cards, gold and energy in one scrolling popup. Each visit asks the
// server for its products anew.
#pragma once

#include <vector>

#include "engine/resources.h"
#include "shop/zq_Product.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

class BoxProduct;

ENUM(StoreType, HotStore, BoxStore, GoldStore, JewelStore, EnergyStore)

class ViewTiny_RandomStore : public IView_Tiny {
 public:
  // Makes one; who only changes what is open asks SingleView for the Living one.
  static Ref<ViewTiny_RandomStore> Instance() { return SingleView<ViewTiny_RandomStore>::Instance(); }
  void Open(const ActionDefault& act = {});
  void Close(const ActionDefault& act);
  void LocateStore(StoreType section);

  void RefreshHotProducts();
  void RefreshJewelProducts();
  void InitBox();  // the cells of the chests

  ActionDefault act_Out, act_Out1, act_OutChest;  // run in this order when it closes
  ProductList list_HotProducts;
  Ptr<AdvertInfos> LimitAdvertInfo;  // the cells of the chests share it; none until the server has answered
  std::vector<Ref<BoxProduct>> list_BoxProducts;
};

}  // namespace game
