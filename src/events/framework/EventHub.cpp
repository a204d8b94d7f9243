/*
 * Builds the tabs of one hub from the table of kinds, picks the one to open and scrolls the strip
 * to it. Show asks Find whether there is anything to open; if not, the window goes away at once.
 * Otherwise Prepare runs, and Find is asked again before Choose opens the page. Both ways of
 * closing empty m_Act and finish in Ended.
 */
#include "events/framework/EventHub.h"

#include <algorithm>

#include "core/MessageCenter.h"
#include "engine/device.h"
#include "engine/layout.h"
#include "engine/resources.h"
#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventKinds.h"
#include "events/framework/PageBox.h"
#include "events/framework/WelfareRewardIconBase.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(EventHub, IView_Tiny)
REGISTER(PageBox, Component)

namespace {

using Tab = Ref<WelfareRewardIconBase>;

constexpr float kVolume = 0.3F;
// The same as the grid's cell width in the layout below; MoveTo reckons with it.
constexpr float kCell = 140;
constexpr int kFitting = 4;  // tabs

const bool hub = Layouts::AddFrame("hub", R"(
    <window isFullScreen="true" bDestroyOnClose="true">
      <panel name="Panel">
        <background id="uiTexMainBg" sprite="back_sea"/>
        <node component="BelowTopBar"><node name="strip" at="0 380">
          <sprite sprite="card_dark" size="900 156"/>
          <scroll id="m_ScrollView" movement="Horizontal" size="640 150"><grid id="m_BtnGrid" at="-235 0" cell="140 140" pivot="Left"/></scroll>
          <node id="m_ArrowPaObj"><panel><sprite sprite="arrow_left" size="24 36" at="-306 0"/><sprite sprite="arrow_right" size="24 36" at="306 0"/></panel></node></node>
          <panel id="m_Panel" at="0 -100"/>
        </node>
        <inside/>
      </panel>
    </window>)");

}  // namespace

void EventHub::OnCreated() {
  IView_Tiny::OnCreated();
  std::vector<const EventKind*> kinds;
  for (const EventKind& kind : eventKinds::all) {
    if (kind.hub == m_hub && ActivityDataManager::HasTab(kind.tab)) kinds.push_back(&kind);
  }
  // Nodes are made in this order, so the place decides where a tab stands, not the row in the
  // table.
  std::ranges::sort(kinds, {}, &EventKind::place);
  for (const EventKind* kind : kinds) {
    const Ref<Node> made = Resources::Make("View/VTiny/events/" + std::string(kind->layout), m_BtnGrid->node());
    // A kind whose layout can't be made gets no tab, so Icon holds no entry for it.
    if (made) Icon.push_back(made->Get<WelfareRewardIconBase>());
  }
  RefreshTabs();
  MessageCenter::AddMsgListener(MsgType::GetData, {this, &EventHub::HandleMessage});
}

void EventHub::OnDestroyed() { MessageCenter::RemoveMsgListener(MsgType::GetData, {this, &EventHub::HandleMessage}); }

void EventHub::HandleMessage(KeyValuesUpdate message) {
  if (message.Key == KeyType::ActivityInfo) RefreshTabs();
}

// --- In and out

void EventHub::Open(WelfareRewardUIType tab, std::string_view visit, ActionDefault closed) {
  // The first row with this tab decides. MONTH_CARD has two, and the one for the gifts hub comes
  // first. The tab must have a row.
  Open(std::ranges::find(eventKinds::all, tab, &EventKind::tab)->hub, tab, visit, std::move(closed));
}

void EventHub::Open(MainUIType hub, WelfareRewardUIType tab, std::string_view visit, ActionDefault closed) {
  const Ref<IView_Tiny> window = UI_ViewPool::GiveTinyUI(hub == MainUIType::REWARD ? "ViewTiny_RewardMainUImanager"
                                                                                   : "ViewTiny_WelfareMainUImanager");
  if (!visit.empty()) ZqUtil::RewardEvtEnterName = visit;
  // Added before Show, which takes and runs m_Act at once when it finds no tab.
  window.As<EventHub>()->m_Act += closed;  // it may be open, and somebody wait for it
  window.As<EventHub>()->Show(tab);
}

