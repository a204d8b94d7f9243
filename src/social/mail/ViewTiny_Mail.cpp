/*
 * Shows the player's letters as rows of a grid. It keeps no copy of them: each update takes the
 * list from Mail::All and fits the rows to it, so a change must be in zq_UserInfo::m_dicMailInfo
 * before an update is asked for.
 */
#include "social/mail/ViewTiny_Mail.h"

#include "core/ToolTime.h"
#include "engine/log.h"
#include "engine/widgets.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/SocialRecords.h"
#include "player/zq_UserInfo.h"
#include "social/mail/Mail.h"
#include "social/mail/ViewTiny_MailItem.h"
#include "social/mails.h"
#include "ui/button/ClickDad.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_Mail, IView_Tiny)

void ViewTiny_Mail::OnCreated() {
  IView_Tiny::OnCreated();
  // This row is only the pattern; UpdateMail copies it and switches the copies on.
  m_goItem->node()->active(false);
  m_btnDelete->onClick = {this, &ViewTiny_Mail::DeleteReadMail};
}

void ViewTiny_Mail::Show() {
  Open();
  UpdateMail(true);
}

void ViewTiny_Mail::Out() {
  IView_Tiny::Out();
  ZqUtil::ShowMailTips();
}

void ViewTiny_Mail::Refresh() {
  const Ref<ViewTiny_Mail> mailbox = SingleView<ViewTiny_Mail>::Living();
  if (mailbox && mailbox->Running()) mailbox->UpdateMail(false);
}

// Rows are used again: going from 8 letters to 5 destroys the last 3 rows, going from 5 to 8
// copies 3 more, and then each row is filled anew. The first loop ends only because Destroy lowers
// childCount at once.
void ViewTiny_Mail::UpdateMail(bool isUpdateScroll) {
  const std::vector<MyMailInfo> all = Mail::All();
  const Ref<Node> list = m_Grid->node();
  while (list->childCount() > all.size()) Destroy(list->Child(list->childCount() - 1));
  while (list->childCount() < all.size()) m_goItem->node()->CopyInto(list)->active(true);
  for (std::size_t i = 0; i < all.size(); ++i) {
    Log::Guard("letter", [&] { list->Child(i)->Get<ViewTiny_MailItem>()->InitUI(all[i], ToolTime::SerTimeNewest); });
  }
  m_sprEmpty->active(all.empty());
  m_Grid->Reposition();
  // Else it stays where it is, as far as the list still reaches.
  isUpdateScroll ? m_ScrollView->Reset() : m_ScrollView->value(m_ScrollView->value());
}

void ViewTiny_Mail::DeleteReadMail() {
  AskSurely<proto::ReqDeleteReadMail, ResDeleteReadMail>({}, [](const ResDeleteReadMail& answer) {
    // State 0 leaves the table and the rows as they are. Otherwise the new table must be in place
    // before Refresh, which looks for the open mailbox itself, so the answer may come after it was
    // closed.
    if (answer.State == 0) return CommUIRem::ShowCommonMark("Mail_NoneDelete");
    if (answer.MailInfo) zq_UserInfo::m_dicMailInfo = *answer.MailInfo;
    Refresh();
  });
}

}  // namespace game
