// The way back from the screen that the top bar serves.
#include <algorithm>

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "events/EventSave.h"
#include "events/competitive/Race.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/places/ViewTiny_NewGoFishing.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "hub/topbar/leaving.h"
#include "hub/topbar/screens.h"
#include "items/ViewTiny_NewBag.h"
#include "platform/StoreChannel.h"
#include "player/zq_UserInfo.h"
#include "social/mails.h"
#include "tutorial/Tut_Switch.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

using Bar = ViewInner_CommTops;
using UI = CurrUIView;

// Screens that are one window.
struct Way {
  CurrUIView screen;
  const char* window;
  bool toHouse = false;               // in the house the bar then slides back
  void (Bar::*restores)() = nullptr;  // what the screen has changed on it
};
constexpr Way kWays[] = {{UI::FishBook, "ViewTiny_FishBook", true, &Bar::ExitFishBook},
                         {UI::Achv, "ViewTiny_Accomplishment", true, &Bar::ExitAchvNew},
                         {UI::ListChallenge, "ViewTiny_ListChallenge", true},
                         {UI::DailyQuest, "ViewTiny_QuestStatus"},
                         {UI::SeasonTheory, "ViewTiny_SeasonTheory", true, &Bar::ExitSeasonTheoryNew},
                         {UI::SeasonTheoryBuy, "ViewTiny_SeasonTheoryBuy"},
                         {UI::SeasonTheoryNotice, "ViewTiny_SeasonTheoryNotice", true},
                         {UI::ActivityUIIntegration, "ViewTiny_RewardMainUImanager", false, &Bar::ExitActivityUI},
                         {UI::WelfareUIIntegration, "ViewTiny_WelfareMainUImanager", false, &Bar::ExitActivityUI}};

// What may lie below the store, the first that shows.
struct Below {
  bool (*isOpen)();
  CurrUIView screen;
};
using Windows = OpenWindows;
constexpr Below kBelowStore[] = {{&Windows::IsBagOrStore, UI::Bag},
                                 {&Windows::IsDecomposition, UI::DecompositionEquip},
                                 {&Windows::IsAchi, UI::Achv},
                                 {&Windows::IsSeasonTheoryBuy, UI::SeasonTheoryBuy},
                                 {&Windows::IsSeasonTheory, UI::SeasonTheory},
                                 {&Windows::IsSeasonTheoryNotice, UI::SeasonTheoryNotice},
                                 {&Windows::IsBook, UI::FishBook},
                                 {&Windows::IsActHero, UI::ActHero},
                                 {&Windows::ISWorldBoss, UI::WorldBoss},
                                 {&Windows::IsEquipChallenge, UI::EquipChallenge},
                                 {&Windows::IsListChallenge, UI::ListChallenge},
                                 {&Windows::IsDailyQuest, UI::DailyQuest},
                                 {&Windows::IsActivityMainUI, UI::ActivityUIIntegration},
                                 {&Windows::IsWelfareMainUI, UI::WelfareUIIntegration},
                                 {&Windows::IsGoFishing, UI::Select}};

bool IsHub() { return UISceneManager::Instance->GetPreScene() == SCENEType::UI_Main; }

}  // namespace

void Bar::TryExit() {
  if (const Ref<Bar> bar = SingleView<Bar>::Living()) bar->_Exit();
}

bool Bar::CanGoBack() const {
  const bool isBookLesson = Tut_Switch::sm_bTutGetAllBook && (Tut_Switch::tutIndex == 1 || Tut_Switch::tutIndex == 2);
  // Any other screen he has opened before the lesson's hand came, and has to leave first.
  const bool isItsScreen = m_eCurrUI == UI::InGame || m_eCurrUI == UI::FishBook || m_eCurrUI == UI::DailyQuest;
  const bool isHeld = isItsScreen && (Tut_Switch::sm_bTutDaily || isBookLesson);
  return !isHeld && !(Tut_Switch::IsTutMode() && m_eCurrUI == UI::Select) && !View_Masks::IsLock();
}

