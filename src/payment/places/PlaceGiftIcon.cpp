/*
 * Shows a place's gift while it is on offer. RefreshICON asks the derived class for the gift and
 * keeps its row only if it can be had; the click and LateTick both go by that row.
 */
#include "payment/places/PlaceGiftIcon.h"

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
  // Cleared first, so that whichever check fails, neither a click nor the countdown uses the old
  // offer.
  m_row = nullptr;
  if (!gift.row || !gift.state || gift.state->State != 0) return Hide();
  m_end = ToolTime::StringToDate(gift.state->OutTime);
  if (m_end <= ToolTime::SerTimeNewest) return Hide();
  m_row = gift.row;
  picture->sprite = m_row->m_ID;
  lbl_Name->key(m_row->m_ID);
  Show();
}

void PlaceGiftIcon::LateTick() {
  if (!m_row) return;
  const TimeSpan left = m_end - ToolTime::SerTimeNewest;
  // The refresh asks for the gift anew, and hides the icon unless a later end has come.
  if (left.ticks() <= 0) return RefreshICON();
  // At exactly one hour it is still calm, at 59 minutes it pulses.
  const bool isLate = Hurries() && left.totalHours() < 1;
  tween_Scale->enabled(isLate);
  tween_Color->enabled(isLate);
  m_MapGifttime->text(ZqUtil::TimeDifference(m_end));
}

}  // namespace game
