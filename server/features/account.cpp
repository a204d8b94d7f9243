// The player's account: its binding to a channel, his name and region, and what he writes to the makers.
#include "data/constants/zq_CommonValue.h"
#include "engine/log.h"
#include "engine/text.h"
#include "net/transport/records/EquipmentRecords.h"
#include "server/Answers.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// The first two names are free.
constexpr int FreeNames = 2, NamePrice = 100;
constexpr std::u32string_view ForbiddenInNames = U" !\"#$%&'()*+,-.:;<=>?@[]^_`~·×—―‘’“”•…。《》！，：；？￥";

PlainText Time(Request& request) { return {request.now.Text()}; }

PlainText Feedback(Request& request) {
  Log::Info("Player " + std::to_string(request.player.UID) + " writes: " + std::string(request.text));
  // The quotes belong to the reply, which is a JSON string.
  return {"\"1\""};
}

// Sets an account only where there is none yet. Naming the same one again is fine and changes
// nothing, a different one is refused with ErrBind.
std::string Bind(Request& request) {
  const std::string account = request.Text("Account");
  if (account.empty()) throw Refused{StateUnit::ErrArg};
  std::string& own = request.player.Account;
  if (!own.empty() && own != account) throw Refused{StateUnit::ErrBind};
  own = account;
  return "\"1\"";
}

// NameTimes counts the changes so far: at 0 and 1 the next is free, from 2 on it costs 100.
int PriceOfName(const SettingInfo& settings) { return settings.NameTimes < FreeNames ? 0 : NamePrice; }

std::string TellPrice(Request& request) { return std::to_string(PriceOfName(*request.save.SettingInfo)); }

// A Chinese character counts as two.
bool IsName(std::string_view text) {
  int units = 0;
  for (const char32_t c : Text::ToUtf32(text)) {
    if (c < 32 || ForbiddenInNames.find(c) != std::u32string_view::npos) return false;
    // Two Chinese characters make 4 units and are just enough, six make 12 and are the most; in
    // Latin letters that is 4 to 12. Characters outside this range, such as kana, count as one.
    units += c >= 0x4E00 && c <= 0x9FA5 ? 2 : 1;
  }
  return units >= 4 && units <= 12;
}

ResNameSure Rename(Request& request) {
  SettingInfo& settings = *request.save.SettingInfo;
  const int price = PriceOfName(settings);
  const std::string name = request.Text("name");
  int& jewels = request.save.Base.Jewel;
  // Reads name, count and jewels when called, so a refusal shows them unchanged and OK shows the
  // new ones; price stays what it was before NameTimes rises.
  const auto reply = [&](StateUnit state) {
    return ResNameSure{+state, settings.Name, settings.NameTimes, price, jewels};
  };
  // Both tests come before the first change, so a refused name costs nothing.
  if (!IsName(name)) return reply(StateUnit::ERR_NAME);
  if (jewels < price) return reply(StateUnit::NoJewel);
  jewels -= price;
  settings.Name = name;
  ++settings.NameTimes;
  return reply(StateUnit::OK);
}

RespCom SetRegion(Request& request) {
  const int region = request.Int("lcid");
  if (region <= 0) throw Refused{StateUnit::ErrArg};
  request.save.SettingInfo->LCID = region;
  return {1};
}

const Answers answers = {
    {requests::ReqGetServerTime, Time},  {requests::ReqFeedBack, Feedback}, {requests::ReqBindAccount, Bind},
    {requests::ReqNamePrice, TellPrice}, {requests::ReqNameModify, Rename}, {requests::ReqSetRegion, SetRegion},
};

const AtLogin landing([](Request& request) { request.save.PlayData.LandTime = request.now.Text(TimeForm); });

}  // namespace

}  // namespace game::server
