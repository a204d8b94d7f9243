/*
 * Shows the final table of a race and scrolls it to the player's row. Show copies a hidden row for
 * each racer, with the state of the result deciding which of the two lists appear and whether a
 * gap row stands between them. RaceResultItem::Init then fills the row either as a racer or as
 * that gap. Ranks count from 0 here and are raised by one for display.
 */
#include "events/competitive/race/ViewTiny_RaceResult.h"

#include <algorithm>

#include "core/Debugger.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "events/competitive/RaceRankItem.h"
#include "events/competitive/RaceRules.h"
#include "hub/settings/zq_SettingData.h"
#include "net/transport/records/RaceRecords.h"
#include "player/avatar/LoadHeadImage.h"
#include "player/zq_UserInfo.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(RaceResultItem, Component)
REGISTER(ViewTiny_RaceResult, IView_Tiny)

namespace {

constexpr int kTop = 10;

bool IsMe(const UserRace& player) { return player.UID == zq_UserInfo::SetData->IPlayerID(); }

}  // namespace

void RaceResultItem::Init(const UserRace& player, RaceType type, bool isGap) {
  constexpr int medals = 3;
  m_tmInfo->active(!isGap);
  m_tmRange->active(isGap);
  // The player given here is the first one after the gap. With rank 14, the fifteenth place, 14 -
  // 10 = 4 racers are left out: places 11 to 14.
  if (isGap) return m_lblRange->text(LocalizationFishS::Get("_RangeRank", {player.Rank - kTop}));
  const bool hasMedal = player.Rank < medals;
  const std::string place = std::to_string(player.Rank + 1);
  m_spRank->node()->active(hasMedal);
  if (hasMedal) m_spRank->sprite = "icon/medal_" + place;
  m_lblRank->text(hasMedal ? "" : place);
  // The player's own row is gold even when he has a medal.
  m_spBg->sprite = IsMe(player) ? "card_gold" : hasMedal ? "card" : "inset";
  m_lblName->text(player.Name);
  m_lblLv->text(LocalizationFishS::Get("_NewStage_LvTitle") +
                std::to_string(std::max(player.Lv, zq_GameData::RaceOpenLv)));
  m_lblWeight->text(RaceRankItem::ScoreText(player.Weight, type));
  LoadHeadImage::ShowHead(m_texhead, player.UID, Text::Format("{0:D3}", {player.Avatar}));
}

void ViewTiny_RaceResult::OnCreated() {
  IView_Tiny::OnCreated();
  m_goItem->node()->active(false);
}

// The player sees his own row at once.
void ViewTiny_RaceResult::Show(const ResRaceResult& result, int place) {
  using State = RaceResultState;
  Open();
  m_lblRaceName->key(zq_AllPlaceSubData::GetRaceName(place));
  int rows = 0, mine = 0;
  const auto add = [&](const Ptr<UserRace>& player, bool isGap) {
    const Ref<Node> row = m_goItem->node()->CopyInto(m_grid->node());
    row->active(true);
    row->Get<RaceResultItem>()->Init(*player, static_cast<RaceType>(result.Type), isGap);
    // The gap row carries a racer's data too, but it mustn't be taken for his row.
    if (!isGap && IsMe(*player)) mine = rows;
    ++rows;
  };
  const auto state = static_cast<State>(result.State);
  // An unexpected state is logged, and the window stays open with its title and no new rows.
  if (state != State::Ok && state != State::InTop10 && state != State::InTop25 && state != State::NoJoin) {
    return Debugger::LogError("NotDeal result.State : " + std::to_string(result.State));
  }
  for (const Ptr<UserRace>& player : result.Top10) add(player, false);
  // Ok shows the first ten, the gap and the second list. InTop25 shows both lists without a gap,
  // and the other two states show the first list alone.
  const bool hasMore = state == State::Ok || state == State::InTop25;
  if (state == State::Ok && !result.LR15.empty()) add(result.LR15.front(), true);
  for (const Ptr<UserRace>& player : result.LR15) {
    if (hasMore) add(player, false);
  }
  m_grid->Reposition();
  // How many rows fit into view, for example 500 / 100 = 5.
  const float seen = m_scrollView->panel()->clipSize().y / m_grid->cell.y;
  // Puts the player's row in the middle: with 26 rows, 5 in view and his at index 18, 18 - 2 = 16
  // rows lie above and 21 are hidden, so the value is 16 / 21, about 0.76. Near the top the result
  // is negative and is clamped to 0.
  const float above = static_cast<float>(mine) - (seen - 1) / 2, hidden = static_cast<float>(rows) - seen;
  // If all rows fit, nothing is hidden and the division is left out.
  m_scrollView->value(hidden > 0 ? std::clamp(above / hidden, 0.0F, 1.0F) : 0);
}

}  // namespace game
