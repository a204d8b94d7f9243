/*
 * Draws a calendar's days as cells and redraws a single cell once its day is signed. Show keeps
 * the calendar's id, and Fill looks it up in SignLandManager::OpenSigns and binds one cell to each
 * day. A tap goes from the cell's button to the day, whose callback returns to the page through
 * OnSigned. In the hub, signing today's day then leads on to the month card.
 */
#include "events/calendar/SignLandDayUI.h"

#include "core/ToolTime.h"
#include "core/timers/NewDate.h"
#include "data/tables/EventTables.h"
#include "engine/widgets.h"
#include "events/calendar/SignLandManager.h"
#include "events/framework/EventHub.h"
#include "items/cells/iconItems.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/builtIn.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(SignLandDayUI, Component)
REGISTER(ThrityDaySignUI, Component)
REGISTER(NewPlayerSign, ThrityDaySignUI)

// --- A day

void SignLandDayUI::Init(const Ptr<SignLandDays>& SignDay, const ActionGeneric<const SignLandDays&>& isSigned) {
  const SignRewardsData& reward = *SignDay->dayReward;
  ZqUtil::SetText(m_lblDay, "Sign_days", true, {SignDay->Day()});
  ZqUtil::SetIcomItem(reward.Item, reward.Num, m_ItemIcon2, m_lblItemNum, m_Icon2Bg);
  // Assigning the handler replaces the previous one, so a cell that is filled again answers for
  // its new day only.
  m_BtnSign->onClick = [SignDay, isSigned] { SignDay->BtnSign(isSigned); };
  SetSignState(*SignDay);
}

void SignLandDayUI::SetSignState(const SignLandDays& SignDay) {
  m_LeadObj->active(SignDay.State() == SignLandState::Signed);
  m_SupplementObj->active(SignDay.State() == SignLandState::UnSigned);
  m_sprBgNormal->node()->active(!SignDay.isCurDay);
  m_sprBgChoose->node()->active(SignDay.isCurDay);
  // Today's day keeps the chosen background after it is signed, but loses the effect.
  m_EffectObj->active(SignDay.isCurDay && SignDay.State() == SignLandState::Sign);
}

// --- The pages

void ThrityDaySignUI::Show(int Id) {
  m_id = Id;
  Fill();
  NewDate::Begins() += {this, &ThrityDaySignUI::Fill};
}

void ThrityDaySignUI::Fill() {
  // Looked up afresh on each fill, because CreateSignInfo replaces the calendars; an id that isn't
  // open leaves the cells as they were.
  const Ptr<SignLandBase> calendar = SignLandManager::OpenSigns.value(m_id);
  if (!calendar) return;
  for (std::size_t i = 0; i < calendar->days.size(); ++i) {
    // Cells are reused: a first fill of 30 days copies the template 30 times, a second fill not at
    // all.
    if (i == m_cells.size()) m_cells.push_back(m_ThrityDayObj->root->Copy(m_Grid->node())->Get<SignLandDayUI>());
    const Ref<SignLandDayUI> cell = m_cells[i];
    cell->Init(calendar->days[i].As<SignLandDays>(), {this, [this, cell](const SignLandDays& day) {
                                                        // Drawn from the day passed in, which may be a newer
                                                        // object than the one bound above if the calendars
                                                        // were rebuilt before the reply.
                                                        cell->SetSignState(day);
                                                        OnSigned(day);
                                                      }});
  }
  m_Grid->Reposition();
}

void NewPlayerSign::OnCreated() {
  m_lblActTime->text(LocalizationFishS::Get("_ActTime") + ":");
  m_lblActState->text(LocalizationFishS::Get("AHAct_Des") + ":");
  const struct {
    bool isTheirs;
    const char *from, *until;
  } forms[] = {{LocalizationFishS::IsEnglish(), "dd/MM 00:00 - ", "dd/MM 23:59"},
               {IsChinese(), "MM月dd日00:00-", "MM月dd日23:59"}};
  // Added to the creation date: an account made on 1 March shows 6 April as its end. The clock
  // times are literal text in the formats, whatever the hour of creation.
  constexpr int lastDay = 36;
  const DateTime start = ToolTime::StringToDate(zq_UserInfo::UserData()->m_nCreateTime);
  for (const auto& form : forms) {
    if (!form.isTheirs) continue;
    m_lblActCon->text(ToolTime::DoTime2LocalZone(start).Text(form.from) +
                      ToolTime::DoTime2LocalZone(start.AddDays(lastDay)).Text(form.until));
  }
}

// From today's reward on to that of the month's card.
void NewPlayerSign::OnSigned(const SignLandDays& day) {
  if (day.isCurDay) After(1, {this, &NewPlayerSign::GoMonthCard});
}

void NewPlayerSign::GoMonthCard() {
  constexpr auto card = WelfareRewardUIType::MONTH_CARD;
  const Ref<EventHub> hub = node()->Above<EventHub>();
  // Checked after the delay, since the player may have changed tabs by then.
  if (hub && hub->CurUIType() == WelfareRewardUIType::THRITY_DAY_SIGN && hub->Shows(card)) hub->ShowUIChoose(card);
}

}  // namespace game
