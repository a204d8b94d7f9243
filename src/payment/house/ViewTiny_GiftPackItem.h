// A cell for an item of a gift pack, which tells what the item does as long as it is held.
#pragma once

#include "ui/window/IView.h"

namespace game {

class AttrShow;
class ClickDad;
class IconItem;
struct Equip;
struct StoreItem;

class ViewTiny_GiftPackItem : public IViewItem {
 public:
  void Init(const StoreItem& item, const Equip& equip);

 protected:
  void OnCreated() override;

 private:
  Ref<Label> m_lblCount, m_lblName;
  Ref<IconItem> m_texIcon;
  Ref<ClickDad> m_btnIconBg;
  Ref<AttrShow> m_goAttrInfo;
  Ref<Sprite> m_Debris;
  FIELDS(ViewTiny_GiftPackItem, m_lblCount, m_lblName, m_texIcon, m_btnIconBg, m_goAttrInfo, m_Debris)
};

}  // namespace game
