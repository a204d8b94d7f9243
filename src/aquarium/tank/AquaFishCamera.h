// The eye for a single fish. It takes one out of its swarm and holds it before a blurred tank, where the player can
// turn it. All models of the aquarium's fish hang below it.
#pragma once

#include <string>
#include <vector>

#include "core/Singletons.h"

namespace game {

class ImageEff_BoxBlur;

class AquaFishCamera : public Only<AquaFishCamera> {
 public:
  Ref<Camera> subCamera;                       // shows the fish that is held
  Ref<Node> m_tmFishParent, m_tmPsFishParent;  // of the shown tank's fish, and of the psionic ones

  // By the moment at which it came, and by its kind. False while another one is on its way.
  bool ShowFishInfo(const std::string& strFishAquaID, const std::string& strFishId);
  void HideFish();                         // it swims away
  void EndAnimation(bool bLastIdxRemove);  // lets the oldest one go, also when it is the only one
  void RemoveFirstChain();                 // forgets it, for its model goes
  void Reset();
  void PlayBlurAnima(float value, float timer);
  bool IsShowFish() const { return m_bShow; }
  bool IsEndAnim() const { return !m_bShowing; }

 protected:
  void Created() override;
  void Tick() override;

 private:
  struct Held {
    Ref<Node> fish;
    Vec3 place, scale;  // from before
  };
  Routine Hold(std::string strFishAquaID, std::string strFishId);
  Routine LetGo();
  void Take(const Ref<Node>& fish, const std::string& strFishId);
  void OnSpiningFish();
  void Turn(const Ref<Node>& fish);

  std::vector<Held> m_listFishChain;  // the oldest first; two while one replaces the other
  float m_spin = 0;                   // degrees a second
  bool m_bShowing = false;            // one is on its way
  bool m_bShow = false, m_bDisappearAni = false;
  Ref<ImageEff_BoxBlur> imageEffectBlurBox;
  FIELDS(AquaFishCamera, subCamera, m_tmFishParent, m_tmPsFishParent)
};

}  // namespace game
