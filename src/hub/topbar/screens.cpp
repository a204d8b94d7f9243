// The windows that fill the screen: what the top bar shows on each, and to whom it goes when one of them has closed.
#include "hub/topbar/screens.h"

#include <algorithm>
#include <ranges>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "engine/log.h"
#include "engine/time.h"
#include "engine/touch.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/pressToCast.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/parts.h"
#include "player/topbar/RoleValue.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

// In the order of Parts().
enum Part : unsigned {
  Energy = 1,
  Exp = 2,
  Gold = 4,
  FishCoin = 8,
  BagTitle = 16,
  AquaTitle = 32,
  AchvTitle = 64,
  SeasonTitle = 128,
  BookTitle = 256,
  MarketTitle = 512,
  Counters = Energy | Exp | Gold
};

enum class Stands {
  Alone,      // the bar comes in with it, and the water hides
  OverWater,  // the bar comes in with it, and the water stays as it is
  Below       // the bar stays as it was
};

using enum CurrUIView;
struct Row {
  CurrUIView screen;
  unsigned parts = Counters;  // of the bar
  const char* window = nullptr;
  Stands stands = Stands::Alone;
  bool endsAtOnce = false;  // in the house the bar is there again without its way
};
constexpr Row kScreens[] = {
    {Main},
    {InGame},
    {Aqua, Exp | Gold | AquaTitle},
    {Select, Counters, "ViewTiny_NewGoFishing", Stands::Below},
    {DailyQuest, Counters, "ViewTiny_QuestStatus", Stands::Below, true},
    {FishBook, Gold | BookTitle, "ViewTiny_FishBook"},
    {Achv, Gold | AchvTitle, "ViewTiny_Accomplishment"},
    {Bag, Exp | Gold | BagTitle, "ViewTiny_NewBag"},
    {ActHero, Counters, "ViewTiny_ActHero"},
    {WorldBoss, Counters, "ViewTiny_WorldBoss"},
    {EquipChallenge, Counters, "ViewTiny_EquipChallenge"},
    {ListChallenge, Counters, "ViewTiny_ListChallenge"},
    {ActivityUIIntegration, Energy | Gold, "ViewTiny_RewardMainUImanager", Stands::Alone, true},
    {WelfareUIIntegration, Energy | Gold, "ViewTiny_WelfareMainUImanager", Stands::Alone, true},
    {SeasonTheory, Gold | SeasonTitle, "ViewTiny_SeasonTheory"},
    {SeasonTheoryBuy, Gold | SeasonTitle, "ViewTiny_SeasonTheoryBuy", Stands::OverWater},
    {SeasonTheoryNotice, Counters, "ViewTiny_SeasonTheoryNotice", Stands::OverWater},
    {LimitStore, Counters, "ViewTiny_RandomStore", Stands::OverWater},
    {DecompositionEquip, FishCoin | MarketTitle, "ViewTiny_DecompositionEquip", Stands::OverWater},
    {Chest},
    {Transition},
    {Activity},
    {FishingSucceed}};

const Row* RowOf(const IView_Tiny& window) {
  const auto* const found = std::ranges::find_if(
      kScreens, [&window](const Row& row) { return row.window && UI_ViewPool::Living(row.window).get() == &window; });
  return found == std::end(kScreens) ? nullptr : found;
}

// --- The water behind them

// What a window leaves of it. Through one that comes or goes the place is seen, but its bars come back when that has
// gone: until then the player is elsewhere.
Water LeftBy(const IView_Tiny& window) {
  const Row* const row = RowOf(window);
  if (!row || row->stands != Stands::Alone) return Water::Whole;
  const bool isSolid = window.GetPanel()->alpha() == 1 && !window.isClosing();
  return isSolid ? Water::Hidden : std::min(FSMManager::Instance->water, Water::WithoutBars);
}

void ShowLoss(bool isShown) {
  const Ref<ViewInGame_FailV2> loss = SingleView<ViewInGame_FailV2>::Living();
  if (loss && IsRoundLost()) loss->node()->active(isShown);
}

void HideWater() {
  ShowLoss(false);
  ZqUtil::PressToCastCtrl(false);
  CameraSubst::SetFailedBlur(true);
  FSMManager::Instance->HideScene();
}

void ShowWater() {
  ShowLoss(true);
  FSMManager::Instance->ShowScene(false);
  if (!IsRoundLost()) CameraSubst::SetFailedBlur(false);
}

// A lost fish has none, but the player may have put on something else.
void GiveBars() {
  if (!IsRoundLost()) {
    const Ref<ViewInner_InGame> bars = UI_InGame::Instance()->m_actionCtrl;
    if (!bars->node()->active()) bars->In();
    FSMManager::Instance->SceneFishingEquipRefresh();
    ZqUtil::PressToCastCtrl(true);
  }
  if (IsRoundLost() || FSMManager::Instance->IsReadyState()) UI_InGame::UnitiveOut();
}

