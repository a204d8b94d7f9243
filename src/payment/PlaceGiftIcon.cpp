/*
 * Shows a gift with its countdown for as long as the offer is open. RefreshICON decides whether
 * there is one and keeps its row and end time; LateTick writes the time left and calls RefreshICON
 * again when that has run out.
 */
#include "payment/PlaceGiftIcon.h"

#include "core/ToolTime.h"
#include "core/util/dates.h"
#include "data/tables/ShopTables.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "payment/GiftSave.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(PlaceGiftIcon, IBaseIcon)

void PlaceGiftIcon::OnStarted() {
  Get<ClickDad>()->onClick = {this, [this] {
                                if (m_row) Sell(m_row);
                              }};
}

void PlaceGiftIcon::RefreshICON() {
  const Gift gift = Present();
  // Cleared before the checks, so that each early return leaves no row, and without one neither a
  // click nor LateTick does anything.
  m_row = nullptr;
  if (!gift.row || !gift.state || gift.state->State != 0 || !IsSold()) return Hide();
  m_end = ToolTime::StringToDate(gift.state->OutTime);
  if (m_end <= ToolTime::SerTimeNewest) return Hide();
  m_row = gift.row;
  lbl_Name->key(m_row->m_ID);
  tween_Scale->enabled(false);
  Show();
}

void PlaceGiftIcon::LateTick() {
  if (!m_row) return;
  const TimeSpan left = m_end - ToolTime::SerTimeNewest;
  if (left.ticks() <= 0) return RefreshICON();
  if (left.totalHours() < 1) tween_Scale->enabled(true);
  m_MapGifttime->text(ZqUtil::TimeDifference(m_end));
}

}  // namespace game
