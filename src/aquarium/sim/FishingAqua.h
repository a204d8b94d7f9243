// The fish that the player keeps, tank by tank.
#pragma once

#include <string>
#include <vector>

#include "aquarium/sim/AquaSave.h"
#include "core/StandardDataBase.h"

namespace game {

struct FishingAqua : StandardDataBase {
  // From a catch; stars are the grade and one more.
  static constexpr int Grade_D = 1, Grade_C = 2, Grade_B = 3, Grade_A = 4, Grade_S = 5, Grade_SS = 6, Grade_SSS = 7;

  std::string m_strFishID;
  float m_fFishWeight = 0;          // kg
  std::string m_strStartDate;       // when it came, in seconds since 1970; the server knows a fish by it
  std::string m_strAquaID;          // its tank
  std::int64_t m_nAquaFishUID = 0;  // how rare its kind is
  int m_fishlove = 0;               // the player keeps it
  std::string m_strWordMapID;       // where it was caught
  bool m_bIsStampBoss = false, m_bIsStampBigFish = false, m_bIsStampSpecial = false, m_bIsStampNewFish = false,
       m_bIsStampNewRecord = false;
  bool m_bIsGoldBoos = false;  // grown, it pays gold; others pay jewels
  int m_iGoldFish = 0;         // as caught
  int m_iGradeFish = 0;        // 0 D to 6 SSS
  std::string m_strFishMoveDate;
  int m_iTimeFishNeedGrow = 0, m_iGoldFishNeedGrow = 0, m_iGrowMax = 0;  // minutes and gold of a step, steps
  int m_getActivityReward = 0;                                           // 1: it has paid its event's coin
  std::string m_strUpdateDate;                                           // when
  bool m_bIsRipe = false;  // grown, and the coin is still to be had; not saved

  // None, with a line in the log, for an unknown kind.
  static Ptr<FishingAqua> From(const AquaInfo::AquaFish& fish);

  void DataSetFromJson(JSONObject json) override;
  void DataToJsonNew(JSONObject json) const override;
  void CompatibleHistoryJson(JSONObject json) override;
};

using AquaFishes = std::vector<Ptr<FishingAqua>>;

struct FishAquarium : StandardDataBase {
  std::string m_strAquaID;
  Ptr<AquaFishes> m_listAquaFish = Ptr<AquaFishes>::New();  // in the order in which they came
  int m_nAquaGradeUp = 0;

  void DataSetFromJson(JSONObject json) override;
  void DataToJsonNew(JSONObject json) const override;
  void CompatibleHistoryJson(JSONObject json) override;
  // Below 0: this one comes first. The player's own do, each group by its number.
  int CompareTo(const FishAquarium& other) const;
};

}  // namespace game
