// A cell of the worn equipment on the fishing screen.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class ClickDad;
class IconItem;

class EquipSItem : public Component {
 public:
  void SetEquipIt(std::string_view id, const std::string& iconName);
  void SetUpgradeText(const std::string& value);   // the level
  void SetDurationText(const std::string& value);  // how many are left
  void IsEquipForWater();                          // warns when it is made for other water
  ActionDefault m_callBack;

 protected:
  void OnCreated() override;

 private:
  std::string lastEquipUID;
  Ref<ClickDad> m_btn;
  Ref<IconItem> m_icon;
  Ref<Sprite> m_star;  // its grade
  Ref<Label> m_duration, m_upgrade;
  Ref<Node> WarnObj;
  FIELDS(EquipSItem, m_btn, m_icon, m_star, m_duration, m_upgrade, WarnObj)
};

}  // namespace game
