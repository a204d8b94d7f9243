/*
 * Checks that a switch in the settings ends as the server answers, not as the player asked. For
 * each of four settings it calls the change, looks for the setting's name in the request, answers
 * from a scripted peer and reads the field in zq_UserInfo::SetData.
 */
#include "hub/settings/settings.h"
#include "hub/settings/zq_SettingData.h"
#include "net/session/ScriptedPeer.h"
#include "player/zq_UserInfo.h"
#include "ui/stage.h"

namespace game {
namespace {

using Settings = UiScene;

TEST_F(Settings, BecomeWhatTheServerSays) {
  const Ref<ScriptedPeer> server = ScriptedPeer::New();
  zq_UserInfo::SetData = Ptr<zq_SettingData>::New();
  // One setting: the call that changes it, the field that holds it, and its names in the request
  // and in the answer, which differ.
  struct Row {
    void (*change)(bool);
    bool zq_SettingData::* own;
    const char *asked, *answered;
  };
  const Row rows[] = {{&ZqUtil::ChangeBgMusic, &zq_SettingData::m_bBgMusic, "music", "Music"},
                      {&ZqUtil::SwitchEffect, &zq_SettingData::m_bEffect, "sound", "SoundEffect"},
                      {&ZqUtil::SwitchVIB, &zq_SettingData::m_bVIB, "vibration", "Vibration"},
                      {&ZqUtil::SwitchCameraShoot, &zq_SettingData::m_bCameraShoot, "camerashoot", "CameraShoot"}};
  for (const Row& row : rows) {
    const auto ask = [&](bool on, const std::string& answer) {
      row.change(on);
      // Two frames let the request go out before it is read, and two more let the answer arrive
      // before the field is.
      drive::Frames(2);
      EXPECT_THAT(server->last, ::testing::HasSubstr(row.asked));
      server->Answer<proto::ResSetting>(1, answer);
      drive::Frames(2);
      return (*zq_UserInfo::SetData).*row.own;
    };
    const std::string name = '"' + std::string(row.answered) + '"';
    // The player asks for off, but the answer 1 leaves it on. An unreadable answer changes
    // nothing, 0 turns it off, and 2 ends as on.
    EXPECT_TRUE(ask(false, "{" + name + ":1}"));
    EXPECT_TRUE(ask(false, "?"));
    EXPECT_FALSE(ask(false, "{" + name + ":0}"));
    EXPECT_TRUE(ask(true, "{" + name + ":2}"));
  }
}

}  // namespace
}  // namespace game
