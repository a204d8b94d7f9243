// What the game knows of each kind of quest: how its goal is worded, where it is done, what it looks like.
#pragma once

namespace game {

struct QuestKind {
  // What its sentence tells: for main and daily quests after the progress and the amount.
  enum class Words {
    None,
    Amount,
    Target,
    Rarity,
    Grade,
    Place,
    Name,  // of the species or item
    NameAndGrade,
    NameAndAmount,
    RodAndAmount,
    ReelAndAmount,
    Weights,  // all with two decimals
    PlaceRarityAmount,
    AmountAndHero,
  };
  enum class Way {
    None,
    ItsPlace,
    FurthestPlace,
    TargetPlace,
    Gold,
    Energy,
    Chests,
    Store,
    Bag,
    Market,
    Aquarium,
    Heroes,
    Races,
    GearChallenge,
    Boss,
    Friends,
    Activity,
    Daily,
  };
  enum Background { Plain, Blue, Yellow };

  int kind = 0;
  // As a quest of the season.
  Way seasonWay = Way::None;
  Words seasonWords = Words::Amount;
  // As a main or daily quest. Without a way there is none of this kind.
  Way way = Way::None;
  Words words = Words::None;
  Background background = Plain;
  const char* icon = "icon/fish_carp";

  // One without any way for a number that means nothing.
  static const QuestKind& Of(int kind);
};

}  // namespace game
