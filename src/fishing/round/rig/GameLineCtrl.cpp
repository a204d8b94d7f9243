/*
 * Lays the fishing line, draws it over the picture and finds where it enters the water. Each
 * layout method writes pairs of points into posLine and their number into iDrawLineNum, and
 * drawing reads that number back to lay the same shape anew from where the nodes are now.
 * Initialize builds the chain and has to run before Reset, which hangs it between the rod's tip
 * and the lure. LateTick looks for the crossing with the water and then keeps the ripples at the
 * lure up to date.
 */
#include "fishing/round/rig/GameLineCtrl.h"

#include <algorithm>

#include "core/util/zq_MathUtil.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/FishTables.h"
#include "engine/camera.h"
#include "engine/material.h"
#include "engine/particles.h"
#include "engine/physics.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "fishing/round/scene/ParticleEffManagerS.h"
#include "fishing/round/scene/TwinkleObject.h"
#include "fishing/round/zq_SpecialData.h"
#include "items/ViewTiny_NewBag.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

using enum FSMRule;
using Data = zq_SpecialData;

REGISTER(GameLineCtrl, CtrlManager)

namespace {

// The water lies at height 0: the line is drawn just above it, and ripples sit just below.
constexpr float kSurface = 0.01F, kBelowSurface = -0.3F;

ParticleEffManagerS& Effects() { return *FSMManager::GetGameCoreCtrl()->m_ParticleCtrl; }

// Heights of 2 and -1 multiply to -2 and cross; a segment that only touches 0 does not.
bool Crosses(Vec3 a, Vec3 b) { return a.y * b.y < 0; }
Vec3 OnWater(Vec3 from, Vec3 to) {
  Vec3 point = zq_MathUtil::IntersectLineWaterPlane(from, to - from).value_or(Vec3(0));
  // Zero stands for no meeting, so it is left alone, while a real point is lifted to 0.01.
  if (point != Vec3(0)) point.y = kSurface;
  return point;
}

}  // namespace

void GameLineCtrl::Initialize() {
  bEnableEffect = false;
  // Has to exist before SetLineColor below, which paints it.
  matFishLine = Material::New("Unlit");
  bRenderLine = bRenderGuideLine = true;
  iDrawLineNum = 2;
  tmStartPoint = GameRodCtrl::Instance->tmGuide[5];
  tmEndPoint = GameLureCtrl::Instance->node();
  // Room for 16 segments, 32 entries: 15 that reach the last chain point and one from there to the
  // end point. The layouts write by index and don't grow it.
  posLine.assign(2 * (kPoints + 1), Vec3(0));
  SetLineColor();
  // In rising order, because the spring of each point after the first is tied to the point before
  // it.
  for (int k = 0; k < kPoints; ++k) MakePoint(k);
}

void GameLineCtrl::MakePoint(int k) {
  Ref<Node>& point = tmLinePoint[static_cast<std::size_t>(k)];
  // A point that exists is kept, so a second Initialize makes no second chain.
  if (point) return;
  const Ref<InGameCoreCtrlV2> core = FSMManager::GetGameCoreCtrl();
  point = Node::New(std::to_string(k), core->m_tmParentForInGame);
  point->active(false);
  point->position(tmStartPoint->position());
  point->Add<Body>();
  point->Add<Spring>();
  Tie(k);
}

// The body and spring must already be on the point. Point 0 hangs on the start point, each later
// one on its predecessor.
void GameLineCtrl::Tie(int k) const {
  const Ref<Node>& point = tmLinePoint[static_cast<std::size_t>(k)];
  const Ref<Body> body = point->Get<Body>();
  body->collides = false;
  body->mass = Data::fSpringMass;
  body->drag = Data::fSpringDrag;
  const Ref<Spring> spring = point->Get<Spring>();
  spring->other = (k == 0 ? tmStartPoint : tmLinePoint[static_cast<std::size_t>(k - 1)])->Get<Body>();
  spring->strength = Data::fSpringForce;
  spring->damper = Data::fSpringDamper;
  spring->longest = Data::fSpringMaxDist;
}

