#include "platform/SinglPay.h"

#include "core/Debugger.h"
#include "engine/text.h"

namespace game {

namespace {

// The stores' own names for channels that have another one here.
constexpr std::pair<std::string_view, std::string_view> kAliases[] = {
    {"nearme.gamecenter", "oppo"}, {"dj.wdj", "wdj"}, {"dj.mzw", "mzw"}, {"yq", "pyw"}};

std::string Plain(std::string_view name) {
  for (const auto& [alias, meant] : kAliases) {
    if (name == alias) return std::string(meant);
  }
  return engine::Text::Lower(name);
}

}  // namespace

void SinglPay::Init(std::string_view sdkType, std::string_view) {
  const std::string name = Plain(sdkType);
  // One SDK a package: it takes money either by the store's channel or by the phone bill.
  SanWangType = engine::EnumFrom<PayType_SanWang>(name).value_or(PayType_SanWang::nil);
  OnlinePayType = SanWangType == PayType_SanWang::nil
                      ? engine::EnumFrom<PayType_Online>(name).value_or(PayType_Online::nil)
                      : PayType_Online::nil;
  Debugger::Log("type : " + name);
}

}  // namespace game
