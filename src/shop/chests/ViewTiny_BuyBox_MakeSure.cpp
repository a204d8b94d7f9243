/*
 * Shows one offer of chests with its rates, price and coupons, and sends the purchase. Show turns
 * the place in the store into an offer and calls Renew, which asks for the free chest and the
 * event, fills the coupon list and settles on one discount. Percentages say what is left to pay,
 * so the smaller one is cheaper. A reply may come when the window has gone, so its handlers work
 * on copies of the offer and the coupon and check the window last.
 */
#include "shop/chests/ViewTiny_BuyBox_MakeSure.h"

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "items/coupons.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/ShopRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/chests/ChestModel.h"
#include "shop/chests/chests.h"
#include "shop/discounts.h"
#include "tutorial/features/chests.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/amounts.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(ViewTiny_BuyBox_MakeSure, IView_Tiny)
REGISTER(ChooseCoupon, Component)

namespace {

constexpr int kCouponOver = -12, kCouponUsed = -13;
constexpr int kNoCoupon = -1;  // in place of its number
constexpr float kSheenEvery = 4, kSheenLasts = 1.5F;
constexpr int kCardsInAChest = 10;

std::string CouponText(const Ptr<DiscountCoupons>& coupon) {
  return coupon ? LocalizationFishS::Get("Box_Coupon", {ZqUtil::DiscountText(coupon->Discount)})
                : LocalizationFishS::Get("Not_Use");
}

}  // namespace

// --- The list of coupons

void ChooseCoupon::SetCoupon(const Ptr<DiscountCoupons>& coupon) {
  m_lblCouponInfo->text(CouponText(coupon));
  const char* const form =
      LocalizationFishS::ELan() <= Language::Lan_ChineseTrandition ? "yyyy年MM月dd日 HH:mm:ss" : "dd/MM/yyyy HH:mm:ss";
  m_lblTime->text(coupon ? LocalizationFishS::Get("Expired_Time", {ToolTime::DoTime2LocalZone(coupon->EndT).Text(form)})
                         : "");
}

// The best coupon is the preset, and the player's own choice replaces it once its number turns up
// in the list. An empty m_ownChoice equals no number, and if the chosen coupon has gone, the best
// one stands.
void ViewTiny_BuyBox_MakeSure::SetCoupons() {
  for (const Ref<Node>& row : std::vector(m_gridCoupons->node()->children())) Destroy(row);
  CloneCouponObj(nullptr);
  _chooseCoupon = m_ownChoice == kNoCoupon ? nullptr : ZqUtil::GetBestCoupon(offer.name());
  for (const Ptr<DiscountCoupons>& coupon : zq_UserInfo::m_listCoupons) {
    if (!ZqUtil::IsCouponFor(*coupon, offer.name())) continue;
    CloneCouponObj(coupon);
    if (coupon->Index == m_ownChoice) _chooseCoupon = coupon;
  }
  const auto rows = std::ssize(m_gridCoupons->node()->children());
  // The row for no coupon is among them, hence 2 and not 1.
  m_panelCoupon->node()->active(rows >= 2);
  m_gridCoupons->Reposition();
  constexpr float rowHeight = 76, most = 3 * rowHeight;
  // Two rows give 152, three or more 228, and the rest is scrolled to. The y below follows the
  // height: 152 - 114 = 38, or 228 - 114 = 114.
  const float height = rows <= 2 ? 2 * rowHeight : most;
  m_TwScaleChooseCoupon->height(height);
  // The list hangs from the top, also when the player has moved it.
  m_scrollViewCoupon->clipOffset(Vec2(0));
  m_scrollViewCoupon->node()->localPosition({0, height - most / 2, 0});
}

void ViewTiny_BuyBox_MakeSure::CloneCouponObj(const Ptr<DiscountCoupons>& coupon) {
  const Ref<Node> row = m_lblCouponObj->root->Copy(m_gridCoupons->node());
  row->name(coupon ? std::to_string(coupon->Index) : "-1");
  const Ref<ChooseCoupon> choice = row->Get<ChooseCoupon>();
  choice->SetCoupon(coupon);
  choice->m_btnChoose->onClick = {this, [this, coupon] { SetChooseCoupon(coupon); }};
}

void ViewTiny_BuyBox_MakeSure::SetBtnOnclick() {
  _isOpenChooseCoupon = !_isOpenChooseCoupon;
  Tween::ScaleY(m_TwScaleChooseCoupon->node(), _isOpenChooseCoupon ? 1 : 0, 0.2F);
}

