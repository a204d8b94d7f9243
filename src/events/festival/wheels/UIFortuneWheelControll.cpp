/*
 * Rebuilds the list of won prizes as one text whenever it is shown: the prizes kept for this
 * wheel's event are run through backwards, turned into coloured lines and put into a single label,
 * to which the box is then fitted.
 */
#include "events/festival/wheels/UIFortuneWheelControll.h"

#include <ranges>

#include "engine/widgets.h"
#include "events/festival/WaitingDraw.h"
#include "events/festival/wheels/ViewTiny_LuckyWheel.h"
#include "items/StoreItem.h"
#include "player/save/records.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(UIFortuneWheelControll, Component)
REGISTER(FortuneWheelScrollViewHistory, Component)

void FortuneWheelScrollViewHistory::OnShown() {
  // The text outlives a showing; without this the earlier lines would be repeated.
  _mBuilder.clear();
  const Ref<ViewTiny_LuckyWheel> wheel = node()->Above<ViewTiny_LuckyWheel>();
  for (const Ptr<GeneralKVI>& prize : std::views::reverse(WaitingDraw::WonAt(wheel->Code()))) {
    PutItemNameOnHistoryDisplay(prize->ID, prize->Val);
  }
  ChangeHistoryView();
}

void FortuneWheelScrollViewHistory::PutItemNameOnHistoryDisplay(std::string_view item, int itemCount) {
  constexpr const char* colors[] = {"fbfbfd", "56df58", "79c6ec", "fa53f8", "e5ab3b"};
  const Ptr<StoreItem> goods = StoreItem::CreateStoreItemData(item);
  // An item without goods counts as grade 1. Grade 5 takes the last colour, and a grade outside 1
  // to 5 is left out of the list, as it has no place in the array.
  const int grade = goods ? goods->m_nGrade : 1;
  if (grade < 1 || grade > std::ssize(colors)) return;
  SortAndImputScrollViewLabel(LocalizationFishS::Get(item), colors[grade - 1], itemCount);
}

void FortuneWheelScrollViewHistory::SortAndImputScrollViewLabel(std::string_view name, const char* color, int count) {
  _mBuilder += "[" + std::string(color) + "]" + std::string(name) + "  +" + std::to_string(count) + "\n";
}

void FortuneWheelScrollViewHistory::ChangeHistoryView() {
  m_HistoryDisplay->text(_mBuilder.empty() ? LocalizationFishS::Get("_NoPrizesYet") : _mBuilder);
  // Must follow the text, which decides the label's size.
  m_box->size = {m_HistoryDisplay->width(), m_HistoryDisplay->height()};
}

}  // namespace game
