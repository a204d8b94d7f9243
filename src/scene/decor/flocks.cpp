/*
 * Plays the clips of flock members at speeds drawn anew in each tick, and steers a leader back and
 * forth between home and away through halfaway. MainLoop waits for one SwimToTarget to arrive
 * before it starts the next.
 */
#include "scene/decor/flocks.h"

#include "engine/animator.h"
#include "engine/physics.h"

namespace game {

REGISTER(BirdScript, Component)
REGISTER(FishScript, Component)
REGISTER(CockroachScript, Component)
REGISTER(CockroachLeaderScript, Component)
REGISTER(FishLeaderScript, Component)

void FlockMember::Tick() {
  const Ref<ClipPlayer> player = Get<ClipPlayer>();
  if (!player || player->clips.empty()) return;
  for (const Ptr<Clip>& clip : player->clips) (*player)[clip->name].speed = Random::Range(m_speeds.x, m_speeds.y);
  player->Start(player->defaultClip);
}

void FishLeaderScript::OnStarted() { start(MainLoop()); }

Routine FishLeaderScript::MainLoop() {
  while (true) {
    co_await SwimToTarget(halfaway);
    co_await SwimToTarget(away);
    co_await SwimToTarget(halfaway);
    co_await SwimToTarget(home);
  }
}

Routine FishLeaderScript::SwimToTarget(Vec3 target) {
  constexpr float near = 10;
  // At the default 20 a second, 0.1 seconds carry the leader 2 further, too little to jump over
  // the 10 around a target. That distance also keeps `way` from being made of a zero vector.
  while (Math::Distance(node()->position(), target) > near) {
    const Vec3 way = Math::Normal(target - node()->position());
    if (const Ref<Body> body = Get<Body>()) body->velocity = way * speed;
    node()->rotation(Math::LookRotation(way));
    co_await Seconds(timeDelta);
  }
}

}  // namespace game
