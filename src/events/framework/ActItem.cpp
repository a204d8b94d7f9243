/*
 * Fills one row of the event list and leads from it to the event. Init sets up the row in one of
 * two ways: the daily energy looks at the clock again and again and hides itself when there is
 * nothing to show, while other events get a picture, a title and their times once. A tap goes to
 * Enter, which checks the level, asks WayTo for an action, hides the list and runs it. The action
 * carries a way back that shows the list again or closes it.
 */
#include "events/framework/ActItem.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "core/util/dates.h"
#include "engine/animator.h"
#include "engine/texture.h"
#include "engine/widgets.h"
#include "events/calendar/zq_DailyVitReward.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "events/framework/EventKinds.h"
#include "events/framework/ViewTiny_Activity.h"
#include "events/framework/ViewTiny_ImageShow.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/notices/HttpBor.h"
#include "player/zq_UserInfo.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ActItem, Component)

namespace {

constexpr const char* kVisit = "ActivityList";

// The time is moved from the server's zone to the player's before it is written, so both ends of
// the period read by his own clock.
std::string Day(DateTime servers) {
  const DateTime time = ToolTime::DoTime2LocalZone(servers);
  return IsChinese() ? ZqUtil::ConvertDateTimeToSpecilPlusYear(time) : time.Text("dd/MM/yyyy HH:mm");
}

// The popup is fetched when the action runs, not when it is made. The name is kept as a bare
// pointer, so it must outlive the action, as a literal does.
ActionDefault ToPopup(const char* name, const ActionDefault& back) {
  return [name, back] {
    const Ref<IView_Tiny> popup = UI_ViewPool::GiveTinyUI(name);
    popup->SetOnceAct_DisMissAfter(back);
    OpenWindows::Open(popup);
  };
}

// Without a tab the result is an empty action, which Enter takes as no way at all. Whether the
// event is running isn't asked here.
ActionDefault ToTab(WelfareRewardUIType tab, const ActionDefault& back) {
  if (!ActivityDataManager::HasTab(tab)) return {};
  return [tab, back] { EventHub::Open(tab, kVisit, back); };
}

// There is no way back from here, so the list is closed for good instead of staying hidden. It is
// looked up by name because WayTo can also be called from elsewhere, with no list open.
void GoFishing() {
  if (const Ref<IView> list = UI_ViewPool::Find("ViewTiny_Activity")) list->Out();
  UI_HouseMenu::Instance->_GoFishing();
}

void GoToSeason() {
  if (const Ref<IView> list = UI_ViewPool::Find("ViewTiny_Activity")) list->Out();
  UI_HouseMenu::Instance->SeasonTheoryCtrl(false);
}

}  // namespace

// Nothing opens yet: the caller gets an action to run later and can test it for being empty first.
// Codes without a case of their own are looked up in the table of event kinds and lead to the tab
// of their row.
ActionDefault ActItem::WayTo(const ActivityItemData& event, const ActionDefault& back) {
  using Code = CallBoardCSProtocal;
  const auto code = static_cast<Code>(event.returnenum);
  switch (code) {
    case Code::GoStore:
      return [back] { ZqUtil::Zarn_JewelMark(true, {}, back); };
    case Code::GoChest:
      return [back] {
        UI_HouseMenu::Instance->_Chest();
        ViewTiny_RandomStore::Instance()->act_OutChest = back;
      };
    case Code::GoFishing:
      return &GoFishing;
    case Code::SeasonTheory:
      return &GoToSeason;
    case Code::OneImage:
      // The event is captured as a copy, since the reference may be gone by the time the action
      // runs.
      return [event, back] {
        const auto picture = SingleView<ViewTiny_ImageShow>::Instance();
        picture->SetOnceAct_DisMissAfter(back);
        picture->Show(event.mainArg, event.title, event.content, event.WebUrl);
      };
    case Code::DailyReward7:
      return ToPopup("ViewTiny_SevenDaysSign", back);
    case Code::DailyReward30:
      return ToPopup("ViewTiny_SignJewels", back);
    case Code::MGoldDouble:
      return ToPopup("ViewTiny_DoubleGolds", back);
    case Code::SpecailEvent_01:
      return ToPopup("ViewTiny_RedpackAct", back);
    case Code::SpecailEvent_02:
      return ToPopup("ViewTiny_FireWorkAct", back);
    default:
      const auto* const kind = std::ranges::find(eventKinds::all, code, &EventKind::code);
      return kind == std::end(eventKinds::all) ? ActionDefault() : ToTab(kind->tab, back);
  }
}

void ActItem::Init(const Ptr<ActivityItemData>& event, int index) {
  // Only the rows 0 to 3 have an entrance clip, Item_0 to Item_3; from index 4 on a row is simply
  // there.
  constexpr int coming = 4;
  mydata = event;
  const bool isGift = event->returnenum == +CallBoardCSProtocal::DailyEnergy;
  m_BtnVitReward->node()->active(isGift);
  if (isGift) {
    m_lblTitle->text(LocalizationFishS::Get("energyact"));
    m_BtnVitReward->onClick = &zq_DailyVitReward::GiveVitToPlayer;
    Every(1, {this, &ActItem::ShowGift}, "", 0);
    // A direct call besides the timer, so that the row is right as soon as Init returns.
    ShowGift();
  } else {
    HttpBor::LoadBoardImage(m_Bg, event->texturename);
    m_lblTitle->text(LocalizationFishS::PreFont(event->texturename, ""));
    OverTimeLb->text(Day(event->starttime) + "—" + Day(event->overtime));
  }
  ReturnToActivitySceneBtn->onClick = {this, &ActItem::Enter};
  if (index < coming) anim->Start("Item_" + std::to_string(index));
}

// The row comes and goes with LookNow: with no look it is hidden, and a later call shows it again.
// The button is enabled only while the energy can be taken.
void ActItem::ShowGift() {
  const auto look = zq_DailyVitReward::LookNow();
  node()->active(look.has_value());
  if (!look) return;
  const std::string picture = look->isEvening ? "VitEve" : "VitMor";
  m_Bg->texture = Resources::Load<Texture>("ScaleTexture/DailyVitReward/" + picture);
  m_BtnVitReward->isEnabled(look->canTake);
}

// What opens takes the list's place, until it closes.
void ActItem::Enter() {
  const int level = zq_UserInfo::UserData()->m_nLevel();
  // Both bounds belong to the range: with 10 to 20, levels 10 and 20 get in, 9 and 21 don't.
  if (level < mydata->Participatelevel_Min || level > mydata->Participatelevel_Max) {
    return CommUIRem::ShowCommonMark("_Level_Open", "", {}, 1.3F, {mydata->Participatelevel_Min});
  }
  const Ref<ViewTiny_Activity> list = node()->Above<ViewTiny_Activity>();
  // The player may have ended up outside the main scene by then; there the list is closed rather
  // than shown.
  const auto comeBack = [list] { UISceneManager::IsInMain() ? list->node()->active(true) : list->Out(); };
  const ActionDefault way = WayTo(*mydata, {list, comeBack});
  // This has to be tested before the list is hidden, or a tap on an event that only tells about
  // itself would leave nothing on the screen.
  if (!way) return;
  // Hidden before the way runs: should `back` be called at once, the list still ends up visible.
  list->node()->active(false);
  way();
}

}  // namespace game
