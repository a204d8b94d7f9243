// A rod or reel that is offered, in a gift for instance, beside the one that the player wears.
#pragma once

#include "ui/window/IView.h"

namespace game {

class UI_EquipSimpleInfo;
struct Equip;

class ViewTiny_IconItemCompare : public IView_Tiny {
 public:
  static Ref<ViewTiny_IconItemCompare> Instance();
  void Open(const Ptr<Equip>& equip, ActionDefault actOut);  // which runs when it closes
  void Out() override;

 private:
  ActionDefault _actOut;
  Ref<UI_EquipSimpleInfo> m_CurrentEquip, m_CompareEquip;
  FIELDS(ViewTiny_IconItemCompare, m_CurrentEquip, m_CompareEquip)
};

}  // namespace game
