/*
 * Shows one chest offer with its price and, for single chests, an advert that opens one. Init sets
 * the cell up, ShowUI works out the price, and Open leads to the popup for buying. On each tick
 * AdvertCtrl keeps the advert button in step with the time in LimitAdvertInfo, which the cells
 * share. After the advert AdvertBox asks the server, stores the next time and has the store set up
 * its chests anew. isShowTime holds AdvertCtrl back while that request runs.
 */
#include "shop/chests/BoxProduct.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "items/coupons.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/ShopRecords.h"
#include "platform/AdTransfer.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/cells/DiscountBadge.h"
#include "shop/cells/PriceTag.h"
#include "shop/chests/ChestModel.h"
#include "shop/chests/ViewTiny_BuyBox_MakeSure.h"
#include "shop/chests/chests.h"
#include "shop/discounts.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/chests.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/amounts.h"
#include "web/EVT.h"

namespace game {

REGISTER(BoxProduct, Component)

namespace {

// What adverts for its kind are called.
const char* AdvertOf(const ChestOffer& offer) {
  constexpr const char* names[] = {"king", "silver", "copper"};
  // Kinds count from 1, so 1 gives "king" and 3 gives "copper".
  return names[offer.kind - 1];
}

}  // namespace

void BoxProduct::Init(int index, const Ptr<AdvertInfos>& limitAdvertInfo) {
  offer = ChestOffer::At(index);
  LimitAdvertInfo = limitAdvertInfo;
  isShowTime = true;
  btn_Box->onClick = {this, &BoxProduct::Open};
  const std::string name = LocalizationFishS::Get(offer.name());
  node()->name(name);
  lbl_BoxName->text(name);
  // Buying several adds one: 10 times shows as x11.
  lbl_Count->text("x" + std::to_string(offer.times == 1 ? 1 : offer.times + 1));
  chest->Show(ZqUtil::ChestTypeOf(offer));
  ShowUI();
  btn_Advert->node()->active(AdTransfer::isMount() && offer.times == 1);
  // AdvertCtrl puts the handler in again when it finds the advert due.
  btn_Advert->onClick = nullptr;
}

void BoxProduct::ShowUI() {
  const int coupon = FindCoupon(), event = FindBoxActivity();
  // The two reductions do not add up, the better one counts: a coupon of 80 and an event of 70
  // leave 70 percent to pay.
  const int full = ZqUtil::ChestPrice(offer), percent = std::min(coupon, event);
  const bool isLesson =
      offer.index() == 1 ? Tut_Switch::sm_bTutChest : offer.index() == 5 && Tut_Switch::sm_bTutNewChest;
  const int cost = ZqUtil::IsChestFree(offer) || isLesson ? 0 : Discounted(full, percent);
  go_BoxOff->active(percent < 100 && !isLesson);
  lbl_OriginalPrice->text(ZqUtil::StoreFontChangeFomat(full));
  // The badge tells the event alone; a coupon shows in the price and in go_BoxOff.
  go_ActivityDiscount->Show(event);
  if (cost == 0) return price->ShowFree();
  price->Show(ZqUtil::StoreFontChangeFomat(cost), +(offer.costsGold() ? StoreMoney::Gold : StoreMoney::Jewel));
}

int BoxProduct::FindCoupon() const {
  const Ptr<DiscountCoupons> best = ZqUtil::GetBestCoupon(offer.name());
  return best ? best->Discount : 100;
}

int BoxProduct::FindBoxActivity() const { return ZqUtil::ChestEventPercent(offer); }

void BoxProduct::Open() {
  const Ref<ViewTiny_BuyBox_MakeSure> popup = ViewTiny_BuyBox_MakeSure::Instance();
  if (offer.times == 1) {
    // The popup gets a way to set this cell up again, so that price, coupon and event are looked
    // up anew.
    popup->act = {this, [this] { Init(offer.index(), LimitAdvertInfo); }};
    if (ZqUtil::IsChestLesson()) PreStart::Instance->CommonMarkDestroy(false);
  }
  popup->Show(offer.index());
}

// --- Adverts

void BoxProduct::Tick() {
  if (isShowTime && btn_Advert->node()->active()) AdvertCtrl();
}

void BoxProduct::AdvertCtrl() {
  const char* const place = AdvertOf(offer);
  const Ptr<AdvertInfo> advert = LimitAdvertInfo ? LimitAdvertInfo->value(place) : nullptr;
  const auto next = advert ? DateTime::Parse(advert->Times) : std::nullopt;
  // This is also the way while the shared record is still missing. Tick passes over a hidden
  // button, so it takes another Init to bring it back.
  if (!next) return btn_Advert->node()->active(false);
  const TimeSpan left = *next - ToolTime::SerTimeNewest;
  const bool isDue = left.totalSeconds() < 1;
  lbl_Advert->node()->active(isDue);
  lbl_Time->node()->active(!isDue);
  btn_Advert->isEnabled(isDue);
  if (!isDue) {
    btn_Advert->onClick = nullptr;
    // 1 day and 2 hours left read as 26 hours.
    const int hours = left.days() * 24 + left.hours();
    lbl_Time->text(hours > 0 ? LocalizationFishS::Get("_Chest_InHours", {hours, left.minutes()})
                             : LocalizationFishS::Get("_Advert_Countdown", {left.minutes(), left.seconds()}));
  } else if (!btn_Advert->onClick) {
    // Lowered after the report, so that putting the handler in again after a countdown does not
    // report the advert a second time while the flag stays down.
    if (isStatTime) EVT::ADShow(place);
    isStatTime = false;
    btn_Advert->onClick = {this, [this, place] { AdTransfer::Watch(place, {this, &BoxProduct::AdvertBox}); }};
  }
}

void BoxProduct::AdvertBox() {
  // Each way out has to raise this again, or the countdown stands still: goOn does so after a
  // failure, and Init when the cell is set up anew.
  isShowTime = false;
  const Arguments what{
      {"ChestType", std::to_string(offer.kind)}, {"Times", std::to_string(offer.times)}, {"Index", "-1"}};
  const ActionDefault goOn = {this, [this] { isShowTime = true; }};
  const auto failed = [goOn](int) { goOn(); };
  AskSurely<proto::ReqAdvertBoxKing, ResBuyChest>(
      what,
      [goOn, bought = offer, adverts = LimitAdvertInfo](const ResBuyChest& reply) {
        if (!reply.Base || !ZqUtil::TakeChest(bought, reply, "AdvertBox", false, goOn)) {
          View_Masks::Lock(false);
          return goOn();
        }
        // Comes before InitBox, so that the cells find the new time when they are set up.
        if (adverts && reply.Advert) adverts->Set(AdvertOf(bought), reply.Advert);
        if (const Ref<ViewTiny_RandomStore> store = SingleView<ViewTiny_RandomStore>::Living()) store->InitBox();
      },
      failed);
}

}  // namespace game
