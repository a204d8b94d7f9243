/*
 * Fills a cell with the icon, amount and stars of one reward.
 */
#include "quests/cells/QuestRewardItem.h"

#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "net/transport/records/ProgressRecords.h"
#include "ui/icon/IconItem.h"

namespace game {

REGISTER(QuestRewardItem, Component)

void QuestRewardItem::InitInfo(const RewardData& reward) {
  const bool hasStars = !reward.strIcon.starts_with("Ie") && reward.strIcon != "D_Kun";
  mIcon->spriteName(reward.strIcon);
  mSprBg->sprite = hasStars ? StoreInfoS::GradeSprite(reward.iStar - 1) : "equipGold";
  m_lblRewardCnt->text(std::to_string(reward.iCnt));
  // Each star is set either way, so a cell used before loses those it had too many: with 3 stars,
  // only the first three are on.
  for (std::size_t i = 0; i < mStar.size(); ++i) mStar[i]->active(hasStars && static_cast<int>(i) < reward.iStar);
}

}  // namespace game
