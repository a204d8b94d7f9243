#include "server/players/Login.h"

#include "data/constants/zq_CommonValue.h"
#include "engine/clock.h"
#include "events/framework/Commondata_Act.h"
#include "server/players/Rules.h"
#include "web/service/ActivityRecords.h"

namespace game::server {

namespace {

// How the client wants to be known.
ENUM(RegistType, FindUID, FindUIDByTourist, FindUIDByAccount, BindUID)

// The account of a channel by which the client wants to be known, if any.
std::string_view AccountIn(const ReqAccount& asked) {
  if (!asked.RegInfo || asked.RegInfo->RegistType < +RegistType::FindUIDByAccount) return {};
  return asked.RegInfo->Account;
}

Player* Known(Players& players, const ReqAccount& asked) {
  Player* const stored = players.Find(asked.UID);
  const std::string_view account = AccountIn(asked);
  if (account.empty()) return stored || !asked.RegInfo ? stored : players.OfDevice(asked.RegInfo->IMEI);
  Player* const owner = players.OfAccount(account);
  const bool binds = asked.RegInfo->RegistType == +RegistType::BindUID;
  if (owner || !binds || !stored || !stored->Account.empty()) return owner;
  stored->Account = account;
  return stored;
}

}  // namespace

ServerTime ServerTime::Now() {
  const TimeSpan offset = Clock::Offset();
  return {DateTime::UtcNow() + offset, static_cast<int>(offset.totalSeconds())};
}

Arrival Admit(Players& players, const ReqAccount& asked, const Tables& tables, DateTime now) {
  if (Player* const player = Known(players, asked)) {
    const bool looksForGuest = asked.RegInfo && asked.RegInfo->RegistType == +RegistType::FindUID;
    return {*player, looksForGuest && !player->Account.empty() ? StateUnit::ChannelAccount : StateUnit::OldPlayer};
  }
  Player& player = players.Add();
  player.Data = NewSave(tables, now);
  players.Prepare(player.Data);
  player.Data.UID = player.UID;
  player.Data.SettingInfo->Name = "Angler" + std::to_string(player.UID);  // until he chooses one
  if (asked.RegInfo) player.Device = asked.RegInfo->IMEI;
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

namespace {

JsonText Told(const Period& event, CallBoardCSProtocal kind) {
  com::qx::networking::ActivityData told;
  told.ActType = +kind;
  told.StartTime = event.start.Text(TimeForm);
  told.EndTime = event.end.Text(TimeForm);
  return {ToJson(told)};
}

}  // namespace

ResAccount Welcome(const Player& player, StateUnit state, const ServerTime& time) {
  ResAccount reply;
  reply.UID = player.UID;
  reply.CUID = player.Account;
  reply.Data = Ptr<SaveData>::New(player.Data);
  reply.Msg = Ptr<ResMsg>::New(+state);
  reply.Timer = time.now.Text(TimeForm);
  reply.TimeZone = "local";
  reply.ZoneOffset = time.offset;
  reply.Netres = Ptr<Netres>::New();
  reply.Netres->MainTain = ToJson(Limits());
  reply.Netres->NewPlayerAct = {{1, Told(MarketEvent(time.now), CallBoardCSProtocal::ActivityDecom)}};
  reply.Netres2 = Ptr<Netres2>::New();
  reply.Netres2->SignDatas.emplace();
  reply.Netres2->MonthCards.emplace();
  return reply;
}

}  // namespace game::server
