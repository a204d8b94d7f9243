#include "social/ranks/ViewTiny_FishRankPromoted.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_FishRankPromoted, IView_Tiny)

void ViewTiny_FishRankPromoted::Open(RankIn) { NOT_BUILT(); }

}  // namespace game
