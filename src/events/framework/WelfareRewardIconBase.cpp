/*
 * Runs one tab of a hub: its look, its badge and its page. RefreshUI looks up the record for the
 * tab's type and, through Follow, listens to that record's red dot. A tap runs ShowCtr, which
 * first has the hub change tabs, then marks the record as seen and shows the page.
 */
#include "events/framework/WelfareRewardIconBase.h"

#include "engine/layout.h"
#include "engine/resources.h"
#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(WelfareRewardIconBase, Component)

namespace {

constexpr Color kChosen{106 / 255.0F, 52 / 255.0F, 5 / 255.0F, 1}, kOther{233 / 255.0F, 234 / 255.0F, 233 / 255.0F, 1};

const bool tab = Layouts::AddFrame("tab", R"(
    <widget size="132 132">
      <cellbutton id="m_Btn" sprite="card_dark" size="132 132"/>
      <sprite id="m_chosen" sprite="tab_chosen" size="132 132" active="false"/>
      <sprite id="m_SprIcon" size="78 78" at="0 14"><English size="72 74" at="0 23"/></sprite>
      <label id="m_LblName" font="20" size="116 40" at="0 -38"><English spacing="0 -3" at="0 -36"/></label>
      <sprite id="m_CanReceiveObj" sprite="badge" size="30 30" at="50 50" active="false"/>
      <inside/>
    </widget>)");

}  // namespace

void WelfareRewardIconBase::OnCreated() {
  m_Btn->onClick = {this, &WelfareRewardIconBase::ShowCtr};
  m_SprIcon->sprite = IconName;
  m_LblName->text(Title());
  // A name set beforehand, such as one from the layout, goes before the record's.
  if (eventName.empty()) eventName = ActivityDataManager::GetActName(type);
  SetChoosedState(false);
  RefreshUI();
}

// Without this the record, which others may still hold, would go on calling a tab that is gone.
void WelfareRewardIconBase::OnDestroyed() { Follow(nullptr); }

std::string WelfareRewardIconBase::Title() const { return Name.empty() ? "" : LocalizationFishS::Get(Name); }

Ref<EventHub> WelfareRewardIconBase::Hub() const { return node()->Above<EventHub>(); }

// --- Its event

bool WelfareRewardIconBase::IsOn() const { return static_cast<bool>(ActivityDataManager::Of(type)); }

void WelfareRewardIconBase::RefreshUI() {
  const Ref<EventHub> hub = Hub();
  const bool isChosen = hub && hub->CurUIType() == type;  // the player has its page before him
  const auto event = ActivityDataManager::Of(type);
  // The chosen tab keeps its last record when the event ends, while an unchosen one lets go of it
  // here by following null.
  if (event || !isChosen) Follow(event);
  if (data) SetReceiveNum(data->IsShowRedDot());  // of one that has ended nothing waits
  node()->active(isChosen || IsOn());
}

void WelfareRewardIconBase::Follow(const Ptr<ActivityDataBaseData>& event) {
  if (data == event) return;
  // The old handler goes before the new one is added, so only one record at a time can move the
  // badge.
  if (data) data->RedDotCtr -= {this, &WelfareRewardIconBase::SetReceiveNum};
  data = event;
  if (data) data->RedDotCtr += {this, &WelfareRewardIconBase::SetReceiveNum};
}

void WelfareRewardIconBase::SetReceiveNum(bool show) { m_CanReceiveObj->active(show); }

// --- Its page

void WelfareRewardIconBase::ShowCtr() {
  // If the hub refuses the change, neither the record nor the page is touched.
  if (!Hub()->ChangeOpenUI(this)) return;
  if (data) data->Seen();
  ShowUI();
}

void WelfareRewardIconBase::ShowUI() {
  GoUtilS::RewardEvt(eventName, "10-Show", "");
  // A page that exists is only switched on again; CreateUI doesn't run a second time.
  if (UIObj) return UIObj->active(true);
  UIObj = Resources::Make("View/VTiny/events/" + Obj, Hub()->m_Panel->node());
  if (!UIObj) return;
  for (const Ref<Panel>& panel : UIObj->AllBelow<Panel>(Node::Inactive)) {
    // A panel's own depth counts from just above the hub's: with the hub at 10, panels of 0 and 2
    // come to 11 and 13.
    panel->depth(Hub()->m_Panel->depth() + 1 + panel->depth());
  }
  CreateUI();
}

void WelfareRewardIconBase::MovePosEvent() {
  if (UIObj) UIObj->active(false);
}

void WelfareRewardIconBase::SetChoosedState(bool isChosen) {
  m_chosen->node()->active(isChosen);
  m_LblName->color(isChosen ? kChosen : kOther);
  m_LblName->effect = isChosen ? LabelEffect::None : LabelEffect::Outline8;
}

}  // namespace game
