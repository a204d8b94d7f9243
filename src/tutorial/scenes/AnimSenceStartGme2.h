// The first that a new player sees: his launch speeds towards the reef, and something huge keeps up with it.
#pragma once

#include <vector>

#include "tutorial/scenes/IntroScene.h"

namespace game {

class ImageEff_BoxBlur;

class AnimSenceStartGme2 : public IntroScene {
 public:
  AnimSenceStartGme2() : IntroScene(12) {}

 protected:
  void OnCreated() override;
  void OnStarted() override;
  void LateTick() override;
  void Sustain() override;
  void Act() override;
  Ref<Node> Stage() const override { return m_Scene; }
  void TakePlace() override;
  void GiveBack() override;

 private:
  void Follow(const Ref<Node>& who, std::vector<Vec3> way, float seconds, ActionDefault arrived);
  void ComeAboard();
  void Swell(float height) const;

  Ref<Node> m_Player;                           // the launch
  Ref<Node> fish;                               // of which it makes one
  std::vector<Vec3> doPath1, doPath2, doPath3;  // ways of the camera, and of the fish until and after it dives
  Ref<Node> suiHua;                             // what splashes at the fish's head
  Ref<Node> m_Auido;                            // two sounds for the leap, one after the other
  Ref<ClipPlayer> haiou;                        // gulls
  Ref<ImageEff_BoxBlur> m_Blur;
  Ref<Node> m_Scene;
  float camerFoll = 2.5F;  // how quickly the camera turns

  std::vector<Ref<SoundSource>> m_sounds;
  Ref<Node> m_fish, m_target;
  float m_shore = 0;  // the environment's
  FIELDS(AnimSenceStartGme2, m_Player, fish, doPath1, doPath2, doPath3, suiHua, m_Auido, haiou, m_Blur, m_Scene,
         camerFoll)
};

}  // namespace game
