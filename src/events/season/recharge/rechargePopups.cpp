/*
 * Opens a popup on the first running event among its kinds and closes it when that event is over.
 * The registered popups share this code and differ by their fields.
 */
#include "events/season/recharge/rechargePopups.h"

#include "engine/widgets.h"
#include "events/framework/ActivityDataManager.h"
#include "events/season/recharge/RechargeData.h"
#include "events/season/recharge/RechargePage.h"
#include "payment/orders/HttpPayCtrl.h"
#include "ui/toast/CommUIRem.h"

namespace game {

REGISTER(RechargePopup, IView_Tiny)
REGISTER(ViewTiny_AccRecharges, RechargePopup)
REGISTER(ViewTiny_AllRecharge, RechargePopup)
REGISTER(ViewTiny_SigRec, RechargePopup)
REGISTER(ViewTiny_ContinueRec, RechargePopup)
REGISTER(ViewTiny_JewelExpend, RechargePopup)

void RechargePopup::Show() {
  Ptr<RechargeData> event;
  for (const CallBoardCSProtocal kind : kinds) {
    // The order of kinds decides: once one is found, the later ones aren't looked up.
    if (!event) event = ActivityDataManager::Of<RechargeData>(kind);
  }
  if (!event) {
    CommUIRem::ShowCommonMark("_TodayNotActivity");
    return Suicide();
  }
  m_page->Show(event);
  event->Ask();
  Open();
}

void RechargePopup::Tick() {
  // Before Show has run, the page has no event yet.
  if (closesAtEnd && m_page->Event() && m_page->Event()->IsOver()) Close();
}

void ViewTiny_JewelExpend::ShowTime() {
  // Show waits for the answer, as the event is looked up there.
  HttpPayCtrl::Instance->GetResExpendState({this, [this] { Show(); }});
}

}  // namespace game
