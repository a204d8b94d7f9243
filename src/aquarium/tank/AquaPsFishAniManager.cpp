/*
 * Poses the model of a psionic fish and sets off its animations. The base class keeps one pose for
 * the tank and one for the screen, and InUI tells which is in use; the derived classes choose what
 * is played in the tank.
 */
#include "aquarium/tank/AquaPsFishAniManager.h"

#include "aquarium/tank/AquaFishCamera.h"
#include "engine/animator.h"
#include "engine/particles.h"
#include "engine/resources.h"

namespace game {

REGISTER(AquaPsFishAniManager, Component)
REGISTER(AquaMermaidFishManager, AquaPsFishAniManager)
REGISTER(AquaKunFishManager, AquaPsFishAniManager)

namespace {

constexpr std::size_t kTank = 0, kScreen = 1;
constexpr int kTankLayer = 0, kHeldLayer = 11;

}  // namespace

Ref<AquaPsFishAniManager> AquaPsFishAniManager::Of(const std::string& fish) {
  const Ref<Node> parent = AquaFishCamera::Instance->m_tmPsFishParent;
  Ref<Node> model = parent->Find(fish);
  if (!model) model = Resources::Make("AquaPsFish/" + fish, parent);
  if (!model) return nullptr;
  // Find looks for this name next time, so the model is made once and then used again.
  model->name(fish);
  model->active(true);
  return model->Get<AquaPsFishAniManager>();
}

void AquaPsFishAniManager::SetTranform(std::size_t index) {
  // Each list needs an entry for both poses; at() throws when one is missing.
  node()->localPosition(m_PsPos.at(index));
  node()->localEuler(m_PsRot.at(index));
  node()->localScale(m_PsSca.at(index));
  node()->LayerBelow(index == kTank ? kTankLayer : kHeldLayer);
}

void AquaPsFishAniManager::Play(std::string_view trigger, bool isPlyEffect) {
  m_FishAni->SetTrigger(trigger);
  // "Swim2" counts too, while "Feed" switches the effect off.
  m_SwimEffect->active(trigger.starts_with("Swim"));
  m_UpStarEffect->active(trigger == "UpStar" && isPlyEffect);
}

void AquaPsFishAniManager::StartPlayAni() {
  InUI = false;
  SetTranform(kTank);
}

void AquaPsFishAniManager::SetPlayAni(std::string_view trigger, bool isPlyEffect) {
  InUI = true;
  SetTranform(kScreen);
  Play(trigger, isPlyEffect);
}

void AquaMermaidFishManager::StartPlayAni() {
  // This has to come first: it clears InUI, and PlaySwim does nothing while that is set.
  AquaPsFishAniManager::StartPlayAni();
  PlaySwim();
}

void AquaMermaidFishManager::PlaySwim() {
  if (!InUI) Play(Random::Range(1, 3) == 1 ? "Swim" : "Feed");
}
void AquaMermaidFishManager::PlayIdle() { Play("Idle"); }

void AquaMermaidFishManager::PlayFeiWenAni() {
  // Copied once; later kisses play the same copy again.
  if (m_FeiWenTranPs->childCount() == 0) m_FeiWemObj->CopyInto(m_FeiWenTranPs);
  const Ref<Node> kiss = m_FeiWenTranPs->Child(0);
  kiss->active(true);
  kiss->Below<Particles>()->Play();
}

void AquaKunFishManager::StartPlayAni() {
  AquaPsFishAniManager::StartPlayAni();
  ChangeAni();
}
// The upper bound is left out: a SwimNum of 3 gives Swim1 to Swim3.
void AquaKunFishManager::ChangeAni() { Play("Swim" + std::to_string(Random::Range(1, SwimNum + 1))); }

}  // namespace game
