/*
 * Readies a fish for the fight and then serves its state machine with speeds, pauses and rules.
 * Initialize takes the parts of the model, sets the fish down at the lure and lets
 * SetFightingFishInfo fill the shared TargetFishing values from the fish's row and the player's
 * progress. After that ChangeRule moves the machine on, Approach eases a speed towards its target,
 * and Pause and ResumeWithOutJump hold the fight and take it up again. The steps of the setup
 * build on each other, so their order matters.
 */
#include "fishing/fish/GameFishCtrl.h"

#include <algorithm>
#include <cmath>

#include "core/util/objects.h"
#include "data/places/zq_AllPlaceSubData.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/model.h"
#include "engine/text.h"
#include "engine/time.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/buffs/BuffProcessor.h"
#include "fishing/buffs/SkillManager.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "fishing/round/zq_FishDefData.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/place/ScenePlace.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(GameFishCtrl, CtrlManager)

using Fish = TargetFishing;
using Values = zq_FishDefData;

void GameFishCtrl::ChangeRule(FSMRule R) {
  // Asking for the present rule again does nothing, so a state is not entered twice.
  if (R == _ctrl_R) return;
  _ctrl_R = R;
  UpdateRenderCheck();
  // Without a current state the rule is only noted.
  if (fsmSystem.CurrentFSM()) fsmSystem.PerformRule(R);
}

// --- A new fish

void GameFishCtrl::Initialize() {
  eAniType = zq_FISH_ANI_TYPE::Swim;
  tmFish = FSMManager::GetGameCoreCtrl()->m_goFish;
  if (Text::Lower(tmFish->name()).starts_with("fi")) FishRestore_Dummy01();
  // Comes before SetFightingFishInfo, which reads the length of the jump clip from the player
  // found here.
  TakeModelParts();
  CloseRender();
  vFishPos = GameLureCtrl::Instance->node()->position();
  tmFish->position(Vec3(0));
  SetFightingFishInfo();
  // Stays last, because it needs the scale that SetSize has given the model.
  KeepBelowWater();
}

// Until it bites: the back of a large one would stand out beside the lure.
void GameFishCtrl::KeepBelowWater() {
  if (!_fishRender || !_fishRender->mesh) return;
  float back = 0;
  for (const Vec3& point : _fishRender->mesh->vertices) back = std::max(back, point.y);
  // With the highest point at 0.4 and a scale of 1.5, the fish goes no higher than -0.7. One that
  // is deeper already stays there.
  vFishPos.y = std::min(vFishPos.y, -0.1F - back * tmFish->localScale().y);
}

void GameFishCtrl::TakeModelParts() {
  _fishRender = tmFish->Below<SkinnedRenderer>(Node::Inactive);
  // In an event's round the animator on the first child moves the fish, otherwise a clip player
  // somewhere below it.
  if (zq_ActHeroFishing::isActHero) {
    const Ref<Node> body = tmFish->Child(0);
    animatorFish_New = body ? body->Get<StateAnimator>() : nullptr;
  } else {
    animationFish = tmFish->Below<ClipPlayer>(Node::Inactive);
    objAniFish = animationFish ? animationFish->node() : nullptr;
    if (objAniFish) ZqUtil::LayerToFish(objAniFish);
  }
  tmLureDummy = tmFish->FindDeep("yachi01");
  if (!tmLureDummy) tmLureDummy = tmFish->FindDeep("Dummy_mouth");
  if (!tmLureDummy) {
    Log::Error("The fish " + tmFish->name() + " has no mouth for the line");
    // The fish itself takes the place of a missing mouth, so that the line has an end.
    tmLureDummy = tmFish;
  }
  tmLureDummy->tag("LureDummy");
}

void GameFishCtrl::FishRestore_Dummy01() {
  tmChildOne = tmFish->Child(0);
  if (!tmChildOne) return;
  tmChildOne->localPosition(Vec3(0));
  tmChildOne->localRotation({1, 0, 0, 0});
  tmDummy01 = tmChildOne->Find("Dummy01");
  if (tmDummy01) tmDummy01->localPosition(Vec3(0));
}

// --- What it is worth in a fight

