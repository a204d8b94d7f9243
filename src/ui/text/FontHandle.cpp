/*
 * Two components that act once, when they start: one puts style marks around a label's text, the
 * other runs three routines side by side, whose waits alone keep words and band in step.
 */
#include "ui/text/FontHandle.h"

#include "engine/tween.h"
#include "engine/widgets.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(FontHandle, Component)
REGISTER(LabelPanel, Component)

void FontHandle::OnStarted() {
  if (!m_lblFont) return;
  // Copied first, as the steps below write their marks into the text itself.
  if (m_lblShadow && m_bIsShadow) m_lblShadow->text(m_lblFont->text());
  if (m_bIsBold) ZqUtil::SetTextBold(m_lblFont);
  if (m_bIsUnderline) m_lblFont->text("[u]" + m_lblFont->text() + "[/u]");
  if (m_bIsItalic) ZqUtil::SetTextItalic(m_lblFont);
}

void LabelPanel::OnStarted() {
  start(Slide({one_1, Two_1, Three_1, Four_1}, 0.1F, -67, 0.8F));
  start(Slide({one_2, Two_2, Three_2, Four_2}, 0.3F, -68, 0.7F));
  start(FadeBand());
}

// From -67 the words land at -67, -17, 33 and 83. The first line starts to leave after 0.1 + 3 *
// 0.1 + 0.8 = 1.2 s, the second after 1.3 s, and the band fades from 1.35 s on.
Routine LabelPanel::Slide(std::vector<Ref<Label>> words, float delay, float firstPlace, float stay) {
  constexpr float apart = 50, after = 0.1F, lasts = 0.2F, outside = -490;
  co_await Seconds(delay);
  for (std::size_t i = 0; i < words.size(); ++i) {
    Tween::MoveX(words[i]->node(), firstPlace + apart * static_cast<float>(i), lasts);
    co_await Seconds(i + 1 < words.size() ? after : stay);
  }
  for (const Ref<Label>& word : words) {
    Tween::MoveX(word->node(), outside, lasts);
    co_await Seconds(after);
  }
}

Routine LabelPanel::FadeBand() {
  co_await Seconds(0.05F);
  Tween::Alpha(widget, 1, 0.4F);
  co_await Seconds(1.3F);
  Tween::Alpha(widget, 0, 0.4F);
  Tween::ScaleY(widget->node(), 0, 0.4F);
}

}  // namespace game
