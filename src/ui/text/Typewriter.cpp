/*
 * Shows a label's text letter by letter by giving it the whole text each time, with a transparent
 * colour mark before the part not yet reached. Tick advances the count and Show rebuilds the text.
 * Comparing the label with m_shown tells the component's own output from a text set by others,
 * which starts the typing again.
 */
#include "ui/text/Typewriter.h"

#include "engine/math.h"
#include "engine/time.h"
#include "engine/widgets.h"

namespace game {

REGISTER(Typewriter, Component)

namespace {

constexpr std::string_view kUnseen = "[FFFFFF00]";

bool IsColorMark(std::string_view mark) {
  // Six or eight hex digits plus the two brackets make 8 or 10.
  return mark == "[-]" || ((mark.size() == 8 || mark.size() == 10) && Color::FromHex(mark.substr(1, mark.size() - 2)));
}

bool IsMark(std::string_view mark) {
  for (const std::string_view style : {"[b]", "[/b]", "[i]", "[/i]", "[u]", "[/u]"}) {
    if (mark == style) return true;
  }
  return IsColorMark(mark);
}

// The text with so many letters to be seen; false when that is all of it.
bool Type(std::string_view text, int letters, std::string& shown) {
  shown.clear();
  bool isHidden = false;
  for (std::size_t at = 0; at < text.size();) {
    const std::size_t end = text[at] == '[' ? text.find(']', at) : std::string_view::npos;
    const std::string_view mark = end == std::string_view::npos ? "" : text.substr(at, end + 1 - at);
    if (!mark.empty() && IsMark(mark)) {
      // A colour mark after the hidden point would make the rest visible again, so it is dropped;
      // styles stay, as they affect the layout.
      if (!isHidden || !IsColorMark(mark)) shown += mark;
      at += mark.size();
      continue;
    }
    // With 2 letters "abc" becomes "ab", kUnseen, "c". The count then goes below zero, so the mark
    // is added once.
    if (letters-- == 0) {
      shown += kUnseen;
      isHidden = true;
    }
    // Takes a whole UTF-8 character, since continuation bytes must not be split from their first
    // byte.
    do shown += text[at++];
    while (at < text.size() && (static_cast<unsigned char>(text[at]) & 0xC0) == 0x80);
  }
  return isHidden;
}

}  // namespace

// What others have set since is a new text.
void Typewriter::TakeText() {
  const Ref<Label> label = Get<Label>();
  if (label->text() != m_shown) m_text = label->text();
}

void Typewriter::Restart() {
  TakeText();
  m_letters = 0;
  m_typing = true;
  Show();
}

void Typewriter::Finish() {
  TakeText();
  m_typing = false;
  m_shown = m_text;
  Get<Label>()->text(m_text);
}

void Typewriter::OnHidden() {
  if (m_typing) Finish();
}

void Typewriter::Tick() {
  if (Get<Label>()->text() != m_shown) return Restart();
  if (!m_typing) return;
  m_letters += Time::delta() * static_cast<float>(rate);
  Show();
  // Reached only when typing runs out by itself; Finish doesn't call it.
  if (!m_typing) onEnd();
}

void Typewriter::Show() {
  m_typing = Type(m_text, static_cast<int>(m_letters), m_shown);
  Get<Label>()->text(m_shown);
}

}  // namespace game