void GameLineCtrl::Reset() {
  iDrawLineNum = 2;
  tmStartPoint = GameRodCtrl::Instance->GetGuideToEnd();
  tmEndPoint = GameLureCtrl::Instance->node();
  for (int k = 0; k < kPoints; ++k) {
    const Ref<Node>& point = tmLinePoint[static_cast<std::size_t>(k)];
    point->rotation(Quat(1, 0, 0, 0));
    // The last point starts at the lure and the 14 others at the tip, all held still until they
    // are loosened.
    point->position((k == kPoints - 1 ? tmEndPoint : tmStartPoint)->position());
    Loosen(k, false);
    point->active(true);
    // Tied again, since the start point may now be another guide than the one point 0 was tied to.
    Tie(k);
  }
}

void GameLineCtrl::Loosen(int k, bool loose) {
  const Ref<Body> body = tmLinePoint[static_cast<std::size_t>(k)]->Get<Body>();
  body->fixed = !loose;
  // Cleared both ways, so that a point let go starts from rest and not with an earlier swing.
  body->velocity = Vec3(0);
}

void GameLineCtrl::ChangeFishLine() {
  Reset();
  SetLineColor();
}

void GameLineCtrl::SetLineColor() {
  const Ptr<zq_PropData_Line> line = zq_EquipInfo::GetCurProp(zq_PropType::PT_Line).As<zq_PropData_Line>();
  const std::array colors{Data::colorLine01, Data::colorLine02, Data::colorLine03, Data::colorLine04,
                          Data::colorLine05};
  const int index = line ? line->m_nLineColor : 1;
  // Colours count from 1, so 3 takes index 2, colorLine03. Without an equipped line, or with a
  // number outside 1 to 5, it is the first.
  matFishLine->color(colors[static_cast<std::size_t>(index >= 1 && index <= 5 ? index - 1 : 0)]);
}

void GameLineCtrl::ChangeLineColor(bool bChange, Color cl) {
  if (bChange) {
    matFishLine->color(cl);
  } else {
    SetLineColor();
  }
}

void GameLineCtrl::SetEndPointPosition(Vec3 vPos) {
  // This moves the node itself, so the lure or fish that serves as the end goes along.
  if (tmEndPoint) tmEndPoint->position(vPos);
}

// Index 1 for a straight line, 29 for the broken chain, 31 for the whole one. After UpdateBroken
// this is therefore the last chain point and not the lure.
Vec3 GameLineCtrl::GetEndLinePos() const { return posLine.at(static_cast<std::size_t>(iDrawLineNum - 1)); }

// The points split the way into 16 equal parts: k = 0 lies at 1/16, k = 7 halfway and k = 14 at
// 15/16, so none falls on an end.
Vec3 GameLineCtrl::OnTheWay(int k) const {
  const Vec3 from = tmStartPoint->position();
  return from + (tmEndPoint->position() - from) * (static_cast<float>(k + 1) / static_cast<float>(kPoints + 1));
}

// --- What is drawn

void GameLineCtrl::Straighten() {
  if (!tmEndPoint) return;
  iDrawLineNum = 2;
  posLine[0] = tmStartPoint->position();
  posLine[1] = tmEndPoint->position();
}

// Fills entries 0 to 29. Every chain point but the last is stored twice, as the end of one pair
// and the start of the next, since segments are drawn from separate pairs.
void GameLineCtrl::UpdateBroken() {
  iDrawLineNum = 2 * kPoints;
  posLine[0] = tmStartPoint->position();
  posLine[1] = tmLinePoint[0]->position();
  for (std::size_t k = 0; k + 1 < tmLinePoint.size(); ++k) {
    posLine[2 * k + 2] = tmLinePoint[k]->position();
    posLine[2 * k + 3] = tmLinePoint[k + 1]->position();
  }
}

// Adds the pair 30 and 31, from the last chain point to the end point, which must be set. Float
// comes before Smooth, so that the corner it makes at the water is rounded too.
void GameLineCtrl::UpdateCurveCalc() {
  UpdateBroken();
  iDrawLineNum += 2;
  posLine[2 * kPoints] = tmLinePoint.back()->position();
  posLine[2 * kPoints + 1] = tmEndPoint->position();
  Float();
  Smooth();
}

