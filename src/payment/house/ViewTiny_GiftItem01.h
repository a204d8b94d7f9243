// A cell for an item of a gift pack. A rod or reel can be compared with the one that the player wears.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class IconItem;

class ViewTiny_GiftItem01 : public IViewItem {
 public:
  // With `ShowUpg` the number is the level of one item. `model` hides while the player compares.
  void Init(const std::string& name, int count, bool ShowUpg, const Ref<Node>& model);

 private:
  void ShowWater(const std::string& water);
  void Compare(const std::string& name, int level, const Ref<Node>& model);

  Ref<Label> m_lblName, m_LblCorner, m_lblUpgrade, m_LblCount;
  Ref<Sprite> m_sprIconBg, m_sprCorner, m_upgradeBg;
  Ref<IconItem> m_texIcon;
  Ref<ClickDad> btn_EquipDetail;
  FIELDS(ViewTiny_GiftItem01, m_lblName, m_LblCorner, m_lblUpgrade, m_LblCount, m_sprIconBg, m_sprCorner, m_upgradeBg,
         m_texIcon, btn_EquipDetail)
};

}  // namespace game
