/*
 * Shows one prize, either to look at or to take: canTake picks the title and which of the two
 * buttons is visible, and all of it is set before the window opens.
 */
#include "events/season/recharge/ViewTiny_ProbabilityReward.h"

#include "data/Equip.h"
#include "engine/widgets.h"
#include "items/cells/ItemPrefab.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_ProbabilityReward, IView_Tiny)

void ViewTiny_ProbabilityReward::Open(const zq_QuestItem& item, bool canTake, ActionDefault take) {
  m_item->Init(item, false, true);
  lbl_Title->text(LocalizationFishS::Get(canTake ? "_Challenge_GetReward" : "_PrizeContent"));
  m_lblDes->node()->active(!canTake);
  btn_Know->node()->active(!canTake);
  // Exactly one button shows, as btn_Know has the opposite condition.
  btn_GetReward->node()->active(canTake);
  // It makes room for what the server gives.
  btn_GetReward->onClick = {this, [this, take] { Close(take); }};
  Open();
}

}  // namespace game
