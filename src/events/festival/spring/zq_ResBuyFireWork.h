// The answer of a server that sells fireworks itself. Ours delivers them as it does all that is paid for.
#pragma once

#include <vector>

#include "events/EventSave.h"
#include "net/transport/records/ProgressRecords.h"
#include "net/transport/records/ShopRecords.h"

namespace game {

struct zq_ResBuyFireWork {
  Ptr<ResBuy> Base;
  int FireWorkNum = 0;  // that the player has now
  std::vector<Ptr<Equip>> Equips;
  Ptr<ResADMInfo> ResADM;
  Ptr<SpecialEventData> Spec;
  FIELDS(zq_ResBuyFireWork, Base, FireWorkNum, Equips, ResADM, Spec)
};

}  // namespace game
