#include "social/ranks/ViewTiny_SuccessFishRank.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_SuccessFishRank, IView_Tiny)

void ViewTiny_SuccessFishRank::Open(RankIn) { NOT_BUILT(); }

}  // namespace game
