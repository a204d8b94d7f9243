// The story that tells of the regional ranking, adverts in a pause, and the testers' button.
#include "boot/PreStart.h"
#include "engine/device.h"
#include "engine/widgets.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/pressToCast.h"
#include "hub/settings/zq_SettingData.h"
#include "platform/SinglPay.h"
#include "platform/stores/AndroidMeizu.h"
#include "player/region/ViewTiny_RegionSelection.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

// At level 7 some catches after it was reached, and whenever it is asked for from then on.
void ViewInner_InGame::OpenRank() {
  constexpr const char* key = "FishIndexAfterLV";
  constexpr int firstLevel = 7, due = 3, told = 10;
  if (!UISceneManager::IsInGame() || zq_UserInfo::SetData->m_iLCID != 0) return;
  const int level = zq_UserInfo::UserData()->m_nLevel();
  // Below level 7 nothing opens. At exactly 7 the scene must be ordinary and the stored count must
  // be 3; the count is then overwritten with 10, so the next call at level 7 finds no match and
  // returns. From level 8 on these checks are skipped and each call queues the story.
  if (level <= firstLevel) {
    const bool isOrdinary = UISceneManager::Instance->sceneType == InGameSceneType::Ordinary;
    if (level < firstLevel || !isOrdinary || Preferences::Int(key) != due) return;
    Preferences::Set(key, told);
  }
  // Casting is off from the moment the story is queued, not from when it appears; the closing
  // callback in StoryOfRanks turns it on again.
  ZqUtil::PressToCastCtrl(false);
  ViewQueue::Begin_Add(QueueType::OpenFishRank, {this, &ViewInner_InGame::StoryOfRanks});
}

void ViewInner_InGame::StoryOfRanks() {
  const Ref<ViewTiny_StoryMode> story = SingleView<ViewTiny_StoryMode>::Instance();
  CameraSubst::SetFailedBlur(true);
  ZqUtil::MainQuestCloseCtr();
  TryTweenOut();
  constexpr int girl = 2;
  // The callback takes back what was done above, the quest call, the blur and the tween, and also
  // the lock on casting from OpenRank. The region selection is set up last, after the screen has
  // been restored.
  story->StoryShow(LocalizationFishS::Get("guide_talk_rank_01"),
                   {this,
                    [this, story] {
                      story->StoryClose(true);
                      ZqUtil::MainQuestCtr();
                      ZqUtil::PressToCastCtrl(true);
                      CameraSubst::SetFailedBlur(false);
                      TryTweenIn(true);
                      SingleView<ViewTiny_RegionSelection>::Instance()->Init();
                    }},
                   girl, true);
  story->mainBg->localPosition({0, -363, 0});
}

void ViewInner_InGame::ShowIntertitialAd() {
  if (zq_UserInfo::Instance().ADShow.m_iShowInterstitialPause != 1) return;
  // The two stores differ: aligames gets the event alone, while mz gets both the advert and its
  // event.
  if (SinglPay::OnlinePayType == PayType_Online::aligames) GoUtilS::Evt("UCIntertitialAdPause", "1");
  if (SinglPay::OnlinePayType != PayType_Online::mz) return;
  AndroidMeizu::ShowIntertitialAd();
  GoUtilS::Evt("MZIntertitialAdPause", "1");
}

void ViewInner_InGame::SwitchFastMode() {
  FishingFastMode = !FishingFastMode;
  m_btnTest->SetText(FishingFastMode ? "快捷钓鱼\n(开启中)" : "快捷钓鱼\n(关闭中)", false);
}

}  // namespace game
