/*
 * Checks what marks a label's text, what fits labels and pictures to their room, and how lists of
 * texts are split by language. The first two work on widgets below the popups of the scene, while
 * the lists are plain data and need no scene.
 */
#include "ui/stage.h"
#include "ui/text/FontHandle.h"
#include "ui/text/LocalizeFontS.h"
#include "ui/text/LocalizePic.h"
#include "ui/text/zq_LocalizationFormatList.h"

namespace game {
using ::testing::ElementsAre;

namespace {

class Styles : public UiScene {
 protected:
  static Ref<Label> New(const std::string& text) {
    const Ref<Label> label = Node::New("label", Popups())->Add<Label>();
    label->text(text);
    return label;
  }
};

TEST_F(Styles, MarkTheTextButNotItsShadow) {
  const Ref<FontHandle> style = Node::New("style", Popups())->Add<FontHandle>();
  style->m_lblFont = New("Hi");
  style->m_lblShadow = New("");
  style->m_bIsBold = style->m_bIsItalic = style->m_bIsUnderline = style->m_bIsShadow = true;
  // The flags take effect when a frame passes, not when they are set. The shadow's label gets the
  // plain text.
  drive::Frames();
  EXPECT_EQ("[i][u][b]Hi[/b][/u][/i]", style->m_lblFont->text());
  EXPECT_EQ("Hi", style->m_lblShadow->text());
}

TEST_F(Styles, FitLabelsAndPictures) {
  const Ref<Label> label = New("A caption that needs room");
  label->size({50, 20});
  LocalizeFontS::SetLblPos(label, {3, 4, 0}, true);
  // The label has taken the size of its printed text in place of the 50 by 20 set before.
  EXPECT_EQ(label->printedSize(), label->size());
  label->overflow(Overflow::Shrink);
  LocalizeFontS::SetLblSizeW(label, 77, true);
  EXPECT_EQ(77, label->width());

  const Ref<Sprite> sprite = Node::New("sprite", Popups())->Add<Sprite>();
  sprite->sprite = "icon/gold";  // 96 wide
  Node::New("Language")->Add<LangS>();
  LangS::eLan(Language::Lan_English);
  LocalizePic::_FitWidth();
  LocalizePic::SetSprSize(sprite, true);
  EXPECT_EQ(69, sprite->width());
  // A width that is given is taken as it is, whatever the language.
  LocalizePic::SetSprSize(sprite, false, 40);
  EXPECT_EQ(40, sprite->width());
}

TEST(FormatLists, AreReadByLanguage) {
  zq_LocalizationFormatList lists;
  // What stands before the first bar is skipped, and "@en" starts the entries of a language.
  lists.Parsing("header|@en|one|two|@zh|一");
  EXPECT_THAT(*lists.Get("en"), ElementsAre("one", "two"));
  EXPECT_THAT(*lists.Get("zh"), ElementsAre("一"));
  // A language that isn't in the text gets an empty list, not a null one.
  EXPECT_THAT(*lists.Get("fr"), ElementsAre());
  lists.Parsing("header|plain");
  // Entries without a language before them serve any language that is asked for.
  EXPECT_THAT(*lists.Get("fr"), ElementsAre("plain"));
  lists.Parsing("");
  EXPECT_FALSE(lists.Get("en"));
}

}  // namespace
}  // namespace game
