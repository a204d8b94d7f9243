// Lessons on what the player wears: upgrading it, gear that is lent, lures.
#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "data/Equip.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "fishing/hud/EquipSItem.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "items/BagDataTool.h"
#include "items/ViewTiny_NewBag.h"
#include "items/bag/BagEquipItem.h"
#include "payment/GiftSave.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/CameraSubst.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/features/Lesson.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

using Words = LocalizationFishS;

// Shared by the lessons on upgrading and on lent gear.
constexpr const char* kPage = "ViewTiny_NewBagItemInfo";

// What the player wears: rod, reel, line, lure. On the fishing screen and in the bag.
Ref<Node> Slot(std::size_t kind) {
  // Null away from the fishing screen, which makes PointAt end the lesson.
  return ViewInner_InGame::Instance ? ViewInner_InGame::Instance->m_equipArr[kind]->node() : nullptr;
}

// Uses the same numbering as Slot: 0 is the rod, 1 the reel, 3 the lure. Null if the bag, its grid
// or the cell is missing.
Ref<BagEquipItem> Worn(std::size_t kind) {
  const Ref<Node> grid = Lesson::In("ViewTiny_NewBag", "m_gridBagEquipItem");
  const Ref<Node> cell = grid ? grid->Child(kind) : nullptr;
  return cell ? cell->Get<BagEquipItem>() : nullptr;
}

// Finds something only while the bag's window lives, so it has to be asked when the step runs, not
// ahead of time.
Ref<Node> InBag(const std::string& id) {
  const Ref<ViewTiny_NewBag> bag = SingleView<ViewTiny_NewBag>::Living();
  return bag ? bag->FindTargetBagBaseItem(id) : nullptr;
}

Ref<Node> FaceOf(const Ref<Node>& cell) { return cell ? cell->FindDeep("m_IconBg") : nullptr; }

// Its next level, with parts and gold. Making it takes parts alone.
bool CanPayUpgrade() {
  const Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(Tut_Switch::equipID);
  if (!owned || !BagDataTool::EquipCanUpgrade(owned->ID)) return false;
  // The price stands in the row of the level to be reached: an item at level 3 reads row 4. Level
  // 0 is the making, which costs no gold.
  const int price = owned->UpgLv == 0 ? 0 : zq_GameData::GetLevelRow(owned->ID, owned->UpgLv + 1)->NeedGordCnt;
  return zq_UserInfo::UserData()->m_nGold() >= price;
}

bool IsAsUpgradedAsAsked() {
  const Ptr<zq_QuestData> quest = zq_GameData::GetMainQuestByID(zq_UserInfo::UserData()->CurrQuestID);
  const Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(Tut_Switch::equipID);
  // Without a quest there is nothing left to reach, so this counts as done. With one, the item
  // must be owned and its level at least the target.
  return !quest || (owned && static_cast<float>(owned->UpgLv) >= quest->m_iPerformTarget);
}

}  // namespace

// From the fishing screen into the bag, to the item's page, up to what the quest asks for, and on with it.
void Tut_Switch::TutUpgrade() {
  if (!sm_bTutUpgrade) return;
  if (ViewInner_InGame::Instance && UISceneManager::IsInGame()) ViewInner_InGame::Instance->CommonHelpDestroy();
  const Lesson lesson{sm_bTutUpgrade};
  Lesson::Report(tutIndex + 81);
  const bool isRod = equipType == zq_PropType::PT_Rod;
  // Only rod and reel have steps here; another type is logged and ends the lesson before a slot is
  // looked up.
  if (!isRod && equipType != zq_PropType::PT_Reel) {
    Debugger::LogError("异常的装备强化引导类型");
    return lesson.End();
  }
  // From here on the hand is free, so a talk cannot start under it and the PointAt calls below do
  // take effect.
  if (!Lesson::IsHandFree()) return;
  const std::size_t kind = isRod ? 0 : 1;
  const Ref<BagEquipItem> worn = Worn(kind);
  const bool isWorn = worn && worn->mainData && worn->mainData->m_strPropID == equipID;
  // The quest's level is already reached, so the steps for raising it are skipped and 7 decides
  // about wearing the item. Both numbers are reported, 85 and then 88.
  if (tutIndex == 4 && IsAsUpgradedAsAsked()) {
    tutIndex = 7;
    Lesson::Report(tutIndex + 81);
  }
  switch (tutIndex) {
    case 0:
      // Goes from 0 straight to 2; there is no step 1. What cannot be paid for ends the lesson
      // before the bag is opened.
      return CanPayUpgrade() ? lesson.PointAt(Slot(kind), 2) : lesson.End();
    case 2:
      Lesson::Say(
          Words::Get("guide_talk_aqua_03"),
          [lesson] {
            // Looked up at the tap, when the cell is needed. Two steps lead from 2 to 4, past the
            // worn item's own button in step 3.
            const Ref<Node> cell = InBag(equipID);
            lesson.PointAt(FaceOf(cell), 2, cell);
          },
          "NPC01");
      return;
    case 3:
      return lesson.PointAt(worn ? worn->node()->FindDeep("m_BtnUI") : nullptr);
    case 4: {
      // Until it has been made there is no level to raise.
      const Ptr<Equip> owned = zq_UserInfo::Instance().GetProp(equipID);
      // Zero steps keep tutIndex at 4, so the next call looks at the level again and goes on only
      // once the item is made.
      if (!owned || owned->UpgLv == 0) return lesson.PointAt(Lesson::In(kPage, "m_BtnSynth"), 0);
      // Asked again, because gold and parts may have changed since step 0.
      return CanPayUpgrade() ? lesson.PointAt(Lesson::In(kPage, "m_BtnUpgMax")) : lesson.End();
    }
    case 5:
      return lesson.PointAt(Lesson::In("ViewTiny_UpgToMax", "m_btnPrice"));
    case 6:
      Lesson::Say(
          Words::Get("guide_talk_aqua_04"),
          [lesson] {
            // That window fills the screen, and its own button closes it.
            const Ref<Node> sure = Lesson::In("ViewTiny_UpgToMax", "m_btnSure");
            // Either way tutIndex goes from 6 to 7.
            sure ? lesson.PointAt(sure) : lesson.PointBack();
          },
          "NPC01");
      return;
    case 7:
      // An item already worn needs no further hint, so the lesson ends here; otherwise step 8
      // leads back.
      if (!isWorn) return lesson.PointAt(Lesson::In(kPage, "m_BtnEquip"));
      return lesson.End();
    case 8:
      return lesson.PointBack(0);  // the bag ends it
    default:
      return;
  }
}

