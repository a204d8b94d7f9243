/*
 * Sends requests such as vibrating, alerting and copying to one fixed class on the device, by way
 * of AndroidPSdk's async call. No listener is set up here; decodeProtocol only takes apart an
 * answer that the caller already has.
 */
#include "platform/AndroidPlugom.h"

#include "core/JSONObject.h"
#include "platform/AndroidPSdk.h"
#include "platform/stores/arguments.h"

namespace game {

namespace {

void Call(const char* method, const JSONObject& arguments = JSONObject::arr()) {
  // Before the hub exists a request is dropped without a word.
  if (!AndroidPSdk::Instance) return;
  AndroidPSdk::Instance->invokeAsync(std::string(AndroidPlugom::Class) + "." + method, arguments.ToString());
}

}  // namespace

void AndroidPlugom::vibrateNew(int milliseconds) { Call("vibrate", Arguments(milliseconds)); }

void AndroidPlugom::vibratePatternNew(const std::vector<int>& milliseconds, int repeatFrom) {
  // The lengths go as one nested array, so that {100, 50} stays a single argument beside
  // repeatFrom.
  JSONObject pattern = JSONObject::arr();
  for (const int length : milliseconds) pattern.Add(JSONObject::MakeValue(length));
  Call("vibratePattern", Arguments(pattern, repeatFrom));
}

void AndroidPlugom::vibrateCancel() { Call("vibrateCancel"); }
void AndroidPlugom::alert(const std::string& text) { Call("alert", Arguments(text)); }
void AndroidPlugom::copy(const std::string& text) { Call("copy", Arguments(text)); }
void AndroidPlugom::showCopiedToast() { Call("showCopiedToast"); }
void AndroidPlugom::showToast() { Call("showToast"); }
void AndroidPlugom::getPhoneModel() { Call("getPhoneModel"); }

void AndroidPlugom::decodeProtocol(const std::string& answer, int& state, JSONObject& message) {
  const JSONObject read(answer);
  state = read["state"].i();
  // The message is JSON held inside a JSON string, so it has to be parsed a second time.
  message = JSONObject(read["message"].str());
}

}  // namespace game