namespace {

// The first catches of a player, and the first one of the second place, are as strong as their lessons need them.
double HitPoints() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  constexpr std::array<double, 5> first{100, 119, 100, 170, 80};
  double points = Fish::m_fFishLenRelateHP;
  const int caught = player.m_nCatchCnt;
  // By the number of fish caught so far: with one catch the next fish has 119. From five on, the
  // length decides.
  if (caught >= 0 && caught < static_cast<int>(first.size())) points = first[static_cast<std::size_t>(caught)];
  if (caught == 3 && !GoUtilS::IsSkipTut()) points = 300;  // for the lesson on anger, which begins with the fight
  // Checked last, so it overrides the table and the lesson on anger.
  if (player.m_nCatchCntSTwo == 0 && ScenePlace::LastEnterStageIdx == 2) {
    points = zq_UserInfo::BoolAOrBSixLvFishFish() ? 113 : 60;
  }
  return points;
}

void SetStrength() {
  Fish::m_fHP = Fish::m_fCurHP = HitPoints();
  constexpr double pi = 3.141593F;
  // The power rises quickly at first: a third of fMaxHP already gives half of fMaxPower, all of it
  // gives the whole.
  Fish::m_fPower = Values::fMaxPower * std::sin(static_cast<float>(Fish::m_fCurHP / Values::fMaxHP * pi) * 0.5F);
  const float share = static_cast<float>(Fish::m_fCurHP - Values::fMinHP) / Values::fMaxHP;
  // A share of 0.2 gives a distance of 220 and below a speed of 48, before the limits.
  Fish::m_fRunAwayDist = Math::Clamp(share * 975 + 25, Values::fRunAwayMinDist, Values::fRunAwayMaxDist);
  Fish::m_fLeftRunAwayDist = Values::fRunAwayMaxDist - (Fish::m_fRunAwayDist - Values::fRunAwayMinDist);
  Fish::m_fRunAwaySpeed = Math::Clamp(share * 190 + 10, Values::fRunAwayMinSpeed, Values::fRunAwayMaxSpeed);
}

}  // namespace

void GameFishCtrl::SetFightingFishInfo() {
  isShoot = bPauseState = false;
  Fish::IsCriticalStrike = false;
  // The row has to be set first, since SetSize, SetJumps and SetKind read it.
  currFish = Fish::CurFishData();
  if (tmFish) SetSize();
  SetStrength();
  Fish::m_fEnergy = static_cast<float>(currFish->m_fStamina);
  // Before SetKind, which allows an opening jump only if m_bAllowFishJump has been set for this
  // fish.
  SetJumps();
  SetKind();
  for (const char* clip : {"yd01", "ty01", "dd01"}) AnimationFish_WrapMode(clip, Wrap::Default);
  ResetMovementVariable();
}

void GameFishCtrl::SetSize() {
  const bool isBossRound = IsBossRound();
  if (isBossRound) {
    tmFish->localScale(3);
    Fish::m_fAfterJumpScale = 3;
  } else {
    // A grade outside the table takes its nearest end and does not read past it.
    const auto grade = static_cast<std::size_t>(std::clamp(Fish::m_nFishGrade, 0, static_cast<int>(arrX.size()) - 1));
    // With a model scale of 1.2 and a table value of 1, the length is 1.2, the node's scale 1.8,
    // the scale after a jump 2.16 and the radius 6.
    fFishLength = currFish->m_fModelScale * arrX.at(grade);
    tmFish->localScale(1.5F * fFishLength);
    Fish::m_fAfterJumpScale = tmFish->localScale().y * currFish->m_fModelScale;
    Fish::m_fFishRad = fFishLength * 5;
  }
  RightMax = isBossRound ? 60.9F : 3.9F;
  LeftMax = -RightMax;
  JumpRightMax = RightMax * 0.168F;
  JumpLeftMax = LeftMax * 0.3F;
}

void GameFishCtrl::SetJumps() {
  Fish::m_bAllowFishJump = currFish->m_iLandingType == 1;
  Fish::m_fJumpPercent = currFish->m_fJumpPercent;
  Fish::m_bJump = false;
  Fish::m_nJumpOddsUp = MustJump() ? 100 : currFish->m_iZoomInJumpChanceUp;
  Fish::m_fMinJumpTime = currFish->m_fMinJumpTime;
  Fish::m_fMaxJumpTime = currFish->m_fMaxJumpTime;
  Fish::m_nJumpOdds = static_cast<float>(currFish->m_iZoomInJumpChance);
  Fish::m_fHookTotalTime = 0;

  const float frames = AnimationFish_Length("ty01") * 30;
  iFishJumpFrame = static_cast<int>(frames);
  // The clip is counted at 30 frames a second. One of 50 frames gives 22, as 22.5 is cut, and a
  // window from 20 to 25. Without a clip player both ends are 0.
  const int perfect = static_cast<int>(frames * 0.45F);
  iFishJumpPerfectMinFrame = animationFish ? perfect - 2 : 0;
  iFishJumpPerfectMaxFrame = animationFish ? perfect + 3 : 0;
}

