/*
 * Picks fish for a decorative tank and sends them swimming. Add keeps the valid ids and draws a
 * depth number for each; Load then starts one load per fish and sets it swimming on arrival. The
 * two lists grow together, so one index serves both.
 */
#include "aquarium/decoration/SmallTank.h"

#include <algorithm>

#include "aquarium/tank/TigerAquaFish.h"
#include "aquarium/tank/fishes.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "fishing/round/scene/CreateFishing.h"

namespace game {

REGISTER(SmallTank, Component)

namespace {

// The numbers are unique within a tank, but the distances repeat: 1, 7 and 9 all lie at 23.
constexpr float kDepths[] = {20, 23, 26, 29, 32, 29, 26, 23, 20, 23, 26};
constexpr int kFirst = 1, kLast = 9;

}  // namespace

void SmallTank::Add(const std::vector<std::string>& fish, std::size_t most) {
  for (const std::string& id : fish) {
    if (m_ListLoadString.size() >= most || !zq_GameData::IsFish(id)) continue;
    int depth;
    // Draws until a number is free. There are nine, so `most` must not exceed 9, or a tenth fish
    // would search forever.
    do depth = Random::Range(kFirst, kLast + 1);
    while (std::ranges::find(m_FishPosY, depth) != m_FishPosY.end());
    m_ListLoadString.push_back(id);
    m_FishPosY.push_back(depth);
  }
}

void SmallTank::Load(Swims swims, const Ref<Node>& parent) {
  for (std::size_t i = 0; i < m_ListLoadString.size(); ++i) {
    const Ptr<zq_Data_AquaFish> row = AquaRowOf(m_ListLoadString[i]);
    if (!row) continue;
    // Number 4 with `nearer` at 6 gives 32 - 6 = 26.
    const float depth = kDepths[m_FishPosY[i]] - swims.nearer;
    // Everything is captured by value because the fish may arrive after this loop has ended. If
    // the parent is gone by then, the fish is destroyed.
    const auto arrived = [swims, parent, row, depth](const Ref<Node>& fish) {
      if (!fish || !parent) return Destroy(fish);
      PutIntoTank(fish, parent);
      const Vec3 centre{0, Random::Range(-swims.height, swims.height), depth};
      fish->Add<TigerAquaFish>()->Follow(*row, centre, swims.velocity,
                                         swims.usual > 0 ? swims.usual : AquaKind::Of(*row).speed);
    };
    start(CreateFishing::Instance->LoadFish(m_ListLoadString[i], FishShaderMode::normal, arrived));
  }
}

}  // namespace game
