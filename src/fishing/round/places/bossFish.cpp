// The fish that rules a place swims on its card: as a shadow until the player has caught it.
#include <algorithm>

#include "boot/PreStart.h"
#include "core/pool/GameObjectPool.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/particles.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "fishing/fish/zq_FishAni.h"
#include "fishing/round/places/CheckPointItem.h"
#include "fishing/round/scene/CreateFishing.h"
#include "player/save/records.h"
#include "player/zq_UserInfo.h"
#include "ui/text/labels.h"

namespace game {

namespace {

// For a boss whose row is missing or gives no size above 0.
constexpr float kUsualSize = 180;

}  // namespace

void CheckPointItem::_LoadFish() {
  const std::string boss = zq_GameData::GetGPlaceBossID(_strPlaceName);
  // Caught means that some record has the boss's ID, with upper and lower case taken as equal.
  _RealFish = std::ranges::any_of(zq_UserInfo::UserData()->m_listRecord, [&boss](const Ptr<FishingRec>& record) {
    return Text::Lower(record->ID) == Text::Lower(boss);
  });
  ZqUtil::SetText(m_lblBossFishName, _RealFish ? boss : "？？？", _RealFish);
  // Without it the card still shows its name or question marks, only no fish.
  if (!CreateFishing::Instance) return;
  const FishShaderMode look = _RealFish ? FishShaderMode::normal : FishShaderMode::translucence;
  // The cards are still hidden, so they can't wait for it themselves.
  PreStart::GoCoroutine(CreateFishing::Instance->LoadFish(boss, look, {this, &CheckPointItem::TakeFish}));
}

void CheckPointItem::TakeFish(const Ref<Node>& model) {
  // Loading can end without a model; the card then stays as it is.
  if (!model) return;
  const std::string boss = zq_GameData::GetGPlaceBossID(_strPlaceName);
  const Ptr<zq_FishData> fish = zq_GameData::GetFish(boss);
  const float size = fish && fish->m_fChallengeFishSize > 0 ? fish->m_fChallengeFishSize : kUsualSize;
  model->parent(m_tfFishParPos);
  model->name(boss);
  model->localPosition(Vec3(0));
  model->localEuler({0, -90, 0});
  // The usual size of 180 gives a scale of 120.
  model->localScale(size * 2 / 3);
  m_objFishModel = model;
  // The card's earlier calls found no model to move, so the state is applied again now that there
  // is one. IsCentre is asked at this moment, as the card may have changed its slot during
  // loading.
  _PlayFishAnima(IsCentre());
}

void CheckPointItem::_PlayFishAnima(bool play) {
  const Ref<ClipPlayer> clips = m_objFishModel ? m_objFishModel->Below<ClipPlayer>(Node::Inactive) : nullptr;
  if (clips) play ? zq_FishAni::SwimOn(clips) : clips->Stop();
}

void CheckPointItem::HideFish() {
  // The model may not have arrived yet.
  if (m_objFishModel) m_objFishModel->active(false);
  m_particleBubble->node()->active(false);
}

// The model goes back through the pool.
void CheckPointItem::OnDestroyed() { GameObjectPool::instance()->MyDestory(m_objFishModel); }

}  // namespace game
