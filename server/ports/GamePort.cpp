#include "server/ports/GamePort.h"

#include "engine/log.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "server/Answers.h"
#include "server/features/Discounts.h"
#include "server/features/Mall.h"
#include "server/players/Login.h"
#include "server/players/Rules.h"

namespace game::server {

void GamePort::Left(int client) {
  m_playing.erase(client);
  MessagePort::Left(client);
}

void GamePort::Push(const std::string& handler, const std::string& content) {
  const TextMessage push(ToJson(ResCommonData{handler, content}));
  for (const auto& [client, uid] : m_playing) Send(client, "ResCommon", push);
}

bool GamePort::TellAtLogin(const std::string& json) {
  Netres told;
  if (!ReadJson(json, told)) return false;
  m_told = json;
  return true;
}

std::optional<TextMessage> GamePort::Take(int client, const RequestRow& request, const std::string& text,
                                          const Trouble& trouble) {
  if (Is(request, requests::ReqHeartBeat)) return TextMessage("");
  if (Is(request, requests::ReqRegist)) return LogIn(client, text, trouble);
  if (Is(request, requests::ReqConnection)) {
    const int uid = Text::Int(text);
    if (m_players.Find(uid)) Attach(client, uid);
    return {};
  }
  if (trouble.kind == TroubleKind::state) return TextMessage(Replies::StateOnly(trouble.number));
  Player* player = m_players.Find(m_playing.value(client));
  // These come before the registration too.
  if (!player && Is(request, requests::ReqBindAccount)) player = Binding(text);
  if (!player && (Is(request, requests::ReqTut) || Is(request, requests::ReqADShow))) {
    return TextMessage(Replies::Noted(request));
  }
  if (!player) return TextMessage(Replies::StateOnly(+StateUnit::ErrException_UID));
  SaveSoon();
  return TextMessage(m_replies.For(*player, request, text, ServerTime::Now().now));
}

// Whoever binds his number before the login says who he is, and proves it by his device.
Player* GamePort::Binding(const std::string& text) {
  const auto asked = FromJson<RequestM>(text);
  Player* const player = asked && asked->BaseInfo ? m_players.Find(asked->BaseInfo->UID) : nullptr;
  const Any* const device = asked && asked->SubArg ? asked->SubArg->get("IMEI") : nullptr;
  const bool isHis = player && device && !player->Device.empty() && device->value<std::string>() == player->Device;
  return isHis ? player : nullptr;
}

TextMessage GamePort::LogIn(int client, const std::string& text, const Trouble& trouble) {
  const auto asked = FromJson<ReqAccount>(text);
  if (!asked) throw std::runtime_error("a registration that can't be read");
  const ServerTime time = ServerTime::Now();
  const Arrival arrival = Admit(m_players, *asked, m_tables, time.now);
  Player& player = arrival.player;
  Request greeting{player, player.Data, {}, text, m_tables, m_chance, time.now, m_players};
  AtLogin::Run(greeting);
  m_players.Changed(player);
  SaveSoon();

  ResAccount reply = Welcome(player, arrival.state, time);
  reply.Netres->PayMall = ToJson(Mall(m_tables));
  if (!board.empty()) {
    reply.Netres->Board = Files::ReadText(board + "/notices.json").value_or("");
    reply.Netres->Activity = Files::ReadText(board + "/activities.json").value_or("");
    reply.Netres->ActivityInfo = Discounts::Read(reply.Netres->Activity, time.now);
  }
  ReadJson(m_told, *reply.Netres);
  int& state = reply.Msg->State;
  if (trouble.kind == TroubleKind::state) {
    state = trouble.number;
    if (state == +StateUnit::BLACK_PLAYER) reply.Msg->ArgO = {{reply.Timer, reply.Timer}};
  }
  if (state == +StateUnit::OK || state == +StateUnit::OldPlayer || state == +StateUnit::BackPlayer) {
    const TextMessage elsewhere(ToJson(ResCommonData{"LogoutAccount", "1"}));
    for (const auto& [other, uid] : m_playing) {
      if (uid == reply.UID && other != client) Send(other, "ResCommon", elsewhere);
    }
    Attach(client, reply.UID);
  } else {
    reply.Data = nullptr;
  }
  TextMessage welcome(ReplyText::Wrap(ToJson(reply)));
  if (reply.Data) welcome.DA(RegionOf(player));
  return welcome;
}

void GamePort::Attach(int client, int uid) {
  for (const int other : m_playing.keys()) {
    if (m_playing.at(other) == uid) m_playing.erase(other);
  }
  m_playing.Set(client, uid);
}

// A player's file is written once for all that happens within a second.
void GamePort::SaveSoon() {
  if (std::exchange(m_saving, true)) return;
  m_timers.After(1, [this] {
    m_saving = false;
    m_players.Save();
  });
}

}  // namespace game::server
