// A cell for one item of a present, with what it is good for. It can fade away.
#pragma once

#include "ui/window/IView.h"

namespace game {

class IconItem;
struct StoreItem;

class ViewItem_FreeGiftItem : public IViewItem {
 public:
  void Show(const Ptr<StoreItem>& item, bool isShowInfo);
  void xiaoshi();

 private:
  Ref<Label> m_lblName, m_lblDamage, m_lblDamageCount, m_lblDesc, m_lblItemNum;
  Ref<Sprite> m_sprIconBg, bg;
  Ref<IconItem> m_texIcon;
  FIELDS(ViewItem_FreeGiftItem, m_lblName, m_lblDamage, m_lblDamageCount, m_lblDesc, m_lblItemNum, m_sprIconBg, bg,
         m_texIcon)
};

}  // namespace game
