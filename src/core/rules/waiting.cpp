// Rules whose features are still to come.
#include "core/ZqUtil.h"
#include "engine/log.h"

namespace game {

Ptr<zq_RewardsData> ZqUtil::FreeGift() { return NOT_BUILT(); }
int ZqUtil::GetReceiveLv(const Ptr<zq_RewardsData>&) { return NOT_BUILT(); }
void ZqUtil::ShowTouristTip() { NOT_BUILT(); }

}  // namespace game
