/*
 * Walks the player through buying a chest, either at the water or in the house, for two variants
 * of the lesson. GoOnWithChestLesson starts the entry function for the current screen, which turns
 * tutIndex into a ChestStep and hands it to Do. The house has no button to unfold, so its numbers
 * run one behind from the second step on. Do reads the variant from the flags, and its last step
 * clears both.
 */
#include "tutorial/features/chests.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "hub/settings/zq_SettingData.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/chests/BoxProduct.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/Lesson.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

bool ZqUtil::IsChestLesson() { return Tut_Switch::sm_bTutChest || Tut_Switch::sm_bTutNewChest; }

void ZqUtil::GoOnWithChestLesson() {
  if (!IsChestLesson()) return;
  constexpr float moment = 0.2F;
  if (UISceneManager::IsInGame()) {
    PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutChest_InGame, moment));
  } else if (UISceneManager::IsInMain()) {
    PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutChest_InMain, moment));
  }
}

namespace {

// At the water the button first has to be unfolded, otherwise both are the same.
enum class ChestStep { Talk, Unfold, Store, Chest, Buy, LastWords, End };

void Do(ChestStep step) {
  using Words = LocalizationFishS;
  const bool isTreasure = Tut_Switch::sm_bTutChest, isAtWater = UISceneManager::IsInGame();
  // With both flags on, the treasure variant wins, here and in the words and the chest chosen
  // below.
  const Lesson lesson{isTreasure ? Tut_Switch::sm_bTutChest : Tut_Switch::sm_bTutNewChest};
  switch (step) {
    case ChestStep::Talk:
      // A talk does not go through PointAt, so it has to move tutIndex itself.
      ++Tut_Switch::tutIndex;
      Lesson::Say(isTreasure ? Words::Get("_TutChestDesc1", {"[6DA4FF]" + zq_UserInfo::SetData->m_strName() + "[-]"})
                             : Words::Get("Treasurebox_NPCdialogues_1"));
      return;
    case ChestStep::Unfold:
      return lesson.PointAt(Lesson::AtWater("m_btnShowFunctionList"));
    case ChestStep::Store:
      return lesson.PointAt(isAtWater ? Lesson::AtWater("m_btnChest") : Lesson::In("UI_House", "m_btnChest"));
    case ChestStep::Chest: {
      const Ref<ViewTiny_RandomStore> store = SingleView<ViewTiny_RandomStore>::Living();
      // The variants differ in the entry of the store's list, index 1 or 5. The whole chest is
      // lifted out while the hand points at its button.
      const Ref<Node> chest = store ? store->list_BoxProducts.at(isTreasure ? 1 : 5)->node() : nullptr;
      return lesson.PointAt(chest ? chest->FindDeep("btn_Box") : nullptr, 1, chest);
    }
    case ChestStep::Buy:
      return lesson.PointAt(Lesson::In("ViewTiny_BuyBox_MakeSure", "btn_Buy"));
    case ChestStep::LastWords:
      ++Tut_Switch::tutIndex;
      Lesson::Say(Words::Get(isTreasure ? "_TutChestDesc2" : "Treasurebox_NPCdialogues_2"));
      return;
    case ChestStep::End:
      // Only the new chest variant touches the stored stage.
      if (std::exchange(Tut_Switch::sm_bTutNewChest, false)) {
        int& stage = zq_UserInfo::UserData()->m_nTutIndex;
        // Raised to 3 but never lowered: 1 becomes 3, 5 stays 5.
        stage = std::max(stage, 3);
      }
      Tut_Switch::sm_bTutChest = false;
      Tut_Switch::tutIndex = 0;
  }
}

}  // namespace

void Tut_Switch::TutChest_InGame() {
  if (!ZqUtil::IsChestLesson() || tutIndex > 6) return;
  Lesson::Report(Tut_Switch::tutIndex + 61);
  Do(static_cast<ChestStep>(tutIndex));
}

void Tut_Switch::TutChest_InMain() {
  if (!ZqUtil::IsChestLesson() || tutIndex > 5) return;
  Lesson::Report(Tut_Switch::tutIndex + 81);
  // Skips Unfold: 0 stays Talk, 1 becomes Store (2), and 5 becomes End (6), hence the limit of 5
  // above.
  Do(static_cast<ChestStep>(tutIndex == 0 ? 0 : tutIndex + 1));
}

}  // namespace game
