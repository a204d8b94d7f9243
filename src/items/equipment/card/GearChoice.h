// A card beside others of the same rod or reel: as it is lent, or in another look. From View/Collaborative/GearChoice,
// for a Carousel.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class AttributeBars;
class ItemHead;

class GearChoice : public Component {
 public:
  Ref<ItemHead> head;
  Ref<AttributeBars> bars;
  ActionDefault chosen;   // as long as it stands in the middle
  ActionDefault noticed;  // the first time that it does, if it is new

  void Show(const std::string& end, bool isNew);  // "0" lasts for ever

 protected:
  void OnCreated() override;
  void LateTick() override;

 private:
  void InTheMiddle();

  std::string m_end;
  bool m_isNew = false;
  Ref<Label> m_TrialTime;
  Ref<Node> m_time, m_TrialNewTip;
  FIELDS(GearChoice, head, bars, m_TrialTime, m_time, m_TrialNewTip)
};

}  // namespace game
