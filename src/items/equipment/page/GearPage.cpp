/*
 * Loads a rod or reel with the table rows of its present and next level, shows them, and lets the
 * player build or raise it with parts. OpenItemInfo fills the shared fields; SetItemInfo then
 * draws the card, ShowSteps sets the buttons for the next step, and the subclass finishes in
 * ShowState. Synthetic and Upgrade both lead to GoItemUp, which plays the card's clip from the old
 * rows and leaves Reopen to the clip's callback. Until then card->act is set, and Renew leaves the
 * page alone.
 */
#include "items/equipment/page/GearPage.h"

#include <memory>

#include "boot/PreStart.h"
#include "core/U.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "items/equipment/ChangeEquipAttribute.h"
#include "items/equipment/card/DebrisBar.h"
#include "items/equipment/card/ItemHead.h"
#include "items/equipment/page/ViewTiny_GetEquipRoad.h"
#include "items/equipment/page/upgrading.h"
#include "items/equipment/upgrades.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/DigitalChange.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(GearPage, Component)

namespace {

// The strength is the value at index 4 of the item's attributes; the cast drops any fraction.
int StrengthOf(const Ptr<zq_PropData>& row, const StoreItem& item) {
  return static_cast<int>(BagDataTool::GetItemAttribute(row, item.m_viewItemType).at(4));
}

}  // namespace

void GearPage::OnStarted() {
  m_BtnSynth->onClick = {this, &GearPage::Synthetic};
  // canPlayLight is read at the click, so the button follows the latest ShowSteps without being
  // wired again.
  m_BtnLvUp->onClick = {this, [this] { canPlayLight ? Upgrade(0) : EquipGetRoad(); }};
  m_BtnGetItemMethod->onClick = {this, &GearPage::EquipGetRoad};
  // Only then: the wait holds all touches.
  if (Tut_Switch::sm_bTutUpgrade) PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutUpgrade, 0.4F));
}

// --- What it shows

void GearPage::OpenItemInfo(const Ptr<StoreItem>& itemData, const Ptr<Equip>& equip, bool isRefresh) {
  m_ItemData = itemData;
  m_Equip = equip;
  // An item that the player lacks gets a blank Equip with just the ID, so the code below and
  // ShowSteps can read m_Equip without a null check.
  if (!m_Equip) {
    m_Equip = Ptr<Equip>::New();
    m_Equip->ID = itemData->m_strPropID;
  }
  IsEquipItem = zq_UserInfo::IsEquipOn(itemData->m_viewItemType, m_Equip->ID);
  // Rows is virtual and reads m_Equip, so it has to come after the assignment above; a subclass
  // may bring in the rows of a trial.
  const GearRows rows = Rows();
  m_Data = rows.now;
  m_NextLvData = rows.next;
  skinData = zq_EquipInfo::GetCurEquipSkin(m_Equip->ID);
  if (isRefresh) SetItemInfo();
}

void GearPage::Reopen() { OpenItemInfo(m_ItemData, zq_UserInfo::Instance().GetProp(m_ItemData->m_strPropID), true); }

void GearPage::Renew() {
  // The skipped refresh isn't lost: the clip's own callback calls Reopen.
  if (!card->act) Reopen();
}

void GearPage::SetItemInfo() {
  card->head->Show(*m_Data, skinData ? skinData->m_strIcon : "");
  card->head->Held(m_Equip->UpgLv > 0);
  card->debris->Show(m_Equip->Count, m_NextLvData ? std::optional(m_NextLvData->NeedDebrisCnt) : std::nullopt);
  bars->Show(GearValues(m_Data, m_NextLvData, m_Equip, *m_ItemData), LvUpType::Upgrade);
  const std::vector<std::string> abilities = BagDataTool::GetItemAbility(m_Data);
  // Labels without an ability are emptied, or they would keep the text of the item shown before;
  // abilities beyond the last label are not shown.
  for (std::size_t i = 0; i < m_EquipAddAbility.size(); ++i) {
    m_EquipAddAbility[i]->text(i < abilities.size() ? abilities[i] : "");
  }
  ShowSteps();
  // Last, because a subclass overrides here what was set above, such as the hint.
  ShowState();
}

// To make it, to upgrade it, or where its parts come from.
void GearPage::ShowSteps() {
  const bool isLast = !m_NextLvData, isUpgrade = !isLast && m_NextLvData->UpWay > 0;
  // With 20 needed and 15 held, missing is 5 and the way to parts is offered; with 25 held it is
  // -5 and the step is open. Level and gold play no part in canPlayLight.
  const int missing = isLast ? 0 : m_NextLvData->NeedDebrisCnt - m_Equip->Count;
  canPlayLight = !isLast && missing <= 0;
  m_texLight->node()->active(canPlayLight);
  m_SprArrow->active(canPlayLight);
  m_LvUpObj->active(isUpgrade);
  m_SynthesisObj->active(!isLast && !isUpgrade);
  m_BtnSynth->node()->active(canPlayLight);
  m_BtnGetItemMethod->node()->active(!canPlayLight);
  // Beyond this point m_NextLvData is read, and at the last level there is none.
  if (isLast) return m_hint->text(LocalizationFishS::Get("_The_level"));

  const bool isLevelShort = zq_UserInfo::UserData()->m_nLevel() < m_NextLvData->Lv;
  m_hint->text(!canPlayLight ? LocalizationFishS::Get("_Collect", {missing}) +
                                   Text::Lower(LocalizationFishS::Get(isUpgrade ? "_Upgrade" : "_Synthesis"))
               : isLevelShort ? LocalizationFishS::Get("_NeedLv", {m_NextLvData->Lv})
                              : LocalizationFishS::Get(isUpgrade ? "_NowOkUpgrade" : "_NowOkSynthesis"));
  // A short level changes just the look; with enough parts the click still reaches Upgrade, which
  // then calls PlayAnimForNotLv.
  m_BtnLvUp->GetSprite()->sprite = isLevelShort ? "NotLvUp" : "BtnLvUp";
  m_LvUpNeedMon->text(std::to_string(m_NextLvData->NeedGordCnt));
}

