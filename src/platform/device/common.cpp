// What the device itself does, for all packages.
#include "engine/device.h"
#include "platform/AndroidPlugom.h"
#include "platform/device/Sdk.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"

namespace game {

namespace {

void VibrateInTurn(const SdkCall& call) {
  std::vector<int> pattern;
  // The whole pattern comes as one argument, a list, so {0, 300, 100, 300} starts at once and
  // pauses for 100 between two pulses.
  for (const JSONObject& length : call.arguments[0].list()) pattern.push_back(length.i());
  Device::Vibrate(pattern);
}

// It names neither channel nor carrier, which makes it count in every package. The toasts ignore
// what the call brings and show a fixed text, and "getPhoneModel" is accepted without an answer.
const Sdk common(AndroidPlugom::Class,
                 {{"vibrate", [](const SdkCall& call) { Device::Vibrate(call.number(0)); }},
                  {"vibratePattern", &VibrateInTurn},
                  {"vibrateCancel", [](const SdkCall&) { Device::Vibrate(0); }},
                  {"alert", [](const SdkCall& call) { ViewTiny_CommonPrompt::InstantiateSimple(call.text(0)); }},
                  {"copy", [](const SdkCall& call) { Device::clipboard(call.text(0)); }},
                  {"showCopiedToast", [](const SdkCall&) { CommUIRem::ShowCommonMark("_CopySuc"); }},
                  {"showToast",
                   [](const SdkCall&) { CommUIRem::ShowTip(LocalizationFishS::Get("_PayError_Request")); }},
                  {"getPhoneModel"}});

}  // namespace

}  // namespace game
