// Sparkles that run from the rod's tip along the line when the player reels in one go.
#pragma once

#include <string>
#include <vector>

#include "core/Singletons.h"
#include "fishing/fight/FIGHTING_MSG.h"

namespace game {

class TwinkleObject : public Component {
 public:
  void Init();
  void StartTwinkleEffect(FIGHTING_MSG eMsg);
  void UpdateAfterLine();
  void DisableTwinkleEffectAll();

 private:
  struct TWINKLE_EFFECT {
    bool m_bAlive = false, m_bScaleUp = false, m_bScaleDown = false, m_bAlphaDown = false;
    float m_fScaleMax = 0;
    Ref<Node> m_go;
  };
  static void Disable(TWINKLE_EFFECT& sparkle);
  void Pulse(TWINKLE_EFFECT& sparkle) const;
  std::vector<TWINKLE_EFFECT> m_TwinkleEffect;
  float m_fRotationSpeed = -360, m_fScaleDnSpeed = 0.5F, m_fScaleUpSpeed = 3.5F;
  FIELDS(TwinkleObject, m_fRotationSpeed, m_fScaleDnSpeed, m_fScaleUpSpeed)
};

}  // namespace game
