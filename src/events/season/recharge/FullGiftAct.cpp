/*
 * Offers gifts for rising totals of purchases and hands them out. InitUI copies the thresholds
 * from the offer, moves the states on and then fills the panel from both. The states live in
 * zq_UserInfo; each change here reads the whole set, alters it and writes it back.
 */
#include "events/season/recharge/FullGiftAct.h"

#include "data/Equip.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "items/ViewTiny_DropItemShow.h"
#include "payment/orders/FaHuoXiTong.h"
#include "player/topbar/RoleValueCtrlS.h"
#include "shop/zq_StoreGiftInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(FullGiftAct, Component)

void FullGiftAct::InitUI() {
  const zq_UserInfo& player = zq_UserInfo::Instance();
  const Ptr<FullGift>& offer = player.FullGift;
  if (!offer || !offer->listGiftReward) return;
  for (const Ptr<FullGiftReward>& tier : *offer->listGiftReward) {
    if (tier->index >= 0 && tier->index < GIFT_COUNT)
      m_iAmountLv.at(static_cast<std::size_t>(tier->index)) = tier->money;
  }
  // Needs the thresholds from the loop above, and must run before the states are read for the
  // buttons below.
  ChangeGiftBtnState();

  const float amount = player.RechargeAmount();
  m_lblCurrentAmount->text(LocalizationFishS::Get("Current_Money", {amount}));
  m_lblContent->text(offer->content);
  m_lblStartTime->text(offer->startTime);
  m_lblEndTime->text(offer->endTime);
  const int span = m_iAmountLv.back() - m_iAmountLv.front();
  // Thresholds from 10 to 110 and an amount of 60 give 50 / 100, so the slider stands at 0.5.
  m_Slider->value(span > 0 ? (amount - static_cast<float>(m_iAmountLv.front())) / static_cast<float>(span) : 0);
  const auto states = player.GiftBtnState();
  for (std::size_t i = 0; i < states.size(); ++i) {
    m_lblAmount.at(i)->text(std::to_string(m_iAmountLv[i]) + LocalizationFishS::Get("_ChinaYuan"));
    ShowButtons(i, states[i]);
    m_btnGift.at(i)->onClick = {this, [this, i] { _ShowGift(i); }};
    m_btnGiftLight.at(i)->onClick = {this, [this, i] { Take(i); }};
  }
}

// The tiers open one after the other.
void FullGiftAct::ChangeGiftBtnState() {
  zq_UserInfo& player = zq_UserInfo::Instance();
  auto states = player.GiftBtnState();
  // An amount of 60 with thresholds 10, 50, 100 and 200 ends the loop at the third. Only Locked
  // moves on, so a gift that is Taken isn't offered again.
  for (std::size_t i = 0; i < states.size() && player.RechargeAmount() >= static_cast<float>(m_iAmountLv[i]); ++i) {
    if (states[i] == Locked) states[i] = Reached;
  }
  player.GiftBtnState(states);
}

void FullGiftAct::ShowButtons(std::size_t tier, int state) {
  // Locked leaves the plain button on for a look at the gift, Reached puts the lit one in its
  // place, and Taken brings the plain one back, disabled.
  m_btnGift.at(tier)->node()->active(state != Reached);
  m_btnGift.at(tier)->isEnabled(state == Locked);
  m_btnGiftLight.at(tier)->node()->active(state == Reached);
}

std::vector<zq_QuestItem> FullGiftAct::GiftOf(std::size_t tier) const {
  std::vector<zq_QuestItem> items;
  // Entries with the same index add up to one gift. The offer must be there: without one InitUI
  // returns before it hooks up the buttons that lead here.
  for (const Ptr<FullGiftReward>& one : *zq_UserInfo::Instance().FullGift->listGiftReward) {
    if (one->index != static_cast<int>(tier)) continue;
    for (const Ptr<RewardItem>& item : zq_StoreGiftInfo::ParseReward(one->listPropReward)) {
      items.push_back({item->m_strItemId, item->m_iCount, 0});
    }
  }
  return items;
}

void FullGiftAct::_ShowGift(std::size_t tier) {
  const std::vector<zq_QuestItem> items = GiftOf(tier);
  if (items.empty()) return;
  const Ref<ViewTiny_DropItemShow> popup = ViewTiny_DropItemShow::Instance();
  popup->Init(items.front().ID, items.front().Cont, ItemShow::Bag, 0);
  popup->Show();
}

// Its state first: what follows may fail, and must not give it twice.
void FullGiftAct::Take(std::size_t tier) {
  auto states = zq_UserInfo::Instance().GiftBtnState();
  states.at(tier) = Taken;
  zq_UserInfo::Instance().GiftBtnState(states);
  ShowButtons(tier, Taken);
  S_Reward::Judge(GiftOf(tier));
  RoleValueCtrlS::PlayFireWork(true, true);
  zq_UserInfo::SaveNow("");
  // Tiers count from 0, so the first gift is reported as FullGift0.
  GoUtilS::Evt("FullGift" + std::to_string(tier), "1");
}

}  // namespace game
