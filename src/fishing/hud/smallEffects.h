// A compass that swings itself to rest, and a glow made of single pictures.
#pragma once

#include <vector>

#include "core/Singletons.h"

namespace game {

class OnclickEnhance;

class ComPassAnimaS : public Component {
 public:
  void _CompassAnimaStart() { _bRotate = true; }
  void _CompassAnimStopNew();

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  Ref<Node> m_tmComPassUp;
  Ref<OnclickEnhance> m_btnAnimaStart, m_btnAnimaStop;
  float m_fAngleInterval = 6;  // a frame
  bool _bRotate = false, _bDir = true;
  float _fAnlgle = 0;
  std::size_t _iGear = 0;  // the next angle at which it turns back
  FIELDS(ComPassAnimaS, m_tmComPassUp, m_btnAnimaStart, m_btnAnimaStop, m_fAngleInterval)
};

class PowerLigthEffectCtrl : public Component {
 public:
  Ref<Picture> lightEffect;

 protected:
  void OnShown() override;
  void Tick() override;

 private:
  int m_iTexNum = 31, m_iAniFramePerSec = 30;
  std::vector<Ptr<Texture>> ListLightEffect;
  float m_fAccumAniTime = 0;
  std::size_t m_iColumnCnt = 0;
  FIELDS(PowerLigthEffectCtrl, lightEffect, m_iTexNum, m_iAniFramePerSec, ListLightEffect)
};

}  // namespace game