void EventHub::Show(WelfareRewardUIType type) {
  if (!Find(type).tab) {
    if (type != WelfareRewardUIType::NULL2) CommUIRem::ShowCommonMark("_TodayNotActivity");
    // Taken out of the field first: the callbacks run after Suicide, from this local copy, and
    // Ended uses no member of the window.
    const ActionDefault act = std::exchange(m_Act, {});
    Suicide();
    return Ended(act);
  }
  if (!m_isOpen) In();
  // Only the type is kept, not the tab found above, because tabs may come or go until Prepare is
  // ready.
  Prepare({this, [this, type] { FindFirstShowUI(type); }});
}

void EventHub::In() {
  IView_Tiny::In();
  m_isOpen = true;
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn, kVolume);
  m_ScrollView->panel()->depth(mPanel->depth() + 1);
  // Inactive nodes are searched too, since RefreshTabs hides the arrows when four tabs or fewer
  // show.
  m_ArrowPaObj->Below<Panel>(Node::Inactive)->depth(mPanel->depth() + 2);
  m_Panel->depth(mPanel->depth() + 1);
}

void EventHub::Exit(ActionDefault act) {
  // Runs before the window closes, and so before the callbacks in m_Act.
  act();
  Out();
}

void EventHub::Out() {
  // Emptied before the callbacks run, so one that opens a hub again adds to a fresh list.
  const ActionDefault act = std::exchange(m_Act, {});
  for (const Tab& tab : Icon) {
    if (tab->UIObj) tab->CloseEvent();
  }
  ZqUtil::RewardEvtName.clear();
  ZqUtil::RewardEvtEnterName.clear();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut, kVolume);
  IView_Tiny::Out();
  Ended(act);
}

void EventHub::Ended(ActionDefault act) {
  constexpr int afterSigningIn = 3;
  act();
  // After the callbacks, so the tutorial moves on only when they are through.
  if (Tut_Switch::sm_bTutToNextScene && Tut_Switch::tutIndex == afterSigningIn) Tut_Switch::TutToNextScene();
}

void EventHub::OnTinyEscape() {
  const std::vector<Ref<PageBox>> boxes = m_Panel->node()->AllBelow<PageBox>();
  // One box for each press; the hub itself closes only when none is left.
  if (!boxes.empty()) return boxes.back()->node()->active(false);
  IView_Tiny::OnTinyEscape();
}

// --- The tabs

std::vector<Tab> EventHub::Shown() const {
  // Worked out anew at each call, in the order of Icon, because RefreshTabs can change which nodes
  // are active.
  std::vector<Tab> shown;
  std::ranges::copy_if(Icon, std::back_inserter(shown), [](const Tab& tab) { return tab->node()->activeSelf(); });
  return shown;
}

Tab EventHub::At(int place) const {
  for (const Tab& tab : Shown()) {
    const bool isThere = std::ranges::any_of(eventKinds::all, [&](const EventKind& kind) {
      return kind.hub == m_hub && kind.tab == tab->type && kind.place == place;  // one stands in both hubs
    });
    if (isThere) return tab;
  }
  return nullptr;
}

// Where somebody asks for a tab that doesn't show, another one serves. A hub that comes by itself has nothing else to
// tell, and that of gifts comes only for what waits there, never to sell.
EventHub::Choice EventHub::Find(WelfareRewardUIType type) const {
  const bool comesByItself = type == WelfareRewardUIType::NULL2;
  const bool tellsOfAll = !comesByItself || m_hub == MainUIType::REWARD;
  if (comesByItself || type == WelfareRewardUIType::NULL_) {
    const Turns turns = Wanted(comesByItself);
    const int count = static_cast<int>(turns.places.size());
    const int stored = Preferences::Int(turns.counter);
    // A finished round stores the count itself: with three places the last one stores 3, which is
    // out of range, so the next visit starts at 0.
    const int first = stored >= 0 && stored < count ? stored : 0;
    for (int i = 0; i < count; ++i) {
      const int turn = (first + i) % count;
      const Tab tab = At(turns.places[static_cast<std::size_t>(turn)]);
      // With places {4, 1, 5} and 1 stored, the order is 1, 5, 4. If 5 is the first that fits, 3
      // is handed back as the next turn. Hidden tabs are passed over.
      if (tab && (tellsOfAll || ActivityDataManager::HasNews(tab->type))) return {tab, turns.counter, turn + 1};
    }
    if (comesByItself) return {};
  }
  const std::vector<Tab> shown = Shown();
  const auto wanted = std::ranges::find(shown, type, [](const Tab& tab) { return tab->type; });
  // No counter goes with this choice, so asking for a certain tab leaves the turns as they were.
  if (wanted != shown.end()) return {*wanted};
  return {shown.empty() ? nullptr : shown.front()};
}

