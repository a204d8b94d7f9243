#include "monkey/Monkey.h"

#include <cstdlib>

#include "engine/text.h"

namespace game {
namespace {

std::string From(const char* variable, const char* otherwise) {
  const char* const value = std::getenv(variable);
  return value ? value : otherwise;
}

std::vector<int> Seeds() {
  std::vector<int> seeds;
  for (const std::string& seed : Text::Split(From("SEEDS", "2 3 4"), " ")) seeds.push_back(Text::Int(seed));
  return seeds;
}

std::string SaveFor(int seed) {
  constexpr const char* saves[] = {"hero", "customer", "twelve_catches", "collector", "trader", "tired", "angler"};
  const std::string save = saves[static_cast<std::size_t>(seed) % std::size(saves)];
  return SOURCE_DIR "/tests/server/" + From("SAVE", save.c_str()) + ".json";
}

class OnABadLine : public Monkey, public ::testing::WithParamInterface<int> {
 protected:
  OnABadLine() : Monkey(static_cast<unsigned>(GetParam())) { Random::Seed(static_cast<unsigned>(GetParam())); }
};

TEST_P(OnABadLine, ThePlayerIsNeverStuck) {
  Begin(SaveFor(GetParam()));
  const std::string script = From("SCRIPT", "");
  for (const std::string& step : Text::Split(script, ";")) {
    if (!Text::Trim(step).empty()) EXPECT_TRUE(Do(std::string(Text::Trim(step)))) << step << "\n" << Situation();
  }
  const double end = script.empty() ? 60 * Text::Float(From("MINUTES", "1")) : 0;
  for (double check = 60, trouble = 0; seconds() < end;) {
    if (seconds() > trouble) {
      Do(AnyTrouble());
      trouble = seconds() + 5;
    }
    Do(AnyStep());
    if (seconds() < check) continue;
    if (!AllIsWell()) break;
    check = seconds() + 60;
  }
}

INSTANTIATE_TEST_SUITE_P(Monkey, OnABadLine, ::testing::ValuesIn(Seeds()));

}  // namespace
}  // namespace game
