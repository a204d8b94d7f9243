// Turns the reel's model while line is wound in.
#pragma once

#include "core/Singletons.h"

namespace game {

class GameReelCtrl : public Component {
 public:
  void PlayReelForward(float speed);  // kept between 0.3 and 1
  void PlayReelBackward();            // it stands where it is

 protected:
  void OnCreated() override;

 private:
  Ref<ClipPlayer> animReel;
};

}  // namespace game
