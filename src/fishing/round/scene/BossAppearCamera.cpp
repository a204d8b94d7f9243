/*
 * Gets the model of a given fish and sets it swimming under a parent node. Init keeps the id and
 * starts the load; the model arrives later through a callback.
 */
#include "fishing/round/scene/BossAppearCamera.h"

#include "data/zq_GameData.h"
#include "engine/clip.h"
#include "fishing/fish/zq_FishAni.h"
#include "fishing/round/scene/CreateFishing.h"

namespace game {

REGISTER(BossAppearCamera, Component)

void BossAppearCamera::Init(std::string_view bossID) {
  m_strBossID = bossID;
  LoadModelFish();
}

void BossAppearCamera::LoadModelFish() {
  if (!zq_GameData::IsFish(m_strBossID) || !CreateFishing::Instance) return;
  // Holds the parent itself, since the callback can come in a later frame.
  const auto place = [parent = m_tmBossFishParent](const Ref<Node>& fish) {
    if (!fish || !parent) return;
    // LoadFish leaves the model far out of sight; the new parent and the zeros bring it into view.
    fish->parent(parent);
    fish->localPosition(Vec3(0));
    fish->localEuler(Vec3(0));
    fish->localScale(1);
    const Ref<ClipPlayer> player = fish->Below<ClipPlayer>();
    const char* const swim = zq_FishAni::TryAnimName(zq_FISH_ANI_TYPE::Swim);
    if (player && player->Start(swim)) (*player)[swim].speed = 0.7F;
  };
  start(CreateFishing::Instance->LoadFish(m_strBossID, FishShaderMode::normal, place));
}

}  // namespace game
