/*
 * Shows what an upgrade to the highest level now within reach costs and brings, and carries it
 * out. Plan fills the window; Upgrade asks for the upgrade, and on success the card plays first
 * and the bars after it. The price button doubles as the state: once it is hidden the upgrade is
 * done and Plan changes nothing more.
 */
#include "items/equipment/page/ViewTiny_UpgToMax.h"

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "engine/widgets.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/StoreItem.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/BaseItemInfo.h"
#include "items/equipment/card/DebrisBar.h"
#include "items/equipment/card/ItemHead.h"
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"
#include "items/equipment/page/upgrading.h"
#include "items/equipment/upgrades.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_UpgToMax, IView_Tiny)

Ref<ViewTiny_UpgToMax> ViewTiny_UpgToMax::Instance() { return SingleView<ViewTiny_UpgToMax>::Instance(); }

void ViewTiny_UpgToMax::OnCreated() {
  IView_Tiny::OnCreated();
  // A separate action from the one that the item's page sets on the same bar, so the two do not
  // overwrite each other.
  ViewInner_CommTops::Instance()->actUpgradeOut = {this, [this] { Close(); }};
  m_btnPrice->onClick = {this, &ViewTiny_UpgToMax::Upgrade};
}

void ViewTiny_UpgToMax::Plan(const Ptr<EquipSkinData>& skinData, const Ptr<StoreItem>& itemData,
                             const Ptr<Equip>& equip, const Ptr<zq_PropData>& data, const UpgradeToMax& upgToMax) {
  if (!m_btnPrice->node()->active()) return;     // it has been done
  if (upgToMax.needDebris == 0) return Close();  // this too, but no answer has told it
  m_ItemType = itemData->m_viewItemType;
  m_Data = data;
  m_UpgMaxData = upgToMax;
  // Copied before the upgrade, because the card's animation later starts from the number held
  // then.
  m_debris = equip->Count;
  m_CurLv->text(LocalizationFishS::Get("_LvShow", {equip->UpgLv}));
  m_NextLv->text(LocalizationFishS::Get("_LvShow", {upgToMax.canUpgData->Lv}));
  m_lblPrice->text(std::to_string(upgToMax.needGold));
  card->head->Show(*data, skinData ? skinData->m_strIcon : "");
  card->debris->Show(m_debris, upgToMax.needDebris);
  bars->Show(GearValues(data, upgToMax.canUpgData, equip, *itemData), LvUpType::Upgrade, true);
}

void ViewTiny_UpgToMax::In() {
  IView_Tiny::In();
  Tut_Switch::GoOn(Tut_Switch::sm_bTutUpgrade, &Tut_Switch::TutUpgrade);
}

void ViewTiny_UpgToMax::Out() {
  ViewInner_CommTops::Instance()->actUpgradeOut = {};
  ActOut();
  Tut_Switch::GoOn(Tut_Switch::sm_bTutUpgrade, &Tut_Switch::TutUpgrade);
  IView_Tiny::Out();
  // If the bars have not played to their end, for instance because the player closed early, the
  // change is shown now.
  if (!isPlay) ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::Upgrade);
}

void ViewTiny_UpgToMax::Upgrade() {
  constexpr int kToMax = 1;
  // The notice names the level after the present one: with the row of level 7 it gets 8.
  Upgrading::Ask(kToMax, m_Data, m_ItemType, kVisit, {this, [this] { Upgrading::ShowLevelShort(mGo, m_Data->Lv + 1); }},
                 {this, [this] {
                    // Hidden before Act runs, so that a Plan that follows from it leaves the
                    // window alone.
                    m_btnPrice->node()->active(false);
                    Act();
                    Tut_Switch::GoOn(Tut_Switch::sm_bTutUpgrade, &Tut_Switch::TutUpgrade);
                    UpGradeItemAnim();
                  }});
}

void ViewTiny_UpgToMax::UpGradeItemAnim() {
  m_levels->active(false);
  // Set before InitData, which starts the card; the bars wait for it.
  card->act = {this, &ViewTiny_UpgToMax::SucceedPlayAnim};
  card->InitData(LvUpType::Upgrade, m_debris, m_UpgMaxData.needDebris, m_UpgMaxData.canUpgData->Lv, 1);
  // The button to confirm comes after one second and does not wait for the bars.
  After(1, {this, [this] { m_btnSure->node()->active(true); }});
}

// The values grow one after the other, then follows what that means to the player.
void ViewTiny_UpgToMax::SucceedPlayAnim() {
  bars->PlayAttributeAnim({this, [this] {
                             // Marked before the change is shown, so that Out does not show it a
                             // second time.
                             isPlay = true;
                             ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::Upgrade);
                           }});
}

}  // namespace game