void GearPage::ShowChosen(const Ptr<Trial>& trial, bool isInUse) {
  m_BtnObj->active(!trial);
  lbl_Battle1->text(std::to_string(StrengthOf(GearRows(m_Equip, trial).now, *m_ItemData)));
  // The item itself needs a level to be worn, a trial doesn't.
  const bool canWear = !isInUse && (trial || m_Equip->UpgLv > 0);
  m_BtnEquip->node()->active(canWear);
  m_TipEquip->node()->active(!canWear);
  ZqUtil::SetTextShadow(m_TipEquip, LocalizationFishS::Get(isInUse ? "_Shop_Equiped" : "_DontHave"));
}

void GearPage::Tick() {
  if (canPlayLight) m_texLight->part = {m_texLight->part.x - Time::delta() / 1.5F, 0, 0.5F, 1};
}

// --- Making it from its parts

void GearPage::Synthetic() {
  if (zq_UserInfo::UserData()->m_nLevel() < m_Data->Lv) {
    return CommUIRem::ShowCommonMark(LocalizationFishS::Get("_NeedLv", {m_Data->Lv}));
  }
  const SyntheticType what{std::to_string(+m_Data->m_ePropType), m_Data->m_strID, m_Data->NeedDebriName, 0};
  AskSurely<proto::ReqSynthetic, ResSynth>(
      {{"main", U::convert(what)}}, [page = Ref<GearPage>(this)](const ResSynth& reply) {
        if (reply.State != 1) return CommUIRem::ShowCommonMark("Synthesis_failure");
        // The player's data takes the item even if the page is gone by now, and before GoItemUp,
        // which reads the new level from there.
        if (reply.Equip) zq_UserInfo::Instance().AddItem_Enhance(reply.Equip, true, "Synthetic", reply.Equip->ID);
        VoiceCtrl_UIS::Play(zq_UI_SOUND::Fish_Ashore);
        if (page) page->GoItemUp(LvUpType::Synthetic);
        ZqUtil::RefreshADMCtrl(reply.ResADM, true);
      });
}

// --- Upgrading it

void GearPage::Upgrade(int state) {
  if (!m_NextLvData) return CommUIRem::ShowCommonMark("_Reinforcement_level");
  if (zq_UserInfo::UserData()->m_nLevel() < m_NextLvData->Lv) return PlayAnimForNotLv();
  Upgrading::Ask(state, m_Data, m_ItemData->m_viewItemType, "EquipUpgrade", {this, &GearPage::PlayAnimForNotLv},
                 {this, [this] { GoItemUp(LvUpType::Upgrade); }});
}

// The new level comes in: the parts are spent, the number jumps, the values grow.
void GearPage::GoItemUp(LvUpType UpType) {
  // The callback shares the lock, so it outlives this method until card->act is cleared.
  const auto lock = std::make_shared<InputLock>();
  card->act = {this, [this, lock] {
                 Reopen();
                 ZqUtil::PlayAttributeChangeAnim(ChangeEquipType::Upgrade);
                 card->act = {};  // and with it the lock
               }};
  // m_Data and m_NextLvData are still the rows from before the step, since Reopen comes later; the
  // card and the jumping number start from them. m_NextLvData must not be null here.
  const Ptr<zq_PropData> reached = GearRows(zq_UserInfo::Instance().GetProp(m_Equip->ID)).now;
  card->InitData(UpType, m_Equip->Count, m_NextLvData->NeedDebrisCnt, reached->Lv, 1);
  DigitalChange::DigitalChanger(StrengthOf(m_Data, *m_ItemData), StrengthOf(reached, *m_ItemData), lbl_Battle1);
  PlayAttributeAnim();
  Tut_Switch::GoOn(Tut_Switch::sm_bTutUpgrade, &Tut_Switch::TutUpgrade);
}

void GearPage::EquipGetRoad() {
  const auto lock = std::make_shared<InputLock>();
  CommUIRem::ShowCommonMark("NotEnoughEquipCard", "", {this, [this, lock] { ShowWays({this, &GearPage::Reopen}); }});
}

void GearPage::ShowWays(const ActionDefault& closed) {
  if (SingleView<ViewTiny_GetEquipRoad>::IsLifeOn(true)) return;
  const Ref<ViewTiny_GetEquipRoad> ways = ViewTiny_GetEquipRoad::Instance();
  ways->actOut = closed;
  ways->Show(m_ItemData->m_strPropID);
}

void GearPage::PlayAnimForNotLv() { Upgrading::ShowLevelShort(node(), m_Data->Lv + 1); }

}  // namespace game
