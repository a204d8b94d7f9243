// Rod and reel, changed together.
#include "net/transport/records/EquipmentRecords.h"
#include "quests/QuestType.h"
#include "server/Answers.h"

namespace game::server {

namespace {

ResEquipItem PutOnBoth(Request& request) {
  const Ptr<Equip> rod = request.Owned(request.Text("RodID")), reel = request.Owned(request.Text("ReelID"));
  const auto isGear = [](const Ptr<Equip>& item, std::string_view kind) {
    return item && item->UpgLv > 0 && item->ID.starts_with(kind);
  };
  ResEquipItem reply;
  // Both must be owned, made and of the right kind before anything is written, so one bad id
  // leaves rod and reel as they were.
  if (!isGear(rod, "Rod_") || !isGear(reel, "Sr_")) return reply;
  auto& worn = request.save.EquipOn;
  // The old ids are taken before the next two lines overwrite them; the client gets the rod first,
  // then the reel.
  reply.IDLast = {worn.RodID, worn.ReelID};
  worn.RodID = rod->ID;
  worn.ReelID = reel->ID;
  reply.State = 1;
  reply.equips = {rod, reel};
  // Built after the change, with line and lure as they were.
  reply.EquipOn = Ptr<EquipOn>::New(EquipOn{worn.LineID, worn.LureID, worn.ReelID, worn.RodID});
  for (const Ptr<Equip>& item : reply.equips) request.Count(QuestType::equipchange, item->ID);
  return reply;
}

const Answers answers = {{requests::ReqEquipRodReel, PutOnBoth}};

}  // namespace

}  // namespace game::server
