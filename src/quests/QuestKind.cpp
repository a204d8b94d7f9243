/*
 * Holds one table that tells, for the number of a quest kind, where the player is sent and how the
 * goal is worded. A row begins with the number and the season's place and words, followed by the
 * place, words, background and icon for the other quests. Columns left out at the end of a row
 * keep the defaults of QuestKind. The fishsize row, for instance, sends a season quest to the
 * furthest place but another quest to the fish's own place, with a plain background and the tuna
 * icon. Of is the way into the table.
 */
#include "quests/QuestKind.h"

#include <algorithm>

#include "quests/QuestType.h"

namespace game {

namespace {

using enum QuestType;
using enum QuestKind::Way;
using W = QuestKind::Words;
// Short names for the backgrounds, so that a row of the table stays on one line.
constexpr auto Plain = QuestKind::Plain, Blue = QuestKind::Blue, Yellow = QuestKind::Yellow;

// The season's side comes first, because all kinds have it.
constexpr QuestKind kKinds[] = {
    {1, FurthestPlace},
    {2, FurthestPlace},
    {3, FurthestPlace},
    {4, FurthestPlace},
    {5, FurthestPlace},
    {+goldbuy, FurthestPlace, W::Amount, Gold, W::None, Plain, "icon/gold"},
    {+equipupg, FurthestPlace, W::Rarity, Bag, W::None, Yellow, "icon/rod_gold"},
    {+fishsize, FurthestPlace, W::Target, ItsPlace, W::Target, Plain, "icon/fish_tuna"},
    {+aquaputin, FurthestPlace, W::Amount, ItsPlace, W::Amount, Blue, "icon/aquarium"},
    {+stunuse, FurthestPlace, W::Amount, FurthestPlace, W::Amount},
    {+fishstar, FurthestPlace, W::Rarity, ItsPlace, W::Rarity, Plain, "icon/star_gold"},
    {+fishgrade, FurthestPlace, W::Grade, ItsPlace, W::Grade, Plain, "icon/grade_A"},
    {+fishidgrade, FurthestPlace, W::Amount, ItsPlace, W::NameAndGrade},
    {+energyuse, FurthestPlace, W::Amount, FurthestPlace, W::None, Plain, "icon/energy"},
    {+aquasell, FurthestPlace, W::Amount, Aquarium, W::None, Blue, "icon/aquarium"},
    {+energybuy, Energy, W::Amount, Energy, W::None, Plain, "icon/energy"},
    {+goldadded, FurthestPlace, W::Amount, FurthestPlace, W::Amount, Plain, "icon/gold"},
    {+goscene, FurthestPlace, W::Amount, TargetPlace, W::Place},
    {+staradd, FurthestPlace, W::Amount, ItsPlace, W::Amount},
    {+equipchange, FurthestPlace, W::Amount, Bag, W::Name, Yellow, "icon/rod_gold"},
    {+equipBuy, FurthestPlace, W::Amount, Bag, W::Name, Yellow, "icon/rod_gold"},
    {+fishmeet, FurthestPlace, W::Amount, ItsPlace, W::Name},
    {+fishall, FurthestPlace, W::Amount, ItsPlace, W::Amount},
    {+fishid, FurthestPlace, W::Amount, ItsPlace, W::Name},
    {+userlevel, FurthestPlace, W::Amount, FurthestPlace, W::Target},
    {+paymoney, FurthestPlace},
    {+secondlogin, FurthestPlace},
    {+damageup, FurthestPlace},
    {+kingboxten, FurthestPlace},
    {+fishingfail, FurthestPlace},
    {+aquakeep, FurthestPlace},
    {+fishsellweight, FurthestPlace, W::Amount, ItsPlace, W::Weights},
    {+maturesell, Aquarium, W::Amount, Aquarium, W::None, Blue, "icon/aquarium"},
    {+allsell, FurthestPlace, W::Amount, Aquarium, W::None, Blue, "icon/aquarium"},
    {+allmaturesell, FurthestPlace, W::Amount, Aquarium, W::None, Blue, "icon/aquarium"},
    {+expandaqua, FurthestPlace, W::Amount, Aquarium, W::None, Blue, "icon/aquarium"},
    {+buyfromaqua, FurthestPlace, W::Amount, Aquarium, W::None, Blue, "icon/aquarium"},
    {+equipupglv, FurthestPlace, W::Amount, Bag, W::NameAndAmount, Yellow, "icon/rod_gold"},
    {+load, FurthestPlace},
    {+attendacthero, Heroes},
    {+attendrace, Races},
    {+eqpchallenge, GearChallenge},
    {+kun, FurthestPlace},
    {+dailyquest, FurthestPlace},
    {+attendbox, Chests},
    {+equipupgrod, FurthestPlace, W::Amount, Bag, W::RodAndAmount, Yellow, "icon/rod_gold"},
    {+equipupgreel, FurthestPlace, W::Amount, Bag, W::ReelAndAmount, Yellow, "icon/rod_gold"},
    {+equipupgwatertype, FurthestPlace, W::Amount, Bag, W::ReelAndAmount, Yellow, "icon/rod_gold"},
    {58, FurthestPlace},
    {59, FurthestPlace},
    {60, Bag},
    {61, Store},
    {62, Friends},
    {63, Friends},
    {64, Activity},
    {65, FurthestPlace},
    {66, FurthestPlace},
    {67, Daily},
    {+worldboss, Boss},
    {69, Friends},
    {70, FurthestPlace},
    {71, ItsPlace, W::PlaceRarityAmount},
    {72, Boss},
    {73, Races, W::Target},
    {74, Boss, W::Target},
    {75, Heroes, W::AmountAndHero},
    {76, Boss},
    {77, FurthestPlace, W::Target},
    {78, Market},
    {79, Chests},
    {80, Heroes, W::Target},
    {81, Chests},
    {82, Races},
    {83, Boss},
    {84, Activity},
};

}  // namespace

// Searches from the top and stops at the first match. The rows therefore need no order by number,
// but a second row for the same number would never be reached. For 71 it gives the row with
// ItsPlace and PlaceRarityAmount, all else at its default.
const QuestKind& QuestKind::Of(int kind) {
  // Static, because a reference to it is returned and has to stay valid after the call, as one
  // into the table does.
  static constexpr QuestKind unknown;
  const auto* const found = std::ranges::find(kKinds, kind, &QuestKind::kind);
  // A number without a row, such as 500, gets the row of defaults, so callers can read the result
  // without a null check.
  return found == std::end(kKinds) ? unknown : *found;
}

}  // namespace game
