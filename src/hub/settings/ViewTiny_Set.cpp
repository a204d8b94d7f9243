/*
 * The settings window shows the player's name, number and picture and details of the package, and
 * its buttons lead to other windows. Creation ties the buttons and the listeners once; each Show
 * fills in the present values, and the listeners keep them right while they change. Gift codes may
 * need permission first, and the notices come from the list that the board uses. The account
 * buttons are a component of their own, to which HadBind passes the news.
 */
#include "hub/settings/ViewTiny_Set.h"

#include "boot/BuildManagerS.h"
#include "engine/widgets.h"
#include "hub/notices/CallBorad_QueueData.h"
#include "hub/notices/ViewTiny_CallSBoard.h"
#include "hub/settings/AccountButtons.h"
#include "hub/settings/zq_SettingData.h"
#include "platform/ios/AppleReqPfuS.h"
#include "player/avatar/LoadHeadImage.h"
#include "player/name/ViewTiny_ModifyName.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/OpenWindows.h"
#include "web/ViewTiny_GetCDK.h"

namespace game {

REGISTER(ViewTiny_Set, IView_Tiny)

void ViewTiny_Set::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnNameChange->onClick = [] { SingleView<ViewTiny_ModifyName>::Instance()->Show(); };
  m_btnChangeAvatar->onClick = [] { OpenWindows::Visit("HeadChoiceField"); };
  m_btnCDK->onClick = {this, &ViewTiny_Set::ShowCDK};
  m_btnFeedback->onClick = [] { OpenWindows::Visit("ViewTiny_FeedBackItem"); };
  m_btnAnnouncement->onClick = {this, &ViewTiny_Set::ShowNotices};
  btnSelectLanguage->onClick = [] { OpenWindows::Visit("ViewTiny_Language"); };

  zq_SettingData& settings = *zq_UserInfo::SetData;
  // Added at creation and not in Show, which can run many times and would add the listeners again.
  settings.OnAvatarChange += {this, &ViewTiny_Set::_ShowAvatar};
  settings.OnNameChange += {this, [this](const std::string& name) { m_lblName->text(name); }};
  settings.EvtOnPlayerIdChange += {this, [this](int id) { m_lblID->text(std::to_string(id)); }};
}

void ViewTiny_Set::Show() {
  Open();
  zq_SettingData& settings = *zq_UserInfo::SetData;
  // A number of 0 or less means that none is known yet, so the label stays blank.
  m_lblID->text(settings.IPlayerID() > 0 ? settings.PlayerIDStr() : "");
  m_lblName->text(settings.m_strName());
  _ShowAvatar();
  ShowPackage();
  AskForCodes();
}

// Some platforms have to allow gift codes first.
void ViewTiny_Set::AskForCodes() {
  // Just iOS without the permission goes further; elsewhere the button stays as it is. It is
  // hidden before the request, so that it cannot be used in the meantime.
  if (BuildManagerS::OnPlatform() != PlayPlatform::IOS || zq_UserInfo::m_bShowCdkAndPingLun) return;
  m_btnCDK->node()->active(false);
  m_account->Get<Grid>()->Reposition();
  AppleReqPfuS::Instance()->ReqShow(ReqPfuType::CDK);
}

void ViewTiny_Set::ShowCDK() {
  // Also the action of the button itself, which is then visible already, so this matters when the
  // window is shown from elsewhere.
  m_btnCDK->node()->active(true);
  m_account->Get<Grid>()->Reposition();
  SingleView<ViewTiny_GetCDK>::Instance()->Show();
}

void ViewTiny_Set::Out() {
  // Runs before the window goes, while its contents are still in place.
  act_Out();
  IView_Tiny::Out();
}

void ViewTiny_Set::_ShowAvatar() {
  LoadHeadImage::ShowHead(m_texAvatar, zq_UserInfo::UserData()->m_iUID, zq_UserInfo::SetData->m_strAvatar());
}

void ViewTiny_Set::ShowPackage() {
  constexpr int unknownChannel = 100;
  const int channel = BuildManagerS::GetChannelId();
  // Channel 100 counts as unknown, and the label is then left alone.
  if (channel != unknownChannel) m_lblChannelId->text(std::to_string(channel));
  m_lblVersion->text(BuildManagerS::GetVersion());
  const std::string& phone = zq_UserInfo::Instance().m_strCSTelephone;
  m_lblCSPhone->text(phone);
  // Relies on the order of the languages: those up to traditional Chinese count as Chinese. The
  // telephone shows just for them, and a number of "0" means that there is none.
  const bool isChinese = LocalizationFishS::ELan() <= Language::Lan_ChineseTrandition;
  m_tmTel->active(isChinese && phone != "0");
}

void ViewTiny_Set::ShowNotices() {
  using Board = CallBorad_QueueData;
  Board::CreatNewListData();  // the player's level may be another one by now
  if (Board::CanUseBoardDatas.empty()) {
    // An empty list from the server is told as a failed connection; a list in which nothing can be
    // shown now is told as no activity.
    return CommUIRem::ShowCommonMark(Board::CallBoardDatas.empty() ? "_Server_ConnectFailed" : "_IsNotActivity");
  }
  // Shows the notices of one layout and tells whether there was one, so that the version news
  // comes up just when no announcement did.
  const auto show = [](NoticeLayout layout) {
    bool isThere = false;
    for (const Ptr<CallItemData>& notice : Board::CanUseBoardDatas) {
      if (!notice->Is(layout)) continue;
      isThere = true;
      ViewTiny_CallSBoard::Instance()->Show(notice);
    }
    return isThere;
  };
  // Without an announcement, the news that came up once can be read again.
  if (!show(NoticeLayout::Announcement) && !show(NoticeLayout::Version)) CommUIRem::ShowCommonMark("_IsNotActivity");
}

void ViewTiny_Set::HadBind() { m_account->HadBind(); }

}  // namespace game
