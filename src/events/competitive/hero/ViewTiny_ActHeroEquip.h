// Explains one reward of the hero challenge.
#pragma once

#include <string>

#include "ui/window/IView.h"

namespace game {

class BaseActRewardItem;
class IconItem;

class ViewTiny_ActHeroEquip : public IView_Tiny {
 public:
  void Open(const std::string& name, const Ref<BaseActRewardItem>& item);  // the cell that asks, or none
  void Out() override;

 private:
  void Describe(const std::string& id);

  Ref<BaseActRewardItem> m_item;
  Ref<Label> m_lblDes, lbl_ItemName, lbl_Water;
  Ref<IconItem> icon;
  Ref<Sprite> spr_Water, spr_EquipBg;
  FIELDS(ViewTiny_ActHeroEquip, m_lblDes, lbl_ItemName, lbl_Water, icon, spr_Water, spr_EquipBg)
};

}  // namespace game
