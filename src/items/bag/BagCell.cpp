/*
 * Fills a cell from one item and leads from a tap to the item's page. Take stores the item, the
 * player's record, the trial and the level first, because ShowFace, ShowMarks and ShowProgress
 * read them from the fields. ShowProgress also sets canPlayLight, which SweepLight reads later and
 * OpenPage hands to the page of a rod or reel.
 */
#include "items/bag/BagCell.h"

#include "data/Equip.h"
#include "data/zq_PropCommon.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "items/BagDataTool.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "items/equipment/looks.h"
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"
#include "items/equipment/page/ViewTiny_NewLLInfo.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(BagCell, Component)

using Kind = BagViewItemType;

bool BagCell::Take(Kind kind, const Ptr<StoreItem>& data, ActionDefault opened) {
  currItemType = kind;
  mainData = data;
  m_opened = std::move(opened);
  m_EquipProp = data ? zq_UserInfo::Instance().GetProp(data->m_strPropID) : nullptr;
  trial = zq_PropCommon::GetUserTrial(m_EquipProp);
  // A trial's level goes before the player's own; with neither it is 0.
  upgLv = trial ? trial->Upglv : m_EquipProp ? m_EquipProp->UpgLv : 0;
  btn->isEnabled(static_cast<bool>(data));
  // An empty cell has its button off and its name blank, and the false tells the caller not to
  // read the item.
  if (!data) {
    lblName->text("");
    return false;
  }
  // ViewTiny_NewBag finds a cell by this name, so it must stay the bare id.
  node()->name(data->m_strPropID);
  ShowFace();
  ShowMarks();
  ShowProgress(BagDataTool::PartsForNext(*data, m_EquipProp));
  return true;
}

bool BagCell::IsGear() const { return currItemType == Kind::Rod || currItemType == Kind::Reel; }

void BagCell::ShowFace() {
  const std::string& id = mainData->m_strPropID;
  ZqUtil::SetTextShadow(lblName, LocalizationFishS::Get(id));
  m_IconBg->sprite = StoreInfoS::GetPropBg(id);
  m_DebrisBg->node()->active(IsGear());
  m_DebrisBg->sprite = "Debris_" + std::to_string(mainData->m_nGrade);
  m_Icon->spriteName(mainData->m_strTuBiao);
  m_Icon->node()->localEuler({0, 0, currItemType == Kind::Rod ? 10.0F : 0.0F});
  m_ItemType->node()->active(IsGear());
  m_ItemType->sprite = mainData->m_WaterType + "Corner";
  m_nUpLv->text(std::to_string(upgLv));
  m_nUpLv->node()->active(IsGear() && upgLv > 0);
}

void BagCell::ShowMarks() {
  const std::string& id = mainData->m_strPropID;
  MTrial->active(static_cast<bool>(trial));
  m_TiralSpr->active(m_EquipProp ? zq_PropCommon::IsNewTrialOrSkin(*m_EquipProp) : zq_PropCommon::IsSkinShowEffect(id));
  MSkin->active(!ZqUtil::GetEquipSkinData(id).empty());
}

void BagCell::ShowProgress(std::optional<int> need) {
  const int held = m_EquipProp ? m_EquipProp->Count : 0;
  // With 3 parts of 5 the label says "3/5" and the slider stands at 0.6; with 7 of 5 the light and
  // the arrow come on. A need that is absent or 0 shows the plain count and is never divided by.
  const bool isNeeded = need && *need > 0;
  const bool isCounted = m_EquipProp && (IsGear() ? held > 0 : mainData->m_bXiaoHaoPin);
  DebrisSlider->node()->active(isNeeded);
  m_ItemNum->node()->active(!isNeeded);
  m_ItemNum->text(isCounted ? "x" + std::to_string(held) : "");
  m_Debris->text(isNeeded ? std::to_string(held) + "/" + std::to_string(*need) : "");
  if (isNeeded) DebrisSlider->SetSilently(static_cast<float>(held) / static_cast<float>(*need));
  canPlayLight = isNeeded && held >= *need;
  m_texLight->node()->active(canPlayLight);
  m_SprArrow->node()->active(canPlayLight);
}

void BagCell::SweepLight() {
  // Scaled by the frame's time, so the light crosses one texture width in 1.5 seconds at any frame
  // rate.
  if (canPlayLight) m_texLight->part = {m_texLight->part.x - Time::delta() / 1.5F, 0, 0.5F, 1};
}

void BagCell::GoOnWithLessons() const {
  using T = Tut_Switch;
  T::GoOn(IsGear() && T::sm_bTutUpgrade, &T::TutUpgrade);
  T::GoOn(IsGear() && T::sm_bTutEquipTrial, &T::TutEquipTrial);
  T::GoOn(!IsGear() && T::sm_bTutEquipLure, &T::TutEquipLure);
}

void BagCell::OpenPage() {
  if (IsGear()) {
    const Ref<ViewTiny_NewBagItemInfo> page = ViewTiny_NewBagItemInfo::Instance();
    page->Open(mainData, false, canPlayLight);
    // ActDef is read at the tap, so a caller may set it after Initialize, as the bag does.
    page->ActOut = ActDef;
  } else {
    const Ref<ViewTiny_NewLLInfo> page = ViewTiny_NewLLInfo::Instance();
    page->Open(mainData, false);
    page->ActOut = ActDef;
  }
  m_opened();
}

}  // namespace game
