/*
 * Puts a decorative tank behind the windows and takes it away again. Show makes the prefab, leaves
 * one main camera active, then passes the fish ids to InitNew and calls StartLoadFish. That order
 * matters, since loading walks the list that InitNew fills.
 */
#include "aquarium/decoration/AquaCamera.h"

#include "engine/camera.h"
#include "engine/model.h"
#include "engine/resources.h"
#include "engine/texture.h"
#include "ui/window/TinyPanelMgr.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(AquaCamera, SmallTank)

void AquaCamera::_SetBgTex(int idx) {
  // Ten places share five pictures: place 0 shows "1", places 4 and 5 both show "5", and place 9
  // shows "3".
  constexpr std::string_view pictures = "1234552413";
  if (idx < 0 || idx >= std::ssize(pictures)) return;
  bk->material()->texture(Resources::Load<Texture>("ScaleTexture/Aquarium/TiggerAquaBg/" +
                                                   std::string(1, pictures[static_cast<std::size_t>(idx)])));
}

void AquaCamera::InitNew(const std::vector<std::string>& ListLoadString) {
  m_objLight = Node::FindActive("Directional light");
  Add(ListLoadString, 5);
}

void AquaCamera::StartLoadFish() {
  Load({0, 6.1F, 2, 0}, node());
  // This tells that the loads have been started, not that the fish have arrived.
  m_delLoadAchieve();
}

void AquaCamera::Tick() {
  if (m_objLight && !UISceneManager::IsInGame()) m_objLight->active(TinyPanelMgr::QueueSize() < 1);
}

// The scene's own camera goes on showing the scene.
void CreateAqua::Show(const std::vector<std::string>& ListLoadString) {
  // The reference holds one tank, so the old one has to go before it is overwritten; otherwise
  // nothing could remove it later.
  Hide();
  m_objAquaPrefab = Resources::Make("View/Aqua/ActiveAqua");
  if (!m_objAquaPrefab) return;
  const Ref<Node> main = m_objAquaPrefab->FindDeep("Main Camera");
  if (main && main->Get<Camera>() != Camera::Main()) main->active(false);
  const Ref<AquaCamera> view = m_objAquaPrefab->Below<AquaCamera>();
  view->InitNew(ListLoadString);
  view->StartLoadFish();
}

void CreateAqua::Hide() { Destroy(m_objAquaPrefab); }

}  // namespace game
