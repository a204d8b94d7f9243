// Gifts that cost nothing and are taken once: most have a level from which the player can do so, the store has energy,
// and one comes with the first purchase.
#include "data/constants/zq_CommonValue.h"
#include "data/tables/ShopTables.h"
#include "net/transport/records/ShopRecords.h"
#include "server/Answers.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

constexpr int Taken = 1;

ResFreeGift Take(Request& request) {
  const auto gift = request.tables.Find("RewardsData", &zq_RewardsData::m_ID, request.Text("FreeGiftID"));
  const bool isForLevel = gift && gift->m_NowPrice == 0 && gift->m_ReceiveCon == "lv";
  const bool isEnergy = gift && gift->m_ID.starts_with("tili_");  // in the store
  const bool isForPurchase = gift && gift->m_DisplayCon == "firstpay" && request.save.Base.RechargeNum > 0;
  if (!isForLevel && !isEnergy && !isForPurchase) throw Refused{StateUnit::ErrArg};
  if (request.save.Base.Level < gift->m_ReceiveConTar) throw Refused{StateUnit::LvNotEnough};
  if (!request.save.FreeGiftInfo) request.save.FreeGiftInfo.emplace();
  Ptr<FreeGift>& state = (*request.save.FreeGiftInfo)[gift->m_ID];
  if (state && state->State == Taken) throw Refused{StateUnit::Err_Rewarded};
  state = Ptr<FreeGift>::New(Taken);

  RefillEnergy(request.save.Base, request.now);
  ResFreeGift reply;
  reply.Base = Ptr<ResBuy>::New();
  for (const zq_QuestItem& item : gift->m_arrItem) request.Give(item.ID, item.Cont);
  for (const zq_QuestItem& item : gift->m_arrItem) {
    // Money has places of its own in the reply.
    if (item.ID == zq_CommonValue::GOLD_ID || item.ID == zq_CommonValue::JEWEL_ID) continue;
    reply.Base->EquipHave.push_back(request.Told(item.ID, item.Cont));
  }
  reply.Base->Gold = request.save.Base.Gold;
  reply.Base->Jewel = request.save.Base.Jewel;
  return reply;
}

const Answers answers = {{requests::ReqFreeSpecialGift, Take}};

}  // namespace

}  // namespace game::server
