// The first that a new player sees: something huge keeps up with his launch and leaps before it.
#pragma once

#include "tutorial/scenes/StartScene.h"

namespace game {

class AnimSenceStartGme2 : public StartScene {
 public:
  AnimSenceStartGme2() : StartScene(12) {}

 protected:
  void OnStarted() override;
  void LateTick() override;
  void TakePlace() override;
  void GiveBack() override;
  void Sustain() override;
  Ref<Node> Stage() const override { return m_Scene; }

 private:
  void ComeAboard();
  void Swell(float height) const;

  Ref<Node> fish;                               // of which it makes one
  std::vector<Vec3> doPath1, doPath2, doPath3;  // ways of the camera, and of the fish until and after it dives
  Ref<Node> suiHua;                             // splashes at the fish's head
  Ref<ClipPlayer> haiou;                        // gulls
  Ref<Node> m_Scene;
  float camerFoll = 2.5F;  // how quickly the camera turns

  Ref<Node> m_giant, m_target;
  FIELDS(AnimSenceStartGme2, fish, doPath1, doPath2, doPath3, suiHua, haiou, m_Scene, camerFoll)
};

}  // namespace game
