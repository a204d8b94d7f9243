// The model of a psionic fish: it swims in its tank, or shows itself on its own screen.
#pragma once

#include <vector>

#include "engine/object.h"

namespace engine {
class StateAnimator;
}

namespace game {
using namespace engine;

class AquaPsFishAniManager : public Component {
 public:
  virtual void StartPlayAni();                                         // in the tank
  void SetPlayAni(std::string_view trigger, bool isPlyEffect = true);  // on its screen

  // The one of that name below the close-up's eye, made when it isn't there.
  static Ref<AquaPsFishAniManager> Of(const std::string& fish);

 protected:
  void SetTranform(std::size_t index);
  void Play(std::string_view trigger, bool isPlyEffect = true);
  bool InUI = false;

 private:
  std::vector<Vec3> m_PsPos, m_PsRot, m_PsSca;  // in the tank, and on its screen
  Ref<StateAnimator> m_FishAni;
  Ref<Node> m_UpStarEffect, m_SwimEffect;
  FIELDS(AquaPsFishAniManager, m_PsPos, m_PsRot, m_PsSca, m_FishAni, m_UpStarEffect, m_SwimEffect)
};

// Swims about, or plays, and throws kisses.
class AquaMermaidFishManager : public AquaPsFishAniManager {
 public:
  void StartPlayAni() override;
  void PlaySwim();
  void PlayIdle();
  void PlayFeiWenAni();

 private:
  Ref<Node> m_FeiWenTranPs, m_FeiWemObj;
  FIELDS(AquaMermaidFishManager, m_FeiWenTranPs, m_FeiWemObj)
  OPERATIONS(AquaMermaidFishManager, PlaySwim, PlayIdle, PlayFeiWenAni)
};

// Has several ways of swimming.
class AquaKunFishManager : public AquaPsFishAniManager {
 public:
  void StartPlayAni() override;
  void ChangeAni();

 private:
  int SwimNum = 3;
  FIELDS(AquaKunFishManager, SwimNum)
  OPERATIONS(AquaKunFishManager, ChangeAni)
};

}  // namespace game
