#include "fishing/round/lessons.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "data/zq_GameData.h"
#include "engine/resources.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "hub/settings/zq_SettingData.h"
#include "player/zq_UserInfo.h"
#include "quests/QuestType.h"
#include "tutorial/TutDragCtrl.h"
#include "tutorial/Tut_Switch.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

bool ZqUtil::IsSpecialFish(int typeGroup) {
  return (typeGroup >= 131 && typeGroup <= 137) || typeGroup == 10 || typeGroup == 150;
}

void ZqUtil::PressToCastCtrl(bool b) {
  if (!UISceneManager::IsInGame()) return;
  const bool isShown = b && zq_GameData::GetMainQuestType_ToCast() == +QuestStyle::Fishing;
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->IsPressToCast(isShown);
  if (!isShown && ViewInner_InGame::Instance) ViewInner_InGame::Instance->CommonHelpDestroy();
}

void ZqUtil::TutSuccessToCtrl() {
  constexpr int catches = 11;
  if (!PreStart::Instance->isOpenTut || GoUtilS::IsSkipTut()) return;
  if (!zq_UserInfo::UserData()->CatchCnt_EqualCtrl(catches)) return;
  Tut_Switch::sm_bTutorialDrag = true;
  const Ref<FSMManager> round = FSMManager::Instance;
  round->tutDragCtrl = round->node()->Add<TutDragCtrl>();
  round->tutDragCtrl->bIsReady = true;
}

void ZqUtil::TutScriptCtrl() {
  if (std::exchange(Tut_Switch::sm_bTutorialDrag, false) && TutDragCtrl::Instance) TutDragCtrl::Instance->Finish();
}

std::string ZqUtil::FishPhotoPathCtrl(std::string_view fishid) {
  return Resources::dataFolder() + "/" + std::to_string(zq_UserInfo::SetData->IPlayerID()) + "/" + std::string(fishid);
}

}  // namespace game