void Bar::_Exit() {
  m_LeadScencOut_Hand->active(false);
  if (!CanGoBack()) return;
  View_Masks::LockSecond(0.2F);
  const bool isHub = IsHub();
  const auto* way = std::ranges::find(kWays, m_eCurrUI, &Way::screen);
  if (way != std::end(kWays)) {
    return Windows::Close(way->window, {this, [this, way, isHub] {
                                          if (isHub && way->toHouse) _MainUISwtich();
                                          if (way->restores) (this->*way->restores)();
                                          // One that was to come up in the house may have waited until the water.
                                          const bool isNotice = way->screen == UI::SeasonTheoryNotice;
                                          if (isNotice && UISceneManager::IsInGame()) SetKind(UI::InGame);
                                        }});
  }
  switch (m_eCurrUI) {
    case UI::Main:
      return StoreChannel::Exit();
    case UI::Select:
      return SingleView<ViewTiny_NewGoFishing>::Instance()->Close(
          isHub ? ActionDefault{this, &Bar::_MainUISwtich} : ActionDefault(), false);
    case UI::InGame:
      if (Race::Type == RaceType::Null || Race::IsMyTimeOut) return LeaveRound();
      if (!FSMManager::Instance || !FSMManager::Instance->IsReadyState()) return;  // a fish has to be finished first
      return ViewTiny_CommonPrompt::RaceNotEndRemider({this, &Bar::LeaveRound});
    case UI::Aqua:
      return AquaUISceneManager::instance()->Return(Data_AquaCurS::m_eLastType == SCENEType::UI_Main
                                                        ? ActionDefault{this, &Bar::_MainUISwtich}
                                                        : ActionDefault());
    case UI::Bag:
      if (actUpgradeOut) return actUpgradeOut();
      if (actOut) return actOut();
      return Windows::Close("ViewTiny_NewBag", {this, [this, isHub] { BagClosed(isHub); }});
    case UI::ActHero:
    case UI::EquipChallenge:
      Windows::Close(m_eCurrUI == UI::ActHero ? "ViewTiny_ActHero" : "ViewTiny_EquipChallenge");
      return isHub || Windows::IsListChallenge() ? ToListOrHouse() : void();
    case UI::WorldBoss:
      return CloseBoss(isHub);
    case UI::LimitStore:
      return CloseStore();
    case UI::DecompositionEquip:
      return CloseMarket();
    default:
      return;
  }
}

void Bar::SetKind(CurrUIView screen) {
  INCtrlBySceneType(screen);
  SetCurrUI(screen);
}

void Bar::ToListOrHouse() { Windows::IsListChallenge() ? SetKind(UI::ListChallenge) : _MainUISwtich(); }

void Bar::BagClosed(bool isHub) {
  if (!OpenScreen::TakesBar(UI::Bag) && isHub) _MainUISwtich();
  if (isHub && UI_HouseMenu::Instance) UI_HouseMenu::Instance->LoadRod(false);
}

void Bar::CloseBoss(bool isHub) {
  constexpr int withoutNotice = 2;
  Windows::Close("ViewTiny_WorldBoss");
  const Ptr<::game::SeasonTheory>& season = zq_UserInfo::UserData()->seasonTheory;
  if (!isHub) {
    SetCurrUI(UI::InGame);
  } else if ((season && season->Season == withoutNotice) || Windows::IsListChallenge()) {
    ToListOrHouse();
  } else if (!ViewQueue::IsHaveQueue(QueueType::SeasonTheory)) {
    _MainUISwtich();
  }
}

// --- From a window to somewhere else

namespace {

// The bar has to be home first, or the harbour's buttons do nothing.
Routine OnceHome(ActionDefault go) {
  while (UISceneManager::IsInMain() && (!Bar::IsInMain() || View_Masks::IsLock())) co_await NextFrame();
  go();
}

}  // namespace

