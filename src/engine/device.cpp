#include "engine/device.h"

#include "engine/log.h"

namespace engine {

Callback<void(std::string)> Device::onLeave;

std::string Device::model() { return NOT_BUILT(); }
std::string Device::id() { return NOT_BUILT(); }
std::string Device::language() { return NOT_BUILT(); }
void Device::language(std::string) { NOT_BUILT(); }
Network Device::network() { return NOT_BUILT(); }
void Device::network(Network) { NOT_BUILT(); }
std::int64_t Device::freeMegabytes() { return NOT_BUILT(); }
Vec3 Device::tilt() { return NOT_BUILT(); }
void Device::tilt(Vec3) { NOT_BUILT(); }
std::string Device::clipboard() { return NOT_BUILT(); }
void Device::clipboard(std::string_view) { NOT_BUILT(); }
void Device::Vibrate(int) { NOT_BUILT(); }
void Device::Quit() { NOT_BUILT(); }
bool Device::OpenAddress(std::string_view) { return NOT_BUILT(); }

bool Preferences::Has(std::string_view) { return NOT_BUILT(); }
int Preferences::Int(std::string_view, int otherwise) { return otherwise; }
float Preferences::Float(std::string_view, float otherwise) { return otherwise; }
std::string Preferences::Text(std::string_view, std::string_view otherwise) { return std::string(otherwise); }
void Preferences::Set(std::string_view, int) { NOT_BUILT(); }
void Preferences::Set(std::string_view, float) { NOT_BUILT(); }
void Preferences::Set(std::string_view, std::string_view) { NOT_BUILT(); }
void Preferences::Delete(std::string_view) { NOT_BUILT(); }
void Preferences::DeleteAll() { NOT_BUILT(); }
void Preferences::Save() { NOT_BUILT(); }

}  // namespace engine
