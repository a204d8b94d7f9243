/*
 * Replaces face codes in a label's text by blank room and lays sprites over it. Convert measures
 * the text before each code to learn whether a face still fits on the line, writes the new text
 * back, and only then lets DrawFace ask the label where each place has ended up. Sprites are kept
 * and used again from one text to the next.
 */
#include "social/chat/ChatEmoji.h"

#include <algorithm>
#include <cmath>

#include "engine/letters.h"
#include "engine/text.h"

namespace game {

REGISTER(FaceText, Component)
REGISTER(ChatEmoji, FaceText)
REGISTER(MainMenuChatEmoji, FaceText)

namespace {

constexpr char32_t kFiller = U',';  // lines never break before it

bool IsFace(std::string_view code) { return std::ranges::count(FaceText::Codes, code) > 0; }

}  // namespace

// So many fillers are as wide as a face.
int FaceText::SpaceCount() const {
  // A comma 6 wide divides 36 evenly and gives 7 fillers, 42 in all; one 5 wide gives 8, which
  // makes 40. The test for 0 keeps the remainder from dividing by it.
  const Ref<Label> label = Get<Label>();
  const int width = static_cast<int>(Letters::Of(*label, ",", label->font()).front().width);
  return width > 0 && Size % width == 0 ? 7 : 8;
}

FaceText::Measured FaceText::MeasureWrappedText(std::string_view text, int maxWidth, int fontSize) const {
  const Ref<Label> label = Get<Label>();
  Measured measured;
  for (const Letters::Letter& letter : Letters::Of(*label, text, fontSize)) {
    if (letter.code == '\n') {
      measured = {0, measured.lines + 1};
    } else if (letter.code >= ' ' && letter.width > 0) {
      const float width = letter.width + label->spacing().x;
      // Rounded before comparing: with a limit of 240, a sum of 240.4 still fits, while 241 starts
      // a new line that holds just this letter.
      const bool isFull = std::nearbyint(measured.width + width) > static_cast<float>(maxWidth);
      measured = isFull ? Measured{width, measured.lines + 1} : Measured{measured.width + width, measured.lines};
    }
  }
  return measured;
}

void FaceText::Convert(const Form& form) {
  const Ref<Label> label = Get<Label>();
  std::u32string text = Text::ToUtf32(label->text());
  std::vector<FacePostion> faces;
  // Still draws, with no faces, so that those of an earlier text are hidden.
  if (label->text().find("#0_") == std::string::npos) return DrawFace(faces);

  label->spacing({label->spacing().x, form.lineSpacing});
  const auto fillers = static_cast<std::size_t>(SpaceCount());
  const std::u32string gap = form.without == WithoutRoom::NoFace
                                 ? std::u32string(fillers, U' ')
                                 : U"[ffffff00]" + std::u32string(fillers, kFiller) + U"[-]";
  for (std::size_t i = 0; i + CodeLength <= text.size(); ++i) {
    const std::string code = Text::FromUtf32(text.substr(i, CodeLength));
    if (!IsFace(code)) continue;
    const std::string before = Text::FromUtf32(text.substr(0, i));
    const Measured end = MeasureWrappedText(before, form.width, label->font());
    const bool isBelow = form.without == WithoutRoom::EndOfText && end.lines > 1;
    const bool fits = end.width + Size <= static_cast<float>(form.width) && !isBelow;
    if (!fits && form.without == WithoutRoom::EndOfText) {
      // The code and all that follows it are cut off, later faces included.
      text.resize(i);
      break;
    }
    const bool isOnNextLine = !fits && form.without == WithoutRoom::NextLine;
    if (fits || isOnNextLine) {
      // The place counts bytes of the new text. On the next line it is one further, behind the
      // line break put in below.
      faces.push_back({code, before.size() + (isOnNextLine ? 1 : 0)});
    }
    text.replace(i, CodeLength, isOnNextLine ? U"\n" + gap : gap);
    // Together with the loop's own step this lands just behind the gap. With 8 plain spaces, 7 are
    // added here and 1 by the loop.
    i += gap.size() - (isOnNextLine ? 0 : 1);
  }
  label->text(Text::FromUtf32(text));
  DrawFace(faces);
}

void FaceText::DrawFace(const std::vector<FacePostion>& faces) {
  // With a printed font of 20 this is 28: 10 down to the line's middle and 18 for half the face,
  // as the sprite hangs on its lower left corner.
  const float foot = static_cast<float>(Get<Label>()->printedFont() + Size) / 2;  // in the middle of the line
  for (std::size_t i = 0; i < faces.size(); ++i) {
    const Ref<Sprite> face = GetSprite(i);
    const std::optional<Vec2> corner = Letters::CornerAfter(*Get<Label>(), faces[i].place);
    face->node()->active(corner.has_value());
    if (!corner) continue;
    face->sprite = faces[i].name;
    face->node()->localPosition({corner->x, corner->y - foot, 0});
  }
  for (std::size_t i = faces.size(); i < faceSprites.size(); ++i) faceSprites[i]->node()->active(false);
}

Ref<Sprite> FaceText::GetSprite(std::size_t index) {
  // Indexes have to come in rising order without holes, as in DrawFace, because a new sprite
  // always goes to the end.
  if (index < faceSprites.size()) return faceSprites[index];
  const Ref<Sprite> made = Node::New("face", node())->Add<Sprite>();
  made->atlas = "Imotions";
  made->size(Vec2(Size));
  made->pivot(Pivot::BottomLeft);
  made->depth(Get<Label>()->depth() + 100);
  return faceSprites.emplace_back(made);
}

}  // namespace game
