/*
 * Sorts aquarium fish into kinds by their length, finds the table row that a fish swims by, and
 * makes a loaded model ready for its tank.
 */
#include "aquarium/tank/fishes.h"

#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/animator.h"
#include "engine/physics.h"
#include "fishing/fish/zq_FishAni.h"

namespace game {

AquaKind AquaKind::Of(const zq_Data_AquaFish& row) {
  constexpr float small = 0.15F, normal = 1;
  const float length = row.m_fFishBaseLength;
  // This is 1.639 / length within limits: up to about 2.34 it gives 0.7, a length of 3 gives 0.55,
  // and from about 4.1 on it stays at 0.4. The test keeps a length of 0 out of the division.
  const float speed = length > 0 ? Math::Clamp(2.98F / length * 0.55F, 0.4F, 0.7F) : 0.7F;
  if (length < small) return {FISH_SWIM::Small, 0.7F, 0.8F, speed};
  if (length < normal) return {FISH_SWIM::Normal, 0.6F, 1, speed};
  return {FISH_SWIM::Big, 0.5F, 1.3F, speed};
}

Ptr<zq_Data_AquaFish> AquaRowOf(std::string_view fish) {
  const Ptr<zq_Data_AquaFish> row = zq_GameData::GetAquaFish(fish);
  // Null comes back only when the table is empty.
  return row || zq_GameData::ListAquaFish.empty() ? row : zq_GameData::ListAquaFish.front();
}

void PutIntoTank(const Ref<Node>& fish, const Ref<Node>& parent) {
  fish->parent(parent);
  fish->euler(Vec3(0));
  fish->position(Vec3(0));
  const Ref<Node> model = fish->Child(0);
  if (!model) return;
  zq_FishAni::SwimOn(model->Get<ClipPlayer>());
  const Ref<Collider> body = model->GetOrAdd<Collider>();
  body->size = {0.4F, 0.6F, 1.1F};
  body->volume = true;
}

}  // namespace game
