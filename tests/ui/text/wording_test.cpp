// What layout files say of texts and languages, and labels that type.
#include <iconv.h>

#include <filesystem>
#include <set>

#include "engine/system/files.h"
#include "ui/language.h"
#include "ui/stage.h"
#include "ui/text/Typewriter.h"
#include "ui/text/builtIn.h"
#include "ui/text/traditional.h"

namespace game {
namespace {

using ::testing::IsEmpty;

// Each test of this fixture runs once per language of the list below, on a new stage each time.
class Wordings : public UiScene, public ::testing::WithParamInterface<Language> {};

TEST_P(Wordings, EveryLayoutCanBeReadAndEveryKeyHasATextThatFits) {
  constexpr float readable = 0.7F;  // of the size that the layout wants
  // The language has to be set before the layouts are loaded, as their labels are then compared
  // with texts of that language.
  Speak(GetParam());
  // Drops the lines logged so far, so that the check for errors at the end sees only those of this
  // test.
  drive::ForgetLines();
  int keys = 0;
  for (const char* folder : {"View", "RunTutorial", "RewardEffect"}) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(Resources::assets() + "/" + folder)) {
      if (entry.path().extension() != ".xml") continue;
      // Turns the file into the name that Resources::Load takes: relative to the assets and
      // without its ending, as in "View/View_Masks".
      const std::string path = std::filesystem::relative(entry.path(), Resources::assets()).replace_extension();
      const Ptr<Template> file = Resources::Load<Template>(path);
      if (!file) continue;  // which the log tells
      for (const Ref<Label>& label : file->root->AllBelow<Label>(Node::Inactive)) {
        if (GetParam() == Language::Lan_ChineseTrandition) {
          // Converting a text that is traditional already changes nothing, so a difference shows a
          // simplified letter.
          EXPECT_EQ(Traditional(label->text()), label->text()) << path;
        }
        // A label without a key has a fixed text, which is neither looked up nor measured.
        if (label->key().empty()) continue;
        ++keys;
        EXPECT_TRUE(LocalizationFishS::IsExists(label->key())) << path << ": " << label->key();
        EXPECT_NE("", label->text()) << path << ": " << label->key();
        // A label may shrink its font to fit its room, but a font of 30 must still be printed with
        // at least 21.
        EXPECT_GE(label->printedFont(), readable * static_cast<float>(label->font())) << path << ": " << label->text();
      }
    }
  }
  EXPECT_THAT(drive::Lines(LogKind::Error), IsEmpty());
  // Keeps the test from passing when the folders hold nothing to check.
  EXPECT_GT(keys, 10);
}

// The last argument names each run after its language, so a failure tells which one it was.
INSTANTIATE_TEST_SUITE_P(, Wordings,
                         ::testing::Values(Language::Lan_Chinese, Language::Lan_ChineseTrandition,
                                           Language::Lan_English, Language::Lan_Indonesia),
                         [](const auto& info) { return EnumName(info.param); });

TEST(Wording, TraditionalChineseHasItsOwnLetters) {
  Resources::assets(SOURCE_DIR "/assets");
  Speak(Language::Lan_ChineseTrandition);
  for (const auto& [key, text] : {std::pair{"_Setting", "設置"},
                                  {"_Fight_Release", "鬆手！"},
                                  {"_Minutes", "{0}分鐘"},
                                  {"MonthCard_3", "週卡"},
                                  {"_Retroactive", "補簽"},
                                  {"barrage_currency_042", "海裡的魚更大！"},
                                  {"Ie_act_150_01_BookDesc", "回收一隻，海就乾淨一點。"}}) {
    EXPECT_EQ(text, LocalizationFishS::Get(key));
  }
  // BuiltIn is given Chinese, English and Indonesian; the traditional text is made from the
  // Chinese one, so 试 becomes 試.
  EXPECT_EQ("重試", BuiltIn("重试", "Try again", "Coba lagi"));
  EXPECT_EQ("岳陽市", Spelled("岳阳市"));
}

// Big5 has the letters of Taiwan, and few simplified ones.
bool IsInBig5(char32_t letter) {
  // Opened on the first call and kept for all later ones, as the test asks for more than a
  // thousand letters.
  static const iconv_t big5 = iconv_open("BIG5", "UTF-8");
  // Four bytes are enough for one letter, since Big5 uses two at most.
  std::string from = Text::FromUtf32({&letter, 1}), to(4, ' ');
  char *in = from.data(), *out = to.data();
  std::size_t inLeft = from.size(), outLeft = to.size();
  // iconv returns -1 for a letter that the target set lacks; any other result means it was
  // converted.
  return iconv(big5, &in, &inLeft, &out, &outLeft) != static_cast<std::size_t>(-1);
}

TEST(Wording, TraditionalChineseKnowsTheLettersOfAllTexts) {
  Resources::assets(SOURCE_DIR "/assets");
  std::set<char32_t> letters;
  for (const char* folder : {"/src", "/assets/View", "/assets/Config/texts"}) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(SOURCE_DIR + std::string(folder))) {
      const std::string ending = entry.path().extension();
      // Sources count too, as they hold texts of their own beside the layouts and tables.
      if (ending != ".cpp" && ending != ".xml" && ending != ".tsv") continue;
      for (const char32_t letter : Text::ToUtf32(Files::ReadText(entry.path()).value())) {
        // Keeps Chinese characters and leaves out Latin letters, digits and punctuation.
        if (letter >= U'一' && letter <= U'龥') letters.insert(letter);
      }
    }
  }
  EXPECT_GT(letters.size(), 1000U);
  for (const char32_t letter : letters) {
    // Letters are converted one by one, so this says nothing of those whose form depends on the
    // word around them.
    const std::string written = Traditional(Text::FromUtf32({&letter, 1}));
    const char32_t one = Text::ToUtf32(written)[0];
    const bool isRare = (one >= U'魚' && one <= U'鱻') || one == U'鲃' || one == U'埗';  // fish, and a place
    EXPECT_TRUE(isRare || IsInBig5(one)) << written << ": run tools/traditional";
  }
}

TEST(Typewriters, ShowOneLetterAfterAnotherWithoutMovingThem) {
  const Ref<Label> label = Node::New("label")->Add<Label>();
  label->text("[FF0000]鱼[-]ab [b]c[/b]");
  const Vec2 size = label->printedSize();
  const Ref<Typewriter> writer = label->node()->Add<Typewriter>();
  int ends = 0;
  writer->rate = 10;
  writer->onEnd = [&ends] { ++ends; };
  // A rate of 10 gives a letter every 0.1 seconds; the frames are a little longer so that rounding
  // can't hold back the second letter.
  drive::Frames(2, 0.101F);
  // The letters to come are in the text already, but with an alpha of 00. They take up their room,
  // which is why the printed size stays the same.
  EXPECT_EQ("[FF0000]鱼[-]a[FFFFFF00]b [b]c[/b]", label->text());
  EXPECT_EQ(size, label->printedSize());
  // More frames than there are letters left, to show that onEnd is called just once.
  drive::Frames(5, 0.1F);
  EXPECT_EQ("[FF0000]鱼[-]ab [b]c[/b]", label->text());
  EXPECT_EQ(1, ends);

  label->text("new");
  // A new text starts the typing again without another call to the writer.
  drive::Frames(1, 0.1F);
  EXPECT_TRUE(writer->isTyping());
  // Switching the writer off in the middle leaves the whole text, with no hidden rest.
  writer->enabled(false);
  EXPECT_EQ("new", label->text());
}

}  // namespace
}  // namespace game
