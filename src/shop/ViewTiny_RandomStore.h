// The store: hot products, chests, jewels, month cards, gold and energy in one scrolling popup. Each visit asks the
// server for its products anew, and ends when the hot products change.
#pragma once

#include <optional>
#include <vector>

#include "engine/resources.h"
#include "shop/zq_Product.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

class BoxProduct;
class ClickDad;
class MonthCardUICtr;

ENUM(StoreType, HotStore, BoxStore, GoldStore, JewelStore, EnergyStore)

class ViewTiny_RandomStore : public IView_Tiny {
 public:
  // Makes one; who only changes what is open asks SingleView for the Living one.
  static Ref<ViewTiny_RandomStore> Instance() { return SingleView<ViewTiny_RandomStore>::Instance(); }
  void Open(const ActionDefault& act = {});
  void Close(const ActionDefault& act);
  void In() override;
  void Out() override;
  void LocateStore(StoreType section);

  void RefreshHotProducts();
  void RefreshJewelProducts();
  void InitBox();  // the cells of the chests

  ActionDefault act_Out, act_Out1, act_OutChest;  // run in this order when it closes
  ProductList list_HotProducts;
  Ptr<AdvertInfos> LimitAdvertInfo;  // the cells of the chests share it; none until the server has answered
  std::vector<Ref<BoxProduct>> list_BoxProducts;

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  void Show() { Open(); }  // for those who know only its name
  void Exit(ActionDefault act) { Close(act); }
  void TellHours();
  void GetProducts();
  void Renew();
  void AddProducts(const zq_ShopInfoData& feed);
  void InitProduct();
  void AddPacks(const ProductList& products, const Ref<Grid>& grid);
  void AddEnergyOffers();
  void SortProduct(const Ref<Widget>& first);
  float CalculateBgHeight(const ProductList& products) const;
  void GoOnWithLessons();

  bool m_isAsking = false;                    // until there is an answer
  std::optional<DateTime> _nextFreeTurnTime;  // when the hot products change
  ProductList list_GoldProducts, list_EnergyProducts, list_JewelProducts;
  std::vector<Ptr<PayMallItemRes>> listPay;  // to each of the jewels its entry of the mall
  std::vector<Ref<Widget>> Item_Bgs;         // the sections after the hot products, from above
  float BgIntervel = 110;                    // between them

  Ref<ScrollView> scroll;
  Ref<Grid> grid_HotProduct, grid_JewelProduct, grid_GoldProduct, grid_EnergyProduct;
  Ref<Widget> widget_Store, bg_Box, bg_Jewel, bg_MonthCard, bg_Gold, bg_Energy, scroll_BG;
  Ptr<Template> tpl_HotProduct, tpl_NormalProduct, tpl_EnergyGiftProduct, tpl_AdvertEnergyProduct;
  Ref<MonthCardUICtr> monthCard;
  Ref<ClickDad> btn_Mall;
  Ref<Label> lbl_Time, lbl_LimitDesc;
  Ref<Node> spr_LimitDisCount, go_ScreenApply;
  FIELDS(ViewTiny_RandomStore, BgIntervel, scroll, grid_HotProduct, grid_JewelProduct, grid_GoldProduct,
         grid_EnergyProduct, widget_Store, bg_Box, bg_Jewel, bg_MonthCard, bg_Gold, bg_Energy, scroll_BG,
         tpl_HotProduct, tpl_NormalProduct, tpl_EnergyGiftProduct, tpl_AdvertEnergyProduct, list_BoxProducts, monthCard,
         btn_Mall, lbl_Time, lbl_LimitDesc, spr_LimitDisCount, go_ScreenApply)
  OPERATIONS(ViewTiny_RandomStore, Show, Exit, Renew)
};

}  // namespace game
