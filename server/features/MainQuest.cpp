/*
 * Follows the player's one main quest from its start to its reward. The save holds the id and the
 * progress, and Present finds the row in MainQuestData. Count and CountCatch raise the progress
 * while the player acts; Tell measures it against the row and marks it Complete. Read opens a
 * quest that is Unread, since nothing counts before that, and Reward pays a Complete one and puts
 * the next in its place as Unread.
 */
#include "server/features/MainQuest.h"

#include <algorithm>

#include "data/constants/zq_CommonValue.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "net/transport/records/QuestRecords.h"
#include "server/Answers.h"

namespace game::server {

namespace {

// Both are below zero, so one test for Progress < 0 shuts out a quest not yet opened as well as
// one already fulfilled.
constexpr float Complete = -1, Unread = -2;  // in place of a progress
constexpr int NotDone = -104;

// Null when the save has no quest or the table no such row. A result therefore also promises that
// save.Quest is there, which the callers rely on.
Ptr<zq_QuestData> Present(const Request& request) {
  const Ptr<QuestInfo>& quest = request.save.Quest;
  return quest ? request.tables.Find("MainQuestData", &zq_QuestData::m_strID, quest->ID) : nullptr;
}

// As long as there is no aquarium, what is asked for there is passed over.
bool IsPassedOver(const zq_QuestData& quest) {
  const auto kind = static_cast<QuestKind>(quest.m_iCategory);
  return kind == QuestKind::FishKept || kind == QuestKind::KeptFishSold;
}

std::string NextOf(const Request& request, const zq_QuestData& quest) {
  std::string next = quest.m_strNextQuestID;
  // Walks on to a row that isn't passed over, or to an id without a row. If A leads to B and B to
  // C, and B asks for kept fish, A gives C.
  for (auto row = request.tables.Find("MainQuestData", &zq_QuestData::m_strID, next); row && IsPassedOver(*row);
       row = request.tables.Find("MainQuestData", &zq_QuestData::m_strID, next)) {
    next = row->m_strNextQuestID;
  }
  return next;
}

// A save may already stand on such a quest, and NextOf only looks past those that follow.
void PassOver(Request& request) {
  const Ptr<zq_QuestData> quest = Present(request);
  if (!quest || !IsPassedOver(*quest)) return;
  request.save.Quest->ID = NextOf(request, *quest);
  request.save.Quest->Progress = Unread;
}

template <class Row>
int GearLevel(const Request& request, const char* table, const std::string& water) {
  int level = 0;
  for (const Ptr<Row>& row : request.tables.Rows<Row>(table)) {
    // Gear is looked up by its row of level 1; the level reached is in the owned piece. Rods of
    // this water at 3 and 5 give 5, none gives 0.
    if (row->Lv != 1 || row->m_strWaterType != water) continue;
    if (const Ptr<Equip> owned = request.Owned(row->m_strID)) level = std::max(level, owned->UpgLv);
  }
  return level;
}

// Of what is so or isn't, whenever it came about; all else is counted.
float Measure(const Request& request, const zq_QuestData& quest) {
  const auto& worn = request.save.EquipOn;
  const std::string& what = quest.m_strPerformCondition;
  switch (static_cast<QuestKind>(quest.m_iCategory)) {
    case QuestKind::PlayerLevel:
      return static_cast<float>(request.save.Base.Level);
    case QuestKind::PlaceEntered:
      return static_cast<float>(request.save.PlayData.MaxPlaceIdx) >= quest.m_iPerformTarget ? 1 : 0;
    case QuestKind::ItemWorn:
      return what == worn.RodID || what == worn.ReelID || what == worn.LineID || what == worn.LureID ? 1 : 0;
    case QuestKind::RodLevel:
      return static_cast<float>(GearLevel<zq_PropData_Rod>(request, "ItemRodData", what));
    case QuestKind::ReelLevel:
      return static_cast<float>(GearLevel<zq_PropData_Reel>(request, "ItemReelData", what));
    default:
      return request.save.Quest->Progress;
  }
}

Ptr<MQuestInfo> Tell(Request& request) {
  const Ptr<zq_QuestData> quest = Present(request);
  if (!quest) return nullptr;
  QuestInfo& state = *request.save.Quest;
  // Complete is left as it is, so taking the item off again doesn't undo it.
  if (state.Progress >= 0) state.Progress = Measure(request, *quest);
  // At least 1 is needed even when the row asks for 0, or a fresh quest would be fulfilled at
  // once.
  if (state.Progress >= std::max(1.0F, quest->m_iPerformParam)) state.Progress = Complete;
  return Ptr<MQuestInfo>::New(MQuestInfo{quest->m_strID, NextOf(request, *quest), state.Progress, state.Quest});
}

ResQuestRewardCtrl Read(Request& request) {
  if (request.save.Quest && request.save.Quest->Progress == Unread) request.save.Quest->Progress = 0;
  ResQuestRewardCtrl reply;
  reply.state = 1;
  reply.Q = Tell(request);
  return reply;
}

ResQuestRewardCtrl Reward(Request& request) {
  ResQuestRewardCtrl reply;
  reply.state = NotDone;
  // Tell may turn the quest Complete just here, so the test has to come after it.
  reply.Q = Tell(request);
  if (!reply.Q || reply.Q->Prog != Complete) return reply;

  using V = zq_CommonValue;
  const Ptr<zq_QuestData> quest = Present(request);
  const std::pair<std::string, int> rewards[] = {{V::EXP_ID, quest->m_iRewardExp},
                                                 {V::GOLD_ID, quest->m_iRewardGold},
                                                 {V::JEWEL_ID, quest->m_iRewardJewel},
                                                 {quest->m_strRewardItem1, quest->m_strRewardItemCont1},
                                                 {quest->m_strRewardItem2, quest->m_strRewardItemCont2}};
  const auto isGiven = [](const auto& reward) { return reward.second > 0 && reward.first != "Empty"; };
  for (const auto& reward : rewards) {
    if (isGiven(reward)) request.Give(reward.first, reward.second);
  }
  // A pass of its own after the giving, so that nothing is told before the whole reward is given.
  for (const auto& reward : rewards) {
    if (isGiven(reward)) reply.ArrEquips.push_back(request.Told(reward.first, reward.second));
  }
  reply.state = 1;
  if (const std::string next = NextOf(request, *quest); next != "Empty") {
    // reply.Q was filled before this and still shows the finished quest.
    request.save.Quest->ID = next;
    request.save.Quest->Progress = Unread;
  }
  return reply;
}

const AtLogin passing(PassOver);
const Answers answers = {{requests::ReqMainQuestRead, Read}, {requests::ReqRewardMainQuest, Reward}};

}  // namespace

void Count(Request& request, QuestKind kind, int amount) {
  const Ptr<zq_QuestData> quest = Present(request);
  // Present has already ruled out a save without a quest, so Progress can be read here.
  if (!quest || quest->m_iCategory != static_cast<int>(kind) || request.save.Quest->Progress < 0) return;
  request.save.Quest->Progress += static_cast<float>(amount);
}

void CountCatch(Request& request, const ResFishing& fish, const std::string& place) {
  const Ptr<zq_QuestData> quest = Present(request);
  if (!quest) return;
  // The same target is read as a length, a grade or a rarity, as the kind asks. With 3, grade 3 is
  // enough, but a length must be more than 3.
  const float least = quest->m_iPerformTarget;
  const bool isSpecies = fish.ID == quest->m_strPerformCondition;
  const bool isGrade = static_cast<float>(fish.Grade) >= least;
  // Count compares the kind, so of these calls only the one for the quest's own kind takes effect,
  // and one catch adds 1 at most.
  Count(request, QuestKind::AnyFish);
  if (fish.Len > least) Count(request, QuestKind::LongerFish);
  if (isGrade) Count(request, QuestKind::FishOfGrade);
  if (isSpecies) Count(request, QuestKind::FishOfSpecies);
  if (isSpecies && isGrade) Count(request, QuestKind::FishOfSpeciesAndGrade);
  const Ptr<zq_FishData> species = request.tables.Find("FishData", &zq_FishData::m_strID, fish.ID);
  const Ptr<zq_MapData> map = request.tables.Find("MapData", &zq_MapData::m_strID, place);
  if (species && map && map->m_iNO == quest->m_iMap && static_cast<float>(species->m_iRareRate) >= least) {
    Count(request, QuestKind::FishOfRarity);
  }
}

Ptr<ResADMInfo> Progress(Request& request) {
  const auto all = Ptr<ResADMInfo>::New();
  all->M = Tell(request);
  return all;
}

}  // namespace game::server
