/*
 * Switches the lure between hanging from the rod, flying and bobbing under water. Reset ties its
 * spring to the rod's tip, CastLure cuts that tie and pushes the body off, and the methods for
 * depth and bobbing then move the node directly. Only Reset brings back the tie, so it has to run
 * before the next cast.
 */
#include "fishing/round/rig/GameLureCtrl.h"

#include "data/constants/zq_CommonValue.h"
#include "engine/model.h"
#include "engine/physics.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "events/framework/activities.h"
#include "fishing/round/rig/GameRodCtrl.h"

namespace game {

REGISTER(GameLureCtrl, CtrlManager)

void GameLureCtrl::Created() {
  objRender = node()->Below<Renderer>(Node::Inactive);
  // Has to be there before Reset, which writes the spring's values through it.
  m_zqLure = node()->GetOrAdd<Spring>();
  Reset();
}

void GameLureCtrl::Reset() {
  m_fVirtualDist = 0;
  endGuide = GameRodCtrl::Instance ? GameRodCtrl::Instance->GetGuideToEnd() : nullptr;
  node()->euler({0, 0, -90});
  if (endGuide) node()->position(endGuide->position());
  // Adds the body if there is none, so it comes before the next line, which only gets it.
  SetRigibodyData(true, false, false, 0.001F, 7.5F);
  Get<Body>()->velocity = Vec3(0);  // of its last fall into the water
  SetZqLure(0.1F, 0.001F, 0.01F);
  m_zqLure->other = endGuide ? endGuide->Get<Body>() : nullptr;
  RenderEnable(true);
}

void GameLureCtrl::SetRigibodyData(bool bType, bool bType2, bool bType3, float fmass, float fdrag) {
  const Ref<Body> body = node()->GetOrAdd<Body>();
  body->gravity = bType;
  body->fixed = bType2;
  body->collides = bType3;
  body->mass = fmass;
  body->drag = fdrag;
}

void GameLureCtrl::SetZqLure(float spring, float damper, float maxDistance) {
  m_zqLure->strength = spring;
  m_zqLure->damper = damper;
  m_zqLure->longest = maxDistance;
}

void GameLureCtrl::RenderEnable(bool bEnable) {
  if (objRender) objRender->enabled(bEnable);
}

void GameLureCtrl::CastLure() {
  const Ref<Body> body = Get<Body>();
  body->velocity = Vec3(0);
  // It flies over the same way from either camera's height.
  body->mass = zq_ActHeroFishing::isActHero ? 0.35F : ZqUtil::IsShowFightingStyle() ? 0.43F : 0.5F;
  body->drag = 0;
  // Without this the spring would go on pulling the lure back to the tip.
  m_zqLure->other = nullptr;
  SetZqLure(0.1F, 0.01F, 0.01F);
  // Straight up, tipped by 50 degrees about x: of the 180, about 116 go upward and 138 along z.
  body->Push(Math::FromEuler({50, 0, 0}) * Vec3(0, 180, 0));
}

void GameLureCtrl::SetUnderWaterPosition() {
  const Vec3 place = node()->position();
  node()->position({place.x, zq_InGameData::fUnderWaterDepth, place.z});
}

Routine GameLureCtrl::StartLureAnimate() {
  co_await Seconds(2.3F);
  m_aniLure.Play();
  // Only the height varies, at random between -0.55 and -0.3; x and z are read from
  // m_vFixedLurePos at each call.
  m_aniLure.SetAni({this, [this](float) {
                      node()->localPosition({m_vFixedLurePos.x, Random::Range(-0.55F, -0.3F), m_vFixedLurePos.z});
                    }});
}

}  // namespace game
