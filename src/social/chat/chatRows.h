// What stands in the lists of the chat.
#pragma once

#include <string>
#include <string_view>

#include "engine/object.h"

namespace game {
using namespace engine;

class ChatEmoji;
class ClickDad;
struct zq_ChatPushData;

// What a player has said: his picture, and a bubble as large as the text.
class MainChatItem : public Component {
 public:
  void Show(const zq_ChatPushData& line);

 private:
  Ref<Label> m_lblName, m_lblChat, m_lblLevel;
  Ref<Picture> m_Avator;
  Ref<Widget> m_Bubble, m_Room;  // the latter is as high as the whole row
  FIELDS(MainChatItem, m_lblName, m_lblChat, m_lblLevel, m_Avator, m_Bubble, m_Room)
};

// A line of the system.
class SystemChatItem : public Component {
 public:
  void Show(const std::string& text);

 private:
  Ref<Label> m_Text;
  FIELDS(SystemChatItem, m_Text)
};

// A face to choose.
class EmojiItem : public Component {
 public:
  void Show(const std::string& code);

 private:
  void Choose();

  Ref<Sprite> m_SprIcon;
  Ref<ClickDad> m_IconItem;
  Ref<InputField> m_Input;
  FIELDS(EmojiItem, m_SprIcon, m_IconItem, m_Input)
};

}  // namespace game
