// Rods and reels that the player makes from their parts and takes from level to level. Parts are counted as the item's
// number.
#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "net/transport/records/EquipmentRecords.h"
#include "quests/QuestType.h"
#include "server/Answers.h"

namespace game::server {

namespace {

using State = StateUnit;

// The row of one level, or none.
Ptr<zq_PropData> RowOf(const Request& request, const std::string& id, int level) {
  // Rods and reels have row types of their own, but both convert to zq_PropData. The second
  // argument is null and unused; it only tells the lambda which Row to read.
  const auto find = [&]<class Row>(const char* table, const Row*) -> Ptr<zq_PropData> {
    for (const Ptr<Row>& row : request.tables.Rows<Row>(table)) {
      if (row->m_strID == id && row->Lv == level) return row;
    }
    return nullptr;
  };
  if (const auto rod = find("ItemRodData", static_cast<zq_PropData_Rod*>(nullptr))) return rod;
  return find("ItemReelData", static_cast<zq_PropData_Reel*>(nullptr));
}

// One level up, if the player's own level, his parts and his gold allow it.
State Raise(Request& request, Equip& item) {
  // All checks come before the first change, so a refusal leaves parts, gold and level as they
  // were. No row for the next level means that the item is at its highest.
  const Ptr<zq_PropData> next = RowOf(request, item.ID, item.UpgLv + 1);
  UserBase& player = request.save.Base;
  if (!next) return State::Reinforcementlevel;
  if (player.Level < next->Lv) return State::LvNotEnough;
  if (item.Count < next->NeedDebrisCnt) return State::ErrArg;
  const int gold = item.UpgLv == 0 ? 0 : next->NeedGordCnt;  // making it takes parts alone: no price shows there
  if (player.Gold < gold) return State::NoGold;
  item.Count -= next->NeedDebrisCnt;
  player.Gold -= gold;
  ++item.UpgLv;
  return State::OK;
}

// Call this only after Raise has succeeded. The row of the current level is used without a check
// for null, and Raise has just found that very row.
void CountLevel(Request& request, const Equip& item) {
  const QuestType what = item.ID.starts_with("Rod_") ? QuestType::equipupgrod : QuestType::equipupgreel;
  request.Count(what, RowOf(request, item.ID, item.UpgLv)->m_strWaterType, static_cast<float>(item.UpgLv));
}

SyntheticType Asked(const Request& request) {
  const Ptr<SyntheticType> asked = FromJson<SyntheticType>(request.Text("main"));
  // Text that gives no record leads to a default one, and the callers then look for the item with
  // whatever id that holds.
  return asked ? *asked : SyntheticType();
}

ResSynth Make(Request& request) {
  const Ptr<Equip> item = request.Owned(Asked(request).IDEqp);
  ResSynth reply;
  // Only level 0 can be made, so Raise asks for parts and no gold here. A failure leaves the reply
  // at its defaults, without a reason.
  if (!item || item->UpgLv > 0 || Raise(request, *item) != State::OK) return reply;
  reply.State = 1;
  reply.Equip = item;
  CountLevel(request, *item);
  return reply;
}

ResUpgradeEquip Upgrade(Request& request) {
  const SyntheticType asked = Asked(request);
  const Ptr<Equip> item = request.Owned(asked.IDEqp);
  ResUpgradeEquip reply;
  if (!item || item->UpgLv == 0) throw Refused{State::ErrArg};
  const State state = Raise(request, *item);
  reply.State = +state;
  reply.Gold = request.save.Base.Gold;
  // Here Gold tells what is missing, not what the player has: a price of 500 with 300 at hand
  // gives 200. The row exists, as Raise reports NoGold only after finding it, and the level hasn't
  // moved.
  if (state == State::NoGold) reply.Gold = RowOf(request, item->ID, item->UpgLv + 1)->NeedGordCnt - reply.Gold;
  if (state != State::OK) return reply;
  constexpr int asFarAsItGoes = 1;
  // The first level has been gained above, so the count begins at 1. The loop ends at the first
  // refusal, which isn't told: the state stays OK. With parts and gold for two more levels, levels
  // becomes 3.
  int levels = 1;
  while (asked.State == asFarAsItGoes && Raise(request, *item) == State::OK) ++levels;
  request.Count(QuestType::equipupg, item->ID, 0, levels);
  CountLevel(request, *item);
  // Read again, because the loop may have spent more since the first reading.
  reply.Gold = request.save.Base.Gold;
  reply.Equip = item;
  return reply;
}

const Answers answers = {
    {requests::ReqSynthetic, Make}, {requests::ReqUpgradeRod, Upgrade}, {requests::ReqUpgradeReel, Upgrade}};

}  // namespace

}  // namespace game::server
