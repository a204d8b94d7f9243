// The daily quests: four each day, of the places that the player has reached.
#include <algorithm>

#include "data/tables/EventTables.h"
#include "data/tables/WorldTables.h"
#include "net/transport/records/QuestRecords.h"
#include "quests/QuestKind.h"
#include "quests/QuestType.h"
#include "quests/daily/DailyChest.h"
#include "quests/daily/DailyPrice.h"
#include "server/Answers.h"
#include "server/Deeds.h"
#include "server/features/fishing/Catch.h"
#include "server/features/quests/dailyQuests.h"
#include "server/features/shop/ChestPool.h"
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

// A new player begins with the first of the table; later ones are drawn from the last two places. Until the first catch
// at the second place has brought the lesson on them, the one that it is about comes first.
std::vector<Ptr<Quest>> Draw(Request& request) {
  std::vector<Ptr<Quest>> quests = request.tables.Rows<Quest>("QuestData");
  const auto isTaught = [](const Ptr<Quest>& quest) { return quest->id == "EvdQ0021"; };
  if (!request.save.DailyQuest.ResetDate.empty()) {
    const auto taught = std::ranges::find_if(quests, isTaught);
    // Fetched before the filter below, which may remove this quest when its place is out of range.
    // The pointer itself is copied because erasing makes the iterator invalid.
    const Ptr<Quest> first = taught == quests.end() ? nullptr : *taught;
    const int furthest = std::max(1, request.save.PlayData.MaxPlaceIdx);
    // A furthest place of 3 leaves the quests of places 2 and 3. Place numbers above what the
    // player has reached never get through, except for the taught quest put back below.
    std::erase_if(
        quests, [furthest](const Ptr<Quest>& quest) { return quest->place > furthest || quest->place < furthest - 1; });
    // Shuffles by swapping each position with itself or a later one, so the first four afterwards
    // are a random choice. The form of the condition also holds for an empty list.
    for (std::size_t i = 0; i + 1 < quests.size(); ++i) {
      const int other = request.chance.Range(static_cast<int>(i), static_cast<int>(quests.size()) - 1);
      std::swap(quests[i], quests[static_cast<std::size_t>(other)]);
    }
    if (first && request.save.PlayData.CatchCntSTwo <= 1) {
      // Taken out first, since it may have survived the filter and would then appear twice. At the
      // front it is certain to be among the four that the resize keeps.
      std::erase_if(quests, isTaught);
      quests.insert(quests.begin(), first);
    }
  }
  if (quests.size() > QuestsADay) quests.resize(QuestsADay);
  return quests;
}