// --- The ways of the scenes

bool isSceneGoing = false;
std::int64_t leftIn = -1;  // the frame in which one that was seen has gone: the next one in its place doesn't fade in

// The season's notice comes at once after the world boss, and takes the bar over from him. That of the second season
// has none.
bool IsNoticeNext(const Row& left) {
  constexpr int withoutBar = 2;
  return left.screen == WorldBoss && UISceneManager::IsInMain() && ViewQueue::IsHaveQueue(QueueType::SeasonTheory) &&
         zq_UserInfo::UserData()->seasonTheory->Season != withoutBar;
}

}  // namespace

// --- Who stands

OpenScreen OpenScreen::Find() {
  for (const Ref<IView_Tiny>& window : std::views::reverse(IView_Tiny::StackUI())) {
    const Row* const row = window->node()->active() ? RowOf(*window) : nullptr;
    if (row) return {window, row->screen};
  }
  return {};
}

bool OpenScreen::Covers(const IView& window) {
  const auto open = IView_Tiny::StackUI();
  const auto place = [&open](const IView* one) { return std::ranges::find(open, one, &Ref<IView_Tiny>::get); };
  const Ref<IView_Tiny> screen = Find().window;
  return screen && place(&window) < place(screen.get());
}

void OpenScreen::CloseAll(bool isToWater) {
  isSceneGoing = true;
  for (const Ref<IView_Tiny>& window : std::views::reverse(IView_Tiny::StackUI())) {
    if (!window || (isToWater && window->comesAlong)) continue;
    Log::Guard("A window that ends with its scene", [&window] { window->Out(); });
  }
  isSceneGoing = false;
}

void OpenScreen::Expect(const Ref<IView_Tiny>& window) {
  const Row* const row = window ? RowOf(*window) : nullptr;
  if (!row || !ViewInner_CommTops::IsOnTheWay()) return;
  const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
  bar->ResetTopBar(false);
  bar->SwitchTopBar_AtOnce(true);
  bar->SetKind(row->screen);
}

Ref<IView_Tiny> OpenScreen::Expected(CurrUIView served) {
  const auto* const row = std::ranges::find(kScreens, served, &Row::screen);
  if (row == std::end(kScreens) || !row->window) return nullptr;
  return UI_ViewPool::Living(row->window).As<IView_Tiny>();
}

bool OpenScreen::Follows(const IView_Tiny& window) {
  const Row* const row = leftIn == Time::frame() ? RowOf(window) : nullptr;
  return row && row->stands != Stands::Below;
}

void OpenScreen::Came(const Ref<IView_Tiny>& window) {
  const Row* const row = RowOf(*window);
  if (!row && window->bar == BarPlace::AsBefore) return;
  const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
  if (!row) return bar->FindDepth();
  if (row->stands == Stands::Below) return bar->SetKind(row->screen);
  window->start(ViewInner_CommTops::ComeIn(window, row->screen));
}

ActionDefault OpenScreen::Leaves(const Ref<IView_Tiny>& window) {
  const Row* const row = RowOf(*window);
  if (isSceneGoing || (!row && window->bar == BarPlace::AsBefore)) return {};
  if (row && !UIManager::IsLifeOn(window) && !ViewInner_CommTops::Serves(row->screen)) return {};
  if (row && window->Running()) leftIn = Time::frame();
  return [row] {
    const Ref<ViewInner_CommTops> bar = SingleView<ViewInner_CommTops>::Living();
    if (!bar) return;
    if (!row) return bar->FindDepth();
    CoverWater();
    if (const OpenScreen below = Find(); below.window) return bar->Serve(below);
    if (!IsNoticeNext(*row)) bar->ServeScene(row->endsAtOnce);
    Renew();
  };
}

// Its bars, its cameras, and what tells of a lost fish.
void OpenScreen::CoverWater() {
  if (!UISceneManager::IsInGame() || !FSMManager::Instance) return;
  Water now = Water::Whole;
  for (const Ref<IView_Tiny>& window : IView_Tiny::StackUI()) now = std::max(now, LeftBy(*window));
  const Water before = std::exchange(FSMManager::Instance->water, now);
  if (now == before) return;
  if (now == Water::Hidden) return HideWater();
  if (before == Water::Hidden) ShowWater();
  if (now == Water::Whole) GiveBars();
}

// What one that fills the screen covers waits until that has closed.
void OpenScreen::Renew() {
  constexpr const char* name = "Renew";
  if (Touch::isDown()) {
    if (!PreStart::Instance->HasCall(name)) PreStart::Instance->After(0, &Renew, name);
    return;
  }
  for (const Ref<IView_Tiny>& window : IView_Tiny::StackUI()) {
    if (!window || Covers(*window)) continue;
    for (const Ref<Component>& part : window->node()->AllBelow<Component>()) {
      if (part) Log::Guard(name, [&part] { part->Call(name); });
    }
  }
}

