/*
 * Drives a fish with two independent state machines, one for its speed and one for its heading.
 * Entering a state resets its timer and draws the values for it; ChangeSpeed and Turn then carry
 * it out a frame at a time and enter the next state when the time is up. Derived classes call both
 * from their own Tick, move the node themselves and decide in WhileGoing when a straight stretch
 * ends. Begin has to run first, as it finds the model and sets the first states.
 */
#include "aquarium/tank/SwimmingFish.h"

#include <algorithm>
#include <cmath>

#include "engine/animator.h"
#include "engine/physics.h"
#include "engine/time.h"
#include "fishing/fish/zq_FishAni.h"

namespace game {

namespace {

constexpr Vec3 kUp{0, 1, 0}, kDown{0, -1, 0}, kRight{1, 0, 0};
const char* const kSwim = zq_FishAni::TryAnimName(zq_FISH_ANI_TYPE::Swim);
const char* const kFlee = zq_FishAni::TryAnimName(zq_FISH_ANI_TYPE::Struggling);

}  // namespace

float SwimmingFish::Part::Draw() const { return Random::Range(min, max); }

void SwimmingFish::Begin() {
  m_tmAniFish = node()->Child(0);
  // Set before the speed state, which works out its change per second from the present velocity.
  m_fVelocity = DefaultVel;
  SetFishRotState(FISH_ROTATE::Go);
  SetFishSpeedState(FISH_SPEED::Down);
}

void SwimmingFish::CenterPos(Vec3 center) {
  m_PosCenter = center;
  node()->localPosition(center);
}

void SwimmingFish::SetVelRat(float min, float max) { m_ratio = {min, max}; }
void SwimmingFish::SetSpeedDurationTime(float min, float max) { m_phase = {min, max}; }
void SwimmingFish::SetNextRotTime(float min, float max) { m_wait = {min, max}; }

void SwimmingFish::SetActRad(float rightMin, float rightMax, float leftMin, float leftMax) {
  m_right = {rightMin, rightMax};
  m_left = {leftMin, leftMax};
}

// None before Begin, or when the model has no player, so callers have to check.
Ref<ClipPlayer> SwimmingFish::clips() const { return m_tmAniFish ? m_tmAniFish->Get<ClipPlayer>() : nullptr; }

void SwimmingFish::AnimSpeed(float speed) {
  m_fAnimSpeed = speed;
  if (const Ref<ClipPlayer> player = clips()) (*player)[kSwim].speed = speed;
}

bool SwimmingFish::IsHit(Vec3 from, Vec3 direction) const {
  constexpr float longest = 100;
  const Ref<Collider> body = m_tmAniFish ? m_tmAniFish->Get<Collider>() : nullptr;
  return body && Physics::Cast(*body, from, direction, longest);
}

// --- Speed

void SwimmingFish::SetFishSpeedState(FISH_SPEED state) {
  m_eFishSpeedState = state;
  m_fSpeedTime = 0;
  if (state == FISH_SPEED::Up || state == FISH_SPEED::Down) return DrawSpeed(state == FISH_SPEED::Up);
  if (state != FISH_SPEED::Escape) return;

  constexpr Part dash{0.5F, 1};
  if (SwimType == FISH_SWIM::Big) {
    // A big fish only gains on its present speed: 0.15 becomes 0.18 with the default ratio of 1.2,
    // however fast it usually swims.
    m_fTargetVel = m_fVelocity * EscVelRat;
    m_fNextSpeedTime = dash.Draw();
    m_fDeltaVelocity = (m_fTargetVel - m_fVelocity) / m_fNextSpeedTime;
  } else {
    // It may be over before the fish has reached its speed.
    m_fTargetVel = DefaultVel * Random::Range(1.5F * m_ratio.max, 3 * m_ratio.max);
    // With the default phases the gain is spread over 1 to 2 seconds, while the dash lasts 0.5 to
    // 1.
    m_fDeltaVelocity = (m_fTargetVel - m_fVelocity) / std::max(0.01F, Random::Range(0.5F * m_phase.min, m_phase.min));
    m_fNextSpeedTime = dash.Draw();
  }
  const Ref<ClipPlayer> player = clips();
  if (!player) return;
  (*player)[kFlee].wrap = Wrap::Loop;
  (*player)[kFlee].speed = 0.7F;
  player->CrossFade(kFlee);
}

void SwimmingFish::DrawSpeed(bool quick) {
  // Splits the range in two, so that quick and slow phases don't overlap. Ratios of 0.5 to 3 meet
  // at 1.75: with a usual speed of 0.15, slow phases aim at 0.075 to 0.2625 and quick ones at
  // 0.2625 to 0.45.
  const float middle = m_ratio.min + (m_ratio.max - m_ratio.min) * 0.5F;
  m_fTargetVel = DefaultVel * (quick ? Random::Range(middle, m_ratio.max) : Random::Range(m_ratio.min, middle));
  // The lower limit keeps the division below from meeting a zero.
  m_fNextSpeedTime = std::max(0.01F, m_phase.Draw());
  m_fDeltaVelocity = (m_fTargetVel - m_fVelocity) / m_fNextSpeedTime;
}

void SwimmingFish::SwimOn() {
  if (const Ref<ClipPlayer> player = clips()) player->CrossFade(kSwim);
}

void SwimmingFish::ChangeSpeed() {
  const bool flees = m_eFishSpeedState == FISH_SPEED::Escape;
  if (m_eFishSpeedState == FISH_SPEED::Escape_post) {
    // Nothing changes.
  } else if (m_fSpeedTime < m_fNextSpeedTime) {
    // A fleeing fish stops gaining at its target but keeps the speed until the dash is over.
    if (!flees || m_fVelocity < m_fTargetVel) m_fVelocity += m_fDeltaVelocity * Time::delta();
    // The tail beats by how it gains speed, not by how quick it is.
    const Ref<ClipPlayer> player = flees ? nullptr : clips();
    if (player) (*player)[kSwim].speed = std::max(0.2F, m_fAnimSpeed + m_fAnimSpeed * m_fDeltaVelocity);
  } else {
    // After a flight this brings the swimming clip back in place of the struggling one.
    if (m_eFishSpeedState != FISH_SPEED::Up) SwimOn();
    m_fVelocity = m_fTargetVel;
    // Up and Down take turns; a flight is followed by Down, so the fish calms before it quickens
    // again.
    SetFishSpeedState(m_eFishSpeedState == FISH_SPEED::Down ? FISH_SPEED::Up : FISH_SPEED::Down);
  }
  m_fSpeedTime += Time::delta();
}

// --- Turns

void SwimmingFish::SetFishRotState(FISH_ROTATE state) {
  m_eFishState = state;
  m_fRotTime = 0;
  EnterTurn(state);
}

// Large models and slow fish turn longer.
float SwimmingFish::DurationOf(float degrees) const {
  // A model of size 1 at speed 0.15 needs about 6.7 seconds for 90 degrees, and half of that at
  // 0.3.
  const float size = m_tmAniFish ? m_tmAniFish->localScale().x : 1;
  return size * (degrees / 90) / std::max(0.01F, m_fVelocity);
}

// To a heading in the world, with the nose a little down.
void SwimmingFish::TurnTo(float yaw) {
  m_fRotAngle = yaw;
  m_rotFrom = node()->localRotation();
  m_rotTo = Math::AngleAxis(yaw, kUp) * Math::AngleAxis(static_cast<float>(Random::Range(0, 10)), kRight);
  // The time follows from the heading itself, not from the angle still to go: a yaw of 270 at
  // speed 0.15 and size 1 takes 20 seconds.
  m_fRotContinueTime = DurationOf(yaw);
}

void SwimmingFish::TurnToCenter(bool alwaysDown) {
  const Vec3 way = Math::Normal(m_PosCenter - node()->localPosition()), forward = node()->forward();
  const float angle = Math::Angle(forward, way);
  // The cross product tells on which side the middle lies, so the fish turns the shorter way
  // unless it is told to go down's way round.
  m_v3RotAxis = !alwaysDown && Math::Cross(forward, way).y >= 0 ? kUp : kDown;
  m_fRotContinueTime = DurationOf(angle);
  // Only half, because the state after this one covers the rest. That one sets no time of its own
  // when it is U_turn, so both halves last equally long.
  m_fRotAngle = angle * 0.5F;
  SetFishSpeedState(FISH_SPEED::Up);
}

void SwimmingFish::EnterTurn(FISH_ROTATE state) {
  using enum zq_FISH_DIR;
  switch (state) {
    case FISH_ROTATE::Go:
      // After a U_Up_turn there is no wait, so hasWaited holds at once; the flag serves for one
      // stretch.
      m_fNextRotTime = std::exchange(bFromTurnUp, false) ? 0 : m_wait.Draw();
      break;
    case FISH_ROTATE::Big_turn:
      // Changes sides before drawing, whereas a short turn draws a new yaw on the same side.
      m_eFishDir = m_eFishDir == Left ? Right : Left;
      return TurnTo((m_eFishDir == Left ? m_left : m_right).Draw());
    case FISH_ROTATE::Short_turn:
      return TurnTo((m_eFishDir == Left ? m_left : m_right).Draw());
    case FISH_ROTATE::U_turn_pre:
      m_PosCenter = NextCenter();
      return TurnToCenter(false);
    case FISH_ROTATE::U_turn:
      // Starts from where the first half has left the fish, and aims straight at the new middle.
      m_rotFrom = node()->localRotation();
      m_rotTo = Math::LookRotation(Math::Normal(m_PosCenter - node()->localPosition()));
      break;
    case FISH_ROTATE::U_Up_turn_Pre:
      m_PosCenter = NextCenter();
      return TurnToCenter(true);
    case FISH_ROTATE::U_Up_turn:
      m_eFishDir = m_eFishDir == Left ? Right : Left;
      return TurnTo(Random::Range(50.0F, 70.0F));
    case FISH_ROTATE::InvalidState:
      break;
  }
}

void SwimmingFish::Turn() {
  // A turn without length counts as complete, which also avoids dividing by zero.
  const float whole = m_fRotContinueTime, part = whole > 0 ? m_fRotTime / whole : 1;
  const bool isOver = m_fRotTime > whole;
  const Quat now = node()->localRotation();
  // The limited goal is stored, so that a nose angle which Limited draws at random isn't drawn
  // anew in each frame.
  const auto go = [&] { m_rotTo = Limited(m_rotTo), node()->localRotation(Math::Slerp(m_rotFrom, m_rotTo, part)); };
  switch (m_eFishState) {
    case FISH_ROTATE::Go:
      WhileGoing();
      break;
    case FISH_ROTATE::Big_turn:
      if (isOver) {
        SetFishRotState(FISH_ROTATE::Go);
      } else {
        // Goes a tenth of the way to the moving goal per call, so the fish lags behind it and the
        // turn starts and ends softly.
        node()->localRotation(Math::Slerp(now, Limited(Math::Slerp(m_rotFrom, m_rotTo, part)), 0.1F));
      }
      break;
    case FISH_ROTATE::Short_turn:
      isOver || whole == 0 ? SetFishRotState(FISH_ROTATE::Go) : go();
      break;
    case FISH_ROTATE::U_turn_pre:
    case FISH_ROTATE::U_Up_turn_Pre:
      // Half the way at an even pace; the other half follows.
      if (isOver) {
        SetFishRotState(m_eFishState == FISH_ROTATE::U_turn_pre ? FISH_ROTATE::U_turn : FISH_ROTATE::U_Up_turn);
      } else if (whole > 0) {
        node()->localRotation(Limited(Math::AngleAxis(m_fRotAngle / whole * Time::delta(), m_v3RotAxis) * now));
      }
      break;
    case FISH_ROTATE::U_turn:
    case FISH_ROTATE::U_Up_turn:
      if (isOver) {
        // The last step may have stopped short of the goal, so the exact heading is set here.
        node()->localRotation(m_rotTo);
        bFromTurnUp = m_eFishState == FISH_ROTATE::U_Up_turn;
        SetFishRotState(FISH_ROTATE::Go);
      } else {
        go();
      }
      break;
    case FISH_ROTATE::InvalidState:
      break;
  }
  m_fRotTime += Time::delta();
}

}  // namespace game
