/*
 * Switches the press-to-cast hint within the fishing scene: it shows when requested while the main
 * quest type is Fishing, and otherwise it is hidden and the common help is destroyed.
 */
#include "fishing/reel/pressToCast.h"

#include "data/zq_GameData.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "quests/QuestType.h"
#include "ui/window/UISceneManager.h"

namespace game {

void ZqUtil::PressToCastCtrl(bool b) {
  if (!UISceneManager::IsInGame()) return;
  const bool isShown = b && zq_GameData::GetMainQuestType_ToCast() == +QuestStyle::Fishing;
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->IsPressToCast(isShown);
  if (!isShown && ViewInner_InGame::Instance) ViewInner_InGame::Instance->CommonHelpDestroy();
}

}  // namespace game
