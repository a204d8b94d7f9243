// Shows what belongs to a tank, and turns the eye to how the device is held.
#pragma once

#include <string_view>
#include <vector>

#include "core/Singletons.h"

namespace game {

class MainCameraMotion : public Only<MainCameraMotion> {
 public:
  void ChangeAquarium(std::string_view AquaId);

 protected:
  void OnHidden() override;

 private:
  std::vector<Ref<Node>> m_objSceneList;  // by the tank's number
  FIELDS(MainCameraMotion, m_objSceneList)
};

}  // namespace game
