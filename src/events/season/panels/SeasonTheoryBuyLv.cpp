/*
 * The player picks a number of levels by buttons or slider, and sees what they bring and cost.
 * Each input ends in IBuyLv, which clamps the number, brings the slider in line and calls
 * ShowChoice only on a change. ShowChoice then gives the money card a new message, so that the
 * button sells the number on show.
 */
#include "events/season/panels/SeasonTheoryBuyLv.h"

#include <algorithm>
#include <cmath>

#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/season/SeasonRewards.h"
#include "payment/MoneyCardBar.h"
#include "payment/zq_ProductCollection.h"
#include "payment/zq_TPayMsg.h"
#include "platform/SinglPay.h"
#include "shop/cells/PriceTag.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(SeasonTheoryBuyLv, SeasonPanel)

namespace {

constexpr const char* kLevel = "SeasonLv1";
// Their stores know a product for each number of levels, the others one for all.
constexpr PayType_Online kNumbered[] = {PayType_Online::mi, PayType_Online::taptap, PayType_Online::yidong,
                                        PayType_Online::official};

}  // namespace

void SeasonTheoryBuyLv::Initialized() {
  iCurrLv = Season().Lv;
  btnPlus->onClick = {this, [this] { IBuyLv(iBuyLv + 1); }};
  btnMinus->onClick = {this, [this] { IBuyLv(iBuyLv - 1); }};
  slider->onChange = {this, &SeasonTheoryBuyLv::OnSliderValueChange};
  // In a new panel iBuyLv is 0, so this counts as a change and draws the first choice.
  IBuyLv(1);
  ComeIn();
}

void SeasonTheoryBuyLv::IBuyLv(int levels) {
  const int left = SeasonTheoryCtrl::MAXLV - iCurrLv;
  // With no level left, the clamp's bounds would cross and the slider's value would be divided by
  // 0.
  if (left < 1) return;
  levels = std::clamp(levels, 1, left);
  // Set silently, so that it doesn't come back through OnSliderValueChange.
  slider->SetSilently(static_cast<float>(levels) / static_cast<float>(left));
  if (std::exchange(iBuyLv, levels) != levels) ShowChoice();
}

void SeasonTheoryBuyLv::OnSliderValueChange(float value) {
  constexpr float inexact = 0.001F;  // 7 levels of 13 are a little more than 7
  // Rounds up to whole levels: with 13 left, the slider at 0.5 gives 6.5 and so 7. At 0 the result
  // is 0, which IBuyLv raises to 1.
  IBuyLv(static_cast<int>(std::ceil(value * static_cast<float>(SeasonTheoryCtrl::MAXLV - iCurrLv) - inexact)));
}

void SeasonTheoryBuyLv::ShowChoice() {
  using enum SeasonRewards::Track;
  const int level = iCurrLv + iBuyLv;
  // From level 10 with 3 to buy, this lists what levels 11 to 13 bring, on both tracks only if the
  // player has the other one.
  const auto rewards = SeasonRewards::Sum(SeasonRewards::Of(HasTrack() ? Both : Free, iCurrLv, level));
  SeasonRewards::Show(grid, rewards, SeasonRewards::Look::Glowing);
  scrollViewAdvance->Reset();
  lblBuyLvNum->text(std::to_string(iBuyLv));
  lblLvUp->text(LocalizationFishS::Get("RiseTo", {level}));
  lblUnlock->text(LocalizationFishS::Get("CanUnLock", {static_cast<int>(rewards.size())}));
  moneyCard->Sell(Message(), btnBuy, price);
}

Ptr<zq_TPayMsg> SeasonTheoryBuyLv::Message() const {
  // The table holds the price of one level: at a price of 6, 5 levels cost 30, sold as
  // SeasonLv1_5.
  const int all = iBuyLv * zq_GameData::GetSeasonTheoryPayDataID(kLevel)->Price;
  const Ptr<zq_TPayMsg> message = zq_TPayMsg::For(kLevel + ("_" + std::to_string(iBuyLv)), all, kLevel);
  if (std::ranges::count(kNumbered, SinglPay::OnlinePayType) > 0) {
    message->m_strProductDesc = LocalizationFishS::Get("SeasonLvs", {iBuyLv});
  } else {
    message->m_nPayType = zq_ProductCollection::OutIdx(kLevel);
  }
  return message;
}

}  // namespace game
