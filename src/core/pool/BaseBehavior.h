// A component whose start-up runs in fixed stages, whatever order the engine's hooks come in:
// OnInitFirst, OnInitEnable, OnInitSecond, then OnUpdate each frame; OnInitDisable and OnInitEnable at every change of
// being shown.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

enum class zq_InitState { NothingInited, EnableInited, FirstInited, DisableInited, SecondInited };

class BaseBehavior : public Component {
 public:
  virtual void SetLayer(int layer) = 0;
  // Brings the start-up as far as this state needs, without waiting for the engine's hooks.
  void DoInit(zq_InitState target);

 protected:
  virtual void OnInitFirst() = 0;
  virtual void OnInitEnable() = 0;
  virtual void OnInitSecond() = 0;
  virtual void OnInitDisable() = 0;
  virtual void OnUpdate() = 0;

  void OnCreated() final { InitFirst(); }
  void OnShown() final;
  void OnStarted() final { DoInit(zq_InitState::SecondInited); }
  void OnHidden() final { DoInit(zq_InitState::DisableInited); }
  void Tick() final;

 private:
  void InitFirst();
  void InitSecond();

  zq_InitState m_initState = zq_InitState::NothingInited;  // what has been reached: nothing, first or second
};

}  // namespace game
