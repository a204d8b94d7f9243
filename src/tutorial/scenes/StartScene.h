// How the game begins: a launch speeds over the sea, and there is nothing yet that a player could touch.
#pragma once

#include "tutorial/scenes/IntroScene.h"

namespace game {

class ImageEff_BoxBlur;

class StartScene : public IntroScene {
 protected:
  using IntroScene::IntroScene;
  void OnCreated() override;
  void OnStarted() override;
  void TakePlace() override;
  void GiveBack() override;
  void Act() override;
  void Dazzle(float color, float blur);  // so much more in a second

  Ref<Node> m_Player;  // the launch
  Ref<Node> m_Auido;   // sounds for certain moments, one after the other
  Ref<ImageEff_BoxBlur> m_Blur;
  std::vector<Ref<SoundSource>> m_sounds;
  FIELDS(StartScene, m_Player, m_Auido, m_Blur)
};

}  // namespace game
