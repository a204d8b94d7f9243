// Which place the player fishes at, and the offers that begin there.
#include "data/tables/WorldTables.h"
#include "net/transport/records/FishingRecords.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/features/payment/placegifts.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

constexpr int SpecialPlaces = 100;

ResUpdatePlace Enter(Request& request) {
  const int place = request.Int("mapidx");
  if (place < 1 || (place > LastPlace && place < SpecialPlaces)) throw Refused{StateUnit::ErrArg};
  ResUpdatePlace reply;
  reply.State = 1;
  // Challenges lead to places that the player hasn't reached yet.
  const Ptr<zq_MapData> row = place > LastPlace ? nullptr : request.tables.Find("MapData", &zq_MapData::m_iNO, place);
  if (!row || row->m_iRequireLv > request.save.Base.Level) return reply;
  int& furthest = request.save.PlayData.MaxPlaceIdx;
  furthest = std::max(furthest, place);
  request.Count(QuestType::goscene, "", static_cast<float>(place));
  reply.MapGift = PackAtVisit(request, place);
  return reply;
}

const Answers answers = {{requests::ReqCurrMapIdx, Enter}};

}  // namespace

}  // namespace game::server
