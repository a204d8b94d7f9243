// Gifts that cost nothing: each has a level from which the player can take it, once.
#include "data/constants/zq_CommonValue.h"
#include "data/tables/ShopTables.h"
#include "net/transport/records/ShopRecords.h"
#include "server/Answers.h"

namespace game::server {

namespace {

constexpr int Taken = 1;

// Debris is told as what has been added, all else as what there is now. Money has places of its own in the reply.
void Tell(const Request& request, const zq_QuestItem& item, ResBuy& reply) {
  using V = zq_CommonValue;
  if (item.ID == V::GOLD_ID || item.ID == V::JEWEL_ID) return;
  const Ptr<Equip> owned = request.Owned(item.ID);
  const auto told = owned ? Ptr<Equip>::New(*owned) : Ptr<Equip>::New();
  told->ID = item.ID;
  if (!owned) told->Count = item.Cont;
  if (item.ID == V::ENERGY_ID) told->Count = request.save.Base.Energy;
  if (item.ID == V::EXP_ID) told->Count = request.save.Base.Exp;
  reply.EquipHave.push_back(told);
}

ResFreeGift Take(Request& request) {
  const auto gift = request.tables.Find("RewardsData", &zq_RewardsData::m_ID, request.Text("FreeGiftID"));
  if (!gift || gift->m_NowPrice != 0 || gift->m_ReceiveCon != "lv") throw Refused{StateUnit::ErrArg};
  if (request.save.Base.Level < gift->m_ReceiveConTar) throw Refused{StateUnit::LvNotEnough};
  if (!request.save.FreeGiftInfo) request.save.FreeGiftInfo.emplace();
  Ptr<FreeGift>& state = (*request.save.FreeGiftInfo)[gift->m_ID];
  if (state && state->State == Taken) throw Refused{StateUnit::Err_Rewarded};
  state = Ptr<FreeGift>::New(Taken);

  ResFreeGift reply;
  reply.Base = Ptr<ResBuy>::New();
  for (const zq_QuestItem& item : gift->m_arrItem) request.Give(item.ID, item.Cont);
  for (const zq_QuestItem& item : gift->m_arrItem) Tell(request, item, *reply.Base);
  reply.Base->Gold = request.save.Base.Gold;
  reply.Base->Jewel = request.save.Base.Jewel;
  return reply;
}

const Answers answers = {{requests::ReqFreeSpecialGift, Take}};

}  // namespace

}  // namespace game::server
