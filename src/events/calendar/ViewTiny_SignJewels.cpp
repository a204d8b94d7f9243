/*
 * Fills the sign-in page from an activity record. The popup builds that record itself from its
 * static start, end and level, so these must be set before it is created.
 */
#include "events/calendar/ViewTiny_SignJewels.h"

#include <limits>

#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "events/framework/Commondata_Act.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"

namespace game {

REGISTER(JewelSign, JewelSignActivity)
REGISTER(ViewTiny_SignJewels, IView_Tiny)

void JewelSign::Show(const Ptr<ActivityItemData>& event) {
  JewelSignActivity::Show(event);
  m_lblLimitTime->text(Period(*event));
  lvsignjewel->text(LocalizationFishS::Get("_ImposeLevel", {event->ShowLevel_Min}));
}

std::string JewelSign::Period(const ActivityItemData& event) const {
  // A given form prints the times as they are stored; without one both are first moved to the
  // local zone.
  if (!m_dateForm.empty()) return event.starttime.Text(m_dateForm) + "-" + event.overtime.Text(m_dateForm);
  const char* const form = IsChinese() ? "MM月dd日HH:mm" : "dd/MM HH:mm";
  return ToolTime::DoTime2LocalZone(event.starttime).Text(form) + "-" +
         ToolTime::DoTime2LocalZone(event.overtime).Text(form);
}

void JewelSign::ShowState(int signedDays, bool canSign) {
  JewelSignActivity::ShowState(signedDays, canSign);
  m_signjewel->text(LocalizationFishS::Get("_LqsSignDiamond", {signedDays}));
  for (std::size_t i = 0; i < m_arrSignItem.size(); ++i) {
    // Items count from 0, so the number of signed days is also the index of the next one: after 3
    // days the fourth item is lit. Without canSign none is.
    m_arrSignItem[i]->Light(canSign && static_cast<int>(i) == signedDays);
  }
}

void ViewTiny_SignJewels::OnCreated() {
  IView_Tiny::OnCreated();
  const auto event = Ptr<ActivityItemData>::New();
  event->starttime = startTime;
  event->overtime = endTime;
  event->ShowLevel_Min = startLv;
  event->status = std::numeric_limits<int>::max();  // the server alone says when it is over
  m_days->Show(event);
}

void ViewTiny_SignJewels::OnTinyEscape() { m_days->OnSign(); }

}  // namespace game
