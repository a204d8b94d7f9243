/*
 * Checks how the device's options go to option.txt and come back. Changes are made in memory,
 * saved, overwritten in memory and loaded again, and then a short, untidy file is read to see what
 * each odd line becomes.
 */
#include <gtest/gtest.h>

#include "engine/resources.h"
#include "engine/sound.h"
#include "engine/system/files.h"
#include "hub/settings/zq_OptionInfo.h"

namespace game {
namespace {

using Options = zq_OptionInfo;

TEST(DeviceOptions, AreKeptInAFileOfTenLines) {
  const std::string file = Resources::dataFolder() + "/option.txt";
  Options::LoadOptionData(false);
  EXPECT_TRUE(Options::m_bBGM && Options::m_bScreenEffect);
  EXPECT_EQ(100, Options::nVolumeSFX());

  Options::ChangeVolumeBGMState(false);
  Options::ChangeVolumeBGM(40);
  Options::ChangeIngameGuideCnt(3);
  Options::SaveOptionData();
  EXPECT_EQ("False\n40\nTrue\n100\nTrue\nFalse\nTrue\n3\n1\n591112\n", Files::ReadText(file));
  // This change is not saved, so the 40 after loading can only come from the file.
  Options::ChangeVolumeBGM(0);
  Options::LoadOptionData(true);
  EXPECT_EQ(40, Options::nVolumeBGM());

  // What is missing or unreadable is off and 0.
  Files::Write(file, " true \r\nabc\nTRUE\n+70\nyes");
  // Spaces, the carriage return and the case of the letters don't matter, and +70 is 70, but abc
  // gives 0.
  Options::LoadOptionData(true);
  EXPECT_TRUE(Options::m_bBGM && Options::m_bSFX && Options::m_bScreenEffect);
  EXPECT_FALSE(Options::bDeviceVib());
  EXPECT_EQ(0, Options::nVolumeBGM());
  EXPECT_EQ(70, Options::nVolumeSFX());
  EXPECT_EQ(zq_LANGUAGE_OPTION::English, Options::m_eLanguage);
}

}  // namespace
}  // namespace game
