// Drops of water that run down the screen. It stands on the start-up object and works on whatever scene shows.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class ScreenWaterDropEffect : public Component {
 public:
  static Ref<ScreenWaterDropEffect> Instance;
  // Taken from the fields at the start, and given back to them at the beginning of each frame.
  static inline float ChangeDistortion = 0, ChangeSizeX = 0, ChangeSizeY = 0, ChangeDropSpeed = 0;

  float TimeX = 0;  // how long they have run, up to 100 seconds
  Ptr<Texture> ScreenWaterDropTex;
  float Distortion = 8;  // the more, the less they bend
  float SizeX = 1, SizeY = 1;
  float DropSpeed = 1.3F;

  // New drops, which dry up within so many seconds.
  void Splash(float seconds = 2.5F);

 protected:
  void OnCreated() override { Instance = this; }
  void OnStarted() override;
  void Tick() override;
  void LateTick() override;
  void OnHidden() override;

 private:
  Routine Dry(float seconds);
  Ref<Camera> m_camera;  // which has the drops
  FIELDS(ScreenWaterDropEffect, ScreenWaterDropTex, Distortion, SizeX, SizeY, DropSpeed)
};

}  // namespace game
