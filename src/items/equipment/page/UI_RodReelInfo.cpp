/*
 * Extends the gear page with trials to choose from and with upgrading several levels at once.
 * SetObjActive keeps the choice in _trial, which EquipItem and Compare pass on; null means the
 * item itself. ShowState ties this to the base's refresh and rebuilds the cards when item or skin
 * changes. ShowPriceToMax and _UpgToMax both plan with CanUpgNum, the first for the price on the
 * button and a window already open, the second to open that window.
 */
#include "items/equipment/page/UI_RodReelInfo.h"

#include <algorithm>

#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/card/GearChoice.h"
#include "items/equipment/card/ItemHead.h"
#include "items/equipment/page/ViewTiny_NewCompareItem.h"
#include "items/equipment/page/ViewTiny_UpgToMax.h"
#include "items/equipment/page/wearing.h"
#include "items/equipment/upgrades.h"
#include "net/session/Ask.h"
#include "net/transport/records/EquipmentRecords.h"
#include "payment/gifts.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/widgets/Carousel.h"
#include "ui/widgets/SkinScaleCtr.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(UI_RodReelInfo, GearPage)

namespace {

// Reports a trial as noticed and stores the item that comes back. It works without the page, so
// the reply may arrive after the page has closed.
void Notice(const std::string& id, const Ptr<Trial>& trial) {
  Ask<proto::ReqEquipTrialNew, ResEquipItem>(
      {{"ID", id}, {"IDX", std::to_string(trial->Index)}}, [](const ResEquipItem& reply) {
        if (reply.State == 0 || !reply.equip) return;
        zq_UserInfo::Instance().AddItem_Enhance(reply.equip, true, "EquipTrialNew", reply.equip->ID);
        if (const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living()) bag->RefreshEquipOn();
      });
}

}  // namespace

void UI_RodReelInfo::OnStarted() {
  GearPage::OnStarted();
  m_BtnEquip->onClick = {this, &UI_RodReelInfo::EquipItem};
  m_BtnUpgMax->onClick = {this, [this] { canPlayLight ? _UpgToMax() : EquipGetRoad(); }};
  BtnComEquip->onClick = {this, &UI_RodReelInfo::Compare};
  m_more->onClick = {this, [this] { cards->Show(1); }};
  MScaleCtr->m_Act = {this, [this] { SetObjActive(nullptr); }};
}

void UI_RodReelInfo::Tick() {
  GearPage::Tick();
  const int gold = zq_UserInfo::UserData()->m_nGold();
  // exchange stores the new amount and returns the old one, so the plan is worked out again just
  // when the gold has changed.
  if (std::exchange(m_gold, gold) != gold) ShowPriceToMax();  // more of it goes further
}

void UI_RodReelInfo::Compare() {
  const Ref<ViewTiny_NewCompareItem> both = ViewTiny_NewCompareItem::Instance();
  both->ActOut = {this, &UI_RodReelInfo::Reopen};
  both->Open(m_ItemData, false, _trial);
}

// --- What is lent to the player, beside the item itself

void UI_RodReelInfo::ShowState() {
  ShowPriceToMax();
  SetObjActive(_trial);
  const std::string cardsOf = m_Equip->ID + " " + std::to_string(m_Equip->Skin);
  // A plain refresh of the same item and skin leaves the cards, and the place the player has
  // scrolled to, alone.
  if (std::exchange(m_cardsOf, cardsOf) != cardsOf) CreateTrialUI();
}

// The one in use comes to the middle.
void UI_RodReelInfo::CreateTrialUI() {
  for (const Ref<GearChoice>& old : MTrialGrid->node()->AllBelow<GearChoice>()) DestroyNow(old->node());
  zq_PropCommon::GetEquipTrialData(*m_Equip);
  int count = 0, inUse = 0;
  for (const Ptr<Trial>& trial : m_Equip->Trials) {
    const Ptr<zq_PropData> row = GearRows(m_Equip, trial).now;
    // Skipped trials aren't counted, so inUse is a place among the cards shown: with the first
    // trial over and the third in use, the third is card 2. 0 stays for the item itself.
    if (trial->State == Trial::Over || !row) continue;
    const Ref<GearChoice> made = UI_ViewPool::GetCommonUI<GearChoice>("GearChoice", MTrialGrid->node());
    made->head->Show(*row, skinData ? skinData->m_strIcon : "");
    made->bars->Show(GearValues(row, nullptr, m_Equip, *m_ItemData), LvUpType::Upgrade);
    made->Show(trial->EndT, trial->New != Trial::Seen);
    made->chosen = {this, [this, trial] { SetObjActive(trial); }};
    made->noticed = [id = m_Equip->ID, trial] { Notice(id, trial); };
    ++count;
    if (trial->Index == m_Equip->Trial) inUse = count;
  }
  MTrialGrid->Reposition();
  cards->Show(inUse);
  m_more->node()->active(count > 0);
  // With no trial to choose the lesson could not go on, so it is ended here.
  if (Tut_Switch::sm_bTutEquipTrial && count == 0) {
    Tut_Switch::sm_bTutEquipTrial = false;
    Tut_Switch::tutIndex = 0;
  }
}

