/*
 * Picks an event's rows out of the prize table and has the cells below the page draw themselves
 * from them. A row's place in Sectors ties the two together: the cell whose name ends in that
 * digit shows it, and SlotOf turns the server's number into the same place.
 */
#include "events/festival/wheels/PrizePage.h"

#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "items/cells/ItemSmallPrefab.h"
#include "ui/text/durations.h"

namespace game {

REGISTER(PrizePage, Component)
REGISTER(FortuneWheelItemSlotWidget, Component)

std::size_t PrizePage::SlotOf(int rander) const {
  // With weights 10, 20 and 70 the sums are 10, 30 and 100: the number 10 gives place 0, 11 gives
  // 1 and 31 gives 2.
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
  // A name ending in 3 gives place 3. A letter gives a place beyond the rows, which hides the
  // item, as an empty name does.
  const auto place = name.empty() ? PrizePage::Room : static_cast<std::size_t>(name.back() - '0');
  const Ptr<zq_FortuneWheelData> prize = page && place < page->Sectors.size() ? page->Sectors[place] : nullptr;
  m_item->node()->active(static_cast<bool>(prize));
  if (!prize) return;
  constexpr int many = 9999;
  constexpr Color gold{0.99607843F, 0.84313726F, 0.003921569F, 1};
  m_item->festival = page->frames;
  m_item->Init(prize->m_spriteId, prize->m_count, true, prize->m_timer, false, true);
  m_item->Count(prize->m_count > many ? gold : White);
  if (zq_PropCommon::TryType(prize->m_spriteId) == zq_PropType::PT_Skin) {
    m_item->Count(ZqUtil::TimeToString(prize->m_count), White);  // so long it can be worn
  }
}

}  // namespace game
