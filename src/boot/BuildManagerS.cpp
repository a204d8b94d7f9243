/*
 * Keeps the identity of the package in one static record. InitConfig fills it and works out the
 * comparable version number once, while the channel's id is looked up by name at each call. Before
 * InitConfig the getters give empty strings and version 0.
 */
#include "boot/BuildManagerS.h"

#include <numeric>

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "engine/text.h"
#include "engine/values.h"

namespace game {
using namespace engine;

namespace {

struct Package {
  std::string sdkType, channel, version;
  int innerVersion = 0;
};

// A static inside a function is built at its first use, so code that runs during static
// initialisation can call this too.
Package& ThisPackage() {
  static Package package;
  return package;
}

constexpr int kUnknownChannel = 100, kUnreadableVersion = 12345;

// "oppo" and "nearme.gamecenter" share 90004, so an id doesn't always lead back to one name.
const Map<std::string, int>& Channels() {
  static const Map<std::string, int> ids{{"ios", 90000},      {"alipay", 90001},   {"m4399", 90002},
                                         {"qihoo", 90003},    {"oppo", 90004},     {"nearme.gamecenter", 90004},
                                         {"vivo", 90005},     {"yyb", 90006},      {"mi", 90007},
                                         {"huawei", 90008},   {"taptap", 90009},   {"game", 90010},
                                         {"aibei", 90011},    {"yidong", 90012},   {"google", 90013},
                                         {"baidu", 90015},    {"aligames", 90016}, {"wdj", 90017},
                                         {"demo", 90018},     {"test", 90019},     {"samsung", 90020},
                                         {"official", 90021}, {"mz", 90022},       {"appstore", 30001},
                                         {"match", 1039}};
  return ids;
}

// "1.2.3" is 10203, "2.10" is 21000, "3" is 30000.
int InnerVersionOf(std::string_view version) {
  const std::vector<std::string> parts = Text::Split(version, ".");
  constexpr int weights[] = {10000, 100, 1};
  int number = 0;
  // One to three parts are allowed, and missing ones count as 0. A fourth makes the version
  // unreadable, which also keeps the index within the weights.
  bool readable = parts.size() <= std::size(weights);
  for (std::size_t i = 0; readable && i < parts.size(); ++i) {
    const auto part = Text::ToInt(parts[i]);
    // The limit keeps the sum within an int: three parts of 99999 make 1010089899.
    readable = part && *part >= 0 && *part < 100000;
    if (readable) number += static_cast<int>(*part) * weights[i];
  }
  if (readable) return number;
  // A bad version doesn't stop the start. What had been added up so far is dropped for the fixed
  // number.
  Debugger::LogError("错误的版本格式");
  return kUnreadableVersion;
}

}  // namespace

void BuildManagerS::InitConfig(std::string_view sdkType, std::string_view channel, std::string_view version) {
  // Replaces the whole record, so nothing of an earlier call remains. The log below reads it back
  // through the getters and must come after.
  ThisPackage() = {std::string(sdkType), std::string(channel), std::string(version), InnerVersionOf(version)};
  if (zq_DebugSwitch::GameLog) {
    Debugger::Log(Text::Format("channelid : {0} innerVer : {1}", {GetChannelId(), GetInnerVersion()}));
  }
}

// These three return references into the record, so another InitConfig changes what a caller
// holds.
const std::string& BuildManagerS::GetSDKTypeNew() { return ThisPackage().sdkType; }
const std::string& BuildManagerS::GetChannelNew() { return ThisPackage().channel; }
const std::string& BuildManagerS::GetVersion() { return ThisPackage().version; }
int BuildManagerS::GetInnerVersion() { return ThisPackage().innerVersion; }
int BuildManagerS::GetChannelId() { return Channels().value(GetChannelNew(), kUnknownChannel); }

}  // namespace game
