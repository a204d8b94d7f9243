/*
 * Collects the features' answers and login actions, and finds or runs them later. Constructing an
 * Answers or AtLogin object enters it in a list that the whole server shares; For looks a request
 * up by its name, and Run calls the login actions one by one, each under its own guard.
 */
#include "server/Answers.h"

#include <utility>

#include "engine/log.h"
#include "net/transport/records/ProgressRecords.h"
#include "server/Deeds.h"
#include "server/features/quests/MainQuest.h"

namespace game::server {

namespace {

Map<std::string, Answer>& All() {
  // Made at first use, because objects in other source files may register before this file's own
  // globals would be ready.
  static Map<std::string, Answer> all;
  return all;
}

std::vector<std::function<void(Request&, Login&)>>& Greetings() {
  static std::vector<std::function<void(Request&, Login&)>> all;
  return all;
}

}  // namespace

Ptr<ResADMInfo> ProgressFor(Request& request) {
  News(request).M = MainQuestNews(request);
  // Hands the notes over and leaves null, so that they aren't told twice.
  return std::exchange(request.news, nullptr);
}

Answers::Answers(std::initializer_list<Answer> answers) {
  for (const Answer& answer : answers) All().Add(answer.request.name, answer);
}

const Answer* Answers::For(const RequestRow& request) { return All().get(request.name); }

AtLogin::AtLogin(void (*action)(Request&)) {
  Greetings().push_back([action](Request& request, Login&) { action(request); });
}
AtLogin::AtLogin(void (*action)(Request&, Login&)) { Greetings().push_back(action); }

void AtLogin::Run(Request& request, Login& login) {
  for (const auto& action : Greetings()) Log::Guard("login", [&] { action(request, login); });
}

}  // namespace game::server
