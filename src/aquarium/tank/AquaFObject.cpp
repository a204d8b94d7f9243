#include "aquarium/tank/AquaFObject.h"

#include <cmath>

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/tank/AquaCore.h"
#include "core/pool/GameObjectPool.h"
#include "engine/camera.h"
#include "engine/time.h"
#include "engine/widgets.h"

namespace game {

REGISTER(SwimmingFish, Component)
REGISTER(AquaFObject, SwimmingFish)

namespace {

// The picture, so that a fish that drifts up or down would soon be gone.
bool IsLow() { return AquaUISceneManager::IsCrosswise() || Screen::width() > Screen::height(); }

}  // namespace

void AquaFObject::Init() {
  Begin();
  node()->localScale(m_fishModelSize);
  m_bGoalUp = Random::Range(0, 2) == 0;
  AquaUISceneManager::instance()->EventScreenTurn += {this, &AquaFObject::OnScreenTurned};
}

// On its side the picture shows less of the tank: the fish comes there once the eye has turned, from its edge if it is
// out of sight.
void AquaFObject::OnScreenTurned(bool isCrosswise) {
  constexpr float turning = 1, edge = 0.2F;
  if (!isCrosswise) return;
  After(turning, {this, [this] {
                    if (m_enFishState != AquaFishState::MoveFree) return;
                    if (!CheckOutOfCamera()) {
                      const float side = Random::Range(0, 2) == 0 ? -edge : 1 + edge;
                      node()->localPosition(Seen({Random::Range(0.2F, 0.8F), side}));
                    }
                    SetFishRotState(FISH_ROTATE::U_turn_pre);
                  }});
}

void AquaFObject::OnDestroyed() { GameObjectPool::instance()->Clear(fishStringID); }

void AquaFObject::CenterPos(Vec3 center) {
  SwimmingFish::CenterPos(center);
  const Ref<Camera> camera = Camera::Main();
  if (!camera) return;
  // Height and width in this order: the waters are wide on an upright screen too.
  const Vec3 corner = camera->WorldToScreen(camera->ViewToWorld({1, 1, center.z}));
  m_vWorldPosMax = camera->ScreenToWorld({corner.y, corner.x, center.z});
  const float range = 1.2F * m_vWorldPosMax.y, goal = Random::Range(0.6F * range, range);
  m_fGoalPosY = m_bGoalUp ? goal : -goal;
}

void AquaFObject::SetRandomPlacement() {
  node()->localEuler({0, Random::Range(0.0F, 360.0F), 0});
  m_PosCenter = NextCenter();
  node()->localPosition(m_PosCenter);
}

void AquaFObject::_SetTargetFishPos(Vec3 target) {
  m_PosCenter = target;
  TurnToCenter(false);
}

void AquaFObject::Tick() {
  if (m_enFishState != AquaFishState::MoveFree) return;
  if (+rotState() >= 0) Turn();
  node()->localRotation(Math::Slerp(node()->localRotation(), Math::LookRotation(node()->forward()), 0.05F));
  if (+speedState() >= 0) {
    ChangeSpeed();
    Move();
  }
  if (AquaCore::Instance && AquaCore::Instance->IsOpenActivity()) UpdateFishStar();
}

void AquaFObject::Move() {
  const Vec3 way = m_PosCenter - node()->localPosition();
  const float lift = IsLow() ? way.y : m_fGoalPosY * (1 - Math::Clamp01(Time::delta()));
  const Vec3 drawn{way.x, lift, way.z};
  const Vec3 pull = SwimType == FISH_SWIM::Big ? Vec3(0) : drawn * (DefaultVel / Range);
  node()->localPosition(node()->localPosition() + (node()->forward() * velocity() + pull) * Time::delta());
  KeepBack();
}

// Right before the eye it would fill the picture, above all once a turned eye has come closer.
void AquaFObject::KeepBack() {
  constexpr float nearest = 6, quickness = 4;
  const Ref<Camera> camera = Camera::Main();
  if (!camera) return;
  const float missing = nearest - camera->WorldToView(node()->position()).z;
  if (missing <= 0) return;
  node()->position(node()->position() +
                   camera->node()->forward() * (missing * Math::Clamp01(quickness * Time::delta())));
}

// --- It turns back once it has left the picture, or swum behind the menu at the foot of an upright one

bool AquaFObject::CheckOutOfCamera() const {
  constexpr float edge = 0.1F, nearest = 1, farthest = 20;
  const float lowest = IsLow() ? -edge : 0.2F, highest = IsLow() ? 1 + edge : 1;
  const Ref<Camera> camera = Camera::Main();
  if (!camera) return true;
  const Vec3 at = camera->WorldToView(node()->position());
  return at.x > -edge && at.x < 1 + edge && at.y > lowest && at.y < highest && at.z > nearest && at.z < farthest;
}

void AquaFObject::WhileGoing() {
  if (CheckOutOfCamera() || !hasWaited()) return;
  SetFishRotState(FISH_ROTATE::U_turn_pre);
  m_fGoalPosY = std::copysign(m_fGoalPosY, m_PosCenter.y - node()->localPosition().y);
}

// A point of the picture, from 0 to 1, at its own distance.
Vec3 AquaFObject::Seen(Vec2 view) const {
  const Ref<Camera> camera = Camera::Main();
  const Ref<Node> waters = node()->parent();
  if (!camera || !waters) return m_PosCenter;
  const float depth = camera->WorldToView(waters->ToWorld(m_PosCenter)).z;
  return waters->ToLocal(camera->ViewToWorld({view.x, view.y, depth}));
}

Vec3 AquaFObject::NextCenter() const {
  return Seen({Random::Range(0.15F, 0.85F), Random::Range(IsLow() ? 0.15F : 0.35F, 0.85F)});
}

// Its nose never points straight up or down.
Quat AquaFObject::Limited(const Quat& rotation) const {
  const Vec3 angles = Math::ToEuler(rotation);
  if (angles.x >= 60 && angles.x <= 120) return Math::FromEuler({Random::Range(40.0F, 60.0F), angles.y, angles.z});
  if (angles.x >= 240 && angles.x <= 300) return Math::FromEuler({Random::Range(-60.0F, -40.0F), angles.y, angles.z});
  return rotation;
}

bool AquaFObject::EscAction(Vec3 from, Vec3 direction) {
  if (m_enFishState != AquaFishState::MoveFree || !IsHit(from, direction)) return false;
  if (HasCoin()) GetActivtyCoin();
  SetFishSpeedState(FISH_SPEED::Escape);
  if (Random::Range(0, 2) == 0) SetFishRotState(FISH_ROTATE::Short_turn);
  return true;
}

}  // namespace game
