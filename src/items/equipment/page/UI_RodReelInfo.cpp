#include "items/equipment/page/UI_RodReelInfo.h"

#include "boot/PreStart.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/BaseItemInfo.h"
#include "items/equipment/card/DebrisBar.h"
#include "items/equipment/card/ItemHead.h"
#include "items/equipment/page/ViewTiny_NewCompareItem.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/widgets/Carousel.h"
#include "ui/widgets/SkinScaleCtr.h"

namespace game {

REGISTER(UI_RodReelInfo, Component)

void UI_RodReelInfo::OnStarted() {
  m_BtnSynth->onClick = {this, &UI_RodReelInfo::Synthetic};
  m_BtnEquip->onClick = {this, &UI_RodReelInfo::EquipItem};
  m_BtnGetItemMethod->onClick = {this, &UI_RodReelInfo::EquipGetRoad};
  if (BtnComEquip) {
    BtnComEquip->onClick = {this, [this] {
                              const Ref<ViewTiny_NewCompareItem> both = ViewTiny_NewCompareItem::Instance();
                              both->ActOut = {this, &UI_RodReelInfo::Reopen};
                              both->Open(m_ItemData, false, _trial);
                            }};
  }
  // Only then: the wait holds all touches.
  if (Tut_Switch::sm_bTutUpgrade) PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutUpgrade, 0.4F));
}

void UI_RodReelInfo::OpenItemInfo(const Ptr<StoreItem>& itemData, const Ptr<::game::Equip>& equip, bool isRefresh) {
  m_ItemData = itemData;
  m_ItemType = itemData->m_viewItemType;
  m_Equip = equip;
  if (!m_Equip) {
    m_Equip = Ptr<::game::Equip>::New();
    m_Equip->ID = itemData->m_strPropID;
  }
  m_debris = m_Equip->Count;
  IsEquipItem = zq_UserInfo::IsEquipOn(m_ItemType, m_Equip->ID);
  if (!cards) _trial = IsEquipItem ? zq_PropCommon::GetUserTrial(*m_Equip) : lentAs;
  const GearRows rows(m_Equip);
  m_Data = IsLent() ? zq_GameData::GetLevelRow(m_Equip->ID, _trial->Upglv) : rows.now;
  m_NextLvData = IsLent() ? nullptr : rows.next;
  skinData = zq_EquipInfo::GetCurEquipSkin(m_Equip->ID);
  m_values = GearValues(m_Data, m_NextLvData, equip, *itemData);
  if (isRefresh) {
    SetItemInfo();
    SetObjActive(_trial);
  }
  const std::string cardsOf = m_Equip->ID + " " + std::to_string(m_Equip->Skin);
  if (cards && std::exchange(m_cardsOf, cardsOf) != cardsOf) CreateTrialUI();
}

bool UI_RodReelInfo::IsHeld() const { return m_Equip->UpgLv != 0; }
bool UI_RodReelInfo::IsLent() const { return _trial && !cards; }

void UI_RodReelInfo::SetItemInfo() {
  card->head->Show(*m_Data, skinData ? skinData->m_strIcon : "");
  card->head->Held(IsHeld() || IsLent());
  card->debris->node()->active(!IsLent());
  card->debris->Show(m_debris, m_NextLvData ? std::optional(m_NextLvData->NeedDebrisCnt) : std::nullopt);
  bars->Show(m_values, LvUpType::Upgrade);
  const std::vector<std::string> abilities = BagDataTool::GetItemAbility(m_Data);
  for (std::size_t i = 0; i < m_EquipAddAbility.size(); ++i) {
    m_EquipAddAbility[i]->text(i < abilities.size() ? abilities[i] : "");
  }
  ShowSteps();
}

