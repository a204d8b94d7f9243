// Explains one item: its picture, name and description.
#pragma once

#include <string_view>

#include "engine/values.h"
#include "ui/window/IView.h"

namespace game {

struct Equip;

class ViewTiny_ComEquipDetails : public IView_Tiny {
 public:
  // The item's picture stands in the atlas; `equip` is the player's own one, or none.
  void Open(std::string_view altas, std::string_view name, std::string_view title, const Ptr<Equip>& equip);

 private:
  void ShowCoupon(const Equip& coupon);
  void ShowItem(const std::string& id);

  Ref<Label> lbl_Title, lbl_ItemName, m_lblDes, lbl_Water, m_CouponNum, m_BoxNum;
  Ref<Sprite> icon, spr_EquipBg, spr_Water;
  Ref<Node> m_CouponTip;
  FIELDS(ViewTiny_ComEquipDetails, lbl_Title, lbl_ItemName, m_lblDes, lbl_Water, m_CouponNum, m_BoxNum, icon,
         spr_EquipBg, spr_Water, m_CouponTip)
};

}  // namespace game
