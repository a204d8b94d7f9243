// Stores that have no row of their own yet: their players can log in, and that is all. AndroidPSdk::initialize takes it
// for them; both go with the last of them.
#include "engine/device.h"
#include "platform/AndroidPayment.h"
#include "platform/device/Sdk.h"

namespace game {

namespace {

constexpr const char* kClass = "com.pelagor.cast.invoke.Plain";

const StoreRows plain{
    {.bridge = "AndroidPayment",
     .java = kClass,
     .login = {.method = "login", .reason = [](int state, const std::string&) { return state == 1 ? 1 : 0; }},
     .others = {{.method = "switchAccount"}}}};

const Sdk sdk({PayType_Online::samsung}, kClass,
              {{"login", [](const SdkCall& call) { call.Answer(0, Device::id() + "&"); }},
               {"switchAccount", [](const SdkCall& call) { call.Answer(0, Device::id()); }}});

}  // namespace

}  // namespace game
