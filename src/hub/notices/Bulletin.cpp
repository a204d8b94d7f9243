/*
 * Holds two queues of lines, one filled by AddLocal and one by the service's answers, and hands
 * them out singly through PopBulletin. TryScrollNotice asks at once and then after each pause.
 */
#include "hub/notices/Bulletin.h"

#include "engine/routine.h"
#include "hub/notices/HttpNot.h"
#include "web/GoUtilS.h"

namespace game {

std::string Bulletin::PopBulletin() {
  std::deque<std::string>& lines = QueueLocalBulletins.empty() ? QueueBulletins : QueueLocalBulletins;
  if (lines.empty()) return "";
  const std::string line = std::move(lines.front());
  lines.pop_front();
  return line;
}

// The player's own have been shown already.
void Bulletin::RefreshBulletinData(const std::vector<DBBulletinData>& res) {
  const int own = GoUtilS::UID();
  // An answer replaces the former one, so lines not yet shown are dropped instead of piling up.
  QueueBulletins.clear();
  for (const DBBulletinData& line : res) {
    if (line.UID != own) QueueBulletins.push_back(line.N);
  }
}

void Bulletin::AddLocal(const std::string& line) { QueueLocalBulletins.push_back(line); }

Routine Bulletin::TryScrollNotice(float duration) {
  while (true) {
    if (const Ref<HttpNot> service = HttpNot::Instance()) service->TryNotice(this);
    co_await Seconds(duration);
  }
}

}  // namespace game
