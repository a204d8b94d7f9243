#include "quests/ViewX_QQQuest.h"

#include "data/zq_GameData.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "ui/button/ClickDad.h"
#include "ui/window/OpenWindows.h"

namespace game {

REGISTER(IconDaily, IBaseIcon)
REGISTER(ViewX_QQQuest, Component)

void IconDaily::OnStarted() {
  m_btnDailyIn->onClick = [] {
    ZqUtil::MainQuestCloseCtr();
    if (const Ref<IView_Tiny> quests = OpenWindows::Ready("ViewTiny_QuestStatus")) OpenWindows::Open(quests);
  };
  Refresh();
}

void IconDaily::Refresh() {
  zq_GameData::CanOpenFun("daily") && zq_UserInfo::UserData()->m_nCatchCntSTwo > 0 ? Show() : Hide();
}

void ViewX_QQQuest::OnCreated() {
  Instance = this;
  subRefresh = zq_EventManager::Subscribe("QuestRefresh");
  subRefresh->Handler = [](const std::vector<Any>& what) {
    if (!what.empty() && what[0].value<std::string>() == "DailyRefresh") ZqUtil::DailyQuestCompleteNum();
  };
  RedWarnCtrl();
}

void ViewX_QQQuest::OnDestroyed() {
  subRefresh->Unsubscribe();
  Instance = nullptr;
}

void ViewX_QQQuest::OnShown() {
  if (Race::Type != RaceType::Null) node()->active(false);
}

void ViewX_QQQuest::RedWarnCtrl() {
  const int waiting = ZqUtil::inotGetRewardNum;
  m_sprRedDotOut->active(waiting > 0);
  m_lblRedDotOut->text(std::to_string(waiting));
  m_tpRedDotOut->enabled(waiting > 0);
}

}  // namespace game
