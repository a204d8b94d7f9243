/*
 * Keeps the activity points of the day and the week and counts the chests they have earned.
 * ChangeUserLive is where replies end up: it stores the records and then shows the new count on
 * the screen that is up. RefreshLiveness asks for new records once the server's date is past that
 * of the stored one.
 */
#include "quests/liveness.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/session/AskQuietly.h"
#include "net/transport/records/ProgressRecords.h"
#include "net/transport/records/QuestRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/save/SaveData.h"
#include "player/zq_UserInfo.h"
#include "quests/IconLiveness.h"
#include "quests/activity/ViewTiny_Liveness.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

int ZqUtil::ReceiveLiveReward() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  const auto isReady = [](const auto& record, int points) {
    // Opened chests are noted in Reward by their points as text. A chest for 60 is ready from 60
    // points on, as long as "60" isn't there. Without a record none is.
    return record && record->LiveNum >= points && !record->Reward.contains(std::to_string(points));
  };
  return static_cast<int>(std::ranges::count_if(zq_GameData::m_listLiveRewData, [&](const auto& chest) {
    constexpr int week = 2;
    // Type 2 is measured against the week's points, every other type against the day's.
    return chest->Type == week ? isReady(player.m_LiveWeekInfo, chest->LiveNum)
                               : isReady(player.m_LiveInfo, chest->LiveNum);
  }));
}

void ZqUtil::ChangeUserLive(const Ptr<Liveness>& live, const Ptr<LivenessWeek>& liveWeek) {
  SaveData_User& player = *zq_UserInfo::UserData();
  // A reply may bring just one of the two; the other keeps its old record.
  if (live) player.m_LiveInfo = live;
  if (liveWeek) player.m_LiveWeekInfo = liveWeek;
  if (UISceneManager::IsInGame() && UISceneManager::Instance->sceneType == InGameSceneType::Ordinary) {
    const Ref<ViewInner_InGame> panel = ViewInner_InGame::Instance;
    if (panel && panel->icon_Live) panel->icon_Live->SetLiveReward(ReceiveLiveReward());
  } else if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) {
    UI_HouseMenu::Instance->SetLiveRewardNum();
  }
}

void ZqUtil::RefreshLiveness() {
  const Ptr<Liveness>& last = zq_UserInfo::UserData()->m_LiveInfo;
  // The time of day doesn't count, just the date.
  if (ToolTime::SerTimeNewest.date() <= ToolTime::StringToDate(last ? last->Date : "").date()) return;
  AskQuietly<proto::ReqRefreshAllLive, ResRefreshAllLive>([](const ResRefreshAllLive& reply) {
    // The records go in first, so that an open window draws the new ones.
    ChangeUserLive(reply.DayLive, reply.WeekLive);
    if (const auto window = SingleView<ViewTiny_Liveness>::Living()) window->LiveCtrl();
  });
}

}  // namespace game
