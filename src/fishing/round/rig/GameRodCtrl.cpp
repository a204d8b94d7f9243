/*
 * Bends the rod's model, carries the guide nodes along and turns the rod after the lure. Each Tick
 * eases the bend, sets the blend shapes from it, bakes the line's mesh and puts the guides on its
 * vertices, so that line and lure hang from a tip that follows the bend. Initialize has to run
 * before the other calls, since they use the meshes, guides and reel node that it finds or makes.
 */
#include "fishing/round/rig/GameRodCtrl.h"

#include <cmath>

#include "core/Debugger.h"
#include "core/util/zq_MathUtil.h"
#include "engine/model.h"
#include "engine/physics.h"
#include "engine/time.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/zq_SpecialData.h"
#include "player/zq_UserInfo.h"
#include "ui/widgets/zq_TCommonFunc.h"

namespace game {

namespace {

constexpr std::array kGuideNames{"a5", "a4", "a3", "a2", "a1", "a0", "a6", "a7"};
// Vertices of the line's mesh for guides 1 to 7, the tip being at 13. They depend on the vertex
// order of the model; guide 0 isn't among them, as SetBeginPos chooses it.
constexpr std::array<std::size_t, 7> kGuideVertices{0, 2, 4, 6, 8, 10, 13};

}  // namespace

REGISTER(GameRodCtrl, CtrlManager)

void GameRodCtrl::Initialize() {
  FindMeshes();
  if (!GetGuideToEnd()) MakeGuides();
  // The mesh and the curve are needed by UpdateRodPos below, which bakes into the one and reads
  // the other.
  m_mesha = Ptr<Mesh>::New();
  if (GameCameraCtrl::Instance) m_Cure = GameCameraCtrl::Instance->m_Cure;
  UpdateRodPos();
  tmDummy001 = zq_TCommonFunc::FindChildInObject(node(), "Dummy001");
  const Ref<Body> tip = GetGuideToEnd()->GetOrAdd<Body>();
  // Held fixed, so that the springs of the line and the lure pull on what they carry and not on
  // the tip.
  tip->fixed = true;
  tip->collides = false;
  qInitRot = Math::FromEuler(zq_SpecialData::vRodInitRot);
  qCastStartRot = Math::FromEuler(zq_SpecialData::vRodCastStartRot);
  qCastEndRot = Math::FromEuler(zq_SpecialData::vRodCastEndRot);
  if (GameLineCtrl::Instance) GameLineCtrl::Instance->tmStartPoint = GetGuideToEnd();
  fReleaseSpeed = 15;
}

void GameRodCtrl::FindMeshes() {
  objSkinnedRenders.clear();
  const auto add = [this](const char* name, const char* missing) {
    const Ref<Node> part = zq_TCommonFunc::FindChildInObject(node(), name);
    if (!part) return Debugger::LogError(missing);
    objSkinnedRenders.push_back(part->Get<SkinnedRenderer>());
  };
  // The rod goes in first and the line second, because UpdateRodPos bakes entry 1.
  add(YUGAN, "鱼竿弯曲丢失");
  add(YUXIAN, "鱼线弯曲丢失");
  for (const Ref<Node>& part : node()->children()) {
    const Ref<SkinnedRenderer> more = part->Get<SkinnedRenderer>();
    if (more && part->name() != YUGAN && part->name() != YUXIAN) objSkinnedRenders.push_back(more);
  }
}

void GameRodCtrl::MakeGuides() {
  for (std::size_t i = 0; i < tmGuide.size(); ++i) {
    tmGuide[i] = Node::New(kGuideNames[i]);
    tmGuide[i]->Attach(node(), true);
  }
}

void GameRodCtrl::ShowGuides(bool isShow) {
  for (const Ref<Node>& guide : tmGuide) {
    if (guide) guide->active(isShow);
  }
}

// Without a node of its own the line begins at the reel, which Initialize must have found by then.
void GameRodCtrl::SetBeginPos(const Ref<Node>& go) { tmGuide[0] = go ? go : tmDummy001; }

// How far the fish bends the rod now.
float GameRodCtrl::Bend() {
  if (!GameReelUICtrl::IsFight()) return 0;
  const Ref<ISubCtrl_Tension> bar = InGameUICtrlS::GetCtrl_Tension();
  const Ptr<SaveData_User>& player = zq_UserInfo::UserData();
  if (bar || player->CatchCnt_EqualCtrl(0) || player->CatchCnt_EqualCtrl(1)) {
    const bool isHeld = GameReelUICtrl::Instance && GameReelUICtrl::Instance->bReelOnPress;
    // The pull counts only while the reel is held. Without a tension bar, in the player's first
    // catches, it is taken as 0.7.
    const float pull = isHeld ? (bar ? bar->TensionValue : 0.7F) : 0;
    // Eased by frame time, faster on release than under pull. From 0 with a pull of 0.7 and a
    // frame of 0.02 seconds it becomes 100 * 0.7 * 0.06 = 4.2. Each call moves it on.
    RodCurveValue = 100 * Math::Lerp(RodCurveValue / 100, pull, Time::delta() * (isHeld ? 3.0F : 5.0F));
  }
  return 0.7F * RodCurveValue;
}

void GameRodCtrl::UpdateRodPos() {
  if (objSkinnedRenders.size() < 2) return;
  // Before the bake, or the guides would follow the bend of the frame before.
  SetRodCurve(Bend());
  const SkinnedRenderer& line = *objSkinnedRenders[1];
  line.Bake(*m_mesha);
  for (std::size_t i = 0; i < kGuideVertices.size(); ++i) {
    tmGuide[i + 1]->position(line.node()->ToWorld(m_mesha->vertices.at(kGuideVertices[i])));
  }
  // Guide 1 looks ahead to its neighbour, the others look back, so that each lies along the line.
  tmGuide[1]->LookAt(tmGuide[2]->position());
  for (std::size_t i = 2; i < tmGuide.size(); ++i) tmGuide[i]->LookAt(tmGuide[i - 1]->position());
}

void GameRodCtrl::SetRodCurve(float value) {
  for (int shape = 0; shape < 4; ++shape) {
    // Each shape works over a stretch of 0.5, begun 0.25 after the last one's. A value of 60 gives
    // 0.6, 0.35, 0.1 and -0.15, so only shapes 1 and 2 get a weight from the curve.
    const float t = value / 100 - 0.25F * static_cast<float>(shape);
    const float weight = t >= 0 && t <= 0.5F ? 100 * m_Cure.At(t) : 0;
    for (const Ref<SkinnedRenderer>& mesh : objSkinnedRenders) mesh->weight(shape, weight);
  }
}

// Its tip leans to the side of the lure, as the player sees it, who turns after a boss.
void GameRodCtrl::FishRodRotating() {
  constexpr float left = 10, right = -30;  // from the hand, at the left, it would soon leave the picture
  constexpr float speed = 8;
  const Vec3 way = GameLureCtrl::Instance->node()->position() - node()->position();
  // Turned into the parent's frame, so that the side is judged from where the rod is held and not
  // from the world's axes.
  const Vec3 lure = Math::Back(node()->parent()->rotation()) * way;
  // A lure at x = 2, z = 10 gives about -11 degrees; at x = -3 it would be about 17, which is cut
  // to 10.
  const float side = Math::Clamp(-std::atan2(lure.x, lure.z) * Math::ToDegrees, right, left);
  fRoll = zq_MathUtil::FloatNearTo(fRoll, side, speed, Time::delta());
  // Set from the initial rotation each time, so the tilt added below doesn't pile up from frame to
  // frame.
  node()->localEuler(zq_SpecialData::vRodInitRot + Vec3(0, 0, fRoll));
  // A third of the curve value: 60 tilts it by 20.
  node()->Rotate(node()->localRotation() * Vec3(-1, 0, 0) * (RodCurveValue / 3));
}

// Only the sign of fReelRotAng matters. While reeling, fT is the share of the remaining way to 1:
// from 0.5 with 0.1 it goes to 0.55. Within 0.01 of its goal the value rests.
void GameRodCtrl::RodRotAndPos(float fReelRotAng, float fT) {
  const bool isReeling = fReelRotAng > 0;
  if (zq_MathUtil::IsFloatValueEqual(fPullCurrT, isReeling ? 1 : 0, 0.01F)) return;
  fPullCurrT = isReeling ? fPullCurrT + (1 - fPullCurrT) * fT
                         : zq_MathUtil::FloatNearTo(fPullCurrT, 0, Time::delta(), fReleaseSpeed);
}

void GameRodCtrl::RodRest() {
  node()->parent()->localPosition(zq_SpecialData::vRodInitPos);
  node()->parent()->localEuler(Vec3(0));
  RodMainCtrl(true);
  // Cleared before UpdateRodPos at the end, which would otherwise bend the rod from the last
  // fight's value.
  RodCurveValue = fRoll = 0;
  fAmplitude = fRestAmplitude;
  fAddTime = 0;
  node()->localRotation(qInitRot);
  node()->localPosition(Vec3(0));
  UpdateRodPos();  // the lure is hung at the tip before the next frame
}

void GameRodCtrl::RodMainCtrl(bool isShow) {
  for (const Ref<SkinnedRenderer>& mesh : objSkinnedRenders) mesh->enabled(isShow);
  node()->active(isShow);
  // The reel sits on this node, so it comes and goes with the rod.
  tmDummy001->active(isShow);
}

void GameRodCtrl::Pause() {
  // Kept before the change, for Resume. Two pauses need a Resume between them, or the second would
  // remember the pause itself.
  oldRodState = GetCtrl_R();
  ChangeRule(FSMRule::RodPause_R);
}

}  // namespace game
