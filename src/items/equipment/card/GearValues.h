// What the value bars of a rod or reel show. All lists are in the order of BagDataTool::GetAttributeNames.
#pragma once

#include <string>
#include <vector>

#include "engine/values.h"

namespace game {
using namespace engine;

struct Equip;
struct StoreItem;
struct Trial;
struct zq_PropData;

// The row of the next tenth level, or of the last one there is.
Ptr<zq_PropData> TierOf(const zq_PropData& row);

// The rows of the present level and of the next, which is none at the last. What isn't made yet shows and offers the
// first; what a trial lends has its level, and no next.
struct GearRows {
  Ptr<zq_PropData> now, next;
  explicit GearRows(const Ptr<Equip>& item, const Ptr<Trial>& lentAs = nullptr);
};

struct GearValues {
  std::vector<std::string> names;  // of the values, as text keys
  std::vector<float> now;          // with the strength as the fifth
  std::vector<float> gain;         // what the step that is offered adds or takes
  std::vector<float> most;         // that there is at any level
  std::vector<float> look;         // what the worn skin adds; empty when there is none
  std::vector<float> tier;         // at the next tenth level

  // `row`: the present level's; `next`: that of the step, or none. `equip` is the player's own, if he has one.
  GearValues(const Ptr<zq_PropData>& row, const Ptr<zq_PropData>& next, const Ptr<Equip>& equip, const StoreItem& item);
};

}  // namespace game
