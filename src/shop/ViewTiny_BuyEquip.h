// Asks before a pack of lures or lines is bought.
#pragma once

#include "items/StoreItem.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class IconItem;

class ViewTiny_BuyEquip : public IView_Tiny {
 public:
  static Ref<ViewTiny_BuyEquip> Instance();
  ActionDefault actOut;  // buys it
  void Init(const Ptr<StoreItem>& m_Item);

 protected:
  void OnCreated() override;

 private:
  void SetPrice(const StoreItem& item);
  Ref<Label> m_lblName, m_lblNum, m_lblTip, m_lblMoney;
  Ref<Sprite> m_sprIconBg, m_sprMoneyIcon;
  Ref<IconItem> m_Icon;
  Ref<ClickDad> m_btnBuy;
  FIELDS(ViewTiny_BuyEquip, m_lblName, m_lblNum, m_lblTip, m_lblMoney, m_sprIconBg, m_sprMoneyIcon, m_Icon, m_btnBuy)
};

}  // namespace game
