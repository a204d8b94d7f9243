/*
 * Sells aquarium fish, one or many, and books the result once the server has agreed. Init or
 * InitMaxFish fills an AquaSale, which the window prices and sends when the button is pressed; one
 * of the two must therefore run before Show. On a reply of 1, Apply adds the gold, takes the fish
 * out of the save and the tank and redraws the screen, and only then does the caller's callback
 * run. The AquaSale travels with the request as a copy, so the booking doesn't depend on the
 * window still being there.
 */
#include "aquarium/screens/ViewTiny_SaleFishing.h"

#include <algorithm>
#include <numeric>

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/screens/AquaValues.h"
#include "aquarium/screens/FeedFish.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/tank/AquaCore.h"
#include "aquarium/tank/AquaFishCamera.h"
#include "boot/PreStart.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/festival/ViewTiny_DoubleGolds.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/AquariumRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"
#include "ui/widgets/fishGrades.h"

namespace game {

REGISTER(ViewTiny_SaleFishing, IView_Tiny)

namespace {

// Adds up what the fish are worth now, not when ripe; an empty list gives 0.
int WorthOf(const std::vector<Ptr<FeedFish>>& fishes) {
  return std::accumulate(fishes.begin(), fishes.end(), 0,
                         [](int sum, const Ptr<FeedFish>& fish) { return sum + fish->Gold(); });
}

// The server names what it has sold by the moments at which the fish came.
void Forget(const AquaSale& sale, const std::string& sold) {
  std::vector<std::string> dates;
  // A reply may name fewer fish than were asked for: with "100,200" only those two go, even if the
  // sale held three. An empty string counts as the whole sale, so the dates then come from the
  // fish themselves.
  if (!sold.empty()) {
    dates = Text::Split(sold, ",");
  } else {
    for (const Ptr<FeedFish>& fish : sale.fishes) dates.push_back(fish->MFishingAquaFish()->m_strStartDate);
  }
  // The tank of the sale is used, not the one in view, because the player may have changed tanks
  // before the answer came.
  const Ptr<AquaFishes> fishes = zq_UserInfo::AquaData()->GetAquaData(sale.tank);
  std::erase_if(*fishes, [&dates](const Ptr<FishingAqua>& fish) {
    return std::ranges::find(dates, fish->m_strStartDate) != dates.end();
  });
  // The save is already right at this point. Without a tank scene there is nothing to unload, so a
  // late answer can end here.
  if (!AquaCore::Instance) return;
  for (const std::string& date : dates) AquaCore::Instance->UnloadFish(date);
}

void Apply(const AquaSale& sale, const BuyAquaRes& reply) {
  const auto gold = Ptr<Equip>::New();
  gold->ID = zq_CommonValue::GOLD_ID;
  // What the server paid is booked, not the price in the window, which is only a forecast.
  gold->Count = reply.t3;
  const bool isOne = sale.kind == AquaSaleKind::One;
  zq_UserInfo::Instance().AddItem_Enhance(gold, true, "AquaSellFish",
                                          isOne ? sale.fishes.front()->MFishingAquaFish()->m_strFishID : "");
  // The fish must leave the save before UpdatSell below refreshes the list, or the sold ones would
  // be listed again.
  Forget(sale, reply.t2);
  zq_UserInfo::UserData()->AquaFullSellCnt = reply.t5;
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
  AquaUISceneManager::instance()->UpdatSell();
  IAquaUI::ShowValues();
}

}  // namespace

void AquaSale::Ask(ActionGeneric<int> sold) const {
  // The copy is needed because `this` is usually a member of the window. Init gives that window up
  // right after asking for a ripe fish, long before the answer.
  const auto answered = [sale = *this, sold](const BuyAquaRes& reply) {
    // With another result nothing is booked and `sold` doesn't run, so an open window stays open
    // and the fish stay where they are.
    if (reply.t1 != 1) return;
    Apply(sale, reply);
    sold(reply.M);
  };
  const char* const isFull = zq_UserInfo::AquaData()->IsFullAqua(0) ? "1" : "0";
  // Only a single fish is named by its date. The other two requests carry just the tank, and the
  // reply tells which fish went.
  const std::string date = kind == AquaSaleKind::One ? fishes.front()->MFishingAquaFish()->m_strStartDate : "";
  const Arguments what{{"aquaId", tank}, {"isFull", isFull}, {"date", date}};
  switch (kind) {
    case AquaSaleKind::One:
      return AskSurely<proto::ReqSaleAquaFish, BuyAquaRes>(what, answered);
    case AquaSaleKind::Tank:
      return AskSurely<proto::ReqSaleAquaAllFish, BuyAquaRes>(what, answered);
    case AquaSaleKind::Grown:
      return AskSurely<proto::ReqSaleAllMatureFish, BuyAquaRes>(what, answered);
  }
}

void ViewTiny_SaleFishing::OnCreated() {
  IView_Tiny::OnCreated();
  MultipleNum->node()->active(false);
  btnSale->onClick = {this, &ViewTiny_SaleFishing::SaleButtonClick};
}

void ViewTiny_SaleFishing::OnDestroyed() {
  // Only Init subscribes, and only for a single fish. The check for an empty list covers a window
  // destroyed before Init, whose kind is One by default.
  if (m_sale.kind != AquaSaleKind::One || m_sale.fishes.empty()) return;
  m_sale.fishes.front()->EventIsRipeChange -= {this, &ViewTiny_SaleFishing::ShowRipe};
}

void ViewTiny_SaleFishing::Init(const Ptr<FeedFish>& mFeedFish) {
  m_sale = {AquaSaleKind::One, Data_AquaCurS::m_strCurAquaID(), {mFeedFish}};
  if (mFeedFish->IsRipe()) {
    // The callback captures nothing of the window, which is gone by then. The coins spring from
    // the display of values instead, if that still exists, and PreStart runs the coroutine in the
    // window's place.
    m_sale.Ask([](int) {
      const Ref<AquaValues> values = IAquaUI::Values();
      if (values) PreStart::GoCoroutine(AquaUISceneManager::AquaGoldAnim(values->node()->Above<Panel>()->node()));
    });
    return Suicide();
  }
  const FishingAqua& fish = *mFeedFish->MFishingAquaFish();
  m_objOnlyOne->active(true);
  m_lblSaleMax->node()->active(false);
  ZqUtil::SetText(m_lblFishName, fish.m_strFishID);
  m_lblFishGradeSprite->sprite = ZqUtil::RarityPicture(fish.m_nAquaFishUID);
  // Grades count from 0 and stars from 1: grade 2 shows three stars.
  ZqUtil::ShowStars(m_sStar, fish.m_iGradeFish + 1);
  MaxGold->text(std::to_string(mFeedFish->RipeGold()));
  mFeedFish->EventIsRipeChange += {this, &ViewTiny_SaleFishing::ShowRipe};
  // The event tells of changes only, so the first time and price are filled in by hand. The fish
  // can't be ripe here, as ripe ones left above.
  ShowRipe(false);
}

void ViewTiny_SaleFishing::InitMaxFish(const std::vector<Ptr<FeedFish>>& feedFishes, bool IsAll) {
  m_sale = {IsAll ? AquaSaleKind::Tank : AquaSaleKind::Grown, Data_AquaCurS::m_strCurAquaID(), feedFishes};
  m_objOnlyOne->active(false);
  m_lblSaleMax->node()->active(true);
  const auto text = [](const char* key) { return LocalizationFishS::Get(key); };
  m_lblSaleMax->text(text("_SellAll") + std::to_string(feedFishes.size()) + text("_Article") +
                     text(IsAll ? "_FishLbl" : "Q05012_Title"));
  ShowPrice();
}

void ViewTiny_SaleFishing::Show() {
  Open();
  IAquaUI::FollowTurn(this);
  const bool isDouble = ViewTiny_DoubleGolds::IsGoldDouble();
  MultipleNum->node()->active(isDouble);
  if (isDouble) ZqUtil::SetMultiple(MultipleNum, MultipleNum, MultipleNum, ViewTiny_DoubleGolds::Status);
}

void ViewTiny_SaleFishing::ShowPrice() {
  // Fish worth 100, 250 and 50 with a multiple of 2 show 800.
  priceLabel->text(std::to_string(WorthOf(m_sale.fishes) * ViewTiny_DoubleGolds::Times()));
}

void ViewTiny_SaleFishing::ShowRipe(bool isRipe) {
  const TimeSpan left = m_sale.fishes.front()->NeedTime();
  Time->node()->active(!isRipe);
  // The hours include whole days: with 1 day, 2 hours and 30 minutes left, the text gets 26 and
  // 30.
  Time->text(LocalizationFishS::Get("_RipeIn", {static_cast<int>(left.totalHours()), left.minutes()}));
  ShowPrice();
}

void ViewTiny_SaleFishing::SaleButtonClick() {
  // The window may be closed before the answer comes, so it is tested before use. The sale has
  // been booked by then either way.
  const Ref<ViewTiny_SaleFishing> window = this;
  m_sale.Ask([window](int multiple) {
    if (window) window->start(window->CloseUI(multiple));
  });
}

Routine ViewTiny_SaleFishing::CloseUI(int multiple) {
  if (multiple > 1) Tween::PunchScale(MultipleNum->node(), Vec3(0.4F), 0.5F);
  start(AquaUISceneManager::AquaGoldAnim(priceSprite->node()));
  // The coins hang from priceSprite and would vanish with the window. The last of the four starts
  // after about 0.15 seconds and the punch takes 0.5, so both are seen before it closes.
  co_await Seconds(0.75F);
  Close();
}

void ViewTiny_SaleFishing::Out() {
  if (AquaFishCamera::Instance) AquaFishCamera::Instance->PlayBlurAnima(0, 0.5F);
  // Here the opener gets its list back, before the base class finishes the closing.
  RunOnce(m_actOut);
  IView_Tiny::Out();
}

}  // namespace game
