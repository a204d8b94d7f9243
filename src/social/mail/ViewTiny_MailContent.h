// One letter: a text, one with things to take, or the makers' answer, to which the player can answer again.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class ItemPrefab;
class ViewTiny_BaseItem;
struct MailInfo;
struct zq_MailData;

class ViewTiny_MailContent : public IView_Tiny {
 public:
  void Init(const Ptr<zq_MailData>& data, const MailInfo& info);
  void Out() override;

 protected:
  void OnCreated() override;

 private:
  // Of the three layouts one shows.
  void Show(const Ref<Node>& layout, const Ref<Label>& label, const std::string& text);
  void ShowOfficialText();
  void ReplayFeedBack();
  void ShowText();
  void ShowAnnexContent(const MailInfo& info);
  void ShowAnnexItem();
  void Receive();
  void RepeatReward();
  void SetBottom(std::string_view key, ActionDefault action);

  Ptr<zq_MailData> m_data;
  Ref<Node> m_goMailOfficial, m_goMailAnnex, m_goMailText;
  Ref<Label> m_lblTitle, m_lblSender, m_lblOfficial, m_lblAnnex, m_lblText;
  Ref<ClickDad> m_btnBottom;
  Ref<Grid> m_GridBaseItem, m_GridItem;
  Ref<ViewTiny_BaseItem> m_goBaseItem;
  Ref<Node> m_goItem;
  Ref<InputField> m_reqFeedBackText;
  FIELDS(ViewTiny_MailContent, m_goMailOfficial, m_goMailAnnex, m_goMailText, m_lblTitle, m_lblSender, m_lblOfficial,
         m_lblAnnex, m_lblText, m_btnBottom, m_GridBaseItem, m_GridItem, m_goBaseItem, m_goItem, m_reqFeedBackText)
};

}  // namespace game
