/*
 * Ties a tab to MonthCard: it is on while OnShow() has a card, and its mark follows ReceiveEvent
 * from creation to destruction.
 */
#include "payment/monthcards/MonthCardIconCtr.h"

#include "engine/widgets.h"
#include "payment/monthcards/MonthCard.h"
#include "payment/monthcards/MonthCardUICtr.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(MonthCardIconCtr, WelfareRewardIconBase)
REGISTER(MonthCardIconCtr1, MonthCardIconCtr)

bool MonthCardIconCtr::IsOn() const { return !MonthCard::OnShow().empty(); }

void MonthCardIconCtr::OnCreated() {
  WelfareRewardIconBase::OnCreated();
  MonthCard::ReceiveEvent += {this, &MonthCardIconCtr::SetReceiveNum};
  // The event tells only of later changes, so the present state is fetched once here.
  SetReceiveNum(MonthCard::CanReceive());
}

void MonthCardIconCtr::OnDestroyed() {
  MonthCard::ReceiveEvent -= {this, &MonthCardIconCtr::SetReceiveNum};
  WelfareRewardIconBase::OnDestroyed();
}

void MonthCardIconCtr::SetReceiveNum(const std::vector<int>& num) {
  // Only emptiness counts: one entry or five give true.
  WelfareRewardIconBase::SetReceiveNum(!num.empty());
}

void MonthCardIconCtr::CreateUI() { UIObj->Below<MonthCardUICtr>()->Show(); }

}  // namespace game
