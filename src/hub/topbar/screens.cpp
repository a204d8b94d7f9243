// What the top bar shows on which screen.
#include "hub/topbar/screens.h"

#include <algorithm>
#include <ranges>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "engine/widgets.h"
#include "fishing/round/FSMManager.h"
#include "player/topbar/RoleValue.h"
#include "quests/quests.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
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
  MarketTitle = 512
};

enum class Home { Stays, Back, Away };  // the energy's counter

struct Look {
  CurrUIView screen;
  unsigned shown = 0, hidden = 0;
  Home energy = Home::Stays;
};

using enum CurrUIView;
constexpr Look kLooks[] = {
    {Main, Exp | Gold, BagTitle | AquaTitle | AchvTitle | BookTitle | MarketTitle | FishCoin, Home::Back},
    {InGame, Exp, BagTitle | AquaTitle, Home::Back},
    {Aqua, AquaTitle, 0, Home::Away},
    {FishBook, BookTitle, Energy | Exp | BagTitle},
    {Achv, AchvTitle, Energy | Exp},
    {Bag, Exp | BagTitle, 0, Home::Away},
    {FishingSucceed, 0, AchvTitle},
    {ActivityUIIntegration, 0, Exp | BagTitle, Home::Back},
    {WelfareUIIntegration, 0, Exp | BagTitle, Home::Back},
    {DecompositionEquip, MarketTitle | FishCoin, Energy | Gold | Exp | BagTitle | BookTitle},
    {SeasonTheory, SeasonTitle, Energy | Exp},
    {SeasonTheoryBuy, SeasonTitle, Energy | Exp},
    {LimitStore, Energy | Exp | Gold,
     BagTitle | AquaTitle | AchvTitle | SeasonTitle | BookTitle | MarketTitle | FishCoin, Home::Back},
    // From "Where from" they follow the bag.
    {ActHero, 0, BagTitle, Home::Back},
    {WorldBoss, 0, BagTitle, Home::Back},
    {EquipChallenge, 0, BagTitle, Home::Back},
    {ListChallenge, 0, BagTitle, Home::Back},
    // These leave it as it is.
    {Select},
    {Chest},
    {Transition},
    {Activity},
    {DailyQuest},
    {SeasonTheoryNotice}};

constexpr Vec3 kOutOfSight(88888);

constexpr std::pair<const char*, CurrUIView> kWindows[] = {{"ViewTiny_NewGoFishing", Select},
                                                           {"ViewTiny_FishBook", FishBook},
                                                           {"ViewTiny_Accomplishment", Achv},
                                                           {"ViewTiny_NewBag", Bag},
                                                           {"ViewTiny_ActHero", ActHero},
                                                           {"ViewTiny_WorldBoss", WorldBoss},
                                                           {"ViewTiny_EquipChallenge", EquipChallenge},
                                                           {"ViewTiny_ListChallenge", ListChallenge},
                                                           {"ViewTiny_RandomStore", LimitStore},
                                                           {"ViewTiny_QuestStatus", DailyQuest},
                                                           {"ViewTiny_RewardMainUImanager", ActivityUIIntegration},
                                                           {"ViewTiny_WelfareMainUImanager", WelfareUIIntegration},
                                                           {"ViewTiny_DecompositionEquip", DecompositionEquip},
                                                           {"ViewTiny_SeasonTheory", SeasonTheory},
                                                           {"ViewTiny_SeasonTheoryBuy", SeasonTheoryBuy},
                                                           {"ViewTiny_SeasonTheoryNotice", SeasonTheoryNotice}};

const std::pair<const char*, CurrUIView>* Served(const IView_Tiny& window) {
  const auto* const found = std::ranges::find(kWindows, ClassNameOf(window), [](const auto& one) { return one.first; });
  return found == std::end(kWindows) ? nullptr : found;
}

}  // namespace

OpenScreen OpenScreen::Find(CurrUIView left) {
  for (const Ref<IView_Tiny>& window : std::views::reverse(IView_Tiny::StackUI())) {
    if (!window || !window->node()->active()) continue;
    const auto* const served = Served(*window);
    if (served && served->second != left) return {window, served->second};
  }
  return {};
}

bool OpenScreen::TakesBar(CurrUIView left) {
  const OpenScreen below = Find(left);
  if (!below.window) return false;
  const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
  bar->SetPanelDepth(false, below.window->GetPanel()->depth());
  bar->ResetTopBar(false);
  bar->INCtrlBySceneType(below.kind);
  ViewInner_CommTops::SetCurrUI(below.kind);
  return true;
}

void OpenScreen::CloseAll() {
  for (const Ref<IView_Tiny>& window : std::views::reverse(std::vector(IView_Tiny::StackUI()))) {
    if (window && Served(*window)) window->Out();
  }
}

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
  m_btnBack->isEnabled(true);
  const auto* look = std::ranges::find(kLooks, type, &Look::screen);
  if (look == std::end(kLooks)) return Debugger::LogError("不支持此类型");
  if (type == InGame) {
    if (Tut_Switch::sm_bNovice) m_btnBack->isEnabled(false);
    if (!UISceneManager::IsInGame()) return;
    if (!FSMManager::Instance || !FSMManager::Instance->IsGetGameSate(FSMRule::GameDefeat_R)) {
      PreStart::Instance->OpenMainQuest();
    }
  }

  Show(look->shown, look->hidden);
  if (look->energy != Home::Stays) {
    currEnergy->node()->localPosition(look->energy == Home::Back ? m_energyHome : kOutOfSight);
  }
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

void ViewInner_CommTops::ExitActivityUI() {
  if (OpenScreen::TakesBar(m_eCurrUI)) return;
  UISceneManager::Instance->GetPreScene() == SCENEType::UI_Main ? SetPanel() : SetKind(CurrUIView::InGame);
  Show(Exp, 0);
}
void ViewInner_CommTops::ExitAchvNew() { Show(Energy | Exp, AchvTitle); }
void ViewInner_CommTops::ExitSeasonTheoryNew() { Show(Energy | Exp, SeasonTitle); }
void ViewInner_CommTops::ExitFishBook() { Show(Energy | Exp, BookTitle); }
void ViewInner_CommTops::ExitDecompositionEquipTitle() { Show(Energy | Gold | Exp, MarketTitle | FishCoin); }

}  // namespace game
