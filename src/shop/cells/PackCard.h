// What is in a pack of gold, energy or jewels: title, picture, count and what is added. Without its price.
#pragma once

#include "engine/object.h"
#include "shop/zq_Product.h"

namespace game {

class IconItem;

class PackCard : public Component {
 public:
  void Show(const zq_Product& product);
  void ShowJewels(const PayMallItemRes& entry);  // what comes on top, and more of that the first time

 private:
  void ShowExtra(int count);
  Ref<Label> lbl_Name, lbl_Count, lbl_ExtItem_Count;
  Ref<IconItem> spr_icon;
  Ref<Node> go_ExtItem, spr_ExtItem_Double;
  FIELDS(PackCard, lbl_Name, lbl_Count, lbl_ExtItem_Count, spr_icon, go_ExtItem, spr_ExtItem_Double)
};

// For the reports, when jewels run short.
std::string NameOfPurchase(const zq_Product& product);

}  // namespace game
