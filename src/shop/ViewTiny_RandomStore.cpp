/*
 * Builds the store from the server's feed and keeps it up to date while it is open. Open asks for
 * the feed, AddProducts sorts it into lists, and InitProduct fills the grids, measures the
 * sections and stacks them. Renew asks again quietly and goes down the same path, so the filling
 * has to bear being repeated. Tick counts down to the change of the hot products and then tries to
 * close the store. Out runs the callbacks that others have left and brings the events' windows
 * back.
 */
#include "shop/ViewTiny_RandomStore.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/framework/activities.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/AskQuietly.h"
#include "payment/gifts.h"
#include "payment/mall/ViewTiny_PayMall.h"
#include "payment/monthcards/MonthCardUICtr.h"
#include "platform/AdTransfer.h"
#include "quests/liveness.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "shop/ViewTiny_BuyLimit_MakeSure.h"
#include "shop/cells/AdvertEnergyItem.h"
#include "shop/cells/EnergyGiftItem.h"
#include "shop/cells/PackCard.h"
#include "shop/cells/ProductPrefab.h"
#include "shop/cells/StoreItemPrefab.h"
#include "shop/chests/BoxProduct.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/Lesson.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/FitMode.h"
#include "ui/window/UISceneManager.h"
#include "web/EVT.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_RandomStore, IView_Tiny)

namespace {

// CalculateBgHeight turns counts into rows with it, so it has to agree with the columns of the
// grids.
constexpr int kPerRow = 3;

// The events' windows lie below and would shine through.
void ShowEvents(bool areShown) {
  for (const char* name : {"ViewTiny_RewardMainUImanager", "ViewTiny_WelfareMainUImanager"}) {
    if (const Ref<IView> window = UI_ViewPool::Find(name)) window->node()->active(areShown);
  }
}

// They would stand above the store.
void HideSeasonPopups() {
  const Ref<IView> season = UI_ViewPool::Find("ViewTiny_SeasonTheory");
  if (!season) return;
  for (const char* popup : {"SeasonTheoryRewardShowActive", "SeasonTheoryBuyLvActive", "SeasonTheoryLvUpShowActive",
                            "SeasonTheoryOneKeyShowActive", "SeasonTheoryGetRewardActive"}) {
    season->Call(popup, false);
  }
}

Routine RenewLiveness() {
  co_await Seconds(1);
  ZqUtil::RefreshLiveness();
}

// Clears a grid before it is filled again; without it a second answer would double the cells.
void Empty(const Ref<Grid>& grid) {
  for (const Ref<Node>& cell : grid->node()->children()) Destroy(cell);
}

template <class Cell>
Ref<Cell> Add(const Ptr<Template>& cell, const Ref<Grid>& grid) {
  // The caller fills the copy and repositions the grid after the last one.
  const Ref<Node> copy = cell->root->Copy(grid->node());
  copy->localScale(1);
  copy->active(true);
  return copy->Get<Cell>();
}

}  // namespace

// --- In and out

void ViewTiny_RandomStore::OnCreated() {
  IView_Tiny::OnCreated();
  // Invisible until InitProduct has filled it and fades it in.
  widget_Store->alpha(0);
  // Before SortProduct, which places the sections by their heights.
  bg_MonthCard->height(monthCard->Show());
  btn_Mall->onClick = [] { SingleView<ViewTiny_PayMall>::Instance()->Show(); };
  Item_Bgs = {bg_Box, bg_Jewel, bg_MonthCard, bg_Gold, bg_Energy};
  SortProduct(bg_Box);
  TellHours();
  ZqUtil::SetScreenScale(go_ScreenApply);
  constexpr float fade = 0.45F;
  After(fade, [] { ShowEvents(false); });  // until then they are what it covers
}

// The server's hours; who plays in English may live anywhere and reads his own.
void ViewTiny_RandomStore::TellHours() {
  const auto hour = [offset = ToolTime::GetHoursZoneOffset()](int servers) -> Text::Value {
    if (!LocalizationFishS::IsEnglish()) return servers;
    // The 48 keeps the sum above zero for offsets behind the server: hour 1 with an offset of -14
    // gives 35 % 24, so 11:00.
    return std::to_string((servers + offset + 48) % 24) + ":00";
  };
  lbl_LimitDesc->text(LocalizationFishS::Get("Helpinstructions_1", {hour(1), hour(13)}));
}

void ViewTiny_RandomStore::Open(const ActionDefault&) {
  HideSeasonPopups();  // which take the top bar down with them
  In();
  GetProducts();
  PreStart::Instance->CommonMarkDestroy(false);
}

void ViewTiny_RandomStore::In() {
  IView_Tiny::In();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn);
  // One above the window's own panel, so that the list is drawn over its background.
  scroll->panel()->depth(mPanel->depth() + 1);
}

void ViewTiny_RandomStore::Close(const ActionDefault& act) {
  // Runs while the store is still open, before the callbacks in Out.
  act();
  Out();
}

