// All sounds of the game, as the template "voicePool" lists them. Made once, it hands them to those who play them.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class AduioPool : public Component {
 protected:
  void OnCreated() override;

 private:
  using Clip = Ptr<SoundClip>;
  Clip ACSoundMain, ACSoundMain2;  // the menu's music, with festive decoration and without
  Clip ACSoundFish, ACSoundFishActHero, BackGround_Boss;
  Clip ACSoundAquaEnv, ACSoindAquaEnvOth;
  std::vector<Clip> ArrACSoundUI, ArrACSoundFight, ArrACSoundBgSea, ArrAquaEffectSound;  // by their numbers
  FIELDS(AduioPool, ACSoundMain, ACSoundMain2, ArrACSoundUI, ArrACSoundFight, ArrACSoundBgSea, ACSoundFish,
         ACSoundFishActHero, BackGround_Boss, ACSoundAquaEnv, ACSoindAquaEnvOth, ArrAquaEffectSound)
};

}  // namespace game