void UI_RodReelInfo::SetObjActive(const Ptr<Trial>& trial) {
  _trial = trial;
  m_TrialTip->active(static_cast<bool>(trial));
  // Trial holds the index of the trial in use, 0 standing for the item itself. With Trial at 2 the
  // item itself counts as not in use, although IsEquipItem is true.
  ShowChosen(trial, IsEquipItem && m_Equip->Trial == (trial ? trial->Index : 0));
  BtnComEquip->node()->active(!IsEquipItem);
  const Vec3 beside = BtnComEquip->node()->localPosition();
  // The two buttons lie mirrored about the middle: with compare at x 120 this one goes to -120,
  // and to 0 when compare is hidden.
  m_wear->localPosition({IsEquipItem ? 0 : -beside.x, beside.y, 0});
  const bool isAwaited = Tut_Switch::tutIndex == 4 || Tut_Switch::tutIndex == 9;
  Tut_Switch::GoOn(trial && Tut_Switch::sm_bTutEquipTrial && isAwaited, &Tut_Switch::TutEquipTrial);
}

void UI_RodReelInfo::EquipItem() { Wearing::Try(m_ItemData->m_strPropID, _trial, {this, &UI_RodReelInfo::PutOn}); }

void UI_RodReelInfo::PutOn(const ResEquipItem& reply) {
  if (reply.State == 1) {
    Reopen();
    ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::ChangeEquip);
  }
  // Worked out before TutTrial, so that both calls below go by the same step even if tutIndex
  // changes.
  const bool isTrialLesson = Tut_Switch::sm_bTutEquipTrial && (Tut_Switch::tutIndex == 5 || Tut_Switch::tutIndex == 10);
  if (isTrialLesson) ZqUtil::TutTrial();
  Tut_Switch::GoOn(isTrialLesson, &Tut_Switch::TutEquipTrial);
  Tut_Switch::GoOn(Tut_Switch::sm_bTutUpgrade, &Tut_Switch::TutUpgrade);
}

// --- Upgrades as far as parts, gold and level go

void UI_RodReelInfo::ShowPriceToMax() {
  const UpgradeToMax most = BagDataTool::CanUpgNum(m_Equip, m_NextLvData, m_ItemData->m_viewItemType);
  const Ref<ViewTiny_UpgToMax> window = SingleView<ViewTiny_UpgToMax>::Living();
  // Comes before the return below, so that an open window also gets the plan for the last level.
  if (window) window->Plan(skinData, m_ItemData, m_Equip, m_Data, most);
  if (!m_NextLvData) return;
  m_BtnUpgMax->GetSprite()->sprite = m_BtnLvUp->GetSprite()->sprite;
  // When the plan costs less than the next step, the price of that step is shown: 0 against 300
  // gives 300, 900 against 300 gives 900.
  m_UpgMaxNeedMon->text(std::to_string(std::max(most.needGold, m_NextLvData->NeedGordCnt)));
}

// The window shows that in place of this page.
void UI_RodReelInfo::_UpgToMax() {
  const UpgradeToMax most = BagDataTool::CanUpgNum(m_Equip, m_NextLvData, m_ItemData->m_viewItemType);
  const int missing = most.needGold - zq_UserInfo::UserData()->m_nGold();
  if (ZqUtil::DoBuyError(most.state, missing, ViewTiny_UpgToMax::kVisit, {this, &UI_RodReelInfo::PlayAnimForNotLv})) {
    return;
  }
  Tut_Switch::GoOn(Tut_Switch::sm_bTutUpgrade, &Tut_Switch::TutUpgrade);
  const Ref<Panel> popup = node()->Above<Panel>();
  const Ref<ViewTiny_UpgToMax> window = ViewTiny_UpgToMax::Instance();
  // The page is made transparent, not switched off, and the window's ActOut brings it back.
  window->ActOut = {this, [popup] { popup->alpha(1); }};
  window->Act = {this, &UI_RodReelInfo::Reopen};
  window->Plan(skinData, m_ItemData, m_Equip, m_Data, most);
  window->Open();
  popup->alpha(0);
}

}  // namespace game
