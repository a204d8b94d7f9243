/*
 * Leads from a tab to a page whose button opens the store, and passes along a report under the
 * event's name.
 */
#include "events/season/recharge/RechFeedback.h"

#include "engine/widgets.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(RechargeFeedbackIconCtr, WelfareRewardIconBase)
REGISTER(RechFeedback, Component)

void RechargeFeedbackIconCtr::CreateUI() { UIObj->Get<RechFeedback>()->Show(eventName); }

void RechFeedback::Show(const std::string& name) {
  // The name is copied into both lambdas, as the tap comes after Show has returned.
  m_Btn->onClick = [name] {
    ZqUtil::Zarn_JewelMark(true, [name] { GoUtilS::RewardEvt(name, "20-PayGo", ""); }, {}, name);
  };
}

}  // namespace game
