// The place of a drink: its picture, grade and how long it lasts, or that there is none.
#pragma once

#include <cstdint>
#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class ClickDad;
class IconItem;

class DrugSItem : public Component {
 public:
  ActionDefault m_callBack;  // a tap
  float m_iconNormalAlpha = 1;
  std::int64_t lastEquipUID = 0;  // the drink put in last

  void Init(std::int64_t UID);  // empty
  void SetLastUID(std::int64_t UID) { lastEquipUID = UID; }
  // "Drink_0000_01" is none; `hide` then hides its shadow too.
  void SetEquipIt(std::string iconName, int star, bool hide, bool isBagScene);
  void SetDuration(const std::string& text);
  void EquipAnim();

 private:
  Routine Flash();
  Ref<IconItem> m_icon;
  Ref<Sprite> m_equipStar;
  Ref<Label> m_duration;
  Ref<Node> m_iconShadow, m_goEffectStar, m_goEffectTanChu;
  Ref<Widget> m_sprLight;
  Ref<ClickDad> m_btn;
  FIELDS(DrugSItem, m_icon, m_equipStar, m_duration, m_iconShadow, m_goEffectStar, m_goEffectTanChu, m_sprLight, m_btn)
};

}  // namespace game
