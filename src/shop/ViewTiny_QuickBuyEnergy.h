// Sells energy without a way to the store.
#pragma once

#include "shop/StoreRecords.h"
#include "ui/window/IView.h"

namespace game {

struct KeyValuesUpdate;

class ViewTiny_QuickBuyEnergy : public IView_Tiny {
 public:
  // The window is open before its packs arrive.
  void Show();
  void Out() override;
  void OnTinyEscape() override { Close(); }

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void Fill(const zq_ShopInfoData& feed);
  // Closes the window when energy has been bought.
  void HandleMessage(KeyValuesUpdate v);

  // Copied for each pack by Fill, which scales and shows the copy.
  Ptr<Template> item_Product;
  Ref<Grid> grid_Items;
  FIELDS(ViewTiny_QuickBuyEnergy, item_Product, grid_Items)
};

}  // namespace game
