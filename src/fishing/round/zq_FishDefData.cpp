/*
 * Reads the factors of the fight's cycles from one fixed table. Each getter passes its rule to Of,
 * which turns it into a row number and returns that row, and the getter picks one column. Nothing
 * is kept between calls, so their order is free.
 */
#include "fishing/round/zq_FishDefData.h"

#include <array>

namespace game {

namespace {

struct CycleFactors {
  float realZoneReeling, release, reeling, move, hp, tension;
};
// Rows are found by position alone, so they must follow the enumerators of FSMRule from
// Fighting1StepCycle_R on, without a gap.
constexpr std::array kCycles{
    CycleFactors{0.6F, 1.5F, 0.15F, 0.7F, 1, 1.3F},   // Fighting1StepCycle_R
    CycleFactors{0.5F, 4, 0.03F, 1.3F, 0.7F, 1},      // Fighting2StepCycle_R
    CycleFactors{0.5F, 7, 0.025F, 1.7F, 0.5F, 0.7F},  // Fighting3StepCycle_R
    CycleFactors{0.765F, 1, 2, 0, 3, 0.5F},           // DizzyCycle_R
    CycleFactors{0.765F, 0.5F, 1, 0, 3, 0.12F},       // StunCycle_R
    CycleFactors{0.25F, 20, 0.005F, 1.7F, 0.5F, 1},   // JerkingFail1Cycle_R
    CycleFactors{0.25F, 20, 0.005F, 1.7F, 0.5F, 1},   // JerkingFail2Cycle_R
    CycleFactors{0.75F, 0.5F, 0.5F, 1.7F, 0.5F, 1},   // RunAwayCycle_R
    CycleFactors{0.75F, 3, 0.25F, 0, 10, 3},          // DirectionalJumpCycle_R
};

CycleFactors Of(FSMRule cycle) {
  // A rule two places after Fighting1StepCycle_R gives 2, the third row, whose release is 7. Rules
  // before the first or past the last row get a row of zeros.
  const int index = +cycle - +FSMRule::Fighting1StepCycle_R;
  return index >= 0 && index < static_cast<int>(kCycles.size()) ? kCycles[static_cast<std::size_t>(index)]
                                                                : CycleFactors{};
}

}  // namespace

float zq_FishDefData::fRealZoneReelingDistConst(FSMRule cycle) { return Of(cycle).realZoneReeling; }
float zq_FishDefData::fReleDistConst(FSMRule cycle) { return Of(cycle).release; }
float zq_FishDefData::fReelingDistConst(FSMRule cycle) { return Of(cycle).reeling; }
float zq_FishDefData::fFishMoveSpeed(FSMRule cycle) { return Of(cycle).move; }
float zq_FishDefData::fFishHPSpeed(FSMRule cycle) { return Of(cycle).hp; }
float zq_FishDefData::fReelTensConst(FSMRule cycle) { return Of(cycle).tension; }

}  // namespace game
