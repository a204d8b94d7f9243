/*
 * Two products are tied to their buttons once, on creation; each time the window comes in,
 * BuyToCtrl shows either the offer or the bought state by the player's Style. Show and Exit both
 * go through the splash and do their work in its callback. DefultOutCtrl leaves one action for
 * later, which Out runs after the base has let the window go.
 */
#include "events/season/ViewTiny_SeasonTheoryBuy.h"

#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/season/SeasonRewards.h"
#include "payment/MoneyCardBar.h"
#include "payment/zq_TPayMsg.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "shop/cells/PriceTag.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/widgets/splashEffect.h"

namespace game {

REGISTER(ViewTiny_SeasonTheoryBuy, IView_Tiny)

namespace {

Ptr<zq_TPayMsg> Message(const std::string& product) {
  return zq_TPayMsg::For(product, zq_GameData::GetSeasonTheoryPayDataID(product)->Price, product);
}

}  // namespace

void ViewTiny_SeasonTheoryBuy::OnCreated() {
  IView_Tiny::OnCreated();
  const int rewards = static_cast<int>(SeasonRewards::Of(SeasonRewards::Track::Bought).size());
  lblManualDesc01->text(LocalizationFishS::Get("ManualDesc01", {rewards}));
  moneyCard->Sell(Message("SeasonBook1"), btnBuy, price);
  moneyCard->Sell(Message("SeasonBookMax"), btnBuyMax, priceMax);
  btnSure->onClick = {this, [this] { Exit({}); }};
}

void ViewTiny_SeasonTheoryBuy::BuyToCtrl() {
  const bool isBought = zq_UserInfo::UserData()->seasonTheory->Style > 0;
  goOffer->active(!isBought);
  goBought->active(isBought);
}

// An empty action leaves the one already set in place; another replaces it, so no more than one
// waits.
void ViewTiny_SeasonTheoryBuy::DefultOutCtrl(ActionDefault act) {
  if (act) m_actDefultOut = std::move(act);
}

// --- In and out

void ViewTiny_SeasonTheoryBuy::Show() {
  splashEffect::Instance->PlayAnima({this, [this] { In(); }}, 0.3F);
}

void ViewTiny_SeasonTheoryBuy::In() {
  IView_Tiny::In();
  BuyToCtrl();
}

void ViewTiny_SeasonTheoryBuy::Exit(ActionDefault act) {
  splashEffect::Instance->PlayAnima({this,
                                     [this, act] {
                                       act();
                                       Out();
                                     }},
                                    0.3F);
}

void ViewTiny_SeasonTheoryBuy::Out() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  // Moved out of the field before anything else happens, so it runs for this exit only, and the
  // field is free if the action brings the window back and sets a new one.
  const ActionDefault left = std::exchange(m_actDefultOut, {});
  IView_Tiny::Out();
  left.RunLast();
}

}  // namespace game
