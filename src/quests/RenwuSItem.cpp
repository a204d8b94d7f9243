/*
 * Reads how a quest stands from the single number in its record, where values from zero up are
 * progress and the negative ones are states. The row is looked up anew on each question, so a
 * quest without one is in no state at all.
 */
#include "quests/RenwuSItem.h"

#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/FishQuestParam.h"

namespace game {

Ptr<zq_DailyQuestData> RenwuSItem::Data() const {
  if (m_param->m_strQuestID.empty()) {
    Debugger::LogError("m_param.m_strQuestID.Length <= 0");
    return nullptr;
  }
  return zq_GameData::GetQuest(m_param->m_strQuestID);
}

bool RenwuSItem::Is(float state) const { return Data() && m_param->m_iParam == state; }
// Zero counts too: a quest just begun is under way.
bool RenwuSItem::IsGoAhead() const { return Data() && m_param->m_iParam >= 0; }

void RenwuSItem::ParamToWait() {
  if (m_param->m_iParam == Daily_Wait) return;
  if (zq_Log::Daily) Debugger::Log("标记当前任务完成");
  m_param->m_iParam = Daily_Wait;
  // The player's daily list may hold another record of the same quest, so the state is written
  // there by ID as well.
  for (const Ptr<FishQuestParam>& own : zq_UserInfo::UserData()->m_listQuestDailyParam) {
    if (own->m_strQuestID == m_param->m_strQuestID) own->m_iParam = Daily_Wait;
  }
}

}  // namespace game
