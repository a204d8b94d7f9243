/*
 * Moves a pointer up and down a bar of ten points until EndJudge stops it. Begin arms the meter
 * and Tick moves it; EndJudge turns the pointer's place into casting distance and a weight bonus,
 * and sends the rod on to its cast.
 */
#include "fishing/round/SubCtrl_CastSPower.h"

#include <algorithm>

#include "engine/time.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "fishing/round/zq_SpecialData.h"

namespace game {

REGISTER(SubCtrl_CastSPower, Component)

namespace {

constexpr int kMost = 10, kNice = 6;

}  // namespace

void SubCtrl_CastSPower::Begin(ActionDefault actEndJudge) {
  node()->active(true);
  m_MainGo->active(true);
  ActEndJudge = std::move(actEndJudge);
  _bReadyJudge = m_bRunning = true;
  _fCalcuTime = 0;
  _iIdx = 0;
  Draw();
}

void SubCtrl_CastSPower::Draw() {
  for (std::size_t i = 0; i < m_goArrPointNode.size(); ++i) m_goArrPointNode[i]->active(static_cast<int>(i) < _iIdx);
}

void SubCtrl_CastSPower::Tick() {
  if (!m_bRunning || (_fCalcuTime += Time::delta()) <= m_fTimeInterval) return;
  _fCalcuTime = 0;
  _iIdx += _bDirUp ? 1 : -1;
  // _bDirUp outlives a cast. If the last one ended on the way down, the first step goes from 0 to
  // -1 and turns here.
  if (_iIdx >= kMost) {
    _bDirUp = false;
  } else if (_iIdx <= 0) {
    _bDirUp = true;
  }
  Draw();
}

void SubCtrl_CastSPower::EndJudge() {
  using Sound = INGAME_EFFECT_SOUND;
  // A second call is ignored until Begin has armed the meter again.
  if (!_bReadyJudge) return;
  ActEndJudge();
  const Ref<InGameCoreCtrlV2> scene = FSMManager::GetGameCoreCtrl();
  scene->SafePlayEffectSound(Sound::CastB);
  GameRodCtrl::Instance->ChangeRule(FSMRule::RodPreCast_R);
  if (_iIdx >= kNice) scene->SafePlayEffectSound(_iIdx >= kMost ? Sound::Perfect : Sound::Nice);
  m_bRunning = _bReadyJudge = false;
  // A pointer that has just turned below the bar costs distance, but no weight.
  zq_EquipInfo::m_fCurCastedDist =
      zq_EquipInfo::m_fRodCastDist * static_cast<float>(_iIdx) * 0.1F + zq_SpecialData::fDrivingStdDist;
  _iIdx = std::max(_iIdx, 0);
  // From 3 on the bonus is one lower, so 2 and 3 both count as 2. A full bar counts as 9 and gives
  // 0.06.
  const int bonus = _iIdx >= 3 ? _iIdx - 1 : _iIdx;
  zq_CastingResultData::fAdjustWeightAddition = 2 * static_cast<float>(bonus) * 0.01F / 3;
  m_MainGo->active(false);
  node()->active(false);
}

}  // namespace game
