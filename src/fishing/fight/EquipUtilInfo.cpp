/*
 * Works out what the player's gear is worth in the coming fight and writes it to the static fields
 * of zq_EquipInfo, where the fight reads it. Rod and reel are weighed by how they suit the water,
 * then the bonuses of the spirit fish and of the player's own data come on top. Tension and the
 * gear ratios follow from the damage found on the way. Test values, when switched on, replace most
 * of the results at the very end.
 */
#include <algorithm>
#include <cmath>

#include "aquarium/sim/RefreshFishReward.h"
#include "data/tables/WorldTables.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/zq_FishDefData.h"
#include "fishing/round/zq_SpecialData.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "scene/place/MapSInfo.h"

namespace game {

namespace {

using Gear = zq_EquipAbilityInfo;
using Set = zq_EquipInfo;

// What fits the water and the fish is added to the damage of the set.
float Power(const Gear& gear, float damage) {
  // These extras raise the power only. The tension limit in SetEquipInfo is taken from the damage
  // before them.
  damage += gear.RodDmgBonus + gear.ReelDmgBonus;
  if (MapSInfo::IsOceanWater()) damage += gear.RodOceanDmg + gear.ReelOceanDmg;
  if (MapSInfo::IsLakeWater()) damage += gear.RodLakeDmg + gear.ReelLakeDmg;
  if (MapSInfo::IsRiverWater()) damage += gear.RodRiverDmg + gear.ReelRiverDmg;
  const bool isLittle = TargetFishing::m_fFishLen <= zq_FishDefData::fLittleFishLen;
  damage += isLittle ? gear.RodLittleDmg + gear.ReelLittleDmg : gear.RodBigDmg + gear.ReelBigDmg;
  // Index 0 serves each rod without one to three stars and leaves the power whole. The factor
  // comes after the lower limit, so a rod with one star can end at 0.8 of fSecPowerMin.
  constexpr std::array byStar{1.0F, 0.8F, 0.85F, 0.95F};
  const auto star = static_cast<std::size_t>(gear.RodStar >= 1 && gear.RodStar <= 3 ? gear.RodStar : 0);
  return std::max(zq_EquipData::fSecPowerMin, damage * zq_SpecialData::fLineRatio) * byStar[star];
}

// A value of rod and reel together, each with the share that its option adds.
float Sum(float rod, float rodAdds, float reel, float reelAdds) { return rod + rod * rodAdds + reel + reel * reelAdds; }

// A share of 0.5 gives the middle, and shares below 0 or above 1 stop at the ends. low must not be
// above high, or std::clamp has no defined result.
float Between(float low, float high, float share) { return std::clamp(low + (high - low) * share, low, high); }

void TryOut(const NewPersonData& test) {
// Works only for fields that have the same name on both sides. m_fAddTakeUpSpeedRatio is called
// differently in the test data and is therefore copied by hand.
#define TAKE(from, value) Set::value = from.value;
  ENGINE_EACH(TAKE, test, m_fReelSpeed, m_fCrlmultiple, m_fReelTakeUpSpeed, m_fRodDragTensionSpeed,
              m_fRodPutTensionSpeed, m_fReelDragTensionSpeed, m_fReelPutTensionSpeed, m_fPower_Night,
              m_fPower_NightFall, m_fPower_Light, m_fCrlMulAdd, m_fTakeUpspeed, m_fDragTensionSpeed, m_fAngerPostion,
              m_fRofi, m_fCrl, m_fAngerSpeed, m_fAngerDamage, m_fdragdamage, m_fLineTotalLen)
#undef TAKE
  Set::m_fAddTakeUpSpeedRatio = test.m_fTakeUpspeedRatio;
  // The test power skips the bonuses, the lower limit and the star factor of Power, but the line's
  // ratio still counts. The current tension is set again because the limit has changed.
  Set::m_fPower = Set::m_fPower_Original = test.m_fPower_Original * zq_SpecialData::fLineRatio;
  Set::m_fTensCount = test.m_fPower * zq_EquipData::fTensionConst * zq_SpecialData::fLineRatio;
  Set::m_fCurTensCalc = Set::m_fTensCount / 2;
}

}  // namespace

// Needs gear, a place, the user's data and NewPersonData to be there, as none of them is checked.
void EquipUtilInfo::SetEquipInfo() {
  using Data = zq_EquipData;
  const Gear& gear = *Set::GetCurEquip();
  const std::string& water = MapSInfo::CurPlace()->m_strWaterType;
  const bool rodFits = water == gear.RodWaterType, reelFits = water == gear.ReelWaterType;
  // Rod and reel are judged apart, so one may fit the water while the other doesn't.
  const float rod = rodFits ? gear.RodMate : gear.RodMisMate, reel = reelFits ? gear.ReelMate : gear.ReelMisMate;
  // What the main tank's spirit fish add, in the units of the gear's own rows.
  RefreshFishReward::PsFishBattleAttribute();
  // The values are the keys of PsFishBonus, so their order can't change. PsFishBattleAttribute has
  // to run before the first of them is read.
  enum { Damage = 1, CrlMultiple, AngerSpeed, AngerDamage, Rofi, Crl, DragDamage, TakeUpSpeed };
  const auto fish = [](int kind) { return static_cast<float>(RefreshFishReward::PsFishBonus.at(kind)); };

  Set::m_fOverTensTime = 0;
  // The bonus is added before scaling: 5 from the fish raises the multiple by 0.5.
  Set::m_fCrlmultiple = (rod * gear.RodRowCrlmultiple + fish(CrlMultiple)) * 0.1F;
  Set::m_fReelTakeUpSpeed = (reel * gear.ReelTakeUpSpeed + fish(TakeUpSpeed)) * 0.01F;
  Set::m_fReelSpeed = gear.RodCircleSpeed + gear.ReelCircleSpeed;
  Set::m_fRodDragTensionSpeed = gear.RodDragTension / 10;
  Set::m_fRodPutTensionSpeed = gear.RodPutTension / 10;
  Set::m_fReelDragTensionSpeed = gear.ReelDragTension / 10;
  Set::m_fReelPutTensionSpeed = gear.ReelPutTension / 10;
  Set::m_fTakeUpSpeedRatio = (gear.RodTakeUpSpeedRatio + gear.ReelTakeUpSpeedRatio) * 0.01F;

  // Each part is rounded up by itself: base damages of 5 and 5 at a factor of 0.5 make 3 + 3 = 6,
  // not 5.
  const float damage = std::ceil(static_cast<float>(gear.ReelBaseDmg) * reel) +
                       std::ceil(static_cast<float>(gear.RodBaseDmg) * rod) + NewPersonData::Instance->Damage_Person +
                       fish(Damage);
  Set::m_fTensCount = damage * Data::fTensionConst * zq_SpecialData::fLineRatio;
  Set::m_fCurTensCalc = Set::m_fTensCount / 2;
  // The original is kept because the bonus for the time of day is added to it during the fight.
  Set::m_fPower = Set::m_fPower_Original = Power(gear, damage);
  Set::m_fPower_Night = (gear.RodNightDmg + gear.ReelNightDmg) * zq_SpecialData::fLineRatio;
  Set::m_fPower_NightFall = (gear.RodNightFallDmg + gear.ReelNightFallDmg) * zq_SpecialData::fLineRatio;
  Set::m_fPower_Light = (gear.RodLightDmg + gear.ReelLightDmg) * zq_SpecialData::fLineRatio;

  Set::m_fCrlMulAdd = gear.RodCrlMulAdd + gear.ReelCrlMulAdd;
  // The options are a percentage of the reel's own speed: 20 on a speed of 50 adds 10.
  Set::m_fTakeUpspeed = (gear.RodTakeUpspeed + gear.ReelTakeUpspeed) * gear.ReelTakeUpSpeed * 0.01F;
  Set::m_fAddTakeUpSpeedRatio = gear.RodAddTakeUpSpeedRatio + gear.ReelAddTakeUpSpeedRatio;
  Set::m_fDragTensionSpeed = gear.RodDragTensionSpeed + gear.ReelDragTensionSpeed;
  Set::m_fAngerPostion = gear.RodAngerPostion + gear.ReelAngerPostion;

  Set::m_fRofi = Sum(gear.RodBaseRofi * rod, gear.RodRofiAdd, gear.ReelBaseRofi * reel, gear.ReelRofiAdd) + fish(Rofi);
  // The rows count in ten-thousandths: 500 is a chance of 0.05.
  Set::m_fCrl =
      Sum(gear.RodBaseCrl * 0.0001F * rod, gear.RodCrlAdd, gear.ReelBaseCrl * 0.0001F * reel, gear.ReelCrlAdd) +
      fish(Crl) * 0.0001F;
  const float rodAnger = rodFits ? (gear.RodBaseAngerSpeed + 90) / 100 : gear.RodBaseAngerSpeed / 10;
  Set::m_fAngerSpeed = Sum(rodAnger * rod, gear.RodStunSpeed, gear.ReelBaseAngerSpeed / 10 * reel, gear.ReelStunSpeed) +
                       fish(AngerSpeed) / 10;
  Set::m_fAngerDamage = Set::m_fAngerDamage_Original =
      Sum(gear.RodBaseAngerDmg * rod, gear.RodStunDmg, gear.ReelBaseAngerDmg * reel, gear.ReelStunDmg) +
      fish(AngerDamage);
  Set::m_fdragdamage = Set::m_fdragdamage_Original =
      Sum(gear.RodBaseDragDmg * rod, gear.RodDragDmg, gear.ReelBaseDragDmg * reel, gear.ReelDragDmg) + fish(DragDamage);

  // Where the power lies between its least and greatest value. It can be negative after the star
  // factor, which Between catches.
  const float share = (Set::m_fPower - Data::fSecPowerMin) / (Data::fSecPowerMax - Data::fSecPowerMin);
  Set::m_fShouXianArg = Between(Data::fGearRatioMin, Data::fGearRatioMax, share);
  Set::m_fTaoPaoArg = Between(Data::fInvGearRatioMin, Data::fInvGearRatioMax, share);

  constexpr float firstLine = 30;  // for the first fish ever
  // Until something has been caught, the length is fixed and the gear's line doesn't count.
  Set::m_fLineTotalLen = zq_UserInfo::UserData()->m_nCatchCnt == 0
                             ? firstLine
                             : static_cast<float>(gear.LineBaseLen) + gear.RodLine + gear.ReelLine;
  // Has to stay last, or the values of the gear would overwrite those of the test.
  if (NewPersonData::Instance->OpenEquipUtil) TryOut(*NewPersonData::Instance);
}

}  // namespace game
