/*
 * Runs a staged scene that borrows the fishing place for a while. PlayAnim takes the place and
 * begins; Tick then fades the picture in, runs the timer, lets the subclass move things through
 * Act, and fades to white. End gives the place back and tells GameCameraCtrl; the Tick after that
 * destroys the stage. m_shore holds the borrowed shore value and doubles as the sign that the
 * place is taken.
 */
#include "tutorial/scenes/IntroScene.h"

#include <algorithm>

#include "core/pool/GameObjectPool.h"
#include "core/timers/countdowns.h"
#include "engine/animator.h"
#include "engine/environment.h"
#include "engine/sound.h"
#include "engine/time.h"
#include "fishing/fish/zq_FishAni.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/scene/CreateFishing.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "hub/settings/zq_SettingData.h"
#include "player/zq_UserInfo.h"
#include "scene/CameraEffects.h"
#include "scene/CameraSubst.h"

namespace game {

REGISTER(IntroScene, Component)

void IntroScene::FindPlace() {
  if (const Ref<GameCameraCtrl> camera = FSMManager::GetGameCameraCtrl()) mainCamera = camera->node();
  const Ref<InGameCoreCtrlV2> place = FSMManager::GetGameCoreCtrl();
  if (place && index() >= 0) place->animSceneList.at(static_cast<std::size_t>(index())) = this;
}

Routine IntroScene::BringFish(std::string shader, int layer, ActionGeneric<Ref<Node>> place) {
  const auto take = [this, shader, layer, place](const Ref<Node>& fish) {
    if (!fish) return;
    m_fish = fish;
    CreateFishing::SetShader(fish, shader, true);
    fish->LayerBelow(layer);
    place(fish);
  };
  if (CreateFishing::Instance) {
    co_await CreateFishing::Instance->LoadFish(fishID, FishShaderMode::normal, {this, take});
  }
  IsLoadCompleted = true;
}

// --- What the place lends

void IntroScene::TakePlace() {
  // A second call must not get past here, or m_shore would take over the value that Tick has
  // written meanwhile.
  if (m_shore) return;
  m_shore = Environment::Get().shore;
  if (mainCamera) mainCamera->active(false);
  m_isBlurred = CameraSubst::BlurEnabled();
  CameraSubst::SetFailedBlur(false);
}

void IntroScene::GiveBack() {
  // Makes a repeated call do nothing here: StopAnim gives back at the end, and OnDestroyed calls
  // again for a scene cut off in the middle.
  if (!m_shore) return;
  Environment::Get().shore = *m_shore;
  m_shore.reset();
  m_lock.reset();
  if (mainCamera) mainCamera->active(true);
  if (m_isBlurred) CameraSubst::SetFailedBlur(true);
  Time::scale(1);
}

void IntroScene::OnDestroyed() {
  GiveBack();
  if (m_fish) GameObjectPool::instance()->MyDestory(m_fish);
}

// --- The play

void IntroScene::PlayAnim() {
  isPlay = true;
  TakePlace();
  m_lock.emplace();
  Begin();
}

void IntroScene::StopAnim() {
  isPlay = false;
  GiveBack();
}

void IntroScene::Begin() {
  isPlayed = true;
  const Ptr<zq_SettingData>& settings = zq_UserInfo::SetData;
  for (const Ref<SoundSource>& sound : Stage()->AllBelow<SoundSource>(Node::Inactive)) {
    if (settings && !settings->m_bEffect) sound->volume(0);
  }
  m_camera->node()->active(true);
  m_camera->enabled(true);
  m_ocean->active(true);
}

void IntroScene::Tick() {
  if (!isPlay) {
    if (isPlayed) Destroy(Stage());
    return;
  }
  // isPlay can be set as a field, without PlayAnim. Such a scene must have called TakePlace by
  // now, since this method reads *m_shore below; StartScene does it in OnCreated.
  if (!isPlayed) Begin();
  float& brightness = m_ColorEffect->brightness;
  if (brightness < 1) brightness = std::min(brightness + Time::delta(), 1.0F);
  ZqUtil::TimerUtil(time_, time_or, {this, &IntroScene::Sustain}, {this, &IntroScene::End});
  // The timer may have called End, which empties m_shore; going on would read it.
  if (!isPlay) return;
  // 0 until the last second, then rising: with 0.25 s left it is 0.75.
  m_ColorEffect->colorRange = std::clamp(1 - time_, 0.0F, 1.0F);  // into white
  if (m_fish) zq_FishAni::SwimOn(m_fish->Below<ClipPlayer>());
  Act();
  // The land that the water mirrors lies around the place.
  Environment::Get().shore = *m_shore + Math::Length(m_camera->node()->position());
}

void IntroScene::End() {
  m_camera->enabled(false);
  StopAnim();
  GameCameraCtrl::AnimSceneClose();
}

}  // namespace game
