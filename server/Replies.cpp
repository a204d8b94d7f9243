#include "server/Replies.h"

#include "engine/clock.h"
#include "engine/log.h"
#include "engine/system/codec.h"
#include "engine/system/files.h"
#include "engine/text.h"
#include "net/transport/records/ProgressRecords.h"
#include "server/Answers.h"
#include "server/Later.h"
#include "server/features/quests/dailyQuests.h"
#include "server/players/Login.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// What is answered where no feature has to know of it: a success in the words of every kind of record.
constexpr const char* Neutral = R"({"State":1,"state":1,"S":1,"t1":1,"Status":1})";

std::string Wrapped(const ResponseM& reply) { return ReplyText::Wrap(ToJson(reply)); }

std::string Success(const RequestRow& request, std::string result) {
  return Wrapped(
      {"", Ptr<ResMsg>::New(+StateUnit::OK), {{request.code, DATA_OPERATOR::Update, std::move(result), ""}}});
}

// When a request that comes again was sent for the first time; nothing when it doesn't come again. Times are rounded.
std::optional<std::int64_t> FirstSent(const RequestM& asked, const RequestRow& request) {
  const Any* const again = asked.SubArg ? asked.SubArg->get("repack") : nullptr;
  if (!again) return {};
  const auto time = Text::ToInt(engine::detail::TextOf(*again)).value_or(0);
  return time - static_cast<std::int64_t>(request.wait2) - 1;
}

// What is asked, whether or not it comes again: several may be asked within a second, which have the same time. Only
// the digest of the rest is kept, since it may hold secrets.
std::string KeyOf(const RequestRow& request, RequestM asked) {
  asked.BaseInfo = nullptr;
  if (asked.SubArg) asked.SubArg->erase("repack");
  if (asked.SubArg && asked.SubArg->empty()) asked.SubArg.reset();
  return request.name + (" " + Codec::Md5(ToJson(asked)));
}

// Kept with the player, so that a restart between the two doesn't take twice. A device may have no line for hours and
// then ask again, but only what it asked last.
void Keep(Player& player, const std::string& key, GivenAnswer given) {
  constexpr std::size_t most = 100;
  player.Given.erase(key);  // the newest is the last
  while (player.Given.size() >= most) player.Given.erase(player.Given.begin());
  player.Given.Set(key, std::move(given));
}

}  // namespace

std::string Replies::StateOnly(int state) { return Wrapped({"", Ptr<ResMsg>::New(state), {}}); }

std::string Replies::Noted(const RequestRow& request) { return Success(request, Neutral); }

std::string Replies::For(Player& player, const RequestRow& request, const std::string& text, DateTime now) {
  const bool isEnvelope = request.code != DATA_TYPE::Coming;
  const auto asked = isEnvelope ? FromJson<RequestM>(text) : Ptr<RequestM>::New();
  if (!asked || asked->Code != +request.code) return StateOnly(+StateUnit::ErrArg);

  const Answer* const answer = Answers::For(request);
  // A request that comes again gets the answer that was given the first time.
  const std::string key = KeyOf(request, *asked);
  const GivenAnswer given = player.Given.value(key);
  const auto firstSent = FirstSent(*asked, request);
  // Not every request tells when it was made.
  const bool isTheSame = asked->TS != 0 || given.time >= firstSent.value_or(0);
  const bool isTold = answer && answer->again == Again::Told;
  if (firstSent && isTold && isTheSame && !given.answer.empty()) return given.answer;

  if (!answer) Log::Info(std::string("No feature answers ") + request.name + ": " + Text::Cut16(text, 0, 300));
  std::string result = Neutral;
  int state = +StateUnit::OK;
  try {
    Request call(m_realm, player, now, *asked, text);
    if (answer) result = answer->run(call);
    if (call.news) call.Push("QuestNews", ToJson(*ProgressFor(call)));  // the reply has no room for it
  } catch (const Refused& refused) {
    state = +refused.state;
  } catch (...) {
    Log::Error(std::string(request.name) + ": " + Log::Failure());
    state = +StateUnit::ErrClientParam;
  }
  m_realm.players.Changed(player);
  if (state != +StateUnit::OK) return StateOnly(state);
  const std::string reply = answer && answer->plain ? std::move(result) : Success(request, std::move(result));
  if (isTold) Keep(player, key, {now.unix() - player.ZoneOffset, reply});
  return reply;
}

ResAccount Replies::LogIn(const ReqAccount& asked, DateTime now) {
  const Arrival arrival = Admit(m_realm.players, asked, m_realm.tables, now);
  Player& player = arrival.player;
  ResAccount reply;
  reply.UID = player.UID;
  reply.Msg = Ptr<ResMsg>::New(+arrival.state);
  reply.Timer = now.Text(TimeForm);
  reply.TimeZone = "local";
  reply.ZoneOffset = static_cast<int>(Clock::Offset().totalSeconds());
  if (arrival.state == StateUnit::ChannelAccount) return reply;
  player.ZoneOffset = reply.ZoneOffset;
  reply.CUID = player.Account;

  reply.Netres = Ptr<Netres>::New();
  reply.Netres->NewPlayerAct.emplace();
  reply.Netres2 = Ptr<Netres2>::New();
  reply.Netres2->SignDatas.emplace();
  reply.Netres2->MonthCards.emplace();
  if (!board.empty()) {
    reply.Netres->Board = Files::ReadText(board + "/notices.json").value_or("");
    m_realm.activities.Read(board);
  }
  m_realm.Forget(player.UID);
  RequestM from;
  from.BaseInfo = Ptr<RequestOne>::New(player.UID, asked.CID);
  Request greeting(m_realm, player, now, std::move(from));
  greeting.isLogin = true;
  AtTime::Run(greeting);
  MainTain limits = Limits();
  Login login{*reply.Netres, *reply.Netres2, limits, arrival.state,
              DateTime::Parse(player.Data.PlayData.LandTime).value_or(now)};
  AtLogin::Run(greeting, login);
  m_realm.players.Changed(player);
  reply.Netres->MainTain = ToJson(limits);
  ReadJson(m_told, *reply.Netres);
  reply.Data = Ptr<SaveData>::New(player.Data);
  return reply;
}

void Replies::TellSave(Player& player, DateTime now) {
  RefillEnergy(player.Data.Base, now);
  EventCatches(player.Data, now);  // yesterday's don't count any more
  Request request(m_realm, player, now);
  TellDailyTimes(request);
  m_realm.players.Changed(player);
  m_realm.Push(player.UID, "PlayerSave", ToJson(player.Data));
}

bool Replies::TellAtLogin(const std::string& json) {
  Netres told;
  if (!ReadJson(json, told)) return false;
  m_told = json;
  return true;
}

}  // namespace game::server
