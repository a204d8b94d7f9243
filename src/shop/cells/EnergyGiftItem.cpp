/*
 * Hands the player a free gift of energy when the button is pressed. ReceiveRewards asks the
 * server for the gift that Show stored, Take books what the reply holds, and then the cell removes
 * itself.
 */
#include "shop/cells/EnergyGiftItem.h"

#include "data/constants/zq_CommonValue.h"
#include "data/tables/ShopTables.h"
#include "engine/widgets.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/GiftSave.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/toast/CommUIRem.h"

namespace game {

REGISTER(EnergyGiftItem, Component)

namespace {

constexpr int kTaken = 1;
constexpr const char* kReason = "EnergyGift";

void Take(const ResFreeGift& reply, const std::string& gift) {
  const auto replace = [](const Ptr<Equip>& item, const std::string& why) {
    zq_UserInfo::Instance().AddItem_Enhance(item, true, kReason, why);
  };
  // Gold and jewels come as bare numbers, so each gets an Equip of its own to go the same way as
  // the items.
  const auto balance = [&](const char* id, int count) {
    const auto purse = Ptr<Equip>::New();
    purse->ID = id;
    purse->Count = count;
    replace(purse, "");
  };
  for (const Ptr<Equip>& item : reply.Base->EquipHave) replace(item, gift);
  balance(zq_CommonValue::GOLD_ID, reply.Base->Gold);
  balance(zq_CommonValue::JEWEL_ID, reply.Base->Jewel);
  ZqUtil::RefreshADMCtrl(reply.ResADM, true);
  // Marks the gift as taken in a map outside the cell, so this holds even if the cell has gone
  // meanwhile.
  zq_UserInfo::m_dicFreeSpaGift.Set(gift, Ptr<FreeGift>::New(kTaken));
  CommUIRem::ShowCommonMark("GoldItemBuyMsg_Success");
}

}  // namespace

void EnergyGiftItem::OnCreated() {
  m_ReceiveGift->onClick = {this, [this] { ReceiveRewards(kTaken); }};
}

void EnergyGiftItem::Show(const Ptr<zq_RewardsData>& data) {
  m_giftInfo = data;
  m_num->text(std::to_string(data->m_ItemNum1));
}

void EnergyGiftItem::ReceiveRewards(int state) {
  AskSurely<proto::ReqFreeSpecialGift, ResFreeGift>(
      {{"FreeGiftID", m_giftInfo->m_ID}, {"GiftState", std::to_string(state)}},
      [cell = Ref<EnergyGiftItem>(this), gift = m_giftInfo->m_ID](const ResFreeGift& reply) {
        if (!reply.Base) return;
        // On an error nothing is booked and the cell stays, so the player can press again.
        if (ZqUtil::DoBuyError(reply.Base->State, reply.Base->GoldNeed, "BuyEnergyGift")) return;
        Take(reply, gift);
        if (cell) Destroy(cell->node());
      });
}

}  // namespace game
