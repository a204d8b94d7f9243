// A catch that has changed the player's place in a ranking: it is told when he has left the result.
#include "debug/AutoRobotCtrl.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/after.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "player/zq_UserInfo.h"
#include "social/ranks/Rank.h"
#include "social/ranks/ViewTiny_FishRankPromoted.h"
#include "social/ranks/ViewTiny_SuccessFishRank.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

// The widest region first.
constexpr struct {
  // Pointers to members let FishRankUpdate go through the regions in one loop. The order of the
  // rows is the order of importance.
  bool FishRankData::*promoted, FishRankData::*risen;
  RankIn region;
} kRegions[] = {{&FishRankData::PromotedWorld, &FishRankData::RankUpWorld, RankIn::World},
                {&FishRankData::PromotedNation, &FishRankData::RankUpNation, RankIn::Nation},
                {&FishRankData::PromotedProvince, &FishRankData::RankUpProvince, RankIn::Provice},
                {&FishRankData::PromotedCity, &FishRankData::RankUpCity, RankIn::City}};

// Runs when the rank window is left. The panel comes back before the look at the scene, so it
// returns even if there is no rod to put to rest.
void GoOnFishing() {
  if (IViewInGame_Success::Living) IViewInGame_Success::Living->isFishRank = false;
  BringBackPanel();
  const Ref<FSMManager> scene = FSMManager::Instance;
  if (!scene || !scene->gameRodCtrl) return;
  scene->gameRodCtrl->RodRest();
  scene->gameLureCtrl->Reset();
  scene->gameLineCtrl->Reset();
}

}  // namespace

// The region is copied, as the window may open long after this returns. The queue entry lasts as
// long as the window.
void ShowRankLater(RankIn region) {
  ViewQueue::Begin_Add(QueueType::RankFrame, [region] {
    const Ref<ViewTiny_SuccessFishRank> window = SingleView<ViewTiny_SuccessFishRank>::Instance();
    window->Open(region);
    window->outAct = &GoOnFishing;
    ViewQueue::EndsWith(window);
  });
}

void IViewInGame_Success::TellRank() {
  if (!AutoRobotCtrl::Switch_ConFight && Rank::RankCanGet()) FishRankUpdate();
}

// Tells one thing at most. Within a region a promotion beats a rise, but a wider region beats
// both: a rise in the world is told rather than a promotion in the city.
void IViewInGame_Success::FishRankUpdate() {
  const FishRankData& ranks = *zq_UserInfo::FishRankData;
  for (const auto& [promoted, risen, region] : kRegions) {
    if (ranks.*promoted) return _ActPromote(region);
    if (ranks.*risen) return _ActRankUp(region);
  }
}

void IViewInGame_Success::_ActPromote(RankIn e) {
  ViewQueue::Begin_Add(QueueType::RankPromoted, [e] {
    const Ref<ViewTiny_FishRankPromoted> window = SingleView<ViewTiny_FishRankPromoted>::Instance();
    window->Open(e);
    ViewQueue::EndsWith(window);
  });
  // Set at once, not when the window opens, because _ResetTheWorld reads it right after TellRank
  // to decide whether the panel comes back.
  isFishRank = true;
}

void IViewInGame_Success::_ActRankUp(RankIn e) {
  ShowRankLater(e);
  // As with a promotion, the flag keeps the panel away. Here GoOnFishing clears it and brings the
  // panel back.
  isFishRank = true;
}

}  // namespace game
