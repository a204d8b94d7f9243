// The one numbering that all controllers of a fishing round share. A rule asks a controller to change its state; a
// state carries the event of the same number and stem. In this order: round, lure, rod, line, fish, boss fish, fight
// cycle, reel input, camera, drag lesson, and numbers without a controller.
#pragma once

#include "engine/fields.h"

namespace game {

// clang-format off
ENUM(FSMRule,
    NullRule,
    GameInit_R = 1, GameReady_R, GameCast_R, GameWait_R, GameLoad_R, GameHook_R, GameFighting_R, GameLanding_R,
    GameDefeat_R, GameDefeatGuard_R, GameRetry_R, GamePause_R,
    LureReady_R = 13, LureIdle_R, LureCast_R, LurePostCast_R, LureEmitParticle_R, LureWait_R, LureStopAnimate_R,
    LureRetry_R,
    RodReady_R = 21, RodIdle_R, RodPreCast_R, RodCast_R, RodPostCast_R, RodWait_R, RodHook_R, RodPull_R, RodLanding_R,
    RodLineBreaking_R, RodStraighten_R, RodVibrat_R, RodPostVibrat_R, RodContinuePull_R, RodReleasePull_R,
    RodJerking_R, RodPostJerking_R, RodRetry_R, RodPause_R,
    LineReady_R = 40, LineStraight_R, LineCurve_R, LineCurveCalc_R, LineCurveStraight_R, LineLerpStraight_R,
    LineBreaking_R, LinePostLineBreaking_R, LineLanding_R, LineRetry_R,
    FishNull_R = 50, FishReady_R, FishIdle_R, FishHook_R, FishRunAway_R, FishPreFight_R, FishFighting_R,
    FishBossPreJump_R, FishPreJump_R, FishBossJumping_R, FishJumping_R, FishBossPostJump_R, FishPostJump_R,
    FishPreLand_R, FishPump_R, FishTurnTo_R, FishStru_R, FishLanding_R, FishLifting_R, FishWhiteOut_R, FishHanging_R,
    FishPostHang_R, FishLineBreak_R, FishTeasing_R, FishTeasRecursive_R, FishTeasPreJump_R, FishTeasJump_R,
    FishTeasPostJump_R, FishRetry_R, FishGiveUp_R, FishFlee_R, FishPostFlee_R, FishNamedPreLineBreak_R,
    ActFishNull_R = 83, ActFishReady_R, ActFishIdle_R, ActFishHook_R, ActFishAppear_R, ActFishPatrol_R,
    ActFishPluviose_R, ActFishSkill_R, ActFishBeat_R, ActFishDead_R, ActFishDefeat_R,
    Fighting1StepCycle_R = 94, Fighting2StepCycle_R, Fighting3StepCycle_R, DizzyCycle_R, StunCycle_R,
    JerkingFail1Cycle_R, JerkingFail2Cycle_R, RunAwayCycle_R, DirectionalJumpCycle_R,
    ReelUINull_R = 103, ReelUIReady_R, ReelUIReadyToCast_R, ReelUIPointerShow_R, ReelUIPointerHit_R, ReelUICastOK_R,
    ReelUICasting_R, ReelUIHitWater_R, ReelUIHooking_R, ReelUIActive_R, ReelUIPressActive_R, ReelUIActiveScaleUp_R,
    ReelUIActiveScaleDown_R, ReelUIInactive_R, ReelUIDraggingGo_R, ReelUIDraggingBack_R, ReelUIDraggingShak_R,
    ReelUIPowerGo_R, ReelUIPowerBack_R, ReelUIPowerShak_R, ReelUIPowerEnd_R, ReelUIRetry_R,
    CameraReady_R = 125, CameraIdle_R, CameraCastLookUp_R, CameraCastLookDown_R, CameraPerfectCasting_R,
    CameraWaiting_R, CameraPostWaiting_R, CameraFishChase_R, CameraPostFishChase_R, CameraZoomInOut_R,
    CameraLanding_R, CameraLandingLookDown_R, CameraLandingLookUp_R, CameraRetry_R, CameraBigFishLookYaw_R,
    CameraBigFishReady_R, CameraBigFishLookDown_R, CameraBigFishLookUp_R, CameraNamedFailZoomInOut_R,
    TutDragLead_R = 144, TutDragIntroduce_R, TutDragPause_R, TutDragDouble_R, TutDragPreLand_R,
    NewTutInitCtrl_R = 149, NewTutReadyCtrl_R, NewTutCastCtrl_R, NewTutNCastCtrl_R, NewTutPressCtrl_R,
    NewTutNPressCtrl_R, NewTutHPCtrl_R, NewTutHPLowCtrl_R, NewTutFishDeadCtrl_R, NewTutDisLessCtrl_R,
    NewTutDisAddCtrl_R, NewTutDisHighCtrl_R, NewTutDisDangerCtrl_R, NewTutDisWinCtrl_R, NewTutHighCtrl_R,
    NewTutBreakLineCtrl_R, NewTutBreakProtectCtrl_R, NewTutTensionCtrl_R, NewTutLowCtrl_R, NewTutUnHookCtrl_R,
    NewTutHookProtectCtrl_R)

ENUM(FSMEvent,
    NullEvent,
    GameInit_E = 1, GameReady_E, GameCast_E, GameWait_E, GameLoad_E, GameHook_E, GameFighting_E, GameLanding_E,
    GameDefeat_E, GameDefeatGuard_E, GameRetry_E, GamePause_E,
    LureReady_E = 13, LureIdle_E, LureCast_E, LurePostCast_E, LureEmitParticle_E, LureWait_E, LureStopAnimate_E,
    LureRetry_E,
    RodReady_E = 21, RodIdle_E, RodPreCast_E, RodCast_E, RodPostCast_E, RodWait_E, RodHook_E, RodPull_E, RodLanding_E,
    RodLineBreaking_E, RodStraighten_E, RodVibrat_E, RodPostVibrat_E, RodContinuePull_E, RodReleasePull_E,
    RodJerking_E, RodPostJerking_E, RodRetry_E, RodPause_E,
    LineReady_E = 40, LineStraight_E, LineCurve_E, LineCurveCalc_E, LineCurveStraight_E, LineLerpStraight_E,
    LineBreaking_E, LinePostLineBreaking_E, LineLanding_E, LineRetry_E,
    FishNull_E = 50, FishReady_E, FishIdle_E, FishHook_E, FishRunAway_E, FishPreFight_E, FishFighting_E,
    FishBossPreJump_E, FishPreJump_E, FishBossJumping_E, FishJumping_E, FishBossPostJump_E, FishPostJump_E,
    FishPreLand_E, FishPump_E, FishTurnTo_E, FishStru_E, FishLanding_E, FishLifting_E, FishWhiteOut_E, FishHanging_E,
    FishPostHang_E, FishLineBreak_E, FishTeasing_E, FishTeasRecursive_E, FishTeasPreJump_E, FishTeasJump_E,
    FishTeasPostJump_E, FishRetry_E, FishGiveUp_E, FishFlee_E, FishPostFlee_E, FishNamedPreLineBreak_E,
    ActFishNull_E = 83, ActFishReady_E, ActFishIdle_E, ActFishHook_E, ActFishAppear_E, ActFishPatrol_E,
    ActFishPluviose_E, ActFishSkill_E, ActFishBeat_E, ActFishDead_E, ActFishDefeat_E,
    Fighting1StepCycle_E = 94, Fighting2StepCycle_E, Fighting3StepCycle_E, DizzyCycle_E, StunCycle_E,
    JerkingFail1Cycle_E, JerkingFail2Cycle_E, RunAwayCycle_E, DirectionalJumpCycle_E,
    ReelUINull_E = 103, ReelUIReady_E, ReelUIReadyToCast_E, ReelUIPointerShow_E, ReelUIPointerHit_E, ReelUICastOK_E,
    ReelUICasting_E, ReelUIHitWater_E, ReelUIHooking_E, ReelUIActive_E, ReelUIPressActive_E, ReelUIActiveScaleUp_E,
    ReelUIActiveScaleDown_E, ReelUIInactive_E, ReelUIDraggingGo_E, ReelUIDraggingBack_E, ReelUIDraggingShak_E,
    ReelUIPowerGo_E, ReelUIPowerBack_E, ReelUIPowerShak_E, ReelUIPowerEnd_E, ReelUIRetry_E,
    CameraReady_E = 125, CameraIdle_E, CameraCastLookUp_E, CameraCastLookDown_E, CameraPerfectCasting_E,
    CameraWaiting_E, CameraPostWaiting_E, CameraFishChase_E, CameraPostFishChase_E, CameraZoomInOut_E,
    CameraLanding_E, CameraLandingLookDown_E, CameraLandingLookUp_E, CameraRetry_E, CameraBigFishLookYaw_E,
    CameraBigFishReady_E, CameraBigFishLookDown_E, CameraBigFishLookUp_E, CameraNamedFailZoomInOut_E,
    TutDragLead_E = 144, TutDragIntroduce_E, TutDragPause_E, TutDragDouble_E, TutDragPreLand_E,
    NewTutInitCtrl_E = 149, NewTutReadyCtrl_E, NewTutCastCtrl_E, NewTutNCastCtrl_E, NewTutPressCtrl_E,
    NewTutNPressCtrl_E, NewTutHPCtrl_E, NewTutHPLowCtrl_E, NewTutFishDeadCtrl_E, NewTutDisLessCtrl_E,
    NewTutDisAddCtrl_E, NewTutDisHighCtrl_E, NewTutDisDangerCtrl_E, NewTutDisWinCtrl_E, NewTutHighCtrl_E,
    NewTutBreakLineCtrl_E, NewTutBreakProtectCtrl_E, NewTutTensionCtrl_E, NewTutLowCtrl_E, NewTutUnHookCtrl_E,
    NewTutHookProtectCtrl_E)
// clang-format on

}  // namespace game
