/*
 * Gives an item of energy for watching an advert and keeps the button in step with the waiting
 * time. Show stores the record, and on each tick AdvertCtrl hides the button, counts down on it or
 * opens it to presses. A press goes through Watch to the advert; then AdverEnergy asks the server,
 * and the record in the reply comes back through Show.
 */
#include "shop/cells/AdvertEnergyItem.h"

#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/GiftSave.h"
#include "platform/AdTransfer.h"
#include "player/zq_UserInfo.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "web/EVT.h"

namespace game {

REGISTER(AdvertEnergyItem, Component)

namespace {

constexpr const char* kPlace = "enargy";
constexpr int kADay = 3;

}  // namespace

void AdvertEnergyItem::Show(const Ptr<AdvertInfo>& energyInfo) {
  EnergyInfo = energyInfo;
  // With a Count of 1 this tells 2. Without a record the text stays as it is and the next tick
  // hides the button.
  if (energyInfo) ZqUtil::SetText(lblNowTimes, "NowTimes", true, {kADay - energyInfo->Count});
}

void AdvertEnergyItem::AdvertCtrl() {
  const bool isOffered = EnergyInfo && EnergyInfo->Count < kADay;
  btn_Advert->node()->active(isOffered);
  if (!isOffered) return;
  const TimeSpan left = ToolTime::StringToDate(EnergyInfo->Times) - ToolTime::SerTimeNewest;
  const bool isReady = left.totalSeconds() < 1;
  lblTimes->node()->active(!isReady);
  lblAdvert->node()->active(isReady);
  btn_Advert->isEnabled(isReady);
  if (!isReady) {
    // The empty handler also marks that the advert has not been reported since the wait began, so
    // ADShow runs once when the wait ends and not on each tick.
    btn_Advert->onClick = nullptr;
    const int seconds = static_cast<int>(left.totalSeconds());
    lblTimes->text(LocalizationFishS::Get("_Advert_Countdown", {seconds / 60, seconds % 60}));
  } else if (!btn_Advert->onClick) {
    EVT::ADShow(kPlace);
    btn_Advert->onClick = {this, &AdvertEnergyItem::Watch};
  }
}

void AdvertEnergyItem::Watch() { AdTransfer::Watch(kPlace, {this, &AdvertEnergyItem::AdverEnergy}); }

void AdvertEnergyItem::AdverEnergy() {
  AskSurely<proto::ReqAdvertEnergy, ResFreeGift>({}, [cell = Ref<AdvertEnergyItem>(this)](const ResFreeGift& reply) {
    if (!reply.Base || ZqUtil::DoBuyError(reply.Base->State, reply.Base->GoldNeed, "BuyEnergyGift")) return;
    // The cell may be gone when the reply comes; the item is added all the same.
    if (cell) cell->Show(reply.Advert);
    if (!reply.Base->Equip) return;
    zq_UserInfo::Instance().AddItem_Enhance(reply.Base->Equip, false, "AdverEnergy", "");
    const Ref<ViewTiny_MainQuestReward> reward = ViewTiny_MainQuestReward::Instance();
    reward->IsUpPanel = true;
    constexpr int bought = 3;
    reward->Show(std::vector{reply.Base->Equip}, bought, true, false, true);
  });
}

}  // namespace game
