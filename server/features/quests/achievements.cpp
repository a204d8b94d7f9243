// How far the player is with each achievement.
#include "data/tables/EventTables.h"
#include "engine/text.h"
#include "net/transport/records/QuestRecords.h"
#include "server/Answers.h"
#include "server/Deeds.h"
#include "server/players/Rules.h"

namespace game::server {

namespace {

// What the table's words stand for.
Goal GoalOf(const zq_AchvData& row) {
  // Where the parameter goes depends on the condition: for id it stays text and names the fish,
  // for rarity it is turned into a number and becomes the target. The other conditions leave it
  // unused.
  const std::string& of = row.m_strGoalPara;
  if (row.m_strCondition == "catch") return {+QuestType::fishall, "", 0, row.m_nGoalNum};
  if (row.m_strCondition == "id") return {+QuestType::fishid, of, 0, row.m_nGoalNum};
  if (row.m_strCondition == "rarity") return {+QuestType::fishstar, "", Text::Float(of), row.m_nGoalNum};
  if (row.m_strCondition == "level") return {+QuestType::userlevel, "", 0, row.m_nGoalNum};
  return {};
}

void Count(Request& request, const Deed& deed) {
  for (const Ptr<zq_AchvData>& row : request.tables.Rows<zq_AchvData>("AchvData")) {
    const Ptr<AchvInfo> known = request.save.Achv.value(row->m_strCjId);
    // An achievement that the save does not know yet starts from 0.
    const float before = known ? known->Prog : 0;
    const float done = before < 0 ? before : GoalOf(*row).After(before, deed);  // -1: rewarded
    if (done == before) continue;
    // Reaching the goal sets no mark here: the progress is stored as counted, and Reward compares
    // it with the goal when the player asks.
    const auto state = Ptr<AchvInfo>::New(AchvInfo{row->m_strCjId, done, ""});
    request.save.Achv.Set(row->m_strCjId, state);
    News(request).A.push_back(state);
  }
}

ResAchvReward Reward(Request& request) {
  constexpr float rewarded = -1;
  const std::string id = request.asked.MainArg.value<std::string>();
  const auto row = request.tables.Find("AchvData", &zq_AchvData::m_strCjId, id);
  const Ptr<AchvInfo> own = request.save.Achv.value(id);
  // This one test covers both an unreached goal and a second claim. With a goal of 10, progress 10
  // passes and is then set to -1, which is below 10 and is refused the next time.
  if (!row || !own || own->Prog < row->m_nGoalNum) throw Refused{StateUnit::Err_Rewarded};
  const auto state = Ptr<AchvInfo>::New(AchvInfo{id, rewarded, request.now.Text(TimeForm)});
  request.save.Achv.Set(id, state);
  News(request).A.push_back(state);
  request.Give(row->m_strRewardId, row->m_nRewardNum);
  ResAchvReward reply;
  reply.RewardID = row->m_strRewardId;
  // Told is asked after Give and so includes the reward.
  reply.ArrEquips.push_back(request.Told(row->m_strRewardId, row->m_nRewardNum));
  return reply;
}

const AtDeed counting(Count);
const Answers answers = {{requests::ReqAchvReward, Reward}};

}  // namespace

}  // namespace game::server
