/*
 * Runs the chat window: a lobby list, a system list, a club tab that only tells there are none,
 * and the field to write in. OnCreated fills the lists from the lines kept in zq_UserInfo; after
 * that the static AddWorldChat and AddSystemChat hand new lines to the living instance. Sending
 * goes from BtnSendOnClick to ChatLobby, which locks the button until CountDownIntervalTime finds
 * the interval over. SetChannel is the one place that switches tabs and what they show.
 */
#include "social/chat/ViewTiny_ChatSystem.h"

#include <cmath>
#include <limits>

#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "net/session/Ask.h"
#include "net/session/Netres.h"
#include "net/transport/records/SocialRecords.h"
#include "player/name/prohibited.h"
#include "player/zq_UserInfo.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "social/chat/ChatEmoji.h"
#include "social/chat/chatRows.h"
#include "ui/button/ClickDad.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/CommUIRem.h"
#include "web/GoUtilS.h"

namespace game {

Ref<ViewTiny_ChatSystem> ViewTiny_ChatSystem::m_Instance;
REGISTER(ViewTiny_ChatSystem, IView_Tiny)

namespace {

constexpr const char *kCountDown = "CountDownIntervalTime", *kNoClubs = "NoClubs";
constexpr float kToast = 2;  // until it has faded

// Limits come from the server's settings. Until those are there, m_MainTen is null and the given
// default holds.
int LimitOr(int MainTain::* limit, int otherwise) {
  return zq_UserInfo::m_MainTen ? *zq_UserInfo::m_MainTen.*limit : otherwise;
}
int Interval() { return LimitOr(&MainTain::ChatIntv, 10); }

// A row at the end; the oldest goes when there are too many.
template <class Row>
Ref<Row> AddRow(const Ref<Row>& row, const Ref<Table>& table, int most) {
  const Ref<Row> made = row->node()->CopyInto(table->node())->template Get<Row>();
  // The new row is already counted: with a limit of 50 the 51st makes 51, and the first child
  // goes. One row at most goes per call, which is enough as rows come one at a time.
  if (static_cast<int>(table->node()->childCount()) > most) Destroy(table->node()->Child(0));
  made->node()->active(true);
  return made;
}

Ref<ScrollView> ListOf(const Ref<Table>& table) { return table->node()->parent()->Get<ScrollView>(); }

Color Shade(int red, int green, int blue) {
  return {static_cast<float>(red) / 255, static_cast<float>(green) / 255, static_cast<float>(blue) / 255};
}

bool IsBlank(std::string_view text) { return Text::Trim(text).empty(); }

}  // namespace

void ViewTiny_ChatSystem::OnCreated() {
  IView_Tiny::OnCreated();
  m_Instance = this;
  m_BtnClose->onClick = {this, &ViewTiny_ChatSystem::Close};
  OnclickEnhance::GetNew(mBgCollider)->onClick = {this, &ViewTiny_ChatSystem::Close};
  for (std::size_t i = 0; i < m_tabs.size(); ++i) {
    // Channels count from 1 and tabs from 0. SetChannel makes the same shift when it marks the
    // chosen tab.
    m_tabs[i]->onClick = {this, [this, channel = static_cast<int>(i) + 1] { SetChannel(channel); }};
  }
  m_BtnChatSend->onClick = {this, &ViewTiny_ChatSystem::BtnSendOnClick};
  m_BtnEmoji->onClick = {this, [this] { ShowEmoji(IsOpenEmoij); }};
  m_InputField->limit = LimitOr(&MainTain::ChatCharLtd, 40);
  SendInterval = Interval();
  ProhibiteWords = game::ProhibitedWords();

  // These rows are patterns to copy from. They stay hidden themselves, which is why each copy has
  // to be made active.
  for (const Ref<Component>& row : std::initializer_list<Ref<Component>>{m_MyItem, m_OtherItem, m_SysItem, m_EmojiItem})
    row->node()->active(false);
  for (const Ptr<zq_ChatPushData>& line : zq_UserInfo::ListChatData) AddChatItem(line->UID == GoUtilS::UID(), *line);
  for (const std::string& line : zq_UserInfo::ListChatSystemData) AddChatSystemItem(line);
  for (const char* code : FaceText::Codes) {
    const Ref<Node> face = m_EmojiItem->node()->CopyInto(m_EmojiGrid->node());
    face->Get<EmojiItem>()->Show(code);
    face->active(true);
  }
  m_EmojiGrid->Reposition();
  m_EmojiBg->node()->active(!IsOpenEmoij);
  SetChannel(Lobby);
}

void ViewTiny_ChatSystem::OnShown() {
  // Lines that came while the window was away were added without scrolling. Choosing the channel
  // again lays out its list and goes to the end.
  if (!b_FirstIn) SetChannel(indexer);
}

void ViewTiny_ChatSystem::Show() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicIn);
  In();
  // Both lists lie just above the window's panel and the faces above them, so that the lists can't
  // cover the choice of faces. It is set at each showing, from the depth the panel has then.
  const int depth = mPanel->depth();
  m_WorldChat->depth(depth + 1);
  m_SystemChat->depth(depth + 1);
  m_EmojiBg->depth(depth + 2);
  m_TPStart->onEnd = {};  // it may be on its way out
  m_TPStart->Restart();
}

void ViewTiny_ChatSystem::Close() {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  // The window goes only when the animation has run back to its start, so that the player sees it
  // close.
  m_TPStart->onEnd = {this, &ViewTiny_ChatSystem::Out};
  m_TPStart->PlayBack();
}

// --- The lists

