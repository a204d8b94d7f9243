/*
 * Reads the arguments of a request and changes what its player has. Spending, deeds and levels are
 * passed on to whoever has signed up for them, after the save has been changed.
 */
#include "server/Request.h"

#include <algorithm>

#include "core/util/numbers.h"
#include "data/tables/WorldTables.h"
#include "quests/QuestType.h"
#include "server/Deeds.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

void Add(int& value, int count) { value = std::max(Sum(value, count), 0); }

}  // namespace

// Some requests have them in the one place, some in the other.
const Any* Request::Argument(std::string_view name) const {
  // SubArg wins where both have the name; MainArg is searched only if it holds a map.
  if (const Any* const value = asked.SubArg ? asked.SubArg->get(name) : nullptr) return value;
  const auto* const named = asked.MainArg.get<Map<std::string, Any>>();
  return named ? named->get(name) : nullptr;
}

std::string Request::Text(std::string_view name) const {
  const Any* value = Argument(name);
  return value ? engine::detail::TextOf(*value) : "";
}

int Request::Int(std::string_view name) const {
  const Any* value = Argument(name);
  const double number = value ? engine::detail::NumberOf(*value) : 0;
  // A cast from outside the range of int would be undefined, so such numbers give 0, and so does
  // NaN, which fails both comparisons.
  return number > -2147483649.0 && number < 2147483648.0 ? static_cast<int>(number) : 0;
}

Ptr<Equip> Request::Owned(std::string_view id) const {
  const auto& items = save.HaveItems;
  const auto found = std::ranges::find_if(items, [id](const Ptr<Equip>& item) { return item && item->ID == id; });
  return found == items.end() ? nullptr : *found;
}

void Request::Count(QuestType what, std::string_view of, float value, int amount) {
  if (amount > 0) AtDeed::Run(*this, {what, of, value, amount});
}

std::optional<ActivityRun> Request::Running(CallBoardCSProtocal kind) const {
  const auto run = realm.activities.Running(kind, now);
  return run && save.Base.Level >= run->event->level ? run : std::nullopt;
}

Request Request::For(Player& other) const {
  // Marked as changed beforehand, since the caller may write to his save through the new request.
  players.Changed(other);
  return {realm, other, now};
}

int Request::Spend(int jewels) {
  // With 10 jewels and a price of 15 this gives 5 and takes nothing.
  if (jewels > save.Base.Jewel) return jewels - save.Base.Jewel;
  if (jewels <= 0) return 0;
  save.Base.Jewel -= jewels;
  AtSpending::Run(*this, jewels);
  return 0;
}

void Request::RaiseLevel() {
  // From level 4 to 6 it is 2: one deed with the amount 2, 4 jewels and six times UseEnergy.
  const int risen = LevelOf(tables, save) - save.Base.Level;
  save.Base.Level += risen;
  if (risen > 0) Count(QuestType::userlevel, "", static_cast<float>(save.Base.Level), risen);
  Add(save.Base.Energy, risen * 3 * Limits().UseEnergy);
  Add(save.Base.Jewel, risen * 2);
}

}  // namespace game::server