// To make it, to upgrade it, or where its parts come from.
void UI_RodReelInfo::ShowSteps() {
  const bool canUp = m_NextLvData && m_debris >= m_NextLvData->NeedDebrisCnt, isLast = !m_NextLvData;
  const Ptr<zq_PropData>& way = m_NextLvData ? m_NextLvData : m_Data;
  const bool isUpgrade = way->UpWay > 0;
  canPlayLight = canUp;
  m_texLight->node()->active(canUp);
  m_SprArrow->active(canUp);
  m_LvUpObj->active(isUpgrade && !isLast);
  m_SynthesisObj->active(!isUpgrade && !isLast);
  m_BtnSynth->node()->active(canUp);
  m_BtnGetItemMethod->node()->active(!canUp);
  const auto text = [](std::string_view key) { return LocalizationFishS::Get(key); };
  if (isLast) return m_hint->text(text(IsLent() ? "_TrialShown" : "_The_level"));

  const int missing = m_NextLvData->NeedDebrisCnt - m_debris;
  const bool isLevelShort = zq_UserInfo::UserData()->m_nLevel() < m_NextLvData->Lv;
  m_hint->text(!canUp ? LocalizationFishS::Get("_Collect", {missing}) +
                            Text::Lower(text(isUpgrade ? "_Upgrade" : "_Synthesis"))
               : isLevelShort ? LocalizationFishS::Get("_NeedLv", {m_NextLvData->Lv})
                              : text(isUpgrade ? "_NowOkUpgrade" : "_NowOkSynthesis"));
  const auto paint = [&](const Ref<ClickDad>& button) {
    button->GetSprite()->sprite = isLevelShort ? "NotLvUp" : "BtnLvUp";
  };
  paint(m_BtnLvUp);
  m_LvUpNeedMon->text(std::to_string(m_NextLvData->NeedGordCnt));
  m_BtnLvUp->onClick = {this, [this, canUp] { canUp ? Upgrade(0) : EquipGetRoad(); }};
  if (!m_BtnUpgMax) return;
  paint(m_BtnUpgMax);
  upgToMax = BagDataTool::CanUpgNum(m_Equip, m_NextLvData, m_ItemType);
  m_UpgMaxNeedMon->text(std::to_string(canUp && upgToMax.needGold > 0 ? upgToMax.needGold : m_NextLvData->NeedGordCnt));
  m_BtnUpgMax->onClick = {this, [this, canUp] { canUp ? _UpgToMax() : EquipGetRoad(); }};
}

void UI_RodReelInfo::SetObjActive(const Ptr<Trial>& trial) {
  _trial = trial;
  m_BtnObj->active(!trial);
  if (m_TrialTip) m_TrialTip->active(static_cast<bool>(trial));
  const Ptr<zq_PropData> lent = trial ? zq_GameData::GetLevelRow(m_Equip->ID, trial->Upglv) : nullptr;
  const int strength = lent ? GearValues(lent, nullptr, m_Equip, *m_ItemData).strength() : m_values.strength();
  lbl_Battle1->text(std::to_string(strength));
  ShowState();
  const bool isAwaited = Tut_Switch::tutIndex == 4 || Tut_Switch::tutIndex == 9;
  Tut_Switch::GoOn(trial && Tut_Switch::sm_bTutEquipTrial && isAwaited, &Tut_Switch::TutEquipTrial);
}

// Whether what is chosen is worn, can be put on, or isn't there.
void UI_RodReelInfo::ShowState() {
  // Without cards to choose from, an item whose trial has just run out counts as the item itself.
  const bool isChosen = _trial ? _trial->Index == m_Equip->Trial : !cards || m_Equip->Trial == 0;
  const bool isInUse = IsEquipItem && isChosen;
  const bool isThere = isInUse || _trial || IsHeld();
  m_BtnEquip->node()->active(isThere && !isInUse);
  m_TipEquip->node()->active(isInUse || !isThere);
  ZqUtil::SetTextShadow(m_TipEquip, LocalizationFishS::Get(isThere ? "_Shop_Equiped" : "_DontHave"));
  if (!BtnComEquip) return;
  BtnComEquip->node()->active(!IsEquipItem);
  const Vec3 beside = BtnComEquip->node()->localPosition();
  m_wear->localPosition({IsEquipItem ? 0 : -beside.x, beside.y, 0});
}

void UI_RodReelInfo::PlayAttributeAnim() { bars->PlayAttributeAnim(); }

void UI_RodReelInfo::Tick() {
  const int gold = zq_UserInfo::UserData()->m_nGold();
  if (std::exchange(m_gold, gold) != gold && m_NextLvData) ShowSteps();  // more gold goes further
  if (canPlayLight) m_texLight->part = {m_texLight->part.x - Time::delta() / 1.5F, 0, 0.5F, 1};
}

}  // namespace game
