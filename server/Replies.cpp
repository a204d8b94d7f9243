#include "server/Replies.h"

#include "engine/log.h"
#include "engine/text.h"
#include "server/Answers.h"

namespace game::server {

namespace {

// What is answered for features that aren't there yet: a success in the words of every kind of record.
constexpr const char* Neutral = R"({"State":1,"state":1,"S":1,"t1":1,"Status":1})";

std::string Wrapped(const ResponseM& reply) { return ReplyText::Wrap(ToJson(reply)); }

}  // namespace

std::string Replies::StateOnly(int state) { return Wrapped({"", Ptr<ResMsg>::New(state), {}}); }

std::string Replies::For(Player& player, const RequestRow& request, const std::string& text, DateTime now) {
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
  given.TS = asked->TS;
  given.answer =
      answer && answer->plain
          ? std::move(result)
          : Wrapped({"", Ptr<ResMsg>::New(state), {{request.code, DATA_OPERATOR::Update, std::move(result), ""}}});
  return given.answer;
}

}  // namespace game::server
