// What a rod or reel is worth: its head and its values.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class AttributeBars;
class DebrisBar;
class ItemHead;
enum class BagViewItemType;
struct Equip;

class UI_EquipSimpleInfo : public Component {
 public:
  // What is offered to the player; without that the one of the kind that he wears, with the parts that he has for it.
  void OpenItemInfo(BagViewItemType type, const Ptr<Equip>& equip);

 private:
  Ref<ItemHead> head;
  Ref<DebrisBar> debris;
  Ref<AttributeBars> bars;
  FIELDS(UI_EquipSimpleInfo, head, debris, bars)
};

}  // namespace game
