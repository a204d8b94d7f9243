#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"

#include "boot/PreStart.h"
#include "engine/widgets.h"
#include "hub/ViewInner_CommTops.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/page/UI_RodReelInfo.h"
#include "items/equipment/upgrades.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_NewBagItemInfo, IView_Tiny)

Ref<ViewTiny_NewBagItemInfo> ViewTiny_NewBagItemInfo::Instance() {
  return SingleView<ViewTiny_NewBagItemInfo>::Instance();
}

void ViewTiny_NewBagItemInfo::In() {
  IView_Tiny::In();
  ViewInner_CommTops::Instance()->SetPanelDepth(false, mPanel->depth());
  IsTutEquipUpGrade();
  if (!Tut_Switch::IsTutMode()) PreStart::Instance->CommonMarkDestroy(false);
  ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquip);
}

void ViewTiny_NewBagItemInfo::IsTutEquipUpGrade() {
  ViewInner_CommTops::Instance()->actOut = {this, [this] { Close(); }};
}

void ViewTiny_NewBagItemInfo::Open(const Ptr<StoreItem>& data, bool refresh, bool isUpgrade) {
  m_title->text(LocalizationFishS::Get(isUpgrade ? "_EquipUpgrade" : "_EquipInfo"));
  mainStore = data;
  m_CurrentEquip->lbl_Battle1 = lbl_Battle1;
  m_CurrentEquip->OpenItemInfo(data, zq_UserInfo::Instance().GetProp(data->m_strPropID), true);
  if (!refresh) IView_Tiny::Open();
}

void ViewTiny_NewBagItemInfo::Out() {
  const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living();
  if (bag) bag->RefreshEquipOn();
  ActOut();
  const Ref<ViewInner_CommTops> top = ViewInner_CommTops::Instance();
  top->actOut = {};
  if (bag) top->SetPanelDepth(false, bag->GetPanel()->depth());
  Tut_Switch::GoOn(Tut_Switch::sm_bTutUpgrade, &Tut_Switch::TutUpgrade);
  Tut_Switch::GoOn(Tut_Switch::sm_bTutEquipTrial, &Tut_Switch::TutEquipTrial);
  IView_Tiny::Out();
}

}  // namespace game
