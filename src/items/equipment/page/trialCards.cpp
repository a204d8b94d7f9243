// The cards of what is lent to the player, beside that of the item itself.
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/card/AttributeBars.h"
#include "items/equipment/card/GearChoice.h"
#include "items/equipment/card/ItemHead.h"
#include "items/equipment/page/UI_RodReelInfo.h"
#include "net/session/Ask.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/widgets/Carousel.h"
#include "ui/widgets/SkinScaleCtr.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

// Tells the server that the card of this trial was seen, and stores the item it sends back. State
// 0 or an answer without an item changes nothing. The handler captures nothing, so it works even
// if the page has closed meanwhile.
void Notice(const std::string& id, const Ptr<Trial>& trial) {
  Ask<proto::ReqEquipTrialNew, ResEquipItem>(
      {{"ID", id}, {"IDX", std::to_string(trial->Index)}}, [](const ResEquipItem& reply) {
        if (reply.State == 0 || !reply.equip) return;
        const Ptr<Equip>& item = reply.equip;
        zq_UserInfo::Instance().AddItem_Enhance(item, true, "EquipTrialNew", item->ID);
        const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living();
        if (bag) bag->RefreshEquipOn();
      });
}

}  // namespace

// The one in use comes to the middle.
void UI_RodReelInfo::CreateTrialUI() {
  MScaleCtr->m_Act = {this, [this] { SetObjActive(nullptr); }};
  // The old cards go first; otherwise a second call would add the same trials again.
  for (const Ref<GearChoice>& old : MTrialGrid->node()->AllBelow<GearChoice>()) DestroyNow(old->node());
  // Marks the trials whose time has run out as Over, in place. The loop below relies on that mark
  // to skip them.
  zq_PropCommon::GetEquipTrialData(*m_Equip);
  // `inUse` is a place among the cards shown, not a trial's Index. With trials 1, 2 and 3, of
  // which 1 is over and 3 is in use, the cards made count 1 and 2, so it becomes 2. It stays 0 for
  // the item's own card when no trial shown is in use.
  int count = 0, inUse = 0;
  for (const Ptr<Trial>& trial : m_Equip->Trials) {
    const Ptr<zq_PropData> row = zq_GameData::GetLevelRow(m_Equip->ID, trial->Upglv);
    if (trial->State == Trial::Over || !row) continue;
    const Ref<GearChoice> made = UI_ViewPool::GetCommonUI<GearChoice>("GearChoice", MTrialGrid->node());
    made->head->Show(*row, skinData ? skinData->m_strIcon : "");
    made->bars->Show(GearValues(row, nullptr, m_Equip, *m_ItemData), LvUpType::Upgrade);
    made->Show(trial->EndT, trial->New != Trial::Seen);
    made->chosen = {this, [this, trial] { SetObjActive(trial); }};
    // Holds the ID and the trial by value and not the page, unlike the handler above, which needs
    // the page to select the trial.
    made->noticed = [id = m_Equip->ID, trial] { Notice(id, trial); };
    ++count;
    if (trial->Index == m_Equip->Trial) inUse = count;
  }
  MTrialGrid->Reposition();
  cards->Show(inUse);
  m_more->node()->active(count > 0);
  m_more->onClick = {this, [this] { cards->Show(1); }};
  // With no trial card to point at, this part of the tutorial can't go on, so its flag and index
  // are reset.
  if (Tut_Switch::sm_bTutEquipTrial && count == 0) {
    Tut_Switch::sm_bTutEquipTrial = false;
    Tut_Switch::tutIndex = 0;
  }
}

}  // namespace game