// --- What it costs

void ViewTiny_BuyBox_MakeSure::Renew() {
  _isFree = ZqUtil::IsChestFree(offer);
  GaChaDiscount = ZqUtil::ChestEventPercent(offer);
  SetCoupons();
  ChooseUseActOrCoupon();
}

// Of a coupon and the event the cheaper one counts, and of two that are equal the coupon.
void ViewTiny_BuyBox_MakeSure::ChooseUseActOrCoupon() {
  // With the event at 80, a coupon of 90 is dropped, while one of 80 or 70 stays. A free chest
  // drops the coupon too, so none is sent with the purchase.
  if (_isFree || (_chooseCoupon && _chooseCoupon->Discount > GaChaDiscount)) _chooseCoupon = nullptr;
  RefreshNeedNum(_chooseCoupon ? _chooseCoupon->Discount : GaChaDiscount);
}

// The tap is taken as it is, without the comparison against the event, and m_ownChoice keeps it
// for the next SetCoupons.
void ViewTiny_BuyBox_MakeSure::SetChooseCoupon(const Ptr<DiscountCoupons>& coupon) {
  _chooseCoupon = coupon;
  m_ownChoice = coupon ? coupon->Index : kNoCoupon;
  RefreshNeedNum(coupon ? coupon->Discount : GaChaDiscount);
  // This flips the list. It is open while its rows can be tapped, so it folds here; a call with
  // the list folded would open it.
  SetBtnOnclick();
}

// _chooseCoupon has to be set before this runs, since both calls at the end read it.
void ViewTiny_BuyBox_MakeSure::RefreshNeedNum(int percent) {
  lbl_Price->text(ZqUtil::StoreFontChangeFomat(Discounted(ZqUtil::ChestPrice(offer), percent)));
  SetCouponUse();
  SetObjActive();
}

void ViewTiny_BuyBox_MakeSure::SetCouponUse() { m_lblChooseCoupon->text(CouponText(_chooseCoupon)); }

void ViewTiny_BuyBox_MakeSure::SetObjActive() {
  // During the lesson the free label shows. Otherwise a chosen coupon decides alone, with 0 left
  // to pay meaning free, and _isFree counts when there is no coupon.
  const bool hasPrice = !ZqUtil::IsChestLesson() && (_chooseCoupon ? _chooseCoupon->Discount != 0 : !_isFree);
  lbl_Price->node()->active(hasPrice);
  lbl_PriceFree->node()->active(!hasPrice);
}

// --- The window

void ViewTiny_BuyBox_MakeSure::OnCreated() {
  IView_Tiny::OnCreated();
  const Ref<Node> chest = spr_Box->node();
  // Read before the chest is lifted, as the fall and the bounce both end there. It falls 500 in
  // 0.3 seconds, then hops 29 up and back in 0.1. The sequence stays paused until In plays it.
  const float rest = chest->localPosition().y;
  chest->localPosition({chest->localPosition().x, rest + 500, 0});
  se.Append(Tween::MoveY(chest, rest, 0.3F).Ease(Ease::InQuad))
      .Call({this, [this] { effect->active(true); }})
      .Append(Tween::MoveY(chest, rest + 29, 0.05F))
      .Append(Tween::MoveY(chest, rest, 0.05F))
      .Owner(chest)
      .Paused();
}

void ViewTiny_BuyBox_MakeSure::In() {
  IView_Tiny::In();
  se.Play();
  btn_Buy->onClick = ZqUtil::IsChestLesson() ? ClickDad::VoidDelegate{this, &ViewTiny_BuyBox_MakeSure::TutOnClickTen}
                                             : ClickDad::VoidDelegate{this, &ViewTiny_BuyBox_MakeSure::BuyBox};
  btn_Close->onClick = {this, [this] { Close(); }};
  m_btnChoose->onClick = {this, &ViewTiny_BuyBox_MakeSure::SetBtnOnclick};
  _effectFlowTexture->node()->active(false);
  timer.Reset(kSheenEvery, false);
  m_panelCoupon->depth(mPanel->depth() + 2);
  m_scrollViewCoupon->depth(mPanel->depth() + 4);
  m_TwScaleChooseCoupon->node()->localScale({1, 0, 1});
}

