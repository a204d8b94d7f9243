#include "aquarium/tank/MainCameraMotion.h"

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/sim/UAquaData.h"
#include "engine/tween.h"
#include "hub/topbar/ViewInner_CommTops.h"

namespace game {

REGISTER(MainCameraMotion, Component)

void MainCameraMotion::ChangeAquarium(std::string_view AquaId) {
  const int tank = UAquaData::NumberOf(AquaId);
  AquaUISceneManager::instance()->TweenCamer(false);
  for (std::size_t i = 0; i < m_objSceneList.size(); ++i) m_objSceneList[i]->active(static_cast<int>(i) + 1 == tank);
}

// The top bar waits above the screen while the player is here.
void MainCameraMotion::OnHidden() {
  if (const auto bar = SingleView<ViewInner_CommTops>::Living()) Tween::MoveY(bar->node(), 0, 0.5F);
}

}  // namespace game