void ViewTiny_ChatSystem::SetChannel(int channel) {
  indexer = channel;
  for (std::size_t i = 0; i < m_tabs.size(); ++i) {
    const bool isChosen = static_cast<int>(i) + 1 == channel;
    m_tabs[i]->GetSprite()->sprite = isChosen ? "BtnChatPress" : "BtnChatDefault";
    const Ref<Label> text = m_tabs[i]->Text();
    text->color(isChosen ? White : Shade(189, 192, 209));
    text->effectColor = isChosen ? Shade(199, 101, 2) : Shade(31, 31, 42);
  }
  m_WorldChat->node()->active(channel == Lobby);
  m_SystemChat->node()->active(channel == System);
  // A notice still due from the club tab would otherwise appear over the channel chosen since.
  CancelCalls(kNoClubs);
  m_noClubs->active(false);
  if (channel == Club) {  // the toast says it first, and then it stands there
    After(kToast, {this, [this] { m_noClubs->active(true); }}, kNoClubs);
    return CommUIRem::ShowCommonMark("_Chat_NoClubs");
  }
  ShowLast(channel == Lobby ? m_WorldChatTable : m_SysTable);
}

void ViewTiny_ChatSystem::ShowLast(const Ref<Table>& table) {
  // Laid out first, as a row just added has no place until then and the end of the list would be
  // the old one.
  table->Reposition();
  ListOf(table)->value(1);
}

void ViewTiny_ChatSystem::AddChatItem(bool IsMine, const zq_ChatPushData& data) {
  AddRow(IsMine ? m_MyItem : m_OtherItem, m_WorldChatTable, LimitOr(&MainTain::ChatLineLtd, 50))->Show(data);
  if (isOn()) ShowLast(m_WorldChatTable);
}

void ViewTiny_ChatSystem::AddChatSystemItem(const std::string& text) {
  AddRow(m_SysItem, m_SysTable, LimitOr(&MainTain::ChatLineLtd, std::numeric_limits<int>::max()))->Show(text);
  if (isOn()) ShowLast(m_SysTable);
}

void ViewTiny_ChatSystem::AddWorldChat(const zq_ChatPushData& data) {
  if (m_Instance) m_Instance->AddChatItem(data.UID == GoUtilS::UID(), data);
}

void ViewTiny_ChatSystem::AddSystemChat(const std::string& text) {
  if (m_Instance) m_Instance->AddChatSystemItem(text);
}

// --- What the player writes

void ViewTiny_ChatSystem::ShowEmoji(bool shown) {
  // Holds the opposite of what is shown: true while the faces are hidden. The button passes it
  // straight back in, so each press turns the state around.
  IsOpenEmoij = !shown;
  m_EmojiBg->node()->active(shown);
}

// What is looked for is the text as it was, also when an earlier word has been struck out of it.
void ViewTiny_ChatSystem::OnValueChanged(std::string t) {
  std::string text = m_InputField->value();
  for (const std::string& word : ProhibiteWords) {
    // An empty word is skipped because it would be found in any text.
    if (word.empty() || t.find(word) == t.npos) continue;
    // As many stars as the word has UTF-16 units, so the length shown below stays the same: a word
    // of four letters becomes four stars.
    text = Text::Replace(text, word, std::string(Text::Length16(word), '*'));
  }
  m_InputField->SetSilently(text);
  m_lblLength->text(
      text.empty() ? "" : Text::Format("{0}/{1}", {static_cast<int>(Text::Length16(text)), m_InputField->limit}));
}

void ViewTiny_ChatSystem::BtnSendOnClick() {
  const std::string text = m_InputField->value();
  // Text of nothing but blanks is refused and stays in the field. Other text is sent as written,
  // with its outer blanks.
  if (IsBlank(text)) return CommUIRem::ShowCommonMark("_Chat_Empty");
  m_InputField->value("");
  ShowEmoji(false);  // it would cover the line
  // The line will appear in the lobby, so the player is taken there from whichever tab he wrote
  // on.
  SetChannel(Lobby);
  ChatLobby(text);
}

// The line comes back to all, the sender too.
void ViewTiny_ChatSystem::ChatLobby(const std::string& text) {
  constexpr float tick = 0.5F;
  constexpr int muted = 500;
  m_BtnChatSend->isEnabled(false);
  // The wait begins with the sending, whatever the answer says. A muted player waits as long as
  // others.
  m_ReChatTime = ToolTime::SerTimeNewest;
  // Called once directly, so that the button shows the seconds at once and not only after the
  // first half second.
  CountDownIntervalTime();
  Every(tick, {this, &ViewTiny_ChatSystem::CountDownIntervalTime}, kCountDown);
  Ask<proto::ReqChatLobby, ResChatState>(text, [](const ResChatState& answer) {
    if (answer.State == muted) CommUIRem::ShowCommonMark("_Chat_Muted");
  });
}

void ViewTiny_ChatSystem::CountDownIntervalTime() {
  // The clock may have been set back.
  const double passed = std::abs((ToolTime::SerTimeNewest - m_ReChatTime).totalSeconds());
  // With an interval of 10 and 3.2 seconds passed, 6.8 are left and the button shows 7s. A clock
  // set back by 30 seconds counts as 30 passed and ends the wait, where a negative number would
  // prolong it.
  if (passed < SendInterval) {
    const double left = std::nearbyint(SendInterval - passed);
    return m_BtnChatSend->SetText(std::to_string(static_cast<int>(left)) + "s", false);
  }
  CancelCalls(kCountDown);
  m_BtnChatSend->SetText("_Chat_Send");
  m_BtnChatSend->isEnabled(true);
  // Read again only now, so a limit that the server changes in the meantime applies from the next
  // line on and not to the running wait.
  SendInterval = Interval();
}

}  // namespace game
