#include "server/Answers.h"

#include <stdexcept>

namespace game::server {

namespace {

Map<std::string, Answer>& All() {
  static Map<std::string, Answer> all;
  return all;
}

}  // namespace

Answers::Answers(std::initializer_list<Answer> answers) {
  for (const Answer& answer : answers) All().Add(answer.request.name, answer);
}

const Answer* Answers::For(const RequestRow& request) { return All().get(request.name); }

}  // namespace game::server
