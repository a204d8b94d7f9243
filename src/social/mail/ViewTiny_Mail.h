// The mailbox.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class ViewTiny_MailItem;

class ViewTiny_Mail : public IView_Tiny {
 public:
  void Show();
  void UpdateMail(bool isUpdateScroll);  // the list anew, from its start or where it stands
  void Out() override;
  // Of the open one, if there is one.
  static void Refresh();

 protected:
  void OnCreated() override;

 private:
  void DeleteReadMail();

  Ref<ClickDad> m_btnDelete;
  Ref<Node> m_sprEmpty;
  Ref<ScrollView> m_ScrollView;
  Ref<Grid> m_Grid;
  Ref<ViewTiny_MailItem> m_goItem;
  FIELDS(ViewTiny_Mail, m_btnDelete, m_sprEmpty, m_ScrollView, m_Grid, m_goItem)
  OPERATIONS(ViewTiny_Mail, Show)
};

}  // namespace game
