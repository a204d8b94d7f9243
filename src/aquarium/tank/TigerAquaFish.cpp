/*
 * Steers a decorative fish. Follow sets it up from a table row, and from then on Tick turns and
 * moves it for as long as it is in the MoveFree state. WhileGoing picks the next turn, NextCenter
 * the next place to be drawn to, and EscAction lets a touch drive the fish off. They share the
 * corner of the view at the fish's depth, m_vWorldPosMax, and the pixel rectangle that OnStarted
 * takes from the camera.
 */
#include "aquarium/tank/TigerAquaFish.h"

#include <algorithm>

#include "aquarium/tank/fishes.h"
#include "data/tables/FishTables.h"
#include "engine/camera.h"
#include "engine/time.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(TigerAquaFish, SwimmingFish)

void TigerAquaFish::Init(float fishScale) {
  DefaultVel = 0.3F;
  Begin();
  const bool isInGame = UISceneManager::IsInGame();
  m_fMaxModelScale = isInGame ? 4 : fishScale;
  m_fFar = UISceneManager::IsInAqua() ? 30 : 20;
}

void TigerAquaFish::Follow(zq_Data_AquaFish& row, Vec3 centre, float velocity, float usual) {
  const AquaKind kind = AquaKind::Of(row);
  // Has to come first: Init puts DefaultVel at 0.3, and the row's own values are set over it
  // below.
  Init(row.m_fFishScale);
  SwimType = kind.type;
  m_TiggerFishVelocity = velocity;
  // Goes before SetRandomPlacement, which takes x and z from the centre.
  CenterPos(centre);
  // Must not be 0, because Move divides by it for fish that aren't Big.
  Range = row.m_fRange;
  AnimSpeed(kind.animSpeed);
  DefaultVel = usual;
  SetVelRat(kind.slowest, AquaKind::Quickest);
  SetSpeedDurationTime(row.m_fMinSpeedDurTime, row.m_fMaxSpeedDurTime);
  EscVelRat = AquaKind::Escape;
  SetActRad(row.m_fMinRight, row.m_fMaxRight, row.m_fMinLeft, row.m_fMaxLeft);
  SetRandomPlacement();
}

void TigerAquaFish::OnStarted() {
  if (const Ref<Camera> camera = Camera::Main()) {
    const Vec3 low = camera->WorldToScreen(camera->ViewToWorld({0, 0, 1}));
    const Vec3 high = camera->WorldToScreen(camera->ViewToWorld({1, 1, 1}));
    m_cameraPixelRect = {low.x, low.y, high.x, high.y};
  }
}

Vec3 TigerAquaFish::Corner(float depth) const {
  const Ref<Camera> camera = Camera::Main();
  // Without a camera the last known corner stays.
  return camera ? camera->ViewToWorld({1, 1, depth}) : m_vWorldPosMax;
}

void TigerAquaFish::CenterPos(Vec3 center) {
  SwimmingFish::CenterPos(center);
  m_vWorldPosMax = Corner(center.z);
}

void TigerAquaFish::SetRandomPlacement() {
  const float y = Random::Range(-6.1F, 6.1F);
  node()->localEuler({0, Random::Range(0.0F, 360.0F), 0});
  node()->localPosition({m_PosCenter.x, y, m_PosCenter.z});
  // In the aquarium the centre takes the fish's own random height, so the pull in Move starts out
  // level. Elsewhere the fish is drawn back to the height of its given centre.
  if (UISceneManager::IsInAqua()) m_PosCenter.y = y;
}

void TigerAquaFish::Tick() {
  if (m_enFishState != AquaFishState::MoveFree) return;
  // Turning goes on while the speed state is negative, but the fish then keeps its speed and
  // place.
  if (+rotState() >= 0) Turn();
  if (+speedState() < 0) return;
  ChangeSpeed();
  Move();
}

void TigerAquaFish::Move() {
  constexpr float left = -0.7F, right = 5;
  const bool isBig = SwimType == FISH_SWIM::Big;
  Vec3 at = node()->localPosition();
  // The pull grows with the distance. With DefaultVel 0.3 and Range 3, a fish 1 unit away drifts
  // back at 0.1 units a second, on top of its swimming. Big fish aren't pulled.
  const Vec3 way = m_PosCenter - at, pull = isBig ? Vec3(0) : way * (DefaultVel / Range);
  // What is further away is drawn larger.
  const float size = m_fMaxModelScale - (isBig ? 0.3F : 0.1F) * way.z;
  // Only Small fish may shrink below the model scale. With scale 4 and way.z 2 the size is 3.8: a
  // Small fish gets 3.8, a Normal one 4.
  node()->localScale(SwimType == FISH_SWIM::Small ? size : std::max(size, m_fMaxModelScale));
  at.x = Math::Clamp(at.x, left, right);
  node()->localPosition(at + (node()->forward() * m_TiggerFishVelocity + pull) * Time::delta());
}

bool TigerAquaFish::CheckOutOfCameraNew(float ratio) const {
  constexpr float aside = 1.5F;
  const Ref<Camera> camera = Camera::Main();
  if (!camera) return false;
  const bool isBig = SwimType == FISH_SWIM::Big;
  Vec3 at = node()->position();
  if (isBig) at.x -= at.x * aside;
  const Vec3 seen = camera->WorldToScreen(at);
  const Vec4 edges = m_cameraPixelRect * ratio;
  // The limit of depth depends on the kind: with m_fFar 30 a Big fish is out beyond 22.5, others
  // beyond 27.
  return seen.x < edges.x || seen.x > edges.z || seen.y < edges.y || seen.y > edges.w ||
         seen.z > m_fFar * (isBig ? 0.75F : 0.9F) || seen.z < -3;
}

void TigerAquaFish::WhileGoing() {
  // Renewed even while the fish still waits, so that NextCenter has the width of the view at the
  // present depth.
  m_vWorldPosMax = Corner(node()->localPosition().z);
  if (!hasWaited()) return;
  if (CheckOutOfCameraNew(1)) return SetFishRotState(FISH_ROTATE::U_turn_pre);
  const bool isWide = SwimType == FISH_SWIM::Big || Random::Range(0, 2) == 0;
  SetFishRotState(isWide ? FISH_ROTATE::Big_turn : FISH_ROTATE::Short_turn);
}

Vec3 TigerAquaFish::NextCenter() const {
  // The two ranges overlap between -1 and 1, so a fish tends to stay in its half but can cross
  // over.
  const bool isAbove = node()->localPosition().y > 0;
  return {Random::Range(-m_vWorldPosMax.x, m_vWorldPosMax.x),
          isAbove ? Random::Range(-1.0F, 2.0F) : Random::Range(-2.0F, 1.0F), m_PosCenter.z};
}

bool TigerAquaFish::EscAction(Vec3 from, Vec3 direction) {
  if (m_enFishState != AquaFishState::MoveFree || !IsHit(from, direction)) return false;
  SetFishSpeedState(FISH_SPEED::Escape);
  SetFishRotState(Random::Range(0, 2) == 0 ? FISH_ROTATE::Short_turn : FISH_ROTATE::Big_turn);
  return true;
}

}  // namespace game
