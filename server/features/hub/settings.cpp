// The switches of the settings window, which live on the server.
#include "server/Answers.h"

namespace game::server {

namespace {

// A request may name just some of the switches, and those it leaves out keep their value. The
// reply holds all the settings as they now stand.
SettingInfo Change(Request& request) {
  SettingInfo& settings = *request.save.SettingInfo;
  const Map<std::string, int SettingInfo::*> switches = {{"music", &SettingInfo::Music},
                                                         {"sound", &SettingInfo::SoundEffect},
                                                         {"vibration", &SettingInfo::Vibration},
                                                         {"camerashoot", &SettingInfo::CameraShoot}};
  for (const auto& [name, value] : switches) {
    // Stored as 0 or 1 whatever number comes: 7 becomes 1.
    if (request.Has(name)) settings.*value = request.Int(name) != 0 ? 1 : 0;
  }
  // A negative number becomes 0.
  if (request.Has("avatar")) settings.Head = std::max(0, request.Int("avatar"));
  return settings;
}

const Answers answers = {{requests::ReqSetting, Change}};

}  // namespace

}  // namespace game::server
