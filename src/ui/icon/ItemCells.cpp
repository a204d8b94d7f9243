/*
 * Cells are filled from plain values: the picture by its name, and beside it a count as text or a
 * grade as widgets switched on and off.
 */
#include "ui/icon/ItemCells.h"

#include "data/constants/zq_CommonValue.h"
#include "engine/widgets.h"
#include "ui/icon/IconItem.h"

namespace game {

REGISTER(ViewTiny_BaseItem, IViewItem)
REGISTER(ViewItem_CommonItem, IViewItem)

void ViewTiny_BaseItem::Init(std::string_view itemId, int itemCount) {
  m_texIcon->spriteName(std::string(itemId));
  m_lblCount->text("x" + std::to_string(itemCount));
  if (itemId != zq_CommonValue::GOLD_ID) return;
  const Ref<Node> icon = m_texIcon->node();  // that picture stands too high
  icon->localPosition({icon->localPosition().x, -2, icon->localPosition().z});
}

void ViewItem_CommonItem::Init(std::string_view icon, int grade) {
  m_icon->spriteName(std::string(icon));
  // A negative grade becomes 0 before the cast, which would otherwise make it a huge unsigned
  // number and show all stars.
  const auto shown = static_cast<std::size_t>(std::max(grade, 0));
  // Grade 3 shows the stars 0 to 2 but only frame 2; grade 0 shows neither.
  for (std::size_t i = 0; i < m_stars.size(); ++i) m_stars[i]->node()->active(i < shown);
  for (std::size_t i = 0; i < m_quality.size(); ++i) m_quality[i]->node()->active(i + 1 == shown);
}

}  // namespace game
