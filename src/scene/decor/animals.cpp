/*
 * Sends out batches of animals by day and changes the texture of a gull with the time of day. Tick
 * starts a batch when one child is left, GetHe adds an animal from time to time until there are
 * randChild children, and InstanGo makes each copy. isInstanHe is false during a batch, so Tick
 * cannot start a second one.
 */
#include "scene/decor/animals.h"

#include "engine/tween.h"
#include "scene/sound/VoiceCtrl_UIS.h"

namespace game {

REGISTER(SecondSenceAnim, Component)
REGISTER(HaiOuAnim, Component)

namespace {

constexpr Color kDusk{219 / 255.0F, 98 / 255.0F, 26 / 255.0F, 1};

void Colour(const Ref<Node>& animals) {
  for (const Ref<Renderer>& part : animals->AllBelow<Renderer>()) part->tint = kDusk;
}

void DestroyIn(const Ref<Node>& node, float seconds) {
  Tween::Delay(seconds).OnEnd([node] { Destroy(node); });
}

}  // namespace

void SecondSenceAnim::Behavior(DayState targetDayState) {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  isDay = targetDayState == DayState::baitian;
  if (he && isDay) {
    he->active(true);
    DestroyIn(he, 30);
  } else if (he && !he->active()) {
    Destroy(he);
  }
  if (targetDayState == DayState::bangwan) Colour(node());
}

void SecondSenceAnim::Tick() {
  if (!SceneEnvCtrl::IsSceneOn() || node()->childCount() != 1 || !isInstanHe || !isDay) return;
  isInstanHe = false;
  randChild = Random::Range(4, 7);
  Every(0.02F, [this] { GetHe(); }, "GetHe", 0);
}

void SecondSenceAnim::GetHe() {
  constexpr float pause = 10;
  isInstanHe = false;
  // A factor of 1 needs about 500 calls, or 10 seconds, for one animal; larger factors shorten the
  // wait.
  time += 0.02F * static_cast<float>(Random::Range(1, 6));
  if (time >= pause) {
    InstanGo();
    time = 0;
  }
  if (static_cast<int>(node()->childCount()) < randChild) return;
  CancelCalls("GetHe");
  isInstanHe = true;
}

void SecondSenceAnim::InstanGo() {
  const Ref<Node> animal = goHe->CopyInto(node());
  DestroyIn(animal, 35);
  animal->Get<Body>()->Push({Random::Range(20.0F, 40.0F), 0, 0});
  animal->localScale(Random::Range(0.5F, 1.0F) * 0.13F);
  animal->localPosition({0, Random::Range(-0.5F, 0.5F), 0});
  // A batch goes on after the day has ended, so late animals take the dusk colour here.
  if (!isDay) Colour(animal);
}

void HaiOuAnim::OnStarted() {
  for (const zq_UI_SOUND sound : {zq_UI_SOUND::Seagull, zq_UI_SOUND::Wing}) VoiceCtrl_UIS::Play(sound);
  DestroyIn(node(), 3);
}

void HaiOuAnim::Behavior(DayState targetDayState) {
  if (m_Material && SceneEnvCtrl::IsSceneOn()) m_Material->texture(OfState(m_Texture2Ds, targetDayState));
}

}  // namespace game
