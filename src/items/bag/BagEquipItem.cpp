#include "items/bag/BagEquipItem.h"

#include <utility>

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(BagEquipItem, BagCell)

void BagEquipItem::Initialize(BagViewItemType kind, const Ptr<StoreItem>& data, ActionDefault opened,
                              ActionDefault chosen) {
  Take(kind, data);
  m_opened = std::move(opened);
  m_chosen = std::move(chosen);
  btn->isEnabled(static_cast<bool>(data));
  if (!data) return lblName->text("");
  ShowFace();
  ShowMarks();
  if (const Ptr<EquipSkinData> look = zq_EquipInfo::GetCurEquipSkin(data->m_strPropID))
    m_Icon->spriteName(look->m_strIcon);
  m_nUpLv->text(std::to_string(upgLv));
  m_nUpLv->node()->active(IsGear());
  lbl_TrialTime->node()->active(static_cast<bool>(trial));
  const Ptr<zq_PropData> next = m_EquipProp ? NextRow() : nullptr;
  ShowProgress(next ? std::optional(next->NeedDebrisCnt) : std::nullopt);
  const bool isReady = canPlayLight && zq_UserInfo::UserData()->m_nLevel() >= next->Lv;
  m_BtnUI->SetText(isReady ? "_Upgrade" : "_RaceInfoDetail");
  m_BtnUI->onClick = {this, [this] {
                        Tapped();
                        ShowDetails();
                      }};
  btn->onClick = {this, &BagEquipItem::Tapped};
}

void BagEquipItem::Tapped() {
  if (IsGear()) {
    Tut_Switch::GoOn(Tut_Switch::sm_bTutUpgrade, &Tut_Switch::TutUpgrade);
    Tut_Switch::GoOn(Tut_Switch::sm_bTutEquipTrial, &Tut_Switch::TutEquipTrial);
  } else {
    Tut_Switch::GoOn(Tut_Switch::sm_bTutEquipLure, &Tut_Switch::TutEquipLure);
  }
  if (std::exchange(Tut_Switch::sm_ShowCanLevelUp, false)) PreStart::Instance->CommonMarkDestroy(false);
  m_chosen();
  m_BtnUI->onClick = {this, &BagEquipItem::ShowDetails};
}

void BagEquipItem::ShowDetails() {
  OpenPage(m_opened);
  if (IsGear() && Tut_Switch::sm_bTutUpgrade) PreStart::Instance->CommonMarkDestroy(false);
}

void BagEquipItem::OnClickBack() {
  if (IsGear()) {
    DebrisSlider->node()->active(isXianshi);
    m_ItemNum->node()->active(false);
  } else {
    DebrisSlider->node()->active(false);
    m_ItemNum->node()->active(isXianshi);
  }
  isXianshi = !isXianshi;
}

int BagEquipItem::GetSpeed(float speed) { return BagDataTool::GetSpeed({}, speed); }

void BagEquipItem::LateTick() {
  SweepLight();
  if (!trial) return;
  const TimeSpan left = ToolTime::StringToDate(trial->EndT) - ToolTime::SerTimeNewest;
  lbl_TrialTime->text(left.totalSeconds() < 0 ? LocalizationFishS::Get("已过期")
                                              : Text::Format("{0:00}:{1:00}:{2:00}", {left.days() * 24 + left.hours(),
                                                                                      left.minutes(), left.seconds()}));
}

}  // namespace game
