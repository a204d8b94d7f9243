// Faces in chat texts. A text carries them as codes, which are the names of their pictures; the label gets room for
// each in its flow, and the picture stands there. Both components belong on the label itself.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

// A face that has its place in the text.
struct FacePostion {
  std::string name;       // of its picture: the code
  std::size_t place = 0;  // in the label's text, in bytes
};

class FaceText : public Component {
 public:
  static constexpr int Size = 36;
  static constexpr std::size_t CodeLength = 5;
  static constexpr const char* Codes[] = {"#0_01", "#0_02", "#0_03", "#0_04", "#0_05", "#0_06", "#0_07"};

  // The width of the last line and the number of lines when a text is broken wherever a line is full.
  struct Measured {
    float width = 0;
    int lines = 1;
  };
  Measured MeasureWrappedText(std::string_view text, int maxWidth, int fontSize) const;

 protected:
  enum class WithoutRoom { NextLine, NoFace, EndOfText };  // what becomes of a face at a line's end
  struct Form {
    float lineSpacing;
    int width;  // of a line
    WithoutRoom without;
  };
  // Takes the codes out of the label's text, and shows their faces in place of those before.
  void Convert(const Form& form);

 private:
  int SpaceCount() const;
  void DrawFace(const std::vector<FacePostion>& faces);
  Ref<Sprite> GetSprite(std::size_t index);

  std::vector<Ref<Sprite>> faceSprites;
};

// For the rows of the chat, once they have their text.
class ChatEmoji : public FaceText {
 public:
  void ReplaceFace4() { Convert({9, 240, WithoutRoom::NextLine}); }
  void DefFromHouseMenu() { Convert({0, 250, WithoutRoom::NoFace}); }
};

// For the line in the harbour, which changes: to be called with each new text.
class MainMenuChatEmoji : public FaceText {
 public:
  void DefFromHouseMenu() { Convert({0, 280, WithoutRoom::EndOfText}); }
};

}  // namespace game
