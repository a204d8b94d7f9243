#include "fishing/round/rig/GameLineCtrl.h"

#include "engine/clip.h"
#include "engine/log.h"
#include "engine/world.h"

namespace game {

REGISTER(GameLineCtrl, CtrlManager)

void GameLineCtrl::Initialize() { NOT_BUILT(); }
void GameLineCtrl::Reset() { NOT_BUILT(); }
void GameLineCtrl::ChangeFishLine() { NOT_BUILT(); }
void GameLineCtrl::SetLineColor() { NOT_BUILT(); }
void GameLineCtrl::ChangeLineColor(bool, Color) { NOT_BUILT(); }
void GameLineCtrl::RenderLine(bool) { NOT_BUILT(); }
void GameLineCtrl::RenderGuideLine(bool) { NOT_BUILT(); }
void GameLineCtrl::SetEndPoint(const Ref<Node>&) { NOT_BUILT(); }
void GameLineCtrl::SetEndPointPosition(Vec3) { NOT_BUILT(); }
Vec3 GameLineCtrl::GetIntersection(Vec3) const { return NOT_BUILT(); }
Vec3 GameLineCtrl::GetEndLinePos() const { return NOT_BUILT(); }
void GameLineCtrl::UpdateCurveCalc() { NOT_BUILT(); }
void GameLineCtrl::EnableEffect(bool) { NOT_BUILT(); }
void GameLineCtrl::PlaySuccessTX() { NOT_BUILT(); }
void GameLineCtrl::MakeFSM() { NOT_BUILT(); }
void GameLineCtrl::LateTick() { NOT_BUILT(); }
void GameLineCtrl::OnImageRendered() { NOT_BUILT(); }

}  // namespace game
