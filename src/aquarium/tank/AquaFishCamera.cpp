/*
 * Takes a fish out of the swarm, holds it before an eye of its own and puts it back. ShowFishInfo
 * starts Hold, whose Take stores the fish's place and scale in a list before it poses the model;
 * HideFish only leads to a change of flags. Tick does the rest: it hands fish back through
 * EndAnimation, the oldest first, and turns the one that is left. So a new fish can be taken
 * before the old one has gone.
 */
#include "aquarium/tank/AquaFishCamera.h"

#include <cmath>

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/tank/AquaCore.h"
#include "aquarium/tank/AquaFObject.h"
#include "aquarium/tank/fishes.h"
#include "data/tables/FishTables.h"
#include "engine/animator.h"
#include "engine/camera.h"
#include "engine/time.h"
#include "engine/touch.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/fish/zq_FishAni.h"
#include "scene/CameraEffects.h"

namespace game {

REGISTER(AquaFishCamera, Component)

namespace {

constexpr int kTankLayer = 0, kHeldLayer = 11;  // the tank's blurred eye does not see the latter

void SwimAt(const Ref<Node>& fish, float speed) {
  const Ref<ClipPlayer> clips = fish->Below<ClipPlayer>();
  const char* const swim = zq_FishAni::TryAnimName(zq_FISH_ANI_TYPE::Swim);
  if (!clips) return;
  (*clips)[swim].speed = speed;
  clips->Start(swim);
}

}  // namespace

void AquaFishCamera::Created() {
  imageEffectBlurBox = node()->Add<ImageEff_BoxBlur>();
  imageEffectBlurBox->BlurSize = 0;
  imageEffectBlurBox->wholeFrom = 0.2F;  // that of all its windows
}

// --- A fish is held

bool AquaFishCamera::ShowFishInfo(const std::string& strFishAquaID, const std::string& strFishId) {
  if (m_bShowing) return false;
  // Still set from the last fish that was let go; left so, Tick would send the new one away too.
  m_bDisappearAni = false;
  start(Hold(strFishAquaID, strFishId));
  return true;
}

// Both strings are copies, since the routine goes on after its caller has returned.
Routine AquaFishCamera::Hold(std::string strFishAquaID, std::string strFishId) {
  m_bShowing = true;
  const Ref<Node> fish = AquaCore::Instance ? AquaCore::Instance->GetFishObjectNew(strFishAquaID) : nullptr;
  if (fish) Take(fish, strFishId);
  co_await NextFrame();
  m_bShowing = false;
  m_bShow = static_cast<bool>(fish);
}

void AquaFishCamera::Take(const Ref<Node>& fish, const std::string& strFishId) {
  // AquaFObject's Tick does nothing in this state, so the fish stays where it is put.
  fish->Get<AquaFObject>()->m_enFishState = AquaFishState::Show;
  fish->LayerBelow(kHeldLayer);
  // Stored before the pose changes, and before the row is looked up, so that a fish without a row
  // can be put back as well.
  m_listFishChain.push_back({fish, fish->localPosition(), fish->localScale()});
  const Ptr<zq_Data_AquaFish> row = AquaRowOf(strFishId);
  if (!row) return;
  fish->localScale(row->m_fScaleFishInfo);
  fish->localEuler({row->m_fRotXFishInfo, -90, row->m_fRotZFishInfo});
  fish->localPosition({row->m_fPosXFishInfo, row->m_fPosYFishInfo, row->m_fPosZFishInfo});
  SwimAt(fish, 0.5F);
}

// --- It goes back

void AquaFishCamera::HideFish() {
  if (m_bShow) start(LetGo());
}

Routine AquaFishCamera::LetGo() {
  co_await Seconds(0.01F);
  m_bDisappearAni = true;
  m_bShow = false;
}

void AquaFishCamera::EndAnimation(bool bLastIdxRemove) {
  constexpr float outside = 7;
  if (m_listFishChain.empty() || (!bLastIdxRemove && m_listFishChain.size() < 2)) return;
  const Held held = m_listFishChain.front();
  m_listFishChain.erase(m_listFishChain.begin());
  if (!held.fish) return;
  held.fish->LayerBelow(kTankLayer);
  // It comes back at the side with its old height, depth and scale, and swims on from there once
  // it is MoveFree.
  held.fish->localPosition({outside, held.place.y, held.place.z});
  held.fish->localScale(held.scale);
  held.fish->Get<AquaFObject>()->m_enFishState = AquaFishState::MoveFree;
  SwimAt(held.fish, 0.7F);
}

void AquaFishCamera::RemoveFirstChain() {
  if (!m_listFishChain.empty()) m_listFishChain.erase(m_listFishChain.begin());
}

void AquaFishCamera::Reset() {
  m_bShowing = m_bShow = m_bDisappearAni = false;
  m_listFishChain.clear();
}

// --- The finger turns it

void AquaFishCamera::Tick() {
  if (m_bShow) OnSpiningFish();
  if (m_listFishChain.empty()) return;
  // One is replacing the other: the old one goes in this frame, and its spin is not passed on.
  if (m_listFishChain.size() > 1) {
    m_spin = 0;
    return EndAnimation(false);
  }
  if (m_bDisappearAni) return EndAnimation(true);
  if (m_listFishChain.front().fish) Turn(m_listFishChain.front().fish);
}

void AquaFishCamera::OnSpiningFish() {
  const std::vector<Touch::Finger>& fingers = Touch::fingers();
  if (m_listFishChain.empty() || fingers.size() != 1) return;
  const Touch::Finger& finger = fingers.front();
  if (Touch::Find(finger.position)) return;  // it is the interface's
  const float across = AquaUISceneManager::IsCrosswise() ? -finger.movement.y : finger.movement.x;
  // A movement of 5 gives 100 and so -300 degrees a second; from 7.5 on the limit keeps it at 450
  // either way.
  m_spin = -3 * Math::Clamp(20 * across, -150.0F, 150.0F);
  if (finger.phase != TouchPhase::Moved && finger.phase != TouchPhase::Ended) return;
  const Camera::Ray ray = subCamera->ScreenRay(finger.position);
  AquaCore::Instance->MoveGetActivityCoin(ray.from, ray.direction);
}

// Let go, it turns ever slower and stops at one of its four sides.
void AquaFishCamera::Turn(const Ref<Node>& fish) {
  fish->Rotate({0, m_spin * Time::delta(), 0});
  if (!Touch::fingers().empty()) return;
  m_spin *= 1 - Math::Clamp01(Time::delta());
  const float yaw = std::abs(fish->localEuler().y);
  // Each side is a window of one degree, so the fish stops there once it is slow; a spin of
  // several degrees a frame can pass over it.
  for (const float side : {90.0F, 180.0F, 270.0F, 359.0F}) {
    if (yaw > side && yaw < side + 1) m_spin = 0;
  }
}

void AquaFishCamera::PlayBlurAnima(float value, float timer) {
  const Ref<ImageEff_BoxBlur> blur = imageEffectBlurBox;
  // A tween that still runs would pull the size towards its own value at the same time.
  Tween::KillAll(blur);
  Tween::To(blur, [blur] { return blur->BlurSize; }, [blur](float size) { blur->BlurSize = size; }, value, timer);
}

}  // namespace game
