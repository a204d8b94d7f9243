/*
 * Fills a prompt for one calendar day and opens it, leaving the signing itself to the action it
 * was given.
 */
#include "events/calendar/ViewTiny_SignSure.h"

#include "data/tables/EventTables.h"
#include "engine/widgets.h"
#include "events/calendar/SignLandManager.h"
#include "items/cells/ItemPrefab.h"
#include "ui/button/ClickDad.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(ViewTiny_SignSure, IView_Tiny)

void ViewTiny_SignSure::Init(const SignLandDays& SignDay, ActionDefault act) {
  // The day must have its reward set, since cost and item are read from it.
  const SignRewardsData& reward = *SignDay.dayReward;
  ZqUtil::SetText(m_lblDay, "Sign_days", true, {SignDay.Day()});
  m_lblCost->text(std::to_string(reward.Cost));
  item->Init(reward.Item, reward.Num, ItemShow::Bag, true, true, 0);
  m_BtnSignSure->onClick = {this, [this, act = std::move(act)] {
                              // The action runs first, while the window is still open.
                              act();
                              Close();
                            }};
  Open();
}

}  // namespace game
