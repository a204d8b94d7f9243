// The chat: what the players say to all, and what the system says. It slides in from the side.
#pragma once

#include <string>
#include <vector>

#include "core/ToolTime.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class EmojiItem;
class MainChatItem;
class SystemChatItem;
struct zq_ChatPushData;

class ViewTiny_ChatSystem : public IView_Tiny {
 public:
  static Ref<ViewTiny_ChatSystem> m_Instance;

  void Show();
  void Close();
  void ShowEmoji(bool shown);  // the choice of faces

  // Of what has come. Nothing happens without the window, which reads the lines before when it is made.
  static void AddWorldChat(const zq_ChatPushData& data);
  static void AddSystemChat(const std::string& text);

 protected:
  void OnCreated() override;
  void OnShown() override;
  void OnStarted() override { b_FirstIn = false; }

 private:
  enum Channel { Lobby = 1, System, Club };

  void SetChannel(int channel);
  void AddChatItem(bool IsMine, const zq_ChatPushData& data);
  void AddChatSystemItem(const std::string& text);
  void ShowLast(const Ref<Table>& table);
  void OnValueChanged(std::string t);
  void BtnSendOnClick();
  void ChatLobby(const std::string& text);
  void CountDownIntervalTime();

  static inline int indexer = Lobby;
  static inline bool IsOpenEmoij = true;  // the next press of the button opens the choice
  bool b_FirstIn = true;
  int SendInterval = 0;  // seconds between two lines
  DateTime m_ReChatTime;
  std::vector<std::string> ProhibiteWords;

  std::vector<Ref<ClickDad>> m_tabs;  // by channel
  Ref<Panel> m_WorldChat, m_SystemChat, m_EmojiBg;
  Ref<Table> m_WorldChatTable, m_SysTable;
  Ref<MainChatItem> m_MyItem, m_OtherItem;  // templates, as the next and m_EmojiItem
  Ref<SystemChatItem> m_SysItem;
  Ref<InputField> m_InputField;
  Ref<Label> m_lblLength;  // of what he writes
  Ref<Node> m_noClubs;
  Ref<ClickDad> m_BtnChatSend, m_BtnEmoji, m_BtnClose;
  Ref<Grid> m_EmojiGrid;
  Ref<EmojiItem> m_EmojiItem;
  Ref<TweenPosition> m_TPStart;
  FIELDS(ViewTiny_ChatSystem, m_tabs, m_WorldChat, m_SystemChat, m_EmojiBg, m_WorldChatTable, m_SysTable, m_MyItem,
         m_OtherItem, m_SysItem, m_InputField, m_lblLength, m_noClubs, m_BtnChatSend, m_BtnEmoji, m_BtnClose,
         m_EmojiGrid, m_EmojiItem, m_TPStart)
  OPERATIONS(ViewTiny_ChatSystem, Show, OnValueChanged)
};

}  // namespace game
