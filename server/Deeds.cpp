/*
 * Passes deeds and spent jewels on to the features that count them, and works out how far a deed
 * brings a goal. Features register by constructing AtDeed or AtSpending objects; Run then calls
 * them in turn, each under its own guard. What they note through News gathers in the request until
 * the reply takes it.
 */
#include "server/Deeds.h"

#include <algorithm>

#include "engine/log.h"
#include "net/transport/records/ProgressRecords.h"

namespace game::server {

namespace {

std::vector<void (*)(Request&, const Deed&)>& Counters() {
  static std::vector<void (*)(Request&, const Deed&)> all;
  return all;
}

std::vector<void (*)(Request&, int)>& Cashiers() {
  static std::vector<void (*)(Request&, int)> all;
  return all;
}

bool IsLevel(QuestType what) {
  return what == QuestType::userlevel || what == QuestType::equipupgrod || what == QuestType::equipupgreel;
}

}  // namespace

float Goal::After(float done, const Deed& deed) const {
  if (kind != +deed.what || (!of.empty() && of != "Empty" && of != deed.of)) return done;
  // A level is reached, not added up, and doesn't fall back: with 3 done of 10, a value of 7 gives
  // 7, 2 leaves 3, and 12 gives 10.
  if (IsLevel(deed.what)) return std::clamp(deed.value, done, std::max(done, amount));
  // A place must be the very one asked for; other values may exceed what is asked.
  const bool isMet = deed.what == QuestType::goscene ? deed.value == least : deed.value >= least;
  // Stops at the goal: 4 done of 5 and an amount of 3 give 5.
  return isMet ? std::min(amount, done + static_cast<float>(deed.amount)) : done;
}

AtDeed::AtDeed(void (*count)(Request&, const Deed&)) { Counters().push_back(count); }

void AtDeed::Run(Request& request, const Deed& deed) {
  for (const auto count : Counters()) Log::Guard("counting", [&] { count(request, deed); });
}

AtSpending::AtSpending(void (*count)(Request&, int)) { Cashiers().push_back(count); }

void AtSpending::Run(Request& request, int jewels) {
  for (const auto count : Cashiers()) Log::Guard("spending", [&] { count(request, jewels); });
}

ResADMInfo& News(Request& request) {
  if (!request.news) request.news = Ptr<ResADMInfo>::New();
  return *request.news;
}

}  // namespace game::server
