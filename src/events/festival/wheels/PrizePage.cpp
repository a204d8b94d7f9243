#include "events/festival/wheels/PrizePage.h"

#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "items/cells/ItemSmallPrefab.h"

namespace game {

REGISTER(PrizePage, Component)
REGISTER(FortuneWheelItemSlotWidget, Component)

std::size_t PrizePage::SlotOf(int rander) const {
  int sum = 0;
  for (std::size_t i = 0; i < Sectors.size(); ++i) {
    sum += Sectors[i]->m_probability;
    if (rander <= sum) return i;
  }
  return 0;
}

void PrizePage::listSectors(int type) {
  Sectors.clear();
  for (const Ptr<zq_FortuneWheelData>& slot : zq_GameData::listFortuneWheel) {
    if (slot->m_type == type && Sectors.size() < Room) Sectors.push_back(slot);
  }
  for (const auto& cell : node()->AllBelow<FortuneWheelItemSlotWidget>(Node::Inactive)) cell->RefreshFortuneWheelSlot();
}

void FortuneWheelItemSlotWidget::RefreshFortuneWheelSlot() {
  const Ref<PrizePage> page = node()->Above<PrizePage>();
  const std::string name = node()->name();
  const auto place = name.empty() ? PrizePage::Room : static_cast<std::size_t>(name.back() - '0');
  const Ptr<zq_FortuneWheelData> prize = page && place < page->Sectors.size() ? page->Sectors[place] : nullptr;
  m_item->node()->active(static_cast<bool>(prize));
  if (prize) m_item->Init(prize->m_spriteId, prize->m_count, true, prize->m_timer, false, true);
}

}  // namespace game
