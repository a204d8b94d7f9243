// A letter in the mailbox's list.
#pragma once

#include "engine/values.h"
#include "social/mail/Mail.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;

class ViewTiny_MailItem : public IViewItem {
 public:
  // Sets the texts, the state and both click handlers, so a row can be filled again for another
  // letter.
  void InitUI(const MyMailInfo& info, DateTime nowTime);

 private:
  void ShowContent(const zq_MailData& data);
  void ShowMailState(const zq_MailData& data, DateTime nowTime);
  void _OnMail();
  void DeleteMail();

  // Set by InitUI before anything else, since the state and the later clicks are worked out from
  // it.
  MyMailInfo m_info;
  Ref<Sprite> m_sprBg, m_sprIconMail;
  // m_countdown and m_lblExpired exclude each other; so do m_annex and m_lblView.
  Ref<Node> m_annex, m_countdown, m_lblExpired, m_lblView;
  Ref<Label> m_lblTitle, m_lblFrom, m_lblDate, m_lblCountdown;
  Ref<ClickDad> m_btnDelete, m_btnInfo;
  FIELDS(ViewTiny_MailItem, m_sprBg, m_sprIconMail, m_annex, m_countdown, m_lblExpired, m_lblView, m_lblTitle,
         m_lblFrom, m_lblDate, m_lblCountdown, m_btnDelete, m_btnInfo)
};

}  // namespace game
