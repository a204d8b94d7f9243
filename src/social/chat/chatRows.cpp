/*
 * Fills the rows of the chat's lists and puts chosen faces into the input. A player's row is
 * measured from its printed text, so bubble and row grow with what was said. A face adds its code
 * to the end of the input, and choosing one closes the choice.
 */
#include "social/chat/chatRows.h"

#include <algorithm>

#include "engine/text.h"
#include "engine/widgets.h"
#include "hub/settings/zq_SettingData.h"
#include "player/avatar/LoadHeadImage.h"
#include "social/chat/ChatEmoji.h"
#include "social/chat/ViewTiny_ChatSystem.h"
#include "social/records.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(MainChatItem, Component)
REGISTER(SystemChatItem, Component)
REGISTER(EmojiItem, Component)

void MainChatItem::Show(const zq_ChatPushData& line) {
  constexpr float marginX = 36, marginY = 26, aboveBubble = 34, leastHeight = 96;
  LoadHeadImage::ShowHead(m_Avator, line.UID, zq_SettingData::AvatarOf(line.Avatar));
  m_lblName->text(line.Name + "(" + std::to_string(line.UID) + ")");
  m_lblLevel->text("Lv." + std::to_string(line.Lv));
  m_lblChat->text(line.Word);
  m_lblChat->Get<ChatEmoji>()->ReplaceFace4();  // may add lines
  // Measured after the faces are in, or the bubble would have the size of the bare codes.
  const Vec2 text = m_lblChat->printedSize();
  m_Bubble->size({text.x + marginX, text.y + marginY});
  const Vec3 bubble = m_Bubble->node()->localPosition(), place = m_lblChat->node()->localPosition();
  m_lblChat->node()->localPosition({bubble.x + m_Bubble->boxMin().x + marginX / 2, place.y, place.z});
  // A text 20 high gives a bubble of 46 and a row of 96, the least; one 60 high gives 86 and 120.
  m_Room->height(std::max(leastHeight, aboveBubble + m_Bubble->height()));
}

void SystemChatItem::Show(const std::string& text) { m_Text->text(text); }

void EmojiItem::Show(const std::string& code) {
  m_SprIcon->sprite = code;
  m_IconItem->onClick = {this, &EmojiItem::Choose};
}

void EmojiItem::Choose() {
  const std::string text = m_Input->value() + m_SprIcon->sprite;
  // A limit of 0 means none. With a limit of 20, a code of 4 after 18 characters is left out
  // whole.
  const bool fits = m_Input->limit == 0 || Text::Length16(text) <= static_cast<std::size_t>(m_Input->limit);
  if (fits) m_Input->value(text);  // part of a code would be no face
  ViewTiny_ChatSystem::m_Instance->ShowEmoji(false);
}

}  // namespace game