// From where it meets the water on, a slack line lies straight towards what hangs on it.
void GameLineCtrl::Float() {
  // An end under water is raised to the surface here, so the line lies flat until it is above the
  // end, and only the last segment goes down to it.
  const Vec3 end = tmEndPoint->position(), last(end.x, std::max(end.y, kSurface), end.z);
  constexpr std::size_t points = kPoints;
  // Stopping at segment 13 keeps the divisor below at 1 or more.
  for (std::size_t i = 0; i + 1 < points; ++i) {
    if (!Crosses(posLine[2 * i], posLine[2 * i + 1])) continue;
    const Vec3 meet = OnWater(posLine[2 * i], posLine[2 * i + 1]);
    for (std::size_t k = i + 1; k <= points; ++k) {
      // Joint k ends segment k - 1 and begins segment k, so both copies are set. With the crossing
      // in segment 4, joint 5 gets 0 / 10 and lies where the line meets the water, joint 10 gets 5
      // / 10, and joint 15 gets 10 / 10, above the end.
      const float way = static_cast<float>(k - i - 1) / static_cast<float>(points - i - 1);
      posLine[2 * k - 1] = posLine[2 * k] = Math::Lerp(meet, last, way);
    }
    return;
  }
}

// A line doesn't bend as sharply as a chain, nor where it lies down on the water.
void GameLineCtrl::Smooth() {
  constexpr int times = 24;
  for (int i = 0; i < times; ++i) {
    // Joints 1 to 14 move; the tip and the joint before the last segment stay where they are.
    for (std::size_t k = 1; k < kPoints; ++k) {
      // Half of the joint itself and a quarter of each neighbour: heights 4, 0, 0 bring the middle
      // one to 1. The next joint already reckons with this new value.
      posLine[2 * k - 1] = posLine[2 * k] = (posLine[2 * k - 2] + posLine[2 * k] * 2.0F + posLine[2 * k + 1]) / 4.0F;
    }
  }
}

// Rod, line and lure have moved since the states laid it.
void GameLineCtrl::Renew() {
  if (!tmEndPoint) return;
  if (iDrawLineNum == 2) return Straighten();
  // The count tells the layouts apart: 2 is straight, 30 the chain without its last part, 32 the
  // whole chain.
  iDrawLineNum == 2 * kPoints ? UpdateBroken() : UpdateCurveCalc();
}

void GameLineCtrl::OnImageRendered() {
  const bool isCovered = SingleView<ViewTiny_NewBag>::IsLifeOn(true);
  if (!matFishLine || !tmStartPoint || InGameUICtrlS::IsFishRank() || isCovered) return;
  Lines::Segments segments;
  if (bRenderGuideLine && GameRodCtrl::Instance) {
    const auto& guides = GameRodCtrl::Instance->tmGuide;
    for (std::size_t k = 0; k + 1 < guides.size(); ++k) {
      // A missing guide leaves out only the segments that touch it.
      if (guides[k] && guides[k + 1]) segments.emplace_back(guides[k]->position(), guides[k + 1]->position());
    }
  }
  if (bRenderLine) {
    Renew();
    for (std::size_t i = 0; i < static_cast<std::size_t>(iDrawLineNum); i += 2) {
      segments.emplace_back(posLine[i], posLine[i + 1]);
    }
  }
  if (!segments.empty()) Lines::Draw(segments, matFishLine);
}

// --- Where it meets the water, and what follows it

void GameLineCtrl::LateTick() {
  if (!bReadyOK || _ctrl_R < LineReady_R || !tmEndPoint) return;
  // Found first, so that GetIntersectPt gives this frame's point to what runs after it.
  UpdateIntersectPt();
  if (!zq_ActHeroFishing::isActHero && bEnableEffect) UpdateEffect();
  const Ref<InGameCoreCtrlV2> core = FSMManager::GetGameCoreCtrl();
  if (core && core->m_TwinkleObject) core->m_TwinkleObject->UpdateAfterLine();
}

void GameLineCtrl::UpdateIntersectPt() {
  // Cleared each time, so a rule that isn't searched below reports no contact.
  vIntersectPt = Vec3(0);
  const FSMRule round = GameMainCtrl::Instance ? GameMainCtrl::Instance->GetCtrl_R() : NullRule;
  if (_ctrl_R == LineStraight_R) {
    const Vec3 from = tmStartPoint->position(), to = tmEndPoint->position();
    if (Crosses(from, to)) vIntersectPt = OnWater(from, to);
  } else if (_ctrl_R == LineLerpStraight_R ||
             (_ctrl_R == LineCurveCalc_R && (round == GameCast_R || round == GameWait_R || round == GameRetry_R))) {
    for (std::size_t i = 0; i + 1 < posLine.size(); i += 2) {
      if (!Crosses(posLine[i], posLine[i + 1])) continue;
      vIntersectPt = OnWater(posLine[i], posLine[i + 1]);
      // Counted from the rod, the first crossing wins, even if the line rises and dips again.
      return;
    }
  }
}

