#include "tutorial/scenes/IntroScene.h"

#include "core/timers/countdowns.h"
#include "engine/time.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "scene/CameraEffects.h"
#include "scene/CameraSubst.h"

namespace game {

REGISTER(IntroScene, Component)

void IntroScene::OnCreated() {
  if (const Ref<GameCameraCtrl> camera = FSMManager::GetGameCameraCtrl()) mainCamera = camera->node();
}

void IntroScene::TakePlace() {
  if (mainCamera) mainCamera->active(false);
  m_isBlurred = m_isBlurred || CameraSubst::BlurEnabled();
  CameraSubst::SetFailedBlur(false);
}

void IntroScene::GiveBack() {
  if (mainCamera) mainCamera->active(true);
  if (std::exchange(m_isBlurred, false)) CameraSubst::SetFailedBlur(true);
  m_lock.reset();
  Time::scale(1);
}

void IntroScene::PlayAnim() {
  isPlay = true;
  TakePlace();
  m_lock.emplace();
}

void IntroScene::StopAnim() {
  isPlay = false;
  GiveBack();
}

void IntroScene::Tick() {
  if (!isPlay) {
    if (isPlayed) Destroy(Stage());
    return;
  }
  if (!std::exchange(isPlayed, true)) {
    m_camera->node()->active(true);
    m_camera->enabled(true);
    m_ocean->active(true);
  }
  if (m_ColorEffect->brightness <= 1) m_ColorEffect->brightness += Time::delta();
  ZqUtil::TimerUtil(time_, time_or, {this, &IntroScene::Sustain}, {this, &IntroScene::End});
  if (isPlay) Act();
}

void IntroScene::End() {
  m_camera->enabled(false);
  StopAnim();
  GameCameraCtrl::AnimSceneClose();
}

}  // namespace game