void ViewTiny_BuyBox_MakeSure::Show(int BoxIndex) {
  In();
  // Renew and the labels read the offer, so it is set before them. Place 0 is a pack of ten with
  // one chest on top, so the labels say x11 and 110 cards; place 1 gives x1 and 10.
  offer = ChestOffer::At(BoxIndex);
  const int chests = offer.times == 1 ? 1 : offer.times + 1;
  lbl_BoxCount->text("x" + std::to_string(chests));
  ZqUtil::SetTextShadow(lbl_CardCount, std::to_string(chests * kCardsInAChest));
  ZqUtil::SetTextShadow(lbl_Name, LocalizationFishS::Get(offer.name()));
  spr_Box->Show(ZqUtil::ChestTypeOf(offer));
  spr_Currency->sprite = ZqUtil::ChestMoney(offer);
  Renew();
  ZqUtil::GoOnWithChestLesson();
  if (const Ptr<zq_GachaData> row = ZqUtil::ChestRow(offer)) {
    const std::vector<int>& rates = offer.times == 1 ? row->list_SimpleRate : row->list_TenRate;
    for (std::size_t i = 0; i < std::min(rates.size(), list_RateLabel.size()); ++i) {
      list_RateLabel[i]->text("[i]" + std::to_string(rates[i]) + "%");
    }
  }
}

void ViewTiny_BuyBox_MakeSure::Out() {
  act();
  if (ZqUtil::IsChestLesson()) PreStart::Instance->CommonMarkDestroy(false);
  IView_Tiny::Out();
}

// A light runs over the chest at the end of each round.
void ViewTiny_BuyBox_MakeSure::LateTick() {
  // The timer counts down from 4, so nothing moves for 2.5 seconds. Then part.x falls by delta /
  // 1.5 a frame, which adds up to 1 in the 1.5 seconds left. At 0 the picture is hidden and the
  // next round begins.
  const float left = timer.CurrentTime();
  if (left > kSheenLasts) return;
  const bool runs = left > 0;
  _effectFlowTexture->node()->active(runs);
  _effectFlowTexture->part = {runs ? _effectFlowTexture->part.x - Time::delta() / kSheenLasts : 0, 0, 0.5F, 1};
  if (!runs) timer.Reset(kSheenEvery, false);
}

// --- The purchase

void ViewTiny_BuyBox_MakeSure::BuyBox() {
  // The kind from 1 to 3 goes out here, not the number of the ChestType enum; without a coupon the
  // Index is -1.
  const Arguments what{{"ChestType", std::to_string(offer.kind)},
                       {"Times", std::to_string(offer.times)},
                       {"Index", std::to_string(_chooseCoupon ? _chooseCoupon->Index : kNoCoupon)}};
  AskSurely<proto::ReqBuyBoxKing, ResBuyChest>(what, [window = Ref<ViewTiny_BuyBox_MakeSure>(this), bought = offer,
                                                      coupon = _chooseCoupon](const ResBuyChest& reply) {
    if (!reply.Base) return;
    const bool isWon = ZqUtil::TakeChest(bought, reply, "BuyBox");
    const bool isCouponGone = coupon && (reply.Base->State == kCouponOver || reply.Base->State == kCouponUsed);
    // The coupons are refreshed when one went with a purchase that succeeded, and also when the
    // reply says that it is over or used.
    if (coupon && (isWon || isCouponGone)) zq_UserInfo::Instance().RefreshCoupons(coupon);
    const Ref<ViewTiny_RandomStore> store = SingleView<ViewTiny_RandomStore>::Living();
    if (isWon && store) store->InitBox();
    if (!isWon) View_Masks::Lock(false);
    if (!window) return;
    // A coupon that is gone keeps the window open with the price counted anew, so the player can
    // decide again.
    isCouponGone ? window->Renew() : window->Close();
  });
}

// The lesson's purchase sends no coupon. Its two counters are stored before TakeChest runs, and
// the window closes whether that succeeds or not.
void ViewTiny_BuyBox_MakeSure::TutOnClickTen() {
  const Arguments what{{"ChestType", std::to_string(offer.kind)}, {"Times", std::to_string(offer.times)}};
  AskSurely<proto::ReqTutBuyBoxKing, ResBuyTutChest>(
      what, [window = Ref<ViewTiny_BuyBox_MakeSure>(this), bought = offer](const ResBuyTutChest& reply) {
        if (!reply.Base) return;
        zq_UserInfo::UserData()->m_nTutLowBoxOpened = reply.TutLowBoxOpened;
        zq_UserInfo::UserData()->m_nTutHighBoxOpened = reply.TutHighBoxOpened;
        if (!ZqUtil::TakeChest(bought, reply, "BuyTutBox", true)) View_Masks::Lock(false);
        if (window) window->Close();
      });
}

}  // namespace game
