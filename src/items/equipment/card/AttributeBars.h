// The four values of a rod or reel as bars, from View/Collaborative/AttributeBars.
//
//   bars->Show(GearValues(row, next, owned, *item), LvUpType::Upgrade);
#pragma once

#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"
#include "items/equipment/card/GearValues.h"
#include "items/equipment/card/LvUpType.h"

namespace game {

class BaseItemAddAttribute;

class AttributeBars : public Component {
 public:
  // `toTheEnd`: the bars are as long as their place, else as the value can be at the next tenth level.
  void Show(const GearValues& values, LvUpType type, bool toTheEnd = false);
  // Lets the gains grow, one after the other; `act` runs at the end.
  void PlayAttributeAnim(ActionDefault act = {});

 private:
  void PlayFrom(std::size_t bar, const ActionDefault& act);
  std::vector<Ref<BaseItemAddAttribute>> Attributes;
  FIELDS(AttributeBars, Attributes)
};

}  // namespace game
