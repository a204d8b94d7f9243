// What the player wears, and the lures and lines that he buys for it.
#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "net/transport/records/EquipmentRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/features/items/gear.h"
#include "server/features/items/looks.h"

namespace game::server {

// Built from the save as it is at the call, so it has to be asked for after a change. Wear does so
// even when Try has filled the reply before.
Ptr<EquipOn> Worn(const Request& request) {
  const auto& worn = request.save.EquipOn;
  return Ptr<EquipOn>::New(EquipOn{worn.LineID, worn.LureID, worn.ReelID, worn.RodID});
}

namespace {

// Where an item is worn, by the beginning of its id; null for what is not.
std::string* Place(Request& request, const std::string& id) {
  // The result points into the save itself, so writing through it changes what is worn.
  auto& worn = request.save.EquipOn;
  if (id.starts_with("Rod_")) return &worn.RodID;
  if (id.starts_with("Sr_")) return &worn.ReelID;
  if (id.starts_with("Bait_")) return &worn.LureID;
  if (id.starts_with("Line_")) return &worn.LineID;
  return nullptr;
}

// The item's id must have a place, since the pointer is used unchecked; PutOn and Try both test
// that first.
void Wear(Request& request, const Ptr<Equip>& item, ResEquipItem& reply) {
  std::string& place = *Place(request, item->ID);
  // This has to come before the exchange, while place still names the old item. An item that
  // replaces itself is left alone, or the trial that Try has just set on it would end at once.
  const Ptr<Equip> lent = place == item->ID ? nullptr : EndTrial(request, place);
  if (lent) reply.equips = {lent};
  reply.State = 1;
  reply.IDLast = {std::exchange(place, item->ID)};
  reply.equip = item;
  reply.EquipOn = Worn(request);
  request.Count(QuestType::equipchange, item->ID);
}

ResEquipItem PutOn(Request& request) {
  const std::string id = request.Text("EquipID");
  const Ptr<Equip> item = request.Owned(id);
  const bool isGear = id.starts_with("Rod_") || id.starts_with("Sr_");
  ResEquipItem reply;
  // Gear needs a level, lures and lines a number above 0. Otherwise the reply stays at its
  // defaults.
  if (!item || !Place(request, id) || (isGear ? item->UpgLv : item->Count) <= 0) return reply;
  // The skin is reset, but the item isn't put on in this call. State -1 brings the changed item to
  // the client, and the player has to ask again.
  if (isGear && LoseSkin(request, *item)) {
    reply.State = -1;
    reply.equip = item;
    return reply;
  }
  Wear(request, item, reply);
  return reply;
}

// One lent item after another leaves him his own.
void RememberOwn(Request& request, const std::string& lent) {
  const std::string worn = *Place(request, lent);
  const Ptr<Equip> item = request.Owned(worn);
  // Only gear at the player's own level is noted. If he wears his Rod_1 and tries Rod_2, then
  // Rod_3, the second call finds Rod_2 on trial and leaves Rod_1 in the note.
  if (!item || item->UpgLv == 0 || item->Trial != 0) return;
  // The note is read first, so that storing a rod keeps the reel noted earlier, and the other way
  // round.
  auto before = request.player.Note<BeforeTrial>();
  (worn.starts_with("Rod_") ? before.RodID : before.ReelID) = worn;
  request.player.Note(before);
}

// A rod or reel at the level of one of its trials, or at its own.
ResEquipItem Try(Request& request) {
  const std::string id = request.Text("ID");
  const Ptr<Equip> item = request.Owned(id);
  if (!item || !Place(request, id)) throw Refused{StateUnit::ErrArg};
  const int index = request.Int("IDX");
  ResEquipItem reply;
  reply.equip = item;
  reply.EquipOn = Worn(request);
  const bool isTrial = index > 0;
  if (isTrial) {
    // IDX counts from 1, and 0 or less asks for the item's own level. The index must be checked
    // before the list is read; an unknown trial then has no end and is answered like one that is
    // over, with -1.
    const bool isKnown = index <= static_cast<int>(item->Trials.size());
    const auto end = isKnown ? DateTime::Parse(item->Trials[static_cast<std::size_t>(index) - 1]->EndT) : std::nullopt;
    if (!end || *end <= request.now) {
      reply.State = -1;
      return reply;
    }
  } else if (item->UpgLv == 0) {
    return reply;
  }
  // Must run before Trial is set. When the player tries a higher level of the rod he already
  // wears, it would otherwise look lent and not be noted.
  if (isTrial) RememberOwn(request, id);
  item->Trial = isTrial ? index : 0;
  Wear(request, item, reply);
  return reply;
}

template <class Row>
Ptr<Row> RowOf(const Request& request, const char* table, const std::string& id) {
  // The cast makes this a member pointer of Row, also where m_strID comes from a base class.
  return request.tables.Find(table, static_cast<std::string Row::*>(&Row::m_strID), id);
}

// One pack.
ResBuyEquip Buy(Request& request) {
  const std::string id = request.Text("ID");
  // An id in neither table leaves all of these at 0 and is refused below with the other unsellable
  // rows.
  int gold = 0, jewels = 0, count = 0, place = 0;
  if (const auto lure = RowOf<zq_PropData_Lure>(request, "ItemBaitData", id)) {
    gold = lure->m_nGoldBuy, jewels = lure->m_nJewelBuy, count = lure->m_nCnt, place = lure->m_nShopOrder;
  } else if (const auto line = RowOf<zq_PropData_Line>(request, "ItemLineData", id)) {
    gold = line->m_nGoldBuy, jewels = line->m_nCashBuy, count = line->m_nCnt, place = line->m_nShopOrder;
  }
  UserBase& player = request.save.Base;
  // A gold price goes before a jewel price when the row has both.
  const bool isGold = gold > 0;
  const int money = isGold ? player.Gold : player.Jewel;
  const int price = isGold ? gold : jewels;
  if (count <= 0 || price <= 0 || place < 0) throw Refused{StateUnit::ErrArg};

  ResBuyEquip reply;
  reply.Base = Ptr<ResBuy>::New();
  ResBuy& base = *reply.Base;
  if (money < price) {
    // The client gets what is missing: a price of 50 with 30 at hand gives 20, in the field of
    // that currency.
    base.State = isGold ? +StateUnit::NoGold : +StateUnit::NoJewel;
    (isGold ? base.GoldNeed : base.JewelNeed) = price - money;
    return reply;
  }
  // Asked before Give, which would make the answer true for a first purchase too.
  reply.IsHaveTheID = static_cast<bool>(request.Owned(id));
  if (isGold)
    player.Gold -= price;
  else
    request.Spend(price);
  request.Give(id, count);
  request.Count(QuestType::equipBuy, id);
  base.State = 1;
  base.Equip = request.Owned(id);
  base.EquipHave = request.save.HaveItems;
  base.Gold = player.Gold;
  base.Jewel = player.Jewel;
  return reply;
}

const Answers answers = {{requests::ReqEquipItem, PutOn}, {requests::ReqEquipRod, PutOn},
                         {requests::ReqEquipReel, PutOn}, {requests::ReqEquipLure, PutOn},
                         {requests::ReqEquipLine, PutOn}, {requests::ReqEquipTrial, Try},
                         {requests::ReqBuyEquip, Buy}};

}  // namespace

}  // namespace game::server
