// Quests that last for a time, one for each place, as the save keeps them.
#pragma once

#include <string>

#include "core/StandardDataBase.h"
#include "engine/fields.h"

namespace game {

// One place's quest. The FIELDS list is what reading and writing go through, so a new member that
// should be kept has to be added there too.
struct ResData_TimeQuest : StandardDataBase {
  std::string m_strPlaceID, m_strDate, m_strFinishDate;
  bool m_bIsNew = false, m_bIsReward = false;
  std::string m_strCatchID;
  int m_iCatchCount = 0;
  std::string m_strCatchCondition, m_strRewardID;
  int m_iRewardCount = 0, m_iReturnCode = 0;

  void DataSetFromJson(JSONObject json) override;
  void DataToJsonNew(JSONObject json) const override;
  // The code is an ordinary field as well, so it is read and written with the rest.
  int TradeCode() const override { return m_iReturnCode; }
  FIELDS(ResData_TimeQuest, m_strPlaceID, m_strDate, m_strFinishDate, m_bIsNew, m_bIsReward, m_strCatchID,
         m_iCatchCount, m_strCatchCondition, m_strRewardID, m_iRewardCount, m_iReturnCode)
};

struct SaveData_TimeQuestS : StandardDataBase {
  // The key repeats the quest's m_strPlaceID; changing that ID on a stored quest would leave it
  // under the old key.
  Map<std::string, Ptr<ResData_TimeQuest>> m_dicTimeQuest;  // by place

  // The place must be filled in before this call, since quests with an empty one would share a
  // single key.
  void RefreshDataNew(const Ptr<ResData_TimeQuest>& quest) { m_dicTimeQuest.Set(quest->m_strPlaceID, quest); }
  void RemoveCompleteNew(const std::string& place) { m_dicTimeQuest.erase(place); }
  Ptr<ResData_TimeQuest> TryDataNew(std::string_view place) const { return m_dicTimeQuest.value(place); }

  // A list of them.
  void DataSetFromJson(JSONObject json) override;
  void DataToJsonNew(JSONObject json) const override;
};

}  // namespace game
