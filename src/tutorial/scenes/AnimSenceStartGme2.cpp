#include "tutorial/scenes/AnimSenceStartGme2.h"

#include <algorithm>

#include "engine/animator.h"
#include "engine/environment.h"
#include "engine/model.h"
#include "engine/sound.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "scene/CameraEffects.h"
#include "scene/sound/VoiceCtrl_EtcS.h"
#include "scene/water/WaterAWaterS.h"
#include "tutorial/Tut_Switch.h"
#include "web/EVT.h"

namespace game {

REGISTER(AnimSenceStartGme2, IntroScene)

void AnimSenceStartGme2::OnCreated() {
  IntroScene::OnCreated();
  TakePlace();
}

void AnimSenceStartGme2::TakePlace() {
  IntroScene::TakePlace();
  Screen::on(false);
  const Ref<InGameCoreCtrlV2> place = FSMManager::GetGameCoreCtrl();
  if (place && place->m_SoundObject) place->m_SoundObject->BG_Ingame->volume(0);
}

void AnimSenceStartGme2::GiveBack() {
  IntroScene::GiveBack();
  Swell(1);
  if (m_shore > 0) Environment::Get().shore = m_shore;
  Screen::on(true);
  const Ref<InGameCoreCtrlV2> place = FSMManager::GetGameCoreCtrl();
  if (place && place->m_SoundObject) place->ChangeSoundVolume();
}

void AnimSenceStartGme2::Swell(float height) const {
  const Ref<WaterAWaterS> sea = Node::FindType<WaterAWaterS>();
  const Ref<Renderer> surface = sea ? sea->Get<Renderer>() : nullptr;
  if (surface) surface->material()->number("_BumpSize", height);
}

void AnimSenceStartGme2::Follow(const Ref<Node>& who, std::vector<Vec3> way, float seconds, ActionDefault arrived) {
  constexpr float ahead = 0.3F;
  Tween::Path(who, std::move(way), seconds, true, who == m_fish ? ahead : 0)
      .Ease(Ease::Linear)
      .OnEnd(std::move(arrived));
}

void AnimSenceStartGme2::OnStarted() {
  m_sounds = m_Auido->AllBelow<SoundSource>(Node::Inactive);
  m_shore = Environment::Get().shore;
  if (Tut_Switch::sm_bFirstInGame) EVT::Tut("GoFishing", "35");
  Swell(1);

  m_fish = fish->Copy(m_Scene);
  m_fish->localScale(30);
  m_fish->localEuler({0, 150, 0});
  m_fish->position(m_Scene->ToWorld(doPath2.at(0)));
  suiHua->parent(m_fish);
  suiHua->localPosition({0, 0, 0.56F});
  Follow(m_fish, doPath2, 8, {this, [this] { Follow(m_fish, doPath3, 2.5F, {}); }});

  m_target = m_Player;
  Follow(node(), doPath1, 6, {this, &AnimSenceStartGme2::ComeAboard});
}

void AnimSenceStartGme2::ComeAboard() {
  node()->parent(m_Player);
  node()->localPosition({0, 3.22F, 1.01F});
  Swell(3);
  m_target = m_fish;
  haiou->Start();
}

void AnimSenceStartGme2::Act() {
  if (Screen::on()) Screen::on(false);  // windows of the place bring it back
  constexpr float speed = 30;
  m_Player->position(m_Player->position() + m_Player->forward() * (speed * Time::delta()));
}

void AnimSenceStartGme2::LateTick() {
  if (!isPlay || time_ <= 0 || !m_target) return;
  const Vec3 point = m_target->position() + m_target->forward() * 5.0F + m_target->up() * 1.6F;
  const Quat turn = Math::LookRotation(point - node()->position());
  node()->rotation(Math::Slerp(node()->rotation(), turn, Time::delta() * camerFoll * 100));
  Environment::Get().shore = m_shore + Math::Length(node()->position());  // it lies around the place
}

void AnimSenceStartGme2::Sustain() {
  const auto sound = [this](std::size_t i) {
    const bool isNew = i < m_sounds.size() && !m_sounds[i]->enabled();
    if (isNew) m_sounds[i]->enabled(true);
    return isNew;
  };
  if (time_ <= 2 && sound(0)) Time::scale(0.1F);
  if (time_ <= 1.8F) sound(1);
  if (time_ <= 1.7F) Time::scale(1);
  if (time_ > 1) return;
  m_ColorEffect->saturation += 3 * Time::delta();
  m_ColorEffect->brightness = m_ColorEffect->saturation;
  m_ColorEffect->colorRange = 1 - std::max(time_, 0.0F);  // into its colour, which is white
  m_Blur->BlurSize += 0.05F * Time::delta();
}

}  // namespace game
