// Quick drags on the reel in a fight: they answer the fish's jerks and fire the anger skill.
#include <algorithm>
#include <cmath>

#include "boot/PreStart.h"
#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "core/util/animations.h"
#include "debug/AutoRobotCtrl.h"
#include "engine/text.h"
#include "engine/time.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/buffs/SkillManager.h"
#include "fishing/fight/FightUtil.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/scene/ParticleEffManagerS.h"
#include "platform/VibratorCtrl.h"
#include "player/zq_UserInfo.h"
#include "shop/BuySManager.h"
#include "tutorial/Tut_Switch.h"
#include "ui/text/LocalizationFishS.h"
#include "web/GoUtilS.h"

namespace game {

using enum FSMRule;
using Fish = TargetFishing;
using Marks = InGameInfoS;
using Sound = INGAME_EFFECT_SOUND;

namespace {

constexpr float kUp = 70, kSideways = 50;  // how far a drag has to go to count, in units
constexpr double kFlickTime = 0.04;        // and in what time: three frames, since each event covers one

template <class Act>
void WithPrompts(Act act) {
  With(InGameUICtrlS::GetCtrl_SomeEffect(), act);
}
void Wobble(float seconds, float strength) {
  With(FSMManager::GetGameCameraCtrl(), [=](GameCameraCtrl& camera) { camera.WobbleBegin(seconds, strength); });
}

// The game's speed after a perfect answer. It ends at 1.
ClipTrack SlowMotion() {
  ClipTrack curve;
  curve.smooth = true;
  // Down to a quarter of the speed within 0.1 seconds, held there until 0.8, then back to full
  // speed at 1.3.
  curve.keys = {{0, 1}, {0.1F, 0.25F}, {0.8F, 0.25F}, {1.3F, 1}};
  return curve;
}
// Must equal the time of the last key above. A smaller value would end the slow motion before the
// speed is back at 1, and the game would stay slow.
constexpr double kSlowTime = 1.3;

}  // namespace

// --- The finger

void GameReelUICtrl::ReelListenerCtrl() {
  if (!reelListener) reelListener = TouchListener::Of(sprReelIcon->node());
  if (AutoRobotCtrl::Switch_Robot && AutoRobotCtrl::Switch_ConFight) return;  // it holds the reel
  RegistReelCtrl();
}

void GameReelUICtrl::RegistReelCtrl() {
  // The choice is made here, once: if the player's variant changes later, it takes effect only
  // when this runs again. Both variants end in TakeDrag and differ only in whether jumps are
  // judged.
  const auto take = zq_UserInfo::BoolAorBDragAnger() ? &GameReelUICtrl::OnReelDrag_A : &GameReelUICtrl::OnReelDrag_B;
  reelListener->onPress = {this, [this](Ref<Node>, bool isPressed) { OnReelPress(isPressed); }};
  reelListener->onDrag = {this, [this, take](Ref<Node>, Vec2 movement) { (this->*take)(Flick(movement)); }};
}

// A flick of the hand lasts several frames, so its last movements are summed up. What has counted doesn't do so again.
Vec2 GameReelUICtrl::Flick(Vec2 movement) {
  // Real time, because game time is slowed after a perfect answer and would stretch the window.
  const double now = Time::real();
  std::erase_if(m_flick, [now](const Movement& one) { return now - one.at > kFlickTime; });
  m_flick.push_back({now, movement});
  Vec2 sum{0};
  for (const Movement& one : m_flick) sum += one.way;
  // Each axis is used up on its own. Movements of 30 and 25 to the right make 55, which counts;
  // both are then set to 0, so a further 10 gives 10 and not 65. The sum is returned as it was
  // before. Downward movement is never used up, as no drag answers to it.
  for (Movement& one : m_flick) {
    if (std::abs(sum.x) >= kSideways) one.way.x = 0;
    if (sum.y >= kUp) one.way.y = 0;
  }
  return sum;
}

void GameReelUICtrl::OnReelDrag_A(Vec2 delta) { TakeDrag(delta, false); }
void GameReelUICtrl::OnReelDrag_B(Vec2 delta) { TakeDrag(delta, true); }

void GameReelUICtrl::TakeDrag(Vec2 delta, bool judgesJumps) {
  // Comes before the test for notices and needs no test of the fight: CastCtrl returns at once
  // unless the reel is ready to cast.
  if (delta.y >= kUp) CastCtrl();
  if (bOnPopInfo) return;
  if (bReelJerkLROpen && std::abs(delta.x) >= kSideways) {
    // A drag of -60 answers a prompt to the left and misses one to the right. In the drag lesson
    // the wrong side costs nothing and the prompt stays open.
    if ((delta.x > 0) == (ReelDragType == DragType::Right)) {
      AnswerJerk(judgesJumps);
    } else if (!Tut_Switch::sm_bTutorialDrag) {
      MissJerk(!judgesJumps);
    }
  }
  // Tested apart from the sideways part, so one slanting drag can both answer a jerk and fire the
  // skill.
  if (delta.y >= kUp && bReelJerkUpOpen) UseAnger();
}

// --- The fish's jerks

void GameReelUICtrl::AnswerJerk(bool judgesJump) {
  bool& isAnswered = ReelDragType == DragType::Right ? bReelDragRightFinish : bReelDragLeftFinish;
  if (!judgesJump || !isAnswered) bReelJerkLROpen = false;
  // The drag only leaves this mark. CheckDraggingSkill finds it later and deals the damage.
  isAnswered = true;
  ++Fish::m_iDragTime;
  if (!judgesJump) return Wobble(1, 0.5F);

  const auto playBanner = [this] { PreStart::GoCoroutine(ZqUtil::PlayDragAnim(m_fishBait, "Drag", true)); };
  const Ref<GameFishCtrl> fish = FSMManager::GetGameFishCtrl();
  // Without a fish the answer passes as good, not perfect.
  if (!fish || !fish->IsFishJumpPerfect()) {
    Wobble(1, 0.5F);
    AnimCrossScreen(LocalizationFishS::Get("_BeautifulLook"), 3, false);
    PlayDragGoodSound();
    return playBanner();
  }
  AnimCrossScreen(LocalizationFishS::Get("_PerfectSha"), 2, false);
  // A second perfect answer during the slow motion shows its text but doesn't restart the clock,
  // which would keep the game slow for longer.
  if (IsJumpPerfect) return;
  IsJumpPerfect = true;
  timer = Time::real();
  PlayDragPerfectSound();
  With(InGameUICtrlS::GetCtrl_Tension(), [](ISubCtrl_Tension& bar) { bar.AngerTensionLightCtrl(true); });
  With(InGameUICtrlS::InGameFighting(), [](ViewTiny_InGameFighting& fight) { fight.TensionPanelCtrl(true, 0.01F); });
  playBanner();
  WithPrompts([](UI_InGame_SomeEffectCtrl& effects) { effects.Action_SkillSpeedUp(true); });
}

void GameReelUICtrl::MissJerk(bool isTold) {
  WithPrompts([](UI_InGame_SomeEffectCtrl& effects) { effects.Action_SkillDragClose(); });
  // Shuts the prompt as well, so a wrong drag can't be put right by a second one in the other
  // direction.
  ReelDrag_Close();
  if (isTold) AnimCrossScreen(LocalizationFishS::Get("Missing"), 1, true);
}

void GameReelUICtrl::ShowDraggingTime() {
  if (IsFight() && Marks::m_bInDragTime) CheckDraggingSkill();
}

// An answer counts while the reel is held and the fish still goes to that side.
void GameReelUICtrl::CheckDraggingSkill() {
  // One answer for each jerk: the mark is set below and stays until RestoreJerk clears it.
  if (Marks::m_bUseDargOk) return;
  // Compares with where the fish is going now, not with the side prompted. If it has turned
  // meanwhile, the answer isn't counted at this moment but its mark remains.
  if (Fish::m_bMoveRight ? bReelDragRightFinish : bReelDragLeftFinish) {
    bJerkOK = true;
    bReelDragRightFinish = bReelDragLeftFinish = false;
  }
  if (!bJerkOK) return;
  bJerkOK = false;
  bCheckBoostInput = true;
  Marks::m_bUseDargOk = true;
  SkillManager::Drag();
  const FSMManager& scene = *FSMManager::Instance;
  if (!zq_ActHeroFishing::isActHero) {
    WithEffects([&scene](ParticleEffManagerS& effects) {
      effects.TryShowEffect(ParticleEffType::Skill, scene.gameFishCtrl->vFishPos);
    });
  }
  VibratorCtrl::Vibe(800);
  fTotRotAngle = 0;
  DecreaseFishHealth();
  Show(MAIN_PANEL_CTRL::LeftDir, false);
  Show(MAIN_PANEL_CTRL::RightDir, false);
  ChangeRule(ReelUIDraggingGo_R);
  Ask(scene.gameRodCtrl, RodJerking_R);
  Ask(scene.gameLineCtrl, LineStraight_R);
  Play(Sound::JerkOK);
}

void GameReelUICtrl::DecreaseFishHealth() {
  const float damage = zq_EquipInfo::GetCurEquip()->GetDragDGM();
  With(InGameUICtrlS::GetCtrl_HP(), [](SubCtrl_HpSDamage& bar) { bar.HpProgressAnimCtrl(); });
  FightUtil::ReduceFishHp(damage);
  constexpr float nearest = 10.5F;
  const float pull = 0.1F * Fish::m_fRunAwayDist;
  Fish::m_fVirDist -= pull;
  Fish::m_fVirDist = Fish::m_fVirDist > nearest ? Fish::m_fVirDist - pull : nearest;
}

// --- The anger skill. Its bar sees that the player has dragged, and does the rest.

void GameReelUICtrl::UseAnger() {
  WithPrompts([](UI_InGame_SomeEffectCtrl& effects) { effects.AngerReelLightCtrl(true); });
  // Each opening of the prompt gives one use; another upward drag does nothing until
  // ReelStun_Open.
  bReelJerkUpOpen = false;
  bReelDragUpFinish = true;
  ++Fish::m_iAngerUseTime;
  // In this lesson the time from the tip to the first use is reported.
  if (Tut_Switch::sm_bTutTension) {
    const double seconds = (ToolTime::SerTimeNewest - Fish::Time_AngerTip).totalSeconds();
    GoUtilS::Evt("FreeAngerSkill", Text::Of(seconds));
    Fish::isFreeAngerSkill = false;
  }
  Wobble(2, 1);
}

// --- Prompts

void GameReelUICtrl::Show(MAIN_PANEL_CTRL eDir, bool bShow) {
  eCurrPromptDir = eDir;
  if (bShow) CloseHint();  // one hand at a time
  const bool isLeft = eDir == MAIN_PANEL_CTRL::LeftDir;
  if (eDir == MAIN_PANEL_CTRL::StunDir) {
    ColliderSwitch(bShow);
    WithPrompts([bShow](UI_InGame_SomeEffectCtrl& effects) {
      bShow ? effects.Action_SkillPowerOpen() : effects.Action_SkillPowerClose();
    });
    bShow ? ReelStun_Open() : ReelStun_Close();
  } else if (isLeft || eDir == MAIN_PANEL_CTRL::RightDir) {
    ColliderSwitch(bShow);
    WithPrompts([=](UI_InGame_SomeEffectCtrl& effects) {
      bShow ? effects.Action_SkillDragOpen(isLeft) : effects.Action_SkillDragClose();
    });
    if (!bShow) return ReelDrag_Close();
    ReelDrag_Open();
    // TakeDrag measures the direction of the finger against this.
    ReelDragType = isLeft ? DragType::Left : DragType::Right;
    if (AutoRobotCtrl::Switch_Robot || AutoRobotCtrl::Switch_ConFight) AutoRobotCtrl::GetDragUse();
  }
}

void GameReelUICtrl::ReelDrag_Open() {
  // Outside the drag time, or once a jerk has been answered, no drag is taken. In the drag time
  // but without a fight the flag keeps its value.
  if (!Marks::m_bInDragTime || Marks::m_bUseDargOk) {
    bReelJerkLROpen = false;
  } else if (IsFight()) {
    bReelJerkLROpen = true;
  }
}
// The answers go along with the prompt; one left over would count for the next jerk to that side.
void GameReelUICtrl::ReelDrag_Close() { bReelJerkLROpen = bReelDragLeftFinish = bReelDragRightFinish = false; }

void GameReelUICtrl::ReelStun_Open() {
  bReelJerkUpOpen = true;
  FightUtil::RefeshStunDGM();
}
void GameReelUICtrl::ReelStun_Close() { bReelJerkUpOpen = bReelDragUpFinish = false; }

// Puts both prompts and the round's own marks back to the start. Without that, m_bUseDargOk would
// keep CheckDraggingSkill from counting any later jerk.
void GameReelUICtrl::RestoreJerk() {
  mouseState = N_P::NIl;
  ReelDrag_Close();
  ReelStun_Close();
  bJerkOK = false;
  Marks::m_bUseStunOk = Marks::m_bUseDargOk = Marks::m_bInDragTime = false;
}

// --- The slow motion of a perfect answer

void GameReelUICtrl::DragJumpPerfectTimeScaleCtrl() {
  if (!IsJumpPerfect || Time::scale() == 0) return;  // a paused game stays so
  static const ClipTrack curve = SlowMotion();
  // Real time runs on during a pause, so after a long one the curve is already over and the game
  // returns at full speed.
  const double since = Time::real() - timer;
  // The time is cut off at the curve's end: at 1.5 seconds it reads the key at 1.3, writes a speed
  // of exactly 1, and only then is the flag dropped.
  Time::scale(curve.At(static_cast<float>(std::min(since, kSlowTime))));
  IsJumpPerfect = since <= kSlowTime;
}

void GameReelUICtrl::OnDestroyed() {
  MessageCenter::RemoveMsgListener(MsgType::Fail_PopupGift, {this, &GameReelUICtrl::HandleMessage});
  // The speed belongs to the whole game, not to the reel. If the reel goes in the middle of the
  // slow motion, nothing here would run again to restore it.
  if (IsJumpPerfect) Time::scale(1);
}

void GameReelUICtrl::PlayDragPerfectSound() { Play(Sound::DragPerfect); }
void GameReelUICtrl::PlayDragGoodSound() { Play(Sound::DragGood); }

void GameReelUICtrl::ShowNotEnoughEnergy() {
  if (!bOnPopInfo) BuySManager::ShowChargeUI(BuyType::Energy, "钓鱼游戏中-体力不够自动弹出");
}

}  // namespace game
