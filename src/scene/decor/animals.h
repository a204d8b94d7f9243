// Animals that come with the day.
#pragma once

#include <vector>

#include "engine/world.h"
#include "scene/day/SceneEnvCtrl.h"

namespace game {

// Sends small animals across the view by day, one after the other.
class SecondSenceAnim : public IObserver {
 public:
  Ref<Node> goHe;  // of which they are copies, with a body
  Ref<Node> he;    // one that stands in the scene and leaves after the first day

  void Behavior(DayState targetDayState) override;
  void GetHe();
  void InstanGo();

 protected:
  void Tick() override;

 private:
  float time = 0;
  bool isDay = false, isInstanHe = true;
  int randChild = 0;
  FIELDS(SecondSenceAnim, goHe, he)
};

// A gull that is heard as one arrives.
class HaiOuAnim : public IObserver {
 public:
  Ptr<Material> m_Material;
  std::vector<Ptr<Texture>> m_Texture2Ds;
  void Behavior(DayState targetDayState) override;

 protected:
  void OnStarted() override;

 private:
  FIELDS(HaiOuAnim, m_Material, m_Texture2Ds)
};

}  // namespace game
