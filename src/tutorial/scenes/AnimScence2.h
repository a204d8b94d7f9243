// What a quest tells of: a shadow glides towards the boat, and the marlin that cast it leaps beside it.
#pragma once

#include "engine/clip.h"
#include "tutorial/scenes/IntroScene.h"

namespace game {

class AnimScence2 : public IntroScene {
 public:
  AnimScence2() : IntroScene(7) {}
  int index() override { return 1; }

 protected:
  void OnCreated() override { m_start = node()->localPosition(); }
  void OnStarted() override { start(Prepare()); }
  void Sustain() override;
  void Act() override;

 private:
  Routine Prepare();
  void Leap();
  void Play(std::size_t sound);

  Ref<Node> m_FishTF, m_PlayerTF;  // what the fish hangs on, and the boat
  float fishSpeed = 1;
  float distance = 0;                 // from the boat, within which it leaps
  Vec3 path1{0};                      // where the camera goes to
  ClipTrack curve;                    // how far the leap has turned the fish from upright to head first
  ClipTrack curve2;                   // how far the camera has come
  float duration = 1, duration2 = 1;  // the speeds of both
  float camerFoll = 3;
  Ref<Node> waterFloow, waterFloow2;  // splash where it leaves the water, and where it comes back
  Ref<SoundSource> m_Audio;
  std::vector<Ptr<SoundClip>> m_AudioClips;

  Vec3 m_start{0};  // of the camera
  float x = 0, x2 = 0, b = 1;
  bool m_isFalling = false;
  FIELDS(AnimScence2, m_FishTF, m_PlayerTF, fishSpeed, distance, path1, curve, curve2, duration, duration2, camerFoll,
         waterFloow, waterFloow2, m_Audio, m_AudioClips)
};

}  // namespace game