void Tut_Switch::TutEquipLure() {
  if (!sm_bTutEquipLure) return;
  const Lesson lesson{sm_bTutEquipLure};
  Lesson::Report(tutIndex + 61);
  constexpr std::size_t lure = 3;
  const std::string id = "Bait_0002_01";
  switch (tutIndex) {
    case 0:
      // The blur lasts as long as the talk; the callback has to take it away again.
      CameraSubst::SetFailedBlur(true);
      Lesson::Say(Words::Get("Bait_NPCdialogues_1"), [] {
        CameraSubst::SetFailedBlur(false);
        // Set before the call below, which would otherwise begin the same talk again.
        tutIndex = 1;
        TutEquipLure();
      });
      return;
    case 1:
      // From 1 to 3; there is no step 2.
      return lesson.PointAt(Slot(lure), 2);
    case 3: {
      const Ref<BagEquipItem> worn = Worn(lure);
      // The hand points at the icon while the whole cell is lifted out.
      return lesson.PointAt(worn ? FaceOf(worn->node()) : nullptr, 1, worn ? worn->node() : nullptr);
    }
    case 4:
      return lesson.PointAt(FaceOf(InBag(id)), 1, InBag(id));
    case 5:
      return lesson.PointAt(Lesson::In("ViewTiny_NewLLInfo", "m_BtnEquipItem"));
    case 6:
      // PointBack would do nothing while the hand is up, yet tutIndex would still be reset and the
      // lesson would start over.
      if (!Lesson::IsHandFree()) return;
      lesson.PointBack(0);
      tutIndex = 0;  // the bag ends it
      return;
    default:
      return;
  }
}

// First the rod that is lent, then the reel.
void Tut_Switch::TutEquipTrial() {
  if (!sm_bTutEquipTrial) return;
  const Lesson lesson{sm_bTutEquipTrial};
  const Ptr<TrialGiftSave>& gift = zq_UserInfo::UserData()->TrialGiftSave;
  // From step 1 on a missing gift ends the lesson, so gift->TutTrial can be read below without a
  // check.
  if (tutIndex >= 1 && (!gift || !ToolTime::TimeIsExpired(gift->LastestTime))) return lesson.End();
  const auto lent = [](const std::string& trial) {
    // The trial's row names the item that is lent, and that item is sought in the bag. An unknown
    // trial gives null.
    const auto row = zq_PropCommon::GetPropItem(zq_PropType::PT_Trial, trial).As<EquipTrialData>();
    return row ? InBag(row->ItemID) : nullptr;
  };
  // Steps 2 to 5 handle the rod and 7 to 10 the reel, in the same order: cell, choice, equip,
  // back. Step 6 in between points at the worn reel.
  switch (tutIndex) {
    case 0:
      return lesson.PointAt(Lesson::In("ViewTiny_TrialGift", "m_ReceiveGift"));
    case 1:
      if (UISceneManager::IsInGame()) return lesson.PointAt(Lesson::In("ViewInGame_FailV2", "m_btnMoveToBag"));
      // Without this the flag could be cleared below although no hand was shown.
      if (!Lesson::IsHandFree()) return;
      // TutTrial 0 leads to step 2, the rod; 1 adds five and lands on 6, the reel. With a higher
      // value the bag is pointed at once more and the lesson is switched off.
      lesson.PointAt(Lesson::In("UI_House", "m_btnBag1"), gift->TutTrial == 1 ? 5 : gift->TutTrial == 0 ? 1 : 0);
      if (gift->TutTrial > 1) sm_bTutEquipTrial = false;
      return;
    case 2:
    case 7: {
      const Ref<Node> cell = lent(tutIndex == 2 ? TrialRodID : TrialReelID);
      return lesson.PointAt(FaceOf(cell), 1, cell);
    }
    case 3:
    case 8:
      // The empty `lifted` means the target itself stands out; it is passed only to reach the last
      // argument.
      return lesson.PointAt(Lesson::In(kPage, "choice"), 1, {}, true);
    case 4:
    case 9:
      return lesson.PointAt(Lesson::In(kPage, "m_BtnEquip"));
    case 5:
    case 10:
      return lesson.PointBack();
    case 6: {
      const Ref<BagEquipItem> reel = Worn(1);
      return lesson.PointAt(reel ? FaceOf(reel->node()) : nullptr, 1, reel ? reel->node() : nullptr);
    }
    case 11:
      return lesson.End();
    default:
      return;
  }
}

}  // namespace game
