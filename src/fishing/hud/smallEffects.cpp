/*
 * Moves two small pictures frame by frame: a needle that swings between ever smaller angles, and a
 * glow that steps through a list of textures. Buttons start and stop the needle, while the glow
 * begins again whenever it is shown.
 */
#include "fishing/hud/smallEffects.h"

#include <algorithm>

#include "engine/texture.h"
#include "engine/time.h"
#include "engine/widgets.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ComPassAnimaS, Component)
REGISTER(PowerLigthEffectCtrl, Component)

namespace {

constexpr float kTurns[] = {30, -30, 20, -20, 15, -15, 11, -11, 8, -8, 5, -5, 3, -3, 1, -1, 0};

}  // namespace

void ComPassAnimaS::OnCreated() {
  m_btnAnimaStart->onClick = {this, &ComPassAnimaS::_CompassAnimaStart};
  m_btnAnimaStop->onClick = {this, &ComPassAnimaS::_CompassAnimStopNew};
}

void ComPassAnimaS::_CompassAnimStopNew() {
  _bRotate = false;
  _fAnlgle = 0;
  m_tmComPassUp->euler(Vec3(0));
}

void ComPassAnimaS::Tick() {
  if (!_bRotate) return;
  _fAnlgle += _bDir ? m_fAngleInterval : -m_fAngleInterval;
  // The needle turns after it has passed the angle: at 6 a frame it reaches 36 before heading for
  // -30.
  if (_bDir ? _fAnlgle > kTurns[_iGear] : _fAnlgle < kTurns[_iGear]) {
    _bDir = !_bDir;
    _iGear = (_iGear + 1) % std::size(kTurns);
  }
  m_tmComPassUp->euler({0, 0, _fAnlgle});
}

void PowerLigthEffectCtrl::OnShown() {
  m_fAccumAniTime = 0;
  m_iColumnCnt = 0;
}

void PowerLigthEffectCtrl::Tick() {
  const std::size_t pictures = std::min(ListLightEffect.size(), static_cast<std::size_t>(m_iTexNum));
  m_fAccumAniTime += Time::delta();
  // An empty list ends here, before the remainder below would divide by zero.
  if (pictures == 0 || m_fAccumAniTime * static_cast<float>(m_iAniFramePerSec) < 1) return;
  m_fAccumAniTime = 0;
  m_iColumnCnt = (m_iColumnCnt + 1) % pictures;
  lightEffect->texture = ListLightEffect[m_iColumnCnt];
}

}  // namespace game
