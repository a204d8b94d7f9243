// The settings window and what it opens, from the tap to what the server keeps.
#include "engine/device.h"
#include "engine/window.h"
#include "hub/ViewInner_CommTops.h"
#include "hub/ViewTiny_Set.h"
#include "server/played.h"

namespace game {
namespace {

struct SettingsWindow : PlayedWindows {
  void Open() {
    ViewInner_CommTops::Instance()->TryIn(1, TopInMode::With_Head);
    ViewInner_CommTops::Instance()->SwitchTopBar_AtOnce(true);
    drive::Run(1);
    EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->node()->FindDeep("m_btnAvatar")));
    drive::Run(1);
    ASSERT_TRUE(IsOpen<ViewTiny_Set>());
  }
  static void Tap(const char* part) {
    EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_Set>::Living()->node()->FindDeep(part))) << part;
    drive::Run(0.5F);
  }
};

TEST_F(SettingsWindow, SwitchesWhatTheServerAndTheDeviceKeep) {
  Open();
  for (const char* button : {"m_btnMusicOn", "m_btnEffectVoiceOn", "m_btnVibrationOn", "m_btnCameraShootOn"})
    Tap(button);
  const SettingInfo& kept = *save().SettingInfo;
  EXPECT_EQ(0, kept.Music + kept.SoundEffect + kept.Vibration + kept.CameraShoot);
  EXPECT_FALSE(Settings().m_bBgMusic || Settings().m_bEffect || Settings().m_bVIB || Settings().m_bCameraShoot);
  Tap("m_btnMusicOff");
  EXPECT_EQ(1, kept.Music);

  Tap("SetFPS");
  EXPECT_TRUE(Window::isHalfRate);
  EXPECT_EQ(2, Preferences::Int("SetFPS"));
  Tap("SetDragAnger");
  EXPECT_FALSE(zq_UserInfo::BoolAorBDragAnger());
  Tap("m_btnClose");
  Open();
  Tap("SetFPS");
  Tap("SetDragAnger");
  EXPECT_FALSE(Window::isHalfRate);
  EXPECT_TRUE(zq_UserInfo::BoolAorBDragAnger());
  Tap("m_btnClose");
  EXPECT_FALSE(IsOpen<ViewTiny_Set>());
}

}  // namespace
}  // namespace game
