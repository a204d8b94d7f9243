// The lure: it hangs from the rod's tip, flies, falls into the water and bobs there until a fish bites.
#pragma once

#include "fishing/round/CtrlManager.h"
#include "ui/animator/TimeAnimations.h"

namespace game {

class GameLureCtrl : public Only<GameLureCtrl, CtrlManager> {
 public:
  void Reset();                                                                          // back to the rod's tip
  void SetRigibodyData(bool bType, bool bType2, bool bType3, float fmass, float fdrag);  // gravity, fixed, collides
  void SetZqLure(float spring, float damper, float maxDistance);
  void RenderEnable(bool bEnable);
  void CastLure();
  void SetUnderWaterPosition();
  Routine StartLureAnimate();

  float m_fParticleTime = 0;  // under water
  float m_fDistRatio = 0;     // from the way it flies to the distance that the player sees
  float m_fVirtualDist = 0;   // that distance
  Vec3 m_vFixedLurePos{0};    // where it rests under water
  zq_LoopAnimation m_aniLure{3.5F};
  Ref<Spring> m_zqLure;  // holds it at the rod's tip

 protected:
  void Created() override;
  void MakeFSM() override;

 private:
  Ref<Renderer> objRender;
  Ref<Node> endGuide;
};

}  // namespace game
