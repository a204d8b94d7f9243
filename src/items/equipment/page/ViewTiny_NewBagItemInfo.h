// A rod or reel in detail: the item itself, its looks, its effects.
#pragma once

#include "items/StoreItem.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class EquipLookInfo;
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

 protected:
  void OnCreated() override;

 private:
  void SetBtn();
  void ShowPage(const Ref<ClickDad>& tab);
  Ptr<StoreItem> mainStore;
  Ref<UI_RodReelInfo> m_CurrentEquip;
  Ref<EquipLookInfo> m_looks;  // skins or effects
  Ref<Label> m_title;
  Ref<Node> MTitleObj, MBtnObj;  // the tabs stand in place of the title when there are looks
  Ref<ClickDad> MBtnEquipInfo, MBtnEquipSkin, MBtnEquipEffect, m_openTab;
  FIELDS(ViewTiny_NewBagItemInfo, m_CurrentEquip, m_looks, m_title, MTitleObj, MBtnObj, MBtnEquipInfo, MBtnEquipSkin,
         MBtnEquipEffect)
};

}  // namespace game
