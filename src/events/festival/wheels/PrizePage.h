// A page that draws among up to ten prizes, each in a cell of its own: the wheels, and the fireworks.
#pragma once

#include <string>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class ItemSmallPrefab;
struct zq_FortuneWheelData;

class PrizePage : public Component {
 public:
  static constexpr std::size_t Room = 10;
  std::vector<Ptr<zq_FortuneWheelData>> Sectors;  // rows of the table, in their order
  // The place of the prize that the server's number means: the first at which the weights reach it; else 0.
  std::size_t SlotOf(int rander) const;
  std::string frames;  // of its cells, as in StoreInfoS::GradeSprite: festivals have some of their own

 protected:
  void listSectors(int type);  // of the event with this code; fills the cells
  FIELDS(PrizePage, frames)
};

// A cell. The last letter of its name is its place.
class FortuneWheelItemSlotWidget : public Component {
 public:
  void RefreshFortuneWheelSlot();

 protected:
  void OnStarted() override { RefreshFortuneWheelSlot(); }

 private:
  Ref<ItemSmallPrefab> m_item;
  FIELDS(FortuneWheelItemSlotWidget, m_item)
};

}  // namespace game
