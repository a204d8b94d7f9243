/*
 * Checks the shadows that ZqUtil hangs below a label and the floating messages it shows. A shadow
 * is a child label that later calls find and update, and a message that has ended is kept hidden
 * for the next text, so both parts count objects as well as texts.
 */
#include "ui/text/labels.h"
#include "ui/stage.h"
#include "ui/toast/FloatSMsg.h"

namespace game {
namespace {

TEST(LabelStyles, ShadowsAreMadeOnceAndThenFollowTheText) {
  const Ref<Label> label = Node::New("label")->Add<Label>();
  label->text("A");
  label->depth(5);
  // The shadow takes the label's depth of 5 and the label moves up to 6, so that it is drawn over
  // its shadow.
  ZqUtil::SetTextEffect(label, true, true, true);
  EXPECT_EQ(label->text(), "[i][b]A[/b][/i]");
  ASSERT_EQ(label->node()->childCount(), 1U);
  const Ref<Label> shadow = label->node()->Find("Shadow")->Get<Label>();
  EXPECT_EQ(shadow->text(), label->text());
  EXPECT_EQ(shadow->depth(), 5);
  EXPECT_EQ(label->depth(), 6);
  EXPECT_EQ(shadow->color(), Black.withAlpha(0.6F));
  EXPECT_EQ(shadow->node()->localPosition(), Vec3(0, -2, 0));

  label->text("[FF0000]B[-]");
  // The colour tags are taken out for the shadow. As it exists already, the new offset doesn't
  // move it.
  ZqUtil::SetLblShadow(label, White, 1, {0, 9, 0});
  EXPECT_EQ(shadow->text(), "B");
  EXPECT_EQ(shadow->node()->localPosition(), Vec3(0, -2, 0));
  EXPECT_EQ(label->node()->childCount(), 1U);

  ZqUtil::SetTextShadow(label, "C");
  EXPECT_EQ(label->text() + shadow->text(), "CC");
  label->text("D");
  label->size({70, 30});
  ZqUtil::SetTextShadow(label);
  EXPECT_EQ(shadow->text(), "D");
  EXPECT_EQ(shadow->size(), Vec2(70, 30));
}

class FloatingMessages : public UiScene {};

TEST_F(FloatingMessages, TheLastHiddenOneIsUsedAgain) {
  const auto shown = [] {
    std::string texts;
    // TextOf gives nothing for a label that isn't active, so only messages on show add their text.
    for (const Ref<FloatSMsg>& one : Popups()->AllBelow<FloatSMsg>()) texts += TextOf(one->node(), "m_lblMsg");
    return texts;
  };
  const Ref<Node> window = Node::New("window", Popups());
  int ended = 0;
  ZqUtil::Msg("a", White, window, [&ended] { ++ended; });
  ZqUtil::Msg("b", White);
  EXPECT_EQ(shown(), "ab");
  window->active(false);  // the message with it
  window->active(true);
  EXPECT_EQ(shown(), "b");
  drive::Run(2);
  EXPECT_EQ(shown(), "");
  ZqUtil::Msg("c", White);
  EXPECT_EQ(shown(), "c");
  // Three texts needed two objects, as "c" took over a hidden one.
  EXPECT_EQ(Popups()->AllBelow<FloatSMsg>().size(), 2U);
  EXPECT_EQ(window->childCount(), 1U);
}

}  // namespace
}  // namespace game
