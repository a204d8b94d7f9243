// A rod or reel beside the one that the player wears.
#pragma once

#include "items/StoreItem.h"
#include "ui/window/IView.h"

namespace game {

class UI_EquipInfo;
struct Trial;

class ViewTiny_NewCompareItem : public IView_Tiny {
 public:
  static Ref<ViewTiny_NewCompareItem> Instance();
  ActionDefault ActOut;  // when it closes
  void Open(const Ptr<StoreItem>& storeItem, bool refresh, const Ptr<Trial>& lentAs = nullptr);
  void In() override;
  void Out() override;

 private:
  Ptr<StoreItem> mainStore;
  Ref<UI_EquipInfo> m_CurrentEquip, m_CompareEquip;  // the chosen one and the worn one
  FIELDS(ViewTiny_NewCompareItem, m_CurrentEquip, m_CompareEquip)
};

}  // namespace game
