// What the layers of the sky have in common.
#pragma once

#include "scene/day/SceneEnvCtrl.h"
#include "scene/day/sky/SpriteMeshInstance.h"

namespace game {

ENUM(MoveDirection, leftDir = -1, rightDir = 1)
// Where a picture stands that runs over the sky, after a step of 1/150 of `way`.
float RunOn(float offset, float way);

class SkyLayer : public IObserver {
 public:
  bool isNeedBaitian = true, isNeedBangwan = true, isNeedWanshang = true;  // for those that come and go

 protected:
  void OnCreated() override;
  bool IsNeeded(DayState state) const;
  // The close style draws skies later than the other one.
  void SortIntoStyle();
  // Puts a picture into the slot that is not seen, so that "_Blend" can lead to it.
  void Prepare(const Ptr<Texture>& picture);
  // Moves "_Blend" or "_Blend2" by steps until it has left 0 to 1; it then rests at the end that it has passed.
  Routine Run(std::string share, float step);
  // Away, and back with what the state has, if it is needed then. A change that still runs gives way.
  void ChangeTo(DayState state, float until);
  virtual void Appear(DayState state);

  Ref<SpriteMeshInstance> m_SpriteMeshInstance;
  Ptr<Material> m_Material;

 private:
  Routine Change(DayState state, float until);
  FIELDS(SkyLayer, isNeedBaitian, isNeedBangwan, isNeedWanshang)
};

}  // namespace game