// Past the end point there is no line, hence zero. A chain is cut in the first segment whose far
// end lies beyond the depth.
Vec3 GameLineCtrl::GetIntersection(Vec3 vPos) const {
  if (!tmEndPoint || vPos.z > tmEndPoint->position().z) return Vec3(0);
  const zq_Plane plane{{0, 0, 1}, -vPos.z};
  const auto meet = [&plane](Vec3 from, Vec3 to) {
    return zq_MathUtil::IntersectLinePlane(from, to - from, plane).value_or(Vec3(0));
  };
  if (_ctrl_R == LineStraight_R) return meet(tmStartPoint->position(), tmEndPoint->position());
  for (std::size_t i = 0; i + 1 < posLine.size(); i += 2) {
    if (posLine[i + 1].z > vPos.z) return meet(posLine[i], posLine[i + 1]);
  }
  return Vec3(0);
}

void GameLineCtrl::EnableEffect(bool bEnable) {
  const FSMRule round = GameMainCtrl::Instance ? GameMainCtrl::Instance->GetCtrl_R() : NullRule;
  // A request in any other rule leaves the flag false, so callers needn't check the round
  // themselves.
  bEnableEffect = bEnable && (round == GameHook_R || round == GameFighting_R ||
                              (round >= TutDragPause_R && round <= TutDragPreLand_R));
  if (bEnable) return;
  for (const auto effect : {ParticleEffType::Circlewise, ParticleEffType::MoveHor, ParticleEffType::SmallMoveHor}) {
    Effects().StopEffectNew(effect, false);
  }
}

void GameLineCtrl::UpdateEffect() {
  const Vec3 lure = GameLureCtrl::Instance->node()->position();
  const Vec3 place{lure.x, kBelowSurface, lure.z};
  const auto show = [place](ParticleEffType effect, bool shown) {
    if (shown) {
      Effects().TryShowEffect(effect, place);
    } else {
      Effects().StopEffectNew(effect, false);
    }
  };
  // The two groups of states share no member, so this asks for at most one of the ripples, and
  // outside both groups it stops the two.
  const FSMRule cycle = TargetFishing::FishState;
  show(ParticleEffType::SmallMoveHor,
       cycle == Fighting1StepCycle_R || cycle == Fighting2StepCycle_R || cycle == DizzyCycle_R || cycle == StunCycle_R);
  show(ParticleEffType::MoveHor, cycle == Fighting3StepCycle_R || cycle == JerkingFail1Cycle_R ||
                                     cycle == JerkingFail2Cycle_R || cycle == RunAwayCycle_R);
}

void GameLineCtrl::PlaySuccessTX() {
  if (!zq_ActHeroFishing::isActHero) start(ShowSuccess());
}

void GameLineCtrl::HideSuccessTX() {
  for (const Ref<Node>& light : {m_facula, m_flicker, m_flicker2}) {
    if (light) light->active(false);
  }
}

Routine GameLineCtrl::ShowSuccess() {
  // A rarity of 0 or 1 uses row 0, and 3 uses row 2; a negative grade counts as 0. What lies
  // beyond the table shows nothing.
  const auto rarity = static_cast<std::size_t>(std::max(TargetFishing::CurFishData()->m_iRareRate, 1) - 1);
  const auto grade = static_cast<std::size_t>(std::max(TargetFishing::m_nFishGrade, 0));
  if (rarity >= m_SuccessTXArr.size() || grade >= m_SuccessTXArr[rarity].m_SuccessTX.size()) co_return;
  const SuccessTX effect = m_SuccessTXArr[rarity].m_SuccessTX[grade];
  const Ref<Node> light = effect.M_Light == SuccessLightType::LowLight    ? m_flicker
                          : effect.M_Light == SuccessLightType::HigtLight ? m_flicker2
                                                                          : nullptr;
  // Off and on again, so that a light still on from the last fish starts anew.
  if (light) {
    light->active(false);
    light->active(true);
  }
  co_await Seconds(1.6F);
  // The ribbon comes 1.6 seconds after the light. Since effect is a copy, it doesn't depend on the
  // table staying as it was during the wait.
  if (effect.M_Ribbon == RibbonType::Have && M_caidai) M_caidai->Play();
}

}  // namespace game
