// A cell with one reward: its picture, its stars and its count.
#pragma once

#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

class IconItem;
class ItemStar;

class RewardAtRew : public Component {
 public:
  void Reward(std::string_view count, std::string_view strIcon);

 private:
  Ref<ItemStar> m_itemStar;  // optional
  Ref<IconItem> m_icon;
  Ref<Label> m_lblCount;
  FIELDS(RewardAtRew, m_itemStar, m_icon, m_lblCount)
};

}  // namespace game
