/*
 * Fills the cell of a worn item and sends its taps on to the list, the item's page, or both.
 * Initialize stores the action for a choice and wires two buttons: btn goes through Tapped, while
 * the inner button runs Tapped and ShowDetails until a first choice, and ShowDetails alone after
 * it. LateTick counts down the time of an item on trial.
 */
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
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(BagEquipItem, BagCell)

void BagEquipItem::Initialize(BagViewItemType kind, const Ptr<StoreItem>& data, ActionDefault opened,
                              ActionDefault chosen) {
  m_chosen = std::move(chosen);
  if (!Take(kind, data, std::move(opened))) return;
  // A skin in use puts its own icon on the cell; null leaves the picture alone.
  if (const Ptr<EquipSkinData> look = zq_EquipInfo::GetCurEquipSkin(data->m_strPropID))
    m_Icon->spriteName(look->m_strIcon);
  lbl_TrialTime->node()->active(static_cast<bool>(trial));
  m_BtnUI->SetText(BagDataTool::EquipCanUpgrade(data->m_strPropID) ? "_Upgrade" : "_RaceInfoDetail");
  m_BtnUI->onClick = {this, [this] {
                        Tapped();
                        ShowDetails();
                      }};
  btn->onClick = {this, &BagEquipItem::Tapped};
}

void BagEquipItem::Tapped() {
  GoOnWithLessons();
  // The exchange clears the flag while reading it, so one raised flag removes the mark once,
  // however often the cell is tapped.
  if (std::exchange(Tut_Switch::sm_ShowCanLevelUp, false)) PreStart::Instance->CommonMarkDestroy(false);
  m_chosen();
  // btn keeps Tapped, so tapping the cell itself runs m_chosen again.
  m_BtnUI->onClick = {this, &BagEquipItem::ShowDetails};
}

void BagEquipItem::ShowDetails() {
  OpenPage();
  if (IsGear() && Tut_Switch::sm_bTutUpgrade) PreStart::Instance->CommonMarkDestroy(false);
}

// isXianshi starts true, so the first call shows the slider for gear or the number for the rest,
// and the next call hides it again.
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
  // Days go into the hours: 1 day, 2 hours, 3 minutes and 4 seconds read 26:03:04.
  lbl_TrialTime->text(left.totalSeconds() < 0 ? LocalizationFishS::Get("已过期")
                                              : Text::Format("{0:00}:{1:00}:{2:00}", {left.days() * 24 + left.hours(),
                                                                                      left.minutes(), left.seconds()}));
}

}  // namespace game
