// How far the fish of a tank have grown, for the badges outside the aquarium.
#include <cmath>

#include "aquarium/screens/FeedFish.h"
#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/UAquaData.h"
#include "aquarium/sim/tanks.h"
#include "core/ToolTime.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/text.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

Ptr<FishingAqua> At(const UAquaData& tanks, std::string_view tank, int index) {
  const Ptr<AquaFishes> fishes = tanks.GetAquaData(tank);
  // An index outside the list gives null, which lets callers ask about places in the tank that
  // hold no fish.
  return index >= 0 && index < std::ssize(*fishes) ? fishes->at(static_cast<std::size_t>(index)) : nullptr;
}

int JewelsOf(const FishingAqua& fish) {
  const Ptr<zq_FishData> kind = zq_GameData::GetFish(fish.m_strFishID);
  return kind ? kind->m_iGrowthCompleteCash : 0;
}

int Percent(float grown, float needed) {
  if (grown <= 0) return 0;
  // Parts of a percent are cut off, so 59 of 60 minutes are 98. The comparison comes first, which
  // also keeps a need of 0 away from the division.
  return grown >= needed ? 100 : static_cast<int>(grown * 100 / needed);
}

}  // namespace

float UAquaData::GetCurAquaData_GrowthSpeed() {
  // With no tank shown yet, fish grow at the plain speed.
  return Data_AquaCurS::m_CurrData ? Data_AquaCurS::m_CurrData->m_fGrowthBonus : 1;
}

UAquaData::Growth UAquaData::GetFishMoney(std::string_view strAquaID, int index) const {
  const Ptr<FishingAqua> fish = At(*this, strAquaID, index);
  if (!fish) return {};
  const DateTime start = ToolTime::ConvertDateIntTime(Text::ToInt(fish->m_strStartDate).value_or(0));
  const TimeSpan passed = ZqUtil::CalculationLandTime() - start;
  const int minutes = passed.days() * 1440 + passed.hours() * 60 + passed.minutes();
  Growth growth;
  // The bonus multiplies the minutes passed instead of shortening the need. At a bonus of 1.5, 40
  // minutes count as 60, and a fish that needs 6 steps of 20 is at 50 percent.
  growth.percent = Percent(GetCurAquaData_GrowthSpeed() * static_cast<float>(minutes),
                           static_cast<float>(fish->m_iTimeFishNeedGrow * fish->m_iGrowMax));
  // A fish without m_bIsGoldBoos is shown with a value in gold while it grows, and changes to
  // jewels only at 100 percent.
  growth.isCash = growth.percent == 100 && !fish->m_bIsGoldBoos;
  if (growth.isCash) {
    growth.value = JewelsOf(*fish);
    return growth;
  }
  const float share = static_cast<float>(growth.percent) / 100;
  const float added = static_cast<float>(fish->m_iGrowMax) * (static_cast<float>(fish->m_iGoldFishNeedGrow) * share);
  // The growing part comes on top of the base value: 100 gold with 6 steps of 10 at 50 percent
  // gives 100 + 30.
  growth.value = fish->m_iGoldFish + std::max(0, static_cast<int>(added));
  return growth;
}

int UAquaData::GetMaxFishCount(std::string_view strAquaID) const {
  int ripe = 0;
  // Goes over all places of the tank. Those without a fish come back with 0 percent and add
  // nothing.
  for (int i = 0; i < GetAquaMaxSize(strAquaID); ++i) ripe += IsMaxFish(strAquaID, i);
  return ripe;
}

UAquaData::Growth UAquaData::GetTotalMoney(std::string_view strAquaID, int index) const {
  const FishingAqua& fish = *At(*this, strAquaID, index);
  // The sum of GetFishMoney at its full share, without the detour through floats. The index must
  // be that of a fish in the tank.
  return {100, fish.m_bIsGoldBoos ? fish.m_iGoldFish + fish.m_iGoldFishNeedGrow * fish.m_iGrowMax : JewelsOf(fish),
          !fish.m_bIsGoldBoos};
}

// By the day of its last move.
TimeSpan UAquaData::GetCurTimeLeft(std::string_view strAquaID, int index) const {
  const Ptr<FishingAqua> fish = At(*this, strAquaID, index);
  if (!fish) return {};
  const float minutes = static_cast<float>(fish->m_iGrowMax * fish->m_iTimeFishNeedGrow);
  const DateTime ripe = ToolTime::StringToDate(fish->m_strFishMoveDate)
                            .AddMinutes(std::ceil(minutes * (1 / GetCurAquaData_GrowthSpeed())));
  // A zero span means ripe, and is also what a missing fish gets above.
  return ToolTime::SerTimeNewest < ripe ? ripe - ToolTime::SerTimeNewest : TimeSpan();
}

Map<std::string, std::vector<Ptr<FeedFish>>> UAquaData::GetAllAquaFeedData() const {
  Map<std::string, std::vector<Ptr<FeedFish>>> all;
  for (const Ptr<FishAquarium>& tank : m_ListData) {
    std::vector<Ptr<FeedFish>> shown;
    for (const Ptr<FishingAqua>& fish : *tank->m_listAquaFish) {
      // The size before the push is the fish's index in its tank: 0 for the first.
      shown.push_back(Ptr<FeedFish>::New(fish, static_cast<int>(shown.size())));
    }
    all.Set(tank->m_strAquaID, std::move(shown));
  }
  return all;
}

}  // namespace game