void ViewTiny_RandomStore::Out() {
  constexpr int lastStep = 4;
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  ZqUtil::RewardEvtName.clear();
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->canCast = true;
  // Leaving the store at the last step is what ends this lesson; the queue of windows that waited
  // for it may go on.
  if (Tut_Switch::sm_bTutLimitTheShop && Tut_Switch::tutIndex == lastStep) {
    Tut_Switch::sm_bTutLimitTheShop = false;
    ViewQueue::End_ChangeExecute();
    Tut_Switch::tutIndex = 0;
  }
  act_Out();
  act_Out1();
  // Set by GoOnWithLessons when a chest lesson led here.
  act_OutChest();
  ShowEvents(true);
  IView_Tiny::Out();
}

void ViewTiny_RandomStore::LocateStore(StoreType section) {
  const auto to = [this](float place) { scroll->SpringTo({0, place, 0}, 10); };
  // Chests and jewels lie above the cards and keep fixed places. Gold and energy lie below and
  // move with their height: with cards of 300 the gold is at 2527.
  const float cards = bg_MonthCard->height();  // more when the player has a money card
  switch (section) {
    case StoreType::HotStore:
      break;
    case StoreType::BoxStore:
      return to(585);
    case StoreType::JewelStore:
      return to(1381);
    case StoreType::GoldStore:
      return to(2227 + cards);
    case StoreType::EnergyStore:
      return to(2690 + cards);
  }
}

void ViewTiny_RandomStore::Tick() {
  // Unknown until an entry of the feed brings the time.
  if (!_nextFreeTurnTime) return;
  const TimeSpan left = *_nextFreeTurnTime - ToolTime::SerTimeNewest;
  const int seconds = std::max(0, static_cast<int>(left.totalSeconds()));
  // 3725 seconds are shown as 1, 2 and 5.
  lbl_Time->text(LocalizationFishS::Get("_Store_Countdown", {seconds / 3600, seconds / 60 % 60, seconds % 60}));
  if (left > TimeSpan()) return;
  // The question goes first, and the store follows on a later tick, when it is the top window
  // again.
  if (const auto question = SingleView<ViewTiny_BuyLimit_MakeSure>::Living()) return question->Close();  // it is gone
  if (UIManager::GetTopViewTiny() == this) ViewInner_CommTops::TryExit();  // as soon as nothing else holds the player
}

// --- What it sells

void ViewTiny_RandomStore::GetProducts() {
  m_isAsking = true;
  AskPatiently<proto::ReqLimitShopInfo, zq_ShopInfoData>({this, &ViewTiny_RandomStore::AddProducts});
}

// The server alone knows what the player has bought of it.
void ViewTiny_RandomStore::Renew() {
  if (_nextFreeTurnTime && *_nextFreeTurnTime <= ToolTime::SerTimeNewest) return;  // it closes
  // The order matters: while the hand is busy the flag stays untouched, otherwise it would be set
  // without a request and block the later ones. If an answer is still due, no second request is
  // sent.
  if (!Lesson::IsHandFree() || std::exchange(m_isAsking, true)) return;  // the hand points at one of them
  AskQuietly<proto::ReqLimitShopInfo, zq_ShopInfoData>({this, &ViewTiny_RandomStore::AddProducts});
}

void ViewTiny_RandomStore::AddProducts(const zq_ShopInfoData& feed) {
  m_isAsking = false;
  // Before InitProduct, because the chests and the energy offers read their adverts from it.
  LimitAdvertInfo = Ptr<AdvertInfos>::New(feed.LimitAdvertInfo);
  list_HotProducts.clear();  // it may be opened twice
  for (const Ptr<zq_LimitProduct>& entry : feed.LimitShopInfo) {
    list_HotProducts.push_back(Ptr<zq_Product>::New(*entry));
    if (!entry->t13.empty()) _nextFreeTurnTime = ToolTime::StringToDate(entry->t13);
  }
  // Stable, so products of one group keep the server's order.
  std::ranges::stable_sort(list_HotProducts, {}, [](const Ptr<zq_Product>& product) { return product->groupID; });
  list_GoldProducts = ProductsOf(feed.LimitGoldInfo);
  list_EnergyProducts = ProductsOf(feed.LimitVitInfo);
  const JewelPacks jewels(feed.LimitMallInfo);
  list_JewelProducts = jewels.products;
  // Runs in step with list_JewelProducts: the same index means the same pack.
  listPay = jewels.pay;
  InitProduct();
  PreStart::GoCoroutine(RenewLiveness());
}

void ViewTiny_RandomStore::InitProduct() {
  RefreshHotProducts();
  InitBox();
  AddPacks(list_GoldProducts, grid_GoldProduct);
  AddPacks(list_EnergyProducts, grid_EnergyProduct);
  // After the packs of energy, since AddPacks empties the grid they share.
  AddEnergyOffers();
  RefreshJewelProducts();

  constexpr float chests = 650, others = 2400;
  // The heights have to be set before the sum for the background and before SortProduct, which
  // both read them.
  bg_Gold->height(CalculateBgHeight(list_GoldProducts));
  bg_Energy->height(CalculateBgHeight(list_EnergyProducts));
  bg_Jewel->height(CalculateBgHeight(list_JewelProducts));
  bg_Box->height(chests);
  scroll_BG->height(bg_Gold->height() + bg_Energy->height() + bg_Jewel->height() + chests + others);
  // The chests are first already, so the order stays and just the places are worked out anew.
  SortProduct(bg_Box);
  spr_LimitDisCount->active(ZqUtil::IsHaveLimitShopActivity());
  Tween::Alpha(widget_Store, 1, 0.3F);
  GoOnWithLessons();
}

