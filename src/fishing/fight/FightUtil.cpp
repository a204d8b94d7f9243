#include "fishing/fight/FightUtil.h"

#include "engine/log.h"

namespace game {

float FightUtil::SetRotCricle(float) { return NOT_BUILT(); }
void FightUtil::SetTargetFishFighting() { NOT_BUILT(); }
void FightUtil::UpdatePull(float) { NOT_BUILT(); }
void FightUtil::UpdateReelTen(float) { NOT_BUILT(); }
void FightUtil::UpdateReleTen() { NOT_BUILT(); }
void FightUtil::UpdateFishDist(float, float) { NOT_BUILT(); }
void FightUtil::UpdateReelDist(float, float) { NOT_BUILT(); }
void FightUtil::UpdateReleDist() { NOT_BUILT(); }
void FightUtil::ChangeFishHp(float) { NOT_BUILT(); }
float FightUtil::UpdateDamage(float) { return NOT_BUILT(); }
void FightUtil::ReduceFishHp(float) { NOT_BUILT(); }
void FightUtil::RefeshStunDGM() { NOT_BUILT(); }
void FightUtil::fCurHp(double) { NOT_BUILT(); }

}  // namespace game
