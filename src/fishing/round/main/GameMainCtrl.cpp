/*
 * Steps back for the drag lesson while that runs, and reports how a fight ended. The report joins
 * the server's last answer about the fish, the counters that TargetFishing gathered during the
 * fight, and the player's gear. It has to be made before any of them is replaced by those of the
 * next cast.
 */
#include "fishing/round/main/GameMainCtrl.h"

#include "data/Equip.h"
#include "data/tables/FishTables.h"
#include "engine/text.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/round/TargetFishing.h"
#include "net/transport/records/FishingRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/TutDragCtrl.h"
#include "tutorial/Tut_Switch.h"
#include "web/GoRecords.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(GameMainCtrl, CtrlManager)

namespace {

// Rod "R1" at level 3 becomes "R1:Lv3".
std::string WithLevel(const std::string& id, int level) { return id + ":Lv" + std::to_string(level); }

// One or two drops are listed, as in "A_1；B_2"; with more than two the text is left empty, the
// same as with none.
std::string Drops(const std::vector<Ptr<Equip>>& drops) {
  if (drops.empty() || drops.size() > 2) return "";
  std::vector<std::string> texts;
  for (const Ptr<Equip>& drop : drops) texts.push_back(drop->ID + "_" + std::to_string(drop->Count));
  return Text::Join(texts, "；");
}

}  // namespace

// A rule asked for during the lesson is dropped, not kept for later.
void GameMainCtrl::ChangeRule(FSMRule R) {
  if (!Tut_Switch::sm_bTutorialDrag) CtrlManager::ChangeRule(R);
}

// The flag alone isn't enough: without a lesson's controller the round answers for itself.
FSMRule GameMainCtrl::GetCtrl_R() const {
  return Tut_Switch::sm_bTutorialDrag && TutDragCtrl::Instance ? TutDragCtrl::Instance->GetCtrl_R() : _ctrl_R;
}

void GameMainCtrl::FightingResult(bool bWin, bool isTut, std::string_view strTut) {
  using Fish = TargetFishing;
  const Ptr<ResFishing>& reply = zq_UserInfo::m_latestFishRes;
  // Without an answer of the server there is no fish to report on.
  if (!reply) return;
  if (Tut_Switch::sm_bTutTension && Fish::isFreeAngerSkill) GoUtilS::Evt("FreeAngerSkill", "0");

  zq_EquipInfo::ResetEquipAttrSet();
  const zq_EquipAbilityInfo& gear = *zq_EquipInfo::GetCurEquip();
  const SaveData_User& player = *zq_UserInfo::UserData();
  const std::string fish = Fish::CurFishData()->m_strID;
  // The lesson's prefix goes before that of a hero round: "Jump" and fish "F1" give "Jump_F1".
  const std::string kind = isTut ? std::string(strTut) + "_" : zq_ActHeroFishing::isActHero ? "ActHero_" : "";
  // After a defeat, Catch is one more than the player's count, so a count of 20 is sent as 21;
  // after a win it is sent as it stands.
  GoUtilS::FightingResult({
      .Cast = player.m_nCastingCnt,
      .Catch = player.m_nCatchCnt + (bWin ? 0 : 1),
      .FID = reply->FID,
      .FishID = kind + fish,
      .FishHP = static_cast<float>(Fish::m_fHP),
      .FishGrade = Fish::m_nFishGrade,
      .JumpTime = Fish::m_iJumpTime,
      .DragTime = Fish::m_iDragTime,
      .AngerPosTime = Fish::m_iAngerPosTime,
      .ComboTime = Fish::m_iComboTime,
      .AngerUseTime = Fish::m_iAngerUseTime,
      .CRLTime = Fish::m_iCRLTime,
      .PressTime = Fish::m_iPressTime,
      .FightTime = Fish::m_iFightTime,
      .Rod = WithLevel(player.m_EquipOn.RodID, gear.RodUpg),
      .Reel = WithLevel(player.m_EquipOn.ReelID, gear.ReelUpg),
      .Line = player.m_EquipOn.LineID,
      .Lure = player.m_EquipOn.LureID,
      .Arr = Text::Join(gear.listArr, ""),
      .Skill = Text::Join(gear.listSkill, ""),
      .IsAqua = Fish::m_bIsAqua,
      .IsWin = bWin,
      .LoseWhy = +Fish::m_lastLineBreakWhy,
      .IsDrop = Drops(reply->DropEquip),
      .Retrynum = Fish::m_iRetrynum,
  });
}

}  // namespace game
