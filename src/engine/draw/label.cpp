/*
 * Keeps a label's text and type, and the print made from them. Setters that change the print go
 * through Set, which drops the old one and calls Follow; print() makes a new one when it is
 * missing or was made for another box. In Free and Grow, Follow then fits the widget's size to the
 * print.
 */
#include "engine/draw/print.h"
#include "engine/widgets.h"

namespace engine {

REGISTER(Label, Widget)

template <class T>
void Label::Set(T& member, T value) {
  if (member == value) return;
  member = std::move(value);
  // Dropped before Follow, which would otherwise measure the old print.
  m_print = nullptr;
  Follow();
}

void Label::text(std::string text) {
  m_key.clear();
  Set(m_text, std::move(text));
}

void Label::key(std::string key) {
  if (key.empty()) return;
  text(Wording::text ? Wording::text(key) : key);
  // Has to come after text(), which clears the key.
  m_key = std::move(key);
}

void Label::font(int size) { Set(m_font, size); }
void Label::face(std::string name) { Set(m_face, std::move(name)); }
void Label::spacing(Vec2 spacing) { Set(m_spacing, spacing); }
// Keeps the print, since the alignment is not among what it is made from.
void Label::align(Align align) { m_align = align; }
void Label::overflow(Overflow overflow) { Set(m_overflow, overflow); }
void Label::marks(bool marks) { Set(m_marks, marks); }

const std::shared_ptr<const draw::Print>& Label::print() const {
  // Free text does not depend on the box, and growing text only on its width.
  const bool fits = m_print && (m_overflow == Overflow::Free || m_print->box.x == width()) &&
                    (m_overflow == Overflow::Free || m_overflow == Overflow::Grow || m_print->box.y == height());
  if (!fits) {
    m_print = std::make_shared<const draw::Print>(
        draw::Print::Of(draw::Font::Get(m_face), {m_text, m_font, m_spacing, size(), m_overflow, m_marks}));
  }
  return m_print;
}

Vec2 Label::printedSize() const { return print()->size; }
int Label::printedFont() const { return print()->font; }

Vec2 Label::Measure(std::string_view text) const {
  return draw::Print::Of(draw::Font::Get(m_face), {text, m_font, m_spacing, size(), Overflow::Free, m_marks}).size;
}

void Label::MakeNatural() {
  const Vec2 natural = Measure(m_text);
  size(m_overflow == Overflow::Grow ? Vec2(width(), printedSize().y) : natural);
}

void Label::Changed() { Follow(); }

void Label::Follow() {
  if (m_overflow != Overflow::Free && m_overflow != Overflow::Grow) return;
  const Vec2 printed = printedSize();
  // Grow keeps its width and takes only the height, which print() does not compare in this mode,
  // so the new size leaves the print valid.
  const Vec2 wanted(m_overflow == Overflow::Free ? printed.x : width(), printed.y);
  if (wanted != size()) size(wanted);
}

}  // namespace engine
