// Offers at the side of the menu. Those that show take turns in drawing the player's eye.
#include "payment/gifts.h"
#include "boot/PreStart.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/animator.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "hub/house/UI_HouseMenu.h"
#include "payment/house/ViewTiny_GiftFour01.h"
#include "player/zq_UserInfo.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

constexpr float kTurn = 4;  // seconds from one icon to the next
constexpr int kWithWindow = 1;

// Offers are shown and hidden by the button's parent, which also carries the clip that
// _playGiftAnim starts.
Ref<Node> Holder(const Ref<ClickDad>& button) { return button->node()->parent(); }

void OpenPack(const Ptr<zq_GiftData1>& pack) {
  // Packs with another GiftUI value open nothing here.
  if (pack->GiftUI != kWithWindow) return;
  SingleView<ViewTiny_GiftFour01>::Instance()->Init(pack);
}

void Scale(const Ref<TweenScale>& tween, float from, float to) {
  // The tween stops before its ends change, so a running one does not jump to the new values.
  tween->Stop();
  tween->from = Vec3(from);
  tween->to = Vec3(to);
  tween->Restart();
}

}  // namespace

void UI_HouseMenu::LoadGift() {
  const auto packs = zq_GameData::GetSceneGift(0);
  // The buttons set the limit. With three buttons and two packs the third is hidden; packs beyond
  // the last button do not show. No list at all hides every button.
  for (std::size_t i = 0; i < m_btnGifts.size(); ++i) {
    const Ref<ClickDad>& button = m_btnGifts[i];
    const bool isThere = packs && i < packs->size();
    Holder(button)->active(isThere);
    if (!isThere) continue;
    // Shares ownership of the pack, so the click handler can use it after the list is gone.
    const Ptr<zq_GiftData1> pack = (*packs)[i];
    button->SetText(pack->GiftId + "_01");
    // An IconIndex of 2 gives "BtnGift02Normal".
    button->m_strDefault = "BtnGift0" + pack->IconIndex + "Normal";
    button->m_strPress = "BtnGift0" + pack->IconIndex + "Press";
    button->GetSprite()->sprite = button->m_strDefault;
    button->onClick = [pack] { OpenPack(pack); };
  }
  if (!ZqUtil::GetCheap01()) Holder(m_btnCheap01)->active(false);
  grid_RightIcons->RepositionLater();
}

void UI_HouseMenu::BindCheap() {
  // The offer needs both its running event and its gift data; without either the icon is hidden
  // and its old handler stays out of reach.
  const Ptr<zq_GiftData1> gift =
      ActivityDataManager::HasTab(WelfareRewardUIType::SUPREMACYGIFT) ? ZqUtil::GetCheap01() : nullptr;
  Holder(m_btnCheap01)->active(static_cast<bool>(gift));
  if (!gift) return;
  m_btnCheap01->SetText(gift->GiftId);
  m_btnCheap01->onClick = [] { EventHub::Open(WelfareRewardUIType::SUPREMACYGIFT, "CheapGiftIcon"); };
}

void UI_HouseMenu::IsShowFristPay() {
  const bool isOffered =
      ActivityDataManager::HasTab(WelfareRewardUIType::FRIST_PAY) && ZqUtil::IsBoolDisPlayGift("first_pay");
  Holder(m_fristPay)->active(isOffered);
  // Closes the gap that the hidden icon leaves.
  if (!isOffered) return grid_RightIcons->Reposition();
  m_fristPay->onClick = [] { EventHub::Open(WelfareRewardUIType::FRIST_PAY, "FirstPayIcon"); };
}

void UI_HouseMenu::_WeekSign() { EventHub::Open(WelfareRewardUIType::CUMULATIVE_USER_JEWEL, ""); }

// Starts one visible icon's clip per turn. With both offers showing, each moves every eight
// seconds; with one, every four.
void UI_HouseMenu::_playGiftAnim() {
  _waitPlayGiftAnimTime += Time::delta();
  if (_waitPlayGiftAnimTime < kTurn) return;
  std::vector<Ref<ClipPlayer>> icons;
  for (const Ref<ClickDad>& button : {m_fristPay, m_btnCheap01}) {
    // The list is built anew each turn, as offers can come and go in between.
    if (Holder(button)->activeSelf()) icons.push_back(Holder(button)->Get<ClipPlayer>());
  }
  if (icons.empty()) return;  // the first that shows begins at once
  // Wraps round after the last icon, and also covers a list that has become shorter since the last
  // turn.
  if (GiftIndex >= icons.size()) GiftIndex = 0;
  icons[GiftIndex++]->Start();
  _waitPlayGiftAnimTime = 0;
}

// --- The free gift, which opens at a level

void UI_HouseMenu::FollowFreeGift() {
  const PreStart& game = *PreStart::Instance;
  const bool isThere = game.m_rewardData && ActivityDataManager::HasTab(WelfareRewardUIType::FREE_GIFT);
  // The exchange stores the new level and returns the one seen last time. Zero means no earlier
  // look, so the first call never counts as a level-up; going from 6 to 7 does.
  const int level = zq_UserInfo::UserData()->m_nLevel(), before = std::exchange(m_giftLevel, level);
  m_freeGiftTrans->active(isThere);
  grid_RightIcons->RepositionLater();
  if (!isThere) return;
  m_freeGift->onClick = [] { EventHub::Open(WelfareRewardUIType::FREE_GIFT, "FreeGiftIcon"); };
  start(SetFreeGift(game.Lv, before != 0 && level > before));
}

Routine UI_HouseMenu::SetFreeGift(int lv, bool isLevelUp) {
  const int level = zq_UserInfo::UserData()->m_nLevel();
  const bool isOpen = level >= lv;
  m_freeGiftTrans->active(true);
  // The animation plays only on reaching the exact level. With a gift at 7, a jump from 6 to 8
  // opens it without one.
  if (level == lv && isLevelUp) co_await PlayFreeGiftAni();
  // Set after the animation, so the closed icon stays until it has grown. The disabled image
  // equals the default one, so disabling the button does not change its look.
  m_freeGift->m_strDefault = m_freeGift->m_strDisable = isOpen ? "FreeGiftOpen" : "BtnGift01Normal";
  m_freeGift->m_strPress = isOpen ? "FreeGiftOpenPress" : "BtnGift01Press";
  m_freeGift->GetSprite()->sprite = m_freeGift->m_strDefault;
}

Routine UI_HouseMenu::PlayFreeGiftAni() {
  Scale(m_freeGiftTw, 1, 2);
  co_await Seconds(m_freeGiftTw->duration);
  m_giftEffect->active(true);
  m_freeGift->GetSprite()->sprite = "FreeGiftOpen";
  co_await Seconds(0.8F);
  Scale(m_freeGiftTw, 2, 1);
  co_await Seconds(m_freeGiftTw->duration);
}

}  // namespace game
