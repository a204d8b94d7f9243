#include "net/session/AccountX.h"

#include "engine/device.h"

namespace game {

using engine::Preferences;

int AccountX::UID() { return Preferences::Int("_uid"); }
void AccountX::UID(int value) { Preferences::Set("_uid", value); }
std::string AccountX::CUID() { return Preferences::Text("_cuid"); }
void AccountX::CUID(const std::string& value) { Preferences::Set("_cuid", value); }

}  // namespace game
