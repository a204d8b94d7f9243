/*
 * Keeps the text of an input field, takes typed and erased letters and shows the result in a
 * label. At most one field is chosen at a time, held in a shared reference that a touch elsewhere
 * clears. Type and Erase build a new text and hand it to value, which stores it through Put and
 * reports it only if it differs. Changes of text, choice or mark end in Show, which picks the
 * hint, stars or the text and then places the mark.
 */
#include "engine/text.h"
#include "engine/texture.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "engine/widgets/report.h"

namespace engine {

REGISTER(InputField, Component)

namespace {

constexpr Color kSelected{0.2F, 0.5F, 1, 0.4F};

// The reference is allocated and not deleted, so it stays usable while other statics are destroyed
// at exit.
Ref<InputField>& Chosen() {
  static Ref<InputField>& chosen = *new Ref<InputField>;
  return chosen;
}

// A touch on anything else ends the typing.
[[maybe_unused]] const bool listens = [] {
  Touch::onTouch += [](Ref<Node> node) {
    const Ref<InputField> field = Chosen();
    if (field && field->node() != node) field->Select(false);
  };
  return true;
}();

bool Fits(InputKind kind, char32_t letter) {
  if (letter < ' ' || letter == 0x7F) return false;
  const bool isDigit = letter >= '0' && letter <= '9';
  if (kind == InputKind::Number) return isDigit;
  if (kind == InputKind::Phone) return isDigit || letter == '+';
  return true;
}

// What is too long to be read in its box shows its end, where the player types.
void ShowReadable(Label& label, const std::string& text) {
  // Readable means at least three quarters of the wanted font size: a label of font 24 may shrink
  // to 18.
  const auto isReadable = [&label] { return label.printedFont() * 4 >= label.font() * 3; };
  label.text(text);
  if (label.overflow() != Overflow::Shrink || label.width() <= 0 || isReadable()) return;
  const std::u32string letters = Text::ToUtf32(text);
  const auto showFrom = [&](std::size_t first) { label.text("…" + Text::FromUtf32(letters.substr(first))); };
  std::size_t tooEarly = 0, first = letters.size();
  // Halves the range until first is the earliest start that is readable. The text from tooEarly on
  // is known to be too small, and the end is taken as readable. With 10 letters it tries 5, then 2
  // if 5 was readable or 7 if not.
  while (first - tooEarly > 1) {
    const std::size_t middle = (tooEarly + first) / 2;
    showFrom(middle);
    (isReadable() ? first : tooEarly) = middle;
  }
  // The last try may have been an unreadable one, so the found start is set again.
  showFrom(first);
}

}  // namespace

Ref<InputField> InputField::Selected() { return Chosen(); }

void InputField::Select(bool selected) {
  if (selected == isSelected()) return;
  // The choice moves before either field is shown, because Show asks isSelected whether to draw
  // the cursor.
  const Ref<InputField> before = std::exchange(Chosen(), selected ? this : nullptr);
  m_isAllSelected = false;
  if (before) {
    before->m_isAllSelected = false;
    before->Show();
  }
  Show();
}

void InputField::OnClick() {
  Select();
  // Select returns early for a field already chosen, so a click that only takes the mark away has
  // to show the field itself.
  if (std::exchange(m_isAllSelected, false)) Show();
}

void InputField::SelectAll() {
  m_isAllSelected = !m_value.empty();
  Show();
}

void InputField::value(std::string value) {
  if (Put(std::move(value))) Report(*this, m_value);
}

void InputField::SetSilently(std::string value) { Put(std::move(value)); }

bool InputField::Put(std::string value) {
  if (limit > 0) value = Text::Cut16(value, 0, static_cast<std::size_t>(limit));
  // Compared before the move below empties value.
  const bool changes = value != m_value;
  m_isAllSelected = false;
  m_value = std::move(value);
  Show();
  return changes;
}

void InputField::Type(std::string_view text) {
  std::u32string typed = Text::ToUtf32(text);
  std::erase_if(typed, [this](char32_t letter) { return !Fits(kind, letter); });
  // Letters that don't fit leave a marked text untouched instead of replacing it with nothing.
  if (typed.empty()) return;
  value((m_isAllSelected ? "" : m_value) + Text::FromUtf32(typed));
}

void InputField::Erase() {
  if (m_isAllSelected) return value("");
  std::u32string letters = Text::ToUtf32(m_value);
  if (letters.empty()) return;
  letters.pop_back();
  value(Text::FromUtf32(letters));
}

void InputField::Submit() {
  Select(false);
  onSubmit(m_value);
  finish(m_value);
}

void InputField::Show() {
  if (!label || !node() || node()->isTemplate()) return;
  const std::string shown = kind == InputKind::Password ? std::string(Text::ToUtf32(m_value).size(), '*') : m_value;
  label->marks(false);  // what is typed stands as it is
  if (shown.empty() && !isSelected()) {
    label->text(hint);
  } else {
    ShowReadable(*label, isSelected() && !m_isAllSelected ? shown + "|" : shown);
  }
  ShowSelection();
}

void InputField::ShowSelection() {
  if (!m_isAllSelected) {
    if (m_selection) m_selection->node()->active(false);
    return;
  }
  if (!m_selection) {
    m_selection = Node::New("selection", label->node())->Add<Picture>();
    m_selection->texture = Texture::New(1, 1);
    m_selection->color(kSelected);
  }
  // Half of the room left over is how far the text's middle lies from the box's middle. A text 80
  // wide, left-aligned in a box 200 wide, has 60 free and moves 60 to the left, so both left edges
  // meet at -100.
  const Vec2 size = label->printedSize(), free = (label->size() - size) * 0.5F;
  const float side = label->align() == Align::Left ? -1.0F : label->align() == Align::Right ? 1.0F : 0.0F;
  const Vec2 middle = label->boxMin() + label->size() * 0.5F + Vec2(side * free.x, 0);
  m_selection->size(size);
  m_selection->depth(label->depth());
  m_selection->node()->localPosition({middle.x, middle.y, 0});
  m_selection->node()->active(true);
}

}  // namespace engine
