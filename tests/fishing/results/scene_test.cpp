// The result of a catch at a real place.
#include "core/util/objects.h"
#include "engine/camera.h"
#include "fishing/FishingScene.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/round/TargetFishing.h"
#include "net/session/Ask.h"
#include "net/transport/records/FishingRecords.h"
#include "player/profile/SaveData_User.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UI_ViewPool.h"

namespace game {
namespace {

// Puts a served fish before the camera by hand, without a fight, and follows it from the result
// card to the sale and back to a round that is ready.
TEST_F(FishingScene, ACatchHangsBeforeTheBlurredPlaceUntilItIsSold) {
  ASSERT_TRUE(Enter());
  ZqUtil::MainQuestCloseCtr();  // as a cast does, so that the quest's reward waits
  // Emptied first, so that the wait below ends with this answer and not with an earlier fish.
  zq_UserInfo::m_latestFishRes = nullptr;
  Ask<proto::ReqFishing, ResFishing>({{"placeName", "Map_0001_01_Name"}}, [](const ResFishing& fish) {
    zq_UserInfo::m_latestFishRes = Ptr<ResFishing>::New(fish);
  });
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(zq_UserInfo::m_latestFishRes); }));
  // Still read after the sale for its reward, so the latest answer must stay in place until the
  // end.
  const ResFishing& fish = *zq_UserInfo::m_latestFishRes;
  TargetFishing::SetFishData(fish.ID);
  const Ref<InGameCoreCtrlV2> scene = FSMManager::GetGameCoreCtrl();
  scene->TryFish(fish.ID);
  // The model arrives some time after TryFish, and the lines below need it.
  ASSERT_TRUE(drive::Until([&scene] { return static_cast<bool>(scene->m_goFish); }));
  ZqUtil::LayerToLight(scene->m_goFish);
  const Ref<Node> eye = Camera::Main()->node();
  // A little below the eye and 2.4 away along z. The offset is in the world's axes and does not
  // turn with the camera.
  scene->m_goFish->localPosition(eye->position() + Vec3(0, -0.6F, 2.4F));
  scene->m_goFish->localEuler({-90, 40, 0});
  SingleView<UI_InGame>::Instance()->IView_UI::In();
  // Switched on here as the state before the card. Selling has to switch it off again.
  CameraSubst::SetFailedBlur(true);

  const Ref<IViewInGame_Success> result = IViewInGame_Success::Current();
  result->FishingRaceAndNormalResultCtrl();
  result->LoadResult1();
  ASSERT_TRUE(drive::Until(
      [&result] { return result->node()->Below<CatchCard>(Node::Inactive)->m_btnSell->node()->active(); }));
  drive::Run(1);
  drive::Picture("catch");
  const int gold = zq_UserInfo::UserData()->m_nGold();
  EXPECT_TRUE(drive::Tap(result->node()->Below<CatchCard>(Node::Inactive)->m_btnSell->node()));
  ASSERT_TRUE(drive::Until([&result] { return !result->node()->active(); }));
  EXPECT_EQ(gold + fish.RewardGold, zq_UserInfo::UserData()->m_nGold());
  EXPECT_FALSE(CameraSubst::BlurEnabled());
  EXPECT_TRUE(IsReady());
}

}  // namespace
}  // namespace game
