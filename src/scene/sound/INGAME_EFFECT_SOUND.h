// The sounds of the fishing scene. Each has a source of its own.
#pragma once

#include "engine/fields.h"

namespace game {

// The values serve as indices: VoiceCtrl_EtcS finds both the source and the clip of an effect by
// them, from DecEnergy at 0. The order must therefore match the pool's list of fight sounds, and a
// name put in between shifts all that follow. Invalid, being -1, finds neither and stays silent.
ENUM(INGAME_EFFECT_SOUND, Invalid = -1, DecEnergy, CastA, CastB, FightingFailBG, Nice, Perfect, Slash, TensionWarning,
     Counting, FishJoggleSmall, BigNumber, Excellent01, Excellent02, Excellent03, Excellent04, Excellent05, Excellent06,
     Reeling, ResultMark, LureCasting, LureFallInto, RodCasting, FishJump, FishDive, FishSplash, CameraZoomIn,
     LineSnapped, RodSound01, RodSound02, ReelReleasing, JerkOK, RecordStamp, LandingResult, LandingResultBig,
     TouchFish, TextEffect01, TextEffect03, FishJoggleBossRare, Lightning, GlassBreak, GetAnger, ThrowRod, Whistle_0,
     Whistle_1, Whistle_2, Whistle_3, Whistle_4, FishJoggleLong, Limit_anger, Y_appear, Y_beat, Y_dead, Y_fail,
     Y_success, Y_threat, Y_PlayerBeat, KunFeng, KunJiao, KunJiaoXiao, kunTun, LineTight01, LineTight02, DragGood,
     DragPerfect, SndCrit, PowerMax, combshin, EFFECT_SOUND_MAX)

}  // namespace game
