/*
 * Draws the levels of the season pass as columns in a strip, with the next milestone beside it.
 * Fill makes the columns from the reward table and springs to the player's place, while Refresh
 * goes over them again after something was taken. Each move of the strip can change the milestone,
 * which UpdateMainShow works out from the strip's right edge. The state of a level comes from
 * SeasonTheoryCtrl, and the buttons send its requests.
 */
#include "events/season/SeasonTheoryLvRewardItem.h"

#include <algorithm>
#include <cmath>

#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/season/SeasonTheoryCtrl.h"
#include "items/cells/ItemSmallPrefab.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/list/ZqTools.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(SeasonLevelCells, Component)
REGISTER(SeasonTheoryLvRewardItem, SeasonLevelCells)
REGISTER(SeasonTheoryLvRewardMainItem, SeasonLevelCells)
REGISTER(SeasonRewardStrip, Component)

namespace {

using Ctrl = SeasonTheoryCtrl;

constexpr int kStep = 5;  // levels from one milestone to the next

// A level that is still Ahead shows neither the button nor the mark.
void Offer(const Ref<ClickDad>& button, const Ref<Node>& taken, Ctrl::Reward state, void (*take)()) {
  button->node()->active(state == Ctrl::Reward::Waits);
  button->onClick = take;
  taken->active(state == Ctrl::Reward::Taken);
}

}  // namespace

void SeasonLevelCells::ShowItems(const SeasonTheoryRewardData& level) {
  itemSmallStandard->Init(level.ItemID1, level.ItemNum1, false, level.ItemTime1, level.Item1Special > 0, true);
  itemSmallAdvance1->Init(level.ItemID2, level.ItemNum2, false, level.ItemTime2, level.Item2Special > 0, true);
  itemSmallAdvance2->Init(level.ItemID3, level.ItemNum3, false, level.ItemTime3, level.Item3Special > 0, true);
}

void SeasonTheoryLvRewardItem::FillItem(const std::vector<Ptr<SeasonTheoryRewardData>>& levels, int index) {
  const SeasonTheoryRewardData& level = *levels.at(static_cast<std::size_t>(index));
  const SeasonTheory& season = *zq_UserInfo::UserData()->seasonTheory;
  lblLv->text(LocalizationFishS::Get("ManualLV", {level.Lv}));
  ShowItems(level);
  Offer(btnRewardStandard, goRightStandard, Ctrl::Normal(season, level), &Ctrl::SeasonTheoryNormalRewardCtrl);
  Offer(btnRewardAdvance, goRightAdvance, Ctrl::High(season, level), &Ctrl::SeasonTheoryHighRewardCtrl);
  // A level with nothing on the free track gets no mark, and this has to follow Offer, which may
  // have switched it on. Its button stays, because the next level can't wait until this one is
  // taken.
  if (level.ItemID1 == "Empty") goRightStandard->active(false);
}

void SeasonTheoryLvRewardMainItem::InitMain(int Lv) {
  // UpdateMainShow asks for 35 once the strip has reached its end at 30; there is no such level in
  // the table to look up.
  node()->active(Lv <= Ctrl::MAXLV);
  if (!node()->activeSelf()) return;
  lblLv->text(LocalizationFishS::Get("LvCanGetReward", {Lv}));
  ShowItems(*zq_GameData::GetSeasonTheoryRewardDataLv(Lv));
}

// --- The strip

void SeasonRewardStrip::Fill() {
  const SeasonTheory& season = *zq_UserInfo::UserData()->seasonTheory;
  seasonTheoryLvRewardItem->node()->active(false);
  ZqTools::CreateSeasonTheoryScrollView<SeasonTheoryLvRewardItem>(grid, seasonTheoryLvRewardItem->node(),
                                                                  zq_GameData::listSeasonTheoryRewardData,
                                                                  {this, &SeasonRewardStrip::UpdateMainShow});
  UpdateMainShow();
  // The first levels stand there from the start, and after the last ones there are no more.
  constexpr int first = 3;
  const int taken = season.Style > 0 ? std::min(season.NReward, season.HReward) : season.NReward;
  // The farthest the strip can go with its last column at the right edge. With columns of 100 and
  // a view of 500 that is 2500: 10 levels taken move it by 1000, which puts level 11 at the left,
  // and 28 taken move it by 2500 instead of 2800.
  const float end = static_cast<float>(Ctrl::MAXLV) * grid->cell.x - scrollViewReward->panel()->clipSize().x;
  const float move = taken > first ? std::min(static_cast<float>(taken) * grid->cell.x, end) : 0;
  scrollViewReward->SpringTo(scrollViewReward->node()->localPosition() - Vec3(move, 0, 0), 10);
}

void SeasonRewardStrip::Refresh() {
  ZqTools::MainSeasonTheoryDatasCtrl<SeasonTheoryLvRewardItem>(grid, zq_GameData::listSeasonTheoryRewardData);
}

// The first one that the strip's right edge has not passed.
void SeasonRewardStrip::UpdateMainShow() {
  const Ref<Panel> view = scrollViewReward->panel();
  // Columns that the right edge has passed. With columns of 100, an offset of 250 and a view of
  // 500 it is 7, so the milestone is (7 / 5 + 1) * 5 = 10. At exactly 5 it is already 10. The
  // lower bound keeps it at 5 when the strip is pulled back beyond its start.
  const int seen = static_cast<int>(std::floor((view->clipOffset().x + view->clipSize().x) / grid->cell.x));
  const int milestone = std::max(seen / kStep + 1, 1) * kStep;
  // Moving the strip calls this often, so the cells are filled only when the milestone changes.
  // The first call always fills them, since m_milestone starts at 0.
  if (std::exchange(m_milestone, milestone) != milestone) seasonTheoryLvRewardMainItem->InitMain(milestone);
}

}  // namespace game
