/*
 * Turns a wish to go somewhere into an action and hands it to `leave`, so that the caller's window
 * can make room around it. ToPlace and ToAquarium first turn down a trip that can't or needn't be
 * made; they then show a notice and don't call `leave`, so the window stays.
 */
#include "quests/QuestWay.h"

#include "data/tables/WorldTables.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "hub/house/UI_HouseMenu.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/place/ScenePlace.h"
#include "scene/place/places.h"
#include "ui/button/ClickDad.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UISceneManager.h"

namespace game {

void QuestWay::ToPlace(int place, const Leave& leave) {
  // The last entered place counts as the present one only during a round; from elsewhere he may go
  // there again.
  if (UISceneManager::IsInGame() && place == ScenePlace::LastEnterStageIdx) {
    return CommUIRem::ShowCommonMark("_RenWuNowArea");
  }
  const Ptr<zq_MapData> row = ZqUtil::GetMapDataByIndex(place);
  // A place without a row is treated as locked. The required level itself is enough: for 10, level
  // 9 is refused and 10 goes.
  if (!row || zq_UserInfo::UserData()->m_nLevel() < row->m_iRequireLv) {
    return CommUIRem::ShowCommonMark("_RenWuNowAreaNot");
  }
  leave([place] { ZqUtil::GoFishing(place, false, true, ""); });
}

void QuestWay::ToBag(const Leave& leave) {
  leave([] {
    // The scene is looked up when the action runs. Without a matching screen nothing opens, though
    // `leave` has been called.
    if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) {
      UI_HouseMenu::Instance->GoBag();
    } else if (UISceneManager::IsInGame() && ViewInner_InGame::Instance) {
      ViewInner_InGame::Instance->GoToBag();
    }
  });
}

void QuestWay::ToAquarium(const Leave& leave) {
  if (UISceneManager::IsInAqua()) return CommUIRem::ShowCommonMark("_IsAtQuestScene");
  leave([] {
    if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) {
      UI_HouseMenu::Instance->m_btnAqua->CallClick();
    } else if (UISceneManager::IsInGame() && ViewInner_InGame::Instance) {
      ViewInner_InGame::Instance->m_btnAqua->CallClick();
    }
  });
}

}  // namespace game
