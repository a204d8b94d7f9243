#include "server/players/Login.h"

#include "data/constants/zq_CommonValue.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

constexpr int LongAway = 14;  // days

// How the client wants to be known.
ENUM(RegistType, FindUID, FindUIDByTourist, FindUIDByAccount, BindUID)

// The account of a channel by which the client wants to be known, if any.
std::string_view AccountIn(const ReqAccount& asked) {
  if (!asked.RegInfo || asked.RegInfo->RegistType < +RegistType::FindUIDByAccount) return {};
  return asked.RegInfo->Account;
}

std::string DeviceIn(const ReqAccount& asked) { return asked.RegInfo ? asked.RegInfo->IMEI : ""; }

Player* Known(Players& players, const ReqAccount& asked) {
  // All servers give the same numbers, so one counts only on its player's device, if that is known.
  Player* stored = players.Find(asked.UID);
  if (stored && !stored->Device.empty() && stored->Device != DeviceIn(asked)) stored = nullptr;
  const std::string_view account = AccountIn(asked);
  if (account.empty()) return stored ? stored : players.OfDevice(DeviceIn(asked));
  Player* const owner = players.OfAccount(account);
  // A guest goes on with his first account, also where the package lets in nobody without one.
  if (owner || !stored || !stored->Account.empty()) return owner;
  stored->Account = account;
  return stored;
}

}  // namespace

Arrival Admit(Players& players, const ReqAccount& asked, const Tables& tables, DateTime now) {
  if (Player* const player = Known(players, asked)) {
    player->Device = DeviceIn(asked);  // another one, when he has come by his account
    const bool looksForGuest = !asked.RegInfo || asked.RegInfo->RegistType == +RegistType::FindUID;
    if (looksForGuest && !player->Account.empty()) return {*player, StateUnit::ChannelAccount};
    const DateTime before = DateTime::Parse(player->Data.PlayData.LandTime).value_or(now);
    return {*player, before.AddDays(LongAway) <= now ? StateUnit::BackPlayer : StateUnit::OldPlayer};
  }
  Player& player = players.Add();
  player.Data = NewSave(tables, now);
  players.Prepare(player.Data);
  player.Data.Base.Level = LevelOf(tables, player.Data);
  player.Data.UID = player.UID;
  player.Data.SettingInfo->Name = "Angler" + std::to_string(player.UID);  // until he chooses one
  player.Device = DeviceIn(asked);
  player.Account = AccountIn(asked);
  return {player, StateUnit::OK};
}

std::string RegionOf(const Player& player) {
  const auto& regions = zq_CommonValue::Regions();
  // The code of a city is made of its province's and its own place in it.
  const int city = player.Data.SettingInfo ? player.Data.SettingInfo->LCID / 100 : 0;
  const int province = city / 100 - zq_CommonValue::FirstProvince, place = city % 100 - 10;
  if (province < 0 || province >= std::ssize(regions)) return regions.front().province + regions.front().cities.front();
  const auto& [name, cities] = regions[static_cast<std::size_t>(province)];
  return place < 0 || place >= std::ssize(cities) ? name : name + cities[static_cast<std::size_t>(place)];
}

}  // namespace game::server
