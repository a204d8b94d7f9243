/*
 * Fills a window with one picture row for each event worth showing and keeps it in step with the
 * server's list. HasRow alone decides what gets a row, and HasRows uses the same test, so it tells
 * callers beforehand whether the list would be empty. The rows are thrown away and rebuilt on each
 * In and on each ActivityInfo message, for which a listener stands from OnCreated to OnDestroyed.
 */
#include "events/framework/ViewTiny_Activity.h"

#include <algorithm>

#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "engine/resources.h"
#include "engine/widgets.h"
#include "events/framework/ActItem.h"
#include "events/framework/Commondata_Act.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_Activity, IView_Tiny)

namespace {

// Some are told elsewhere, and without a picture there is nothing to show.
bool HasRow(const ActivityItemData& event) {
  using enum CallBoardCSProtocal;
  constexpr int elsewhere[] = {+DailyEnergy, +DailyReward30, +ChargeDouble,     +JewelExpend,
                               +AccReCharge, +SigReCharge,   +ContinueReChaege, +AccReChargeSP};
  // An event that ends at this very second counts as over.
  return std::ranges::count(elsewhere, event.returnenum) == 0 && event.overtime > ToolTime::SerTimeNewest &&
         !event.texturename.empty() && Resources::Exists("BoardImage/" + event.texturename);
}

}  // namespace

bool ViewTiny_Activity::HasRows() {
  return std::ranges::any_of(Commondata_Act::NewActivityData, [](const auto& event) { return HasRow(*event); });
}

void ViewTiny_Activity::OnCreated() {
  IView_Tiny::OnCreated();
  // The template stays hidden, so each copy has to be switched on by itself.
  ItemObj->node()->active(false);
  MessageCenter::AddMsgListener(MsgType::GetData, {this, &ViewTiny_Activity::OnNews});
}

void ViewTiny_Activity::OnDestroyed() {
  MessageCenter::RemoveMsgListener(MsgType::GetData, {this, &ViewTiny_Activity::OnNews});
}

// Events begin and end while it is open.
void ViewTiny_Activity::OnNews(KeyValuesUpdate message) {
  if (message.Key == KeyType::ActivityInfo) CreatItemList();
}

void ViewTiny_Activity::In() {
  IView_Tiny::In();
  CreatItemList();
}

// The rows keep the places of the whole list.
void ViewTiny_Activity::CreatItemList() {
  for (const Ref<Node>& row : grid->node()->children()) Destroy(row);
  const auto& events = Commondata_Act::NewActivityData;
  for (std::size_t i = 0; i < events.size(); ++i) {
    if (!HasRow(*events[i])) continue;
    const Ref<Node> row = ItemObj->node()->CopyInto(grid->node());
    row->active(true);
    // The index counts the skipped events too: if the first of three has no row, the others get 1
    // and 2.
    row->Get<ActItem>()->Init(events[i], static_cast<int>(i));
  }
  grid->Reposition();
  NoActivityLb->node()->active(!HasRows());
}

}  // namespace game
