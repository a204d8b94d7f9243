/*
 * Shows a lent item on a card and tells the server when the player has first seen it.
 * InitTrialInfo fills the card and hooks SetTrialAttribute to SkinScaleCtr; that sends the request
 * once and hands the trial to MAct. Seen takes the answer, and LateTick keeps the time left up to
 * date.
 */
#include "items/equipment/page/EquipTrialUI.h"

#include "core/ToolTime.h"
#include "core/util/dates.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/ItemHead.h"
#include "net/session/Ask.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/widgets/SkinScaleCtr.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(EquipTrialUI, Component)

namespace {
// Trial::New has this value once the server has confirmed that the trial was seen.
constexpr int kSeen = -1;
}

void EquipTrialUI::InitTrialInfo(const Ptr<StoreItem>& itemData, const Ptr<Equip>& equip, const Ptr<Trial>& trial) {
  m_Equip = equip;
  m_Trial = trial;
  // The level is the trial's, not that of the player's own item, while the picture follows the
  // skin that the item has now.
  const Ptr<zq_PropData> row = zq_GameData::GetLevelRow(equip->ID, trial->Upglv);
  const Ptr<EquipSkinData> skin = zq_EquipInfo::GetCurEquipSkin(equip->ID);
  head->Show(*row, skin ? skin->m_strIcon : "");
  bars->Show(GearValues(row, nullptr, equip, *itemData), LvUpType::Upgrade);
  m_TrialNewTip->active(trial->New != kSeen);
  Get<SkinScaleCtr>()->m_Act = {this, &EquipTrialUI::SetTrialAttribute};
}

void EquipTrialUI::SetTrialAttribute() {
  // SetTrialAttribute may run many times. isNet is set only when the trial is still new, and from
  // then on no second request goes out.
  if (m_Trial->New != kSeen && !std::exchange(isNet, true)) {
    Ask<proto::ReqEquipTrialNew, ResEquipItem>({{"ID", m_Equip->ID}, {"IDX", std::to_string(m_Trial->Index)}},
                                               {this, &EquipTrialUI::Seen});
  }
  MAct(m_Trial);
}

void EquipTrialUI::Seen(const ResEquipItem& reply) {
  // State 0 changes nothing, so the tip stays. Otherwise New is written to the trial object
  // itself, which MAct also hands out.
  if (reply.State == 0) return;
  m_TrialNewTip->active(false);
  m_Trial->New = kSeen;
  if (reply.equip) zq_UserInfo::Instance().AddItem_Enhance(reply.equip, true, "EquipTrialNew", reply.equip->ID);
  // The bag is refreshed only if it is open.
  if (const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living()) bag->RefreshEquipOn();
}

void EquipTrialUI::LateTick() {
  // There is no trial before InitTrialInfo. Once the end is reached, the text stays as it is and
  // the date isn't read again; the exact moment of the end already counts as over.
  if (!m_Trial || !NotExpired) return;
  const DateTime end = ToolTime::StringToDate(m_Trial->EndT);
  NotExpired = end > ToolTime::SerTimeNewest;
  m_TrialTime->text(NotExpired ? ZqUtil::TimeDifference(end) : LocalizationFishS::Get("Mail_Expired"));
}

}  // namespace game
