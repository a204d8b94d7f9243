// A little story at a fishing place, seen by a camera of its own: it comes out of the dark, plays for its time and ends
// in white. However it ends, the place gets back its camera, the player's finger, its time and its sound.
#pragma once

#include <optional>

#include "engine/camera.h"
#include "fishing/round/scene/IAnimPlay.h"
#include "ui/mask/View_Masks.h"

namespace game {

class ColorAdjustEffect;

class IntroScene : public IAnimPlay {
 public:
  float GetTime() override { return time_; }
  int index() override { return -1; }  // in no list
  void PlayAnim() override;
  void StopAnim() override;
  bool GetAnimState() override { return isPlay; }

  bool isPlay = false, isPlayed = false;
  Ref<Node> mainCamera;  // of the place

 protected:
  explicit IntroScene(float seconds) : time_or(seconds), time_(seconds) {}
  void OnCreated() override;
  void Tick() override;
  void OnDestroyed() override { GiveBack(); }

  virtual void Sustain() {}                                     // while its time runs
  virtual void Act() {}                                         // moves what it tells of
  virtual Ref<Node> Stage() const { return node()->parent(); }  // goes when it is over
  virtual void TakePlace();
  virtual void GiveBack();

  Ref<Camera> m_camera;
  Ref<Node> m_ocean;  // is there only while it plays
  Ref<ColorAdjustEffect> m_ColorEffect;
  const float time_or;
  float time_;

 private:
  void End();
  std::optional<InputLock> m_lock;
  bool m_isBlurred = false;
  FIELDS(IntroScene, isPlay, m_camera, m_ocean, m_ColorEffect)
};

}  // namespace game
