/*
 * Fills one row of the mailbox's list from a MyMailInfo and the data that Mail::DataOf finds for
 * it, and turns clicks into calls to Mail. InitUI has to run first: it stores the info in m_info,
 * which ShowMailState and both click handlers read. Opening ends in a callback that may come after
 * the row has gone, and deleting hands over ViewTiny_Mail::Refresh so that the list can be built
 * anew.
 */
#include "social/mail/ViewTiny_MailItem.h"

#include "core/ToolTime.h"
#include "data/zq_MailData.h"
#include "engine/letters.h"
#include "engine/widgets.h"
#include "player/save/ProfileSave.h"
#include "player/zq_UserInfo.h"
#include "social/mail/ViewTiny_Mail.h"
#include "social/mail/ViewTiny_MailContent.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_MailItem, IViewItem)

namespace {

constexpr Color kUnread{101 / 255.0F, 77 / 255.0F, 56 / 255.0F, 1}, kRead{27 / 255.0F, 31 / 255.0F, 47 / 255.0F, 1};

}  // namespace

void ViewTiny_MailItem::InitUI(const MyMailInfo& info, DateTime nowTime) {
  m_info = info;
  const Ptr<zq_MailData> data = Mail::DataOf(info);
  node()->name(info.MailID);
  ShowContent(*data);
  ShowMailState(*data, nowTime);
  // Cleared first, because a row that is filled again would otherwise keep the handler of an
  // earlier letter when the new one has expired.
  m_btnInfo->onClick = nullptr;
  if (info.Expired == 0) m_btnInfo->onClick = {this, &ViewTiny_MailItem::_OnMail};
  m_btnDelete->onClick = {this, &ViewTiny_MailItem::DeleteMail};
}

void ViewTiny_MailItem::ShowContent(const zq_MailData& data) {
  const std::string title = LocalizationFishS::Get(data.Title);
  m_lblTitle->text(data.ConditionType == zq_MailData::Answer ? title + ":" + Letters::Plain(Mail::Excerpt(data.Content))
                                                             : title);
  m_lblFrom->text(LocalizationFishS::Get("Mail_From") + LocalizationFishS::Get(data.From));
  m_lblDate->text(ToolTime::DoTime2LocalZone(data.StartTime).Text("yyyy/MM/dd"));
}

void ViewTiny_MailItem::ShowMailState(const zq_MailData& data, DateTime nowTime) {
  const bool hasEnded = m_info.Expired != 0, isNew = !hasEnded && m_info.Read == 0;
  // An unread letter with Annex 1 shows its gifts whatever Receive says; once read, it shows them
  // only while Receive is 0. An expired letter shows none.
  const bool hasGifts = !hasEnded && m_info.Annex == 1 && (isNew || m_info.Receive == 0);
  for (const Ref<Label>& label : {m_lblTitle, m_lblFrom, m_lblDate}) label->color(isNew ? kUnread : kRead);
  m_sprBg->sprite = isNew ? "Mail_Bg1" : "Mail_Bg2";
  // The order decides: an answer keeps its own icon even when it has expired or is unread.
  m_sprIconMail->sprite = data.ConditionType == zq_MailData::Answer ? "Mail_Icon4"
                          : hasEnded                                ? "Mail_Icon3"
                          : isNew                                   ? "Mail_Icon1"
                                                                    : "Mail_Icon2";
  m_countdown->active(!hasEnded);
  m_lblCountdown->text(Mail::TimeLeft(ToolTime::StringToDate(data.EndTime), nowTime));
  m_lblExpired->active(hasEnded);
  m_annex->active(hasGifts);
  m_lblView->active(isNew && !hasGifts);
  // Both flags are false for an expired letter, so it can be deleted even if it was never read or
  // its gifts were never taken.
  m_btnDelete->node()->active(!isNew && !hasGifts);
}

void ViewTiny_MailItem::_OnMail() {
  const Ref<ViewTiny_MailItem> row = this;
  // The info is captured apart from the row, so the letter that was clicked is the one that opens,
  // whatever the row holds by then.
  Mail::OpenMail(m_info, [row, info = m_info] {
    if (row && info.MailID == Mail::EnergyMailID) row->m_info.Read = 1;
    const Ptr<MailInfo> state = zq_UserInfo::m_dicMailInfo.value(info.MailID);
    const bool isThere = SingleView<ViewTiny_Mail>::IsLifeOn(true);  // else the answer has come too late
    // The energy mail ends here: its row is marked as read above, but no content window opens.
    if (!isThere || !state || info.MailID == Mail::EnergyMailID) return;
    SingleView<ViewTiny_MailContent>::Instance()->Init(Mail::DataOf(info), *state);
  });
}

void ViewTiny_MailItem::DeleteMail() { Mail::Delete(*Mail::DataOf(m_info), &ViewTiny_Mail::Refresh); }

}  // namespace game
