// Lists how the player's values have changed, and closes by itself.
#pragma once

#include "items/equipment/ChangeEquipAttribute.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

class ViewTiny_ChangeEquipAttribute : public IView_Tiny {
 public:
  static Ref<ViewTiny_ChangeEquipAttribute> Instance() { return SingleView<ViewTiny_ChangeEquipAttribute>::Instance(); }
  void Show(const Map<std::string, float>& Attribute, ChangeEquipType type);
  void Out() override;

 private:
  void PlayAnim();  // called by the clip
  Routine PlayRows();

  ActionDefault act;  // every line's jump
  Ref<Grid> m_AttributePa;
  Ref<Node> AttributeObj;  // a template: one line
  Ref<Label> m_Title;
  Ref<Label> m_water;  // why worse values can be better
  Ref<Sprite> m_plate;
  Ref<ClipPlayer> AttriAnim;
  FIELDS(ViewTiny_ChangeEquipAttribute, m_AttributePa, AttributeObj, m_Title, m_water, m_plate, AttriAnim)
  OPERATIONS(ViewTiny_ChangeEquipAttribute, PlayAnim)
};

}  // namespace game