void Renew(Request& request) {
  DailyInfo& daily = request.save.DailyQuest;
  const auto reset = DateTime::Parse(daily.ResetDate);
  // Any other day than that of the last reset brings new quests, and so does a date that cannot be
  // read.
  if (reset && request.now.date() == reset->date()) return;
  // Draw looks at the old ResetDate to tell a new player, so it must come before the assignment
  // that fills it.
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

// Fish count where the quest wants them to be caught.
bool IsElsewhere(const Request& request, const zq_DailyQuestData& quest) {
  // Kinds that are not bound to their place count everywhere. A catch whose place is not found in
  // MapData is not held against the player either: the function then returns false.
  if (QuestKind::Of(quest.m_iCategory).way != QuestKind::Way::ItsPlace) return false;
  const auto caughtAt = request.tables.Find("MapData", &zq_MapData::m_strID, request.player.Note<CurrentFish>().place);
  return caughtAt && caughtAt->m_iNO != quest.m_iMap;
}

void Count(Request& request, const Deed& deed) {
  constexpr float complete = -1;
  // Until the feature has opened, deeds leave the quests untouched even though Renew has already
  // drawn them.
  if (!HasOpened(request.tables, request.save, "daily")) return;
  for (const Ptr<DailyItem>& item : request.save.DailyQuest.DailyItem) {
    const auto quest = request.tables.Find("QuestData", &zq_DailyQuestData::m_strID, item->ID);
    // Below zero are both finished quests and places that wait for a new one; neither may take up
    // progress.
    if (!quest || item->Prog < 0 || IsElsewhere(request, *quest)) continue;
    const auto amount = static_cast<float>(quest->m_iParam);
    const Goal goal{quest->m_iCategory, quest->m_strCondition, static_cast<float>(quest->m_iTarget), amount};
    const float done = goal.After(item->Prog, deed);
    if (done == item->Prog) continue;
    // Reaching the amount replaces the count with -1, the value that Reward looks for.
    item->Prog = done >= amount ? complete : done;
    News(request).D.push_back(Ptr<DQuestInfo>::New(DQuestInfo{item->ID, item->Prog}));
  }
}

// --- What the player does with them

constexpr float Complete = -1, Waits = -2;
// In seconds: two hours after a reward, one hour after giving up.
constexpr int UntilNext = 7200, AfterGivingUp = 3600;

// Returns the save's own record, so a change to it is a change to the save. An id that is not
// among today's quests is refused by throwing, and callers need no check for null.
Ptr<DailyItem> Asked(Request& request) {
  const std::string id = request.asked.MainArg.value<std::string>();
  for (const Ptr<DailyItem>& item : request.save.DailyQuest.DailyItem) {
    if (item->ID == id) return item;
  }
  throw Refused{StateUnit::ErrArg};
}

// The moment from which the place is free is kept; what is told are the seconds until then.
void Wait(const Request& request, DailyItem& item, int seconds) {
  item.Prog = Waits;
  item.Date = request.now.AddSeconds(seconds).Text(TimeForm);
  // Told as a negative number: a wait of 7200 is stored as -7200, and TellDailyTimes brings it to
  // -3600 when an hour has passed.
  item.Sec = static_cast<float>(-seconds);
}

int Left(const Request& request, const DailyItem& item) {
  const auto end = DateTime::Parse(item.Date);
  // 0 stands for a wait that is over, for a place that does not wait and for a date that cannot be
  // read.
  return item.Prog == Waits && end ? std::max(0, static_cast<int>((*end - request.now).totalSeconds())) : 0;
}

ResRewardDaily Reward(Request& request) {
  const Ptr<DailyItem> item = Asked(request);
  const auto quest = request.tables.Find("QuestData", &zq_DailyQuestData::m_strID, item->ID);
  ResRewardDaily reply;
  if (!quest || item->Prog != Complete) return reply;
  reply.S = 1;
  reply.T = UntilNext;
  // Moves the quest out of Complete before anything is given, so asking again for the same quest
  // finds nothing to reward.
  Wait(request, *item, UntilNext);
  // The reply lists the amount of each gift, not what the player has in total.
  const auto give = [&](const std::string& id, int count) {
    const auto given = Ptr<Equip>::New();
    given->ID = id;
    given->Count = count;
    request.Give(id, count);
    reply.ArrEquips.push_back(given);
  };
  give(quest->m_strR1, quest->m_iRC1);
  const DailyChest chest = DailyChest::Of(quest->m_iQGrade);
  const ChestPool pool = ChestPool::For(request.tables, chest.pool, request.save.Base.Level);
  for (int i = 0; i < chest.items; ++i) {
    // A draw may yield nothing, so the reply can hold fewer items than the chest has draws.
    const auto won = pool.Draw(request.chance);
    if (won) give(won->m_strItemID, request.chance.Range(won->m_iMinCount, won->m_iMaxCount));
  }
  // Tells the deed to whatever counts finished daily quests, such as the activity points.
  request.Count(QuestType::dailyquest);
  return reply;
}

// One that no other place has.
Ptr<Quest> Another(Request& request) {
  const int furthest = std::max(1, request.save.PlayData.MaxPlaceIdx);
  std::vector<Ptr<Quest>> quests = request.tables.Rows<Quest>("QuestData");
  // The quest being replaced is still in the list at this point, so it cannot be drawn as its own
  // successor. Null means that no quest is left to choose from.
  std::erase_if(quests, [&](const Ptr<Quest>& quest) {
    const auto& there = request.save.DailyQuest.DailyItem;
    return quest->place > furthest || quest->place < furthest - 1 ||
           std::ranges::any_of(there, [&quest](const auto& item) { return item->ID == quest->id; });
  });
  if (quests.empty()) return nullptr;
  return quests[static_cast<std::size_t>(request.chance.Range(0, static_cast<int>(quests.size()) - 1))];
}

ResRefreshDaily Refresh(Request& request) {
  enum { Done = 1, NoJewels = -1, NoGold = -2 };
  constexpr int nearly = 5;  // seconds
  const Ptr<DailyItem> item = Asked(request);
  const Ptr<Quest> next = Another(request);
  ResRefreshDaily reply;
  // Checked before any payment, so a player for whom no other quest exists loses nothing.
  if (item->Prog != Waits || !next) return reply;
  DailyInfo& daily = request.save.DailyQuest;
  const int left = Left(request, *item);
  // With five seconds or less left the wait counts as over: the default price applies and
  // RefreshTime does not rise. With 61 seconds left the price is worked out for 60.
  const bool isOver = left <= nearly;
  const DailyPrice price =
      isOver ? DailyPrice() : DailyPrice::Of(static_cast<float>(left - 1), daily.RefreshTime, true);
  int& gold = request.save.Base.Gold;
  reply.M = price.isJewels ? 2 : 1;
  // The two currencies differ here: Spend already takes the jewels when there are enough, while
  // gold is only compared and is taken further down. When something is missing, the reply says how
  // much and the wait goes on.
  if (const int missing = price.isJewels ? request.Spend(price.amount) : price.amount - gold; missing > 0) {
    reply.S = price.isJewels ? +NoJewels : +NoGold;
    reply.G = missing;
    return reply;
  }
  if (!price.isJewels) gold -= price.amount;
  // Raised only after the price was worked out from the old count.
  if (!isOver) ++daily.RefreshTime;
  *item = DailyItem{next->id, next->place, 0, request.now.Text(TimeForm), 0};
  reply.S = Done;
  reply.R = daily.RefreshTime;
  reply.G = price.isJewels ? request.save.Base.Jewel : gold;
  // The record was overwritten in place, so the save's list and the reply both show the new quest.
  reply.D = item;
  return reply;
}

ResGiveUpDaily GiveUp(Request& request) {
  const Ptr<DailyItem> item = Asked(request);
  // Only a quest that is still counting can be given up. A finished one keeps its reward, and a
  // waiting one does not have its wait started anew.
  if (item->Prog < 0) return {};
  Wait(request, *item, AfterGivingUp);
  return {1, item};
}

const AtDeed counting(Count);
const AtLogin times(TellDailyTimes);
const AtLogin renewal(Renew);
const Answers answers = {{requests::ReqRefreshAllDaily, Tell},
                         {requests::ReqRewardDaily, Reward},
                         {requests::ReqRefreshDaily, Refresh},
                         {requests::ReqGiveUpDaily, GiveUp}};

}  // namespace

void TellDailyTimes(Request& request) {
  for (const Ptr<DailyItem>& item : request.save.DailyQuest.DailyItem) {
    // Worked out from the stored end each time, so it can be called at any moment and as often as
    // needed.
    if (item->Prog == Waits) item->Sec = static_cast<float>(-Left(request, *item));
  }
}

}  // namespace game::server
