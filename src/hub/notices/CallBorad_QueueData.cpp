/*
 * Picks from all notices those that suit the player's level and the server's time, keeping their
 * order.
 */
#include "hub/notices/CallBorad_QueueData.h"

#include "core/ToolTime.h"
#include "player/zq_UserInfo.h"

namespace game {

std::vector<Ptr<CallItemData>> CallBorad_QueueData::CallBoardDatas, CallBorad_QueueData::CanUseBoardDatas;

void CallBorad_QueueData::CreatNewListData() {
  const DateTime now = ToolTime::SerTimeNewest;
  CanUseBoardDatas.clear();
  for (const Ptr<CallItemData>& notice : CallBoardDatas) {
    // A notice is not shown at the exact start or end time, whereas both level limits still count
    // as inside.
    if (DealShowLevelResult(*notice) && notice->startTime < now && now < notice->endTime) {
      CanUseBoardDatas.push_back(notice);
    }
  }
}

bool CallBorad_QueueData::DealShowLevelResult(const CallItemData& data) {
  const int level = zq_UserInfo::UserData()->m_nLevel();
  return data.ShowLevel_Min <= level && level <= data.ShowLevel_Max;
}

}  // namespace game
