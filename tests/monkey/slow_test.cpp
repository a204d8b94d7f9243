// Giving up, losing, hooking again and rising a level, at each moment of a round and with answers that come late.
#include "monkey/Script.h"

namespace game {
namespace {

using SlowAnswers = Scripted;

// Each fish brings him closer to a new level.
constexpr const char* kBeginner =
    R"({"Base": {"Exp": 119, "Level": 2, "Energy": 900, "Jewel": 900},
        "PlayData": {"CastingCnt": 14, "CatchCnt": 13, "TutRace": "2024-01-01", "IsSkipTut": 1, "MaxPlaceIdx": 1},
        "SettingInfo": {"CameraShoot": 0}})";

// Each row holds a name, a save, steps and moments. The test runs the steps once for every moment,
// with "#" replaced by it: "Lose" at moment 2 becomes "lose; play 2; tap m_btnQuit". The last row
// has no "#", so its two equal moments just run the same steps twice, once for each delay.
const Script kDeeds[] = {
    {"GiveUp",
     kAngler,
     "bite; wait #; tap corner/m_btnPause; play 1; tap frame/m_btnStop; play 0.6; tap frame/m_btnAquaA",
     {"0", "0.3", "1", "2", "3", "5", "8", "12"}},
    {"Lose", kAngler, "lose; play #; tap m_btnQuit", {"0", "1", "2", "3", "4", "6"}},
    {"HookAgain",
     kAngler,
     "lose; play #; tap m_btnAgain; play 3; land; play 4; tap m_btnSell",
     {"0", "1", "2", "2.5", "3", "4", "6"}},
    {"HookAgainAndLose", kAngler, "lose; play 2; tap m_btnAgain; play #; lose; play 3; tap m_btnQuit", {"0", "1", "3"}},
    {"HookAgainAndGiveUp",
     kAngler,
     "lose; play 2; tap m_btnAgain; play #; tap corner/m_btnPause; play 1; tap frame/m_btnStop; play 0.6; "
     "tap frame/m_btnAquaA",
     {"0", "1", "2", "4"}},
    {"LevelUp",
     kBeginner,
     "land; play 3; tap m_btnSell; play #; cast; play 3; cast",
     {"0", "0.2", "0.5", "1", "2", "3", "4", "5"}},
    {"LevelUpAndLeave",
     kBeginner,
     "enter 1; land; play 3; tap m_btnSell; wait #; tap m_btnBack; play 5; tap m_btnGoFishing1; play 3; tap "
     "m_btnGoScene; play 8",
     {"0", "0.5", "2", "3"}},
    {"BackKey",
     kAngler,
     "land; play 4; tap m_btnSell; play 5; cast; wait #; back; wait 0.5; back; wait 1; back; play 20; enter 1",
     {"0", "1", "2.5", "4", "7"}},
    {"SoldAndGone",
     kAngler,
     "land; wait #; tap m_btnSell; wait 0.1; tap m_btnBack; play 5; enter 1",
     {"0", "1", "2.5", "4", "7"}},
    {"ABeatenFish", kAngler, "bite; beaten; wait 60; play 20; tap m_btnSell", {"0", "0"}},
};

TEST_P(SlowAnswers, TheGameGoesOn) {
  const Script& deed = GetParam();
  ASSERT_TRUE(Do("enter 1"));
  // The delay changes with each moment, 300, 2000, 300 and so on, so neighbouring moments meet
  // different delays and the order of the moments decides which. "order normal" goes out before
  // each new one.
  int late = 300;  // ms
  for (const char* moment : deed.moments) {
    Do("order normal");
    Do("order slow " + std::to_string(late));
    late = late == 300 ? 2000 : 300;
    // What a step returns is ignored here: a button may well not be there at some moment, and the
    // rest of the steps still run.
    for (const std::string& step : Text::Split(Text::Replace(deed.steps, "#", moment), "; ")) {
      Do(step);
    }
    Do("play 6");
    // This is the real check: whatever went before, he must get a bite again. If he doesn't, the
    // later moments and AllIsWell are left out.
    if (!Do("bite")) return;
  }
  AllIsWell();
}

INSTANTIATE_TEST_SUITE_P(, SlowAnswers, ::testing::ValuesIn(kDeeds), &SlowAnswers::Name);

}  // namespace
}  // namespace game
