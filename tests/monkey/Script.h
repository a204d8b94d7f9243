// Steps that are played with a save, as a row in a table of tests.
#pragma once

#include "engine/resources.h"
#include "engine/text.h"
#include "monkey/Monkey.h"

namespace game {

struct Script {
  const char *name, *save, *steps;
  std::vector<const char*> moments = {};  // in seconds; each stands once for the "#" of the steps
  friend void PrintTo(const Script& script, std::ostream* out) { *out << script.name; }
};

// Long past all lessons.
constexpr const char* kAngler =
    R"({"Base": {"Exp": 18100, "Level": 21, "Energy": 900, "Gold": 5000, "Jewel": 9000},
        "PlayData": {"CastingCnt": 300, "CatchCnt": 260, "TutRace": "2024-01-01", "IsSkipTut": 1, "MaxPlaceIdx": 5},
        "SettingInfo": {"CameraShoot": 0}, "Record": [{"ID": "Fish_01_01_08"}]})";

class Scripted : public Monkey, public ::testing::WithParamInterface<Script> {
 public:
  static std::string Name(const ::testing::TestParamInfo<Script>& test) { return test.param.name; }

 protected:
  Scripted() : Monkey(1) {}
  void SetUp() override {
    const std::string save = Resources::dataFolder() + "/save.json";
    ASSERT_TRUE(Files::Write(save, std::string_view(GetParam().save)));
    Begin(save);
  }
};

}  // namespace game