void EventHub::FindFirstShowUI(WelfareRewardUIType type) {
  const Choice choice = Find(type);
  // Stored here and not in Find, so that the trial in Show doesn't use up a turn.
  if (choice.counter) Preferences::Set(choice.counter, choice.next);
  if (choice.tab) Choose(choice.tab);
}

bool EventHub::Shows(WelfareRewardUIType type) const {
  return std::ranges::any_of(Shown(), [type](const Tab& tab) { return tab->type == type; });
}

void EventHub::ShowUIChoose(WelfareRewardUIType type) {
  const std::vector<Tab> shown = Shown();
  const auto place = [&shown](WelfareRewardUIType wanted) {
    return std::ranges::find(shown, wanted, [](const Tab& tab) { return tab->type; }) - shown.begin();
  };
  // A tab that doesn't show gets the count as its place.
  const auto wanted = place(type), current = place(CurUIType()), count = std::ssize(shown);
  if (wanted < count) return Choose(shown[static_cast<std::size_t>(wanted)]);
  // The neighbour on the left, or the second tab from the first. With five tabs, 3 leads to 2 and
  // 0 to 1; a current tab that has gone counts as 5 and leads to 4, the last.
  if (count > 1) Choose(shown[static_cast<std::size_t>(current == 0 ? 1 : current - 1)]);
}

void EventHub::Choose(const Tab& tab) {
  MoveTo(tab);
  tab->ShowCtr();
}

// Up to four tabs stand in the middle. More can be moved, and end at the right edge.
void EventHub::MoveTo(const Tab& tab) {
  const std::vector<Tab> shown = Shown();
  const auto count = static_cast<float>(shown.size());
  const auto place = static_cast<float>(std::ranges::find(shown, tab) - shown.begin());
  const float visible = kFitting;
  // Two tabs give 165, four give 25.
  float x = 305 - kCell / 2 * count;
  // With six tabs, place 1 gives -140, which puts that tab first in view; places 2 to 5 all give
  // -225, the right end.
  if (count > visible) x = count - 1 - place > visible - 1 ? -kCell * place : 615 - kCell * count;
  m_ScrollView->SpringTo({x, 0, 0}, 10);
}

void EventHub::RefreshTabs() {
  const std::size_t before = Shown().size();
  for (const Tab& tab : Icon) tab->RefreshUI();
  // The strip stays put unless the number of tabs has changed. If the current tab has just gone,
  // its place lies past the last one, and a long strip goes to its right end.
  if (m_current && Shown().size() != before) MoveTo(m_current);
  m_BtnGrid->Reposition();
  m_ArrowPaObj->active(Shown().size() > kFitting);
}

WelfareRewardUIType EventHub::CurUIType() const { return m_current ? m_current->type : WelfareRewardUIType::NULL0; }

bool EventHub::ChangeOpenUI(const Tab& tab) {
  if (tab == m_current) return false;
  // The old tab must hear of it while it is still the current one; after that every tab, hidden
  // ones too, learns whether it is chosen.
  if (m_current) m_current->MovePosEvent();
  m_current = tab;
  for (const Tab& one : Icon) one->SetChoosedState(one == tab);
  IsShowActivityBg(false);
  return true;
}

// --- What lies behind

void EventHub::HideMainBg() { ShowMainBg(""); }
void EventHub::ShowMainBg(const std::string& picture) { uiTexMainBg->sprite = picture; }

}  // namespace game
