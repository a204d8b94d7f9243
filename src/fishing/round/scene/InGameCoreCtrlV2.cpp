#include "fishing/round/scene/InGameCoreCtrlV2.h"

#include "engine/log.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/scene/ParticleEffManagerS.h"
#include "fishing/round/scene/TwinkleObject.h"
#include "scene/SceneObject.h"
#include "scene/water/WaterAWaterS.h"

namespace game {

REGISTER(InGameCoreCtrlV2, Component)

void InGameCoreCtrlV2::LoadRod() { NOT_BUILT(); }
void InGameCoreCtrlV2::LoadReel() { NOT_BUILT(); }
void InGameCoreCtrlV2::LoadLure() { NOT_BUILT(); }
void InGameCoreCtrlV2::LoadLine() { NOT_BUILT(); }
void InGameCoreCtrlV2::ChangeFishLine() { NOT_BUILT(); }
void InGameCoreCtrlV2::ActiveEquipment(bool) { NOT_BUILT(); }
void InGameCoreCtrlV2::TryFish(std::string_view) { NOT_BUILT(); }
void InGameCoreCtrlV2::TryHideFish() { NOT_BUILT(); }
void InGameCoreCtrlV2::TryClearFish() { NOT_BUILT(); }
void InGameCoreCtrlV2::ReadyCtrl() { NOT_BUILT(); }
void InGameCoreCtrlV2::MapGiftCtrl() { NOT_BUILT(); }
void InGameCoreCtrlV2::MapGiftShow() { NOT_BUILT(); }
void InGameCoreCtrlV2::PlayEnvirSound() { NOT_BUILT(); }
void InGameCoreCtrlV2::StopEnvirSound() { NOT_BUILT(); }
void InGameCoreCtrlV2::PlayEffectSound(INGAME_EFFECT_SOUND, float, bool) { NOT_BUILT(); }
void InGameCoreCtrlV2::StopEffectSound(INGAME_EFFECT_SOUND) { NOT_BUILT(); }
void InGameCoreCtrlV2::PlayFightingSound() { NOT_BUILT(); }
void InGameCoreCtrlV2::StopFightingSound() { NOT_BUILT(); }
void InGameCoreCtrlV2::PauseFightingSound() { NOT_BUILT(); }
void InGameCoreCtrlV2::SafeStopAllEffectSound() { NOT_BUILT(); }
void InGameCoreCtrlV2::ChangeSoundVolume() { NOT_BUILT(); }
void InGameCoreCtrlV2::OnCreated() { NOT_BUILT(); }
void InGameCoreCtrlV2::OnStarted() { NOT_BUILT(); }

}  // namespace game
