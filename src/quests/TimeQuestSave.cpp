/*
 * Carries the timed quests between JSON and memory. Each quest goes through its field list, while
 * the collection is a plain list in JSON and a map by place in memory.
 */
#include "quests/TimeQuestSave.h"

#include "player/save/SavedForm.h"

namespace game {

void ResData_TimeQuest::DataSetFromJson(JSONObject json) {
  SavedForm::ReadFields(ClassOf<ResData_TimeQuest>(), this, json);
}

void ResData_TimeQuest::DataToJsonNew(JSONObject json) const {
  SavedForm::WriteFields(ClassOf<ResData_TimeQuest>(), this, json);
}

void SaveData_TimeQuestS::DataSetFromJson(JSONObject json) {
  for (const JSONObject& one : json.list()) {
    const auto quest = Ptr<ResData_TimeQuest>::New();
    quest->DataSetFromJson(one);
    // The key comes from the quest itself, so it must be read first. The map isn't emptied before:
    // places that the list lacks keep their quests.
    RefreshDataNew(quest);
  }
}

void SaveData_TimeQuestS::DataToJsonNew(JSONObject json) const {
  for (const auto& [place, quest] : m_dicTimeQuest) {
    const JSONObject one = JSONObject::obj();
    quest->DataToJsonNew(one);
    json.Add(one);
  }
}

}  // namespace game
