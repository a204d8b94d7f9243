// Show and choose how many frames a second there are.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

// The mean of the frames' own rates, twice a second.
class FPSSetting : public Component {
 protected:
  void OnCreated() override;
  void OnStarted() override;
  void Tick() override;

 private:
  float updateInterval = 0.5F;
  bool ShowFps = true;
  Ref<Label> lblFPS;
  float timeleft = 0, accum = 0;
  int frames = 0;
  FIELDS(FPSSetting, updateInterval, ShowFps, lblFPS)
};

// The frames of the last second, and how long one takes.
class FpsDisplay : public Component {
 protected:
  void OnStarted() override;
  void Tick() override;
  void OnHidden() override;

 private:
  Ref<Label> MakeDisplay();

  Ref<Label> gui;
  float updateInterval = 1;
  double lastInterval = 0;
  int frames = 0;
  FIELDS(FpsDisplay, updateInterval)
};

class TestFPS : public Component {
 public:
  static void ChangeNew(int idx);  // 1: 30, 2: 45, 3: 60

 protected:
  void OnStarted() override { start(Listen()); }

 private:
  Routine Listen();

  Ref<Toggle> _tog30, _tog45, _tog60;
  FIELDS(TestFPS, _tog30, _tog45, _tog60)
};

}  // namespace game
