/*
 * Ties connections to players and passes their requests on to the replies. A client gets its
 * player by registering or by naming him on a new connection; both end in Attach, which fills
 * m_playing, and later requests find the player there. The realm reaches clients through Here and
 * Tell, which read the same map. Beside this Pass runs by timer, by a clock that SetClock can
 * move.
 */
#include "server/ports/GamePort.h"

#include "engine/clock.h"
#include "engine/log.h"
#include "engine/text.h"
#include "server/players/Login.h"

namespace game::server {

GamePort::GamePort(SocketServer& sockets, Timers& timers, Troubles& troubles, Players& players, const Tables& tables,
                   Chance& chance)
    : MessagePort(sockets, timers, troubles), realm(players, tables, chance), m_timers(timers), m_players(players) {
  // Comes before the first Pass, so that the realm already has a way to the clients when it does
  // what is due.
  realm.lines = this;
  Pass();
}

void GamePort::Left(int client) {
  m_playing.erase(client);
  MessagePort::Left(client);
}

std::vector<int> GamePort::Here() const {
  std::vector<int> here;
  for (const auto& [client, uid] : m_playing) here.push_back(uid);
  return here;
}

// A player who isn't connected gets nothing, and nothing is kept for him here.
void GamePort::Tell(int uid, const std::string& handler, const std::string& content) {
  const TextMessage push(ToJson(ResCommonData{handler, content}));
  for (const auto& [client, player] : m_playing) {
    if (player == uid) Send(client, "ResCommon", push);
  }
}

DateTime GamePort::Now() const { return DateTime::UtcNow() + Clock::Offset() + m_ahead; }

void GamePort::SetClock(DateTime now) {
  // Only the distance is kept, so time goes on from there: at 12:00:00, setting 23:59:50 gives
  // 11:59:50, which Now adds.
  m_ahead = now - (DateTime::UtcNow() + Clock::Offset());
  for (const auto& [client, uid] : m_playing) Send(client, "ResGetServerTime", TextMessage(now.Text()));
  // After the clients have the new time, as the jump may make things due at once.
  realm.Pass(now);
}

void GamePort::Pass() {
  // Before the save, so that what changes here is written in the same round.
  realm.Pass(Now());
  m_players.Save();
  m_timers.After(1, [this] { Pass(); });
}

std::optional<TextMessage> GamePort::Take(int client, const RequestRow& request, const std::string& text,
                                          const Trouble& trouble) {
  // An empty message is still an answer and gets its tag; returning nothing would send none.
  if (Is(request, requests::ReqHeartBeat)) return TextMessage("");
  // Stands before the check for a state trouble, because LogIn puts that number into a full reply
  // of its own.
  if (Is(request, requests::ReqRegist)) return LogIn(client, text, trouble);
  if (Is(request, requests::ReqConnection)) {
    const int uid = Text::Int(text);
    if (Player* const player = m_players.Find(uid)) {
      Attach(client, uid);
      // Answers may have been lost with the connection before.
      replies.TellSave(*player, Now());
    }
    realm.Deliver();
    return {};
  }
  if (trouble.kind == TroubleKind::state) return TextMessage(Replies::StateOnly(trouble.number));
  // Whoever hasn't registered, or has lost his player to another client, has no entry. He gets
  // ErrException_UID below, unless his request is one of those allowed before.
  Player* player = m_players.Find(m_playing.value(client));
  // These come before the registration too.
  if (!player && Is(request, requests::ReqBindAccount)) player = Binding(text);
  if (!player && (Is(request, requests::ReqTut) || Is(request, requests::ReqADShow))) {
    return TextMessage(Replies::Noted(request));
  }
  if (!player) return TextMessage(Replies::StateOnly(+StateUnit::ErrException_UID));
  return TextMessage(replies.For(*player, request, text, Now()));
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
  // The guard in Received catches this and drops the client.
  if (!asked) throw std::runtime_error("a registration that can't be read");
  ResAccount reply = replies.LogIn(*asked, Now());
  int& state = reply.Msg->State;
  if (trouble.kind == TroubleKind::state) {
    state = trouble.number;
    if (state == +StateUnit::BLACK_PLAYER) reply.Msg->ArgO = {{reply.Timer, reply.Timer}};
  }
  // With any other state the client isn't attached and the save is withheld, even if the login
  // itself went well and a trouble changed the number.
  if (state == +StateUnit::OK || state == +StateUnit::OldPlayer || state == +StateUnit::BackPlayer) {
    Attach(client, reply.UID);
  } else {
    reply.Data = nullptr;
  }
  TextMessage welcome(ReplyText::Wrap(ToJson(reply)));
  // Filled here, so Read doesn't put the tag of the request in its place.
  if (reply.Data) welcome.DA(RegionOf(*m_players.Find(reply.UID)));
  return welcome;
}

// Another device that has played him until now learns of it, also when it is the first one's line that has come back.
// The same device doesn't: it has closed the connection from before.
void GamePort::Attach(int client, int uid) {
  for (const int other : m_playing.keys()) {
    if (other == client || m_playing.at(other) != uid) continue;
    // The other connection stays open, but without its entry its requests no longer reach the
    // player.
    Send(other, "ResCommon", TextMessage(ToJson(ResCommonData{"LogoutAccount", "1"})));
    m_playing.erase(other);
  }
  m_playing.Set(client, uid);
}

}  // namespace game::server
