// A fish that the player keeps, in the tank that he looks at.
#pragma once

#include <string>

#include "aquarium/sim/FishingAqua.h"
#include "aquarium/tank/SwimmingFish.h"

namespace game {

struct AquaActivityRes;

class AquaFObject : public SwimmingFish {
 public:
  std::string fishStringID;  // its kind
  float m_fishModelSize = 0;
  Ptr<FishingAqua> m_faAqua;  // its record

  void Init();  // once the above are set
  void CenterPos(Vec3 center) override;
  void SetRandomPlacement() override;
  void _SetTargetFishPos(Vec3 target);  // the middle of its waters from now on; it hurries there
  bool CheckOutOfCamera() const;        // despite its name true while it is in view

  // It bolts when the ray meets it.
  bool EscAction(Vec3 from, Vec3 direction);

  // --- During an event of the aquarium a ripe fish wears a star and gives a coin, once (coin.cpp)
  void MoveGetActivityCoin(Vec3 from, Vec3 direction);
  Ref<Node> ObjStarModel() const { return m_objStarModel; }

 protected:
  void Tick() override;
  void OnDestroyed() override;

 private:
  void WhileGoing() override;
  Vec3 NextCenter() const override;
  Quat Limited(const Quat& rotation) const override;
  Vec3 Seen(Vec2 view) const;
  void OnScreenTurned(bool isCrosswise);
  void Move();
  void KeepBack();
  bool HasCoin() const;
  void GetActivtyCoin();
  void UpdateFishStar();

  Ref<Node> m_objStarModel;
  bool m_bGoalUp = false;
  float m_fGoalPosY = 0;  // it drifts up or down at an even pace
};

}  // namespace game
