// The daily quests: four each day, of the places that the player has reached.
#include <algorithm>

#include "data/tables/EventTables.h"
#include "net/transport/records/ProgressRecords.h"
#include "server/Answers.h"
#include "server/Deeds.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

constexpr std::size_t QuestsADay = 4;

struct Quest {
  std::string id;
  int place = 0;
  static constexpr const char* Row = "t1 t12";
  FIELDS(Quest, id, place)
};

// A new player begins with the first of the table; later ones are drawn from the last two places.
std::vector<Ptr<Quest>> Draw(Request& request) {
  std::vector<Ptr<Quest>> quests = request.tables.Rows<Quest>("QuestData");
  // An empty ResetDate means that no quests were ever drawn. The table's order is then kept, which
  // gives each new player the same four.
  if (!request.save.DailyQuest.ResetDate.empty()) {
    const int furthest = std::max(1, request.save.PlayData.MaxPlaceIdx);
    // With a furthest place of 5, only quests of places 4 and 5 stay. The lower bound of 1 on
    // furthest leaves places 0 and 1 for someone who has not got beyond them.
    std::erase_if(
        quests, [furthest](const Ptr<Quest>& quest) { return quest->place > furthest || quest->place < furthest - 1; });
    // A shuffle in which each position swaps with itself or a later one. Writing i + 1 < size()
    // rather than subtracting from the unsigned size keeps an empty list from wrapping around.
    for (std::size_t i = 0; i + 1 < quests.size(); ++i) {
      const int other = request.chance.Range(static_cast<int>(i), static_cast<int>(quests.size()) - 1);
      std::swap(quests[i], quests[static_cast<std::size_t>(other)]);
    }
  }
  if (quests.size() > QuestsADay) quests.resize(QuestsADay);
  return quests;
}

void Renew(Request& request) {
  DailyInfo& daily = request.save.DailyQuest;
  const auto reset = DateTime::Parse(daily.ResetDate);
  // A reset date that lies ahead of today also keeps the present quests; a missing or unreadable
  // one leads to a new draw.
  if (reset && request.now.date() <= reset->date()) return;
  // Has to run before daily is overwritten, since Draw tells a new player by the still empty
  // ResetDate.
  const std::vector<Ptr<Quest>> drawn = Draw(request);
  daily = {request.now.Text(TimeForm), 0, {}};
  for (const Ptr<Quest>& quest : drawn) {
    daily.DailyItem.push_back(
        Ptr<DailyItem>::New(DailyItem{quest->id, quest->place, 0, request.now.Text(TimeForm), 0}));
  }
}

DailyInfo Tell(Request& request) {
  Renew(request);
  return request.save.DailyQuest;
}

void Count(Request& request, const Deed& deed) {
  constexpr float complete = -1;
  if (!HasOpened(request.tables, request.save, "daily")) return;
  for (const Ptr<DailyItem>& item : request.save.DailyQuest.DailyItem) {
    const auto quest = request.tables.Find("QuestData", &zq_DailyQuestData::m_strID, item->ID);
    // Finished quests stand at -1 and take no further deeds.
    if (!quest || item->Prog < 0) continue;
    const auto amount = static_cast<float>(quest->m_iParam);
    const Goal goal{quest->m_iCategory, quest->m_strCondition, static_cast<float>(quest->m_iTarget), amount};
    const float done = goal.After(item->Prog, deed);
    if (done == item->Prog) continue;
    // With an amount of 3, progress 2 is stored as it is, while 3 or more becomes -1. The news
    // below carries that same value.
    item->Prog = done >= amount ? complete : done;
    News(request).D.push_back(Ptr<DQuestInfo>::New(DQuestInfo{item->ID, item->Prog}));
  }
}

const AtDeed counting(Count);
const AtLogin renewal(Renew);
const Answers answers = {{requests::ReqRefreshAllDaily, Tell}};

}  // namespace

}  // namespace game::server