void GameFishCtrl::SetKind() {
  const bool isBoss = currFish->m_strID == zq_GameData::GetGPlaceBossID(zq_AllPlaceSubData::GetPlaceName());
  const int caught = zq_UserInfo::UserData()->m_nCatchCnt;
  Fish::m_bBoss = Fish::m_bBossJumpFailCtrl = isBoss;
  // The round waits for an opening jump, so only what can jump may begin with one.
  Fish::m_bBossBeginJump = isBoss && Fish::m_bAllowFishJump;
  Fish::m_bBeginJump = caught == 2 && zq_UserInfo::BoolAOrBNewPlayerAngerTeach() && Fish::m_bAllowFishJump;
  Fish::m_bBig = Fish::m_nFishGrade > 2;
  // A boss does not count as special, however rare it is.
  Fish::m_bSpecial = currFish->m_iRareRate >= 4 && !isBoss;
  Fish::m_bSpecialCamera = caught != 1;
  Fish::m_bNew = zq_UserInfo::Instance().IsNewFish(currFish->m_strID);
}

void GameFishCtrl::RecalcRetryCurrentHP() {
  constexpr double least = 0.1F;
  // Taken from the full hit points and not from what was left: 200 with a deduction of 0.3 gives
  // 140. A tenth, here 20, is the least.
  Fish::m_fCurHP = std::max(Fish::m_fHP - Fish::m_fHP * Values::fRetryDeduction, Fish::m_fHP * least);
}

// --- Speeds

void GameFishCtrl::Approach(Speed GameFishCtrl::* which, float target) {
  Speed& speed = this->*which;
  speed.target = target;
  // A change that is under way reads the target anew in each round, so it turns to the new one by
  // itself. A second routine would move the same speed twice a frame.
  if (speed.value != target && speed.change.over()) speed.change = start(Change(which));
}

Routine GameFishCtrl::Change(Speed GameFishCtrl::* which) {
  Speed& speed = this->*which;
  while (speed.value != speed.target) {
    constexpr float near = 0.001F;
    speed.value = Math::Lerp(speed.value, speed.target, Time::delta() * ChangeSpeed);
    // Each step covers only a part of the way, so without this the speed might never equal the
    // target and the loop would go on.
    if (std::abs(speed.value - speed.target) < near) speed.value = speed.target;
    co_await EndOfFrame();
  }
}

void GameFishCtrl::MoveSpeedCtrl(float speed) {
  fTargetSpeed(speed);
  fMoveSpeed(speed);
}

void GameFishCtrl::RestoreMoveSpeed() {
  const Ptr<zq_FishData> row = Fish::CurFishData();
  // One factor for the fish's present state scales both speeds, each drawn at random from its own
  // range in the row.
  const float factor = Values::fFishMoveSpeed(Fish::FishState);
  fMoveSpeed(Random::Range(row->m_fMoveSpeedMin, row->m_fMoveSpeedMax) * factor);
  fTargetSpeed(Random::Range(row->m_fCenterSpeedMin, row->m_fCenterSpeedMax) * factor);
}

// --- Pauses, losses and the counter skill

void GameFishCtrl::Pause() {
  SetAniSpeed(0);
  // Has to be read before ChangeRule overwrites it. One pause goes with one resume: a second pause
  // in between would remember idling as the rule to return to.
  pauseRule = GetCtrl_R();
  eOldFishHp = Fish::m_fCurHP;
  bPauseState = true;
  ChangeRule(FSMRule::FishIdle_R);
}

void GameFishCtrl::ResumeWithOutJump() {
  SetAniSpeed(1);
  // What the fish lost or gained during the pause is undone.
  Fish::m_fCurHP = eOldFishHp;
  // A fish that was idling when the pause began has no other rule to go back to. The pause flag
  // falls only after the change, so it is still set while the rule is performed.
  if (pauseRule != FSMRule::FishIdle_R) ChangeRule(pauseRule);
  bPauseState = false;
}

void GameFishCtrl::GoFailView() {
  // The equipment challenge has its own way to show a loss.
  if (UISceneManager::Instance->sceneType == InGameSceneType::EquipChallenge) {
    ViewInGame_FailV2::EqpChaShit();
  } else {
    ViewInGame_FailV2::Instance()->Shit();
  }
}

void GameFishCtrl::timeScaleWait() {
  if (BuffProcessor::CanCounter) SkillManager::Counter();
}

}  // namespace game
