/*
 * Checks that a disabled button looks disabled and that enabling it brings back the sprite and
 * caption colour it had before.
 */
#include "ui/stage.h"

namespace game {
namespace {

class Buttons : public UiScene {};

TEST_F(Buttons, LookDisabledAndGetTheirOwnLookBack) {
  const Ref<Node> node = Node::New("button");
  const Ref<Sprite> sprite = node->Add<Sprite>();
  sprite->sprite = "button_green";
  node->Add<BoxCollider>();
  const Ref<ClickDad> button = node->Add<OnclickEnhance>();
  const Ref<Label> caption = Node::New("text", node)->Add<Label>();
  const Color own{1, 0.9F, 0.5F, 1};
  caption->color(own);

  button->isEnabled2(false);
  EXPECT_EQ("button_grey", sprite->sprite);
  EXPECT_NE(own, caption->color());
  // Disabled twice on purpose: the second time must not take the grey look for the button's own.
  button->isEnabled2(false);
  button->isEnabled2(true);
  EXPECT_EQ("button_green", sprite->sprite);
  EXPECT_EQ(own, caption->color());

  // A name in m_strDisable takes the place of button_grey.
  button->m_strDisable = "round_grey";
  button->isEnabled(false);
  EXPECT_EQ("round_grey", sprite->sprite);
}

}  // namespace
}  // namespace game
