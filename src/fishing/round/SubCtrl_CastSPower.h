// The meter that fills and empties before a cast. It also holds how the cast went.
#pragma once

#include <vector>

#include "core/Callbacks.h"
#include "core/Singletons.h"

namespace game {

ENUM(CASTING_SUCCESS_STATE, Normal, Great, Perfect, Retry)

class SubCtrl_CastSPower : public Component {
 public:
  void Begin(ActionDefault actEndJudge);
  void EndJudge();
  CASTING_SUCCESS_STATE State_Success() const { return _eSuccessState; }
  void State_Success(CASTING_SUCCESS_STATE value) { _eSuccessState = value; }

  Ref<Node> m_MainGo;
  std::vector<Ref<Node>> m_goArrPointNode;
  float m_fTimeInterval = 0.12F;

 protected:
  void Tick() override;

 private:
  void Draw();
  CASTING_SUCCESS_STATE _eSuccessState = CASTING_SUCCESS_STATE::Normal;
  bool m_bRunning = false, _bDirUp = true, _bReadyJudge = true;
  int _iIdx = 0;
  float _fCalcuTime = 0;
  ActionDefault ActEndJudge;
  FIELDS(SubCtrl_CastSPower, m_MainGo, m_goArrPointNode, m_fTimeInterval)
};

}  // namespace game
