/*
 * Fills rows of rankings and grids of stars. The two kinds of row share `ScoreOf` but count places
 * differently, so the same entry shows another number in each.
 */
#include "social/ranks/rankCells.h"

#include "engine/text.h"
#include "engine/widgets.h"
#include "ui/text/LocalizationFishS.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(FishRankIcon, IBaseIcon)
REGISTER(GameUserInfo, Component)
REGISTER(InGameItem, Component)
REGISTER(RankStarMid, Component)

namespace {

std::string ScoreOf(const DataGameEntryRes& entry) {
  return LocalizationFishS::GetFishWeight(Text::Float(entry.UserScore), true);
}

}  // namespace

void GameUserInfo::Init(const DataGameEntryRes& entry) {
  m_head->sprite = entry.UserHead;
  m_name->text(entry.UserName);
  // Places count from 0 here: a UserRankScore of 0 is shown as 1.
  m_rank->text(std::to_string(entry.UserRankScore + 1));
  m_score->text(ScoreOf(entry));
}

void InGameItem::Init(const std::optional<DataGameEntryRes>& entry) {
  constexpr int medals = 3;
  constexpr const char* nobody = "---";
  // Here the number is shown as it is. Up to 3 a medal stands in its stead, whose picture is named
  // by that number.
  const bool hasMedal = entry && entry->UserRankScore <= medals;
  m_medal->node()->active(hasMedal);
  m_rank->node()->active(!hasMedal);
  const std::string place = entry ? std::to_string(entry->UserRankScore) : nobody;
  m_medal->sprite = place;
  m_rank->text(place);
  m_name->text(entry ? entry->UserName : nobody);
  m_score->text(entry ? ScoreOf(*entry) : nobody);
  m_head->sprite = entry ? entry->UserHead : nobody;
  if (entry && entry->UserID == std::to_string(GoUtilS::UID())) m_ground->sprite = "mineInfoBg";
}

void RankStarMid::Star(int level) {
  // Adds to what the grid already holds; a level of 0 adds nothing.
  for (int i = 0; i < level; ++i) m_objStar->CopyInto(mGrid->node())->active(true);
  mGrid->Reposition();
}

}  // namespace game
