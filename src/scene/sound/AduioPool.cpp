/*
 * Hands the sounds set on this component to those who play them: the menu's to VoiceCtrl_UIS, if
 * there is one, the others to GlobeBundle, where VoiceCtrl_EtcS fetches them.
 */
#include "scene/sound/AduioPool.h"

#include "boot/GlobeBundle.h"
#include "engine/sound.h"
#include "events/framework/activities.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

REGISTER(AduioPool, Component)

void AduioPool::OnCreated() {
  if (const Ref<VoiceCtrl_UIS> menus = VoiceCtrl_UIS::Instance) {
    // LoadSound takes the front of this list as menu music right after making the pool.
    menus->AddListAudio(ZqUtil::IsShowChristmas() ? ACSoundMain : ACSoundMain2);
    menus->_arrUIAudioClip = ArrACSoundUI;
  }
  GlobeBundle::ArrACSoundFight = ArrACSoundFight;
  GlobeBundle::ArrACSoundBgSea = ArrACSoundBgSea;
  GlobeBundle::ArrAquaEffectSound = ArrAquaEffectSound;
  GlobeBundle::ACSoundFish = ACSoundFish;
  GlobeBundle::ACSoundFishActHero = ACSoundFishActHero;
  GlobeBundle::BackGround_Boss = BackGround_Boss;
  GlobeBundle::ACSoundAquaEnv = ACSoundAquaEnv;
  GlobeBundle::ACSoindAquaEnvOth = ACSoindAquaEnvOth;
}

}  // namespace game