void ViewTiny_RandomStore::RefreshHotProducts() {
  Empty(grid_HotProduct);
  for (const Ptr<zq_Product>& product : list_HotProducts) {
    const Ref<ProductPrefab> cell = Add<ProductPrefab>(tpl_HotProduct, grid_HotProduct);
    cell->Init(product);
    // Sold out products stay in the list but are marked.
    if (product->times < 1) cell->HaveBuy();
  }
  grid_HotProduct->Reposition();
}

void ViewTiny_RandomStore::RefreshJewelProducts() {
  Empty(grid_JewelProduct);
  for (std::size_t i = 0; i < list_JewelProducts.size(); ++i) {
    Add<StoreItemPrefab>(tpl_NormalProduct, grid_JewelProduct)->Init(list_JewelProducts[i], listPay[i]);
  }
  grid_JewelProduct->Reposition();
}

void ViewTiny_RandomStore::AddPacks(const ProductList& products, const Ref<Grid>& grid) {
  Empty(grid);
  for (const Ptr<zq_Product>& product : products) Add<StoreItemPrefab>(tpl_NormalProduct, grid)->Init(product);
  grid->Reposition();
}

void ViewTiny_RandomStore::AddEnergyOffers() {
  if (AdTransfer::isMount()) {
    // The key is spelled as in the feed.
    Add<AdvertEnergyItem>(tpl_AdvertEnergyProduct, grid_EnergyProduct)->Show(LimitAdvertInfo->value("enargy"));
  }
  if (const Ptr<zq_RewardsData> gift = ZqUtil::TiliGift()) {
    Add<EnergyGiftItem>(tpl_EnergyGiftProduct, grid_EnergyProduct)->Show(gift);
  }
  grid_EnergyProduct->Reposition();
}

void ViewTiny_RandomStore::InitBox() {
  for (std::size_t i = 0; i < list_BoxProducts.size(); ++i) {
    // The place in the list tells the chest which kind it is.
    list_BoxProducts[i]->Init(static_cast<int>(i), LimitAdvertInfo);
  }
}

// --- The sections below one another

void ViewTiny_RandomStore::SortProduct(const Ref<Widget>& first) {
  const auto found = std::ranges::find(Item_Bgs, first);
  // Moves one section to the front and keeps the order of the rest: with gold chosen, chests,
  // jewels, cards, gold, energy become gold, chests, jewels, cards, energy. A section that isn't
  // in the list changes nothing.
  if (found != Item_Bgs.end()) std::rotate(Item_Bgs.begin(), found, found + 1);
  float sum = 0;
  for (const Ref<Widget>& section : Item_Bgs) {
    // Down is negative: below a first section of 650 the next starts at -(650 + BgIntervel).
    section->node()->localPosition({0, -sum, 0});
    sum += section->height() + BgIntervel;
  }
}

float ViewTiny_RandomStore::CalculateBgHeight(const ProductList& products) const {
  constexpr float margins = 80;
  const float cell = tpl_NormalProduct->root->Get<StoreItemPrefab>()->card->Get<Widget>()->height();
  // Seven products need three rows, so cells of 200 give 680. The cast comes before the division,
  // which would otherwise drop the part of a row that ceil is to round up.
  return std::ceil(static_cast<float>(products.size()) / kPerRow) * cell + margins;
}

// --- Lessons that lead here

void ViewTiny_RandomStore::GoOnWithLessons() {
  constexpr int waitsForStore = 2;
  constexpr float pause = 0.2F;
  // This lesson goes on just from the step that waits for the store, so an answer that comes at
  // another step doesn't start it again.
  if (Tut_Switch::sm_bTutLimitTheShop && Tut_Switch::tutIndex == waitsForStore) {
    if (UI_HouseMenu::Instance) UI_HouseMenu::Instance->BCanClick(true);
    PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutLimitTheShop, pause));
  }
  if (!Tut_Switch::sm_bTutChest && !Tut_Switch::sm_bTutNewChest) return;
  // Left for Out to run, because the chest lesson counts as done when the store is closed.
  act_OutChest = [] {
    constexpr int done = 70;
    ViewQueue::End_ChangeExecute();
    EVT::TutEvent_Operate("fish", done, true);
    GoUtilS::TutEvent_Operate("fish", done, true);
  };
  // The same lesson has one form for the fishing scene and one for the main scene.
  if (UISceneManager::IsInGame()) PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutChest_InGame, pause));
  if (UISceneManager::IsInMain()) PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutChest_InMain, pause));
}

}  // namespace game
