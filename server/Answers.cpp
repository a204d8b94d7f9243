#include "server/Answers.h"

#include "engine/log.h"
#include "net/transport/records/ProgressRecords.h"
#include "server/Deeds.h"
#include "server/features/MainQuest.h"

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

Ptr<ResADMInfo> ProgressFor(Request& request) {
  News(request).M = MainQuestNews(request);
  return request.news;
}

Answers::Answers(std::initializer_list<Answer> answers) {
  for (const Answer& answer : answers) All().Add(answer.request.name, answer);
}

const Answer* Answers::For(const RequestRow& request) { return All().get(request.name); }

AtLogin::AtLogin(void (*action)(Request&)) { Greetings().push_back(action); }

void AtLogin::Run(Request& request) {
  for (const auto action : Greetings()) Log::Guard("login", [&] { action(request); });
}

}  // namespace game::server
