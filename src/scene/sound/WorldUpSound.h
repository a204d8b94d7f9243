// Sounds that the clips of a template call.
#pragma once

#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

class WorldUpSound : public Component {
 public:
  void PiPiPi() { VoiceCtrl_UIS::Play(Pi); }
  void Boom() { VoiceCtrl_UIS::Play(zq_UI_SOUND::Record); }

 private:
  zq_UI_SOUND Pi = zq_UI_SOUND::RandomAttr;
  FIELDS(WorldUpSound, Pi)
  OPERATIONS(WorldUpSound, PiPiPi, Boom)
};

}  // namespace game
