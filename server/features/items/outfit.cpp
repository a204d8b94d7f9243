// A whole set, put on together.
#include "net/transport/records/EquipmentRecords.h"
#include "quests/QuestType.h"
#include "server/Answers.h"
#include "server/features/items/gear.h"

namespace game::server {

namespace {

// One place of the set. The member pointers let a single loop check and change all places, so a
// new one needs only a row in kParts.
struct Part {
  const char* argument;
  const char* kind;  // how its ids begin
  std::string Go::Save::EquipOn::* worn;
  int Equip::* has;  // above 0 when the player has one
};
// Rods and reels count as owned from level 1, lines and lures by their number.
constexpr Part kParts[] = {{"RodID", "Rod_", &Go::Save::EquipOn::RodID, &Equip::UpgLv},
                           {"ReelID", "Sr_", &Go::Save::EquipOn::ReelID, &Equip::UpgLv},
                           {"LineID", "Line_", &Go::Save::EquipOn::LineID, &Equip::Count},
                           {"LureID", "Bait_", &Go::Save::EquipOn::LureID, &Equip::Count}};

// All that is named, or nothing.
ResEquipItem PutOnSet(Request& request) {
  ResEquipItem reply;
  // The loop works on a copy. A bad part returns an empty reply halfway through, and the save
  // still holds the old set because it is written only after the loop.
  Go::Save::EquipOn worn = request.save.EquipOn;
  for (const Part& part : kParts) {
    const std::string id = request.Text(part.argument);
    if (id.empty() || id == "Empty") continue;  // stays as it is
    const Ptr<Equip> item = request.Owned(id);
    if (!id.starts_with(part.kind) || !item || (*item).*part.has <= 0) return {};
    reply.IDLast.push_back(std::exchange(worn.*part.worn, id));
    reply.equips.push_back(item);
  }
  if (reply.equips.empty()) return reply;
  request.save.EquipOn = worn;
  for (const Ptr<Equip>& item : reply.equips) request.Count(QuestType::equipchange, item->ID);
  for (const std::string& last : reply.IDLast) {
    // The test is against the new set: if Rod_2 was worn and is named again, it stays in use and
    // its trial must go on. Lent gear that did give way is added to the reply, since its level has
    // changed.
    const bool isStillWorn = last == worn.RodID || last == worn.ReelID;
    if (const Ptr<Equip> lent = isStillWorn ? nullptr : EndTrial(request, last)) reply.equips.push_back(lent);
  }
  reply.State = 1;
  reply.EquipOn = Ptr<EquipOn>::New(EquipOn{worn.LineID, worn.LureID, worn.ReelID, worn.RodID});
  return reply;
}

const Answers answers = {{requests::ReqEquipRodReel, PutOnSet}};

}  // namespace

}  // namespace game::server