void ZqUtil::LeaveFor(const char* window, ActionDefault go) {
  const Ref<IView_Tiny> living = UI_ViewPool::Find(window).As<IView_Tiny>();
  const Ref<Bar> bar = SingleView<Bar>::Living();
  const auto* way = std::ranges::find(kWays, std::string_view(window), &Way::window);
  if (living) living->Out();
  if (bar && way != std::end(kWays)) {
    if (way->restores) ((*bar).*way->restores)();
    if (way->toHouse && IsHub()) bar->_MainUISwtich();
  }
  PreStart::GoCoroutine(OnceHome(std::move(go)));
}

// --- The store and the market lie over other windows

void Bar::CloseStore() {
  constexpr const char* store = "ViewTiny_RandomStore";
  const auto* below = std::ranges::find_if(kBelowStore, [](const Below& one) { return one.isOpen(); });
  if (below != std::end(kBelowStore)) {
    if (below->screen == UI::Bag) {
      const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living();
      bag->RefreshEquipOn();
      bag->RefreshItem(1);
    }
    if (below->screen == UI::Select) ViewTiny_NewGoFishing::ShowGuide(true);
    SetKind(below->screen);
    if (below->screen != UI::SeasonTheory && below->screen != UI::SeasonTheoryBuy) return Windows::Close(store);
    return Windows::Close(store, [] {
      if (const Ref<IView> season = UI_ViewPool::Find("ViewTiny_SeasonTheory")) season->Call("OnListToggleQuestChange");
    });
  }
  if (UISceneManager::IsInMain()) {
    SetCurrToLock();  // the store gives the bar back
    return Windows::Close(store, {this, &Bar::_MainUISwtich});
  }
  if (UISceneManager::IsInGame()) {
    Windows::Close(store);
    ResetPanelDepth();
    SetKind(UI::InGame);
    if (UISceneManager::IsInFail) ZqUtil::m_TopBackBtnCtrl(false, true);
  } else if (UISceneManager::IsInAqua()) {
    SetKind(UI::Aqua);
    Windows::Close(store);
  } else {
    Debugger::LogError("未知的场景");
  }
}

void Bar::CloseMarket() {
  constexpr const char* market = "ViewTiny_DecompositionEquip";
  const bool isActivity = Windows::IsActivityMainUI();
  if (isActivity || Windows::IsWelfareMainUI()) {
    SetKind(isActivity ? UI::ActivityUIIntegration : UI::WelfareUIIntegration);
    ExitDecompositionEquipTitle();
    Windows::Close(market);
  } else if (UISceneManager::IsInMain()) {
    Windows::Close(market);
    ExitDecompositionEquipTitle();
    _MainUISwtich();
  } else if (UISceneManager::IsInGame()) {
    Windows::Close(market);
    ExitDecompositionEquipTitle();
    SetKind(UI::InGame);
  }
}

// --- Out of a fishing place

void Bar::LeaveRound() {
  constexpr int lessonMinutes = 5;
  if (Tut_Switch::sm_bTutLimitTheShop && UI_HouseMenu::Instance) UI_HouseMenu::Instance->BCanClick(false);
  const DateTime lesson = ToolTime::StringToDate(zq_UserInfo::UserData()->m_nTutRace);
  if (Tut_Switch::sm_bTutRaceOpen && lesson.AddMinutes(lessonMinutes) >= ToolTime::SerTimeNewest) {
    Tut_Switch::sm_bTutRaceOpen = false;
    ViewQueue::End_ChangeExecute();
  }
  PreStart::Instance->CommonMarkDestroy(false);
  if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->Exit();
  ZqUtil::UpdateMailInfo();
}

void Bar::ExitGame() {
  PreStart::Instance->CommonMarkDestroy(false);
  if (ViewInner_InGame::Instance) ViewInner_InGame::Instance->_Exit();
  Instance()->SwitchTopBar_AtOnce(true);
}

}  // namespace game
