#include "fishing/FishingScene.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "payment/places/ViewTiny_MapGift.h"
#include "tutorial/Tut_Switch.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {

// What the player has earned, and lessons, stay.
bool StartedGame::PutAwayWhatOpens() {
  using enum QueueType;
  static constexpr QueueType offers[] = {VersionBulletin, LoginTip,     Board,       WelfareMainUI, RewardMainUI,
                                         MCardRenew,      Cheap01,      SigReCharge, AccReCharge,   JewelExpand,
                                         OddsGift,        FristPayGift, Activity,    DailyReward,   RaceOpenPopup,
                                         WBOpenPopup,     SeasonTheory};
  const auto isPending = [] {
    return std::ranges::any_of(offers, &ViewQueue::IsHaveQueue) || ViewQueue::IsHaveQueue(TutRace);
  };
  constexpr int most = 30;
  for (int i = 0; i < most && isPending(); ++i) {
    if (ViewQueue::CurrentQueueType() == TutRace) {  // he doesn't follow its hand
      Tut_Switch::sm_bTutRaceOpen = false;
      Tut_Switch::tutIndex = 0;
      PreStart::Instance->CommonMarkDestroy(false);
      ViewQueue::End_ChangeExecute();
    }
    const Ref<IView_Tiny> top = UIManager::GetTopViewTiny();
    const bool isOffer = std::ranges::find(offers, ViewQueue::CurrentQueueType()) != std::end(offers);
    if (top && isOffer) {
      // What took the bar to its own height gives it back on the way that a player takes.
      ViewInner_CommTops::IsInMain() ? OpenWindows::Close(ClassNameOf(*top)) : ViewInner_CommTops::TryExit();
    }
    drive::Run(0.5F);
  }
  return !isPending();
}

void FishingScene::DeclineThePack() {
  const Ref<ViewTiny_MapGift> pack = SingleView<ViewTiny_MapGift>::Living();
  if (!pack) return;
  pack->Leave();
  drive::Run(2);  // it flies into its icon
}

}  // namespace game
