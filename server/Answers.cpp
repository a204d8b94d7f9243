#include "server/Answers.h"

#include "engine/log.h"

namespace game::server {

namespace {

Map<std::string, Answer>& All() {
  static Map<std::string, Answer> all;
  return all;
}

std::vector<void (*)(Request&)>& Greetings() {
  static std::vector<void (*)(Request&)> all;
  return all;
}

}  // namespace

Answers::Answers(std::initializer_list<Answer> answers) {
  for (const Answer& answer : answers) All().Add(answer.request.name, answer);
}

const Answer* Answers::For(const RequestRow& request) { return All().get(request.name); }

AtLogin::AtLogin(void (*action)(Request&)) { Greetings().push_back(action); }

void AtLogin::Run(Request& request) {
  for (const auto action : Greetings()) Log::Guard("login", [&] { action(request); });
}

}  // namespace game::server
