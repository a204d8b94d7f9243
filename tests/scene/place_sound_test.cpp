// Which music plays where, and that the player's switches hold everywhere.
#include "engine/sound.h"
#include "fishing/FishingScene.h"
#include "hub/settings/settings.h"
#include "scene/sound/VoiceCtrl_EtcS.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {
using ::testing::Contains;
using ::testing::Not;

namespace {

TEST_F(FishingScene, MusicFollowsThePlayersSwitchFromTheHarbourToTheWater) {
  constexpr const char* theme = "sound background_main 0.5";
  const auto music = [](bool isOn) {
    ZqUtil::ChangeBgMusic(isOn);
    // The setting does not have to change at once, so this waits until it reads as wanted and
    // returns whether it did.
    return drive::Until([isOn] { return VoiceCtrl_UIS::IsMusicOn() == isOn; });
  };
  ASSERT_TRUE(Start());
  EXPECT_THAT(drive::Left(), Contains(theme));
  ASSERT_TRUE(music(false));
  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  const SoundSource& place = *VoiceCtrl_EtcS::Instance->BG_Ingame;
  EXPECT_EQ(0, place.volume());
  // The theme was recorded at the start. Without dropping that record, the last check would find
  // the old entry and could not tell that the harbour's theme stays silent here.
  drive::ForgetLeft();
  ASSERT_TRUE(music(true));
  EXPECT_EQ(1, place.volume());
  EXPECT_THAT(drive::Left(), Not(Contains(theme)));
}

}  // namespace
}  // namespace game
