#include <algorithm>
#include <cmath>

#include "core/Debugger.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/EventTables.h"
#include "engine/text.h"
#include "quests/MainQuestSystem.h"
#include "quests/QuestType.h"
#include "scene/place/places.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

namespace {

using Words = LocalizationFishS;
using Args = Words::Args;

enum Background { Plain, Blue, Yellow };

std::string Rarity(float stars) { return Words::Get("Fish_RareRate_" + Text::Of(stars)); }

struct Wording {
  Args more;  // after what is done and what is asked for
  Background background = Plain;
};

Wording Word(const UserTargetDesc& quest) {
  using enum QuestType;
  const float amount = quest.Param;
  const auto condition = [&quest] { return Words::Get(quest.Condition); };
  const auto gear = [&quest](const char* kind) {
    const std::string water = Words::Get("_" + quest.Condition + "_1"), name = Words::Get(kind);
    return Words::ELan() == Language::Lan_Indonesia ? name + " " + water : water + name;
  };
  switch (static_cast<QuestType>(quest.Category)) {
    case equipupg:
      return {{}, Yellow};
    case fishsize:
    case userlevel:
      return {{quest.Target}};
    case aquaputin:
      return {{amount}, Blue};
    case stunuse:
    case goldadded:
    case staradd:
    case fishall:
      return {{amount}};
    case fishstar:
      return {{Rarity(quest.Target)}};
    case fishgrade:
      return {{quest.Target + 1}};
    case fishidgrade:
      return {{condition(), quest.Target + 1}};
    case aquasell:
    case maturesell:
    case allsell:
    case allmaturesell:
    case expandaqua:
    case buyfromaqua:
      return {{}, Blue};
    case goscene:
      return {{Words::Get(ZqUtil::IdxGetCurrName(static_cast<int>(std::nearbyint(quest.Target))))}};
    case equipchange:
    case equipBuy:
      return {{condition()}, Yellow};
    case fishmeet:
    case fishid:
      return {{condition()}};
    case equipupglv:
      return {{condition(), amount}, Yellow};
    case equipupgrod:
      return {{gear("_ShopTog_Rod"), amount}, Yellow};
    case equipupgreel:
    case equipupgwatertype:
      return {{gear("_ShopTog_Reel"), amount}, Yellow};
    default:
      return {};
  }
}

QuestContent Describe(const UserTargetDesc& quest, bool islineFeed) {
  Wording wording = Word(quest);
  Args args = {quest.Progress, quest.Param};
  std::ranges::move(wording.more, std::back_inserter(args));
  if (quest.Category == +QuestType::fishsellweight) {
    const std::string amount = Text::Fixed(quest.Param, 2);
    args = {Text::Fixed(quest.Progress, 2), amount, amount};
  }
  const std::string text = Words::Get(quest.ID + quest.strChar, args);
  return {Text::Replace(text, "-n", islineFeed ? "\n" : ""), MainQuestSystem::BGName[wording.background]};
}

// Kinds that the season has beside those of the main quest.
std::string OfSeason(const UserTargetDesc& quest) {
  constexpr int last = 84;
  constexpr int unknown[] = {25, 26, 28, 29, 30, 34, 37, 38, 39};
  const int kind = quest.Category;
  if (kind < 1 || kind > last || std::ranges::count(unknown, kind)) {
    Debugger::LogError("未知的任务类型");
    return "";
  }
  Args args = {quest.Param};
  if (kind == 7 || kind == 11) args = {Rarity(quest.Target)};
  if (kind == 8 || kind == 73 || kind == 74 || kind == 77 || kind == 80) args = {quest.Target};
  if (kind == 12) args = {quest.Target + 1};
  if (kind == 71) {
    args = {Words::Get(zq_AllPlaceSubData::GetSceneName(quest.Scene - 1)), Rarity(quest.Target), quest.Param};
  }
  if (kind == 75) args.emplace_back(Words::Get(quest.Target == 1 ? "Fish_10_01_01" : "Fish_10_02_01"));
  return Words::Get(quest.ID + quest.strChar, args);
}

}  // namespace

QuestContent MainQuestSystem::UserTargetDescCtrl(const UserTargetDesc& UTD, bool islineFeed, bool isSeasonTheory) {
  QuestContent content{"", BGName[Plain]};
  if (isSeasonTheory) {
    content.target = OfSeason(UTD);
  } else if (UTD.strChar == MAINON || UTD.strChar == DAILYDESC) {
    content = Describe(UTD, islineFeed);
  } else if (UTD.strChar == MAINUNABLE) {
    content.target = Words::Get(UTD.ID + UTD.strChar, {Words::Get(UTD.Condition)});
  } else if (UTD.strChar == DAILYTITLE || UTD.strChar == DAILYPUBLISHER) {
    content.target = Words::Get(UTD.ID + UTD.strChar);
  }
  if (UTD.ID == "Q01010") content.bgName = BGName[Blue];
  return content;
}

UserTargetDesc MainQuestSystem::TargetOf(const zq_QuestData& quest, float progress) {
  return {.ID = quest.m_strID,
          .Condition = quest.m_strPerformCondition,
          .Category = quest.m_iCategory,
          .Progress = progress,
          .Target = quest.m_iPerformTarget,
          .Param = quest.m_iPerformParam,
          .strChar = MAINON};
}

}  // namespace game
