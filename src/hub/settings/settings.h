// The switches of the settings that the server keeps. They change with its answer.
#pragma once

namespace game {

namespace ZqUtil {

// The names under which settings travel.
inline constexpr const char *MUSIC = "music", *SOUND = "sound", *VIBRATION = "vibration", *CAMERASHOOT = "camerashoot";

void ChangeBgMusic(bool bOn);
void SwitchEffect(bool bOn);
void SwitchVIB(bool bOn);
void SwitchCameraShoot(bool bOn);

}  // namespace ZqUtil

}  // namespace game
