// Small rules of the fishing round and the aquarium.
#include <algorithm>

#include "aquarium/screens/GuidanceType.h"
#include "boot/PreStart.h"
#include "core/ZqUtil.h"
#include "data/zq_GameData.h"
#include "fishing/fish/GameReelUICtrl.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/round/FSMManager.h"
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
  // The wish of the caller isn't enough: the main quest has to be of the fishing style as well.
  // Otherwise the call counts as hiding, which also removes the help.
  const bool isShown = b && zq_GameData::GetMainQuestType_ToCast() == +QuestStyle::Fishing;
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->IsPressToCast(isShown);
  if (!isShown && ViewInner_InGame::Instance) ViewInner_InGame::Instance->CommonHelpDestroy();
}

void ZqUtil::TutSuccessToCtrl() {
  constexpr int catches = 11;
  if (!PreStart::Instance->isOpenTut || GoUtilS::IsSkipTut()) return;
  if (!zq_UserInfo::UserData()->CatchCnt_EqualCtrl(catches)) return;
  // TutScriptCtrl looks at this flag to know that there is a drag tutorial to finish.
  Tut_Switch::sm_bTutorialDrag = true;
  const Ref<FSMManager> round = FSMManager::Instance;
  round->tutDragCtrl = round->node()->Add<TutDragCtrl>();
  round->tutDragCtrl->bIsReady = true;
}

void ZqUtil::TutScriptCtrl() {
  // Read and cleared in one step, so a second call does nothing until the flag is set again.
  if (std::exchange(Tut_Switch::sm_bTutorialDrag, false)) TutDragCtrl::Instance->Finish();
}

int ZqUtil::Random100() { return Random::Range(0, 100); }

std::string ZqUtil::GetChianIndex(int i) {
  static constexpr const char* numerals[] = {"一", "二", "三", "四", "五", "六", "七"};
  // Numbers outside 1 to 7 get the first numeral: 3 gives "三", while 0 and 8 give "一".
  return numerals[i >= 1 && i <= 7 ? i - 1 : 0];
}

bool ZqUtil::AquaGuidanceTypeIncludeOr(int t, const std::vector<GuidanceType>& tagetTypes) {
  // One target with all its bits in t is enough. For t = 6 a target of 2 fits, but 3 doesn't,
  // since 6 & 3 is 2. An empty list gives false.
  return std::ranges::any_of(tagetTypes, [t](GuidanceType target) { return (t & +target) == +target; });
}

Ptr<PsionicFishInfo> ZqUtil::GetNewFishInfo(std::string_view aquaID, std::string_view fishID) {
  const Ptr<PsionicFish> tank = zq_UserInfo::m_dicPsionicFish.value(aquaID);
  return tank ? tank->_PsionicFishInfo.value(fishID) : nullptr;
}

}  // namespace game
