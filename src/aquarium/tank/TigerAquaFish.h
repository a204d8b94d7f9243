// A fish that only decorates: of the harbour's tank and of small tanks elsewhere.
#pragma once

#include "aquarium/tank/SwimmingFish.h"

namespace game {

struct zq_Data_AquaFish;

class TigerAquaFish : public SwimmingFish {
 public:
  float m_TiggerFishVelocity = 0;  // at which it swims on, whatever its phase

  void Init(float fishScale);
  // As its kind swims. `centre` is where it is drawn to.
  void Follow(zq_Data_AquaFish& row, Vec3 centre, float velocity, float usual);
  void CenterPos(Vec3 center) override;
  void SetRandomPlacement() override;
  bool CheckOutOfCameraNew(float ratio) const;
  bool EscAction(Vec3 from, Vec3 direction);

 protected:
  void OnStarted() override;
  void Tick() override;

 private:
  void WhileGoing() override;
  Vec3 NextCenter() const override;
  void Move();
  Vec3 Corner(float depth) const;

  Vec4 m_cameraPixelRect{0};
  float m_fMaxModelScale = 3, m_fFar = 30;
};

}  // namespace game
