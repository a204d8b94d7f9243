// A little story at a fishing place, seen by a camera of its own: it comes out of the dark, plays for its time and ends
// in white. However it ends, the place gets back its camera, the player's finger, its time and its look.
#pragma once

#include <optional>
#include <string>

#include "core/Callbacks.h"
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
  std::string fishID = "fish_3_10";

 protected:
  explicit IntroScene(float seconds) : time_or(seconds), time_(seconds) {}
  void OnCreated() override { FindPlace(); }
  void Tick() override;
  void OnDestroyed() override;

  void FindPlace();  // and enters itself in the list there
  // Gives the fish to `place`. Then the scene is loaded, and also when no fish could be.
  Routine BringFish(std::string shader, int layer, ActionGeneric<Ref<Node>> place);

  virtual void TakePlace();
  virtual void GiveBack();
  virtual void Sustain() {}                                     // while its time runs
  virtual void Act() {}                                         // moves what it tells of
  virtual Ref<Node> Stage() const { return node()->parent(); }  // goes when it is over

  Ref<Camera> m_camera;
  Ref<Node> m_ocean;  // what is there only while it plays, the fish too
  Ref<ColorAdjustEffect> m_ColorEffect;
  Ref<Node> m_fish;
  const float time_or;
  float time_;

 private:
  void Begin();
  void End();

  Ref<Node> mainCamera;  // of the place
  std::optional<InputLock> m_lock;
  std::optional<float> m_shore;  // the environment's, while the scene has the place
  bool m_isBlurred = false;
  FIELDS(IntroScene, isPlay, fishID, m_camera, m_ocean, m_ColorEffect)
};

}  // namespace game
