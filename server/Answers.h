// What the server answers to which request. Each feature lists its own, in a file of its own under features/:
//
//   SettingInfo Change(Request& request) { … }
//   const Answers answers = {{requests::ReqSetting, Change}};
//
// A record travels as its JSON, with the progress of quests and activity points where it has room for them; a text and
// a number as they are. PlainText is for the few replies that aren't wrapped.
#pragma once

#include <functional>
#include <initializer_list>
#include <type_traits>

#include "engine/json.h"
#include "net/session/Netres.h"
#include "net/transport/wire/Catalogue.h"
#include "server/Request.h"

namespace game::server {

struct PlainText {
  std::string text;
};

Ptr<ResADMInfo> ProgressFor(Request& request);

template <class Record>
  requires std::is_class_v<Record>
std::string TextFor(Request& request, Record record) {
  if constexpr (requires { record.ResADM; }) record.ResADM = ProgressFor(request);
  if constexpr (requires { record.LiveWeek; }) {
    record.Live = request.save.Live;
    record.LiveWeek = request.save.LiveWeek;
  }
  return ToJson(record);
}
inline std::string TextFor(Request&, std::string text) { return text; }
inline std::string TextFor(Request&, PlainText reply) { return std::move(reply.text); }
inline std::string TextFor(Request&, int number) { return std::to_string(number); }

// Of a request that comes again, because its reply may have been lost: the reply is told again as it was, or the
// feature is asked again, since it knows what it has done.
enum class Again { Told, Asked };

struct Answer {
  template <class Reply>
  Answer(const RequestRow& request, Reply (*answer)(Request&), Again again = Again::Told)
      : request(request),
        plain(std::is_same_v<Reply, PlainText>),
        again(again),
        run([answer](Request& asked) { return TextFor(asked, answer(asked)); }) {}

  const RequestRow& request;
  bool plain;
  Again again;
  std::function<std::string(Request&)> run;
};

class Answers {
 public:
  Answers(std::initializer_list<Answer> answers);
  // Null when no feature answers this request.
  static const Answer* For(const RequestRow& request);
};

// What the reply to a login says beside the save, and how the player comes.
struct Login {
  Netres& told;
  Netres2& told2;
  MainTain& limits;  // goes into `told`
  StateUnit state;   // new, known, or back after a long time
  DateTime before;   // when he came last; the first time on record for a new player
};

// Called whenever a player comes in, before he gets his save: `const AtLogin renewal(Renew);`. The order among features
// isn't fixed.
class AtLogin {
 public:
  explicit AtLogin(void (*action)(Request&));
  explicit AtLogin(void (*action)(Request&, Login&));
  static void Run(Request& request, Login& login);
};

}  // namespace game::server
