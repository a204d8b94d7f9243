#include "server/ports/GamePort.h"

#include "engine/log.h"
#include "engine/text.h"
#include "server/Answers.h"
#include "server/players/Login.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// What is answered for features that aren't there yet: a success in the words of every kind of record.
constexpr const char* Neutral = R"({"State":1,"state":1,"S":1,"t1":1,"Status":1})";

std::string Wrapped(const ResponseM& reply) { return ReplyText::Wrap(ToJson(reply)); }

std::string StateOnly(int state) { return Wrapped({"", Ptr<ResMsg>::New(state), {}}); }

}  // namespace

void GamePort::Left(int client) {
  m_playing.erase(client);
  MessagePort::Left(client);
}

void GamePort::Push(const std::string& handler, const std::string& content) {
  const TextMessage push(ToJson(ResCommonData{handler, content}));
  for (const auto& [client, uid] : m_playing) Send(client, "ResCommon", push);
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
  Player* const player = m_players.Find(m_playing.value(client));
  if (trouble.kind == TroubleKind::state) return TextMessage(StateOnly(trouble.number));
  if (!player) return TextMessage(StateOnly(+StateUnit::ErrException_UID));
  return TextMessage(AnswerFor(*player, request, text));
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
  return TextMessage(ReplyText::Wrap(ToJson(reply)));
}

void GamePort::Attach(int client, int uid) {
  for (const int other : m_playing.keys()) {
    if (m_playing.at(other) == uid) m_playing.erase(other);
  }
  m_playing.Set(client, uid);
}

std::string GamePort::AnswerFor(Player& player, const RequestRow& request, const std::string& text) {
  const bool isEnvelope = request.code != DATA_TYPE::Coming;
  const auto asked = isEnvelope ? FromJson<RequestM>(text) : Ptr<RequestM>::New();
  if (!asked || asked->Code != +request.code) return StateOnly(+StateUnit::ErrArg);

  Given& given = m_given[std::to_string(player.UID) + request.name];
  const bool isAgain = asked->SubArg && asked->SubArg->contains("repack");
  if (isAgain && given.TS == asked->TS && !given.answer.empty()) return given.answer;

  const Answer* const answer = Answers::For(request);
  if (!answer) Log::Info(std::string("There is no answer to ") + request.name + " yet: " + Text::Cut16(text, 0, 300));
  std::string result = Neutral;
  int state = +StateUnit::OK;
  try {
    Request call{player, player.Data, *asked, text, m_tables, m_chance, ServerTime::Now().now, m_players};
    if (answer) result = answer->run(call);
  } catch (const Refused& refused) {
    state = +refused.state;
  } catch (...) {
    Log::Error(std::string(request.name) + ": " + Log::Failure());
    state = +StateUnit::ErrClientParam;
  }
  m_players.Changed(player);
  SaveSoon();
  if (state != +StateUnit::OK) return StateOnly(state);
  given.TS = asked->TS;
  given.answer =
      answer && answer->plain
          ? std::move(result)
          : Wrapped({"", Ptr<ResMsg>::New(state), {{request.code, DATA_OPERATOR::Update, std::move(result), ""}}});
  return given.answer;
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
