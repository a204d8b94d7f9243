/*
 * Fills in the card of a beaten boss and starts its clip, which calls BurstFirst and BurstSecond
 * as it runs. All but the fight time is passed in.
 */
#include "fishing/results/HeroCard.h"

#include "engine/animator.h"
#include "engine/particles.h"
#include "engine/widgets.h"
#include "fishing/results/CatchCard.h"
#include "net/transport/records/ProgressRecords.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(HeroCard, Component)

void HeroCard::Show(const std::string& fish, float weight, float best,
                    const std::vector<Ptr<ResActHeroReward>>& rewards) {
  ZqUtil::SetText(lbl_MonsterName, fish);
  Texture_Monster->sprite = fish;
  actHero_lblSecondNum->text(CatchCard::FightTime());
  actHero_lblFishWeight->text(LocalizationFishS::GetFishWeight(weight, true));
  actHero_lblFishWeightMax->text(LocalizationFishS::GetFishWeight(best, true));
  // Labels and rewards are paired by position. With a single reward the gold stays empty, and a
  // third would not be shown.
  const Ref<Label> counts[] = {lbl_RewardExp, lbl_RewardGold};
  for (std::size_t i = 0; i < std::size(counts); ++i) {
    counts[i]->text(i < rewards.size() ? "+" + std::to_string(rewards[i]->RewardCnt) : "");
  }
  m_btnActHeroGetReward->isEnabled2(true);
  node()->active(true);
  Get<ClipPlayer>()->Start();
}

// The layout has to supply two bursts, as at() throws on a missing one.
void HeroCard::BurstFirst() { m_bursts.at(0)->Play(); }
void HeroCard::BurstSecond() { m_bursts.at(1)->Play(); }

}  // namespace game
