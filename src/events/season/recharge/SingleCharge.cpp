/*
 * Draws the page at once from the event, then asks for the shop's feed and draws it again when the
 * packs are there. A row finds its pack through the page, by the place of its tier among the
 * event's tiers. While the feed is still out, a tap on the buy button leads to the store instead.
 */
#include "events/season/recharge/SingleCharge.h"

#include <algorithm>

#include "engine/widgets.h"
#include "events/season/recharge/RechargeData.h"
#include "events/season/recharge/RewardActData.h"
#include "items/cells/ItemSmallPrefab.h"  // what the row's base lists
#include "net/session/Ask.h"
#include "payment/jewels.h"
#include "shop/store.h"
#include "shop/zq_Product.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(SingleChargeIconCtr, RechargeTab)
REGISTER(SingleChargeS, RechargePage)
REGISTER(SigReChargeItem, RechargeRow)

void SingleChargeS::Show(const Ptr<RechargeData>& event) {
  RechargePage::Show(event);
  Ask<proto::ReqLimitShopInfo, zq_ShopInfoData>({}, {this, [this](const zq_ShopInfoData& feed) {
                                                       listPay = JewelPacks(feed.LimitMallInfo).pay;
                                                       RefreshItem();
                                                     }});
}

// Tiers and packs are paired by place alone, so both lists must keep the same order: the third
// tier gets listPay[2]. With fewer packs than tiers the last tiers get null, which Buy has to
// expect.
Ptr<PayMallItemRes> SingleChargeS::PackFor(const RewardActData& tier) const {
  const auto tiers = Event()->Tiers();
  const auto place = std::ranges::find(tiers, tier.ID, [](const Ptr<RewardActData>& one) { return one->ID; });
  const auto i = static_cast<std::size_t>(place - tiers.begin());
  return i < listPay.size() ? listPay[i] : nullptr;
}

void SigReChargeItem::Draw(int state) {
  m_lblTitle->text(ZqUtil::InMoney("_SigLbl_01", Tier()->Recharge()));
  // A tier without a MoneyNum counts as one that can be done once, so the text doesn't end in 0.
  m_lblNum->text(
      LocalizationFishS::Get("singlereChargeNum", {Event()->StateOf(*Tier()).BuyNum, std::max(1, Tier()->MoneyNum)}));
  m_btnReCharge->node()->active(state == RechargeData::Open);
  m_btnReCharge->onClick = {this, &SigReChargeItem::Buy};
  m_btnReward->node()->active(state == RechargeData::Reached);
  TakesReward(m_btnReward);
  ShowEnd(m_lblIsReward, state);
}

void SigReChargeItem::Buy() {
  const Ptr<PayMallItemRes> pack = Page().As<SingleChargeS>()->PackFor(*Tier());
  if (!pack) return Page()->GoToStore();
  const std::string name = Event()->ReportName();
  GoUtilS::RewardEvt(name, "20-PayGo", "");
  // Set before the purchase starts, so that the event's name is already there while it runs.
  ZqUtil::RewardEvtName = name;
  ZqUtil::BuyJewels(*pack);
}

}  // namespace game
