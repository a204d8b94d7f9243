#include "server/Replies.h"

#include "engine/log.h"
#include "engine/text.h"
#include "server/Answers.h"

namespace game::server {

namespace {

// What is answered for features that aren't there yet: a success in the words of every kind of record.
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

}  // namespace

std::string Replies::StateOnly(int state) { return Wrapped({"", Ptr<ResMsg>::New(state), {}}); }

std::string Replies::Noted(const RequestRow& request) { return Success(request, Neutral); }

std::string Replies::For(Player& player, const RequestRow& request, const std::string& text, DateTime now) {
  const bool isEnvelope = request.code != DATA_TYPE::Coming;
  const auto asked = isEnvelope ? FromJson<RequestM>(text) : Ptr<RequestM>::New();
  if (!asked || asked->Code != +request.code) return StateOnly(+StateUnit::ErrArg);

  Given& given = m_given[std::to_string(player.UID) + request.name];
  const auto firstSent = FirstSent(*asked, request);
  // Not every request tells when it was made.
  const bool isTheSame = given.TS == asked->TS && (asked->TS != 0 || given.time >= firstSent.value_or(0));
  if (firstSent && isTheSame && !given.answer.empty()) return given.answer;

  const Answer* const answer = Answers::For(request);
  if (!answer) Log::Info(std::string("There is no answer to ") + request.name + " yet: " + Text::Cut16(text, 0, 300));
  std::string result = Neutral;
  int state = +StateUnit::OK;
  try {
    Request call{player, player.Data, *asked, text, m_tables, m_chance, now, m_players};
    if (answer) result = answer->run(call);
  } catch (const Refused& refused) {
    state = +refused.state;
  } catch (...) {
    Log::Error(std::string(request.name) + ": " + Log::Failure());
    state = +StateUnit::ErrClientParam;
  }
  m_players.Changed(player);
  if (state != +StateUnit::OK) return StateOnly(state);
  given = {asked->TS, DateTime::UtcNow().unix(),
           answer && answer->plain ? std::move(result) : Success(request, std::move(result))};
  return given.answer;
}

}  // namespace game::server
