/*
 * Lays out one notice and handles its buttons. Init chooses between the activity page, the picture
 * page and the text page, and also switches parts of the board around it. The same item serves one
 * notice after another, so Init sets parts both on and off. Closing moves the queue's index on and
 * then closes the board.
 */
#include "hub/notices/CallItem.h"

#include "boot/start/reminders.h"
#include "core/ToolTime.h"
#include "engine/device.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "hub/notices/CallBorad_QueueData.h"
#include "hub/notices/HttpBor.h"
#include "hub/notices/ViewTiny_CallSBoard.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(CallItem, Component)

void CallItem::OnCreated() {
  // Set silently, so that showing the stored choice doesn't pass for a click of the player.
  m_ChooseTog->SetSilently(ZqUtil::NotShowNotice);
  btnClose->onClick = btnCloseActivity->onClick = {this, &CallItem::CloseUI};
  scroll_view->onDragEnded = {this, &CallItem::ScrollViewCtr};
}

void CallItem::Init(const Ptr<CallItemData>& data) {
  Mydata = data;
  const bool isActivity = data->Is(NoticeLayout::Activity);
  const Ref<ViewTiny_CallSBoard> board = ViewTiny_CallSBoard::Instance();
  board->TopAndBottomBorder->active(!isActivity);
  goCenter->active(!isActivity);
  goBottom->active(!isActivity);
  goActivity->active(isActivity);
  if (isActivity) {
    taActivity->enabled(true);
    labelActivity->text(LocalizationFishS::Get("Click__screen"));
    return;
  }
  if (data->title.empty()) data->title = LocalizationFishS::Get("_Operating_Activities");
  if (data->text_content.empty()) data->text_content = LocalizationFishS::Get("_Operate_Test");
  TitleLb_AllText->text(data->title);
  if (data->IsPicture()) HttpBor::LoadBoardImage(m_texture, data->Picture_Name);
  // The picture must be loaded before this test. The layout is asked too, since the texture may
  // still be that of an earlier notice.
  const bool isPicture = data->IsPicture() && m_texture->texture;  // without it the words have to do
  AllTextPage->active(!isPicture);
  PicturePage->active(isPicture);
  ContentLb_AllText->text(Text::Replace(data->text_content, "=", "\n"));
  if (!isPicture) ShowText();

  const bool isAnnouncement = data->Is(NoticeLayout::Announcement);
  m_ToggleObj->active(isAnnouncement);
  m_bg->active(!isAnnouncement && !isPicture);
  m_ToggleTip->text(LocalizationFishS::Get("CallBoardTip"));
  board->Bg->active(!isPicture);
  board->TopAndBottomBorder->active(!isPicture);
}

// Its parts stand one below the other.
void CallItem::ShowText() {
  const std::vector<std::string> parts = Text::Split(Mydata->text_content, "=");
  // With four labels, "a=b" fills two, and the others are emptied and hidden. Parts beyond the
  // last label are not shown.
  for (std::size_t i = 0; i < m_lable.size(); ++i) {
    m_lable[i]->text(i < parts.size() ? parts[i] : "");
    m_lable[i]->node()->active(!m_lable[i]->text().empty());
  }
  // The table closes the gaps of hidden labels first; only then do the content's bounds tell
  // whether the arrow is needed.
  m_parts->Reposition();
  scroll_view->Reset();
  ScrollViewCtr();
}

void CallItem::ScrollViewCtr() {
  constexpr float end = 0.98F;
  const Vec4 content = scroll_view->ContentBounds();
  // The difference is the content's height: 900 in a clip of 600 shows the arrow until the scroll
  // value reaches 0.98.
  const bool isLonger = content.w - content.y > scroll_view->panel()->clipSize().y;
  m_Scroll_Arrow->active(isLonger && scroll_view->value() < end);
}

void CallItem::ToggleValueChange() {
  const bool isOn = m_ChooseTog->value();
  if (isOn) Preferences::Set("NoticeTime", ToolTime::SerTimeNewest.Text());
  // A 1 means that the box is ticked, thus that notices are not wanted, whatever the key suggests.
  Preferences::Set("NoticeShow", isOn ? 1 : 0);
  ZqUtil::IsShowNotice();
}

void CallItem::CloseUI() {
  // Counted before closing, so that an action run by the close already finds the next index.
  ++CallBorad_QueueData::CurrentBoardQueueIndex;
  ViewTiny_CallSBoard::Instance()->CloseUI();
}

}  // namespace game
