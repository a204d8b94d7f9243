/*
 * Leads the player along a chain of quests, of which the save holds one id and one progress. A new
 * quest stands at Unread until Read starts it with what Had finds already achieved. From then on
 * Count feeds deeds into Advance, which sets Complete once the goal is reached, and Reward pays
 * out and puts the next quest in place, Unread again. Values below zero are states, not amounts,
 * so deeds pass them by. PassOver repairs a quest id at login that the table does not have.
 */
#include "server/features/quests/MainQuest.h"

#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/EventTables.h"
#include "engine/log.h"
#include "net/transport/records/QuestRecords.h"
#include "server/Answers.h"
#include "server/Deeds.h"

namespace game::server {

namespace {

constexpr float Complete = -1, Unread = -2;  // in place of a progress
constexpr int NotDone = -104;

// Null both when the save has no quest and when its id is not in the table. A result that is not
// null therefore also proves that request.save.Quest may be dereferenced.
Ptr<zq_QuestData> Present(const Request& request) {
  const Ptr<QuestInfo>& quest = request.save.Quest;
  return quest ? request.tables.Find("MainQuestData", &zq_QuestData::m_strID, quest->ID) : nullptr;
}

template <class Row>
int GearLevel(const Request& request, const char* table, const std::string& water) {
  // Only rows with Lv 1 and the wanted water type are looked at, and the highest UpgLv among those
  // owned wins. Owning none gives 0, the same as owning one that was never upgraded.
  int level = 0;
  for (const Ptr<Row>& row : request.tables.Rows<Row>(table)) {
    if (row->Lv != 1 || row->m_strWaterType != water) continue;
    if (const Ptr<Equip> owned = request.Owned(row->m_strID)) level = std::max(level, owned->UpgLv);
  }
  return level;
}

// Where the player was last seen.
struct Whereabouts {
  int place = 0;
  FIELDS(Whereabouts, place)
};

// Some quests ask for what the player may have long since.
float Had(const Request& request, const zq_QuestData& quest) {
  // The result becomes the starting progress and is measured against m_iPerformParam by Advance. A
  // quest for level 5 read at level 7 starts with 7 and is complete at once. Kinds without a case
  // here start from 0.
  const auto& worn = request.save.EquipOn;
  const std::string& what = quest.m_strPerformCondition;
  switch (static_cast<QuestType>(quest.m_iCategory)) {
    case QuestType::userlevel:
      return static_cast<float>(request.save.Base.Level);
    case QuestType::goscene:
      // Count notes the place at each goscene deed, whatever quest is running, so arriving before
      // the quest was read is enough.
      return static_cast<float>(request.player.Note<Whereabouts>().place) == quest.m_iPerformTarget ? 1 : 0;
    case QuestType::equipchange:
      return what == worn.RodID || what == worn.ReelID || what == worn.LineID || what == worn.LureID ? 1 : 0;
    case QuestType::equipupgrod:
      return static_cast<float>(GearLevel<zq_PropData_Rod>(request, "ItemRodData", what));
    case QuestType::equipupgreel:
      return static_cast<float>(GearLevel<zq_PropData_Reel>(request, "ItemReelData", what));
    default:
      return 0;
  }
}

void Advance(Request& request, const zq_QuestData& quest, float done) {
  // With a parameter of 3, progress 2 is stored as 2 and progress 3 becomes Complete. A parameter
  // of 0 or less never completes, or such a quest would be done the moment it was read.
  const bool isDone = quest.m_iPerformParam > 0 && done >= quest.m_iPerformParam;
  request.save.Quest->Progress = isDone ? Complete : done;
}

Ptr<MQuestInfo> Tell(const Request& request) {
  const Ptr<zq_QuestData> quest = Present(request);
  if (!quest) return nullptr;
  const QuestInfo& state = *request.save.Quest;
  return Ptr<MQuestInfo>::New(MQuestInfo{quest->m_strID, quest->m_strNextQuestID, state.Progress, state.Quest});
}

// From now on it counts.
ResQuestRewardCtrl Read(Request& request) {
  const Ptr<zq_QuestData> quest = Present(request);
  // Only an unread quest is started. Reading it again must not replace the progress counted since
  // then with what Had finds.
  if (quest && request.save.Quest->Progress == Unread) Advance(request, *quest, Had(request, *quest));
  ResQuestRewardCtrl reply;
  reply.state = 1;
  reply.Q = Tell(request);
  return reply;
}

ResQuestRewardCtrl Reward(Request& request) {
  ResQuestRewardCtrl reply;
  reply.state = NotDone;
  // Built before the save moves on, so the reply names the quest that was rewarded and not the one
  // after it.
  reply.Q = Tell(request);
  if (!reply.Q || reply.Q->Prog != Complete) return reply;

  using V = zq_CommonValue;
  const Ptr<zq_QuestData> quest = Present(request);
  // Experience comes last: what a new level brings is not for this reply to tell.
  const std::pair<std::string, int> rewards[] = {{V::GOLD_ID, quest->m_iRewardGold},
                                                 {V::JEWEL_ID, quest->m_iRewardJewel},
                                                 {quest->m_strRewardItem1, quest->m_strRewardItemCont1},
                                                 {quest->m_strRewardItem2, quest->m_strRewardItemCont2},
                                                 {V::EXP_ID, quest->m_iRewardExp}};
  for (const auto& [id, count] : rewards) {
    // The word Empty stands in the table where there is no item, and below likewise where no quest
    // follows.
    if (count <= 0 || id == "Empty") continue;
    request.Give(id, count);
    // Asked after Give, so that it tells what the player has with this reward included.
    reply.ArrEquips.push_back(request.Told(id, count));
  }
  reply.state = 1;
  if (const std::string& next = quest->m_strNextQuestID; next != "Empty") {
    request.save.Quest->ID = next;
    // Deeds do not count for the new quest until Read has been called; what was done before then
    // can enter only through Had.
    request.save.Quest->Progress = Unread;
  }
  return reply;
}

void Count(Request& request, const Deed& deed) {
  // Noted ahead of the early return, because Had needs the place even when no quest is counting at
  // the moment.
  if (deed.what == QuestType::goscene) request.player.Note(Whereabouts{static_cast<int>(deed.value)});
  const Ptr<zq_QuestData> quest = Present(request);
  if (!quest || request.save.Quest->Progress < 0) return;
  const Goal goal{quest->m_iCategory, quest->m_strPerformCondition, quest->m_iPerformTarget, quest->m_iPerformParam};
  Advance(request, *quest, goal.After(request.save.Quest->Progress, deed));
}

// Who stands at a quest that the tables no longer have goes on with the next of those that were to come after it, or
// with the last. Their ids rise.
void PassOver(Request& request) {
  const Ptr<QuestInfo>& state = request.save.Quest;
  const auto quests = request.tables.Rows<zq_QuestData>("MainQuestData");
  if (!state || quests.empty() || Present(request)) return;
  // Ids are compared as text, so they must rise in that order too: Q10 would sort before Q9. In a
  // table of A, C and D, a player at B goes on with C and a player at E with D.
  const auto next =
      std::ranges::find_if(quests, [&](const Ptr<zq_QuestData>& one) { return one->m_strID > state->ID; });
  Log::Warning("The main quest " + state->ID + " of player " + std::to_string(request.player.UID) + " is gone");
  state->ID = (next == quests.end() ? quests.back() : *next)->m_strID;
  state->Progress = Unread;
}

const AtDeed counting(Count);
const AtLogin passing(PassOver);
const Answers answers = {{requests::ReqMainQuestRead, Read}, {requests::ReqRewardMainQuest, Reward}};

}  // namespace

Ptr<MQuestInfo> MainQuestNews(Request& request) {
  const Ptr<MQuestInfo> news = Tell(request);
  // Who asked before the quest changed would take it for the old one's.
  if (news && news->Prog == Unread) news->Prog = 0;
  return news;
}

}  // namespace game::server
