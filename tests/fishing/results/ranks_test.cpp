#include "fishing/FishingScene.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/IViewInGame_Success.h"
#include "social/ranks/Rank.h"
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

  ranks.PromotedNation = ranks.RankUpCity = true;
  result->FishRankUpdate();
  EXPECT_TRUE(result->isFishRank && ViewQueue::IsHaveQueue(QueueType::RankPromoted));
  EXPECT_FALSE(ViewQueue::IsHaveQueue(QueueType::RankFrame));
  ranks.RankUpWorld = true;
  result->FishRankUpdate();
  EXPECT_TRUE(ViewQueue::IsHaveQueue(QueueType::RankFrame));

  ViewInner_InGame::Instance->Out();
  EXPECT_TRUE(drive::Until([] { return ViewInner_InGame::Instance->node()->active(); }));
  drive::Run(1);
  EXPECT_FALSE(result->isFishRank || ViewQueue::IsQueue());
}

}  // namespace
}  // namespace game