// --- Whom the bar serves

// Where the uppermost window that has a say wants it.
void ViewInner_CommTops::FindDepth() {
  for (const Ref<IView_Tiny>& window : std::views::reverse(IView_Tiny::StackUI())) {
    if (!window->node()->active()) continue;
    if (window->bar == BarPlace::Below) return SetPanelDepth(false, 0);
    if (window->bar == BarPlace::Above || RowOf(*window)) return SetPanelDepth(false, window->GetPanel()->depth());
  }
  ResetPanelDepth();
}

Routine ViewInner_CommTops::ComeIn(Ref<IView_Tiny> window, CurrUIView kind) {
  const InputLock lock;
  const Ref<Panel> panel = window->GetPanel();
  const Ref<ViewInner_CommTops> bar = Instance();
  panel->alpha(OpenScreen::Follows(*window) ? 1 : 0);
  OpenScreen::CoverWater();
  // The window before this one may have sent it home.
  bar->m_goingHome.Stop();
  bar->m_switching.Stop();
  bar->node()->localPosition(Vec3(0));
  bar->SetPanelDepth(false, panel->depth());
  bar->ResetTopBar(false);
  bar->SwitchTopBar(true, true, false);
  bar->INCtrlBySceneType(kind);
  co_await NextFrame();
  if (window->isClosing()) co_return;
  co_await Tween::Alpha(panel, 1, 0.4F).ending();
  if (OpenScreen::Find().window == window) SetCurrUI(kind);  // else another one has come or gone since
  OpenScreen::CoverWater();
}

void ViewInner_CommTops::Serve(const OpenScreen& open) {
  m_goingHome.Stop();
  m_switching.Stop();
  FindDepth();
  ResetTopBar(false);
  SwitchTopBar_AtOnce(true);
  SetKind(open.kind);
  OpenScreen::Renew();
}

void ViewInner_CommTops::ServeScene(bool atOnce) {
  const bool isToHouse = UISceneManager::Instance->GetPreScene() == SCENEType::UI_Main;
  if (UISceneManager::IsInMain()) {
    if (!isToHouse) return;  // on the way to the water
    if (!m_tmWithHead->active()) return atOnce ? SetPanel() : _MainUISwtich();
    FindDepth();
    SetKind(Main);
  } else if (UISceneManager::IsInGame()) {
    FindDepth();
    SetKind(InGame);
  } else if (UISceneManager::IsInAqua()) {
    SetKind(Aqua);
  }
}

// --- What it shows

std::array<Ref<Node>, 10> ViewInner_CommTops::Parts() const {
  return {currEnergy->node(),    m_ExpValue->node(), currGold->node(), currFishCoin->node(), m_BagAndStoreParent,
          m_goFishAndAquaParent, m_goAchv,           m_goSeasonTheory, m_goFishBook,         go_DecompositionEquip};
}

void ViewInner_CommTops::Show(unsigned shown, unsigned hidden) {
  const auto parts = Parts();
  for (std::size_t i = 0; i < parts.size(); ++i) {
    if ((shown | hidden) >> i & 1) parts[i]->active(shown >> i & 1);
  }
}

void ViewInner_CommTops::INCtrlBySceneType(CurrUIView type) {
  m_btnBack->isEnabled(IView::TopBarNow() == TopBar::Free);
  const auto* row = std::ranges::find(kScreens, type, &Row::screen);
  if (row == std::end(kScreens)) return Debugger::LogError("不支持此类型");
  if (type == InGame) {
    if (Tut_Switch::sm_bNovice) m_btnBack->isEnabled(false);
    if (!UISceneManager::IsInGame()) return;
    if (!IsRoundLost()) PreStart::Instance->OpenMainQuest();
  }
  Show(row->parts, ~row->parts);
  if (type == Main) {
    PreStart::Instance->MainQuestRefreshCtrl(false);
    PreStart::Instance->OpenMainQuest();
  } else if (type == Aqua) {
    mGo->localPosition({0, 200, 0});
    SwitchTopBar(false, true, false);  // it may have come in for the store
    ZqUtil::MainQuestCloseCtr();
  } else if (type == Bag) {
    m_goBag->active(true);
    m_goStore->active(false);
    m_goDebris->active(false);
  }
}

void ViewInner_CommTops::ExitActivityUI() { Show(Exp, 0); }
void ViewInner_CommTops::ExitAchvNew() { Show(Energy | Exp, AchvTitle); }
void ViewInner_CommTops::ExitSeasonTheoryNew() { Show(Energy | Exp, SeasonTitle); }
void ViewInner_CommTops::ExitFishBook() { Show(Energy | Exp, BookTitle); }
void ViewInner_CommTops::ExitDecompositionEquipTitle() { Show(Energy | Gold | Exp, MarketTitle | FishCoin); }

}  // namespace game
