/*
 * Fetches the new day's quests once the server's date has passed that of the last reset. The reply
 * is stored first, and then the count and the window, if there is one, are renewed from it.
 */
#include "quests/daily/renewal.h"

#include "core/ToolTime.h"
#include "net/session/AskQuietly.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/QuestSave.h"
#include "quests/daily/ViewTiny_QuestStatus.h"
#include "quests/quests.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

void ZqUtil::RefreshDaily() {
  const std::string& last = zq_UserInfo::UserData()->m_iDailyResetTime;
  // Compares dates, not hours: 23:59 and 00:01 are two days.
  if (ToolTime::SerTimeNewest.date() <= ToolTime::StringToDate(last).date()) return;
  AskQuietly<proto::ReqRefreshAllDaily, DailyInfo>([](const DailyInfo& reply) {
    SaveData_User& player = *zq_UserInfo::UserData();
    player.ConverDailyInfo(reply.DailyItem);
    player.m_iDailyResetTime = reply.ResetDate;
    player.m_iDailyRefreshTime = reply.RefreshTime;
    DailyQuestCompleteNum();
    if (const auto window = SingleView<ViewTiny_QuestStatus>::Living()) window->m_RefreshDailyItems();
  });
}

}  // namespace game
