/*
 * Builds the text and background that tell what a quest asks for. UserTargetDescCtrl picks the way
 * by the season flag and by strChar, the suffix that completes the text's key after the quest's
 * ID. Describe fills in progress and amount, OfSeason just the season's words. What else a text
 * needs depends on the quest's kind: QuestKind names a set of words, and Tell makes them from the
 * raw fields. TargetOf prepares a row of the quest table for this path.
 */
#include <algorithm>
#include <cmath>

#include "core/Debugger.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/EventTables.h"
#include "engine/text.h"
#include "quests/MainQuestSystem.h"
#include "quests/QuestKind.h"
#include "scene/place/places.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

namespace {

using Words = LocalizationFishS;
using Args = Words::Args;

std::string RarityName(float stars) { return Words::Get("Fish_RareRate_" + Text::Of(stars)); }

// The kind follows the water without a space; in Indonesian it goes in front, with one.
std::string GearFor(const std::string& water, const char* kind) {
  const std::string of = Words::Get("_" + water + "_1"), name = Words::Get(kind);
  return Words::ELan() == Language::Lan_Indonesia ? name + " " + of : of + name;
}

Args Tell(QuestKind::Words words, const UserTargetDesc& quest) {
  using enum QuestKind::Words;
  const float amount = quest.Param;
  switch (words) {
    case None:
      return {};
    case Amount:
      return {amount};
    case Target:
      return {quest.Target};
    case Rarity:
      return {RarityName(quest.Target)};
    case Grade:
      // Stored from 0, shown from 1: a Target of 0 reads as 1.
      return {quest.Target + 1};
    case Place:
      // Target is a float; rounding before the cast keeps 2.9999 from becoming 2.
      return {Words::Get(ZqUtil::IdxGetCurrName(static_cast<int>(std::nearbyint(quest.Target))))};
    case Name:
      return {Words::Get(quest.Condition)};
    case NameAndGrade:
      return {Words::Get(quest.Condition), quest.Target + 1};
    case NameAndAmount:
      return {Words::Get(quest.Condition), amount};
    case RodAndAmount:
      return {GearFor(quest.Condition, "_ShopTog_Rod"), amount};
    case ReelAndAmount:
      return {GearFor(quest.Condition, "_ShopTog_Reel"), amount};
    case Weights:
      return {Text::Fixed(amount, 2)};
    case PlaceRarityAmount:
      return {Words::Get(zq_AllPlaceSubData::GetSceneName(quest.Scene - 1)), RarityName(quest.Target), amount};
    case AmountAndHero:
      return {amount, Words::Get(quest.Target == 1 ? "Fish_10_01_01" : "Fish_10_02_01")};
  }
  return {};
}

QuestContent Describe(const UserTargetDesc& quest, bool islineFeed) {
  const QuestKind& kind = QuestKind::Of(quest.Category);
  Args args = {quest.Progress, quest.Param};
  if (kind.words == QuestKind::Words::Weights) args = {Text::Fixed(quest.Progress, 2), Text::Fixed(quest.Param, 2)};
  // The kind's own words come after progress and amount, so in the text they start with the third
  // argument; a place, rarity and amount make five in all.
  std::ranges::move(Tell(kind.words, quest), std::back_inserter(args));
  const std::string text = Words::Get(quest.ID + quest.strChar, args);
  return {Text::Replace(text, "-n", islineFeed ? "\n" : ""), MainQuestSystem::BGName[kind.background]};
}

// No progress or amount goes in front here, so the kind's words start with the first argument. A
// kind without a season way is logged and gives an empty text.
std::string OfSeason(const UserTargetDesc& quest) {
  const QuestKind& kind = QuestKind::Of(quest.Category);
  if (kind.seasonWay != QuestKind::Way::None)
    return Words::Get(quest.ID + quest.strChar, Tell(kind.seasonWords, quest));
  Debugger::LogError("未知的任务类型");
  return "";
}

}  // namespace

QuestContent MainQuestSystem::UserTargetDescCtrl(const UserTargetDesc& UTD, bool islineFeed, bool isSeasonTheory) {
  QuestContent content{"", BGName[QuestKind::Plain]};
  if (isSeasonTheory) {
    content.target = OfSeason(UTD);
  } else if (UTD.strChar == MAINON || UTD.strChar == DAILYDESC) {
    content = Describe(UTD, islineFeed);
  } else if (UTD.strChar == MAINUNABLE) {
    content.target = Words::Get(UTD.ID + UTD.strChar, {Words::Get(UTD.Condition)});
  } else if (UTD.strChar == DAILYTITLE || UTD.strChar == DAILYPUBLISHER) {
    content.target = Words::Get(UTD.ID + UTD.strChar);
  }
  if (UTD.ID == "Q01010") content.bgName = BGName[QuestKind::Blue];
  return content;
}

UserTargetDesc MainQuestSystem::TargetOf(const zq_QuestData& quest, float progress) {
  // MAINON sends the result to Describe. Fields not named here, such as Scene, keep their
  // defaults.
  return {.ID = quest.m_strID,
          .Condition = quest.m_strPerformCondition,
          .Category = quest.m_iCategory,
          .Progress = progress,
          .Target = quest.m_iPerformTarget,
          .Param = quest.m_iPerformParam,
          .strChar = MAINON};
}

}  // namespace game
