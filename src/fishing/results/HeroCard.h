// What the result shows of a boss that the player has beaten, and the button to take its rewards.
#pragma once

#include <vector>

#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

class ClickDad;
struct ResActHeroReward;

class HeroCard : public Component {
 public:
  // `best` is 0 when the player had not caught one before. The first reward is experience, the second gold.
  void Show(const std::string& fish, float weight, float best, const std::vector<Ptr<ResActHeroReward>>& rewards);

  Ref<ClickDad> m_btnActHeroGetReward;

 private:
  // Called by the clip, as each reward strikes.
  void BurstFirst();
  void BurstSecond();

  std::vector<Ref<Particles>> m_bursts;
  Ref<Label> lbl_MonsterName, lbl_RewardExp, lbl_RewardGold, actHero_lblSecondNum, actHero_lblFishWeight,
      actHero_lblFishWeightMax;
  Ref<Sprite> Texture_Monster;
  FIELDS(HeroCard, m_btnActHeroGetReward, lbl_MonsterName, lbl_RewardExp, lbl_RewardGold, actHero_lblSecondNum,
         actHero_lblFishWeight, actHero_lblFishWeightMax, Texture_Monster, m_bursts)
  OPERATIONS(HeroCard, BurstFirst, BurstSecond)
};

}  // namespace game
