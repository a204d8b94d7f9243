/*
 * Carries the server's answer about worn equipment into the player's data, and from there to the
 * bag, the fishing scene and the guide. Ordinary equipment and trials enter by separate methods,
 * because their states differ, and meet in Change, which ends in Follow. Data is written before
 * anything is refreshed from it. No page is held here; a page that asked gets its own callback
 * after the shared work.
 */
#include "items/equipment/page/wearing.h"

#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "data/Equip.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/upgrades.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

// An answer may lack the item, so null is let through here.
void Take(const Ptr<Equip>& item) {
  if (item) zq_UserInfo::Instance().AddItem_Enhance(item, true, "EquipTrial", item->ID);
}

void Change(const ResEquipItem& reply) {
  if (reply.EquipOn) zq_UserInfo::UserData()->m_EquipOn = *reply.EquipOn;
  // What gave way may have been lent: then it isn't in use any more.
  if (!reply.equips.empty()) Take(reply.equips.front());
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
  Wearing::Follow(reply.equip ? reply.equip->ID : "");
}

}  // namespace

void Wearing::Follow(std::string_view id) {
  zq_EquipInfo::ResetEquipAttrSet();
  if (const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living()) bag->RefreshEquipOn();
  ZqUtil::UpdateEquipInGame(zq_PropCommon::TryType(id));
  zq_GameData::EndIndexGuideChange();
}

void Wearing::PutOn(const ResEquipItem& reply) {
  if (reply.State == Failed) return Debugger::LogError("装备失败");
  if (reply.State == LookIsOver) {
    CommUIRem::ShowCommonMark("_LookIsOver");
    // The item is stored, since its look has changed, but Change isn't reached: what is worn and
    // the scene stay as they were.
    if (reply.equip) zq_UserInfo::Instance().AddItem_Enhance(reply.equip, true, "ChangeSkin", reply.equip->ID);
    return;
  }
  zq_UserInfo::Instance().EquipItem_Net(reply.equip, reply.EquipOn, reply.IDLast);
  Change(reply);
}

void Wearing::Try(const std::string& id, const Ptr<Trial>& trial, const ActionGeneric<const ResEquipItem&>& answered) {
  // TimeIsExpired is true while there is time left, hence the negation. The mark only informs the
  // player; the request is sent all the same, and the server decides.
  const bool isOver = trial && !ToolTime::TimeIsExpired(trial->EndT);
  if (isOver) CommUIRem::ShowCommonMark("Mail_Expired");
  AskSurely<proto::ReqEquipTrial, ResEquipItem>({{"ID", id}, {"IDX", trial ? std::to_string(trial->Index) : "-1"}},
                                                [answered](const ResEquipItem& reply) {
                                                  // Tried runs first, so the page's callback already
                                                  // finds the new data. It is called for each state,
                                                  // refusals included.
                                                  Tried(reply);
                                                  answered(reply);
                                                });
}

void Wearing::Tried(const ResEquipItem& reply) {
  constexpr int kIsOver = -1;
  // As with a look that is over, the item is stored but nothing is put on. Of the remaining states
  // only 1 counts as success, whereas PutOn takes whatever isn't Failed or LookIsOver.
  if (reply.State == kIsOver) {
    CommUIRem::ShowCommonMark("Mail_Expired");
    return Take(reply.equip);
  }
  if (reply.State != 1) return;
  Take(reply.equip);
  Change(reply);
}

}  // namespace game
