/*
 * Leads the camera and a giant copy of the fish along set ways, then puts the camera aboard the
 * launch. OnStarted starts both ways, and the end of the camera's way calls ComeAboard. LateTick
 * keeps the camera turned to m_target, which is the launch until then and the giant afterwards.
 * TakePlace silences the background sound of the place, and GiveBack restores it along with the
 * waves.
 */
#include "tutorial/scenes/AnimSenceStartGme2.h"

#include "engine/animator.h"
#include "engine/model.h"
#include "engine/sound.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "scene/CameraEffects.h"
#include "scene/sound/VoiceCtrl_EtcS.h"
#include "scene/water/WaterAWaterS.h"

namespace game {

REGISTER(AnimSenceStartGme2, StartScene)

namespace {

Tween Follow(const Ref<Node>& who, std::vector<Vec3> way, float seconds, float lookAhead) {
  return Tween::Path(who, std::move(way), seconds, true, lookAhead).Ease(Ease::Linear);
}

}  // namespace

void AnimSenceStartGme2::TakePlace() {
  StartScene::TakePlace();
  const Ref<InGameCoreCtrlV2> place = FSMManager::GetGameCoreCtrl();
  if (place && place->m_SoundObject) place->m_SoundObject->BG_Ingame->volume(0);
}

void AnimSenceStartGme2::GiveBack() {
  StartScene::GiveBack();
  Swell(1);
  const Ref<InGameCoreCtrlV2> place = FSMManager::GetGameCoreCtrl();
  if (place && place->m_SoundObject) place->ChangeSoundVolume();
}

void AnimSenceStartGme2::Swell(float height) const {
  const Ref<WaterAWaterS> sea = Node::FindType<WaterAWaterS>();
  const Ref<Renderer> surface = sea ? sea->Get<Renderer>() : nullptr;
  // The height stays on the sea's material until it is set again, which is why GiveBack goes back
  // to 1. Without a sea or its renderer nothing happens.
  if (surface) surface->material()->number("_BumpSize", height);
}

void AnimSenceStartGme2::OnStarted() {
  StartScene::OnStarted();
  Swell(1);
  m_giant = fish->Copy(m_Scene);
  m_giant->localScale(30);
  m_giant->localEuler({0, 150, 0});
  // The giant starts where its way does; at() throws if doPath2 is empty.
  m_giant->localPosition(doPath2.at(0));
  suiHua->parent(m_giant);
  suiHua->localPosition({0, 0, 0.56F});
  constexpr float ahead = 0.3F;
  Follow(m_giant, doPath2, 8, ahead).OnEnd({this, [this] { Follow(m_giant, doPath3, 2.5F, ahead); }});

  m_target = m_Player;
  // The camera arrives after 6 seconds, when the giant has 2 of its first way and 2.5 of its
  // second left, 4.5 in all.
  Follow(node(), doPath1, 6, 0).OnEnd({this, &AnimSenceStartGme2::ComeAboard});
}

void AnimSenceStartGme2::ComeAboard() {
  // The parent comes first, so that the position counts from the launch and the camera rides
  // along.
  node()->parent(m_Player);
  node()->localPosition({0, 3.22F, 1.01F});
  Swell(3);
  m_target = m_giant;
  haiou->Start();
}

void AnimSenceStartGme2::LateTick() {
  if (!isPlay || time_ <= 0 || !m_target) return;
  // Aims 5 units ahead of the target and 1.6 above it, not at its middle.
  const Vec3 point = m_target->position() + m_target->forward() * 5.0F + m_target->up() * 1.6F;
  const Quat turn = Math::LookRotation(point - node()->position());
  node()->rotation(Math::Slerp(node()->rotation(), turn, Time::delta() * camerFoll * 100));
}

void AnimSenceStartGme2::Sustain() {
  const auto sound = [this](std::size_t i) {
    // True just in the frame that turns the source on. A source that is missing gives false, and
    // then the slow motion tied to sound 0 doesn't start either.
    const bool isNew = i < m_sounds.size() && !m_sounds[i]->enabled();
    if (isNew) m_sounds[i]->enabled(true);
    return isNew;
  };
  if (time_ <= 2 && sound(0)) Time::scale(0.1F);
  if (time_ <= 1.8F) sound(1);
  // Comes after the slowdown, so if a long frame passes both 2 and 1.7 at once, the normal pace
  // wins.
  if (time_ <= 1.7F) Time::scale(1);
  if (time_ <= 1) Dazzle(3, 0.05F);
}

}  // namespace game
