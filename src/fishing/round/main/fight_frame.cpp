// What happens in each frame of a fight: reeling, the three ways to lose the fish, and the messages.
#include <algorithm>
#include <array>
#include <cmath>

#include "core/util/zq_MathUtil.h"
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "events/competitive/Race.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/buffs/BuffProcessor.h"
#include "fishing/fight/FightUtil.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/fish/GameFishStateCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/zq_FishDefData.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/SceneAni.h"
#include "scene/place/ScenePlace.h"
#include "tutorial/TutNew_Protect.h"
#include "tutorial/Tut_Switch.h"

namespace game {

namespace {

using Fish = TargetFishing;
using Fight = zq_FightingInfo;
using Set = zq_EquipInfo;
using Why = TargetFishing::LineBreak;

// Without a fight view the message is dropped, while callers still set their own flags.
void Say(FIGHTING_MSG message) {
  if (const auto fight = InGameUICtrlS::InGameFighting()) fight->Msg_Combo(message);
}
// The messages of a series need consecutive enum values: index 2 from LongRun_1 gives the value of
// LongRun_1 plus 2.
FIGHTING_MSG Nth(FIGHTING_MSG first, std::size_t index) {
  return static_cast<FIGHTING_MSG>(+first + static_cast<int>(index));
}

// The order of the tests decides which reason is given when several apply. Anger holds off the
// last two, but not a pull that is too low.
Why WhyLost(bool holdsByAnger) {
  constexpr float slack = 0.03F;
  if (Set::m_fCurTensRate < slack) return Why::PullLow;
  const bool isTaught = Tut_Switch::sm_bTutTension || Tut_Switch::sm_bTutorialAnger;
  constexpr float readingTime = 1.5F;  // until a beginner has understood that he should let go
  // Being over tension for 0.2 loses the fish at a limit of 0.13, but not at 0.4 or in a lesson.
  if (Set::m_fOverTensTime > (isTaught ? readingTime : zq_InGameData::fLineBreakTime)) {
    if (!holdsByAnger) return Why::PullHigh;
    // Starting the time again gives the player the whole limit once the anger ends.
    Set::m_fOverTensTime = 0;
  }
  // A distance equal to the longest one already counts as beyond it.
  return Fish::m_fMaxDist <= Fish::m_fVirDist && !holdsByAnger ? Why::BeyondLineLen : Why::None;
}

// Counts losses for one and the same reason in a row, up to 2. After one low pull, a loss by high
// pull sets the first counter to 0 and its own to 1. At 2 nothing changes any more.
void Count(Why why) {
  constexpr int most = 2;
  const std::array counters{&Fish::Index_LowPower, &Fish::Index_HighPower, &Fish::Index_LineBreak};
  // The value of the reason is the index, so the array must keep the order of LineBreak; at()
  // throws beyond the third.
  int& own = *counters.at(static_cast<std::size_t>(+why));
  if (own < most) {
    // Kept aside because the loop below clears this counter too.
    const int grown = own + 1;
    for (int* counter : counters) *counter = 0;
    own = grown;
  }
  // Negative values count losses in a row: 3 becomes -1, and -2 becomes -3.
  Fish::Index_winCount = std::min(Fish::Index_winCount, 0) - 1;
  constexpr int rare = 4;
  if (Fish::CurFishData()->m_iRareRate > rare) ++Fish::Index_FishGradeSFail;
  ++Fish::Index_Fail;
}

// A beginner is shown what went wrong and may go on. Who has skipped the lessons has lost.
bool Protect(const Ref<ISubCtrl_Tension>& bar, Why why) {
  if (zq_UserInfo::UserData()->m_nLevel() >= zq_UserInfo::GetNewPlayerProtectLv()) return false;
  // The lesson hangs on the tension bar. Without either of them the loss stands, even for a
  // beginner.
  const Ref<TutNew_Protect> lesson = bar && bar->TutProtect ? bar->TutProtect->Get<TutNew_Protect>() : nullptr;
  if (!lesson) return false;
  if (bar->BorderRed) bar->BorderRed->node()->active(false);
  lesson->Explain(why);
  return true;
}

}  // namespace

void GameMainCtrl::ProcessReeling() {
  const GameReelUICtrl& reel = *GameReelUICtrl::Instance;
  reelRotAngle = reel.fRotAngle;
  // Half of the full turns, but at least 1: 1300 degrees are 3 full turns and weigh 1.5, while a
  // single turn still weighs 1.
  const float turns = std::floor(reel.fTotRotAngle * zq_MathUtil::m_fInv360);
  UpdateReeling(reelRotAngle, std::max(turns * 0.5F, 1.0F));
  // The bars come after the update, so they show the pull of this frame.
  if (const auto bar = InGameUICtrlS::GetCtrl_Tension()) bar->TensionValueTo(Set::m_fCurTensRate);
  if (const auto bar = InGameUICtrlS::GetCtrl_HP()) bar->HPValueTo();
  const FSMRule rule = GetCtrl_R();
  const bool mayHurt = rule == FSMRule::GameFighting_R || rule == FSMRule::TutDragPause_R;
  if (!BuffProcessor::Super && reelRotAngle > 0 && mayHurt) FightUtil::ChangeFishHp(reelRotAngle);
}

void GameMainCtrl::UpdateReeling(float fRotAng, float fRotAngWeight) {
  FightUtil::UpdatePull(fRotAng);
  FightUtil::UpdateFishDist(fRotAng, fRotAngWeight);
}

void GameMainCtrl::LineBreakTimeCtrl() {
  // Sets the limit that WhyLost holds against the time over tension.
  const int place = ScenePlace::LastEnterStageIdx;
  const bool isTolerant = (place == 1 || place == 2) && !zq_UserInfo::BoolAOrBLineTolerance();
  zq_InGameData::fLineBreakTime = isTolerant ? 0.4F : 0.13F;
}

bool GameMainCtrl::CheckFightingFail() {
  // True means that the rule has changed and the caller must leave the rest of the frame alone. A
  // missing bar counts as no anger.
  const Ref<ISubCtrl_Tension> bar = InGameUICtrlS::GetCtrl_Tension();
  const Why why = WhyLost(bar && bar->GetDizzyState() == POWER_STATE::Enable);
  if (why == Why::None) return false;
  Fish::m_lastLineBreakWhy = why;
  if (why == Why::BeyondLineLen && Race::Type != RaceType::Null) Fish::Bool_RaceLineBreak = true;
  GameReelUICtrl::Instance->CloseHint();
  // Counted before the protection is tried, so a loss that only leads to a lesson counts as well.
  Count(why);
  ChangeRule(Protect(bar, why) ? FSMRule::GamePause_R : FSMRule::GameDefeat_R);
  SceneAni::isPlayAni2 = true;
  return true;
}

void GameMainCtrl::CheckGroggyMessage() {
  // Must run once per fish, or the dizzy count would grow in each frame with HP at 0; the fight
  // state skips it once the fish is dizzy.
  if (zq_ActHeroFishing::isActHero || Fish::m_fCurHP > 0) return;
  Fish::m_lastLineBreakWhy = Why::None;
  // The counted distance and the fish's own position, set below, have to agree.
  Fish::m_fVirDist = zq_FishDefData::fFishDizzyDist;
  ++Fight::m_nDizzyNum;
  Fight::DizzyCtrl(true);
  GameFishStateCtrl::Instance->ChangeRule(FSMRule::DizzyCycle_R);
  GameReelUICtrl::Instance->ClosePlayHint();
  GameFishCtrl::Instance->vFishPos.z = zq_FishDefData::fFishDizzyDist;
  Say(FIGHTING_MSG::Dead);
}

void GameMainCtrl::TensionAngerCtrl() {
  // The flag is used up here, so each time it is set gives one count and one message.
  if (!Fight::m_bAvoidBreakLine) return;
  ++Fight::m_nTensionOverNum;
  Fight::m_bAvoidBreakLine = false;
  Say(FIGHTING_MSG::TensionAnger);
}

// From the longest time down: once one has been said, the shorter ones are over.
void GameMainCtrl::LongRunCtrl() {
  const float since = static_cast<float>(Time::game()) - Fish::m_fHookBeginTime;
  // With times of 10, 20 and 30, second 12 passes over the longer two and says the first. After
  // that the loop stops there until second 20.
  for (std::size_t i = Fight::m_arrHookPassTime.size(); i-- > 0 && !Fight::m_arrHookPassTimeNum[i];) {
    if (since < Fight::m_arrHookPassTime[i]) continue;
    Say(Nth(FIGHTING_MSG::LongRun_1, i));
    Fight::m_arrHookPassTimeNum[i] = true;
  }
}

void GameMainCtrl::ComboCtrl() {
  reelRotAngle = GameReelUICtrl::Instance->fRotAngle;
  // A pause in reeling, or a turn backwards, ends the combo: angle and flags start again.
  if (reelRotAngle <= 0) {
    Fight::RestorefCurAngle();
    Fight::m_bReelCombo.fill(false);
    return;
  }
  Fight::m_fCurAngle += reelRotAngle;
  const float turns = std::floor(Fight::m_fCurAngle * zq_MathUtil::m_fInv360);
  for (std::size_t i = 0; i < Fight::m_fReelCombo.size(); ++i) {
    // The lowest combo not yet said goes first, and one per frame; if two are reached at once, the
    // second follows in the next frame.
    if (turns < Fight::m_fReelCombo[i] || Fight::m_bReelCombo[i]) continue;
    Fight::m_bReelCombo[i] = true;
    return Say(Nth(FIGHTING_MSG::ReelCombo_1, i));
  }
}

}  // namespace game
