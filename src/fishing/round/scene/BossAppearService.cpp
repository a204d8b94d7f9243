/*
 * Puts up a banner and the view behind it as a pair, and takes the view down again. Show makes
 * both and hands the view's camera to the banner, whose own routine later calls Close.
 */
#include "fishing/round/scene/BossAppearService.h"

#include "engine/resources.h"
#include "engine/world.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/round/scene/BossAppearCamera.h"
#include "fishing/round/scene/BossAppearShow.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

void BossAppearService::Show(std::string_view bossID) {
  // A second boss would otherwise leave the first view behind, as only one is kept.
  Close();
  const Ref<UI_InGame> screen = SingleView<UI_InGame>::Living();
  const Ref<Node> banner = screen ? Resources::Make("UI/BossAppearUI/BossAppearShow", screen->ViewTF) : nullptr;
  // No screen means no banner, and no banner means no view.
  m_objBossAppearPrefab = banner ? Resources::Make("UI/BossAppearUI/BossAppearShowCamera") : nullptr;
  if (!m_objBossAppearPrefab) return;
  m_objBossAppearPrefab->position({88, 88, 88});
  const Ref<BossAppearCamera> camera = m_objBossAppearPrefab->Below<BossAppearCamera>();
  camera->Init(bossID);
  banner->Get<BossAppearShow>()->Init(bossID, camera->Get<Camera>());
}

void BossAppearService::Close() {
  if (m_objBossAppearPrefab) Destroy(m_objBossAppearPrefab);
}

}  // namespace game
