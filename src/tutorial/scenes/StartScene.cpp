/*
 * Moves a launch across the water while the scene plays, and keeps the screen off from taking the
 * place until giving it back. It hangs its own steps on the hooks of IntroScene, and Dazzle lets a
 * subclass raise glare and blur by the second.
 */
#include "tutorial/scenes/StartScene.h"

#include "engine/sound.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "scene/CameraEffects.h"
#include "tutorial/Tut_Switch.h"
#include "web/EVT.h"

namespace game {

REGISTER(StartScene, IntroScene)

void StartScene::OnCreated() {
  // Goes first, because it finds the main camera that TakePlace switches off.
  IntroScene::OnCreated();
  if (isPlay) TakePlace();
}

void StartScene::OnStarted() {
  m_sounds = m_Auido->AllBelow<SoundSource>(Node::Inactive);
  if (Tut_Switch::sm_bFirstInGame) EVT::Tut("GoFishing", "35");
}

void StartScene::TakePlace() {
  IntroScene::TakePlace();
  Screen::on(false);
}

void StartScene::GiveBack() {
  IntroScene::GiveBack();
  Screen::on(true);
}

void StartScene::Act() {
  if (Screen::on()) Screen::on(false);  // windows of the place bring it back
  constexpr float speed = 30;
  m_Player->position(m_Player->position() + m_Player->forward() * (speed * Time::delta()));
}

void StartScene::Dazzle(float color, float blur) {
  m_ColorEffect->saturation += color * Time::delta();
  // Above 1 the fade-in of Tick leaves it alone: at color 2 and a frame of 0.05 s, a saturation of
  // 1 makes both 1.1.
  m_ColorEffect->brightness = m_ColorEffect->saturation;
  m_Blur->BlurSize += blur * Time::delta();
}

}  // namespace game
