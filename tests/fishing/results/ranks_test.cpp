/*
 * Sets the rank flags and lists by hand, lets the result screen read them, and checks which
 * windows it queues. FishRankUpdate turns the shared rank data into entries of ViewQueue and marks
 * the result as busy with ranks. The queue is emptied between the two halves, since the first
 * looks at the entries and the second lets the windows play out on the screen. Casting stays
 * barred until the list has been closed.
 */
#include "fishing/FishingScene.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/results/IViewInGame_Success.h"
#include "social/ranks/Rank.h"
#include "social/ranks/ViewTiny_FishRankPromoted.h"
#include "social/ranks/ViewTiny_SuccessFishRank.h"
#include "ui/popup/ViewQueue.h"

namespace game {
namespace {

TEST_F(FishingScene, TheHighestNewRankIsToldAndTheRoundGoesOn) {
  ASSERT_TRUE(Enter());
  zq_UserInfo::UserData()->m_nCatchCnt = 5;  // beginners see no windows
  ViewQueue::RestoreQueue();
  const Ref<IViewInGame_Success> result = IViewInGame_Success::Current();
  FishRankData& ranks = *zq_UserInfo::FishRankData;
  result->FishRankUpdate();
  EXPECT_FALSE(result->isFishRank || ViewQueue::IsQueue());

  // Two flags are set, yet the promotion is queued and the frame is not. The frame follows once
  // the world flag is set too.
  ranks.PromotedNation = ranks.RankUpCity = true;
  result->FishRankUpdate();
  EXPECT_TRUE(result->isFishRank && ViewQueue::IsHaveQueue(QueueType::RankPromoted));
  EXPECT_FALSE(ViewQueue::IsHaveQueue(QueueType::RankFrame));
  ranks.RankUpWorld = true;
  result->FishRankUpdate();
  EXPECT_TRUE(ViewQueue::IsHaveQueue(QueueType::RankFrame));

  ViewQueue::RestoreQueue();

  // He comes into the nation's list: first the congratulation, which goes by itself, then the list.
  ranks.RankUpWorld = false;
  ranks.LastNationRank = 2;
  for (int place = 1; place <= 7; ++place) {
    const int uid = place == 2 ? zq_UserInfo::UserData()->m_iUID : place;
    // The player takes place 2 among seven. The weights fall from 8 at place 1 to 2 at place 7, so
    // the list is in order as it is built.
    ranks.NewDicNation.push_back(
        Ptr<SingleFishRankInfo>::New(SingleFishRankInfo{uid, 11010, "Angler", 2, 9.0F - static_cast<float>(place), 0}));
  }
  ranks.OldArrNation = ranks.NewDicNation;
  // Index 1 is place 2, the player himself: the old list holds the six others, which makes him a
  // newcomer.
  ranks.OldArrNation->erase(ranks.OldArrNation->begin() + 1);
  ViewInner_InGame::Instance->Out();
  result->FishRankUpdate();
  EXPECT_TRUE(drive::Until([] { return SingleView<ViewTiny_FishRankPromoted>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Picture("ranks_promoted");
  EXPECT_TRUE(drive::Until([] { return SingleView<ViewTiny_SuccessFishRank>::IsLifeOn(true); }));
  EXPECT_FALSE(SingleView<ViewTiny_FishRankPromoted>::IsLifeOn(true));
  drive::Run(4);
  drive::Picture("ranks_risen");
  EXPECT_FALSE(GameReelUICtrl::Instance->canCast);
  EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_SuccessFishRank>::Living()->node()->FindDeep("btn_Coutinue")));
  EXPECT_TRUE(drive::Until([] { return ViewInner_InGame::Instance->node()->active(); }));
  drive::Run(1);
  EXPECT_FALSE(result->isFishRank || ViewQueue::IsQueue());
  EXPECT_TRUE(GameReelUICtrl::Instance->canCast);
}

}  // namespace
}  // namespace game
