/*
 * Keeps the entry to the daily quests and its red dot in step with the player's state. The icon
 * decides for itself whether it is shown; the view listens for quest events and draws the number
 * of waiting rewards from ZqUtil::inotGetRewardNum. Further routines move the reel aside and swap
 * a panel with its button.
 */
#include "quests/ViewX_QQQuest.h"

#include "data/zq_GameData.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "ui/button/ClickDad.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(IconDaily, IBaseIcon)
REGISTER(ViewX_QQQuest, Component)

void IconDaily::OnStarted() {
  m_btnDailyIn->onClick = [] {
    ZqUtil::MainQuestCloseCtr();
    OpenWindows::Visit("ViewTiny_QuestStatus");
  };
  Refresh();
}

void IconDaily::Refresh() {
  // Both must hold: the function is open and the player's counter is above zero. It is asked again
  // whenever the icon is shown.
  zq_GameData::CanOpenFun("daily") && zq_UserInfo::UserData()->m_nCatchCntSTwo > 0 ? Show() : Hide();
}

void ViewX_QQQuest::OnCreated() {
  Instance = this;
  subRefresh = zq_EventManager::Subscribe("QuestRefresh");
  subRefresh->Handler = [](const std::vector<Any>& what) {
    // The event may come without values or for other reasons; just "DailyRefresh" leads to a new
    // count.
    if (!what.empty() && what[0].value<std::string>() == "DailyRefresh") ZqUtil::DailyQuestCompleteNum();
  };
  // Draws the number as it stands now, without waiting for a first event.
  RedWarnCtrl();
}

void ViewX_QQQuest::OnDestroyed() {
  // The subscription is held by the event manager, so it is ended together with the view.
  subRefresh->Unsubscribe();
  Instance = nullptr;
}

void ViewX_QQQuest::OnShown() {
  // Hidden again at each showing while a race is on.
  if (Race::Type != RaceType::Null) node()->active(false);
}

void ViewX_QQQuest::RedWarnCtrl() {
  const int waiting = ZqUtil::inotGetRewardNum;
  m_sprRedDotOut->active(waiting > 0);
  m_light->active(waiting > 0);
  m_lblRedDotOut->text(std::to_string(waiting));
  m_tpRedDotOut->enabled(waiting > 0);
}

void ViewX_QQQuest::CoverRound(bool isCovered) {
  // Outside a round, or before the reel exists, there is nothing to move or blur.
  if (!UISceneManager::IsInGame() || !GameReelUICtrl::Instance) return;
  constexpr float away = -725, home = -390;
  CameraSubst::SetFailedBlur(isCovered);
  // The reel sinks by 335, from -390 to -725, and returns the same way.
  Tween::MoveY(GameReelUICtrl::Instance->m_goReelParent, isCovered ? away : home, 0.5F);
}

// The button slides out before the panel comes in. The panel overshoots to -10 and settles at 0;
// that last move isn't awaited.
Routine ViewX_QQQuest::Unfold(Ref<Widget> target, Ref<Widget> button) {
  co_await Tween::MoveX(button->node(), -127, 0.15F).ending();
  Tween::MoveX(button->node(), -145, 0.05F);
  button->alpha(0.01F);
  button->node()->active(false);
  target->node()->active(true);
  co_await Tween::MoveX(target->node(), -10, 0.15F).ending();
  Tween::MoveX(target->node(), 0, 0.1F);
  target->alpha(1);
}

// The reverse of Unfold: the panel has to be gone before the button becomes active and slides
// back.
Routine ViewX_QQQuest::Fold(Ref<Widget> target, Ref<Widget> button) {
  co_await Tween::MoveX(target->node(), -40, 0.15F).ending();
  Tween::MoveX(target->node(), -55, 0.1F);
  target->alpha(0.01F);
  target->node()->active(false);
  button->node()->active(true);
  co_await Tween::MoveX(button->node(), -118, 0.15F).ending();
  button->alpha(1);
  Tween::MoveX(button->node(), -87, 0.05F);
}

}  // namespace game
