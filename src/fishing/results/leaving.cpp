// From the choice to the next cast.
#include <algorithm>

#include "boot/PreStart.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "events/competitive/Race.h"
#include "events/framework/invitations.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/after.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/RoundCtrl.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/transport/records/FishingRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/CameraSubst.h"
#include "scene/place/ScenePlace.h"
#include "ui/popup/ViewQueue.h"
#include "web/GoUtilS.h"

namespace game {

using Fish = TargetFishing;

// Whatever else fails, the player can cast again.
void ReadyAgain() {
  // The photo and the change of the rule are guarded apart, so trouble with the first doesn't keep
  // the round from becoming ready.
  if (const Ref<GameCameraCtrl> camera = FSMManager::GetGameCameraCtrl(); camera && Fish::m_bCameraShootTime) {
    Log::Guard("The photo of a catch", [&camera] { camera->CameraShootSave(); });
  }
  Log::Guard("After a catch", [] {
    if (const Ref<RoundCtrl> round = RoundCtrl::Running()) round->ChangeRule(FSMRule::GameReady_R);
  });
}

// Undoes the blur and the hidden back button of a result, then shows the panel if there is one.
// Where a rank window follows, GoOnFishing calls this when that window is left.
void BringBackPanel() {
  CameraSubst::SetFailedBlur(false);
  ZqUtil::m_TopBackBtnCtrl(true, false);
  if (const Ref<ViewInner_InGame> panel = InGameUICtrlS::InGameActionNew()) {
    panel->In();
    panel->SetActiveOnSuccess(false);
    panel->Active(true);
    panel->FishBookCtrl();
  }
}

void IViewInGame_Success::Close() { PreStart::GoCoroutine(_ResetTheWorld(this)); }

// A new species takes its place in the handbook.
bool IViewInGame_Success::_playNewFishAnim() {
  constexpr int common = 1;
  // A negative index would become a huge number here, and the comparison with the size of the
  // handbook below turns it away before the list is read.
  const auto chapter = static_cast<std::size_t>(ScenePlace::Index());
  if (!_IsNewfish || Race::Type != RaceType::Null || Fish::CurFishData()->m_iTypeGroup != common ||
      !zq_GameData::CanOpenFun(zq_CommonValue::FUNOPENBOOK) || chapter >= zq_GameData::ListHandBook.size()) {
    return false;
  }
  const zq_HandBookMainData& page = *zq_GameData::ListHandBook[chapter];
  // An empty page has no total to count towards.
  if (page.m_iFishCount < 1) return false;
  // Counts the fish of this page that the player has a record of. With 7 records on a page of 20
  // the card is given 7 and 20.
  const auto known = std::ranges::count_if(page.m_subDataList, [](const Ptr<zq_HandBookSubData>& fish) {
    return static_cast<bool>(zq_UserInfo::GetFishRecord(fish->m_strSubBookFishID));
  });
  m_card->ShowNewSpecies(static_cast<int>(known), page.m_iFishCount);
  return true;
}

// On the start-up object, because it hides the screen.
Routine IViewInGame_Success::_ResetTheWorld(Ref<IViewInGame_Success> screen) {
  CameraSubst::SetDepth(1);
  bool isNew = false;
  // If this fails, isNew stays false, and the leaving goes on without the longer wait.
  Log::Guard("A new species", [&] { isNew = screen && screen->_playNewFishAnim(); });
  if (isNew) co_await Seconds(1.2F);
  // Not tied to the screen: the round becomes ready even if the screen went during the wait.
  ReadyAgain();
  if (screen) screen->m_card->Leave();
  co_await Seconds(0.3F);
  if (screen) {
    // The shield is released after the screen is hidden, so it covers the buttons to the end.
    screen->node()->active(false);
    screen->m_shield.reset();
  }
  constexpr int lessons = 3;  // so many catches end them
  if (zq_UserInfo::UserData()->CatchCnt_EqualCtrl(lessons) && !GoUtilS::IsSkipTut()) {
    // TutFinishAni tells the rank itself once the banner is over, so it isn't told here as well.
    ViewQueue::Begin_Add(QueueType::Tutorial, [screen] { PreStart::GoCoroutine(TutFinishAni(screen)); });
  } else if (screen) {
    screen->TellRank();
  }
  // TellRank has set the flag if a rank window is queued. The panel then stays away for now, and
  // the fish is noted instead. The exchange clears the flag, so the next catch starts without it.
  if (screen && std::exchange(screen->isFishRank, false)) {
    zq_UserInfo::UserData()->LastFish = screen->m_fish->ID;
  } else {
    BringBackPanel();
  }
  if (Race::Type != RaceType::Null && Race::IsMyTimeOut) ZqUtil::RaceClose(false);
}

}  // namespace game
