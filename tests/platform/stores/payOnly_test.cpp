// What the SDKs of stores that only sell have to hear.
#include "platform/Packages.h"

namespace game {
namespace {

const PackageTest lenovo({.name = "lenovo"});

}  // namespace
}  // namespace game
