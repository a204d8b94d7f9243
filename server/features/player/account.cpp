// The player's account: its binding to a channel, his name and region.
#include "data/constants/zq_CommonValue.h"
#include "net/transport/records/EquipmentRecords.h"
#include "player/name/NameRules.h"
#include "server/Answers.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

constexpr int NamePrice = 100;

PlainText Time(Request& request) { return {request.now.Text()}; }

// An account belongs to one player and a player to one account. Binding the same pair again
// succeeds, so a repeated request does no harm. An account of somebody else is answered with "2",
// but a player who already has a different one is refused with an error.
std::string Bind(Request& request) {
  const std::string account = request.Text("Account");
  if (account.empty()) throw Refused{StateUnit::ErrArg};
  constexpr const char* taken = "\"2\"";
  const Player* const owner = request.players.OfAccount(account);
  if (owner && owner->UID != request.player.UID) return taken;
  std::string& own = request.player.Account;
  if (!own.empty() && own != account) throw Refused{StateUnit::ErrBind};
  own = account;
  return "\"1\"";
}

// NameTimes counts the changes made so far. Once it has reached NameRules::Free, the next change
// costs 100 jewels.
int PriceOfName(const SettingInfo& settings) { return settings.NameTimes < NameRules::Free ? 0 : NamePrice; }

std::string TellPrice(Request& request) { return std::to_string(PriceOfName(*request.save.SettingInfo)); }

bool IsName(std::string_view text) {
  // Where char is signed, the bytes of letters outside ASCII are negative. Without c >= 0 they
  // would pass for control characters and such names would be rejected.
  const bool hasControls = std::ranges::any_of(text, [](char c) { return c >= 0 && c < 32; });
  const int length = NameRules::Length(text);
  return !hasControls && NameRules::ForbiddenIn(text).empty() && length >= NameRules::Shortest &&
         length <= NameRules::Longest;
}

ResNameSure Rename(Request& request) {
  SettingInfo& settings = *request.save.SettingInfo;
  const std::string name = request.Text("name");
  // A reference, so that a reply made after Spend tells the jewels that are left.
  const int& jewels = request.save.Base.Jewel;
  const auto reply = [&](StateUnit state, int missing = 0) {
    return ResNameSure{+state, settings.Name, settings.NameTimes, missing, jewels};
  };
  const Player* const owner = request.players.Named(name);
  // The player himself may be the owner of the name; only another player's name is an error.
  if (!IsName(name) || (owner && owner->UID != request.player.UID)) return reply(StateUnit::ERR_NAME);
  // Has to come before Spend, or a repeated request would be charged and counted a second time.
  if (name == settings.Name) return reply(StateUnit::OK);  // the game hasn't heard of it
  // Paid before anything changes: when jewels are missing, the old name and the count stay. The
  // price must also be asked before NameTimes grows, or the last free change would cost.
  if (const int missing = request.Spend(PriceOfName(settings)); missing > 0) return reply(StateUnit::NoJewel, missing);
  settings.Name = name;
  ++settings.NameTimes;
  return reply(StateUnit::OK);
}

RespCom SetRegion(Request& request) {
  const int region = request.Int("lcid");
  // Text that is no number must not replace a region that is already set, nor may zero or less.
  if (region <= 0) throw Refused{StateUnit::ErrArg};
  request.save.SettingInfo->LCID = region;
  return {1};
}

const Answers answers = {
    {requests::ReqGetServerTime, Time}, {requests::ReqBindAccount, Bind},    {requests::ReqNamePrice, TellPrice},
    {requests::ReqNameModify, Rename},  {requests::ReqSetRegion, SetRegion},
};

const AtLogin landing([](Request& request) {
  request.save.PlayData.LandTime = request.now.Text(TimeForm);
  request.save.OtherConst.LvMax = HighestLevel(request.tables);  // there may be more than when he began
});

}  // namespace

}  // namespace game::server
