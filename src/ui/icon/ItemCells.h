// Small cells that show one item.
#pragma once

#include <string_view>
#include <vector>

#include "ui/window/IView.h"

namespace game {

class IconItem;

// With its count.
class ViewTiny_BaseItem : public IViewItem {
 public:
  void Init(std::string_view itemId, int itemCount);

 private:
  Ref<IconItem> m_texIcon;
  Ref<Label> m_lblCount;
  FIELDS(ViewTiny_BaseItem, m_texIcon, m_lblCount)
};

// With its grade, from 1 to 5, as stars and as a frame.
class ViewItem_CommonItem : public IViewItem {
 public:
  void Init(std::string_view icon, int grade);

 private:
  Ref<IconItem> m_icon;
  std::vector<Ref<Sprite>> m_stars, m_quality;
  FIELDS(ViewItem_CommonItem, m_icon, m_stars, m_quality)
};

}  // namespace game
