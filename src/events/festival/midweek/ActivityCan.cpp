/*
 * Fills two pages with their event's period and controls how their tabs show and open. The market
 * page also has a button that leads to the market or tells the level it needs. A record from the
 * server can bring the market's next event while the game runs.
 */
#include "events/festival/midweek/ActivityCan.h"

#include "core/ToolTime.h"
#include "data/zq_GameData.h"
#include "engine/json.h"
#include "engine/widgets.h"
#include "events/festival/period.h"
#include "events/framework/ActivityDataBaseData.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/EventHub.h"
#include "events/framework/activities.h"
#include "hub/notices/NetRec.h"
#include "items/market/ViewTiny_DecompositionEquip.h"
#include "net/session/CommonRes.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"
#include "web/service/ActivityRecords.h"

namespace game {

REGISTER(ActivityCan, Component)
REGISTER(ActivityDecom, ActivityCan)
REGISTER(ActivityCanIconCtr, WelfareRewardIconBase)
REGISTER(ActivityDecomIconCtr, WelfareRewardIconBase)

// --- The pages

void ActivityCan::In(const ActivityItemData& event) { lbl_Time->text(ZqUtil::PeriodOf(event)); }

void ActivityDecom::OnCreated() {
  // This is decided once, at creation; a page made before the market opens keeps the message.
  if (zq_GameData::CanOpenFun("Market")) {
    btn_GoDecom->onClick = [] { SingleView<ViewTiny_DecompositionEquip>::Instance()->Open({}, true); };
  } else {
    btn_GoDecom->onClick = [] { CommUIRem::ShowCommonMark("_Level_Open", "", {}, 1.3F, {zq_GameData::DecomLv}); };
  }
}

// --- The tabs

namespace {

// The market's next event, for who is here when the last one has ended. The login tells it in the same place.
struct MarketDays : CommonRes {
  void DoRes(const Content& resContent) override {
    // An empty answer leaves the known event as it is.
    if (!resContent) return;
    zq_UserInfo::DicNewPlayerActs.Set(1, JsonText{*resContent});
    // The new event is stored before this refresh; the list itself is read again from the text in
    // zq_UserInfo.
    NetRec::Refresh_ActivityList("", FromJson<com::qx::networking::ActivityRes>(zq_UserInfo::ActivityRes),
                                 NetRec::Silently);
  }
};
REGISTER(MarketDays, CommonRes)

}  // namespace

void ActivityCanIconCtr::ShowCtr() {
  // The page opens only if the hub agrees to change to this tab.
  if (Hub()->ChangeOpenUI(this)) ShowUI();
}

void ActivityCanIconCtr::CreateUI() { UIObj->Get<ActivityCan>()->In(*data->data); }

bool ActivityDecomIconCtr::IsOn() const {
  const Ptr<ActivityItemData> event = ZqUtil::DecomActivityData();
  return event && ToolTime::SerTimeNewest <= event->overtime;
}

// The event comes from DecomActivityData, not from data, and is used unchecked, so it must exist,
// as IsOn demands.
void ActivityDecomIconCtr::CreateUI() { UIObj->Get<ActivityDecom>()->In(*ZqUtil::DecomActivityData()); }

}  // namespace game
