/*
 * Offers the small gift, sells it through moneyCard and keeps the player's record of it in step
 * with the server. OnCreated counts the showing locally, then In reports it and fills the window
 * from the gift's data. The server's answer replaces the local record.
 */
#include "payment/losses/ViewTiny_SmallGift.h"

#include "data/tables/ShopTables.h"
#include "data/tables/WorldTables.h"
#include "net/session/Ask.h"
#include "payment/GiftOnShow.h"
#include "payment/GiftSave.h"
#include "payment/MoneyCardBar.h"
#include "payment/gifts.h"
#include "payment/zq_TPayMsg.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "shop/cells/PriceTag.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/text/labels.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_SmallGift, OfferPopup)

namespace {

constexpr const char* kName = "SmallGift";  // in reports

// Returns the pointer in the user data by reference, so callers can put a new record there. It may
// be null until OnCreated or an answer has set one.
Ptr<SmallGiftSave>& Shown() { return zq_UserInfo::UserData()->SmallGiftSave; }

}  // namespace

// Nobody waits for the answer: a payment may come in a fight.
void ViewTiny_SmallGift::SmallGift(bool isPay) {
  const Ptr<zq_MapData> place = MapSInfo::CurPlace();
  // Without a current place the map is reported as 0.
  const auto report = Ptr<proto::ReqSmallGift>::New(
      Arguments{{"isPay", isPay ? "1" : "0"}, {"mapid", std::to_string(place ? place->m_iNO : 0)}});
  report->WaitUnseen();
  // The whole record is replaced, so the local count gives way to the server's and isn't added to
  // it.
  const auto answered = [](const SmallGiftSave& told) { Shown() = Ptr<SmallGiftSave>::New(told); };
  Send(report, Reading<SmallGiftSave>(answered, {}), {});
}

// Until the server has answered it counts here.
void ViewTiny_SmallGift::OnCreated() {
  OfferPopup::OnCreated();
  if (!Shown()) Shown() = Ptr<SmallGiftSave>::New();
  ++Shown()->Times;
}

void ViewTiny_SmallGift::In() {
  OfferPopup::In();
  const Ptr<zq_RewardsData> gift = ZqUtil::GetSmallGiftData();
  GoUtilS::RewardEvt(kName, "10-Show", gift->m_ID);
  SmallGift(false);
  ZqUtil::SetText(m_lblTitle, gift->m_ID);
  show->ShowCells(gift->m_arrItem);

  const auto message = zq_TPayMsg::For(gift->m_ID, gift->m_NowPrice, gift->m_ID);
  moneyCard->Sell(message, m_btnBuy, m_Money, [id = gift->m_ID] {
    ZqUtil::RewardEvtName = kName;
    GoUtilS::RewardEvt(kName, "20-PayGo", id);
  });
}

// At once.
void ViewTiny_SmallGift::GoAway() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  Out();
}

}  // namespace game
