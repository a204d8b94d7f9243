#include "server/players/Login.h"

#include "engine/clock.h"
#include "net/session/StateUnit.h"
#include "server/players/Rules.h"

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

ResAccount LogIn(Players& players, const ReqAccount& asked, const Tables& tables, const ServerTime& time) {
  ResAccount reply;
  reply.Msg = Ptr<ResMsg>::New();
  Player* player = Known(players, asked);
  if (!player) {
    player = &players.Add();
    const int uid = player->UID;
    player->Data = NewSave(tables, time.now);
    player->Data.UID = uid;
    if (asked.RegInfo) player->Device = asked.RegInfo->IMEI;
    player->Account = AccountIn(asked);
    reply.Msg->State = +StateUnit::OK;
  } else {
    const bool looksForGuest = asked.RegInfo && asked.RegInfo->RegistType == +RegistType::FindUID;
    reply.Msg->State = +(looksForGuest && !player->Account.empty() ? StateUnit::ChannelAccount : StateUnit::OldPlayer);
  }
  RefillEnergy(player->Data.Base, time.now);
  player->Data.PlayData.LandTime = time.now.Text(TimeForm);
  players.Changed(*player);

  reply.UID = player->UID;
  reply.CUID = player->Account;
  reply.Data = Ptr<SaveData>::New(player->Data);
  reply.Timer = time.now.Text(TimeForm);
  reply.TimeZone = "local";
  reply.ZoneOffset = time.offset;
  reply.Netres = Ptr<Netres>::New();
  reply.Netres->MainTain = ToJson(Limits());
  reply.Netres2 = Ptr<Netres2>::New();
  reply.Netres2->SignDatas.emplace();
  reply.Netres2->MonthCards.emplace();
  return reply;
}

}  // namespace game::server
