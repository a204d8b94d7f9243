// What the SDKs of stores whose accounts the game doesn't use have to hear. They sell nothing.
#include "platform/Packages.h"

namespace game {
namespace {

constexpr const char* kAnzhi = "com.qx.fishing.android.allv3.invoke.MethodInvokerAnzhi";

const PackageTest mzw({.name = "mzw"});
const PackageTest ltbl({.name = "ltbl"});
const PackageTest htc({.name = "htc"});
const PackageTest youku({.name = "youku"});
const PackageTest anzhi({.name = "anzhi", .java = kAnzhi, .leaving = {"doSdkQuit[]"}});
const PackageTest match({.name = "match", .java = kAnzhi, .leaving = {"doSdkQuit[]"}});
const PackageTest pyw({
    .name = "pyw",
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerPywPayment",
    .leaving = {"sync exit[]"},
});
const PackageTest yiqisan({.name = "yiqisan"});

}  // namespace
}  // namespace game
