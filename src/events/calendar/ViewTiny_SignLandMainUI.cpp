/*
 * Opens one popup with two pages, the calendar and the month's cards, and picks the page to start
 * with. Show fills the pages that have content and shows their buttons, then hands the choice to
 * ChooseWelfareUI. The buttons call the same method later, so the page, its tip and the marker
 * change in one place.
 */
#include "events/calendar/ViewTiny_SignLandMainUI.h"

#include "engine/widgets.h"
#include "events/calendar/SignLandDayUI.h"
#include "events/calendar/SignLandManager.h"
#include "events/framework/activities.h"
#include "payment/MonthCardUICtr.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/text/labels.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_SignLandMainUI, IView_Tiny)
REGISTER(SignLandIconCtr, Component)

void SignLandIconCtr::OnStarted() {
  m_BtnOpen->onClick = [] { SingleView<ViewTiny_SignLandMainUI>::Instance()->Show(); };
}

void ViewTiny_SignLandMainUI::OnCreated() {
  IView_Tiny::OnCreated();
  m_BtnThrityDaySign->onClick = {this, [this] { ChooseWelfareUI(WelfareUIType::ThritySign); }};
  m_BtnMonthCard->onClick = {this, [this] { ChooseWelfareUI(WelfareUIType::MonthCard); }};
}

// While a day can be signed it opens on the calendar most times.
void ViewTiny_SignLandMainUI::Show() {
  constexpr int days = 30, often = 70;
  const int calendar = ZqUtil::GetSignID(days);
  const Ptr<SignLandBase>& cards = SignLandManager::OpenMonthCard;
  const bool hasCalendar = calendar != 0, hasCards = cards && !cards->days.empty();
  if (hasCalendar) ThrityDay->Show(calendar);
  if (hasCards) MonthCard->Show();
  m_BtnThrityDaySign->node()->active(hasCalendar);
  m_BtnMonthCard->node()->active(hasCards);
  m_grid->Reposition();
  // With just one of the pages there is nothing to choose between, so the marker is hidden.
  m_ChooseObj->active(hasCards == hasCalendar);
  const bool isDue = AllowAddSign::CanSign() && Random::Range(0, 100) < often;
  // With both pages and a day to sign, draws of 0 to 69 out of 0 to 99 give the calendar. Without
  // cards it is taken whatever the draw.
  ChooseWelfareUI(hasCalendar && (isDue || !hasCards) ? WelfareUIType::ThritySign : WelfareUIType::MonthCard);
  Open();
}

void ViewTiny_SignLandMainUI::ChooseWelfareUI(WelfareUIType type) {
  // Stores the new type and compares the old one, so choosing the open page again changes nothing.
  if (std::exchange(UIType, type) == type) return;
  const bool isCalendar = type == WelfareUIType::ThritySign;
  ZqUtil::SetText(m_SignTip, isCalendar ? "Sign_Desc" : "MCardDesc");
  m_ChooseObj->localPosition((isCalendar ? m_BtnThrityDaySign : m_BtnMonthCard)->node()->localPosition());
  ThrityDay->node()->active(isCalendar);
  MonthCard->node()->active(!isCalendar);
}

void ViewTiny_SignLandMainUI::Out() {
  if (Tut_Switch::sm_bTutToNextScene) Tut_Switch::TutToNextScene();
  IView_Tiny::Out();
}

}  // namespace game
