/*
 * Shows one item on up to three tabs that share two pages, one for the gear and one for skins or
 * effects. Open stores the item and SetBtn decides which tabs it has, then ShowPage fills the page
 * of the chosen tab from the player's current data. In and Out borrow the top bar's way back and
 * return it.
 */
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"

#include "boot/PreStart.h"
#include "data/Equip.h"
#include "engine/widgets.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/looks.h"
#include "items/equipment/page/EquipLookInfo.h"
#include "items/equipment/page/UI_RodReelInfo.h"
#include "items/equipment/page/lookKinds.h"
#include "items/equipment/upgrades.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_NewBagItemInfo, IView_Tiny)

Ref<ViewTiny_NewBagItemInfo> ViewTiny_NewBagItemInfo::Instance() {
  return SingleView<ViewTiny_NewBagItemInfo>::Instance();
}

void ViewTiny_NewBagItemInfo::OnCreated() {
  IView_Tiny::OnCreated();
  for (const Ref<ClickDad>& tab : {MBtnEquipInfo, MBtnEquipSkin, MBtnEquipEffect}) {
    // A tap on the tab that is already open does nothing, so its page is not filled again.
    tab->onClick = {this, [this, tab] {
                      if (tab != m_openTab) ShowPage(tab);
                    }};
  }
}

void ViewTiny_NewBagItemInfo::In() {
  IView_Tiny::In();
  IsTutEquipUpGrade();
  if (!Tut_Switch::IsTutMode()) PreStart::Instance->CommonMarkDestroy(false);
  ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquip);
}

void ViewTiny_NewBagItemInfo::IsTutEquipUpGrade() {
  // The top bar is shared with other windows, so Out clears this action again.
  ViewInner_CommTops::Instance()->actOut = {this, [this] { Close(); }};
}

void ViewTiny_NewBagItemInfo::Open(const Ptr<StoreItem>& data, bool refresh, bool isUpgrade) {
  m_title->text(LocalizationFishS::Get(isUpgrade ? "_EquipUpgrade" : "_EquipInfo"));
  mainStore = data;
  // Even a refresh leads back to the gear tab, since SetBtn ends by showing it.
  SetBtn();
  if (!refresh) IView_Tiny::Open();
}

void ViewTiny_NewBagItemInfo::SetBtn() {
  const bool hasEffects = !ZqUtil::GetEquipEffectData(mainStore->m_strPropID).empty();
  // Skins or effects, either is enough to bring the tabs in place of the title. The effects tab
  // also needs effects of its own.
  const bool hasLooks = hasEffects || !ZqUtil::GetEquipSkinData(mainStore->m_strPropID).empty();
  MTitleObj->active(!hasLooks);
  MBtnObj->active(hasLooks);
  MBtnEquipEffect->node()->active(hasEffects);
  ShowPage(MBtnEquipInfo);
}

void ViewTiny_NewBagItemInfo::ShowPage(const Ref<ClickDad>& tab) {
  m_openTab = tab;
  for (const Ref<ClickDad>& one : {MBtnEquipInfo, MBtnEquipSkin, MBtnEquipEffect}) {
    one->GetSprite()->sprite = one == tab ? "tab_on" : "tab";
  }
  const bool isGear = tab == MBtnEquipInfo;
  const std::string& id = mainStore->m_strPropID;
  zq_UserInfo& player = zq_UserInfo::Instance();
  m_CurrentEquip->node()->active(isGear);
  m_looks->node()->active(!isGear);
  if (isGear) return m_CurrentEquip->OpenItemInfo(mainStore, player.GetProp(id), true);
  m_looks->Init(tab == MBtnEquipSkin ? LookKind::Skins : LookKind::Effects, mainStore, player.GetProp(id, true));
  // The looks have a panel of their own, which must lie one above the window's: at depth 10 it
  // gets 11.
  m_looks->node()->Below<Panel>()->depth(mPanel->depth() + 1);
}

void ViewTiny_NewBagItemInfo::Out() {
  const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living();
  // The bag may be gone by now; if it still lives, it marks anew what is worn.
  if (bag) bag->RefreshEquipOn();
  ActOut();
  ViewInner_CommTops::Instance()->actOut = {};
  Tut_Switch::GoOn(Tut_Switch::sm_bTutUpgrade, &Tut_Switch::TutUpgrade);
  Tut_Switch::GoOn(Tut_Switch::sm_bTutEquipTrial, &Tut_Switch::TutEquipTrial);
  IView_Tiny::Out();
}

}  // namespace game
