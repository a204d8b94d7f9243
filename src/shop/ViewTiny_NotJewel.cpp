/*
 * Tells the player that gold or jewels are short and offers a pack to make up for it. Show opens
 * the window at once and asks the server for the products; Offer fills in the fitting one when the
 * answer comes. A purchase of the right kind closes the window, and the button for more leads to
 * the store instead.
 */
#include "shop/ViewTiny_NotJewel.h"

#include <algorithm>

#include "aquarium/screens/AquaUISceneManager.h"
#include "core/MessageCenter.h"
#include "engine/widgets.h"
#include "fishing/round/FSMManager.h"
#include "net/session/AskQuietly.h"
#include "shop/cells/StoreItemPrefab.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/labels.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_NotJewel, IView_Tiny)

namespace {

constexpr const char* kName = "NotEnoughJewelUI";
constexpr int kMostGold = 600'000, kMostJewels = 6480;

// The first one that is enough, else the last.
std::size_t Covering(const ProductList& products, int missing) {
  // With packs of 60, 300 and 980, a lack of 200 gives place 1. A lack of 2000 finds none and
  // steps back from 3 to the last place, 2. The list must not be empty, and it has to rise for the
  // first match to be the smallest.
  const auto found = std::ranges::find_if(products, [missing](const auto& one) { return one->count >= missing; });
  return static_cast<std::size_t>(found - products.begin()) - (found == products.end() ? 1 : 0);
}

}  // namespace

void ViewTiny_NotJewel::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnMore->onClick = {this, &ViewTiny_NotJewel::_More};
  // Both messages lead to one handler, which tells them apart by their key.
  MessageCenter::AddMsgListener(MsgType::Buy, {this, &ViewTiny_NotJewel::HandleMessage});
  MessageCenter::AddMsgListener(MsgType::CallBack_Pay, {this, &ViewTiny_NotJewel::HandleMessage});
}

void ViewTiny_NotJewel::OnDestroyed() {
  MessageCenter::RemoveMsgListener(MsgType::Buy, {this, &ViewTiny_NotJewel::HandleMessage});
  MessageCenter::RemoveMsgListener(MsgType::CallBack_Pay, {this, &ViewTiny_NotJewel::HandleMessage});
}

void ViewTiny_NotJewel::HandleMessage(KeyValuesUpdate v) {
  // Waits for the key of the currency it was opened for; other purchases leave it open.
  if (v.Key == (m_isGold ? KeyType::GoldAEnergy : KeyType::BuyJewel)) Close();
}

// It comes after a notice, by which time the player may have gone on to cast.
void ViewTiny_NotJewel::Show(int Currency, int count) {
  const Ref<FSMManager>& round = FSMManager::Instance;
  // No popup during the cast or the wait that follows.
  if (round && (round->IsGetGameSate(FSMRule::GameCast_R) || round->IsGetGameSate(FSMRule::GameWait_R))) return;
  const Ref<ViewTiny_NotJewel> popup = SingleView<ViewTiny_NotJewel>::Instance();
  // Set first, because the buttons and the text below, and later Offer, depend on it.
  popup->m_isGold = Currency != 0;
  ZqUtil::RewardEvtName = kName;
  GoUtilS::RewardEvt(kName, "10-Show", "");
  popup->go_btnBuyGold->active(popup->m_isGold);
  popup->go_btnBuyJewel->active(!popup->m_isGold);
  ZqUtil::SetText(popup->m_TishiLab, popup->m_isGold ? "GoldItemBuyMsg_NotEnoughGold" : "_BuyFail_NotEnughJewel");
  popup->IView_Tiny::Open();
  AskPatiently<proto::ReqLimitShopInfo, zq_ShopInfoData>(
      {popup, [popup, count](const zq_ShopInfoData& feed) { popup->Offer(feed, count); }});
}

void ViewTiny_NotJewel::In() {
  IView_Tiny::In();
  if (!AquaUISceneManager::IsInFront()) return;
  // Takes on the present direction at once; the event reports just the turns to come.
  Arrange(AquaUISceneManager::IsCrosswise());
  AquaUISceneManager::instance()->EventScreenTurn += {this, &ViewTiny_NotJewel::Arrange};
}

void ViewTiny_NotJewel::Arrange(bool isCrosswise) {
  const Ref<Node> panel = mPanel->node();
  // Turn, scale and place are set outright and not added to, so repeated calls do no harm.
  panel->localEuler({0, 0, isCrosswise ? -90.0F : 0.0F});
  panel->localScale(isCrosswise ? 0.822F : 1);
  panel->localPosition({isCrosswise ? -41.0F : 0.0F, 0, 0});
}

void ViewTiny_NotJewel::Offer(const zq_ShopInfoData& feed, int missing) {
  const ProductList gold = ProductsOf(feed.LimitGoldInfo);
  const JewelPacks jewels(feed.LimitMallInfo);
  const ProductList& products = m_isGold ? gold : jewels.products;
  // Without products the text and the button for more remain.
  if (products.empty()) return;
  // A lack beyond the limit counts as the limit: 900,000 gold is looked up as 600,000.
  const std::size_t place = Covering(products, std::min(missing, m_isGold ? kMostGold : kMostJewels));
  item_Product->node()->active(true);
  // Jewels are paid for with money, so their entry in pay, at the same place, goes along.
  item_Product->Init(products[place], m_isGold ? nullptr : jewels.pay[place]);
}

void ViewTiny_NotJewel::_More() {
  Close();
  if (m_isGold) return ZqUtil::Zarn_GoldMark(true);
  ZqUtil::Zarn_JewelMark(true, [] { GoUtilS::RewardEvt(kName, "20-More", ""); });
}

}  // namespace game
