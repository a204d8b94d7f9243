// How an item looks at the head of its page: picture, name, grade and level, and for a rod or reel its water and speed.
// From View/Collaborative/ItemHead.
//
//   head->Show(*row, skin ? skin->m_strIcon : "");
//   head->Held(owned && owned->UpgLv > 0);
#pragma once

#include <string>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class IconItem;
struct zq_PropData;

class ItemHead : public Component {
 public:
  // The row of its level. Without a picture of its look it shows the row's own.
  void Show(const zq_PropData& row, const std::string& picture = "");
  // A lock in place of the level.
  void Held(bool isHeld);
  void Level(int level);  // with a little jump
  void Name(const std::string& text);

  Ref<IconItem> m_EquipIcon;
  Ref<Sprite> m_EquipLvBg;  // the grade behind the level

 private:
  Ref<Sprite> m_EquipBg, m_WaterBg, m_lock;
  Ref<Label> m_EquipName, m_UpgradeLv, m_TipWater;
  Ref<TweenScale> integerTween;  // of the level
  Ref<Node> m_gear;              // what only rods and reels have
  std::vector<Ref<Sprite>> m_sprSpeed;
  FIELDS(ItemHead, m_EquipIcon, m_EquipLvBg, m_EquipBg, m_WaterBg, m_lock, m_EquipName, m_UpgradeLv, m_TipWater,
         integerTween, m_gear, m_sprSpeed)
};

}  // namespace game
