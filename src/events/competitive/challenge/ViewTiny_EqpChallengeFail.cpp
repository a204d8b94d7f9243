/*
 * Shows which challenge was lost, with its fish, and offers two ways on. The scene is blurred from
 * Show until Out. Either button closes the window first and then runs its action.
 */
#include "events/competitive/challenge/ViewTiny_EqpChallengeFail.h"

#include "data/tables/WorldTables.h"
#include "engine/showcase.h"
#include "events/competitive/zq_EquipChallenge.h"
#include "handbook/fishModel.h"
#include "scene/CameraSubst.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewTiny_EqpChallengeFail, IView_Tiny)

namespace {

void Blur(bool on) {
  if (UISceneManager::IsInGame()) CameraSubst::SetFailedBlur(on);
}

}  // namespace

void ViewTiny_EqpChallengeFail::Show() {
  using Words = LocalizationFishS;
  m_btnGiveUp->onClick = {this, [this] { Choose(m_Act); }};
  m_btnAgin->onClick = {this, [this] { Choose(m_Act1); }};
  // Without a current challenge the title and fish stay as they are, but the window still opens.
  if (const Ptr<zq_EquipChallengeData>& row = zq_EquipChallenge::challengeDate) {
    const std::string water = row->ChallengeType == 2 ? "Lake" : row->ChallengeType == 3 ? "River" : "Ocean";
    m_title->sprite = "tag" + water;
    m_lblTitle->text(Words::Get("EquipChallenge_type_0" + std::to_string(row->ChallengeType)));
    m_lblFishName->text(
        "[i]" + Words::Get("EquipChallenge_Diff_0" + std::to_string(row->DifficultyType), {Words::Get(row->FishID)}));
    ShowFish(m_ModlePa, row->FishID, true);
  }
  Blur(true);
  Open();
}

void ViewTiny_EqpChallengeFail::Choose(const ActionDefault& act) {
  // The argument refers to a member of this window, so a copy is taken before Close and the call
  // no longer depends on that member.
  const ActionDefault chosen = act;
  Close();
  chosen();
}

void ViewTiny_EqpChallengeFail::Out() {
  // Undoes the blur from Show here, since leaving by Escape runs neither button's action.
  Blur(false);
  IView_Tiny::Out();
}

}  // namespace game
