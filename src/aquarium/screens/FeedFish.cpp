/*
 * Works out how ripe a fish is and tells its listeners. The constructor fixes the moment of
 * ripeness once, and UpdateFeelInfo compares it with the server's newest time on each call until
 * the fish is ripe. The first update runs inside the constructor, before anyone can listen, so a
 * listener must read the getters for the first values.
 */
#include "aquarium/screens/FeedFish.h"

#include <algorithm>

#include "aquarium/sim/Data_AquaCurS.h"
#include "aquarium/sim/growth.h"
#include "core/ToolTime.h"
#include "data/tables/FishTables.h"
#include "engine/text.h"
#include "net/session/Ask.h"
#include "net/transport/records/FishingRecords.h"

namespace game {

FeedFish::FeedFish(Ptr<FishingAqua> record, int index) : m_FishingAquaFish(std::move(record)), index(index) {
  // Without a record UpdateFeelInfo does nothing, but RipeGold and Lover still need one.
  if (!m_FishingAquaFish) return;
  const Ptr<zq_Data_Aquarium> tank = zq_GameData::GetAquarium(m_FishingAquaFish->m_strAquaID);
  nTotalMin = FishGrowth::Minutes(m_FishingAquaFish->m_iTimeFishNeedGrow, m_FishingAquaFish->m_iGrowMax,
                                  tank ? tank->m_fGrowthBonus : 1);
  growTime = ToolTime::ConvertDateIntTimeAqua(Text::ToInt(m_FishingAquaFish->m_strStartDate).value_or(0))
                 .AddMinutes(nTotalMin);
  UpdateFeelInfo();
}

int FeedFish::RipeGold() const { return FishGrowth::Worth(m_FishingAquaFish->m_iGoldFish, true); }

void FeedFish::UpdateFeelInfo() {
  if (isRipe || !m_FishingAquaFish) return;
  Set(isLove, m_FishingAquaFish->m_fishlove > 0, EventIsLoveChange);
  const DateTime now = ToolTime::SerTimeNewest;
  const bool ripe = now >= growTime;
  const TimeSpan left = ripe ? TimeSpan() : growTime - now;
  if (ripe && m_FishingAquaFish->m_getActivityReward != 1) m_FishingAquaFish->m_bIsRipe = true;
  // With 200 minutes in all and 50 left this gives (1 - 3000 / 12000) * 100 = 75. The cast cuts
  // off the fraction, so 99.9 shows as 99 until the fish is ripe. A start date ahead of the clock
  // would give less than 0, hence the max.
  const int percent = ripe ? 100 : std::max(0, static_cast<int>((1 - left.totalSeconds() / (nTotalMin * 60.0)) * 100));
  // Who hears of one value may read the others, so the gold is there before it is told.
  gold = FishGrowth::Worth(m_FishingAquaFish->m_iGoldFish, ripe);
  Set(isRipe, ripe, EventIsRipeChange);
  Set(needTime, left, EventNeedTimeChange);
  Set(growthValue, percent, EventGrowthValueChange);
  Set(gold, gold, EventGoldChange);
}

void FeedFish::Lover() {
  // Holding itself keeps the object alive until the answer comes, so a FeedFish must be owned by a
  // shared pointer.
  const auto answered = [self = shared_from_this()](const Rescollectfish& reply) {
    self->m_FishingAquaFish->m_fishlove = reply.FishLove;
    Set(self->isLove, reply.FishLove > 0, self->EventIsLoveChange);
  };
  // Sends the state that is wanted, the opposite of isLove. That changes only with the answer, so
  // two quick calls ask for the same thing.
  Ask<proto::Reqcollectfish, Rescollectfish>({{"StartDate", m_FishingAquaFish->m_strStartDate},
                                              {"love", isLove ? "0" : "1"},
                                              {"aquaId", Data_AquaCurS::m_strCurAquaID()}},
                                             answered);
}

}  // namespace game
