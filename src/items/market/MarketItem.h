// How the market's windows and rows show an item: its name, and its picture on the colour of its grade.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class IconItem;
struct StoreItem;

class MarketItem : public Component {
 public:
  void Show(const StoreItem& item, bool asPart = false);

 private:
  Ref<Label> lblName;
  Ref<IconItem> m_Icon;
  Ref<Sprite> m_IconBg, m_ItemType;  // the latter marks its water
  FIELDS(MarketItem, lblName, m_Icon, m_IconBg, m_ItemType)
};

}  // namespace game
