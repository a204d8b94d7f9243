// What the server answers to which request. Each feature lists its own, in a file of its own under features/:
//
//   SettingInfo Change(Request& request) { … }
//   const Answers answers = {{requests::ReqSetting, Change}};
//
// A record travels as its JSON, a text and a number as they are. PlainText is for the few replies that aren't wrapped.
#pragma once

#include <functional>
#include <initializer_list>
#include <type_traits>

#include "engine/json.h"
#include "net/transport/wire/Catalogue.h"
#include "server/Request.h"

namespace game::server {

struct PlainText {
  std::string text;
};

struct Answer {
  template <class Reply>
  Answer(const RequestRow& request, Reply (*answer)(Request&))
      : request(request),
        plain(std::is_same_v<Reply, PlainText>),
        run([answer](Request& asked) { return TextFor(answer(asked)); }) {}

  const RequestRow& request;
  bool plain;
  std::function<std::string(Request&)> run;

 private:
  static std::string TextFor(std::string text) { return text; }
  static std::string TextFor(PlainText reply) { return std::move(reply.text); }
  static std::string TextFor(int number) { return std::to_string(number); }
  template <class Record>
    requires std::is_class_v<Record>
  static std::string TextFor(const Record& record) {
    return ToJson(record);
  }
};

class Answers {
 public:
  Answers(std::initializer_list<Answer> answers);
  // Null when no feature answers this request.
  static const Answer* For(const RequestRow& request);
};

// Called whenever a player comes in, before he gets his save: `const AtLogin renewal(Renew);`
class AtLogin {
 public:
  explicit AtLogin(void (*action)(Request&));
  static void Run(Request& request);
};

}  // namespace game::server
