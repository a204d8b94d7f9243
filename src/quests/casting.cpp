/*
 * Decides at each cast whether to remind the player of the main quest's goal. ResetQuestCasting
 * prepares the words and IsCanCast hands them out at every fourth cast. The counter is also kept
 * in Preferences, so that it can go on after a restart.
 */
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/device.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/QuestType.h"

namespace game {

namespace {

constexpr const char* kCasts = "QuestCast";
constexpr int kEvery = 4, kFirstLevel = 6, kLastLevel = 14;

std::string reminder;  // empty: this quest has none
int casts = 0;         // since the quest was accepted

}  // namespace

// Of what isn't done by fishing alone.
void MainQuestSystem::ResetQuestCasting(bool isload) {
  const Ptr<zq_QuestData> quest = zq_GameData::GetMainQuestByID(zq_UserInfo::UserData()->CurrQuestID);
  reminder = "";
  if (quest && quest->m_iCategory != +QuestType::aquaputin) {
    const QuestContent content = UserTargetDescCtrl(TargetOf(*quest), true, false);
    if (content.bgName != BGName[0]) reminder = content.Goal();
  }
  if (isload) {
    casts = Preferences::Int(kCasts);
  } else {
    RefreshQuestCasting(false);
  }
}

std::string MainQuestSystem::IsCanCast() {
  const int level = zq_UserInfo::UserData()->m_nLevel();
  // Worked out before the count goes up, so 0, 4 and 8 are due: the first, fifth and ninth cast
  // since the quest was accepted. Outside levels 6 to 14 the count still rises.
  const bool isDue = casts % kEvery == 0 && level >= kFirstLevel && level <= kLastLevel;
  RefreshQuestCasting(true);
  return isDue ? reminder : "";
}

void MainQuestSystem::RefreshQuestCasting(bool isCast) {
  casts = isCast ? casts + 1 : 0;
  Preferences::Set(kCasts, casts);
}

}  // namespace game
