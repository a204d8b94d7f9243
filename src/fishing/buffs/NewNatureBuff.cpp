/*
 * Turns texts such as "MUL_0.5" into changes to single fight values, and picks the record of such
 * texts that a level of difficulty stands for. Init goes back to the neutral choice and points
 * natureParent at the record that OutType finds for it. Both AssignNature overloads share one
 * template and differ just in how they read the number.
 */
#include "fishing/buffs/NewNatureBuff.h"

#include <algorithm>

#include "engine/text.h"

namespace game {

REGISTER(NewNatureBuff, Component)

namespace {

// Nothing is touched until the number has been read. With a stat of 4, "ADD_2" gives 6, "MUL_2"
// gives 8 and "EQ_2" gives 2.
template <class Stat, class Read>
void Assign(Stat& stat, std::string_view modifier, Read read) {
  const std::vector<std::string> parts = Text::Split(modifier, "_");
  const auto number = parts.size() > 1 ? read(parts[1]) : std::nullopt;
  if (!number) return;
  const auto value = static_cast<Stat>(*number);
  if (parts[0] == "ADD") stat += value;
  if (parts[0] == "MUL") stat *= value;
  if (parts[0] == "EQ") stat = value;
}

}  // namespace

// The order is that of the names in type without its first, since OutType gives an index into this
// array. A field left out of a record brings no change.
const std::array<NatureParent, 6> NewNatureBuff::listNature{
    NatureParent{.ROfI_Person = "EQ_1",
                 .Damage_Person = "EQ_1500",
                 .CRL_Person = "EQ_0.01",
                 .CRLMultiple_Person = "EQ_200",
                 .TakeUpSpeed_Person = "EQ_1",
                 .AngerSpeed_Person = "EQ_0.1",
                 .AngerDamage_Person = "EQ_3000",
                 .AngerPostion_Person = "EQ_0.9",
                 .ROfI_Fish = "EQ_1",
                 .Defense_Fish = "EQ_5",
                 .EscapeSpeed_Fish = "EQ_1"},
    NatureParent{.ROfI_Person = "EQ_1",
                 .Damage_Person = "EQ_1200",
                 .CRL_Person = "EQ_0.08",
                 .TakeUpSpeed_Person = "EQ_3",
                 .AngerSpeed_Person = "EQ_200",
                 .ROfI_Fish = "EQ_1.3",
                 .EscapeSpeed_Fish = "EQ_5.5"},
    NatureParent{.ROfI_Person = "EQ_1",
                 .Damage_Person = "EQ_1500",
                 .CRL_Person = "EQ_1",
                 .CRLMultiple_Person = "EQ_3",
                 .TakeUpSpeed_Person = "EQ_1",
                 .AngerSpeed_Person = "EQ_1",
                 .AngerDamage_Person = "EQ_150",
                 .ROfI_Fish = "EQ_2",
                 .ByCRL_Fish = "EQ_1",
                 .EscapeSpeed_Fish = "EQ_1",
                 .PullTensionSpeed_Fish = "EQ_0.3",
                 .VSAngerDamage_Fish = "EQ_0"},
    NatureParent{.ROfI_Person = "EQ_1",
                 .Damage_Person = "EQ_1800",
                 .DragTensionSpeed_Person = "EQ_1",
                 .AngerSpeed_Person = "EQ_1.3",
                 .ROfI_Fish = "EQ_1",
                 .EscapeSpeed_Fish = "EQ_1"},
    NatureParent{.CRL_Person = "EQ_0.05", .AngerSpeed_Person = "EQ_1", .Defense_Fish = "EQ_2"},
    NatureParent{},
};

void NewNatureBuff::Init() {
  userType = "DontHave";
  natureParent = &listNature[static_cast<std::size_t>(OutType())];
}

int NewNatureBuff::OutType() const {
  // The search starts behind "DontHave", so that name runs to the end like an unknown one: 6 - 1 =
  // 5, the last record. "简单" stands at 1 and gives 0.
  const auto hard = std::ranges::find(type.begin() + 1, type.end(), userType);
  return static_cast<int>(hard - type.begin()) - 1;
}

void NewNatureBuff::AssignNature(float& stat, std::string_view modifier) { Assign(stat, modifier, &Text::ToDouble); }
void NewNatureBuff::AssignNature(int& stat, std::string_view modifier) { Assign(stat, modifier, &Text::ToInt); }

}  // namespace game
