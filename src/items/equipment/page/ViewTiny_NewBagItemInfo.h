// A rod or reel in detail: the item itself, its looks, its effects.
#pragma once

#include "items/StoreItem.h"
#include "ui/window/IView.h"

namespace game {

class UI_RodReelInfo;
struct Equip;

class ViewTiny_NewBagItemInfo : public IView_Tiny {
 public:
  static Ref<ViewTiny_NewBagItemInfo> Instance();
  ActionDefault ActOut;  // once it has closed

  // `refresh`: filled anew, without opening; `isUpgrade`: its next step can be taken.
  void Open(const Ptr<StoreItem>& data, bool refresh, bool isUpgrade);
  void IsTutEquipUpGrade();  // the top bar's way back closes it
  void In() override;
  void Out() override;

 private:
  Ptr<StoreItem> mainStore;
  Ref<UI_RodReelInfo> m_CurrentEquip;
  Ref<Label> m_title, lbl_Battle1;
  FIELDS(ViewTiny_NewBagItemInfo, m_CurrentEquip, m_title, lbl_Battle1)
};

}  // namespace game
