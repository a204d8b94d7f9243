/*
 * Fills one row of a race's prize table with the places it stands for and what they win. Init
 * takes the reward string apart and puts each usable prize into the next free slot through
 * ShowPart. It then places the plus sign, or centres a prize that stands alone.
 */
#include "events/competitive/race/RaceRewardItem.h"

#include "data/constants/zq_CommonValue.h"
#include "engine/log.h"
#include "engine/text.h"
#include "engine/widgets.h"
#include "items/cells/ItemSmallPrefab.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(RaceRewardItem, Component)

void RaceRewardItem::Init(int tier, const std::string& reward) {
  ShowPlaces(tier);
  // Hidden through their parents first, so that slots without a prize stay out of sight.
  for (const Ref<ItemSmallPrefab>& slot : m_arrGoReward) slot->node()->parent()->active(false);
  std::size_t shown = 0;
  for (const std::string& part : Text::Split(reward, "&")) {
    const std::vector<std::string> item = Text::Split(part, "*");
    // The size is tested first, so item[1] is read only when it exists. Parts with a count of "0"
    // and prizes beyond the last slot are passed over too.
    if (item.size() != 2 || item[1] == "0" || shown == m_arrGoReward.size()) continue;
    // A slot counts as taken only if the guard returns true. Otherwise the next prize goes into
    // the same one.
    if (Log::Guard("a prize", [&] { ShowPart(shown, item[0], item[1]); })) ++shown;
  }
  m_jiaHao->active(shown > 1);
  // A single prize moves to where the plus would stand, between the two slots.
  if (shown == 1) {
    const Ref<Node> only = m_arrGoReward.front()->node()->parent();
    only->localPosition({m_jiaHao->localPosition().x, only->localPosition().y, 0});
  }
}

void RaceRewardItem::ShowPlaces(int tier) {
  constexpr const char* places[] = {"4~10", "11~20", "21~100", "101~200", "201~500", "501~"};
  constexpr int medals = 3;
  const bool hasMedal = tier < medals;
  // Tiers count from 0: tier 3 gives band 0, "4~10", and tier 8 gives band 5, "501~". Beyond that
  // the plain number is shown, "10" for tier 9. For the medal tiers this value is meaningless, so
  // hasMedal has to be tested before it is used.
  const auto band = static_cast<std::size_t>(tier - medals);
  m_sprRankBg->node()->active(hasMedal);
  if (hasMedal) m_sprRankBg->sprite = "icon/medal_" + std::to_string(tier + 1);
  m_lblRankNum->text(hasMedal ? "" : band < std::size(places) ? places[band] : std::to_string(tier + 1));
  m_bg->sprite = hasMedal ? "card" : "inset";
}

// Money is known without its name.
void RaceRewardItem::ShowPart(std::size_t slot, const std::string& id, const std::string& count) {
  const bool isMoney = id == zq_CommonValue::JEWEL_ID || id == zq_CommonValue::GOLD_ID;
  m_arrGoReward[slot]->Init(id);
  m_lblRewardNum[slot]->text((isMoney ? "" : "x") + count);
  m_ItemName[slot]->text(isMoney ? "" : LocalizationFishS::Get(id));
  // Without a name beside it, the number moves to the middle height.
  if (isMoney) m_lblRewardNum[slot]->node()->localPosition({m_lblRewardNum[slot]->node()->localPosition().x, 0, 0});
  m_arrGoReward[slot]->node()->parent()->active(true);
}

}  // namespace game
